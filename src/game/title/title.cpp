#include "game/title/title.h"

#include <cmath>

#include "engine/clock.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "engine/widgets/scrollview.h"
#include "game/dialogue/dialogue.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/saves/folder.h"
#include "game/saves/saves.h"
#include "game/saves/snapshot.h"
#include "game/saves/summary.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

std::uint32_t face_of_player() {
  constexpr std::uint32_t young_man = 0x56081001;
  const auto is_made = [](std::uint32_t face) { return face >> 12 == 0x56081 || face >> 12 == 0x56082; };
  if (const std::uint32_t face = hero[头像].id(); is_made(face)) return face;
  const std::uint32_t last = summary_in(autosave).face;
  return is_made(last) ? last : young_man;
}
static void show_hero_in(Node& painting) { painting.frame(int(face_of_player() & 0xffff)); }

// In any slot there is something, if only a file that can't be read.
static bool has_played() {
  for (int slot = 1; slot <= autosave; ++slot)
    if (std::filesystem::exists(slot_file(slot))) return true;
  return false;
}

// Without the base the title stays, and the notice says why.
bool begin_new_game() {
  if (!通用_读档(0)) return false;
  misc.set(F::出师, Value());
  misc.set(F::新年礼包, Value());
  misc.set(F::清除成就, 0);
  trig_event("开始结束");
  return true;
}

class Title : public Component {
  void start() override {
    show_hero_in(node().at("画"));
    node().at("继续游戏").as<Button>().allow(has_played());
    if (misc[F::显示公告]) addUI("v_bulletin");
    misc.set(F::清除成就, 0);
  }

  void click(Node& target) override {
    const std::string& name = target.name;
    Node& prompt = node().at("提示");
    if (name == "开始游戏") or_keep_autosave([] { begin_new_game(); });
    else if (name == "继续游戏") trig_event("读取存档");
    else if (name == "游戏指引") addUI("v_system"), node().alpha = 0;
    else if (name == "返回标题") wants_to_leave |= game_clock.now - read_until_ > 1000;
    else if (name == "公告") addUI("v_bulletin");
    else if (name == "清除成就") prompt.visible = true;
    else if (name == "返回") prompt.visible = false;
    else if (name == "确定") prompt.visible = false, misc.set(F::清除成就, 1);
  }

  void right_click(Node&) override { node().at("提示").visible = false; }

  // The mist in the valley never rests.
  void update() override {
    if (getUI("v_bulletin")) read_until_ = game_clock.now;
    node().at("雾1").place(160 + 45 * std::sin(game_clock.now / 9000), -126);
    node().at("雾2").place(230 - 35 * std::sin(game_clock.now / 7000), -70);
  }

  double read_until_ = -1e9;  // the way into the game lies over the way out of it, and some click twice
};
const ComponentType<Title> c_newgame{"c_newgame"};

static void show_title(bool bulletin) {
  const OutlivesStories shown;
  choose_saves();
  misc.set(F::显示公告, bulletin);
  addUI("v_title");
  play_music(music::title);
  wait1("开始结束");
  removeUI("v_title");
}

const Command<void(bool)> call_title("call_title", [](bool bulletin) {
  if (!program_alive("title")) run_program("title", [bulletin] { show_title(bulletin); });
});

void or_back_to_title(const std::function<void()>& beginning) {
  try {
    beginning();
  } catch (const std::exception&) {
    call_title(false);
    throw;
  }
}

// ---- The end

class ClickAnywhere : public Component {
  void start() override {
    // The picture comes out of the dark; what is written under it can wait.
    struct Late {
      const char* part;
      double from, until;
    };
    for (const auto& [part, from, until] : {Late{"c1", 0, 800},
                                            {"光", 0, 800},
                                            {"字", 800, 1400},
                                            {"终", 1400, 1600},
                                            {"去处", 1500, 1900},
                                            {"通关提示", 1600, 2000}})
      if (Node* late = node().find(part)) late->tween("alpha", {{0, 0}, {from, 0}, {until, 255, motion::change}});
    Node* picture = node().name == "v_gameout" ? node().find("背景") : nullptr;
    if (!picture) return;
    node().at("终").say(to_chinese(cycle()) + "[br]世");
    picture->show(hero.number(善恶) > 0 ? 0x56050052 : 0x56050053);
    picture->frame(int(hero[头像].id() & 0xffff));  // he is in it
  }
  // Whoever still clicks through the last speech doesn't click away what he hasn't seen.
  void update() override {
    constexpr double all_is_there = 2000;
    node().at("按钮").visible = game_clock.now - shown_ >= all_is_there;
  }
  void click(Node& target) override {
    if (target.name == "按钮") trig_event(node().name == "v_gameout" ? "gameout_over" : "game_over");
  }

  const double shown_ = game_clock.now;
};
const ComponentType<ClickAnywhere> c_gameover{"c_gameover"};

[[noreturn]] static void back_to_title() {
  call_title(false);
  throw StoryEnded();
}

const Command<void()> gameover("gameover", [] {
  all_over();
  if (misc[F::生存] == 1) 生存_存档();
  else save_as_before_the_story();
  stop_music();
  play_sound(sound::defeat);
  ask_screen("v_gameover", "game_over");
  photo_off();
  photo0_off();
  xunbao_off();
  back_to_title();
});

const Command<void()> gameout("gameout", [] {
  play_music(music::contest);
  ask_screen("v_gameout", "gameout_over");
  back_to_title();
});

// ---- The bulletin, and short films

class Bulletin : public Component {
  ScrollView& page() const { return node().at("页面").as<ScrollView>(); }

  // The texts stand one below the other. The welcome fills the first view, and the next heading shows its head.
  void start() override {
    show_hero_in(node().at("背景"));
    struct Part {
      const char* name;
      double left, gap;
    };
    double top = 0;
    for (const auto& [name, left, gap] :
         {Part{"内容", 10, 20}, {"更新标题", 25, 8}, {"更新说明", 10, 0}, {"密令说明", 10, 0}}) {
      if (name == std::string_view("密令说明") && !has_played()) continue;  // a new player has a game to find out first
      const auto text = node().at("正文").at(name).shared_from_this();
      const double height = text->text_height();
      page().content().add(text).hang({0, 1, 1, 1}, {left, -10, top - height, top});
      top -= height + gap;
    }
  }
  void update() override {
    for (const char* more : {"更多", "余白"}) node().at(more).visible = page().offset() < page().end() - 1;
  }
  void click(Node& target) override {
    if (target.name == "更多") page().scroll(node().at("页面").height() * 0.8);
    if (target.name != "关闭") return;
    play_sound(click_sound);
    removeUI("v_bulletin");
  }
  void right_click(Node&) override { removeUI("v_bulletin"); }
};
const ComponentType<Bulletin> c_bulletin{"c_bulletin"};

const Command<void(int, double, int, int)> playmovie("playmovie", [](int number, double milliseconds, int x, int y) {
  struct Film {
    ~Film() { stage.remove("v_movie"); }
  } film;
  Node& picture = addUI("v_movie").at("movie");
  picture.show((number < 14 ? 0x33010000u : 0x33040000u) + std::uint32_t(number));
  picture.place(x, y);
  wait_time(milliseconds);
});
