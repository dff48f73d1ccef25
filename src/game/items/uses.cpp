#include "game/items/uses.h"

#include <algorithm>

#include "engine/sound.h"
#include "game/arts/arts.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/notices/notices.h"
#include "names/fields.h"
#include "runtime/program.h"

static ItemKind kind(Item item) { return item_kind(item.record()); }
static double gives(Item item, Field field) { return item.record()[field].number_or(0); }

bool fits_a_key(Item item) { return kind(item) == ItemKind::食物 || kind(item) == ItemKind::药物; }
Rec taught_by(Item item) { return kind(item) == ItemKind::秘籍 ? rec(item.record()[F::武功]) : Rec{}; }

// ---- Worn

constexpr std::pair<ItemKind, int> worn[] = {
    {ItemKind::武器, 武器}, {ItemKind::暗器, 所用暗器}, {ItemKind::内衬, 内衣}, {ItemKind::外衣, 外衣}};

static void wear(Item item) {
  for (const auto& [kind_worn, slot] : worn)
    if (kind(item) == kind_worn) hero.set(slot, item.record());
}

void throw_away(Item item) {
  const bool is_worn = std::ranges::any_of(worn, [&](const auto& w) { return rec(hero[w.second]) == item.record(); });
  if (const int held = get_item(item); held > 0) add_item(item, is_worn - held);
}

// ---- Studied

static bool asks_for_a_price(Item manual) {
  return gives(manual, F::自宫) > 0 && hero[自宫].number_or(0) == 0 && 通用_取得套装({}, 6) < 3 &&
         !misc[F::太监].has() && hero[F::性别] == 1;
}

static void study(Item manual) {
  if (!can_use()) {
    if (gives(manual, F::读书) > hero.number(读书)) notice_once("认字不够？牛家村有时来个秀才，肯教");
    return notice("不够条件");
  }
  const Rec art = taught_by(manual);
  const double cost = gives(manual, F::系数);
  if (art && get_magic(Art::of(art)) >= 1) return notice("无需重复领悟");
  if (hero.number(修为点) < cost) return notice("修为点不够");
  if (art && asks_for_a_price(manual)) return trig_event("主角自宫");
  if (!art) notice("恭喜领悟" + manual.record()[F::名称].text());
  use_item(manual, 1);
  add_point(修为点, -cost);
  if (!art) return;
  add_item(manual, 1);  // it can still be passed on
  learn_magic(Art::of(art));
}

// ---- Eaten and taken

// Full when there is nothing left that it could restore; a thing that restores nothing is of no use here.
struct Restores {
  bool life, strength;
  explicit Restores(Item item) : life(gives(item, F::加生命百分比) > 0), strength(gives(item, F::加内力百分比) > 0) {}
  bool anything() const { return life || strength; }
  bool nothing_left() const {
    return (!life || hero.number(生命值) == hero.number(生命上限)) &&
           (!strength || hero.number(内力值) == hero.number(内力上限));
  }
};

static void eat(Item food) {
  const Restores restores(food);
  if (!restores.anything()) return;
  if (restores.nothing_left()) notice("已经很饱了");
  else use_item(food, 1);
}

enum Ill { poisoned = 1, bleeding = 2, hurt_within = 4 };
constexpr std::tuple<int, Field, int> ills[] = {
    {poisoned, F::解毒, 中毒}, {bleeding, F::解流血, 受伤}, {hurt_within, F::解内伤, 内伤}};
// What was cured, by the sum of it: of one or two that he suffered from, and of all three.
constexpr const char* cured[][2] = {{"", ""},
                                    {"中毒已经解除", "中毒已经解除"},
                                    {"受伤已经解除", "受伤已经解除"},
                                    {"中毒受伤已经解除", "受伤中毒已经解除"},
                                    {"内伤已经解除", "内伤已经解除"},
                                    {"中毒内伤已经解除", "内伤中毒已经解除"},
                                    {"内伤受伤已经解除", "内伤受伤已经解除"},
                                    {"", "内伤受伤中毒已经解除"}};

static void cure(Item medicine, bool has_helped) {
  int suffers = 0, cures = 0;
  for (const auto& [ill, field, state] : ills) {
    if (hero[state].number_or(0) > 0) suffers += ill;
    if (gives(medicine, field) > 0) cures += ill;
  }
  if (suffers == 0) return has_helped ? void() : notice("已经健康了");
  if (suffers & cures) {
    use_item(medicine, 1);
    notice(cured[suffers & cures][suffers == 7]);
  } else if (cures && !has_helped) {
    notice("吃错了吧！");
  }
}

static void take(Item medicine) {
  constexpr Field strengthens[] = {F::加生命max, F::加内力max, F::加修为, F::加内力最大值, F::加生命最大值};
  if (std::ranges::any_of(strengthens, [&](Field field) { return gives(medicine, field) > 0; })) {
    use_item(medicine, 1);
    if (gives(medicine, F::加修为) > 0) notice("功力大增");
    return;
  }
  const Restores restores(medicine);
  const bool helps = restores.anything() && !restores.nothing_left();
  if (helps) use_item(medicine, 1);
  else if (restores.anything()) notice(restores.strength ? "已经健康了" : "已经很健康了");
  cure(medicine, helps);
}

// ----

struct Use {
  ItemKind kind;
  const char* name;
  void (*act)(Item);
};
constexpr Use uses[] = {{ItemKind::武器, "装备", wear}, {ItemKind::暗器, "装备", wear},  {ItemKind::内衬, "装备", wear},
                        {ItemKind::外衣, "装备", wear}, {ItemKind::秘籍, "研习", study}, {ItemKind::食物, "食用", eat},
                        {ItemKind::药物, "服用", take}};
static const Use* find_use(Item item) {
  const auto use = std::ranges::find(uses, kind(item), &Use::kind);
  return use == std::end(uses) ? nullptr : use;
}

const char* use_of(Item item) {
  const Use* use = find_use(item);
  return use ? use->name : nullptr;
}
void make_use_of(Item item) {
  const Use* use = find_use(item);
  if (use && get_item(item) > 0) use->act(item);
  指令_存储属性();
}
