#pragma once
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/command.h"

// Programs: game logic that runs by turns and waits for events or time, however deep it has called. Screens and
// programs raise events; each frame they wake the programs that wait for them.

// ---- Events

// An event's name, looked up once: keep one where the same event is raised over and over.
class EventName {
 public:
  EventName(std::string_view name);
  EventName(const char* name) : EventName(std::string_view(name)) {}
  EventName(const std::string& name) : EventName(std::string_view(name)) {}
  const std::string& text() const;
  struct Topic& topic() const {
    return *topic_;
  }

 private:
  struct Topic* topic_;
};

// Raises an event. A program's reaches those who wait for it in the same frame, a click's in the next one. An event
// for which nobody waits when its turn comes is gone.
void trig_event(EventName, std::initializer_list<Value> arguments = {});
void trig_event(EventName, const List& arguments);

// Told of every event as it is raised.
inline std::function<void(const std::string& name, const List& arguments)> on_event;

// The arguments of the event that woke the running program: read them right after the wait.
const List& event_info();

// ---- Waiting. Only in programs; any of them may end by an exception when the story or program ends.

// Until this event comes.
void wait1(EventName);
// The same, but not for longer than this: false when it didn't come.
bool wait1(EventName, double milliseconds);

// Until one of these comes; gives the number of the case. The other cases are gone then.
struct Case {
  int id;
  EventName event;
  const struct Demand* demand = nullptr;  // demands.h: what more the event must be
};
int wait_case(const std::vector<Case>&);
// The cases of this number are passed over in this program's waits, until it ends or forgets it.
void uncase(int id);
void clearuncase();
// Who hasn't woken yet for the event that woke the running program doesn't.
void event_stop();

// Until so many milliseconds of game time have passed.
void wait_time(double milliseconds);

// ---- Programs

// Runs it beside the others: within this frame, or from the next one on when no program runs. `command`, with its
// arguments behind it, is what would begin the same anew.
void run_program(std::string name, std::function<void()> body, List command = {});
// The same with a command; nothing happens when no command is called so.
void start_program(std::string_view command, std::vector<Value> arguments = {});

// Ends every program of that name: nothing wakes it any more, and its objects are freed before the next event. A
// program that removes itself runs on to its next wait.
void remove_program(std::string_view name);

int get_program_count(std::string_view name);
inline bool program_alive(std::string_view name) { return get_program_count(name) > 0; }
// A program of that name waits for an event just now, not for time.
bool awaits_event(std::string_view name);
// Somebody waits for this event.
bool is_awaited(EventName);

// ---- Stories: what a program runs behind a guard

// Thrown by defeat, by the cleared game and by the way back to the title: the story is over, without a word.
struct StoryEnded {};

// Runs a handler. Whatever it throws is logged with the calls that led to it and shown once; the caller goes on.
// `tidy` then clears away what the story left on the screen. False when an error has ended it.
bool guard(const std::function<void()>& story, const std::function<void()>& tidy = {});

// Answers these events one after another, without end. Each handler runs as a story; what comes while it runs is
// not heard. This makes a program resident: it outlives what it serves.
struct Service {
  EventName event;
  std::function<void()> handle;
  bool alone = false;  // not heard either while a story runs elsewhere: two would talk at once
  bool aside = false;  // no part of play: nothing is told before it
};
[[noreturn]] void serve(const std::vector<Service>&, const std::function<void()>& tidy = {});

// The running program's number, to know it again, and its name; 0 and "" outside of all programs. And whether a story
// runs in that one.
int program_number();
std::string program_name();
bool story_runs_in(int program);

// A story runs elsewhere than in the running program.
bool another_story_runs();

// Ends every story that waits somewhere, before the next event is delivered. A load does that.
void end_stories();

// The program that holds one goes on when stories end: the title, the load screen, a rebirth that asked for the load.
class OutlivesStories {
 public:
  OutlivesStories();
  ~OutlivesStories();
  OutlivesStories(const OutlivesStories&) = delete;
};

// No story runs or is about to: the moment for a save that no step of a story asked for.
bool stories_rest();

// What reaches the stories from outside of them, told before it wakes anybody: an event, or a command that begins
// beside them (its name is empty when nothing would begin it anew). Whoever hears it raises nothing himself. Set by the
// game when it keeps a journal.
struct FromOutside {
  std::string name = {};
  List arguments = {};
  bool begins = false;
};
inline std::function<void(FromOutside)> on_outside;

// ---- The frame

// Programs and events until nothing is left, then what game time has made due.
void run_programs();
// When the next wait for time ends; without one, never.
double next_wait_ends();

// Drops all programs, events and timers.
void clear_programs();

// Told before a story begins while no other one runs, and when an error has ended one. Set by the game.
inline std::function<void()> before_story, after_broken_story;

// Told of every switch to a program and back (""), while the other one is still the running one.
inline std::function<void(std::string_view program)> on_switch;

// Shows an error to the player. Set by the game.
inline std::function<void(const std::string& message)> show_error;

// Logs and shows an error, with the calls that led to it.
void report_error(const std::exception&);
