#pragma once
#include "game/codes.h"
#include "game/people/fields.h"
#include "names/fields.h"
#include "runtime/command.h"

// The people of the world, by their numbers: 洪七公, Person{7}. Their numbered fields have names in fields.h.

extern const Command<Value(Person, int)> get_role;
extern const Command<void(Person, int, Value)> set_role;
// Within what this person can become.
extern const Command<void(Person, int, double)> add_role;

// Favour toward the hero, 10 to 100.
extern const Command<double(Person)> get_love;
extern const Command<void(Person, double)> add_love;
extern const Command<void(Person, double)> set_love;

// A person has four arts.
inline constexpr Field art_slots[] = {F::技能1, F::技能2, F::技能3, F::技能4};
// The second command says so, and sets how well he knows it.
extern const Command<void(Person, int, int)> set_roleskill;
extern const Command<void(Person, int, int, double), 3> set_friend_skill;
extern const Command<int(Person, Rec)> get_npcskill;
// The art in that slot: its code less 2, as old callers compare it.
extern const Command<Value(Person, int)> get_roleskill;

// An art in one of his four places, and how well he knows it. Nobody is told.
void master(Person, int slot, Art, double proficiency);
// His life and inner strength are all there.
void restore(Person);

// How much more life everybody but companions has than in the hero's first life.
double vigour_of_this_life();
// Once in each life, when it begins.
void strengthen_the_world();

// Common fighters stand six in a row: the first so many of them.
std::vector<Person> alike(Person first, int count);

// Experience of a companion: ten thousand make him grow.
extern const Command<void(Person, double)> add_exp;
// Nothing more to grow, or no bounds to grow to.
extern const Command<bool(Person)> 通用_是否满属性;
extern const Command<void(Person)> set_death;

// The hero (3), a companion (0) and others (2) are marked in different ways; ask here.
bool is_castrated(Rec who);

// As people say it: where names stand alone, short ones are set wide.
std::string name_of(Person who);
// "乔某". A dream gives him another father's name, and it holds everywhere from then on.
std::string he_himself(Person who);

// Whose portrait and figure he has: common fighters stand in battle six at a time and look alike.
Person looks_of(Person who);
std::uint32_t portrait_of(Person who);
