#include "runtime/program.h"

#include <algorithm>
#include <deque>
#include <limits>
#include <memory>
#include <unordered_map>

#include "engine/clock.h"
#include "runtime/demands.h"
#include "runtime/events.h"
#include "runtime/fiber.h"
#include "runtime/log.h"

struct Removed {};

// An event by its name, and who waits for it, the longest-waiting first.
struct Waiting {
  struct Program* program;
  unsigned wait;
  int id;
};
struct Topic {
  std::string name;
  std::vector<Waiting> waits;
};

struct Program {
  static inline int made = 0;
  int number = ++made;
  std::string name;
  std::unique_ptr<Fiber> fiber;
  Frame* running_command = nullptr;
  // Grows with every wait. A wake-up that carries an older number comes too late.
  unsigned wait = 0;
  bool waiting = false;
  std::vector<Topic*> topics;                          // for which it waits
  std::vector<std::pair<int, const Demand*>> demands;  // of its cases
  std::vector<int> uncased;
  int stories = 0;  // guards it stands behind
  int outlives = 0;
  bool resident = false;  // serves events without end
  bool removed = false, story_over = false;
};

struct Event {
  Topic* topic;
  List arguments;
  bool outside;  // no story has raised it
};
struct Timer {
  double due;
  Program* program;
  unsigned wait;
};
struct Start {
  Program* program;
  std::function<void()> body;
  List command;
  bool outside;
};

static std::vector<std::unique_ptr<Program>> programs;
static std::vector<std::unique_ptr<Fiber>> idle_fibers;
static std::deque<Start> starts;
static std::vector<Event> events;  // from the first not delivered to the last raised; the others keep their memory
static std::size_t delivered = 0, raised = 0;
static std::vector<Waiting> wakes;                     // of the event that is being delivered, the next one last
static std::vector<std::pair<Topic*, Waiting>> modal;  // while there are some, nobody else wakes
static std::optional<Waiting> modal_taker;
static List modal_info;
static bool some_demand = false;   // a wait has asked for more than a name
static std::vector<Timer> timers;  // the next one due stands last
static std::vector<Timer> due;     // those that are over in this frame, too
static Program* running = nullptr;
static bool some_end = false;  // a program is removed or its story over, and hasn't unwound yet
static bool between = false;   // a listener runs in the middle of the running program
static List info;
static int woken_case = 0;

// ---- Events

static Topic* topic_of(std::string_view name) {
  static std::deque<Topic> all;
  static std::unordered_map<std::string_view, Topic*> by_name;
  if (const auto at = by_name.find(name); at != by_name.end()) return at->second;
  Topic& made = all.emplace_back(Topic{std::string(name), {}});
  return by_name[made.name] = &made;
}

// What follows an "@" is a note to the reader.
EventName::EventName(std::string_view name) : topic_(topic_of(name.substr(0, name.find('@')))) {}
const std::string& EventName::text() const { return topic_->name; }

static const Demand* demand_of(const Waiting& waiting) {
  for (const auto& [id, demand] : waiting.program->demands)
    if (id == waiting.id) return demand;
  return nullptr;
}
static void choose_among(std::vector<Waiting>& waits, const List& arguments) {
  std::vector<const Demand*> demands;
  for (const Waiting& waiting : waits) demands.push_back(demand_of(waiting));
  std::vector<Waiting> chosen;
  for (std::size_t taker : choose(demands, arguments)) chosen.push_back(waits[taker]);
  waits = std::move(chosen);
}

// While a modal wait exists, events are for it or for nobody.
static void offer_to_modal(Topic& topic, const List& arguments) {
  std::vector<Waiting> takers;
  for (auto at = modal.rbegin(); at != modal.rend(); ++at)
    if (at->first == &topic) takers.push_back(at->second);
  choose_among(takers, arguments);
  if (takers.empty()) return;
  modal_taker = takers.back();
  modal_info = arguments;
}

// A resident program stands behind one guard; what it serves, behind another.
static bool runs_story(const Program& program) { return program.stories > (program.resident ? 1 : 0); }
static bool outside_stories() { return on_outside && !(running && running->outlives == 0 && runs_story(*running)); }

template <typename Arguments>
[[gnu::always_inline]] static inline void raise(EventName name, const Arguments& arguments) {
  if (on_event) [[unlikely]]
    on_event(name.text(), arguments);
  if (events_are_watched && is_held_back(name.text())) [[unlikely]]
    return;
  if (!modal.empty()) [[unlikely]]
    return offer_to_modal(name.topic(), arguments);
  if (raised == events.size()) events.emplace_back();
  Event& event = events[raised++];
  event.topic = &name.topic();
  event.arguments.assign(arguments.begin(), arguments.end());
  event.outside = outside_stories();
  if (events_are_watched && running) [[unlikely]]
    tell_listeners(name.text(), arguments);
}
void trig_event(EventName name, std::initializer_list<Value> arguments) { raise(name, arguments); }
void trig_event(EventName name, const List& arguments) { raise(name, arguments); }
const List& event_info() { return info; }

std::vector<List> queued_events() {
  std::vector<List> all;
  for (std::size_t i = delivered; i < raised; ++i) {
    all.push_back(events[i].arguments);
    all.back().insert(all.back().begin(), events[i].topic->name);
  }
  return all;
}
void clear_event_queue() { delivered = raised; }

void run_between(List arguments, const std::function<void()>& deed) {
  std::swap(info, arguments);
  const bool before = std::exchange(between, true);
  guard(deed);
  between = before;
  std::swap(info, arguments);
}

static inline void forget_waits(Program& program) {
  for (Topic* topic : program.topics)
    std::erase_if(topic->waits, [&](const Waiting& w) { return w.program == &program; });
  program.topics.clear();
}

static void forget(Program& program) {
  forget_waits(program);
  for (auto* all : {&timers, &due}) std::erase_if(*all, [&](const Timer& t) { return t.program == &program; });
  std::erase_if(wakes, [&](const Waiting& w) { return w.program == &program; });
  std::erase_if(modal, [&](const auto& m) { return m.second.program == &program; });
  if (modal_taker && modal_taker->program == &program) modal_taker.reset();
}

// ---- Switching

template <typename Run>
[[gnu::always_inline]] static inline void switch_to(Program& program, Run run) {
  if (on_switch) on_switch(program.name);
  Program* before = std::exchange(running, &program);
  std::swap(running_command, program.running_command);
  const char* const room = std::exchange(deepest_call, program.fiber->deepest_call());
  program.waiting = false;
  ++program.wait;
  run();
  deepest_call = room;
  std::swap(running_command, program.running_command);
  if (on_switch) on_switch(before ? before->name : "");
  running = before;
  if (!program.fiber->done()) return;
  idle_fibers.push_back(std::move(program.fiber));
  forget(program);
  std::erase_if(programs, [&](const auto& p) { return p.get() == &program; });
}

[[gnu::always_inline]] static inline void resume(Program& program) {
  switch_to(program, [&] { program.fiber->resume(); });
}

static inline Program& this_program() {
  if (!running || between) throw std::runtime_error("only a program can wait");
  return *running;
}

[[gnu::always_inline]] static inline void suspend() {
  Program& self = this_program();
  if (self.removed) throw Removed();
  self.waiting = true;
  self.fiber->leave();
  if (self.removed) throw Removed();
  if (std::exchange(self.story_over, false)) throw StoryEnded();
}

static inline void wait_for(const Case& one) {
  Program& self = this_program();
  if (!self.uncased.empty() && std::ranges::count(self.uncased, one.id)) return;
  const Waiting waiting{&self, self.wait, one.id};
  if (one.demand) [[unlikely]] {
    some_demand = true;
    self.demands.emplace_back(one.id, one.demand);
    if (one.demand->modal) return modal.emplace_back(&one.event.topic(), waiting), void();
  }
  one.event.topic().waits.push_back(waiting);
  self.topics.push_back(&one.event.topic());
}

void wait1(EventName name) {
  wait_for({0, name});
  suspend();
}

static void wake_after(double milliseconds) {
  const double end = game_clock.now + milliseconds;
  const auto at = std::find_if(timers.begin(), timers.end(), [&](const Timer& t) { return t.due < end; });
  timers.insert(at, {end, running, running->wait});
}

bool wait1(EventName name, double milliseconds) {
  wait_for({0, name});
  wake_after(milliseconds);
  suspend();
  return woken_case == 0;
}

int wait_case(const std::vector<Case>& cases) {
  struct Asking {
    Program& self = this_program();
    ~Asking() { self.demands.clear(); }
  } asking;
  for (const Case& one : cases) wait_for(one);
  suspend();
  return woken_case;
}

void uncase(int id) { this_program().uncased.push_back(id); }
void clearuncase() { this_program().uncased.clear(); }
void event_stop() { wakes.clear(); }

void wait_time(double milliseconds) {
  this_program();
  wake_after(milliseconds);
  suspend();
}

// ---- Programs

void run_program(std::string name, std::function<void()> body, List command) {
  programs.push_back(std::make_unique<Program>());
  programs.back()->name = std::move(name);
  starts.push_back({programs.back().get(), std::move(body), std::move(command), outside_stories()});
}

void start_program(std::string_view command, std::vector<Value> arguments) {
  const AnyCommand* const found = AnyCommand::called(command);
  if (!found) return;
  List whole{command};
  whole.insert(whole.end(), arguments.begin(), arguments.end());
  run_program(
      std::string(command), [found, given = std::move(arguments)] { found->call(given, {}); }, std::move(whole));
}

static void run_whole(const std::function<void()>& body) {
  try {
    guard(body);
  } catch (const Removed&) {}
}

static void begin(Start start) {
  Program& program = *start.program;
  if (idle_fibers.empty()) idle_fibers.push_back(std::make_unique<Fiber>());
  program.fiber = std::move(idle_fibers.back());
  idle_fibers.pop_back();
  switch_to(program, [&] { program.fiber->start([body = std::move(start.body)] { run_whole(body); }); });
}

void remove_program(std::string_view name) {
  std::erase_if(starts, [&](const Start& s) { return s.program->name == name; });
  std::erase_if(programs, [&](const auto& p) { return p->name == name && !p->fiber; });
  for (const auto& program : programs) {
    if (program->name != name) continue;
    forget(*program);
    program->removed = some_end = true;
  }
}

int get_program_count(std::string_view name) {
  return static_cast<int>(
      std::count_if(programs.begin(), programs.end(), [&](const auto& p) { return p->name == name && !p->removed; }));
}

bool awaits_event(std::string_view name) {
  const auto sleeps = [](const Program& p) {
    return std::ranges::any_of(timers, [&](const Timer& t) { return t.program == &p && t.wait == p.wait; });
  };
  return std::any_of(programs.begin(), programs.end(),
                     [&](const auto& p) { return p->name == name && p->waiting && !sleeps(*p); });
}

bool is_awaited(EventName name) { return !name.topic().waits.empty(); }

// Cold, or the compiler takes its size for a reason to make every wake slower.
[[gnu::cold]] std::vector<Doing> what_goes_on() {
  std::vector<Doing> all;
  for (const auto& program : programs) {
    if (program->removed) continue;
    const auto is_its = [&](const auto& one) { return one.program == program.get() && one.wait == program->wait; };
    const std::size_t before = all.size();
    if (!program->topics.empty()) all.push_back({program->name, Doing::waits});
    for (const Topic* topic : program->topics) all.back().events.push_back(topic->name);
    for (const auto& [topic, wait] : modal)
      if (is_its(wait)) all.push_back({program->name, Doing::waits_alone, {topic->name}});
    for (const Timer& timer : timers)
      if (is_its(timer)) all.push_back({program->name, Doing::sleeps, {}, timer.due - game_clock.now});
    if (all.size() == before) all.push_back({program->name, program->fiber ? Doing::runs : Doing::begins});
  }
  return all;
}

// ---- Stories

void report_error(const std::exception& error) {
  const std::string calls = trace_of(error);
  log_row(Level::error, std::string("coroutine error: ") + error.what());
  log_row(Level::error, calls);
  if (show_error) show_error(error.what() + std::string("\n") + calls);
}

bool guard(const std::function<void()>& story, const std::function<void()>& tidy) {
  struct Behind {
    Program* program = running;
    Behind() {
      if (program) ++program->stories;
    }
    ~Behind() {
      if (program) --program->stories;
    }
  } behind;
  bool whole = true;
  try {
    story();
    return whole;
  } catch (const StoryEnded&) {
  } catch (const Removed&) { throw; } catch (const std::exception& error) {
    whole = false;
    report_error(error);
  } catch (...) {
    whole = false;
    report_error(std::runtime_error("something that is no error was thrown"));
  }
  if (tidy) tidy();
  return whole;
}

bool another_story_runs() {
  return std::any_of(programs.begin(), programs.end(),
                     [](const auto& p) { return p.get() != running && p->outlives == 0 && runs_story(*p); });
}

void serve(const std::vector<Service>& services, const std::function<void()>& tidy) {
  this_program().resident = true;
  std::vector<Case> cases;
  for (const Service& service : services) cases.push_back({static_cast<int>(cases.size()), service.event});
  for (;;) {
    const Service& asked = services[std::size_t(wait_case(cases))];
    const bool first = !another_story_runs();
    if (asked.alone && !first) continue;
    if (first && !asked.aside && before_story) before_story();
    if (!guard(asked.handle, tidy) && after_broken_story) after_broken_story();
  }
}

int program_number() { return running ? running->number : 0; }
std::string program_name() { return running ? running->name : ""; }
bool story_runs_in(int program) {
  return std::any_of(programs.begin(), programs.end(),
                     [=](const auto& p) { return p->number == program && runs_story(*p); });
}

void end_stories() {
  for (const auto& program : programs)
    if (program.get() != running && program->outlives == 0 && runs_story(*program))
      program->story_over = some_end = true;
}

OutlivesStories::OutlivesStories() { ++running->outlives; }
OutlivesStories::~OutlivesStories() { --running->outlives; }

bool stories_rest() {
  return delivered == raised && starts.empty() &&
         std::none_of(programs.begin(), programs.end(), [](const auto& p) { return runs_story(*p); });
}

// ---- From outside

static void tell_of_start(const Start& start) {
  const List& command = start.command;
  if (command.empty()) return on_outside({.begins = true});
  on_outside({command[0].text(), List(command.begin() + 1, command.end()), true});
}

// The title and its like take up no story.
static void tell_of_event(const Event& event) {
  const bool concerns_stories = std::ranges::any_of(wakes, [](const Waiting& w) { return w.program->outlives == 0; });
  if (concerns_stories) on_outside({event.topic->name, event.arguments});
}

// ---- The frame

// Removed programs and ended stories run once more, so that what stands on their stacks is freed.
static void unwind() {
  while (std::exchange(some_end, false))
    for (std::size_t i = 0; i < programs.size(); ++i) {
      Program& program = *programs[i];
      if (!program.waiting || !(program.removed || program.story_over)) continue;
      some_end = true;  // another look: this one may end others, and leaves a gap
      forget(program);
      resume(program);
      break;
    }
}

[[gnu::always_inline]] static inline void wake(const Waiting& next) {
  if (next.program->wait != next.wait) return;
  forget_waits(*next.program);
  woken_case = next.id;
  resume(*next.program);
}

static void wake_modal() {
  if (!modal_taker) return;
  const Waiting next = *std::exchange(modal_taker, std::nullopt);
  modal.clear();
  std::swap(info, modal_info);
  wake(next);
}

static bool deliver_next() {
  if (some_end) [[unlikely]]
    unwind();
  if (!modal.empty()) [[unlikely]]
    return wake_modal(), false;
  if (!starts.empty()) {
    Start next = std::move(starts.front());
    starts.pop_front();
    if (next.outside && on_outside) [[unlikely]]
      tell_of_start(next);
    begin(std::move(next));
    return true;
  }
  while (wakes.empty() && delivered < raised) {
    Event& event = events[delivered++];
    wakes.assign(event.topic->waits.rbegin(), event.topic->waits.rend());
    if (some_demand) [[unlikely]]
      choose_among(wakes, event.arguments);
    if (event.outside && on_outside) [[unlikely]]
      tell_of_event(event);
    if (!wakes.empty()) std::swap(info, event.arguments);
    event.arguments.clear();
  }
  if (wakes.empty()) {
    delivered = raised = 0;
    return false;
  }
  const Waiting next = wakes.back();
  wakes.pop_back();
  wake(next);
  return true;
}

static void drop_what_is_due() {
  starts.clear();
  std::erase_if(programs, [](const auto& p) { return !p->fiber; });
  wakes.clear();
  delivered = raised = 0;
}

// For whoever waits from frame to frame. Nothing from outside: a moment that is lived again has frames of its own.
static void tell_of_frame() {
  static const EventName names[]{"等待下一帧", "任务等待下一帧"};
  for (const EventName& name : names) {
    const std::size_t before = raised;
    if (is_awaited(name)) trig_event(name);
    if (raised > before) events[before].outside = false;
  }
}

void run_programs() {
  tell_of_frame();
  constexpr int most_a_frame = 100000;
  for (int turns = 1; deliver_next(); ++turns) {
    if (turns < most_a_frame) continue;
    drop_what_is_due();
    report_error(std::runtime_error("events or programs raise each other without end"));
    break;
  }
  const auto first =
      std::ranges::find_if(timers, [](const Timer& t) { return t.due <= game_clock.now + Clock::tolerance; });
  due.assign(first, timers.end());
  timers.erase(first, timers.end());
  while (!due.empty()) {
    const Timer timer = due.back();
    due.pop_back();
    if (timer.program->removed || timer.program->wait != timer.wait) continue;
    forget_waits(*timer.program);
    woken_case = -1;
    resume(*timer.program);
  }
  unwind();
}

double next_wait_ends() { return timers.empty() ? std::numeric_limits<double>::infinity() : timers.back().due; }

void clear_programs() {
  for (const auto& program : programs) program->removed = some_end = true;
  unwind();
  // What was freed may have raised events and started programs.
  drop_what_is_due();
  timers.clear();
  modal.clear();
  idle_fibers.clear();
}
