#pragma once
#include <vector>

#include "game/codes.h"
#include "runtime/command.h"

// Up to twelve companions, in the order they joined.

// A second argument of 1 says nothing. A full party takes nobody: ask team_full first.
extern const Command<void(Person, int), 1> join;
// He joins, if there is room for him.
bool comes_along(Person);
// What he wears is his, and goes with him.
extern const Command<void(Person)> leave;
std::string worn_by(Person);  // "【紫金冠】【麒麟靴】"
extern const Command<bool()> team_full;
extern const Command<bool(Person)> in_team;

inline constexpr Rec party{0x10110001};
inline constexpr int most_companions = 12;
int companions();
std::vector<Person> fellows();

// The party screen, if it is open, turns to the companion in that place; or shows anew who is there.
extern const Command<void(int)> 显示更新;
extern const Command<void()> 显示队友;

// What a companion can be asked for on the map: a feast, a gift, healing, a bout, and to part. They wait.
extern const Command<void()> 宴请, 馈赠, 治疗, 切磋, 离队;
