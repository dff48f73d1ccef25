// The three speech boxes: one component, and a table of how they differ.
#include <algorithm>

#include "engine/clock.h"
#include "engine/numbers.h"
#include "engine/sound.h"
#include "game/dialogue/dialogue.h"
#include "game/dialogue/typewriter.h"
#include "game/hero/hero.h"
#include "game/people/people.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

struct Box {
  const char *screen, *over, *answers;  // its name, the event of its end, the list that keeps it still
};
constexpr Box boxes[] = {{"v_dialogue_system_story", "对话1结束", "v_dialogue_system_select"},
                         {"v_dialogue_system_story1", "对话2结束", "v_dialogue_system_select1"},
                         {"v_dialogue_system_story3", "对话3结束", "v_dialogue_system_select1"}};
enum { upper, lower, large };

// Where a place code puts the parts of a box. The codes without a row leave it as it is.
struct Placement {
  int box, code;
  const char* part;
  double x, y, width, height;  // a size of 0 stays
  std::uint32_t image = 0;
};
constexpr Placement placements[] = {
    {upper, 0, "移动", 0, -20, 0, 0},
    {upper, 3, "移动", 60, -10, 0, 0},
    {upper, 4, "移动", 0, -20, 0, 0},
    {upper, 2, "移动", 0, 5, 0, 0},
    {lower, 4, "移动", 110, -130, 0, 0},
    {large, 0, "移动", 100, 0, 0, 0},
    {large, 1, "移动/对话框", 0, 25, 0, 261, 0x56160041},
    {large, 4, "移动", -90, 300, 0, 0},
};

class Speech : public Component {
 public:
  void say(const std::string& name, Person who, const std::string& text, int code) {
    node().visible = true;
    node().raise();
    over_ = false;
    part("文字").say(通用_称谓转换(text));
    writer_.begin(part("文字"));
    node().at("编号").say(std::to_string(who.number));
    node().at("位置").say(std::to_string(code));
    show_speaker(name, who);
    place(code);
  }

 private:
  Node& part(const std::string& name) const {
    return node().at(name == "文字" && box_ == large ? "移动/对话框/文字" : "移动/" + name);
  }

  void init() override {
    for (int i = 0; i < int(std::size(boxes)); ++i)
      if (node().name == boxes[i].screen) box_ = i;
  }

  void show_speaker(const std::string& name, Person who) {
    const bool is_hero = who.number == 0;
    const std::string own = is_hero ? hero[姓].text() + hero[名].text() : who.record()[F::姓名].text();
    part("角色名称/姓名").say(name.empty() ? own : name);
    part("角色").show(rec(is_hero ? hero[头像] : who.record()[F::头像]).id);
    if (box_ == large) return;
    part("好感").visible = !is_hero;
    if (!is_hero) part("好感/好感度").say(number_text(get_love(who)));
  }

  void place(int code) {
    const bool question = box_ == large && code == 1;
    if (question)
      for (const char* hidden : {"角色", "闪点", "角色名称"}) part(hidden).visible = false;
    for (const Placement& p : placements) {
      if (p.box != box_ || p.code != code) continue;
      Node& moved = node().at(p.part);
      moved.place(p.x, p.y);
      moved.resize(p.width ? p.width : moved.width(), p.height ? p.height : moved.height());
      if (p.image) moved.show(p.image);
    }
  }

  void update() override { writer_.write(part("文字")); }

  void click(Node& target) override {
    const Node* answers = getUI(boxes[box_].answers);
    if (over_ || (answers && answers->visible)) return;
    const bool complete = writer_.done(part("文字"));
    if (box_ == lower && target.name == "背景") trig_event("对话1结束");
    if (!complete) writer_.finish(part("文字"));
    if (complete) play_sound(click_sound);
    over_ = complete || (box_ == large && target.name == "背景");
    if (over_) trig_event(boxes[box_].over);
  }

  int box_ = upper;
  bool over_ = false;  // a second click would end the next speech unseen
  Typewriter writer_;
};
const ComponentType<Speech> c_dialogue_system_story{"c_dialogue_system_story"};

static void show_speech(int box, const std::string& name, Person who, const std::string& text, int code) {
  open_screen<Speech>(boxes[box].screen).say(name, who, text, code);
}

// Shows a speech and waits for its end.
static void speak(int box, const std::string& name, Person who, const std::string& text, int code) {
  show_speech(box, name, who, text, code);
  wait1(boxes[box].over);
  if (Node* shown = getUI(boxes[box].screen)) shown->visible = true;
}
using Show = const Command<void(std::string, Person, std::string, int)>;
Show 对话系统_显示对话上("对话系统_显示对话上",
                         [](std::string n, Person w, std::string t, int c) { speak(upper, n, w, t, c); });
Show 对话系统_显示对话下("对话系统_显示对话下",
                         [](std::string n, Person w, std::string t, int c) { speak(lower, n, w, t, c); });
Show 对话系统_显示对话大("对话系统_显示对话大",
                         [](std::string n, Person w, std::string t, int c) { speak(large, n, w, t, c); });
Show 对话系统_显示对话上ui("对话系统_显示对话上ui",
                           [](std::string n, Person w, std::string t, int c) { show_speech(upper, n, w, t, c); });
Show 对话系统_显示对话下ui("对话系统_显示对话下ui",
                           [](std::string n, Person w, std::string t, int c) { show_speech(lower, n, w, t, c); });
Show 对话系统_显示对话大ui("对话系统_显示对话大ui",
                           [](std::string n, Person w, std::string t, int c) { show_speech(large, n, w, t, c); });

const Command<void(std::string, Person, std::string, int, Value), 3> talk("talk",
                                                                          [](std::string name, Person who,
                                                                             std::string text, int place, Value box) {
                                                                            const int chosen = int(box.number_or(-1));
                                                                            if (chosen >= upper && chosen <= large)
                                                                              speak(chosen, name, who, text, place);
                                                                          });

bool somebody_speaks() {
  constexpr const char* talks[] = {"v_dialogue_system_story", "v_dialogue_system_story1", "v_dialogue_system_select",
                                   "v_talk"};
  return std::any_of(std::begin(talks), std::end(talks), [](const char* screen) {
    const Node* shown = getUI(screen);
    return shown && shown->visible;
  });
}

// ---- Taking it all away

static void remove_screens(std::initializer_list<const char*> names) {
  for (const char* name : names) removeUI(name);
}
static void show_screens(std::initializer_list<const char*> names, bool shown) {
  for (const char* name : names)
    if (Node* screen = getUI(name)) screen->visible = shown;
}
const Command<void()> talk_over("talk_over", [] {
  remove_screens({"v_dialogue_system_story", "v_dialogue_system_story1", "v_dialogue_system_story3"});
});
const Command<void()> menu_over("menu_over", [] {
  remove_screens({"v_dialogue_system_select", "v_dialogue_system_select1"});
});
const Command<void()> all_over("all_over", [] {
  menu_over();
  talk_over();
});
const Command<void()> all_off("all_off", [] {
  show_screens({"v_dialogue_system_select", "v_dialogue_system_story", "v_dialogue_system_story1"}, false);
});
const Command<void()> all_on("all_on", [] {
  show_screens({"v_dialogue_system_select", "v_dialogue_system_story", "v_dialogue_system_story1"}, true);
});
