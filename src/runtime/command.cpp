#include "runtime/command.h"

#include <algorithm>
#include <exception>
#include <unordered_map>

#include "runtime/log.h"

static std::unordered_map<std::string_view, const AnyCommand*>& registry() {
  static std::unordered_map<std::string_view, const AnyCommand*> all;
  return all;
}

AnyCommand::AnyCommand(std::string name, Place defined) : name_(std::move(name)), defined_(defined) {
  if (!registry().emplace(name_, this).second) throw std::logic_error("two commands are called " + name_);
}

const AnyCommand* AnyCommand::called(std::string_view name) {
  const auto at = registry().find(name);
  return at == registry().end() ? nullptr : at->second;
}

Seen::Seen(const Frame& frame) : frame_(frame), errors_(std::uncaught_exceptions()) {
  for (std::size_t i = 0; i < onlookers.size(); ++i) onlookers[i]->called(frame);
}
Seen::~Seen() {
  for (std::size_t i = 0; i < onlookers.size(); ++i)
    onlookers[i]->returned(frame_, std::uncaught_exceptions() > errors_);
}

Value call(std::string_view name, std::vector<Value> arguments, Place at) {
  if (const AnyCommand* command = AnyCommand::called(name)) return command->call(arguments, at);
  if (Watch* watch = watch_on(name)) {
    if (watch->record) watch->calls.push_back(std::move(arguments));
    return watch->answer ? watch->result : Value();
  }
  log_row(Level::debug, "Warning: Cannot find call func " + std::string(name) + "!!!");
  return {};
}

void refuse_argument(const std::string& command, std::size_t number, const std::exception& why) {
  throw std::runtime_error(command + ": argument " + std::to_string(number) + ": " + why.what());
}

Watch* watch_on(std::string_view command) {
  const auto at = std::find_if(watches.begin(), watches.end(), [&](const auto& w) { return w.first == command; });
  return at == watches.end() ? nullptr : &at->second;
}

// The error that is on its way, the calls it has left so far, the innermost first, and the one it comes to next. An
// error that was caught before it came there may have stood at the same address.
static const std::exception* traced = nullptr;
static std::string trace;
static const Frame* next_left = nullptr;

void note_in_trace(const std::exception& error, const Frame& frame) {
  if (traced != &error || next_left != &frame) {
    trace.clear();
    for (std::size_t i = 0; i < onlookers.size(); ++i) onlookers[i]->failed(frame, error);
  }
  traced = &error;
  next_left = frame.caller;
  constexpr std::size_t longest = 4000;  // of a story that calls itself without end
  if (trace.size() > longest) return;
  const std::string given = Value(frame.command.values(frame)).shown();
  trace += "  " + frame.command.name() + '(' + given.substr(1, given.size() - 2) + ")  " + frame.at.file + ':' +
           std::to_string(frame.at.line) + '\n';
}

std::string trace_of(const std::exception& error) {
  const std::string calls = traced == &error ? trace : "";
  traced = nullptr;
  return calls;
}
