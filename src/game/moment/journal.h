#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/value.h"

// A story that waits can't be written into a file, but what led to it is small: the records as they stood when it
// began, and what has reached it from outside since. A load puts the records back and lets the same come again, unseen.

// Nothing is noted before this.
void keep_journal(bool);
bool keeps_journal();
// What led here is forgotten: nobody comes back into a story that runs now.
void forget_journal();

// The records, and where the draws stand.
struct State {
  std::string records = {};
  List draws = {};

  static State now();
  void install() const;
};

// No story lets the player wait longer than this; he may.
inline constexpr double patience = 60'000;

// An event, a command that begins beside the stories, or what the player played in one piece. An unnamed command can't
// begin anew.
struct Step {
  enum Kind { event, command, piece } kind = event;
  std::string name = {};
  List arguments = {};      // of a piece its result; nothing while it is played
  double after = 0;         // the step before, in game time, as long as that matters
  std::int64_t second = 0;  // of the wall clock: some draws are seeded from it
  std::string answer = {};  // the words that the player chose
  State state = {};         // what a piece left, or how it began
};

// A moment in the middle of a story, or between two.
struct Moment {
  State before = {};
  std::vector<Step> steps = {};
  double since = 0;  // the last step
  State now = {};
};

// Both only outside all programs.
Moment this_moment();
void relive(Moment);

// As bytes. What is read may come from anywhere: it throws when play could not have written it.
std::string packed(const Moment&);
Moment unpacked_moment(std::string_view bytes);
