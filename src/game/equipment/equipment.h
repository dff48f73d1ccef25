#pragma once
#include <algorithm>

#include "game/codes.h"
#include "names/fields.h"
#include "runtime/command.h"

// What is worn on head, hands and feet, and the seals of the storylines. A piece made in play is a copy of its model
// with values of its own. The store keeps one entry a piece; a worn one stands there with one less.
inline constexpr Rec storehouse{0x10190001};

// Where the hero and his companions wear them, by type: 1 head, 2 hand, 3 foot, 4 seal.
inline constexpr int seal = 4;
inline constexpr Field worn_slots[] = {F::头戴, F::手戴, F::脚穿, F::印记};
constexpr Field slot_of_type(int type) { return worn_slots[std::clamp(type, 1, seal) - 1]; }

// Which frame of its picture shows it: that of its quality, and for a piece of a set the best.
int frame_of(Rec piece);

// Room for so many more pieces. Ask before anything is paid, marked or drawn; without room it says so.
bool room_for(int pieces);

extern const Command<void(Rec, int, bool), 2> add_equip;
extern const Command<void(Rec, int, int, int, int, int), 2> produce_equip;
// Rolls a piece's quality anew, and with it its name, values and effect.
extern const Command<void(Rec, int, int, int, int), 1> 功能_物品转换;
// Forgets entries that nobody holds or wears.
extern const Command<void()> 通用_检测装备;
extern const Command<void()> 功能_周目套装成就记录;

// Draws a piece: kind 1 head, 2 hand, 3 foot, 9 any.
extern const Command<void(int, int, int, int, int, int, int), 2> 通用_抽礼物;
extern const Command<void()> 通用_发放礼包;

// ---- What somebody wears and is. Person 0 is the hero.
extern const Command<bool(Person, int)> 通用_取得人物特效;  // passive trait
extern const Command<bool(Person, int)> 通用_取得装备特效;  // effect of a worn piece
extern const Command<int(Person, int)> 通用_取得套装;       // worn pieces of a set
extern const Command<double(Person)> 通用_取得装备减伤效果, 通用_取得装备左右效果, 通用_取得装备斗转效果;
// Anybody on our side, or theirs, in the current battle.
extern const Command<bool(int)> 通用_取得我方队伍特效, 通用_取得敌方队伍特效, 通用_取得我方装备特效,
    通用_取得敌方装备特效;
extern const Command<double(Person, int)> 通用_取得NPC内功效果;
extern const Command<bool(Person, int)> 通用_取得内功轻功特效;
extern const Command<int()> 通用_取得剑神属性;
extern const Command<bool(Person, Rec)> 通用_取得青龙附加效果;

// From the store onto somebody and back. Nothing happens when a piece can't be worn, or has no room in the store.
void wear(Person, Rec piece);
void take_off(Person, int type);
// Puts a piece on a companion or takes it off: his values follow. The hero's are reckoned from what he wears.
extern const Command<void(Rec, Rec)> 通用_替换装备, 通用_卸下装备;

// ---- The seals of the books: whether the hero has that one, and which of them work
extern const Command<bool(int)> 通用_拥有印记;
extern const Command<void()> 通用_印记状态;
