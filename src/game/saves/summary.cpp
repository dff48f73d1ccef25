#include "game/saves/summary.h"

#include "game/codes.h"
#include "game/hero/attributes.h"
#include "game/saves/snapshot.h"
#include "names/fields.h"

static Summary summary_of_game(const Saved& game) {
  const auto number = [&](Rec record, Field field) { return int(game.read(record, field).number_or(0)); };
  const Rec own = summary_of(number(hero, 存档位置));
  Summary held;
  held.face = std::uint32_t(game.read(hero, 头像).number_or(0));
  held.state = Summary::State(1 + number(hero, 通关标志));
  held.sect = number(hero, 门派);
  held.level = number(hero, 等级);
  held.map = Map::of(rec(game.read(hero, 当前地图))).code;
  held.cycle = number(hero, 周目);
  held.difficulty = number(own, F::难度);
  held.count = held.difficulty == survival ? number(misc, F::死亡次数) : number(hero, 存档次数);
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

std::string place_and_level(const Summary& held) {
  const Rec map = Map{held.map}.record();
  return (map ? map : Map{1}.record())[F::名称].text() + std::to_string(held.level) + "级";
}
