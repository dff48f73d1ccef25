#include "game/battle/strikes/steps.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/numbers.h"
#include "game/battle/guard.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/people/people.h"
#include "names/arts.h"
#include "names/items.h"
#include "names/people.h"
#include "runtime/random.h"

bool drawn_above(int n) { return random(1, 100) > n; }
bool drawn_below(int n) { return random(1, 100) < n; }

bool stands_with_hero(Fighter fighter) {
  if (fighter.is_hero()) return true;
  for (int place = first_companion; place < first_enemy; ++place)
    if (person_at(place) == fighter.who) return true;
  return false;
}
bool has_two_minds(Fighter fighter) {
  if (!fighter.is_hero()) return get_npcskill(fighter.who, art::左右互搏.record()) != 0;
  return hero.number(悟性) <= 50 && get_magic(art::左右互搏) > 0;
}
double inner_effect(Fighter fighter, int effect) { return 通用_取得NPC内功效果(fighter.who, effect); }

Strike::Strike(Fighter striker, Fighter target, Art art)
    : striker(striker),
      target(target),
      art(art),
      record(art.record()),
      kind(kind_of(record)),
      gives(record[F::附加效果].whole()) {}

void Strike::say(Word which, std::string_view name) {
  std::string& words = blow.words[which];
  if (!words.empty()) words += '.';
  words += name;
}

// ---- Before it lands

double Strike::strength_for(double level) const {
  double needed = std::floor(record.number(F::消耗内力) * level * level * 0.65);
  if (record.number(F::范围) >= 3) needed = std::floor(needed / 2);
  needed = std::max(needed, 1.0);
  return striker.strength() >= needed ? 1 : striker.strength() / needed;
}

void Strike::fight_with_both_hands(double value) {
  if (!has_two_minds(striker)) return;
  value += 通用_取得装备左右效果(striker.who);
  const int pieces = striker.pieces(传奇);
  value *= pieces == 3 ? 1.5 : pieces == 2 ? 1.25 : 1;
  say(stronger, "左右互搏");
  percent += std::min(softened(value, 200), 300.0);
}

void Strike::press_on() {
  if (striker.life() >= striker.most_life() / 2) return;
  if (!striker.has(trait::强力) && !striker.wears(effect::强力)) return;
  say(stronger, "强力");
  percent += 100;
}

void Strike::withstand() {
  if (target.life() >= target.most_life() * 0.2) return;
  if (!target.has(trait::强体) && !target.wears(effect::强体)) return;
  say(met, "强体");
  percent -= 100;
}

void Strike::foresee(int voids, double weakened) {
  if (!target.has(trait::见切)) return;
  const int drawn = random(1, 100);
  if (drawn > voids) {
    say(met, "见切闪躲");
    damage = 0;
  } else if (drawn > voids - 10) {
    say(met, "见切免伤");
    percent -= weakened;
  }
}

void Strike::strike_critically() {
  if (!drawn_above(80)) return;
  if (!striker.has(trait::暴击) && !striker.wears(effect::暴击) && !striker.wears(effect::暴击印)) return;
  const int pieces = striker.pieces(修罗);
  say(met, "暴击");
  percent += 150 + (pieces == 3 ? 150 : pieces == 2 ? 50 : 0);
}

void Strike::find_gaps() {
  const bool ours = stands_with_hero(striker);
  if (!(ours ? 通用_取得我方队伍特效(trait::破绽) || 通用_取得我方装备特效(effect::破绽)
             : 通用_取得敌方队伍特效(trait::破绽) || 通用_取得敌方装备特效(effect::破绽)))
    return;
  say(stronger, "破绽");
  percent += 100;
}

void Strike::meet_mercy() {
  const bool ours = stands_with_hero(target);
  if (!(ours ? 通用_取得我方队伍特效 : 通用_取得敌方队伍特效)(trait::慈悲)) return;
  say(met, "慈悲");
  percent -= ours ? (get_school() == Sect::少林 ? 150 : 75) + 25 * standing_in(formation::金刚伏魔阵) : 150;
}

void Strike::apply_percent() { damage = damage * std::min(percent, 1000.0) / 100; }

// Half of the time each of the hero's arts helps him; others are always as nimble as their art.
static double nimbleness(Fighter target) {
  if (!target.is_hero()) return inner_effect(target, inner::闪避);
  double sum = 0;
  for (int slot : {所用内功, 所用轻功})
    if (const Rec worn = rec(hero[slot]); worn && worn[F::内功轻功效果] == inner::闪避 && drawn_above(50))
      sum += worn.number(F::效果等级);
  return sum;
}

bool Strike::lands() {
  double dodge = nimbleness(target);
  if (striker.suffers(致盲) && drawn_below(15)) {
    say(doing, "盲目");
    dodge += 100;
  }
  if (target.is_hero() && target.suffers(御风)) {
    say(left, "御风");
    dodge += 100;
  }
  const int light = target.pieces(游侠), heavy = striker.pieces(霸王);
  dodge += light == 3 ? 100 : light == 2 ? 50 : 0;
  const double aim =
      striker.record().number(striker.is_hero() ? in_effect(搏击) : person::搏击) + (heavy == 2 ? 100 : 0);
  const double evasion = target.record().number(target.is_hero() ? in_effect(闪躲) : person::闪躲);
  const int struck = random(1, int(aim) + 20), dodged = random(1, int(std::floor(evasion / 3) + 1 + dodge));
  return struck > dodged || striker.wears(effect::通明) || gives == added::通明 || gives == added::九破 || heavy == 3 ||
         striker.has(trait::通明);
}

// ---- Once it has landed

bool Strike::pierces() {
  const bool breaks = gives == added::九破;
  if (!breaks && !(drawn_above(80) && (striker.has(trait::朱雀) || striker.wears(effect::朱雀)))) return false;
  say(left, breaks ? "九破" : "朱雀");
  return true;
}

void Strike::reduce(double points) { damage = std::floor(damage * (1 - warded_off(points) / 100)); }

void Strike::wear_sets() {
  const int heavy = striker.pieces(霸王), guarded = target.pieces(修罗);
  if (heavy >= 2) damage = std::floor(damage * (heavy == 3 ? 1.3 : 1.15));
  if (guarded >= 2) damage = std::floor(damage * (guarded == 3 ? 0.8 : 0.9));
}

// Against those who stand with the hero a hard battle is harder, against the others it takes longer.
void Strike::scale_by_difficulty() {
  const Person other = striker.is_hero() ? target.who : striker.who;
  const double step = other == 阿青 ? 10 : std::ceil(hero.number(等级) / 20) * 2;
  const double difficulty = battle_record.number(F::diffty);
  damage = std::floor(stands_with_hero(striker) ? damage * 200 * step / (difficulty * 10)
                                                : damage * step * difficulty / 2000);
}

void Strike::scratch_at_least() {
  if (damage < 10) damage = random(1, 10);
}

double Strike::turned_back() {
  say(left, "斗转星移");
  const int pieces = target.pieces(传奇);
  const double value = (20 + 通用_取得装备斗转效果(target.who)) * (pieces == 3 ? 1.5 : pieces == 2 ? 1.25 : 1);
  return std::floor(damage * std::min(softened(value, 100), 150.0) / 100);
}

double Strike::drunk(double amount) {
  if (!striker.has(trait::舔血) || striker.suffers(灭绝)) return 0;
  say(doing, "舔血");
  return std::min(std::floor(amount), 5000.0);
}

// ---- What it leaves behind

static double usual_time() { return 50 * hero.number(战斗步长); }

bool Strike::rolls(double chance) const { return random(1, seed_) < chance; }

void Strike::touch(int state, std::string_view name) {
  if (target.suffers(state)) return;
  say(left, name);
  target.put(state, usual_time());
}

// The hero's poison lasts longer among his own kind, and is worse there. Others renew theirs with each sting.
void Strike::poison(const Chances& chances, bool severe) {
  const bool sly = striker.has(trait::阴毒);
  if (sly) seed_ = std::max(1, seed_ / 2);
  if (!rolls(chances.poison)) return;
  const int brewing = striker.is_hero() ? standing_in(formation::逍遥毒仙阵) : 0;
  const int state = severe ? 剧毒 : 中毒;
  const bool worse = !severe && brewing >= 4;
  const double lasts = usual_time() * (sly ? 2 : 1) + 50 * brewing;
  if (!target.suffers(state)) {
    say(left, severe || worse ? "剧毒" : "中毒");
    target.put(worse ? 剧毒 : state, lasts);
  } else if (sly && !striker.is_hero()) {
    target.record().set(time_of(state), lasts);
  }
}

void Strike::wound(const Chances& chances) {
  const bool sly = striker.has(trait::阴毒), among_others = !striker.is_hero() && !target.is_hero();
  if (sly) seed_ = std::max(1, seed_ / 2);
  if (!rolls(chances.wound) || (among_others && target.suffers(中毒))) return;
  say(left, "重伤");
  for (int state : {中毒, 受伤})
    if (!target.suffers(state)) target.put(state, usual_time());
  if (sly) target.record().set(time_of(中毒), 2 * usual_time());
}

void Strike::extinguish() {
  if (!striker.has(trait::灭绝) || target.pieces(修罗) == 3) return;
  const int nuns = striker.is_hero() ? standing_in(formation::峨嵋诛仙阵) : 0;
  if (!drawn_below(striker.is_hero() ? 50 - 10 * nuns : 25)) return;
  const int usual = striker.is_hero() && get_school() == Sect::峨嵋 ? 2 : 1;
  say(left, "灭绝");
  target.put(灭绝, std::floor(usual_time() * (usual + 0.2 * nuns)));
}

namespace {
// States that an art brings, or a trait or a thing worn with any art.
struct Touch {
  int effect, state;
  const char* word;
  double Strike::Chances::*chance;
  int trait = 0, worn = 0;
};
}  // namespace
constexpr Touch touches[] = {{added::麻痹, 麻痹, "点穴", &Strike::Chances::inner},
                             {added::内伤, 内伤, "内伤", &Strike::Chances::inner},
                             {added::受伤, 受伤, "受伤", &Strike::Chances::fist},
                             {added::迟缓, 减速, "迟缓", &Strike::Chances::slow, trait::寒气, effect::寒气印},
                             {added::致盲, 致盲, "致盲", &Strike::Chances::inner},
                             {added::混乱, 混乱, "混乱", &Strike::Chances::inner, trait::玄武, effect::玄武},
                             {added::强伤, 强伤, "强伤", &Strike::Chances::inner}};

void Strike::leave(std::span<const int> order, const Chances& chances) {
  if (striker.has(trait::万毒) || striker.wears(effect::万毒)) {
    say(doing, "万毒");
    seed_ = striker.is_hero() ? 80 : 50;
  }
  if (target.has(trait::冰心)) seed_ *= 2;
  if (striker.is_hero()) seed_ = seed_ * (100 - 10 * standing_in(formation::五行八卦阵)) / 100;
  const int guarded = target.pieces(修罗), gentle = striker.pieces(淑女);
  if (guarded >= 2) seed_ = guarded == 3 ? 100000 : seed_ * 2;

  const bool sly = striker.has(trait::阴毒);
  // The hero's sly hand poisons with any art only half of the time, unless he learnt it where that is the custom.
  const auto stings = [&] { return sly && (!striker.is_hero() || get_school() == Sect::星宿 || drawn_above(50)); };
  const auto brings = [&](const Touch& t) {
    return gives == t.effect || (t.trait && (striker.has(t.trait) || striker.wears(t.worn)));
  };
  for (const int what : order) switch (what) {
      case added::中毒:
        if (gives == what || stings()) poison(chances, false);
        break;
      case added::剧毒:
        if (gives == what) poison(chances, true);
        break;
      case added::重伤:
        if (gives == what) wound(chances);
        break;
      case added::晕眩:
        if (gives != what && gentle < 3) break;
        if (gentle >= 2) seed_ *= 2;
        if (rolls(chances.inner)) touch(晕眩, "晕眩");
        break;
      case added::灭绝:
        extinguish();
        break;
      default:
        const Touch* plain = std::ranges::find(touches, what, &Touch::effect);
        if (plain == std::end(touches)) throw std::logic_error("no touch brings effect " + std::to_string(what));
        if (brings(*plain) && rolls(chances.*plain->chance)) touch(plain->state, plain->word);
    }
}

// ---- Its end

// Whoever is weak enough falls to the masters of the sword and of war at once.
void Strike::execute_as(const char* name, const char* deed) {
  const bool truly = striker.who == 阿青 || striker.who == 阿青_419;
  const double ratio = level_cap() / std::max(50.0, hero.number(等级));
  const double life = std::max(1.0, (truly ? 10000 : 6000) / ratio), part = std::max(1.0, (truly ? 15 : 10) / ratio);
  say(stronger, (truly ? "真" : "") + std::string(name));
  if (target.most_life() > life && target.life() >= target.most_life() * part / 100) return;
  say(left, deed);
  executed = true;
  damage = target.life();
}

void Strike::execute() {
  if (gives == added::斩杀 && drawn_below(30) &&
      (target.most_life() <= 5000 || target.life() < target.most_life() / 10)) {
    say(left, "斩杀");
    damage = target.life();
  }
  if (kind == ArtKind::剑法 && striker.has(trait::剑神)) execute_as("剑神无双", "剑神斩杀");
  const bool at_war = striker.wears(effect::武神印) || striker.has(trait::武神);
  if (at_war && (!striker.is_hero() || int(kind) == 通用_取得剑神属性())) execute_as("武神无双", "武神斩杀");
}

void Strike::finish_off() {
  const bool drawn = drawn_below(50);
  if (!drawn && !has_two_minds(striker)) return;
  if (gives != added::绝杀 && !striker.has(trait::绝杀)) return;
  say(left, "绝杀");
  damage += target.life() * 0.05;
}

void Strike::heal_at_once() {
  constexpr std::pair<Item, int> cures[] = {{item::温玉背心, 内伤}, {item::通犀软甲, 中毒}};
  constexpr std::pair<int, int> immune[] = {{inner::免疫中毒, 中毒}, {inner::免疫封穴, 麻痹}, {inner::免疫内伤, 内伤}};
  constexpr std::pair<Field, Field> gifts[] = {
      {F::需求道具1, F::拥有1}, {F::需求道具2, F::拥有2}, {F::需求道具3, F::拥有3}, {F::需求道具4, F::拥有4}};
  const auto holds = [&](Item cure) {
    if (target.is_hero()) return rec(hero[内衣]) == cure.record();
    return std::any_of(std::begin(gifts), std::end(gifts), [&](auto& gift) {
      return target.record()[gift.second].number_or(0) > 0 && rec(target.record()[gift.first]) == cure.record();
    });
  };
  for (const auto& [cure, state] : cures)
    if (holds(cure)) target.cure(state);
  const Rec worn = target.is_hero() ? rec(hero[所用内功]) : Rec{};
  for (const auto& [effect, state] : immune) {
    const bool known =
        worn ? worn[F::内功轻功效果] == effect && rolls(worn.number(F::效果等级) * worn[F::修为等级].number_or(0))
             : inner_effect(target, effect) > 0;
    if (known) target.cure(state);
  }
}

void Strike::scale_by_level() {
  if (!executed) damage = by_level(damage);
}
void Strike::keep_bounds() {
  damage = std::min(std::floor(damage), 99999.0);
  if (damage < 0) damage = random(10, 20);
}

void Strike::write_down(std::string_view level) const {
  const bool of_others = !striker.is_hero() && kind < ArtKind::内功;
  const std::string begins = (of_others && damage > 0 ? "【" : "[0a]【[08]") + striker.name() + "[0a]】使出[01]" +
                             std::string(level) + "[0a]级【[07]" + record[F::名称].text() + "[0a]】";
  const std::string whom = "【[08]" + target.name() + "[0a]】";
  Entry line;
  line.set(F::记事, damage > 0 ? begins + "对" + whom + "造成[03]" + number_text(damage) + "[0a]伤害"
                               : begins + "被" + whom + "[03]闪避");
  notebook.list(F::记事本).push_back(line);
}
