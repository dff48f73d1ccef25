#include <benchmark/benchmark.h>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "game/battle/battle.h"
#include "game/battle/screen.h"
#include "game/hero/hero.h"
#include "game/media/media.h"
#include "names/arts.h"
#include "names/fields.h"
#include "runtime/tables.h"

// Eleven fighters in the middle of a blow at a whole side, in a window so many times as large as the view.
static void battle_frame(benchmark::State& state) {
  load_tables(data_folder() / "tables");
  set_painter();
  指令_存储属性();
  hero.set(生命值, hero.number(生命上限));
  battle_record.set(F::模式, 2);
  int who = 1;
  for (Field place :
       {F::team2, F::team3, F::team4, F::team5, F::enemy1, F::enemy2, F::enemy3, F::enemy4, F::enemy5, F::enemy6})
    battle_record.set(place, ++who);
  for (; who > 1; --who) Fighter{Person{who}}.add_life(1e9);
  Battle battle;
  show_battle(battle);
  Battle::Action action{.from = 1, .art = art::天下无狗, .spot = Battle::all_enemies};
  for (int place = first_enemy; place <= places; ++place)
    action.results.push_back(
        {.place = place, .struck = true, .damage = 1234, .met = "暴击", .left = "内伤", .weight = 1});
  Canvas canvas(double(state.range(0)));
  int frames = 0;
  const auto frame = [&] {
    if (frames++ % 60 == 0) battle.show(action);
    game_clock.step();
    stage.step();
    stage.draw(canvas);
  };
  while (frames < 120) frame();  // all pictures are painted
  for (auto _ : state) frame();
  stage.clear();
}
BENCHMARK(battle_frame)->DenseRange(1, 3)->Unit(benchmark::kMillisecond);
