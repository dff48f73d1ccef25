#include "game/saves/summary.h"

#include <sys/stat.h>

#include "engine/clock.h"
#include "game/codes.h"
#include "game/hero/attributes.h"
#include "game/saves/saves.h"
#include "game/saves/snapshot.h"
#include "names/fields.h"

Summary::Summary(const Read& of, std::string when)
    : sect(of(hero, 门派)),
      level(of(hero, 等级)),
      cleared(of(hero, 通关标志)),
      cycle(of(hero, 周目)),
      difficulty(of(summary_of(of(hero, 存档位置).whole()), F::难度)),
      map(of(hero, 当前地图).number_or(0x10060000) - 0x10060000),
      time(std::move(when)) {
  count = difficulty == survival ? of(misc, F::死亡次数).number_or(0) : of(hero, 存档次数);
}

void Summary::write(int slot) const {
  const Rec record = summary_of(slot);
  record.set(F::门派, sect);
  record.set(F::等级, level);
  record.set(F::时间, time);
  record.set(F::难度, difficulty);
  record.set(F::记录, map);
  record.set(F::通关, cleared);
  record.set(F::周目, cycle);
  record.set(F::次数, count);
}

// When the summaries are lost, a slot speaks for itself; a damaged one stays empty.
static void ask_slot(int slot) {
  struct stat file;
  if (summary_of(slot)[F::等级].number_or(0) > 0 || ::stat(slot_file(slot).c_str(), &file) != 0) return;
  const auto saved = read_sound(slot_file(slot));
  if (!saved) return;
  const Clock written{0, file.st_mtime};
  Summary([&](Rec record, Field field) { return saved->read(record, field); }, written.text()).write(slot);
}

const Command<bool(int)> 信息_存档("信息_存档", [](int) { return write_snapshot(progress_file("mes")).empty(); });

const Command<void(int)> 信息_读档("信息_读档", [](int slot) {
  if (const auto saved = read_progress("mes", slot)) saved->install({"o_files"});
  for (int asked = 1; asked <= 4; ++asked) ask_slot(asked);
});
