// Brings the game's tables and media up to date while the player looks on, and begins the game anew with them.
#include <stdlib.h>

#include <future>
#include <nlohmann/json.hpp>

#include "engine/settings.h"
#include "engine/widgets/bar.h"
#include "game/notices/notices.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "runtime/screens.h"
#include "tools/tool.h"
#include "tools/updater/gamedata.h"
#include "tools/updater/git_queue.h"
#include "tools/updater/repository.h"

static std::string in_words(int kilobytes) {
  struct Unit {
    int kilobytes;
    const char* name;
  };
  std::string words;
  int left = kilobytes;
  for (const auto& [unit, name] : {Unit{1 << 20, " GB "}, {1 << 10, " MB "}, {1, " KB "}}) {
    if (kilobytes < unit && unit > 1) continue;
    words += std::to_string(left / unit) + name;
    left %= unit;
  }
  return words;
}

class Loader : public Component {
 public:
  // Either numbers or a word. Files that are checked count, and not what has come.
  void setData(const Value& percent, const Value& curr_size, const Value& tips, const Value& chk_percent) {
    Node& words = node().at("进度说明");
    if (!percent.has() || !curr_size.has()) {
      if (tips.has()) words.say(tips.text());
      return;
    }
    const bool checks = chk_percent.number_or(0) > 0;
    const int done = checks ? chk_percent.whole() : percent.whole();
    node().at("当前进度").visible = true;
    node().at("当前进度").say(std::to_string(done) + " %");
    node().at("进度条").as<Bar>().show(done, 100);
    words.say(checks ? "正在校验本地文件" : "已下载 " + in_words(curr_size.whole()));
  }

 private:
  void start() override { node().at("进度条").as<Bar>().show(0, 100); }
  // Who doesn't want to wait plays; what comes meanwhile is there at the next start.
  void click(Node& target) override {
    if (target.name == "不等") removeUI("v_loader");
  }
  void right_click(Node&) override { removeUI("v_loader"); }
};
const ComponentType<Loader> c_loader{"c_loader"};

static const Command<void(Value, Value, Value, Value)> update_process_ui(
    "update_process_ui", [](Value percent, Value curr_size, Value tips, Value chk_percent) {
      if (auto* loader = shown_screen<Loader>("v_loader")) loader->setData(percent, curr_size, tips, chk_percent);
    });
static void say(const char* word) { update_process_ui({}, {}, word, {}); }

// ---- From the start of the game to a newer one

// Makes the next gamedata while the player looks on.
static void prepare(const std::string& commit) {
  std::atomic<int> percent = 0;
  auto made = std::async(std::launch::async, [&] { make_gamedata(commit, percent); });
  while (made.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
    if (percent > 0) update_process_ui(0, 0, {}, int(percent));
    wait_time(30);
  }
  made.get();
}
static const Command<void()> loader_create("loader_create", [] { prepare(""); });

static void git_fetch_cb(const GitNews& news) {
  if (news.kilobytes > 0) update_process_ui((news.net + news.idx) / 2, news.kilobytes, {}, {});
  if (!news.error.empty()) log_row(Level::error, "git error: " + news.error);
  if (news.over) trig_event("更新已取");
}

static void fetch() {
  const GitCommand fetch{gamedata_folder(), git_fetch_cb, "fetch", "origin", "master"};
  if (!is_in_queue(fetch)) follow_repository(fetch.path, setting("updater").at("address"));
  add_cmd(fetch);
  wait1("更新已取");
}

constexpr const char* fresh = "MOSHANG_FRESH";  // tells the next game that it needn't look again

static void update() {
  say("正在检查更新");
  fetch();
  const std::string newest = fetched_commit(gamedata_folder());
  if (newest.empty() || newest == gamedata_commit()) return;
  prepare(newest);
  if (!getUI("v_loader")) return;  // the player has gone ahead
  ::setenv(fresh, "1", 1);
  begins_anew = true;
}
static const Command<void()> loader_update("loader_update", update);

static void check_local() {
  wait_time(0);  // the title would cover it
  addUI("v_loader");
  say("正在检查本地文件");
  try {
    if (!gamedata_commit()) loader_create();
    loader_update();
  } catch (const std::exception& wrong) { log_row(Level::error, std::string("No update: ") + wrong.what()); }
  if (!begins_anew) removeUI("v_loader");
}
static const Command<void()> loader_check_local("loader_check_local", check_local);
static const Command<void()> loader_init("loader_init", [] { start_program("loader_check_local"); });

static void tell_of_faults() {
  wait_time(0);
  log_row(Level::error, "The game leaves gamedata alone: " + gamedata_faults());
  notice("新到的卷册有错漏，先用旧的。[br]缘由记在 log/game.csv 里。");
}

static void start(const nlohmann::json&) {
  if (!gamedata_faults().empty()) run_program("updater", tell_of_faults);
  if (!::getenv(fresh)) loader_init();
  ::unsetenv(fresh);
}
static const Tool updater{"updater", start};
