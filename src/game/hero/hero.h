#pragma once
#include "game/codes.h"
#include "game/hero/attributes.h"
#include "runtime/command.h"

// The hero. His attributes have names: add_point(名望, 20).

extern const Command<Value(Attribute)> get_point;
// As it is, without the rules below.
extern const Command<void(Attribute, Value)> set_point;
// Adds within the limits of that attribute; experience makes levels, training makes gifts. What follows from it for
// the hero is reckoned anew.
extern const Command<void(Attribute, double)> add_point;
// What the hero comes to with all that he wears, has learnt and opened: attributes 201 to 218. Whoever changes his
// arts, equipment or meridians calls this himself.
extern const Command<void()> 指令_存储属性;

// 0 before the quiz of a new game; 1 to 4, and 5 for survival.
int difficulty();
int cycle();
// The highest level, base skill, and base life or inner strength in this life.
int level_cap();
int skill_cap(int hardness = difficulty());
int life_cap();
// From this level to the next.
double experience_needed();

extern const Command<void(double)> add_money;
extern const Command<double()> get_money;
// In percent of the most there can be.
extern const Command<void(int)> add_hp_percent;
extern const Command<void(int)> add_mp_percent;
extern const Command<void(int, double)> add_maxhpmp;
extern const Command<void()> rest;

// How far a storyline is, by its flag: get_story(flag::京城). The flags have their names in data/tables/o_story.json.
extern const Command<Value(StoryFlag)> get_story;
extern const Command<void(StoryFlag, Value)> set_story;

// Titles: the last one given is worn. All that he has earned stand under 1, 2, 3 ...
inline constexpr Rec titles{0x10140001};
extern const Command<void(std::string)> set_CH;
extern const Command<bool(std::string)> get_CH;
// The journal: a line with today's date.
extern const Command<void(std::string)> set_note;

extern const Command<void(Affection, double)> add_schoollove;
extern const Command<Value(Affection)> get_schoollove;
extern const Command<Sect()> get_school;
std::string sect_name(int sect);

// Holds a passive trait, 1 to 37.
extern const Command<bool(int)> 逻辑_拥有被动;

std::string full_name(), given_name();
// "[少侠]" becomes the word that fits the hero; colour tags stay.
extern const Command<std::string(std::string)> 通用_称谓转换;

// "二千零五"
extern const Command<std::string(double)> to_chinese;
std::string how_many(double);  // things: "两" and not "二"
