#include "game/saves/summary.h"

#include "game/codes.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/saves/saves.h"
#include "game/saves/snapshot.h"
#include "names/fields.h"

static Summary summary_of_game(const Saved& game) {
  const auto number = [&](Rec record, Field field) { return int(game.read(record, field).number_or(0)); };
  Summary held;
  held.home = number(hero, 存档位置);
  const Rec own = summary_of(held.home);
  held.face = std::uint32_t(game.read(hero, 头像).number_or(0));
  held.state = Summary::State(1 + number(hero, 通关标志));
  held.sect = number(hero, 门派);
  held.level = number(hero, 等级);
  held.map = Map::of(rec(game.read(hero, 当前地图))).code;
  held.cycle = number(hero, 周目);
  held.difficulty = number(own, F::难度);
  held.only_life = number(misc, F::生存) == 1;
  held.count = held.only_life ? number(misc, F::死亡次数) : number(hero, 存档次数);
  held.life = number(misc, F::一鸣惊人);
  held.undone = held.only_life && held.state == Summary::State::in_play && has_ended(held.life, held.count);
  if (held.undone) held.state = Summary::State::dead, ++held.count;
  held.stories = number(misc, F::经历);
  held.branch = number(misc, F::岔路);
  held.who_and_when = game.read(hero, 姓).text() + game.read(hero, 名).text() + "，" + to_chinese(number(hero, 年)) +
                      "年" + to_chinese(number(hero, 月)) + "月";
  if (const Value time = game.read(own, F::时间); time.has()) held.time = time.text();
  return held;
}

Summary summary_in(int slot) {
  try {
    const auto game = read_snapshot(slot_file(slot));
    return game ? summary_of_game(*game) : Summary();
  } catch (const std::runtime_error& wrong) {
    Summary held;
    held.state = Summary::State::unusable;
    held.trouble = wrong.what();
    return held;
  }
}

static bool autosave_is_older_than(int slot) {
  return std::filesystem::last_write_time(slot_file(autosave)) <= std::filesystem::last_write_time(slot_file(slot));
}

std::string only_in_autosave() {
  const Summary kept = summary_in(autosave);
  if (kept.state == Summary::State::unusable) return "有一局眼下读不出来";  // a newer game may read it
  if (kept.state == Summary::State::empty) return "";
  for (int slot = 1; slot < autosave; ++slot) {
    const Summary own = summary_in(slot);
    const bool as_far =
        kept.stories > 0 ? own.stories >= kept.stories : own.time == kept.time;  // older games didn't count
    // A life's end outlives the branches that were there before it.
    const bool on_the_way = own.branch == kept.branch || (own.is_over() && autosave_is_older_than(slot));
    if (own.life == kept.life && on_the_way && as_far) return "";
  }
  return kept.who_and_when;
}

void or_keep_autosave(const std::function<void()>& go_on) {
  const std::string whose = only_in_autosave();
  if (whose.empty()) return go_on();
  ask_first(whose + "，只在自动记录里。往下走便盖掉了，舍得么？", go_on);
}

std::string place_and_level(const Summary& held) {
  const Rec map = Map{held.map}.record();
  return (map ? map : Map{1}.record())[F::名称].text() + std::to_string(held.level) + "级";
}
