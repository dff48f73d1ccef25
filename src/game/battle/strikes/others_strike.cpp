// Somebody strikes somebody, and neither is the hero.
#include <algorithm>
#include <cmath>

#include "game/battle/strikes/others.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/people/people.h"
#include "names/arts.h"
#include "runtime/random.h"

namespace {

class AmongOthers : public OthersStrike {
 public:
  using OthersStrike::OthersStrike;

  Blow resolve() {
    bare_art();
    suiting_things();
    skill({0.6, 0.8, 0.5}, {0.3, 1.2, 0.5});
    tell_of_progress();
    press_on();
    foresee(90, 150);
    withstand();
    find_gaps();
    meet_mercy();
    strike_critically();
    apply_percent();
    if (!lands()) damage = 0;
    else if (damage > 0) hit();
    if (damage < 0) damage = random(10, 20);
    if (damage > 0) finish_off();
    scale_by_level();
    keep_bounds();
    if (stands_with_hero(striker) && striker.pieces(霸王) < 3) damage = std::min(damage, 9999.0);
    write_down(shown_level());
    blow.damage = damage;
    return blow;
  }

 private:
  double defence() {
    const Rec other = target.record();
    const double skin = inner_effect(target, inner::减伤);
    if (pierces()) return skin;
    return skin + other.number(person::拆招) / 4 +
           other.number(person::内功) / 6 * (striker.has(trait::真武) ? 0.8 : 1) + 通用_取得装备减伤效果(target.who);
  }

  void hit() {
    const double points = defence();
    wear_sets();
    reduce(points);
    const bool evenly = mode() == Mode::others_fight_evenly;
    if (!evenly) {
      scale_by_difficulty();
      scratch_at_least();
    }
    scratch_at_least();
    double reflected = 0;
    if (drawn_above(50) && get_npcskill(target.who, art::斗转星移.record())) reflected = turned_back();
    double stolen = drunk(damage * (get_school() == Sect::血刀门 ? 0.3 : 0.15));
    if (striker.has(trait::北冥) && drawn_below(50)) {
      striker.add_strength(750);
      target.add_strength(-750);
    }
    if (evenly) {
      damage = -10;
      absorbed_ = killed_ = reflected = stolen = 0;
    }
    striker.add_life(stolen);
    add_role(striker.who, person::内力上限, absorbed_);
    striker.add_life(-reflected);
    target.add_strength(-absorbed_);
    target.add_strength(-killed_);
    const double chance = 5 + std::floor(striker.record().number(person::内功) / 10);
    constexpr int order[] = {added::中毒, added::剧毒, added::灭绝, added::强伤, added::麻痹, added::晕眩,
                             added::内伤, added::受伤, added::迟缓, added::重伤, added::致盲, added::混乱};
    leave(order, {chance, chance, chance, chance, chance});
    execute();
    heal_at_once();
  }
};

}  // namespace

Blow others_strike(Fighter striker, Fighter target, Art art) { return AmongOthers(striker, target, art).resolve(); }
