// The panels of the slots, and the screen that saves into them.
#include "engine/numbers.h"
#include "engine/sound.h"
#include "game/codes.h"
#include "game/hero/hero.h"
#include "game/moment/piece.h"
#include "game/saves/saves.h"
#include "game/saves/slot_panels.h"
#include "game/saves/snapshot.h"
#include "game/saves/summary.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

// Where it was written; a hero who has one life stands under a red sky, and in the cold once he has lost it.
static void show_place(Node& labels, const Summary& held) {
  const bool dead = held.state == Summary::State::dead;
  const Rec map = Map{held.map}.record();
  Node &place = labels.at("图"), &life = labels.at("命");
  place.show(0x56064000 | ((map ? map : Map{1}.record())[F::地图背景].id() & 0xfff));
  life.visible = held.only_life;
  life.say(dead ? "已终" : "一命");
  if (life.visible) place.colour = Colour::of(dead ? 0xa8b0b8 : 0xffa888);
  for (const char* label : {"等级", "难度", "门派", "时间"}) labels.at(label).look.style = dead ? 1 : 2;
}

static void tell(Node& labels, const Summary& held) {
  constexpr const char* difficulties[] = {"", "难度:休闲", "难度:普通", "难度:困难", "难度:噩梦", "生存模式"};
  const bool cleared = held.state == Summary::State::cleared, dead = held.state == Summary::State::dead;
  const std::string times = held.count > 999 ? "???" : std::to_string(held.count);
  show_place(labels, held);
  labels.at("难度").say(difficulties[held.difficulty]);
  Node &sect = labels.at("门派"), &level = labels.at("等级");
  sect.say(sect_name(held.sect));
  if (held.difficulty == 0) sect.place(level.x(), sect.y());
  level.say(place_and_level(held));
  labels.at("时间").say(held.time);
  labels.at("次数").say(held.only_life ? "死亡" + times + "次" : "存档" + times + "次");
  labels.at("周目").say("周目" + to_chinese(held.cycle) + (cleared ? "(通关)" : dead ? "(重开)" : ""));
}

void fill_slot_panels(Node& screen, int slots) {
  for (int slot = 1; slot <= slots; ++slot) {
    Node& panel = screen.at("框/save" + std::to_string(slot));
    for (const char* number : {"号", "true/号"})
      if (Node* stamp = panel.find(number)) stamp->say(to_chinese(slot));
    const Summary held = summary_in(slot);
    const bool usable = held.state != Summary::State::unusable, empty = held.state == Summary::State::empty;
    panel.at("true").visible = usable && !empty;
    panel.at("false").visible = !usable || empty;
    if (Node* stamp = panel.find("号")) stamp->visible = !usable || empty;
    if (!usable) panel.at("false").say(held.trouble.substr(0, held.trouble.find("，")));
    else if (!empty) tell(panel.at("true"), held);
  }
}

int clicked_slot(const Node& target) {
  for (const Node* at = &target; at; at = at->parent())
    if (at->name.starts_with("save") && at->name.size() == 5) return at->name[4] - '0';
  return 0;
}

class SaveScreen : public Component {
  void start() override { fill_slot_panels(node(), 3); }

  void click(Node& target) override {
    Node& question = node().at("确认");
    if (target.name == "结束") {
      play_sound(click_sound);
      trig_event("save_over");
    } else if (const int slot = clicked_slot(target)) {
      play_sound(click_sound);
      chosen_ = slot;
      const bool empty = summary_in(slot).state == Summary::State::empty;
      question.at("句").say(empty ? "就记在这里？" : "是否覆盖当前存档？");
      question.visible = true;
    } else if (target.name == "否") {
      play_sound(click_sound);
      question.visible = false;
    } else if (target.name == "是") {
      question.visible = false;
      save();
    }
  }
  void right_click(Node&) override {
    if (node().at("确认").visible) node().at("确认").visible = false;
    else trig_event("save_over");
  }

  // The game moves to the slot that it is saved in, and its difficulty with it. When that fails all stays as it was.
  void save() {
    play_sound(sound::done);
    const Value current = hero[存档位置], count = hero[存档次数];
    summary_of(chosen_).set(F::难度, difficulty());
    hero.set(存档位置, chosen_);
    add_point(存档次数, 1);
    if (通用_存档(chosen_)) return take_beginning_along(current.whole(), chosen_), trig_event("save_over");
    hero.set(存档位置, current);
    hero.set(存档次数, count);
  }

  int chosen_ = 1;
};
const ComponentType<SaveScreen> c_save{"c_save"};

const Command<void()> call_save("call_save", [] { in_one_piece([] { ask_screen("v_save", "save_over"); }); });
