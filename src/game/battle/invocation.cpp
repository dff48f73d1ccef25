// How a battle begins and what is left of it. Four hundred stories ask for one.
#include "engine/sound.h"
#include "game/battle/battle.h"
#include "game/battle/modes.h"
#include "game/battle/rewards.h"
#include "game/battle/screen.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/moment/moments.h"
#include "game/moment/piece.h"
#include "game/party/party.h"
#include "game/people/people.h"
#include "game/world/world.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/screens.h"

const Command<void(int, int, int, int)> set_team("set_team", [](int second, int third, int fourth, int fifth) {
  const std::pair<Field, int> companions[] = {
      {F::team2, second}, {F::team3, third}, {F::team4, fourth}, {F::team5, fifth}};
  for (const auto& [place, who] : companions) battle_record.set(place, who);
});
const Command<int()> get_battle("get_battle", [] { return hero[战斗结果].whole(); });

double difficulty_of(Mode mode, double wished) {
  if (mode == Mode::others_fight_evenly || mode == Mode::duel) return 0;
  constexpr double by_choice[] = {50, 25, 75, 100, 100, 100};
  const double years = hero.number(年);
  return (cycle() == 1 ? wished / 2 : wished) + by_choice[difficulty()] + (years > 2 ? (years - 2) * 10 : 0);
}

static void refresh(const Fighter& fighter) {
  for (int state = 中毒; state <= 剧毒; ++state) fighter.cure(state);
  fighter.record().set(F::生命, fighter.most_life());
  fighter.record().set(F::内力, fighter.most_strength());
}

static void gather_fighters(Mode mode) {
  if (mode == Mode::alone || mode == Mode::duel || mode == Mode::with_companions) set_team(0, 0, 0, 0);
  if (mode == Mode::with_companions && companions() > 0) select_companions();
  for (int place = mode > Mode::with_companions ? first_companion : first_enemy; place <= places; ++place)
    if (person_at(place).number > 0) refresh({person_at(place)});
}

// Nobody stays dead or poisoned; an inner injury is carried home.
static void go_home(Mode mode) {
  for (int place = 1; place <= places; ++place) {
    const Fighter fighter{person_at(place)};
    if (place > 1 && fighter.is_hero()) continue;
    const bool keeps_injury = place == 1 ? mode < Mode::others_fight : !is_enemy(place);
    for (int state = 中毒; state <= 剧毒; ++state)
      if (state != 内伤 || !keeps_injury) fighter.cure(state);
    if (fighter.life() <= 0) fighter.add_life(1 - fighter.life());
  }
  指令_存储属性();
}

static void fight_it_out(bool potions) {
  Battle battle;
  if (!potions) battle.potions_left = 0;
  struct Shown {
    ~Shown() {
      for (const char* screen : {"v_battle", "v_nature", "v_skill"}) removeUI(screen);
    }
  } shown;
  show_battle(battle);
  PrepareExtraSave(2);
  const bool won = battle.play() == Battle::End::won;
  show_end(won ? Battle::End::won : Battle::End::lost);
  if (won) show_gain(share_experience(battle));
  hero.set(战斗结果, won ? 1 : 2);
  const bool for_practice = misc[F::通天塔].number_or(0) > 0 || misc[F::随机切磋].number_or(0) > 0;
  if (won && !for_practice) take_drops(battle);
  wait_time(1000);
}

const Command<void(int, int, Mode, double, int, int, int, int, int, int, int, int, int), 4> call_battle(
    "call_battle", [](int flee, int background, Mode mode, double wished, int first, int second, int third, int fourth,
                      int fifth, int sixth, int decisive, int music, int no_potions) {
      PrepareExtraSave(1);
      通用_检测装备();
      battle_record.set(F::背景, background);
      battle_record.set(F::模式, int(mode));
      battle_record.set(F::diffty, difficulty_of(mode, wished));
      battle_record.set(F::逃跑, flee);
      battle_record.set(F::狙杀, decisive);
      const std::pair<Field, int> enemies[] = {{F::enemy1, first},  {F::enemy2, second}, {F::enemy3, third},
                                               {F::enemy4, fourth}, {F::enemy5, fifth},  {F::enemy6, sixth}};
      for (const auto& [place, who] : enemies) battle_record.set(place, who);
      play_track(music > 0 ? music : random(25, 30));
      gather_fighters(mode);
      in_one_piece([=] { fight_it_out(no_potions == 0); });
      stop_music();
      go_home(mode);
      battle_record.set(F::模式, 0);  // what he wears counts again, in shops too
    });
