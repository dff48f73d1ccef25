#pragma once
#include <functional>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// One step of the game: a command is about to be called from a line, is entered, returns, or an event is raised.
struct GameStep {
  std::string_view event;  // "line", "call", "return", "probe"
  std::string_view file = {};
  int line = 0;
  std::string_view func = {};
  std::string_view name = {};  // the event's, of a probe
  bool native = false;         // what is no command of the game: an error, the debugger itself
  bool on_held_line = false;   // another command of the line that was held last
  int depth = 0;               // how many commands run
  int program = 0;
  bool in_story = false;
};

// What the front end wants skipped, and where it wants the game held. It sends the records that these rules are made
// of.
class Behavior {
 public:
  void set_skip_situation(const nlohmann::json& record);
  void set_skip_blackboxes(const nlohmann::json& records);
  void set_pause_breakpoints(const nlohmann::json& records);
  void set_pause_trapper(const nlohmann::json& record);
  // One step over, out of or into the calls of this one, in the same program. From nowhere: to the next line of a
  // story.
  void set_pause_pace(const nlohmann::json& record, const GameStep* from);

  // Holds when this command returns.
  void pause_at_return(const GameStep& of);

  // Whether the game is held at this step; a breakpoint's condition is put to `holds`. A pace serves once.
  bool pauses(const GameStep&, const std::function<bool(const std::string& condition)>& holds);

  std::optional<int> program_of_pace() const;
  void end_pace() { pause_pace_.reset(); }

  // A line for each rule, for a reader.
  std::string to_string() const;

 private:
  struct Blackbox {
    std::string file;
    int start_line, end_line;
    bool match(const GameStep&) const;
  };
  struct Breakpoint {
    std::string event, file;
    int line;
    std::string func, name, cond;
    bool match(const GameStep&) const;
    std::string to_string() const;
  };
  struct Pace {
    std::string step_type;
    std::optional<int> program = {};
    int depth = 0;
    int call_depth = 0;  // of the last step, counted from there
    std::string prev_event = "nil";
    bool match(const GameStep&) const;
  };
  bool skips(const GameStep&) const;

  std::string skip_situation_, pause_trapper_;
  std::vector<Blackbox> skip_blackboxes_;
  std::vector<Breakpoint> pause_breakpoints_;
  std::optional<Pace> pause_pace_;
};
