// Questions about what somebody wears and is.
#include <algorithm>

#include "game/arts/arts.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/people/people.h"
#include "names/fields.h"

static Rec record_of(Person who) { return who.number > 0 ? who.record() : hero; }

template <typename Sum>
static auto over_worn(Person who, int types, Sum sum) {
  decltype(sum(Rec{})) total{};
  for (int type = 1; type <= types; ++type)
    if (const Rec piece = rec(record_of(who)[slot_of_type(type)])) total += sum(piece);
  return total;
}

const Command<bool(Person, int)> 通用_取得人物特效("通用_取得人物特效", [](Person who, int trait) {
  if (who.number == 0 && misc[F::被动开关] == 0) return false;
  for (int slot = 被动一; slot <= 门派被动; ++slot)
    if (record_of(who)[slot] == trait) return true;
  return false;
});

const Command<bool(Person, int)> 通用_取得装备特效("通用_取得装备特效", [](Person who, int effect) {
  const int type = effect / 100;
  if (type < 1 || type > seal) return false;
  const Rec piece = rec(record_of(who)[slot_of_type(type)]);
  if (!piece || piece[F::特效] != effect) return false;
  return piece[F::类型] != seal || piece.number(F::转换次数) >= 2;
});

const Command<int(Person, int)> 通用_取得套装("通用_取得套装", [](Person who, int set) {
  return over_worn(who, 3, [&](Rec piece) { return int(piece[F::套装] == set); });
});

const Command<double(Person)> 通用_取得装备减伤效果("通用_取得装备减伤效果", [](Person who) {
  return over_worn(who, 4, [](Rec piece) { return piece.number(F::减伤); });
});
const Command<double(Person)> 通用_取得装备左右效果("通用_取得装备左右效果", [](Person who) {
  return over_worn(who, 4, [](Rec piece) { return piece.number(F::左右); });
});
const Command<double(Person)> 通用_取得装备斗转效果("通用_取得装备斗转效果", [](Person who) {
  return over_worn(who, 4, [](Rec piece) { return piece.number(F::斗转); });
});

// ---- A whole side of the battle

constexpr Rec battle{0x10150001};
constexpr Field ours[] = {F::team2, F::team3, F::team4, F::team5};
constexpr Field theirs[] = {F::enemy1, F::enemy2, F::enemy3, F::enemy4, F::enemy5, F::enemy6};

template <std::size_t N>
static bool any_living(const Field (&places)[N], const Command<bool(Person, int)>& has, int effect) {
  return std::any_of(std::begin(places), std::end(places), [&](Field place) {
    const Person who{int(battle[place].number_or(0))};
    return who.number > 0 && who.record()[F::生命].number_or(0) > 0 && has(who, effect);
  });
}
// In the later modes the hero looks on.
static bool our_side(const Command<bool(Person, int)>& has, int effect) {
  const bool hero_fights = battle[F::模式].number_or(0) < 4;
  return (hero_fights && has({}, effect)) || any_living(ours, has, effect);
}
const Command<bool(int)> 通用_取得我方队伍特效("通用_取得我方队伍特效",
                                               [](int trait) { return our_side(通用_取得人物特效, trait); });
const Command<bool(int)> 通用_取得敌方队伍特效("通用_取得敌方队伍特效",
                                               [](int trait) { return any_living(theirs, 通用_取得人物特效, trait); });
const Command<bool(int)> 通用_取得我方装备特效("通用_取得我方装备特效",
                                               [](int effect) { return our_side(通用_取得装备特效, effect); });
const Command<bool(int)> 通用_取得敌方装备特效("通用_取得敌方装备特效", [](int effect) {
  return any_living(theirs, 通用_取得装备特效, effect);
});

// ---- Arts

const Command<double(Person, int)> 通用_取得NPC内功效果("通用_取得NPC内功效果", [](Person who, int effect) {
  if (who.number <= 0) return 0.0;
  for (Field slot : art_slots)
    if (const Rec art = rec(who.record()[slot]); art && art[F::内功轻功效果] == effect) return art.number(F::效果等级);
  return 0.0;
});

const Command<bool(Person, int)> 通用_取得内功轻功特效("通用_取得内功轻功特效", [](Person who, int effect) {
  const auto has = [&](const Value& art) { return rec(art) && rec(art)[F::内功轻功效果] == effect; };
  constexpr int martial = 18;
  if (who.number == 0)
    return has(hero[所用内功]) || has(hero[所用轻功]) || (effect == martial && get_magic(Art{241}) > 0);
  return std::any_of(std::begin(art_slots), std::end(art_slots), [&](Field slot) { return has(who.record()[slot]); });
});

const Command<int()> 通用_取得剑神属性("通用_取得剑神属性", [] {
  constexpr std::pair<int, ArtKind> weapons[] = {{拳掌, ArtKind::拳法}, {弹指, ArtKind::指法}, {御剑, ArtKind::剑法},
                                                 {耍刀, ArtKind::刀法}, {舞棍, ArtKind::奇门}, {暗器, ArtKind::暗器}};
  const auto best = std::max_element(std::begin(weapons), std::end(weapons),
                                     [](auto& a, auto& b) { return hero.number(a.first) < hero.number(b.first); });
  return int(best->second);
});

const Command<bool(Person, Rec)> 通用_取得青龙附加效果("通用_取得青龙附加效果", [](Person who, Rec art) {
  constexpr int dragon = 24, dragon_boots = 304, first_weapon_trait = 26, first_weapon_seal = 401;
  if (who.number < 0 || !art) return false;
  const int kind = int(kind_of(art));
  return 通用_取得人物特效(who, dragon) || 通用_取得人物特效(who, first_weapon_trait + kind) ||
         通用_取得装备特效(who, dragon_boots) || 通用_取得装备特效(who, first_weapon_seal + kind);
});

// ---- A companion's equipment

constexpr std::pair<Field, int> values[] = {
    {F::生命, person::生命上限}, {F::内力, person::内力上限}, {F::拆招, person::拆招}, {F::搏击, person::搏击},
    {F::闪躲, person::闪躲},     {F::内功, person::内功},     {F::轻身, person::速度}};

static double set_bonus(Person who) {
  for (int set = 1; set <= 6; ++set)
    if (const int worn = 通用_取得套装(who, set); worn >= 2) return 2500 * (worn - 1);
  return 0;
}

// What he can become grows before what he is, so that his own margin stays.
static void change_piece(Rec companion, int type, Rec on) {
  const Person who = Person::of(companion);
  const Rec off = rec(companion[slot_of_type(type)]);
  const double before = set_bonus(who);
  companion.set(slot_of_type(type), on ? Value(on) : Value());
  const double whole_set = set_bonus(who) - before;
  for (const auto& [field, value] : values) {
    const double change =
        on[field].number_or(0) - off[field].number_or(0) + (value <= person::内力上限 ? whole_set : 0);
    add_role(who, person::most(value), change);
    add_role(who, value, change);
  }
  add_role(who, person::生命, whole_set);
  add_role(who, person::内力, whole_set);
}
const Command<void(Rec, Rec)> 通用_替换装备("通用_替换装备", [](Rec companion, Rec piece) {
  change_piece(companion, piece[F::类型].whole(), piece);
});
const Command<void(Rec, Rec)> 通用_卸下装备("通用_卸下装备", [](Rec companion, Rec piece) {
  change_piece(companion, piece[F::类型].whole(), {});
});
