#pragma once
#include <functional>
#include <string>
#include <vector>

#include "runtime/value.h"

// Who waits for what, for whoever looks for a fault. The commands that ask it stand in events.cpp.
struct Doing {
  enum What { begins, runs, sleeps, waits, waits_alone };  // alone: nobody else wakes meanwhile
  std::string program;
  What what = runs;
  std::vector<std::string> events = {};
  double milliseconds = 0;  // that it sleeps on
};
std::vector<Doing> what_goes_on();

// The events that nobody has heard yet, each as a list of its name and arguments.
std::vector<List> queued_events();
void clear_event_queue();

// ---- Between program.cpp and events.cpp

// While there are listeners or key events, each event is shown to them.
inline bool events_are_watched = false;
bool is_held_back(const std::string& event);
void tell_listeners(const std::string& event, const List& arguments);

// Runs it in the middle of the running program, with these as `event_info`. It can't wait; what goes wrong is told.
void run_between(List arguments, const std::function<void()>&);
