#pragma once
#include "names/people.h"
#include "runtime/command.h"

// Turns cultivation points into life or skill, one by one, until the hero has enough of it. With the manor's owner at
// his side the talk is shorter: it ends where there is nothing more to gain.
void convert_points(bool at_his_side);

// What he notices about his guest, before anything else.
void remark_on_the_guest();

// A duel with the owner, or, for a friend of some standing, the end of his nap: he comes along.
void try_the_owner();

// What he only offers to friends: a name for the hero's own art, the tower of a hundred floors, a guessing game.
extern const Command<void()> 自创武功, 猜数字;
extern const Command<void(int)> 副本_通天塔;  // 1: the hero climbs it alone

// Four different digits, the first of which may be 0: what he thinks of when he lets the hero guess.
int number_in_his_head();
// The player types a guess, up to four digits.
int typed_number();
// Digits of a guess in their place, and digits elsewhere, each as often as it was guessed.
struct Hits {
  int in_place = 0, elsewhere = 0;
};
Hits hits(int guess, int number);

// Whom one fights when one fights the owner. Each battle makes him anew.
inline constexpr Person double_of_his = 闻人闲_223;
