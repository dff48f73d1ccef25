// A moment as bytes: one list of plain values.
#include <algorithm>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "engine/settings.h"
#include "game/moment/journal.h"
#include "runtime/pack.h"
#include "runtime/record.h"

constexpr std::size_t most_steps = 10'000;

static Value written(const State& state) { return List{state.records, state.draws}; }
static Value written(const Step& step) {
  return List{int(step.kind), step.name, step.arguments, step.after, step.second, step.answer, written(step.state)};
}

std::string packed(const Moment& moment) {
  if (moment.steps.size() > most_steps) throw std::runtime_error("this story is too long for a moment of it");
  List steps;
  for (const Step& step : moment.steps) steps.push_back(written(step));
  return pack_value(List{written(moment.before), steps, moment.since, written(moment.now)});
}

static State state_of(const Value& written) {
  State state{written.list().at(0).text(), written.list().at(1).list()};
  const Saved sound(state.records);
  return state;
}

static double within(const Value& number, double most) { return std::clamp(number.number(), 0.0, most); }

static Step step_of(const Value& written) {
  const List& parts = written.list();
  constexpr double far_future = 1e11;
  Step step{.kind = Step::Kind(within(parts.at(0), Step::piece)),
            .name = parts.at(1).text(),
            .arguments = parts.at(2).list(),
            .after = within(parts.at(3), patience),
            .second = std::int64_t(within(parts.at(4), far_future)),
            .answer = parts.at(5).text()};
  if (step.kind == Step::piece) step.state = state_of(parts.at(6));
  // Who has no console would call no command, and a file doesn't do it for him.
  if (step.kind == Step::command && !step.name.empty() && setting("console") != true)
    throw std::runtime_error("this moment needs the console: it calls " + step.name);
  return step;
}

Moment unpacked_moment(std::string_view bytes) {
  const Value written = unpack_value(bytes);
  const List &parts = written.list(), &steps = parts.at(1).list();
  if (steps.size() > most_steps) throw std::runtime_error("this story is too long");
  Moment moment{.before = state_of(parts.at(0)), .since = within(parts.at(2), patience), .now = state_of(parts.at(3))};
  for (const Value& step : steps) moment.steps.push_back(step_of(step));
  return moment;
}
