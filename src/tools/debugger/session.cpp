#include "tools/debugger/session.h"

#include "game/codes.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "tools/debugger/expression.h"
#include "tools/debugger/values.h"
#include "tools/tool.h"

using nlohmann::json;

// ---- The line

static std::string address_of(const json& session) {
  const json args = session.value("args", json::object());
  std::string query;
  for (const auto& [key, value] : args.items())
    query += (query.empty() ? "" : "&") + key + '=' + (value.is_string() ? value.get<std::string>() : value.dump());
  return "/session/" + session.value("id", "moshang") + '?' + query;
}

void Session::start(const json& config) {
  config_ = config;
  if (!is_open()) restart();
}

void Session::restart() {
  stop();
  try {
    const std::string address = address_of(config_.value("session", json::object()));
    if (config_.value("pause_on_start", false)) behavior.set_pause_pace({{"step_type", "into"}}, nullptr);
    line_.emplace(config_.value("iostream", json::object()).value("port", default_port));
    state_ = State::handshaking;
    patience_ends_ = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    send("handshake", address);
  } catch (const std::exception& why) { lose(why.what()); }
}

void Session::stop() {
  line_.reset();
  state_ = State::init;
  held_ = nullptr;
}

void Session::lose(const std::string& why) {
  stop();
  log_row(Level::info, "The debugger has no front end: " + why);
}

void Session::send(std::string_view op, const json& args) {
  if (is_open()) line_->send(args.is_null() ? json::array({op}) : json::array({op, args}));
}
void Session::message(std::string_view method, const json& params) {
  json record = {{"method", method}};
  if (!params.is_null()) record["params"] = params;
  send("message", record);
}

void Session::attend(Packets::Time now, const std::function<void()>& answer) {
  if (!is_open()) return;
  try {
    for (const json& command : line_->serve(now)) apply(command);
    if (is_open() && !is_ready() && now > patience_ends_) throw std::runtime_error("it doesn't shake hands");
    if (answer) answer();
  } catch (const std::exception& why) { lose(why.what()); }
}

void Session::apply(const json& command) {
  if (command[0] == "handshaked") {
    state_ = State::preparing;
    message("sessionPrepare");
  } else if (command[0] == "message") {
    apply_message(command.at(1).value("method", ""), command[1].value("params", json()));
  }
}

void Session::apply_message(const std::string& method, const json& params) {
  if (method == "session.prepareInfo") {
    behavior.set_skip_blackboxes(params.value("blackboxes", json()));
    behavior.set_pause_breakpoints(params.value("breakpoints", json()));
    state_ = State::ready;
  }
  if (method == "behavior.setSkipSituation") behavior.set_skip_situation(params);
  if (method == "behavior.setSkipBlackBoxes") behavior.set_skip_blackboxes(params);
  if (method == "behavior.setPauseBreakpoints") behavior.set_pause_breakpoints(params);
  if (method == "behavior.setPauseTrapper") behavior.set_pause_trapper(params);
  if (method == "behavior.setPausePace") behavior.set_pause_pace(params, held_);
  if (method == "behavior.executeResume") held_ = nullptr;
  if (method == "behavior.queryScope") scope_queue_.push_back(params);
  if (method == "behavior.queryWatch") watch_queue_.push_back(params);
  if (method == "behavior.queryRepl") repl_queue_.push_back(params);
}

// ---- What the front end is shown

// The names of sources begin with an @.
static json place_record(std::string_view file, int line, std::string_view func) {
  return {{"file", '@' + std::string(file)}, {"line", line}, {"func", func}};
}
static json step_record(const GameStep& step) {
  json record = place_record(step.file, step.line, step.func);
  record["event"] = step.event;
  record["scope"] = step.native ? "c" : "game";
  for (const char* event : {"line", "call", "return", "probe"})
    record[std::string("is_") + event] = step.event == event;
  if (!step.name.empty()) record["name"] = step.name;
  return record;
}
static json stack_records(const std::vector<Call>& calls) {
  json stacks = json::array();
  for (const Call& call : calls) stacks.push_back(place_record(source_of(call.at), call.at.line, call.func));
  return stacks;
}

void Session::console_api(std::string_view type, const List& told, const std::vector<Call>& writer) {
  const std::scoped_lock lock(one_by_one_);
  json values = json::array();
  for (const Value& value : told) values.push_back(describe(value));
  console_.push_back({{"value", values}, {"type", type}, {"stacks", stack_records(writer)}});
}
void Session::setopt(const std::string& name, const json& record) {
  if (name != "pretty_print") throw std::runtime_error("the debugger has no option " + name);
  print_type_ = record.value("type", print_type_);
  mutes_log_ = record.value("mute", mutes_log_.load());
}
void Session::write_console() {
  Queue written;
  {
    const std::scoped_lock lock(one_by_one_);
    written.swap(console_);
  }
  for (const json& line : written) message("consoleApi", line);
}

void Session::idle(Packets::Time now) {
  if (is_ready()) {
    send("heartbeat");
    write_console();
  }
  attend(now, [this] { answer_codes(repl_queue_, "repl", {}); });
  const auto program = behavior.program_of_pace();
  if (program && !story_runs_in(*program)) behavior.end_pace();
}

// ---- Looking into the game

static Names locals(const std::vector<Call>& calls, int level) {
  Names names;
  if (level < 1 || level > int(calls.size())) return names;
  for (const Value& given : calls[std::size_t(level) - 1].given) names["_" + std::to_string(names.size() + 1)] = given;
  return names;
}
static Names upvalues() { return {{"hero", hero}, {"misc", misc}, {"program", program_name()}}; }

Value Session::value_of(const std::string& code, const std::vector<Call>& calls, int level) {
  Names names = locals(calls, level);
  names.merge(upvalues());
  return evaluate(code, names, [&](const List& told) { console_api(print_type_, told, calls); });
}

// One that can't be told doesn't hold.
bool Session::condition_holds(const std::string& condition, const Calls& calls) {
  try {
    return bool(value_of(condition, calls(), 1));
  } catch (const std::exception& why) {
    const std::string complaint = condition + ": " + why.what();
    if (complaint != std::exchange(complaint_, complaint)) console_api("warning", {complaint}, calls());
    return false;
  }
}

bool Session::take(const GameStep& step, const Calls& calls) {
  attend(std::chrono::steady_clock::now());
  const auto holds = [&](const std::string& condition) { return condition_holds(condition, calls); };
  if (!is_ready() || !behavior.pauses(step, holds)) return false;
  hold(step, calls());
  return true;
}

void Session::hold(const GameStep& step, const std::vector<Call>& calls) {
  held_ = &step;
  write_console();
  message("executePaused", {{"stacks", stack_records(calls)}, {"step", step_record(step)}});
  while (held_ && is_ready()) {
    line_->rest(15);
    attend(std::chrono::steady_clock::now(), [&] {
      answer_scopes(calls);
      answer_codes(watch_queue_, "stackWatch", calls);
      write_console();
    });
    if (while_held && !while_held()) stop();
  }
  message("executeResumed");
}

static json answer_to(const json& query, std::initializer_list<const char*> kept) {
  json answer = json::object();
  for (const char* field : kept)
    if (query.contains(field)) answer[field] = query[field];
  return answer;
}

void Session::answer_scopes(const std::vector<Call>& calls) {
  for (const json& query : std::exchange(scope_queue_, {})) {
    json answer = answer_to(query, {"level", "type", "parrot"});
    const std::string type = query.value("type", "");
    const Names names = type == "locals"     ? locals(calls, query.value("level", 1))
                        : type == "upvalues" ? upvalues()
                                             : Names();
    answer["value"] = json::object();
    for (const auto& [name, value] : names) answer["value"][name] = describe(value);
    message("stackScope", answer);
  }
}

void Session::answer_codes(Queue& queue, std::string_view method, const std::vector<Call>& calls) {
  for (const json& query : std::exchange(queue, {})) {
    json answer = answer_to(query, {"code", "parrot"});
    answer["error"] = false;
    try {
      answer["value"] = describe(value_of(query.value("code", ""), calls, query.value("level", 1)));
    } catch (const std::exception& why) {
      answer["error"] = true;
      answer["value"] = describe(std::string(why.what()));
    }
    message(method, answer);
  }
}
