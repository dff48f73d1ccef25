// The panels of the slots, and the screen that saves into them.
#include "engine/numbers.h"
#include "engine/sound.h"
#include "game/codes.h"
#include "game/hero/hero.h"
#include "game/saves/saves.h"
#include "game/saves/slot_panels.h"
#include "game/saves/summary.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

static std::string sect_name(int sect) {
  constexpr const char* names[] = {"无门派", "武当派", "少林派", "华山派", "全真教", "古墓派",
                                   "逍遥派", "血刀门", "桃花岛", "丐  帮", "星宿派", "峨嵋派"};
  return names[sect >= 0 && sect < int(std::size(names)) ? sect : 0];
}

static void fill(Node& panel, Rec summary) {
  constexpr const char* difficulties[] = {"", "难度:休闲", "难度:普通", "难度:困难", "难度:噩梦", "生存模式"};
  const bool used = summary[F::等级].number_or(0) > 0;
  Node& labels = panel.at("true");
  labels.visible = used;
  panel.at("false").visible = !used;
  if (!used) return;
  const int hardness = int(summary[F::难度].number_or(0)), count = int(summary[F::次数].number_or(0));
  const Rec map = Map{int(summary[F::记录].number_or(0))}.record();
  const int ended = int(summary[F::通关].number_or(0));
  const std::string times = count > 999 ? "???" : std::to_string(count);
  if (hardness >= 1 && hardness <= 5) labels.at("难度").say(difficulties[hardness]);
  labels.at("门派").say(sect_name(int(summary[F::门派].number_or(0))));
  labels.at("等级").say((map ? map : Map{1}.record())[F::名称].text() + number_text(summary.number(F::等级)) + "级");
  labels.at("时间").say(summary[F::时间].text());
  labels.at("次数").say(hardness == 5 ? "死亡" + times + "次" : "存档" + times + "次");
  labels.at("周目").say("周目" + to_chinese(summary.number(F::周目)) +
                        (ended == 1   ? "(通关)"
                         : ended == 2 ? "(重开)"
                                      : ""));
  panel.at("over").say(std::to_string(ended));
}

void fill_slot_panels(Node& screen, int slots) {
  信息_读档(5);
  for (int i = 1; i <= slots; ++i) fill(screen.at("框/save" + std::to_string(i)), summary_of(i));
}

Slot slot_in(const Node& panel) {
  return panel.at("true").visible ? Slot(std::stoi(panel.at("over").text())) : Slot::empty;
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
    play_sound(0x49010035);
    const Rec chosen = summary_of(chosen_);
    const Value current = hero[存档位置], count = hero[存档次数], difficulty = chosen[F::难度];
    chosen.set(F::难度, summary_of(current.whole())[F::难度]);
    hero.set(存档位置, chosen_);
    add_point(存档次数, 1);
    if (通用_存档(chosen_)) return trig_event("save_over");
    hero.set(存档位置, current);
    hero.set(存档次数, count);
    chosen.set(F::难度, difficulty);
  }

  int chosen_ = 1;
};
const ComponentType<SaveScreen> c_save{"c_save"};

const Command<void()> call_save("call_save", [] { ask_screen("v_save", "save_over"); });
