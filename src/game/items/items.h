#pragma once
#include <array>

#include "game/codes.h"
#include "runtime/command.h"

// What the hero carries: the item's own record counts it.

enum class ItemKind { 武器 = 1, 暗器, 内衬, 外衣, 秘籍, 食物, 酒, 茶, 药物, 杂物, 毒物, 食材, 材料 };
ItemKind item_kind(Rec item);
std::string_view kind_name(ItemKind);

extern const Command<int(Item)> get_item;
extern const Command<void(Item, int)> set_item;
inline constexpr int most_of_a_thing = 999;
// Never more than that of each; says what was gained or lost. What runs out leaves its hotkey.
extern const Command<void(Item, int)> add_item;
// Eaten, drunk or taken: its effects, and one less.
extern const Command<void(Item, int)> use_item;

// Whether the hero may study the manual that he selected, and raise the art that he selected from its first level.
extern const Command<bool()> can_use, can_equip;
// What a manual asks of whoever studies it: "内功65 任脉"; what he lacks is marked.
std::string requirements(Rec manual);

// The keys of a battle: 1 to 6 attacks, 7 the art worn, 8 the ultimate, 11 to 14 items, 15 the formation.
inline constexpr Rec hotkeys{0x100c0001};

// Dealing: what the open shop asks in all, and closing the deal with the hero's skill in trade.
extern const Command<double()> getprice;
extern const Command<void()> buyresult, sellresult;
// The lines of a shop's record: what, at which price, and how many the hero chose.
struct ShopLine {
  Field item, price, count;
};
extern const std::array<ShopLine, 8> shop_lines;
inline Rec shop_of(int code) { return {0x10130000 + std::uint32_t(code)}; }
// The price of goods listed at so much. Never below nothing.
double price_to_buy(double listed);
double price_to_sell(double listed);
// What a keeper lists who buys it: nobody pays more than it is to be had for.
double offered_for(Rec item, double listed);

// False when the gift that a companion asks for is something that the hero wears.
extern const Command<bool()> 逻辑_判断装备;
