#include "game/hero/hero.h"

#include <benchmark/benchmark.h>

#include "engine/files.h"
#include "names/fields.h"
#include "runtime/tables.h"

// A hero who wears everything, in the middle of a battle.
static void add_point_in_battle(benchmark::State& state) {
  load_tables(data_folder() / "tables");
  Rec{0x10160001}.set(F::难度, 3);
  hero.set(等级, 40);
  for (int i = 力道; i <= 烹饪; ++i) hero.set(i, 40);
  constexpr Field raises[] = {F::生命加, F::内力加, F::拳掌加, F::弹指加, F::御剑加, F::耍刀加,
                              F::舞棍加, F::内功加, F::拆招加, F::搏击加, F::闪躲加, F::轻身加};
  const Rec arts[] = {table("o_skill")[0], table("o_skill")[table("o_skill").size() - 1]};
  for (const Rec art : arts) {
    art.set(F::修为等级, 4);
    for (int i = 0; i < 12; ++i) art.set(raises[i], (i + 1) * 3);
  }
  hero.set(所用内功, arts[0]);
  hero.set(所用轻功, arts[1]);
  for (std::uint32_t i = 1; i <= 9; ++i) Rec{0x100a0000 + i}.set(F::打通数量, int(i));
  std::uint32_t piece = 0x10180001;
  for (Field slot : {F::头戴, F::手戴, F::脚穿, F::印记}) hero.set(slot, piece++);
  指令_存储属性();
  int n = 0;
  for (auto _ : state) add_point(生命值, ++n % 2 ? -1 : 1);
  reset_records();
}
BENCHMARK(add_point_in_battle)->Name("add_point");
