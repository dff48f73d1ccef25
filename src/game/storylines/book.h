#pragma once
#include <span>

#include "game/dialogue/story.h"
#include "game/party/party.h"

// Fifteen books into which the hero falls asleep at the manor. Each has a file of its own. Its chapters are plain
// stories, one a visit, told of somebody whom he travels with: that one leads, speaks and answers in his place.
//
//   static void night() {
//     scene("内室", 97, 40);
//     say(凌退思, "   夜里露水重，二位怎么不走正门？");
//     if (!clash({.enemies = {凌退思}, .difficulty = 150, .background = 111})) return say(凌退思, "   抬回去，轻些。");
//     next(2);
//   }
//   static constexpr Chapter chapters[] = {{cell}, {night}, {sill}};
//   SCENE("天书_连城诀") { dream({3, 狄云, chapters}); }

// Whom the chapter can't begin without: the lead at the hero's side, or a free place there for somebody.
enum class Needs { lead, room, nobody };

struct Chapter {
  void (*story)();
  Needs needs = Needs::lead;
};

struct Book {
  int number;
  Person lead;
  std::span<const Chapter> chapters;
};

// Plays the chapter that the book has come to. Then it is half an hour later, and the hero is at the manor.
void dream(const Book&);

// The chapter of the next visit, from 0. One that says neither this nor wake is dreamt again.
void next(int chapter);

// The book is over in this life. What follows from that is written at once, so that a save made here holds it.
enum class Ending { plain, perfect };
void wake(Ending);

// A fight of the lead's, or of those named as allies, in their order; the hero looks on. One may flee.
bool clash(Fight, Place = {});

// Somebody learns an art in that place, for the one that stood there. One that he knows stays as it is.
void grasp(Person, int slot, Art, double proficiency = 500);

// Whether that book can still be dreamt in this life.
bool may_dream(int book);

// How many of them have come to their best end, in whatever life. Fourteen lead to the last one.
int perfect_dreams();

// The hero picks a book.
extern const Command<void()> 模式_幻梦游记;
