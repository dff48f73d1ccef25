// Makes steps of what the game does, so that a front end on this machine can hold it at any line of a story and look
// around there: docs/debugger.md.
#include <algorithm>
#include <iostream>
#include <memory>
#include <nlohmann/json.hpp>
#include <thread>

#include "engine/settings.h"
#include "runtime/as_json.h"
#include "runtime/fiber.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "tools/debugger/session.h"
#include "tools/tool.h"

using nlohmann::json;

// At which line a command is. Clicks and frames run outside of all commands.
struct Here {
  const Frame* frame;
  Place at;
};

static std::vector<Call> calls_from(Here here) {
  std::vector<Call> all;
  for (; here.frame; here = {here.frame->caller, here.frame->at})
    all.push_back({here.frame->command.name(), here.at, here.frame->command.records(*here.frame)});
  all.push_back({"(main)", here.at, {}});
  return all;
}

static int depth_of(const Frame* frame) {
  int depth = 0;
  for (; frame; frame = frame->caller) ++depth;
  return depth;
}

static class Debugger final : public Onlooker {
 public:
  Session session;

  void attend() {
    if (!std::exchange(attends_, true)) each_frame([this] { return attends_ = frame(); });
  }
  // What a story tells from the line that called this.
  void tell(std::string_view type, const List& told, const Frame& frame) {
    if (watches_) session.console_api(type, told, calls_from({frame.caller, frame.at}));
  }
  // The story goes on to where it called this, and is held there.
  void pause(const Frame& frame) {
    session.behavior.pause_at_return(step_at("return", {frame.caller, frame.at}, pause_name));
  }

  void called(const Frame& frame) override {
    const Here line{frame.caller, frame.at};
    if (held_.frame == line.frame && held_.at.line != line.at.line) held_ = {};
    GameStep step = step_at("line", line);
    step.on_held_line = held_.frame && held_.frame == line.frame && held_before_ != &frame.command;
    if (take(step, line)) held_ = line, held_before_ = &frame.command;
    here_ = {&frame, frame.command.defined()};
    take(step_at("call", here_), here_);
  }
  void returned(const Frame& frame, bool by_error) override {
    const Here last = here();
    here_ = {frame.caller, frame.at};
    if (by_error) failed_at_ = last.at;
    else if (frame.command.name() == pause_name) take(step_at("return", here_, pause_name), here_);
    else take(step_at("return", last), last);
    if (held_.frame == &frame) held_ = {};
  }
  void failed(const Frame& frame, const std::exception& error) override {
    const Here last{&frame, failed_at_};
    session.console_api("error", {error.what()}, calls_from(last));
    take(step_at("return", last, "__error"), last);
  }
  void raised(const std::string& event, const List& arguments) {
    GameStep step = step_at("probe", here());
    step.name = event;
    take(step, here(), &arguments);
  }

 private:
  static constexpr std::string_view pause_name = "debugger_pause";

  // A command of another program may have run since this one was left.
  Here here() const {
    if (here_.frame == running_command) return here_;
    return {running_command, running_command ? running_command->command.defined() : Place("", 0)};
  }
  // `native` names what no command of the game does.
  static GameStep step_at(std::string_view event, const Here& here, std::string_view native = "") {
    const std::string_view func = here.frame ? std::string_view(here.frame->command.name()) : "(main)";
    const int program = program_number();
    return {.event = event,
            .file = source_of(here.at),
            .line = here.at.line,
            .func = native.empty() ? func : native,
            .native = !native.empty(),
            .depth = depth_of(here.frame),
            .program = program,
            .in_story = story_runs_in(program)};
  }

  // On a stack of its own: the game's may be nearly used up, and an error may be on its way there.
  bool take(const GameStep& step, const Here& here, const List* raised_with = nullptr) {
    bool held = false;
    stack_->start([&] {
      held = session.take(step, [&] {
        std::vector<Call> calls = calls_from(here);
        if (raised_with) calls.insert(calls.begin(), {"trig_event", here.at, *raised_with});
        return calls;
      });
    });
    return held;
  }

  bool frame() {
    session.idle();
    if (session.is_ready() != watches_) watch(!watches_);
    return session.is_open();
  }
  void watch(bool on) {
    watches_ = on;
    std::erase(onlookers, this);
    if (!on) return tell_of_rows({});
    onlookers.push_back(this);
    if (!stack_) {
      stack_ = std::make_unique<Fiber>();
      on_event = [this, before = on_event](const std::string& event, const List& arguments) {
        if (before) before(event, arguments);
        if (watches_) raised(event, arguments);
      };
    }
    tell_of_rows([this, game = std::this_thread::get_id()](Level level, std::string_view text) {
      if (session.mutes_log()) return;
      constexpr const char* types[] = {"info", "debug", "error"};
      const bool painter = std::this_thread::get_id() != game;
      session.console_api(types[int(level)], {std::string(text)}, painter ? std::vector<Call>() : calls_from(here()));
    });
  }

  bool attends_ = false, watches_ = false;
  std::unique_ptr<Fiber> stack_;
  Here here_{}, held_{};
  const AnyCommand* held_before_ = nullptr;
  Place failed_at_;
} debugger;

static const Command<void()> debugger_start("debugger_start", [] {
  const json config = setting("debugger");
  debugger.session.start(config.is_object() ? config : json::object());
  debugger.attend();
});
static const Command<void()> debugger_stop("debugger_stop", [] { debugger.session.stop(); });
static const Command<void()> debugger_restart("debugger_restart", [] {
  debugger.session.restart();
  debugger.attend();
});
static const Command<void()> debugger_pause("debugger_pause", [] { debugger.pause(*running_command); });
static const Command<void()> debugger_print_behavior("debugger_print_behavior", [] {
  std::cout << debugger.session.behavior.to_string() << std::endl;
});

// debugger_setopt pretty_print [[mute, true]]
static const Command<void(std::string, List)> debugger_setopt("debugger_setopt", [](std::string name, List record) {
  json fields = json::object();
  for (const Value& field : record) fields[field.list().at(0).text()] = to_json(field.list().at(1));
  debugger.session.setopt(name, fields);
});

// ---- What a story tells the front end's user: console.log, and groups of it that may lie folded

struct Kind {
  std::string_view command, type;
};
constexpr Kind kinds[] = {{"console.warn", "warning"},
                          {"console.group", "startGroup"},
                          {"console.group_collapsed", "startGroupCollapsed"},
                          {"console.group_end", "endGroup"}};

static void tell(Value a, Value b, Value c, Value d) {
  const Frame& frame = *running_command;
  const std::string_view name = frame.command.name();
  const auto kind = std::ranges::find(kinds, name, &Kind::command);
  List told{a, b, c, d};
  std::erase_if(told, [](const Value& value) { return !value.has(); });
  debugger.tell(kind == std::end(kinds) ? name.substr(name.find('.') + 1) : kind->type, told, frame);
}
static const Command<void(Value, Value, Value, Value), 0> console[] = {
    {"console.log", tell},       {"console.debug", tell}, {"console.info", tell},
    {"console.warn", tell},      {"console.error", tell}, {"console.trace", tell},
    {"console.assert", tell},    {"console.group", tell}, {"console.group_collapsed", tell},
    {"console.group_end", tell}, {"console.clear", tell}};

static const Tool tool{"debugger", [](const json&) { debugger_start(); }};
