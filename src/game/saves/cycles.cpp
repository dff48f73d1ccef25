// What outlasts a game: what later lives inherit, the marks of deaths in survival mode.
#include <utility>

#include "game/arts/arts.h"
#include "game/cards/cards.h"
#include "game/codes.h"
#include "game/equipment/equipment.h"
#include "game/hero/attributes.h"
#include "game/notices/notices.h"
#include "game/people/fields.h"
#include "game/saves/folder.h"
#include "game/saves/saves.h"
#include "game/saves/snapshot.h"
#include "game/saves/summary.h"
#include "names/fields.h"
#include "runtime/program.h"

std::unique_ptr<Saved> read_progress(const std::string& name, int slot) {
  auto saved = read_sound(progress_file(name));
  return saved ? std::move(saved) : read_sound(slot_file(slot));
}

static std::filesystem::path beginning_in(int slot) {
  return saves_folder() / ("life" + std::to_string(slot) + ".grp");
}

static std::string unborn;  // what a life begins with that has had no morning yet
void keep_beginning() { unborn = pack_snapshot(); }
void write_beginning() {
  if (!unborn.empty()) write_snapshot(beginning_in(hero[存档位置].whole()), std::exchange(unborn, ""));
}
void take_beginning_along(int from_slot, int to_slot) {
  std::error_code none;
  if (from_slot != to_slot)
    copy_file(beginning_in(from_slot), beginning_in(to_slot), std::filesystem::copy_options::overwrite_existing, none);
}
std::unique_ptr<Saved> read_beginning(int slot) { return read_sound(beginning_in(slot)); }

const Command<void(int)> 成就_读档("成就_读档", [](int slot) {
  if (const auto saved = read_progress("achieve", slot)) saved->install({"o_achieve", "o_cardhouse"});
  通用_卡片入库();
});
const Command<void(int)> 故事_读档("故事_读档", [](int) {
  if (const auto saved = read_progress("achieve", 10)) saved->install({"o_book_story_list"});
});
const Command<void(int)> 继承_读档("继承_读档", [](int) {
  if (const auto saved = read_progress("achieve", 10)) saved->install();
});

// What the next life inherits comes first: a game that counts as cleared without it would begin that life with nothing.
static bool write_down_the_end() {
  const std::string why = write_snapshot(progress_file("achieve"));
  if (why.empty()) return 通用_存档(hero[存档位置].whole());
  notice1("通关记录保存失败：" + why);
  return false;
}

const Command<void()> 通关_存档("通关_存档", [] {
  wait_time(200);
  hero.set(通关标志, 1);
  门派完美判断();
  while (!write_down_the_end() && confirmed("这一世还没记下。[br]腾出地方，再记一回？")) {}
});

const Command<bool(int)> 备份_存档("备份_存档", [](int number) {
  return write_snapshot(progress_file("S" + std::to_string(number))).empty();
});

// No new life takes the number of one that has ended so.
static int number_of_end(int life, int deaths) { return life * 1000 + deaths; }

const Command<void()> 生存_存档("生存_存档", [] {
  wait_time(200);
  hero.set(通关标志, 2);
  const int deaths = int(misc[F::死亡次数].number_or(0));
  misc.set(F::死亡次数, deaths + 1);
  通用_存档(hero[存档位置].whole());
  通用_存档(autosave);
  备份_存档(number_of_end(int(misc[F::一鸣惊人].number_or(0)), deaths));
});

bool has_ended(int life, int deaths) {
  return exists(progress_file("S" + std::to_string(number_of_end(life, deaths))));
}

const Command<void()> 通用_备份人物属性("通用_备份人物属性", [] {
  if (misc[F::role_mod].has()) return;
  misc.set(F::role_mod, 1);
  for (const Rec person : table("o_role")) {
    const Rec pristine{0x10230000 | (person.id & 0xffff)};
    for (int field = 1; field <= 8; ++field) pristine.set(field, person[field]);
    pristine.set(F::生命, person[1]);
    pristine.set(F::内力, person[2]);
  }
});

const Command<List(int)> 通用_记录继承装备("通用_记录继承装备", [](int worn_only) {
  通用_检测装备();
  List passing;
  for (Field slot : worn_slots)
    if (const Rec piece = rec(hero[slot])) passing.push_back(piece);
  const int cycle = hero[周目].whole();
  if (cycle <= 1 || worn_only != 0) return passing;

  const auto take_stored = [&](bool seals, int most) {
    for (const Value& entry : storehouse[F::装备].list()) {
      const Rec piece = rec(entry.entry()[F::代码]);
      if (most == 0) return;
      if (entry.entry()[F::数量].number() <= 0 || (piece[F::类型] == seal) != seals) continue;
      passing.push_back(piece);
      --most;
    }
  };
  take_stored(true, -1);
  take_stored(false, cycle - 1);
  return passing;
});
