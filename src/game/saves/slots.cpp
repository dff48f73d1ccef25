#include "engine/clock.h"
#include "game/codes.h"
#include "game/hero/attributes.h"
#include "game/saves/saves.h"
#include "game/saves/snapshot.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/random.h"

constexpr int autosave = 4, first_save = 5;
constexpr int survival = 5;  // of the difficulties

static bool has_summary(int slot) { return slot >= 1 && slot <= 4; }
static Rec summary_of(int slot) { return {0x10160000u + static_cast<std::uint32_t>(slot)}; }
static int current_slot() { return hero[存档位置].whole(); }

// What the save and load screens show of a slot.
struct Summary {
  Value sect = hero[门派], level = hero[等级], cleared = hero[通关标志], cycle = hero[周目], count = hero[存档次数];
  Value difficulty = summary_of(current_slot())[F::难度];
  double map = hero.number(当前地图) - 0x10060000;
  std::string time = game_clock.text();

  void write(int slot) const {
    const Rec record = summary_of(slot);
    record.set(F::门派, sect);
    record.set(F::等级, level);
    record.set(F::时间, time);
    record.set(F::难度, difficulty);
    record.set(F::记录, map);
    record.set(F::通关, cleared);
    record.set(F::周目, cycle);
    record.set(F::次数, difficulty == Value(survival) ? misc[F::死亡次数].number_or(0) : count);
  }
};

// On a fresh machine the first save starts the count of lives.
static bool mark_first_save() {
  信息_读档(10);
  for (int slot = 1; slot <= 4; ++slot) summary_of(slot).set(F::周目, 1);
  hero.set(周目, 1);
  return 通用_存档(first_save);
}

static void keep_summaries(const Summary& summary, int slot) {
  信息_读档(first_save);
  if (summary.difficulty == Value(survival) && !misc[F::死亡次数].has()) misc.set(F::死亡次数, 0);
  summary.write(slot);
  if (slot == autosave) summary.write(current_slot());
  信息_存档(first_save);
  call("通用_检测装备");
}

const Command<bool(int)> 通用_存档{"通用_存档", [](int slot) {
                                     const Summary summary;
                                     const std::string packed = pack_snapshot();
                                     if (has_summary(slot)) {
                                       if (std::filesystem::exists(slot_file(first_save))) call("通用-门派完美判断");
                                       else mark_first_save();
                                     }
                                     const std::string why = write_packed(slot_file(slot), packed);
                                     if (!why.empty()) {
                                       call("notice1", {"存档失败，旧存档仍在：" + why});
                                       return false;
                                     }
                                     if (slot >= 1 && slot <= 3) call("notice1", {"存档已保存"});
                                     if (has_summary(slot)) keep_summaries(summary, slot);
                                     return true;
                                   }};

static void clear_states_of_people() {
  for (const Rec person : table("o_role"))
    for (int state = 中毒; state <= 剧毒 + 10; ++state) person.set(state, 0);
}

// Achievements grow with the game; a file from before has fewer entries and other scores.
static void mend_achievements() {
  constexpr Rec sworn{0x10170016}, spouses{0x10170010}, sects{0x1017000e};
  for (const Rec achievement : {sworn, spouses})
    for (Value& entry : achievement.list(F::进度列表))
      if (entry.entry()[F::分数].number_or(0) > 10) entry.own_entry().set(F::分数, 10);
  List& entries = sects.list(F::进度列表);
  if (entries.size() < 10) entries.resize(9, Value(Entry{}));
  entries[7].own_entry().set(F::名称, "丐帮");
  entries[8].own_entry().set(F::名称, "星宿派");
  if (entries.size() < 10)
    entries.push_back(
        Entry{{F::名称, "峨嵋派"}, {F::当前进度, 0}, {F::总进度, 1}, {F::完成, 0}, {F::分数, 50}, {F::完美, false}});
}

static void take_up_play(int slot) {
  clear_states_of_people();
  // A load never writes a save: with the stamp renewed first, the move finds no autosave due.
  call("write_min");
  const int saved_map = Map::of(rec(hero[当前地图])).code;
  call("goto_map", {slot == autosave && hero.number(年) > 1 ? 4 : saved_map});
  if (!misc[F::通天塔].has()) misc.set(F::通天塔, 0);
}

static void add_what_old_games_lack() {
  if (!misc[F::死亡次数].has()) misc.set(F::死亡次数, 0);
  if (!misc[F::生存].has()) misc.set(F::生存, 0);
  if (!misc[F::随机序号].has()) call("通用_随机种子");
  if (!misc[F::宝物随机序号].has()) call("通用_宝物随机种子");
  if (!misc[F::大随机序号].has()) call("通用_大随机种子");
  call("通用_印记状态");
}

static std::unique_ptr<Saved> read_slot(int slot) {
  try {
    return read_snapshot(slot_file(slot));
  } catch (const std::runtime_error& wrong) {
    call("notice1", {wrong.what()});
    return nullptr;
  }
}

const Command<bool(int)> 通用_读档{"通用_读档", [](int slot) {
                                     const auto saved = read_slot(slot);
                                     if (!saved) return false;
                                     saved->install();
                                     end_stories();
                                     seed_random(seed_of_clock());
                                     if (has_summary(slot)) take_up_play(slot);
                                     if (slot == 0) trig_event("创建角色");
                                     call("指令_存储属性");
                                     mend_achievements();
                                     if (Rec{0x10220001}.list(F::卡片).empty()) call("通用_卡片入库");
                                     if (has_summary(slot)) add_what_old_games_lack();
                                     return true;
                                   }};
