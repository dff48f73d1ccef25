#include "engine/clock.h"
#include "engine/stage.h"
#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "game/cards/cards.h"
#include "game/codes.h"
#include "game/equipment/equipment.h"
#include "game/hero/attributes.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/pools/pools.h"
#include "game/saves/saves.h"
#include "game/saves/snapshot.h"
#include "game/saves/summary.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "names/maps.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/screens.h"

constexpr int base = 0;
static bool holds_play(int slot) { return slot >= 1 && slot <= autosave; }

// What every new game begins with. It is written anew at each start, but a new game needs no disk.
static std::string base_game;

static double as_loaded = 0;    // how far he had come: whoever only looks at a save leaves the autosave alone
static bool half_told = false;  // a story has broken, and nothing has been played since
static std::string before_the_story;

static void stamp_play() { summary_of(hero[存档位置].whole()).set(F::时间, game_clock.text()); }

static bool save_play(int slot) {
  门派完美判断();
  stamp_play();
  const std::string play = pack_snapshot();
  if (const std::string why = write_snapshot(slot_file(slot), play); !why.empty()) {
    notice1("存档失败，旧存档仍在：" + why);
    return false;
  }
  // What a story has saved stays, however it ends; only a victory leaves the autosave the day before it.
  if (slot == autosave || hero[通关标志] != 1) before_the_story = play;
  if (slot != autosave) notice1("存档已保存");
  通用_检测装备();
  return true;
}

const Command<bool(int)> 通用_存档("通用_存档", [](int slot) {
  if (holds_play(slot)) return save_play(slot);
  if (slot == base) base_game = pack_snapshot();
  return write_snapshot(slot_file(slot)).empty();
});

// ---- Leaving

// Empty on the title and before a new hero's first morning.
static std::string play_to_keep() {
  if (misc.number(F::经历) == as_loaded || getUI("v_title") || !misc[F::人物头像].has()) return "";
  stamp_play();
  return pack_snapshot();
}

void count_play() {
  misc.set(F::岔路, misc[F::新岔路]);
  misc.add(F::经历, 1);
}

void remember_play() {
  before_the_story = misc[F::生存] == 1 ? "" : play_to_keep();  // in survival mode no way leads back from a death
  half_told = false;
  count_play();
}
void note_broken_story() { half_told = true; }
bool story_is_half_told() { return half_told; }

void leave_autosave_alone() {
  before_the_story.clear();
  half_told = false;
  as_loaded = misc.number(F::经历);
}

std::string save_on_leaving() {
  if (misc[F::quit_save] == false) return "";
  const std::string play = another_story_runs() || half_told ? before_the_story : play_to_keep();
  return play.empty() ? "" : write_snapshot(slot_file(autosave), play);
}
void save_as_before_the_story() {
  if (before_the_story.empty()) return;
  for (std::string why; !(why = write_snapshot(slot_file(autosave), before_the_story)).empty();)
    if (!confirmed("自动记录写不下：" + why + "。[br]腾出地方，再记一回？")) return;
}

// ---- Loading

static void clear_states_of_people() {
  for (const Rec person : table("o_role"))
    for (int state = 中毒; state <= 剧毒 + 10; ++state) person.set(state, 0);
}

// Older games gave other scores, and some sects no name.
static void mend_achievements() {
  constexpr Rec sworn{0x10170016}, spouses{0x10170010}, sects{0x1017000e};
  for (const Rec achievement : {sworn, spouses})
    for (Value& entry : achievement.list(F::进度列表))
      if (entry.entry()[F::分数].number_or(0) > 10) entry.own_entry().set(F::分数, 10);
  List& entries = sects.list(F::进度列表);
  entries.at(7).own_entry().set(F::名称, "丐帮");
  entries.at(8).own_entry().set(F::名称, "星宿派");
}

// Nothing is lost with a save whose play this one has been through, on this branch or before it left that of his slot.
static bool has_been_through(const Summary& other) {
  const auto came_by = [&](Field branch, Field stories) {
    return misc[branch] == other.branch && other.stories <= misc.number(stories);
  };
  return misc[F::一鸣惊人].number_or(0) == other.life &&
         (came_by(F::岔路, F::经历) || came_by(F::家中岔路, F::家中经历));
}

// His slot may hold another evening by now. Until he saves by hand he lives in the autosave.
static void find_home() {
  const int home = hero[存档位置].whole();
  const Summary there = summary_in(home);
  if (there.state == Summary::State::empty) return;
  if (has_been_through(there)) {
    misc.set(F::家中岔路, there.branch);
    misc.set(F::家中经历, there.stories);
    return;
  }
  notice1("存档" + to_chinese(home) + "里另有一段日子，先记在自动记录里");
  summary_of(autosave).set(F::难度, difficulty());
  take_beginning_along(home, autosave);
  hero.set(存档位置, autosave);
}

// Whoever goes on from a save that another one has outrun takes a branch of his own, with the first thing that he does:
// neither holds the other's play.
static void branch_off() {
  bool outrun = false;
  int last = 0;
  for (int slot = 1; slot <= autosave; ++slot) {
    const Summary other = summary_in(slot);
    if (misc[F::一鸣惊人].number_or(0) != other.life) continue;
    outrun |= other.branch == misc[F::岔路] && !has_been_through(other);
    last = std::max(last, other.branch);
  }
  misc.set(F::新岔路, outrun ? last + 1 : misc[F::岔路].whole());
}

static void take_up_play(int slot) {
  find_home();
  branch_off();
  clear_states_of_people();
  // A load never writes a save: none is due any more, and with the stamp renewed the move finds none due either.
  misc.set(F::自动存档, Value());
  write_min();
  // A place that tells its story to whoever enters may have killed him there: he stands before it again.
  const Rec place = here().record();
  const Map saved_map = place[F::地图背景].has() && !place[F::关联事件].has() ? here() : map::大地图;
  goto_map(slot == autosave && hero.number(年) > 1 ? map::聚贤庄 : saved_map);
  if (!misc[F::通天塔].has()) misc.set(F::通天塔, 0);
}

static void add_what_old_games_lack() {
  if (!misc[F::死亡次数].has()) misc.set(F::死亡次数, 0);
  if (!misc[F::生存].has()) misc.set(F::生存, 0);
  if (!misc[F::随机序号].has()) 通用_随机种子();
  if (!misc[F::宝物随机序号].has()) 通用_宝物随机种子();
  if (!misc[F::大随机序号].has()) 通用_大随机种子();
  通用_印记状态();
}

static void bring_up_to_date(int slot) {
  if (holds_play(slot)) take_up_play(slot);
  指令_存储属性();
  mend_achievements();
  通用_卡片入库();
  if (holds_play(slot)) add_what_old_games_lack();
}

static std::unique_ptr<Saved> read_slot(int slot) {
  if (slot == base && !base_game.empty()) return unpack_snapshot(base_game);
  auto saved = read_snapshot(slot_file(slot));
  if (!saved) throw std::runtime_error("无存档记录");
  return saved;
}

static bool load(int slot) {
  try {
    read_slot(slot)->install();
  } catch (const std::runtime_error& wrong) {
    notice1(wrong.what());
    return false;
  }
  end_stories();
  stage.above().clear();  // another hero's news
  seed_random(seed_of_clock());
  bring_up_to_date(slot);
  leave_autosave_alone();
  if (slot == autosave) as_loaded = -1;  // there is nothing else to leave alone
  return true;
}

bool begin_anew() { return load(base); }
const Command<bool(int)> 通用_读档("通用_读档", [](int slot) {
  const bool loaded = load(slot);
  if (loaded && slot == base) trig_event("创建角色");
  return loaded;
});
