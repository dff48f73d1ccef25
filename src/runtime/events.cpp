// What looks at events without waiting for them: listeners, key events, and questions about who waits for what.
#include "runtime/events.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <memory>

#include "engine/files.h"
#include "runtime/demands.h"

// ---- Listeners: commands that hear an event while the program that raises it stands still

struct Listener {
  const AnyCommand* command;
  std::string event;
  Demand demand;
  bool hears = false;
};
static std::vector<std::shared_ptr<Listener>> listeners;  // the first one added first
static std::vector<std::string> key_events;
static void watch_events() { events_are_watched = !listeners.empty() || !key_events.empty(); }

// Listeners may come and go while others still hear. What one raises itself is for the others.
void tell_listeners(const std::string& event, const List& arguments) {
  std::vector<std::shared_ptr<Listener>> all;
  std::vector<const Demand*> demands;
  for (const auto& listener : listeners) {
    if (listener->event != event || listener->hears) continue;
    all.push_back(listener);
    demands.push_back(&listener->demand);
  }
  const std::vector<std::size_t> chosen = choose(demands, arguments);
  for (auto next = chosen.rbegin(); next != chosen.rend(); ++next) {
    Listener& listener = *all[*next];
    listener.hears = true;
    run_between(arguments, [&] { listener.command->call(arguments, {}); });
    listener.hears = false;
  }
}

// addListener 记账 卖出 hears 卖出, addListener 记账 [卖出, 3] only of three pieces. A condition is a command, too: it
// gets the event's arguments and says true. The highest priority hears first, and one of a group alone.
static const Command<void(std::string, Value, std::string, int, Value), 2> addListener(
    "addListener", [](std::string name, Value pattern, std::string condition, int priority, Value group) {
      const AnyCommand* command = AnyCommand::called(name);
      if (!command) return;
      List arguments = pattern.kind() == Value::Kind::list ? pattern.list() : List{pattern};
      const std::string event = EventName(arguments.at(0).text()).text();
      arguments.erase(arguments.begin());
      Demand demand{.arguments = std::move(arguments), .priority = priority};
      if (!condition.empty())
        demand.condition = [condition](const List& given) {
          bool holds = false;
          run_between(given, [&] { holds = call(condition, given) == true; });
          return holds;
        };
      if (group.has()) demand.group = group.text();
      listeners.push_back(std::make_shared<Listener>(Listener{command, event, std::move(demand)}));
      watch_events();
    });
static const Command<void(std::string, std::string)> removeListener("removeListener", [](std::string name,
                                                                                         std::string event) {
  const auto last = std::find_if(listeners.rbegin(), listeners.rend(), [&](const auto& listener) {
    return listener->command->name() == name && listener->event == event;
  });
  if (last != listeners.rend()) listeners.erase(std::next(last).base());
  watch_events();
});

// ---- Key events: while there is one, the others of these don't come through

// The console's lines aren't among them: one of them has to end it.
constexpr std::array turning_points{"进入地图事件", "离开地图事件", "点击城市事件", "选择结束", "对话结束"};
static bool is_turning_point(const std::string& event) { return std::ranges::count(turning_points, event) > 0; }

bool is_held_back(const std::string& event) {
  return !key_events.empty() && is_turning_point(event) && std::ranges::count(key_events, event) == 0;
}
static const Command<void(std::string)> set_key_event("set_key_event", [](std::string event) {
  if (!is_turning_point(event)) throw std::runtime_error(event + " can't be a key event");
  key_events.push_back(event);
  watch_events();
});
static const Command<void(std::string)> unset_key_event("unset_key_event", [](std::string event) {
  std::erase(key_events, event);
  watch_events();
});

// ---- Programs and events by name

using One = Value;  // an argument that may be left out
static List given(List arguments) {
  while (!arguments.empty() && !arguments.back().has()) arguments.pop_back();
  return arguments;
}
static const Command<void(std::string, One, One, One, One), 1> start("start_program", [](std::string command, One a,
                                                                                         One b, One c, One d) {
  start_program(command, given({a, b, c, d}));
});
static const Command<void(std::string)> end("remove_program", [](std::string name) { remove_program(name); });
static const Command<void(std::string, One, One, One, One), 1> raise("trig_event",
                                                                     [](std::string event, One a, One b, One c, One d) {
                                                                       trig_event(event, given({a, b, c, d}));
                                                                     });
static const Command<void()> remove_all_program("remove_all_program", [] {
  for (const Doing& one : what_goes_on()) remove_program(one.program);
});
static const Command<void()> ClearEventQueue("ClearEventQueue", [] { clear_event_queue(); });

// ---- Questions

static const Command<int(std::string)> count_programs("get_program_count",
                                                      [](std::string name) { return get_program_count(name); });
static const Command<bool(std::string)> alive("program_alive", [](std::string name) { return program_alive(name); });

static const Command<bool(std::string, One, One, One, One), 1> find_event("find_event", [](std::string event, One a,
                                                                                           One b, One c, One d) {
  const List wanted = given({event, a, b, c, d});
  return std::ranges::any_of(queued_events(), [&](const List& queued) {
    return queued.size() >= wanted.size() && std::equal(wanted.begin(), wanted.end(), queued.begin());
  });
});
static const Command<bool()> IsEventQueueEmpty("IsEventQueueEmpty", [] { return queued_events().empty(); });
static const Command<bool()> IsMonoWaitEmpty("IsMonoWaitEmpty", [] {
  return std::ranges::count(what_goes_on(), Doing::waits_alone, &Doing::what) == 0;
});
// The programs that wait for this event.
static const Command<List(std::string)> get_case("get_case", [](std::string event) {
  List programs;
  for (const Doing& one : what_goes_on())
    if (std::ranges::count(one.events, event)) programs.emplace_back(one.program);
  return programs;
});

static std::string told(const Doing& one) {
  std::string events;
  for (const std::string& event : one.events) events += (events.empty() ? "" : ", ") + event;
  switch (one.what) {
    case Doing::begins:
      return one.program + " is about to begin";
    case Doing::runs:
      return one.program + " runs";
    case Doing::sleeps:
      return one.program + " sleeps for " + Value(std::round(one.milliseconds)).shown() + " ms";
    case Doing::waits:
      return one.program + " waits for " + events;
    case Doing::waits_alone:
      return one.program + " waits for " + events + ", and nobody else wakes before";
  }
  return {};
}
// All of it at once, into log/logtable.txt.
static const Command<std::string()> LogEventInfo("LogEventInfo", [] {
  std::string all;
  for (const Doing& one : what_goes_on()) all += told(one) + '\n';
  for (const List& event : queued_events()) all += "nobody has heard yet: " + Value(event).shown() + '\n';
  for (const auto& listener : listeners) all += listener->command->name() + " listens to " + listener->event + '\n';
  for (const std::string& event : key_events) all += event + " is a key event\n";
  write_file(writable_folder() / "log" / "logtable.txt", all);
  return all;
});
