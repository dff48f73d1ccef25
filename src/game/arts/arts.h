#pragma once
#include "game/codes.h"
#include "runtime/command.h"

// The martial arts that the hero knows: the art's own record holds how well.

enum class ArtKind { 指法, 拳法, 剑法, 刀法, 奇门, 暗器, 内功, 轻功, 绝招, 阵法 };
ArtKind kind_of(Rec art);

// 0 not learnt, 1 to 10.
extern const Command<int(Art)> get_magic;
extern const Command<double(Art)> get_magicexp;
extern const Command<void(Art, double)> add_magicexp, set_magicexp;
// Cultivation of an inner or light art, 0 to 5.
extern const Command<int(Art)> get_magic_lv;
extern const Command<void(Art, int)> set_magic_lv;

// Begins an art anew, also one that he knows: ask get_magic first. In stories, and in screens with a box.
extern const Command<void(Art)> learnmagic, learn_magic, set_magic;

// Levels follow from proficiency: for one art (by its index), for all, and for another person.
extern const Command<void(int)> 逻辑读取_武功等级;
extern const Command<void()> 逻辑整理_武功等级;
extern const Command<int(int, double)> 逻辑整理_NPC武功等级;

// Raises an inner or light art for one point of cultivation, or says why not.
void cultivate(Rec art);
// Readies an inner or light art, an ultimate or a formation for battle.
void make_ready(Rec art);
bool is_ready(Rec art);
// The same for an art just learnt, as far as there is room.
void take_up(Rec art);

// Says once that an art wants a weapon that the hero doesn't hold.
void miss_weapon(Rec art);

// What the hero uses while he fights by himself: his ultimate as soon as his rage allows it, and that is spent then.
Art art_that_fights_by_itself();
// Whether any key holds an art that he could use now: without darts the art of throwing them is none.
bool has_art_at_hand();

// The trait that the hero's sect gives to its graduates.
extern const Command<void()> 出师_增加被动;
// Marks the sect of a hero who knows both its arts as mastered, for later lives.
extern const Command<void()> 门派完美判断;
// Whoever begins anew at the manor knows them again.
extern const Command<void()> 门派完美发放奖励;
// Gives back all that was spent on inner arts, light arts and meridians.
extern const Command<void()> 指令_重铸;
// The price that some manuals ask: the hero pays it, or a companion. They wait.
extern const Command<void()> 通用_自宫_1, 通用_自宫_2;

// The 37 passive traits: their names, and a line on what each does.
const char* trait_name(int trait);
const char* trait_text(int trait);
// How far the hero has come with the trait that drinks others' strength.
const char* realm_of(double absorbed);
