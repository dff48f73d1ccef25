#pragma once
#include <atomic>
#include <functional>
#include <mutex>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/command.h"
#include "tools/debugger/packets.h"
#include "tools/debugger/rules.h"

// A source's name in the project; some builds name it from their own folder.
inline std::string_view source_of(const Place& at) {
  std::string_view file = at.file;
  while (file.starts_with("../")) file.remove_prefix(3);
  return file;
}

// A call that hasn't returned: at which line it is, and what it was given.
struct Call {
  std::string func;
  Place at;
  List given;
};
// All of them, the innermost first: put together only when somebody looks.
using Calls = std::function<std::vector<Call>()>;

// The talk with the front end: it sets the rules, hears when they hold the game, and looks around there. Whatever goes
// wrong with it ends the session and lets the game go.
class Session {
 public:
  // All of it may be missing: {"iostream": {"port": 7010}, "session": {"id": …, "args": {…}}, "pause_on_start": true}
  void start(const nlohmann::json& config);
  void stop();
  void restart();
  bool is_open() const { return line_.has_value(); }
  bool is_ready() const { return state_ == State::ready; }

  Behavior behavior;

  // Once a frame: a sign of life, what was written meanwhile, and answers.
  void idle(Packets::Time now = std::chrono::steady_clock::now());
  // Measures a step against the rules. If they hold the game there, it returns, with true, when the game is let go.
  bool take(const GameStep&, const Calls&);
  // Values for the front end's console, from any thread.
  void console_api(std::string_view type, const List& told, const std::vector<Call>& writer);
  // "pretty_print" has "type", as what `print` is told, and "mute", which keeps the log's rows back.
  void setopt(const std::string& name, const nlohmann::json& record);
  bool mutes_log() const { return mutes_log_; }

 private:
  enum class State { init, handshaking, preparing, ready };
  using Queue = std::vector<nlohmann::json>;

  // What the front end sends may be anything, and then the session ends.
  void attend(Packets::Time now, const std::function<void()>& answer = {});
  void lose(const std::string& why);
  void apply(const nlohmann::json& command);
  void apply_message(const std::string& method, const nlohmann::json& params);
  void send(std::string_view op, const nlohmann::json& args = {});
  void message(std::string_view method, const nlohmann::json& params = {});
  void write_console();

  Value value_of(const std::string& code, const std::vector<Call>&, int level);
  bool condition_holds(const std::string& condition, const Calls&);
  void hold(const GameStep&, const std::vector<Call>&);
  void answer_scopes(const std::vector<Call>&);
  void answer_codes(Queue&, std::string_view method, const std::vector<Call>&);

  nlohmann::json config_ = nlohmann::json::object();
  std::optional<Packets> line_;
  State state_ = State::init;
  Packets::Time patience_ends_;
  const GameStep* held_ = nullptr;
  Queue scope_queue_, watch_queue_, repl_queue_;
  std::string complaint_;  // of a condition; it would come again at each step

  std::string print_type_ = "log";
  std::atomic<bool> mutes_log_ = false;

  std::mutex one_by_one_;
  Queue console_;
};
