#include "game/moment/journal.h"

#include <algorithm>
#include <optional>

#include "engine/clock.h"
#include "engine/stage.h"
#include "game/dialogue/dialogue.h"
#include "game/moment/piece.h"
#include "game/saves/saves.h"
#include "game/world/world.h"
#include "runtime/events.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/screens.h"

static bool kept = false, plays = false;  // in one piece
static Moment journal;
static std::size_t relived = 0;  // so many of its steps have come again
static double last = 0;          // when the last step came

State State::now() { return {pack_records(), random_state()}; }
void State::install() const {
  Saved(records).install();
  set_random_state(draws);
}

// ---- Keeping it

static void add(Step step) {
  step.after = std::min(game_clock.now - last, patience);
  step.second = game_clock.seconds;
  last = game_clock.now;
  journal.steps.push_back(std::move(step));
}

static void note(FromOutside what) {
  if (plays || game_clock.again) return;
  if (!another_story_runs()) journal = {.before = State::now()};
  add({.kind = what.begins ? Step::command : Step::event,
       .name = what.name,
       .arguments = what.arguments,
       .answer = answer_in(what.name, what.arguments)});
}

void keep_journal(bool keeps) {
  kept = keeps;
  journal = {};
  on_outside = nullptr;
  if (keeps) on_outside = note;
}
bool keeps_journal() { return kept; }

void forget_journal() {
  journal = {.before = State::now()};
  if (another_story_runs()) add({.kind = Step::command});
}

Moment this_moment() {
  const State now = State::now();
  if (!another_story_runs()) return {.before = now, .now = now};
  Moment moment = journal;
  moment.since = std::min(game_clock.now - last, patience);
  moment.now = now;
  return moment;
}

// ---- Living it again

// From here on the player sees it.
static void arrive() {
  game_clock.again = false;
  stage.above().clear();  // old news
}

static void lose_the_way() {
  const std::string& next = journal.steps[relived].name;
  log_row(Level::error, "this story has changed since it was saved, and goes on before its step " +
                            std::to_string(relived + 1) + " of " + std::to_string(journal.steps.size()) + ": " + next);
  journal.steps.resize(relived);
  arrive();
}

// The title and the load screen outlive stories: they hear that play goes on.
static void leave_everything() {
  clear_event_queue();  // a last click would begin another one
  end_stories();
  for (const char* over : {"load_over", "开始结束"}) trig_event(over);
  run_programs();
  const auto screens = stage.screens();
  for (const auto& screen : screens)
    if (screen->name != "v_citymap_system_map") removeUI(screen->name);
}

static bool is_expected(const Step& step) {
  if (step.kind == Step::event) return is_awaited(step.name) && answer_in(step.name, step.arguments) == step.answer;
  return step.kind == Step::command && !step.name.empty();  // a piece comes when the story asks for it
}

static void come(const Step& step) {
  last = game_clock.now;
  game_clock.seconds = step.second;
  ++relived;
  if (step.kind == Step::event) trig_event(step.name, step.arguments);
  else if (step.kind == Step::command) start_program(step.name, step.arguments);
}

// To what game time brings next, or to this time if nothing comes before.
static void pass(double until) {
  game_clock.now = std::max(game_clock.now + Clock::step_time, std::min(next_wait_ends(), until));
  run_programs();
  stage.step();
}

static void take_steps() {
  while (game_clock.again && relived < journal.steps.size()) {
    const Step& step = journal.steps[relived];
    const double due = last + step.after;
    if (game_clock.now < due) pass(due);
    else if (is_expected(step)) come(step), run_programs();
    else if (game_clock.now <= due + patience) pass(due + patience);
    else return lose_the_way();
  }
  for (const double end = last + journal.since; game_clock.again && game_clock.now < end;) pass(end);
}

void relive(Moment moment) {
  struct Unseen {
    Unseen() { game_clock.again = true; }
    ~Unseen() {
      if (game_clock.again) arrive();
    }
  } unseen;
  leave_everything();
  moment.before.install();
  clear_the_stage();
  set_random_state(moment.before.draws);
  journal = std::move(moment);
  relived = 0;
  last = game_clock.now;
  take_steps();
  if (game_clock.again) journal.now.install();
}

// ---- What is played in one piece

// What came of it, when it has been played before.
static std::optional<Value> recall(const std::string& name) {
  if (!game_clock.again) return {};
  if (relived == journal.steps.size()) return arrive(), std::nullopt;
  const Step& step = journal.steps[relived];
  if (step.kind != Step::piece || step.name != name) return lose_the_way(), std::nullopt;
  step.state.install();
  if (!step.arguments.empty()) return come(step), step.arguments[0];
  journal.steps.resize(relived);  // it was being played, and begins anew
  return arrive(), std::nullopt;
}

Value play_or_recall(const std::function<Value()>& play) {
  if (!kept || plays) return play();
  const std::string name = running_command ? running_command->command.name() : "";
  if (const auto result = recall(name)) return *result;
  add({.kind = Step::piece, .name = name, .state = State::now()});
  struct Playing {
    Playing() { plays = true; }
    ~Playing() { plays = false; }
  } playing;
  const Value result = play();
  // Nothing is noted meanwhile; but what led here may have been forgotten.
  if (journal.steps.empty() || journal.steps.back().kind != Step::piece) return result;
  Step& step = journal.steps.back();
  step.arguments = {result};
  step.state = State::now();
  step.second = game_clock.seconds;
  last = game_clock.now;
  return result;
}
