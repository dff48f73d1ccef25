#include "tools/debugger/rules.h"

#include <algorithm>
#include <nlohmann/json.hpp>

using nlohmann::json;

// Editors write a source's name in their own ways; here it is as the compiler knows it.
static std::string tidy(std::string source) {
  std::ranges::replace(source, '\\', '/');
  const auto again = std::ranges::unique(source, [](char a, char b) { return a == '/' && b == '/'; });
  source.erase(again.begin(), again.end());
  for (const std::string_view head : {"@", "./"})
    if (source.starts_with(head)) source.erase(0, head.size());
  return source;
}

static std::string state_of(const json& record) { return record.is_null() ? "" : record.value("state", ""); }

void Behavior::set_skip_situation(const json& record) { skip_situation_ = state_of(record); }
void Behavior::set_pause_trapper(const json& record) { pause_trapper_ = state_of(record); }

void Behavior::set_skip_blackboxes(const json& records) {
  skip_blackboxes_.clear();
  for (const json& one : records)
    skip_blackboxes_.push_back({tidy(one.value("file", "")), one.value("start_line", 0), one.value("end_line", 0)});
}

void Behavior::set_pause_breakpoints(const json& records) {
  pause_breakpoints_.clear();
  for (const json& one : records)
    pause_breakpoints_.push_back({one.value("event", ""), tidy(one.value("file", "")), one.value("line", 0),
                                  one.value("func", ""), one.value("name", ""), one.value("cond", "")});
}

void Behavior::set_pause_pace(const json& record, const GameStep* from) {
  pause_pace_.reset();
  if (record.is_null()) return;
  pause_pace_ = Pace{.step_type = record.value("step_type", "")};
  if (from) pause_pace_->program = from->program, pause_pace_->depth = from->depth;
}

void Behavior::pause_at_return(const GameStep& of) {
  const auto known = [&](const Breakpoint& one) { return one.event == "return" && one.cond.empty() && one.match(of); };
  if (std::ranges::any_of(pause_breakpoints_, known)) return;
  pause_breakpoints_.insert(pause_breakpoints_.begin(),
                            {"return", std::string(of.file), of.line, std::string(of.func), "", ""});
}

bool Behavior::Blackbox::match(const GameStep& step) const {
  return file == step.file && step.line >= start_line && (end_line == 0 || step.line <= end_line);
}

bool Behavior::Breakpoint::match(const GameStep& step) const {
  if (event != step.event) return false;
  if (event == "probe") return name == step.name;
  if (file != step.file || line != step.line) return false;
  return event == "line" ? !step.on_held_line : func == step.func;
}

bool Behavior::Pace::match(const GameStep& step) const {
  if (step.event == "call") return false;
  if (!program) return step.in_story;
  if (step_type == "into") return true;
  return step_type == "over" ? step.depth <= depth : step_type == "out" && step.depth < depth;
}

bool Behavior::skips(const GameStep& step) const {
  return skip_situation_ == "always" ||
         std::ranges::any_of(skip_blackboxes_, [&](const Blackbox& one) { return one.match(step); });
}

bool Behavior::pauses(const GameStep& step, const std::function<bool(const std::string&)>& holds) {
  if (skips(step)) return false;
  const auto breakpoint =
      std::ranges::find_if(pause_breakpoints_, [&](const Breakpoint& one) { return one.match(step); });
  bool pause = breakpoint != pause_breakpoints_.end() && (breakpoint->cond.empty() || holds(breakpoint->cond));
  const bool traps = pause_trapper_ == "all" || pause_trapper_ == "uncaught";
  pause |= traps && step.event == "return" && step.native && step.func.starts_with("__");
  if (pause_pace_ && pause_pace_->program.value_or(step.program) == step.program) {
    pause |= pause_pace_->match(step);
    pause_pace_->call_depth = step.depth - pause_pace_->depth;
    pause_pace_->prev_event = step.event;
  }
  if (pause) end_pace();
  return pause;
}

std::optional<int> Behavior::program_of_pace() const { return pause_pace_ ? pause_pace_->program : std::nullopt; }

std::string Behavior::Breakpoint::to_string() const {
  std::string items = "event=" + event;
  if (!file.empty()) items += " file=@" + file + " line=" + std::to_string(line);
  if (!func.empty()) items += " func=" + func;
  if (!name.empty()) items += " name=" + name;
  if (!cond.empty()) items += " cond=" + json(cond).dump(-1, ' ', false, json::error_handler_t::replace);
  return "<Breakpoint " + items + ">";
}

std::string Behavior::to_string() const {
  std::string out = "<Behavior>\n";
  const auto add = [&](const std::string& line) { out += "    " + line + '\n'; };
  if (!skip_situation_.empty()) add("<Situation state=" + skip_situation_ + ">");
  for (const Blackbox& one : skip_blackboxes_)
    add("<Blackbox file=@" + one.file + " start_line=" + std::to_string(one.start_line) +
        " end_line=" + std::to_string(one.end_line) + ">");
  for (const Breakpoint& one : pause_breakpoints_) add(one.to_string());
  if (!pause_trapper_.empty()) add("<Trapper state=" + pause_trapper_ + ">");
  if (pause_pace_)
    add("<Pace step_type=" + pause_pace_->step_type + " call_depth=" + std::to_string(pause_pace_->call_depth) +
        " prev_step.event=" + pause_pace_->prev_event + ">");
  return out + "</Behavior>";
}
