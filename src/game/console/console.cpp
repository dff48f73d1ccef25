#include "game/console/console.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/settings.h"
#include "engine/stage.h"
#include "game/hero/hero.h"
#include "names/fields.h"
#include "runtime/line.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "runtime/screens.h"
#include "runtime/tables.h"

constexpr const char *screen_name = "v_cheat_system", *listener = "作弊系统_初始化作弊系统", *line_sent = "作弊指令";

// Every line once, in the order in which they first came.
static List& history() {
  if (!misc[F::作弊指令列表].has()) misc.set(F::作弊指令列表, List());
  return misc.list(F::作弊指令列表);
}

// ---- The slate

namespace {

class Console : public Component {
 public:
  void open(bool opened) {
    node().visible = opened;
    Node& line = node().at("行/内容");
    line.say("");
    stage.focus(opened ? &line : nullptr);
    recalled_ = 0;
    show_history();
  }

  // What a line gave, or why it failed.
  void answer(const std::string& words) { node().at("说明").say(words.substr(0, words.find('\n'))); }

  // The last ones, as many as there is room for.
  void show_history() {
    const List& lines = history();
    const auto& rows = node().at("cheatlist").children();
    const std::size_t above = lines.size() > rows.size() ? lines.size() - rows.size() : 0;
    for (std::size_t i = 0; i < rows.size(); ++i) {
      const std::size_t line = above + i;
      rows[i]->visible = line < lines.size();
      if (!rows[i]->visible) continue;
      rows[i]->at("text").say(lines[line].text());
      rows[i]->at("text_count").say(std::to_string(line + 1));
    }
  }

 private:
  void start() override {
    const auto shortcuts = table("o_cheat_system_item");
    const auto& buttons = node().at("作弊条目").children();
    for (std::size_t i = 0; i < buttons.size(); ++i) {
      buttons[i]->visible = i < shortcuts.size();
      if (!buttons[i]->visible) continue;
      buttons[i]->at("按钮/text").say(shortcuts[i][F::显示名称].text());
      buttons[i]->at("参数").say(usual(shortcuts[i]));
    }
  }
  static std::string usual(Rec shortcut) { return shortcut[F::默认参数].has() ? shortcut[F::默认参数].text() : ""; }

  void click(Node& target) override {
    if (target.parent() == &node().at("cheatlist")) return send(target.at("text").text());
    if (target.name != "按钮") return;
    const Rec shortcut = table("o_cheat_system_item")[std::size_t(target.parent()->data) - 1];
    const std::string typed = target.parent()->at("参数").text();
    send(shortcut[F::执行函数].text() + " " + (typed.empty() ? usual(shortcut) : typed));
    open(false);
  }
  void key_down(const std::string& key) override {
    Node& line = node().at("行/内容");
    if (key == "Return") {
      send(line.text());
      line.say("");
      recalled_ = 0;
    }
    if (key == "Ctrl+Up") recall(line, 1);
    if (key == "Ctrl+Down") recall(line, -1);
  }
  void right_click(Node&) override { open(false); }

  static void send(const std::string& line) {
    if (!line.empty()) trig_event(line_sent, {line});
  }
  void recall(Node& line, int further) {
    const List& lines = history();
    recalled_ = std::clamp(recalled_ + further, 0, int(lines.size()));
    line.say(recalled_ > 0 ? lines[lines.size() - std::size_t(recalled_)].text() : "");
    stage.focus(&line);
    stage.writing.take({.kind = Input::Kind::key, .text = "End"});  // he writes on
  }

  int recalled_ = 0;  // lines ago; 0 for the one that is being written
};
const ComponentType<Console> c_cheat_system{"c_cheat_system"};

}  // namespace

void toggle_console() {
  if (setting("console") != true) return;
  if (!program_alive(listener)) start_program(listener);
  if (!getUI(screen_name)) addUI(screen_name).visible = false;
  const Node* slate = getUI(screen_name);
  slate->as<Console>().open(!slate->visible);
}

// ---- The lines

static const Command<Value(std::string, List)> 作弊系统_执行作弊("作弊系统_执行作弊",
                                                                 [](std::string command, List arguments) {
                                                                   return call(command, std::move(arguments));
                                                                 });

static std::string answer_to(const std::vector<std::string>& words) try {
  if (!AnyCommand::called(words[0])) return "没有叫 " + words[0] + " 的函数";
  List arguments;
  for (std::size_t i = 1; i < words.size(); ++i) arguments.push_back(value_of(words[i]));
  const Value given = 作弊系统_执行作弊(words[0], std::move(arguments));
  return given.has() ? given.shown() : "做完了";
} catch (const std::exception& wrong) {
  log_row(Level::error, wrong.what() + ("\n" + trace_of(wrong)));
  return wrong.what();
}

static const Command<void(std::string)> 作弊系统_处理作弊指令("作弊系统_处理作弊指令", [](std::string line) {
  if (line.empty()) return;
  List& lines = history();
  if (std::ranges::find(lines, Value(line)) == lines.end()) lines.push_back(line);
  if (Console* console = shown_screen<Console>(screen_name)) console->show_history();
  const std::vector<std::string> words = words_of(line);
  if (words.empty()) return;
  const std::string answer = answer_to(words);
  if (Console* console = shown_screen<Console>(screen_name)) console->answer(answer);
});

// Each line runs by itself: one that waits or fails holds up no other.
static const Command<void()> 作弊系统_初始化作弊系统(listener, [] {
  const OutlivesStories no_story;
  for (;;) {
    wait1(line_sent);
    start_program("作弊系统_处理作弊指令", {event_info().at(0)});
  }
});
