// Somebody strikes the hero.
#include <algorithm>
#include <cmath>

#include "game/battle/guard.h"
#include "game/battle/strikes/others.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/people/people.h"
#include "names/arts.h"
#include "names/people.h"
#include "runtime/random.h"

namespace {

class AtHero : public OthersStrike {
 public:
  using OthersStrike::OthersStrike;

  Blow resolve() {
    指令_存储属性();
    bare_art();
    suiting_things();
    skill({0.6, 0.8, 0.6}, {0.4, 1.2, 0.5});
    tell_of_progress();
    foresee(90, 100);
    withstand();
    press_on();
    find_gaps();
    strike_critically();
    meet_mercy();
    apply_percent();
    if (lands()) {
      if (damage > 0) hit();
      scale_by_level();
    } else {
      damage = 0;
    }
    keep_bounds();
    if (relents()) damage = 0;
    write_down(shown_level());
    blow.damage = damage;
    return blow;
  }

 private:
  // Only who is very dear to her gets hurt by her.
  bool relents() const { return striker.who == 水笙 && random(1, int(get_love(水笙))) <= 50; }

  void hit() {
    reduce(guard_of_hero(pierces(), striker.has(trait::真武) ? 0.8 : 1));
    const double stolen = drunk(damage * 0.3);
    const double thought = hero.number(悟性);
    double reflected = 0;
    if (thought > 50 && get_magic(art::斗转星移) > 0 && random(1, 100) <= thought - 50) reflected = turned_back();
    if (striker.has(trait::北冥) && drawn_below(50)) {
      striker.add_strength(1500);
      target.add_strength(-1500);
    }
    striker.add_life(stolen);
    add_role(striker.who, person::内力上限, absorbed_);
    striker.add_life(-reflected);
    target.add_strength(-absorbed_);
    target.add_strength(-killed_);
    wear_sets();
    if (mode() != Mode::duel) {
      scale_by_difficulty();
      scratch_at_least();
    }
    enrage();
    const double power = striker.record().number(person::内功);
    const double chance = 5 + std::floor(power / 10 - hero.number(定力) / 10);
    constexpr int order[] = {added::中毒, added::剧毒, added::麻痹, added::晕眩, added::内伤, added::受伤,
                             added::迟缓, added::重伤, added::灭绝, added::强伤, added::致盲, added::混乱};
    leave(order, {chance, chance, chance, chance, chance});
    execute();
    finish_off();
    heal_at_once();
  }

  void enrage() const {
    const double calm = !target.has(trait::活力) ? 1000 : get_school() == Sect::丐帮 ? 500 : 750;
    const int pieces = target.pieces(修罗);
    const double gain = std::ceil(damage / calm + 0.5);
    add_point(怒气, pieces == 3 ? gain * 2 : pieces == 2 ? gain + 2 : gain);
  }
};

}  // namespace

Blow hero_is_struck(Fighter striker, Art art) { return AtHero(striker, {}, art).resolve(); }
