#include "game/items/items.h"

#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "engine/sound.h"
#include "game/arts/arts.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/saves/saves.h"
#include "names/fields.h"
#include "runtime/random.h"

ItemKind item_kind(Rec item) { return ItemKind(item[F::类别].whole()); }
std::string_view kind_name(ItemKind kind) {
  constexpr std::string_view names[] = {"",   "武器", "暗器", "内衬", "外衣", "秘籍", "食物",
                                        "酒", "茶",   "药物", "杂物", "毒物", "食材", "材料"};
  return names[int(kind)];
}

const Command<int(Item)> get_item("get_item", [](Item item) { return int(item.record()[F::数量].number_or(0)); });
const Command<void(Item, int)> set_item("set_item", [](Item item, int count) { item.record().set(F::数量, count); });

static void leave_keys(Item item) {
  if (get_item(item) > 0) return;
  for (int key = 11; key <= 14; ++key)
    if (rec(hotkeys[key]) == item.record()) hotkeys.set(key, Value());
  if (rec(hero[所用暗器]) == item.record()) hero.set(所用暗器, Value());
}

const Command<void(Item, int)> add_item("add_item", [](Item item, int change) {
  const int carried = get_item(item), asked = std::abs(change);
  change = std::max(change, -carried);
  if (item.code >= 2 && change != 0) {
    notice1((change > 0 ? "获得【" : "失去【") + item.record()[F::名称].text() + "】x" + std::to_string(asked));
    set_item(item, std::min(carried + change, most_of_a_thing));
    count_play();
  }
  leave_keys(item);
});

// A manual given as a reward: besides its own art it opens one of these.
static void teach_one_more() {
  constexpr Art taught[] = {{122}, {18}, {27}, {31}, {80}, {109}, {123}, {128}, {137}};
  std::vector<Art> unknown;
  for (Art art : taught)
    if (get_magic(art) == 0) unknown.push_back(art);
  if (unknown.empty()) return notice1("没有什么可以领悟了！");
  learnmagic(unknown[std::size_t(random(1, int(unknown.size())) - 1)]);
}

const Command<void(Item, int)> use_item("use_item", [](Item item, int quantity) {
  if (get_item(item) < quantity) return notice1("使用物品数量大于已有数量");
  constexpr Field raises[] = {F::加拳掌, F::加弹指, F::加御剑, F::加耍刀, F::加舞棍, F::加内功, F::加拆招,
                              F::加搏击, F::加闪躲, F::加轻身, F::加施毒, F::加医疗, F::加暗器, F::加读书};
  const Rec effects = item.record();
  const auto amount = [&](Field field) { return effects[field].number_or(0); };
  for (int i = 0; i < int(std::size(raises)); ++i) add_point(拳掌 + i, amount(raises[i]) * quantity);
  add_maxhpmp(基础生命, amount(F::加生命max) * quantity);
  add_maxhpmp(基础内力, amount(F::加内力max) * quantity);
  add_mp_percent(int(amount(F::加内力百分比)) * quantity);
  add_hp_percent(int(amount(F::加生命百分比)) * quantity);
  add_point(基础生命, amount(F::加生命最大值));
  add_point(基础内力, amount(F::加内力最大值));
  if (amount(F::加修为) > 0) add_point(修为点, amount(F::加修为) * quantity);
  for (const auto& [cure, state] : {std::pair{F::解毒, 中毒}, {F::解流血, 受伤}, {F::解内伤, 内伤}})
    if (amount(cure) > 0 && hero.number(state) > 0) hero.set(state, 0);
  add_item(item, -quantity);
  if (item.code == 115) teach_one_more();
});

// ---- Requirements

constexpr std::pair<Field, int> meridians[] = {{F::阳维脉, 阳维脉}, {F::阴维脉, 阴维脉}, {F::带脉, 带脉},
                                               {F::任脉, 任脉},     {F::阳跷脉, 阳跷脉}, {F::阴跷脉, 阴跷脉},
                                               {F::冲脉, 冲脉},     {F::督脉, 督脉},     {F::经外奇脉, 经外奇脉}};
constexpr std::pair<Field, int> skills[] = {{F::拳掌, 拳掌}, {F::弹指, 弹指}, {F::御剑, 御剑}, {F::耍刀, 耍刀},
                                            {F::舞棍, 舞棍}, {F::内功, 内功}, {F::施毒, 施毒}, {F::医疗, 医疗},
                                            {F::暗器, 暗器}, {F::读书, 读书}};

template <std::size_t N>
static bool meets(Rec what, const std::pair<Field, int> (&needed)[N]) {
  return std::all_of(std::begin(needed), std::end(needed),
                     [&](const auto& need) { return hero.number(need.second) >= what[need.first].number_or(0); });
}
static bool wears_legend() { return 通用_取得套装({}, 6) == 3; }

const Command<bool()> can_use("can_use", [] {
  const Rec manual = rec(hero[选中物品]);
  return wears_legend() || (meets(manual, skills) && meets(manual, meridians));
});
std::string requirements(Rec manual) {
  std::string text;
  const auto add = [&](const auto& needs, bool counted) {
    for (const auto& [field, attribute] : needs) {
      const double least = manual[field].number_or(0);
      if (least <= 0) continue;
      text +=
          (hero.number(attribute) < least ? "[03]" : "[02]") + field.name() + (counted ? number_text(least) : "") + " ";
    }
  };
  add(skills, true);
  add(meridians, false);
  return text;
}
const Command<bool()> can_equip("can_equip", [] { return wears_legend() || meets(rec(hero[选中武功]), meridians); });

// ---- Dealing

// The hero's skill in trade, and a seal that talks for him, in percent of the price.
static double bargaining(double skill_share, double seal) {
  constexpr int eloquence = 411;
  return hero.number(交易) / skill_share + (通用_取得我方装备特效(eloquence) ? seal : 0);
}
double price_to_buy(double listed) { return std::max(0.0, std::floor(listed * (100 - bargaining(4, 25)) / 100)); }
double price_to_sell(double listed) { return std::floor(listed * (100 + bargaining(2, 50)) / 100); }

const std::array<ShopLine, 8> shop_lines{{{F::物品1, F::价格1, F::数量1},
                                          {F::物品2, F::价格2, F::数量2},
                                          {F::物品3, F::价格3, F::数量3},
                                          {F::物品4, F::价格4, F::数量4},
                                          {F::物品5, F::价格5, F::数量5},
                                          {F::物品6, F::价格6, F::数量6},
                                          {F::物品7, F::价格7, F::数量7},
                                          {F::物品8, F::价格8, F::数量8}}};

double offered_for(Rec item, double listed) {
  for (const Rec shop : table("o_shop"))
    for (const ShopLine& line : shop_lines)
      if (shop[F::类型] == 0 && rec(shop[line.item]) == item)
        listed = std::min(listed, std::floor(price_to_buy(shop.number(line.price)) * 100 / (100 + bargaining(2, 50))));
  return listed;
}

static void hand_over(int sign) {
  play_sound(sound::coins);
  const Rec shop = shop_of(hero[商店].whole());
  for (const ShopLine& line : shop_lines)
    if (const int picked = int(shop[line.count].number_or(0)); picked > 0)
      add_item(Item::of(rec(shop[line.item])), sign * picked);
}

const Command<double()> getprice("getprice", [] { return hero.number(商店总价); });
const Command<void()> buyresult("buyresult", [] {
  const double price = price_to_buy(getprice());
  if (get_money() < price) return;
  hand_over(1);
  add_money(-price);
});
const Command<void()> sellresult("sellresult", [] {
  add_money(price_to_sell(getprice()));
  hand_over(-1);
});

const Command<bool()> 逻辑_判断装备("逻辑_判断装备", [] {
  for (int slot = 武器; slot <= 所用暗器; ++slot)
    if (hero[所求礼物].has() && hero[slot] == hero[所求礼物]) return false;
  return true;
});
