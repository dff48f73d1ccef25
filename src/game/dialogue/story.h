#pragma once
#include "game/battle/modes.h"
#include "game/dialogue/dialogue.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/notices/notices.h"
#include "game/people/people.h"
#include "game/world/world.h"
#include "names/items.h"
#include "names/maps.h"
#include "names/people.h"

// What a story is written with. It reads like a screenplay:
//
//   SCENE("聚贤庄-试炼") {
//     say(庄主, "   山下来了几位客人，带着刀。我还没睡醒。");
//     if (ask({"刀给我，你歇着", "先说说，谁欠谁的"}) == 2) return say(庄主, "   欠一顿早饭。说来话长。");
//     const bool won = fight({.enemies = {山贼甲, 山贼乙}, .difficulty = 80});
//     if (!won) return say(庄主, "   输了？坐。赢的人从不陪我喝茶。");
//     add_point(名望, 20);
//   }
//
// A scene is a command of that name: other scenes call it by it, and the event of that name begins it.
#define SCENE(name) STORY(begun_by_event(name), story())
// Other kinds of stories have something of their own around `story()`.
#define STORY(name, telling) STORY_AT(name, telling, __LINE__)
#define STORY_AT(name, telling, line) STORY_OF_LINE(name, telling, line)
#define STORY_OF_LINE(name, telling, line)                       \
  static void story_of_line_##line();                            \
  static const Command<void()> command_of_line_##line(name, [] { \
    constexpr auto story = story_of_line_##line;                 \
    telling;                                                     \
  });                                                            \
  static void story_of_line_##line()

// Of an event that a person, a place, a day or another story raises; gives the name back.
const char* begun_by_event(const char* name);
const std::vector<const char*>& scenes_begun_by_events();

// The hero speaks.
inline constexpr Person 我{0};
// Who speaks and answers in the hero's place: he himself, unless it is a dream.
Person lead();

// Where and as whom somebody speaks, where that isn't the usual: the hero in his box, others in theirs.
struct Manner {
  int box = -1, place = -1;
  const char* as = "";  // "？？？？" for somebody whom the hero doesn't know yet
};
void say(Person who, const std::string& text, const Manner& = {}, Place = {});

// The hero's answers; gives the number of the one chosen, and ends the talk that led to them. They may stand under a
// line that somebody says.
struct Asking {
  std::string line = {};
  int place = 0, list = 0;
  bool shuffled = false;
};
int ask(const std::vector<std::string>& answers, const Asking& = {}, Place = {});

// A page that nobody speaks.
extern const Command<void(std::string)> narrate;
// Takes speeches and answers off the screen.
extern const Command<void()> end_talk;
// The map screen shows another place for a while: its name, background and music. The hero stays on his map.
extern const Command<void(std::string, int, int)> scene;
// Back to the map where the hero is, or to another one.
extern const Command<void(Map), 0> back_to_map;

struct Fight {
  std::vector<Person> enemies;      // up to six
  std::vector<Person> allies = {};  // up to four, in the modes that name them
  double difficulty = 100;
  int background = 10;
  Mode mode = Mode::alone;
  bool may_flee = false;
  int decisive = 0;  // the place of a fighter whose fall decides the battle
  int music = 0;     // 0: one of the battle tunes
  bool no_potions = false;
};
// True when it is won.
bool fight(const Fight&, Place = {});

// Things that are given once: not when the flag is at `value` or beyond, where it then is.
bool give_once(Item, int story_flag, int value = 1, Place = {});
extern const Command<bool(Art)> teach_once;
// What he may find again, but not while he has one.
void give_if_none(Item, int count = 1, Place = {});
