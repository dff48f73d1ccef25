#pragma once
#include <functional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <utility>
#include <vector>

#include "runtime/record.h"

// Where a command was called from.
struct Place {
  const char* file;
  int line;
  constexpr Place(const char* f = __builtin_FILE(), int l = __builtin_LINE()) : file(f), line(l) {}
};

// A command that runs just now, in the program or click handler that runs. They make the trace of an error.
struct Frame {
  const class AnyCommand& command;
  const void* arguments;
  Place at;
  Frame* caller;
};
inline Frame* running_command = nullptr;

// Looks on while commands are called and return: a debugger, the profiler. Nobody does, nearly always.
struct Onlooker {
  virtual void called(const Frame&) = 0;  // from `at`, a line of what its caller runs
  virtual void returned(const Frame&, bool by_error) = 0;
  virtual void failed(const Frame&, const std::exception&) {}  // an error has left the command in which it arose

 protected:
  ~Onlooker() = default;
};
inline std::vector<Onlooker*> onlookers;
// What they see of one call.
class Seen {
 public:
  explicit Seen(const Frame&);
  ~Seen();
  Seen(const Seen&) = delete;

 private:
  const Frame& frame_;
  int errors_;
};

// Where the stack of the running program is as good as used up.
inline const char* deepest_call = nullptr;

// Notes, while an error leaves this frame, what was called there; `trace_of` gives the whole way.
void note_in_trace(const std::exception&, const Frame&);
std::string trace_of(const std::exception&);

// How an argument or result becomes a value and back. A type of one number (Person, Item) stands for that number.
template <typename T>
Value to_value(const T& t) {
  if constexpr (std::is_enum_v<T>) return static_cast<int>(t);
  else if constexpr (std::is_constructible_v<Value, const T&>) return Value(t);
  else if constexpr (requires {
                       t.size();
                       t.begin();
                     }) {
    List list;
    for (const auto& element : t) list.push_back(to_value(element));
    return list;
  } else {
    const auto& [number] = t;
    return number;
  }
}
// The same for whoever looks into it: a person, an item, an art or a map is its record.
template <typename T>
Value to_record(const T& t) {
  if constexpr (requires { t.record(); }) {
    if (t.record().exists()) return t.record();
  } else if constexpr (requires { t.begin()->record(); }) {
    List list;
    for (const auto& element : t) list.push_back(to_record(element));
    return list;
  }
  return to_value(t);
}
template <typename T>
T from_value(const Value& v) {
  if constexpr (std::is_same_v<T, Value>) return v;
  else if constexpr (std::is_same_v<T, bool>) return v.kind() == Value::Kind::number ? v.number() != 0 : bool(v);
  else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>)
    return static_cast<T>(v.kind() == Value::Kind::truth ? bool(v) : v.number());
  else if constexpr (std::is_same_v<T, std::string>) return v.kind() == Value::Kind::number ? v.shown() : v.text();
  else if constexpr (std::is_same_v<T, Rec>) return v.kind() == Value::Kind::text ? record_called(v.text()) : rec(v);
  else if constexpr (std::is_same_v<T, List>) return v.list();
  else if constexpr (std::is_same_v<T, Entry>) return v.entry();
  else if constexpr (requires(T t) { t.push_back(typename T::value_type()); }) {
    T all;
    for (const Value& element : v.list()) all.push_back(from_value<typename T::value_type>(element));
    return all;
  } else {
    if constexpr (requires { T::called(""); })
      if (v.kind() == Value::Kind::text) return T::called(v.text());
    return T{v.whole()};
  }
}

// What all game logic calls. Screens, data and the console call it by name, stories call it in C++; both are the
// same call.
class AnyCommand {
 public:
  AnyCommand(std::string name, Place defined);
  AnyCommand(const AnyCommand&) = delete;
  virtual Value call(std::span<const Value> arguments, Place) const = 0;
  // What a call of it was given: as `call` takes it, and with the records of people, items, arts and maps.
  virtual List values(const Frame&) const = 0;
  virtual List records(const Frame&) const = 0;
  const std::string& name() const { return name_; }
  Place defined() const { return defined_; }
  static const AnyCommand* called(std::string_view name);

 protected:
  ~AnyCommand() = default;

 private:
  std::string name_;
  Place defined_;
};

// Calls a command by name. A name that nothing bears is noted in the log and gives nothing.
Value call(std::string_view name, std::vector<Value> arguments = {}, Place = {});

// For tests: a command whose calls are recorded, or answered in its place, written or not. Empty for nearly always.
struct Watch {
  bool record = false, answer = false;
  std::vector<List> calls;
  Value result;
};
inline std::vector<std::pair<std::string, Watch>> watches;
Watch* watch_on(std::string_view command);

// "add_item: argument 2: expected a number, found "三""
[[noreturn]] void refuse_argument(const std::string& command, std::size_t number, const std::exception& why);

// One call operator for each number of arguments that may be given.
template <typename Self, typename R, typename All, typename Given>
struct WithArguments;
template <typename Self, typename R, typename... A, std::size_t... Given>
struct WithArguments<Self, R, std::tuple<A...>, std::index_sequence<Given...>> {
  R operator()(std::tuple_element_t<Given, std::tuple<A...>>... given, Place at = {}) const {
    std::tuple<A...> all{};
    ((std::get<Given>(all) = std::move(given)), ...);
    return static_cast<const Self*>(this)->run(std::move(all), at);
  }
};
template <typename Self, typename R, typename All, std::size_t Needed, typename More>
struct WithOptional;
template <typename Self, typename R, typename All, std::size_t Needed, std::size_t... More>
struct WithOptional<Self, R, All, Needed, std::index_sequence<More...>>
    : WithArguments<Self, R, All, std::make_index_sequence<Needed + More>>... {
  using WithArguments<Self, R, All, std::make_index_sequence<Needed + More>>::operator()...;
};

inline constexpr std::size_t every_argument = ~std::size_t{0};

// const Command<void(Item, int), 1> add_item("add_item", [](Item item, int count) { ... });
// The number says how many arguments must be given; those left out are their type's own nothing (0, "", false).
template <typename Signature, std::size_t Needed = every_argument>
class Command;
template <typename R, typename... A, std::size_t Needed>
class Command<R(A...), Needed> final
    : public AnyCommand,
      public WithOptional<Command<R(A...), Needed>, R, std::tuple<A...>, std::min(Needed, sizeof...(A)),
                          std::make_index_sequence<sizeof...(A) + 1 - std::min(Needed, sizeof...(A))>> {
 public:
  using Body = R (*)(A...);
  Command(std::string name, Body body, Place defined = {}) : AnyCommand(std::move(name), defined), body_(body) {}

  R run(std::tuple<A...>&& arguments, Place at) const {
    if (static_cast<const char*>(__builtin_frame_address(0)) < deepest_call) [[unlikely]]
      throw std::runtime_error(name() + " calls itself without end");
    Frame frame{*this, &arguments, at, running_command};
    struct Running {
      explicit Running(Frame* f) { running_command = f; }
      ~Running() { running_command = running_command->caller; }
    } running{&frame};
    try {
      if (!watches.empty() || !onlookers.empty()) [[unlikely]]
        return run_seen(arguments, frame);
      return std::apply(body_, std::as_const(arguments));  // copies, so that a trace can still show them
    } catch (const std::exception& error) {
      note_in_trace(error, frame);
      throw;
    }
  }

  Value call(std::span<const Value> given, Place at) const override {
    if (given.size() > sizeof...(A) || given.size() < std::min(Needed, sizeof...(A)))
      throw std::runtime_error(name() + " takes " + std::to_string(sizeof...(A)) + " arguments, not " +
                               std::to_string(given.size()));
    std::tuple<A...> all{};
    read(name(), all, given, std::index_sequence_for<A...>());
    if constexpr (std::is_void_v<R>) {
      run(std::move(all), at);
      return {};
    } else {
      return to_value(run(std::move(all), at));
    }
  }

  List values(const Frame& frame) const override {
    return std::apply([](const auto&... a) { return List{to_value(a)...}; }, given(frame));
  }
  List records(const Frame& frame) const override {
    return std::apply([](const auto&... a) { return List{to_record(a)...}; }, given(frame));
  }

 private:
  static const std::tuple<A...>& given(const Frame& frame) {
    return *static_cast<const std::tuple<A...>*>(frame.arguments);
  }
  R run_seen(const std::tuple<A...>& arguments, const Frame& frame) const {
    const Seen seen(frame);
    if (Watch* watch = watch_on(name())) {
      if (watch->record) watch->calls.push_back(values(frame));
      if (watch->answer) return result(watch->result);
    }
    return std::apply(body_, arguments);
  }
  template <std::size_t... I>
  static void read(const std::string& command, std::tuple<A...>& all, std::span<const Value> given,
                   std::index_sequence<I...>) {
    std::size_t at = 0;
    try {
      ((at = I, I < given.size() && given[I].has() ? void(std::get<I>(all) = from_value<A>(given[I])) : void()), ...);
    } catch (const std::exception& why) { refuse_argument(command, at + 1, why); }
  }
  static R result(const Value& value) {
    if constexpr (!std::is_void_v<R>) return value.has() ? from_value<R>(value) : R{};
  }

  Body body_;
};
