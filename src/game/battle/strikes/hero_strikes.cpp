// The hero strikes somebody.
#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "game/battle/strikes/steps.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/people/people.h"
#include "names/arts.h"
#include "names/items.h"
#include "runtime/random.h"

namespace {

constexpr int skills[] = {弹指, 拳掌, 御剑, 耍刀, 舞棍, 暗器};  // by the art's kind

class HerosStrike : public Strike {
 public:
  using Strike::Strike;

  Blow resolve() {
    指令_存储属性();
    bare_art();
    suiting_things();
    const double thought = hero.number(悟性);
    fight_with_both_hands(get_magic_lv(art::左右互搏) * 2 * (100 - thought) / 5);
    skill();
    press_on();
    const Sect sect = get_school();
    foresee(sect == Sect::华山 ? 90 : 95, 150);
    withstand();
    strike_critically();
    meet_mercy();
    find_gaps();
    apply_percent();
    if (lands()) {
      if (damage > 0) hit();
      scale_by_level();
    } else {
      damage = 0;
    }
    keep_bounds();
    if (damage > 0) enrage();
    write_down(number_text(kind < ArtKind::内功 ? record[F::等级].number_or(0) : cultivation()));
    blow.damage = damage;
    return blow;
  }

 private:
  double cultivation() const { return record[F::修为等级].number_or(0); }
  bool is_common() const { return art == art::随手一击 || art == art::木人拳; }
  double level() const { return is_common() ? 10 : record[F::等级].number_or(0); }

  void bare_art() {
    const double force = record.number(F::伤害倍数);
    damage = kind < ArtKind::内功 ? level() * force / 10 : kind == ArtKind::绝招 ? force : cultivation() * force / 5;
    const Rec weapon = rec(hero[武器]), thrown = rec(hero[所用暗器]);
    const int type = int(kind) - 1;  // of the weapon that this kind asks for
    if (kind >= ArtKind::剑法 && kind <= ArtKind::奇门 && weapon &&
        (weapon[F::类型] == type || hero.number(skills[int(kind)]) > 90))
      damage *= (weapon.number(F::系数) + 50) / 100;
    if (kind == ArtKind::暗器 && thrown) {
      damage *= (thrown.number(F::系数) + 50) / 100;
      if (weapon == item::西洋火铳.record()) damage *= 1.2;
    }
  }

  void suiting_things() {
    const Rec weapon = rec(hero[武器]), worn = rec(hero[所用内功]);
    if (weapon && rec(record[F::装备]) == weapon) {
      say(stronger, weapon[F::名称].text());
      percent += 100;
    }
    if (!worn) return;
    const double depth = worn[F::修为等级].number_or(0), power = worn.number(F::效果等级) * depth / 5;
    if (rec(record[F::内功]) == worn) {
      say(stronger, worn[F::名称].text());
      percent += 20 * depth;
    }
    const int does = worn[F::内功轻功效果].whole();
    if (does == inner::强化) {
      say(stronger, "内功强化");
      percent += power;
    } else if (drawn_below(30)) {
      if (does == inner::吸内上限) say(met, "北冥"), absorbed_ = std::floor(power);
      if (does == inner::吸内) say(met, "吸星"), siphoned_ = std::floor(power);
      if (does == inner::杀内) say(met, "化工"), killed_ = std::floor(power);
    }
  }

  void skill() {
    const double enough = strength_for(kind < ArtKind::内功 ? level() / 2 : cultivation());
    const int luck = random(-50, 50);
    const double power = hero.number(in_effect(内功)) * enough;
    if (kind < ArtKind::内功) {
      percent +=
          luck / 10.0 + hero.number(in_effect(skills[int(kind)])) + 0.8 * hero.number(in_effect(搏击)) + 0.8 * power;
    } else {
      double all = 0;
      for (int each : {拳掌, 弹指, 御剑, 耍刀, 舞棍, 暗器}) all += hero.number(in_effect(each));
      percent += luck + 0.10 * all + 0.6 * hero.number(搏击) + 1.2 * power;
    }
  }

  double defence() {
    const Rec other = target.record();
    const double skin = inner_effect(target, inner::减伤);
    if (pierces()) return skin;
    const double parry = other.number(person::拆招), power = other.number(person::内功),
                 worn = 通用_取得装备减伤效果(target.who);
    const bool twin_swords =
        is_readied(formation::玉女剑阵) && (standing_in(formation::玉女剑阵) > 1 || has_two_minds(striker));
    if (twin_swords && art == art::玉女素心剑法) {
      say(doing, "玉女破防");
      return skin + power / (get_magic(art::武穆遗书) > 0 ? 12 : 6) + worn;
    }
    if (striker.has(trait::真武)) {
      say(doing, "真武破防");
      const double broken = (get_school() == Sect::武当 ? 0.3 : 0.15) + 0.1 * standing_in(formation::真武七截阵);
      return skin + parry / 4 + power / 6 * (1 - broken) + worn / 2;
    }
    return skin + parry / 4 + power / 6 + worn;
  }

  void hit() {
    const double points = defence();
    if (kind == ArtKind::剑法) damage = std::floor(damage * (1 + 0.05 * standing_in(formation::五岳剑阵)));
    wear_sets();
    reduce(points);
    const bool friendly = mode() == Mode::duel;
    if (!friendly) scale_by_difficulty();
    scratch_at_least();
    double reflected = 0;
    if (drawn_above(50) && get_npcskill(target.who, art::斗转星移.record())) reflected = turned_back();
    double stolen = drunk(damage * (0.25 + 0.05 * standing_in(formation::万灵血阵)) * (100 - hero.number(善恶)) / 100);
    drink_strength();
    if (friendly) damage = absorbed_ = siphoned_ = killed_ = reflected = stolen = 0;
    striker.add_life(-reflected);
    add_point(基础内力, absorbed_);
    striker.add_life(stolen);
    striker.add_strength(siphoned_);
    target.add_strength(-siphoned_);
    target.add_strength(-killed_);
    const auto by = [](int skill, double part) { return std::floor(hero.number(in_effect(skill)) / part); };
    constexpr int order[] = {added::中毒, added::剧毒, added::麻痹, added::晕眩, added::内伤, added::受伤,
                             added::迟缓, added::重伤, added::致盲, added::灭绝, added::强伤, added::混乱};
    leave(order, {.poison = 5 + by(施毒, 10),
                  .inner = 5 + by(内功, 10),
                  .fist = 5 + by(搏击, 10),
                  .wound = 5 + by(搏击, 20) + by(施毒, 20),
                  .slow = 15});
    execute();
    finish_off();
    heal_at_once();
  }

  // Whoever drinks others' strength gains the more the further he has come with it.
  void drink_strength() {
    if (!striker.has(trait::北冥)) return;
    if (art == art::北冥神功 && misc[F::木桩].number_or(0) == 0) add_point(北冥内力, absorbed_);
    say(doing, "北冥真气");
    struct Realm {
      double below, gains;
      int more;
    };
    constexpr Realm realms[] = {{2500, 150, 0}, {5000, 300, 10}, {7500, 450, 20}, {10000, 750, 30}, {1e300, 1500, 0}};
    const double now = hero.number(北冥内力);
    const Realm& realm = *std::ranges::find_if(realms, [&](const Realm& r) { return now < r.below; });
    const int chance = now >= 10000 ? 60 : (get_school() == Sect::逍遥 ? 20 : 1) + realm.more;
    if (drawn_below(chance)) striker.add_strength(realm.gains);
  }

  void enrage() {
    const bool lively = striker.has(trait::活力);
    const double calm = !lively ? 2000 : get_school() == Sect::丐帮 ? 1000 : 1500;
    const int pieces = striker.pieces(修罗);
    const double gain = std::ceil(damage / calm + 0.5);
    add_point(怒气, pieces == 3 ? gain * 2 : pieces == 2 ? gain + 2 : gain);
  }

  double absorbed_ = 0, siphoned_ = 0, killed_ = 0;
};

}  // namespace

Blow hero_strikes(Fighter target, Art art) { return HerosStrike({}, target, art).resolve(); }
