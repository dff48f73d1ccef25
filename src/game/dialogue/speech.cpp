// The three speech boxes: one component, and a table of how they differ.
#include <algorithm>
#include <cmath>

#include "engine/clock.h"
#include "engine/numbers.h"
#include "engine/sound.h"
#include "game/dialogue/dialogue.h"
#include "game/dialogue/typewriter.h"
#include "game/hero/hero.h"
#include "game/media/looks.h"
#include "game/people/people.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

constexpr struct {
  const char *screen, *over, *answers;  // its name, the event of its end, the list that keeps it still
} boxes[] = {{"v_dialogue_system_story", "对话1结束", "v_dialogue_system_select"},
             {"v_dialogue_system_story1", "对话2结束", "v_dialogue_system_select1"},
             {"v_dialogue_system_story3", "对话3结束", "v_dialogue_system_select1"}};
enum { upper, lower, large };

class Speech : public Component {
 public:
  void say(const std::string& name, Person who, const std::string& text, int code) {
    node().visible = true;
    node().raise();
    over_ = false;
    part("文字").say(通用_称谓转换(text));
    writer_.begin(part("文字"));
    const std::string speaker = std::to_string(who.number);
    comes_ = !node().at("移动").visible || node().at("编号").text() != speaker;
    node().at("编号").say(speaker);
    node().at("位置").say(std::to_string(code));
    show_speaker(name, who);
    show_alone(text.empty());
    if (box_ == large && code == 1) be_question(text);
    arrange();
  }

 private:
  Node& part(const std::string& name) const {
    return node().at(name == "文字" && box_ == large ? "移动/对话框/文字" : "移动/" + name);
  }

  void init() override {
    for (int i = 0; i < int(std::size(boxes)); ++i)
      if (node().name == boxes[i].screen) box_ = i;
    node().at_once = true;  // the first click only hurries the writing: quick readers needn't wait for a box
  }

  void show_speaker(const std::string& name, Person who) {
    const bool is_hero = who.number == 0;
    const std::string own = is_hero ? full_name() : who.record()[F::姓名].text();
    part("角色名称/姓名").say(name.empty() ? own : name);
    part("角色").show(rec(is_hero ? hero[头像] : who.record()[F::头像]).id);
    if (box_ == large) return;
    part("好感").visible = !is_hero;
    if (!is_hero) part("好感/好感度").say(number_text(get_love(who)));
  }

  // One speech is seen at a time; but a question stays above the answers to it.
  void show_alone(bool answers_only) {
    node().at("移动").visible = true;
    node().at("移动").place(0, 0);
    for (const auto& box : boxes)
      if (Node* other = getUI(box.screen); other && other != &node())
        other->at("移动").visible &= answers_only && &box == &boxes[lower];
  }

  void be_question(const std::string& text) {
    for (const char* hidden : {"角色", "闪点", "角色名称"}) part(hidden).visible = false;
    part("对话框/第几").say(place_among_questions(text));
  }
  // Those that make a hero are numbered: "九：三年了……". What comes after the last one costs something and isn't
  // counted.
  static std::string place_among_questions(const std::string& text) {
    constexpr int all = 14;
    for (int number = 1; number <= all; ++number)
      if (text.starts_with(to_chinese(number) + "：")) return to_chinese(number) + "／" + to_chinese(all);
    return "";
  }

  // ---- A box is as large as what it holds: the words, and the answers under them

  Node* answers() const {
    Node* screen = getUI(boxes[box_].answers);
    return screen && screen->visible ? &screen->at("选项") : nullptr;
  }
  double words_height() const { return part("文字").text().empty() ? 0 : part("文字").text_height(); }

  void arrange() {
    const Node* list = answers();
    room_for_ = list ? list->height() : 0;
    if (box_ == large) arrange_question();
    else arrange_speech();
  }

  // The speaker stands at his side of the box, his name on its edge; the hero at the left, others at the right. With
  // answers in it or below, all is smaller, so that the place is still seen.
  void arrange_speech() {
    static constexpr double bottom = -230, wide = 720, side_margin = 22, between = 10, board = 128;
    const bool asks = room_for_ > 0 || node().at("移动").y() > 0;
    const double margin = room_for_ > 0 ? 16 : 22, lowest = asks ? 106 : 156, largest_face = asks ? board : 170;
    const auto room_beside = [](double face) { return wide - std::max(face, board) - 3 * side_margin - 10; };
    part("文字").resize(room_beside(largest_face), 1);  // what fits beside this one fits beside a smaller one
    const int side = box_ == upper ? -1 : 1;
    const double words = words_height(), inside = words + room_for_ + (words > 0 && room_for_ > 0 ? between : 0);
    const double height = std::max(lowest, inside + 2 * margin), face = std::min(height - 36, largest_face);
    const double face_x = side * (wide / 2 - side_margin - std::max(face, board) / 2),
                 face_y = bottom + height - 11 - face / 2;
    const double room = room_beside(face), middle = -side * (wide / 2 - side_margin - 5 - room / 2);
    part("对话框").place(0, bottom + height / 2);
    part("对话框").resize(wide, height);
    part("角色").place(face_x, face_y);
    part("角色").resize(face, face);
    part("角色名称").place(face_x, face_y + face / 2 + 14);
    part("文字").resize(room, std::max(words, 1.0));
    part("文字").place(middle, bottom + height - margin - words / 2);
    part("好感").place(middle + room / 2 - 20, bottom + 20);
    part("闪点").place(middle + room / 2 - (part("好感").visible ? 70 : 0), bottom + 20);
    part("闪点").visible = room_for_ == 0;
    if (Node* list = answers()) list->place(middle, words > 0 ? bottom + margin + room_for_ / 2 : bottom + height / 2);
    if (box_ != upper) return;
    if (auto* question = shown_screen<Speech>(boxes[lower].screen)) {
      question->node().at("移动").place(0, height + 20);
      question->arrange();
      question->part("闪点").visible = false;
    }
  }

  void arrange_question() {
    constexpr double middle = 10, margin = 34, between = 20;
    const double words = words_height(), height = words + room_for_ + 2 * margin + (room_for_ > 0 ? between : 0);
    part("对话框").resize(part("对话框").width(), height);
    part("对话框").place(0, middle);
    if (Node* list = answers()) list->place(0, middle - height / 2 + margin + room_for_ / 2);
  }

  // Whoever begins to speak comes from his side; his words follow.
  void come() {
    using namespace motion;
    const double side = box_ == upper ? -1 : 1, x = part("角色").x();
    part("角色").tween("x", {{0, x + 30 * side}, {usual, x, arrive}});
    part("角色").tween("alpha", {{0, 0}, {quick, 255, change}});
    part("文字").tween("alpha", {{0, 0}, {quick, 0}, {2 * quick, 255, change}});
  }

  // Whoever speaks looks at the other one, and blinks now and then.
  void look() {
    constexpr double every = 3600;
    const int gaze = box_ == lower ? looks_left : looks_right;
    part("角色").frame(std::fmod(game_clock.now, every) < motion::quick ? gaze + eyes_shut : gaze);
  }

  void update() override {
    look();
    writer_.write(part("文字"));
    const Node* list = answers();
    if (room_for_ != (list ? list->height() : 0)) arrange();
    if (std::exchange(comes_, false)) come();
  }

  void click(Node& target) override {
    const Node* answers = getUI(boxes[box_].answers);
    if (over_ || (answers && answers->visible)) return;
    if (!writer_.seen()) return writer_.finish(part("文字"));
    const bool complete = writer_.done(part("文字"));
    if (box_ == lower && target.name == "背景") trig_event("对话1结束");
    if (!complete) writer_.finish(part("文字"));
    if (complete) play_sound(click_sound);
    over_ = complete || (box_ == large && target.name == "背景");
    if (over_) trig_event(boxes[box_].over);
  }

  // Keys come to the middle of the view, where the speech lies; the answers are below it.
  void key_down(const std::string& key) override {
    Node* answers = getUI(boxes[box_].answers);
    if (answers && answers->visible) answers->component()->key_down(key);
    else if (goes_on(key)) click(part("对话框"));
  }

  int box_ = upper;
  double room_for_ = 0;  // the answers
  bool comes_ = false;   // somebody else than before
  bool over_ = false;    // a second click would end the next speech unseen
  Typewriter writer_;
};
const ComponentType<Speech> c_dialogue_system_story{"c_dialogue_system_story"};

static void show_speech(int box, const std::string& name, Person who, const std::string& text, int code) {
  open_screen<Speech>(boxes[box].screen).say(name, who, text, code);
}

// The program whose story has the word.
static int speaker = 0;
static bool another_speaks() { return speaker != program_number() && story_runs_in(speaker); }
void take_the_word() {
  while (another_speaks()) wait_time(0);
  speaker = program_number();
}

// Shows a speech and waits for its end.
static void speak(int box, const std::string& name, Person who, const std::string& text, int code) {
  take_the_word();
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
  if (another_speaks()) return;
  speaker = 0;
  menu_over();
  talk_over();
});
const Command<void()> all_off("all_off", [] {
  show_screens({"v_dialogue_system_select", "v_dialogue_system_story", "v_dialogue_system_story1"}, false);
});
const Command<void()> all_on("all_on", [] {
  show_screens({"v_dialogue_system_select", "v_dialogue_system_story", "v_dialogue_system_story1"}, true);
});
