// Loading a slot. A cleared game, or one that a death has ended, begins a new life instead: what that life inherits
// comes from the file that the last cleared game has left.
#include "engine/sound.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/saves/saves.h"
#include "game/saves/slot_panels.h"
#include "game/saves/snapshot.h"
#include "game/saves/summary.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

// The first mark of a death from the 21st on, as its number less twenty; 0 for none.
static int death_marked() {
  for (int n = 41; n <= 119; ++n)
    if (std::filesystem::exists(progress_file("S" + std::to_string(n)))) return n - 40;
  return 0;
}

// ---- What goes along into a new life

struct Inheritance {
  struct Piece {
    Rec model;
    std::vector<std::pair<Field, Value>> values;
  };
  std::vector<Piece> pieces;
  std::vector<std::pair<Field, Value>> keys;

  void take(const List& equipment) {
    for (const Value& id : equipment) {
      Piece piece{{model_of(rec(id))}, {}};
      for (Field field : {F::名称, F::品质, F::生命, F::内力, F::拆招, F::搏击, F::闪躲, F::内功, F::轻身, F::减伤,
                          F::左右, F::斗转, F::特效, F::转换次数, F::品质转换, F::装备类型})
        piece.values.emplace_back(field, rec(id)[field]);
      pieces.push_back(std::move(piece));
    }
  }
  void note(std::initializer_list<Field> fields) {
    for (Field field : fields) keys.emplace_back(field, misc[field]);
  }

  void give_keys() const {
    for (const auto& [field, value] : keys) misc.set(field, value);
  }
  void give_equipment() const {
    for (const Piece& piece : pieces) {
      const Rec copy = make_copy(piece.model);
      for (const auto& [field, value] : piece.values) copy.set(field, value);
      add_equip(copy, 1);
    }
  }
};

// With all fifteen storylines perfect, their marks begin anew.
static void renew_storylines() {
  const auto lines = table("o_book_story_list");
  if (std::count_if(lines.begin(), lines.end(), [](Rec line) { return line[F::完美] == 1; }) < 15) return;
  for (const Rec line : lines) line.set(F::完美, 0);
}

// `left` is what the last cleared game has left, if any was.
static void begin_new_life(int slot, int next_cycle, bool marks_differ, const Saved* left) {
  const bool keep_achievements = misc[F::清除成就] != 1;
  if (left) left->install();
  hero.set(周目, next_cycle);
  for (Field counter : {F::生存, F::死亡次数})
    if (!misc[counter].has()) misc.set(counter, 0);
  Inheritance inheritance;
  if (misc[F::生存] != 1 || !marks_differ) inheritance.take(通用_记录继承装备(0));
  inheritance.note({F::随机库, F::随机序号, F::新年礼包, F::一鸣惊人完成, F::获取剑神, F::生存, F::死亡次数});
  通用_读档(0);
  inheritance.give_keys();
  misc.set(F::出师, Value());
  if (keep_achievements && left) left->install({"o_achieve", "o_cardhouse", "o_book_story_list"});
  misc.set(F::重生, 0);
  set_point(周目, next_cycle);
  set_point(存档位置, slot);
  inheritance.give_equipment();
  通用_印记状态();
  renew_storylines();
  misc.set(F::梦幻完成, Value());
  misc.set(F::密令序号, Value());
  misc.set(F::切磋次数, 0);
}

class LoadScreen : public Component {
  void start() override {
    fill_slot_panels(node(), 4);
    misc.set(F::通关, 0);
  }

  void click(Node& target) override {
    if (target.name == "结束" || target.name == "关闭菜单") return close();
    const int slot = clicked_slot(target);
    if (slot == 0 || loaded_ || !getUI("v_title")) return;
    const Slot held = slot_in(node().at("框/save" + std::to_string(slot)));
    if (held != Slot::empty) return open(slot, held);
    play_sound(click_sound);
    notice("无存档记录");
  }
  void right_click(Node&) override { close(); }

  void close() {
    play_sound(click_sound);
    Node* title = getUI("v_title");
    if (!title) return removeUI("v_load");
    play_music(0x49011001);
    title->visible = true;
    trig_event("load_over");
  }

  void open(int slot, Slot held) {
    const int mark = death_marked();
    const auto inherited = read_inherited(slot);
    const auto state_of = [&](Rec record, Field field) {
      return inherited ? inherited->read(record, field) : record[field];
    };
    const bool marks_differ = mark > 0 && mark != state_of(misc, F::死亡次数).number_or(0);
    if (held == Slot::in_play && !marks_differ) return go_on(slot, mark);

    const int lived = summary_of(slot)[F::周目].whole();
    begin_new_life(slot, held == Slot::cleared && !marks_differ ? lived + 1 : lived, marks_differ, inherited.get());
    loaded_ = true;
    mapoff();
    play_music(0x49011001);
    trig_event("load_over");
    misc.set(F::通关, 1);
    trig_event("开始结束");
    通用_备份人物属性();
  }

  // When what was left is damaged, the slot's own game knows as much.
  static std::unique_ptr<Saved> read_inherited(int slot) {
    if (!std::filesystem::exists(progress_file("achieve"))) return read_sound(slot_file(10));
    auto left = read_sound(progress_file("achieve"));
    return left ? std::move(left) : read_sound(slot_file(slot));
  }

  // A file that can't be used changes nothing: the notice says why, and the player chooses again.
  void go_on(int slot, int mark) {
    if (!通用_读档(slot)) return;
    loaded_ = true;
    play_sound(0x4901000f);
    trig_event("load_over");
    trig_event("开始结束");
    const double deaths = misc[F::死亡次数].number_or(0);
    const bool died = mark > 0 ? mark != deaths : deaths > 0;
    if (misc[F::生存] == 1 && died) {
      hero.set(通关标志, 2);
      通用_存档(slot);
      通用_存档(4);
    }
    通用_备份人物属性();
  }

  bool loaded_ = false;  // a second click would begin the same life twice
};
const ComponentType<LoadScreen> c_load{"c_load"};

// The screen is still there when the events of a load come, or a new life would create its hero twice.
const Command<void()> load("load", [] {
  const OutlivesStories shown;
  addUI("v_load");
  stop_music();
  play_music(0x4901002f);
  Node* title = getUI("v_title");
  if (!title) return;
  title->visible = false;
  ask_screen("v_load", "load_over");
});
