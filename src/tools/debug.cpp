// The front end of the debugger: waits for a game on this machine and takes orders about it. docs/debugger.md
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>
#include <iomanip>
#include <iostream>
#include <nlohmann/json.hpp>
#include <optional>
#include <sstream>

#include "tools/debugger/packets.h"

namespace fs = std::filesystem;
using nlohmann::json;

// Thrown when an order can't be carried out as typed. obey catches this type alone and prints its
// text, so the session goes on; anything else an order throws passes through to main and ends the
// program.
struct Mistake : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// ---- The sources, as they lie beside the build folder

static const fs::path& project() {
  // The link leads to the running program, so /x/build/debug gives /x. The working directory plays
  // no part, and the static is computed once.
  static const fs::path root = fs::canonical("/proc/self/exe").parent_path().parent_path();
  return root;
}

// Line n of the source lies at index n - 1. A file that can't be opened gives an empty vector
// instead of an error, so callers check the range before they index. It is read anew at each call.
static std::vector<std::string> lines_of(const std::string& source) {
  std::ifstream file(project() / source);
  std::vector<std::string> lines;
  for (std::string line; std::getline(file, line);) lines.push_back(line);
  return lines;
}

static std::string trimmed(const std::string& text) {
  const std::size_t from = text.find_first_not_of(" \t"), to = text.find_last_not_of(" \t\r");
  return from == std::string::npos ? "" : text.substr(from, to - from + 1);
}

// The paths are relative to the project, such as src/tools/debug.cpp, the form that lines_of takes
// and that goes to the game behind an "@". Their order is whatever the directory walk yields.
static std::vector<std::string> sources() {
  std::vector<std::string> all;
  for (const auto& entry : fs::recursive_directory_iterator(project() / "src"))
    if (entry.path().extension() == ".cpp") all.push_back(fs::relative(entry.path(), project()));
  return all;
}

// What was meant, if it can only be one.
static std::string only_one(const std::vector<std::string>& found, const std::string& wanted) {
  // No match and several matches both throw, so a caller that gets a value back has the single
  // candidate. At most eight candidates are named.
  if (found.empty()) throw Mistake("there is no " + wanted);
  if (found.size() == 1) return found[0];
  std::string all;
  for (std::size_t i = 0; i < std::min<std::size_t>(found.size(), 8); ++i) all += "\n  " + found[i];
  throw Mistake("which one?" + all);
}

// "storytellers.cpp" is enough.
static std::string source_called(const std::string& end) {
  // The slash put before both sides makes the match begin at a whole path part: "debug.cpp" finds
  // src/tools/debug.cpp but would not find src/mydebug.cpp. The full path from src on matches too.
  std::vector<std::string> found;
  for (const std::string& source : sources())
    if (("/" + source).ends_with("/" + end)) found.push_back(source);
  return only_one(found, "source " + end);
}

// Where a story begins; a part of its name is enough.
static json start_of_story(const std::string& wanted) {
  const std::string begin = "SCENE(\"";
  std::vector<std::string> names;
  // Both stay null until something matches. An exact name wins over partial ones, so a story whose
  // name is also part of a longer name can still be chosen.
  json exact, last;
  for (const std::string& source : sources()) {
    const std::vector<std::string> lines = lines_of(source);
    for (std::size_t i = 0; i < lines.size(); ++i) {
      if (!lines[i].starts_with(begin)) continue;
      // For SCENE("abc") the name starts at 7 and the closing quote stands at 10, so three
      // characters are taken.
      const std::string name = lines[i].substr(begin.size(), lines[i].find('"', begin.size()) - begin.size());
      if (name.find(wanted) == std::string::npos) continue;
      names.push_back(name);
      // The index counts from 0 and the game's lines from 1, hence i + 1.
      last = {{"event", "call"}, {"file", "@" + source}, {"line", i + 1}, {"func", name}};
      if (name == wanted) exact = last;
    }
  }
  // Called for its exception alone. If it returns, there was one partial match, and last holds
  // just that one.
  if (exact.is_null()) only_one(names, "story " + wanted + ", and a place is written as storytellers.cpp:43");
  return exact.is_null() ? last : exact;
}

static std::string short_place(const json& at) {
  const std::string file = at.value("file", "");
  return file.substr(file.rfind('/') + 1) + ':' + std::to_string(at.value("line", 0));
}

// ---- Values, as the game describes them

class Shown {
 public:
  // The text is finished within the constructor. refs_ merely points into the description, which
  // therefore has to live that long; the callers take text from a temporary at once.
  explicit Shown(const json& description) : refs_(description.at("refs")) { text = node(description.at("root"), true); }
  std::string text;

 private:
  // Only what was asked for is opened; the rest bears a name that can be asked for.
  std::string node(const json& one, bool open) {
    // A value is either a literal or a reference whose arg is a key into refs_. Children are
    // rendered with open false, so below the root the recursion goes on through nameless tables
    // and stops at named ones.
    const std::string tag = one.value("tag", "");
    const json arg = one.value("arg", json());
    // Strings come out quoted. Bytes that are not valid UTF-8 are replaced, because dump would
    // otherwise throw, and listen would take that for the game leaving.
    if (tag == "literal")
      return arg.is_null()     ? "nil"
             : arg.is_number() ? number(arg)
                               : arg.dump(-1, ' ', false, json::error_handler_t::replace);
    const std::string name = arg.get<std::string>();
    const bool nameless = name.starts_with("list ") || name.starts_with("entry ");
    // What stays closed is shown by its name, or by dots if the name would mean nothing to the
    // user.
    if (tag != "reference" || !(open || nameless) || !refs_.contains(name)) return nameless ? "…" : name;
    std::string inner;
    const json& items = refs_.at(name).at("items");
    for (const json& item : items) {
      inner += inner.empty() ? "" : ", ";
      // A list shows its values without keys. Elsewhere string keys stand without quotes, and
      // other keys are dumped as JSON.
      if (!name.starts_with("list "))
        inner += item.at("key").at("arg").is_string() ? item["key"]["arg"].get<std::string>() + ": "
                                                      : item["key"]["arg"].dump() + ": ";
      inner += node(item.at("value"), false);
    }
    // Three shapes result: [1, 2] for a list, {x: 1} for an entry, and hero {x: 1} for a table
    // with a name of its own.
    return name.starts_with("list ") ? '[' + inner + ']' : (nameless ? "" : name + ' ') + '{' + inner + '}';
  }
  static std::string number(const json& value) {
    std::ostringstream out;
    // Fifteen significant digits keep 0.1 from showing its binary tail, and a whole number such as
    // 42.0 prints as 42.
    out << std::setprecision(15) << value.get<double>();
    return out.str();
  }
  const json& refs_;
};

// ---- The talk with game and user

class FrontEnd {
 public:
  explicit FrontEnd(int port) : door_(listen_here(port)) {}

  void run() {
    say("Waiting on port " + std::to_string(port_of(door_)) +
        ". A game comes here with \"debugger\": {} in its save/config/config.json. `help` tells the orders.");
    while (!leaving_) {
      prompt();
      // The second slot watches the door while no game is here and the game's socket afterwards,
      // so one game is served at a time. With a game the wait ends after 100 ms at the latest, so
      // that listen runs even when nothing arrives; without one it lasts until something happens.
      std::array<pollfd, 2> ready{{{STDIN_FILENO, POLLIN, 0}, {game_ ? game_->socket() : door_, POLLIN, 0}}};
      ::poll(ready.data(), ready.size(), game_ ? 100 : -1);
      if (ready[0].revents) read_orders();
      // The slot still means the door here, since read_orders neither lets a game in nor drops
      // one.
      if (ready[1].revents && !game_) let_in();
      if (game_) listen();
    }
  }

 private:
  using Words = const std::string&;

  // ---- The game
  void let_in() { game_.emplace(Packets::Accepted{::accept4(door_, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC)}); }
  // Whatever is thrown while serving or taking a message counts as the end of this game, not of
  // the program.
  void listen() try {
    // Once more after each answer, so that it leaves at once.
    for (std::vector<json> commands; !(commands = game_->serve()).empty();)
      for (const json& command : commands) take(command);
  } catch (const std::exception& why) {
    // Breakpoints, skipped sources and watches are kept and serve the next game. held_ has to
    // fall, or orders would still work on the stacks of the game that left.
    say(std::string("The game has left: ") + why.what());
    game_.reset();
    held_ = false;
  }
  // A command is an array: its kind first, then for a message an object with method and perhaps
  // params. Methods not named here are passed over in silence.
  void take(const json& command) {
    if (command[0] == "handshake") game_->send(json::array({"handshaked"}));
    if (command[0] != "message") return;
    const std::string method = command.at(1).at("method");
    const json params = command[1].value("params", json());
    if (method == "sessionPrepare") greet();
    if (method == "executePaused") show_hold(params);
    if (method == "consoleApi") show_written(params);
    if (method == "stackWatch" || method == "repl") show_answer(params);
    if (method == "stackScope")
      for (const auto& [name, value] : params.at("value").items()) say(name + " = " + Shown(value).text);
  }
  // The lists are sent whole, because orders given before the game came changed them here while
  // tell had nobody to send to.
  void greet() {
    say("The game is here.");
    tell("behavior.setSkipSituation");
    tell("behavior.setPauseTrapper", {{"state", "all"}});
    tell("session.prepareInfo", {{"blackboxes", blackboxes_}, {"breakpoints", breakpoints_}});
  }
  // Without a game the message is dropped, so callers may change their own state first and tell
  // afterwards. Default params are null, and the record then has no params member.
  void tell(const std::string& method, const json& params = {}) {
    json record = {{"method", method}};
    if (!params.is_null()) record["params"] = params;
    if (game_) game_->send({"message", record});
  }

  // What belongs to a group stands further to the right.
  void show_written(const json& params) {
    const std::string type = params.at("type");
    // The floor at 0 matters when a group ends that was never seen to begin; a negative count
    // would become a huge width below.
    if (type == "endGroup") groups_ = std::max(0, groups_ - 1);
    if (type == "endGroup" || type == "clear") return;
    const bool begins_group = type.starts_with("startGroup");
    std::string line = begins_group ? "" : type + ':';
    for (const json& value : params.at("value")) line += (line.empty() ? "" : " ") + Shown(value).text;
    say(std::string(2 * std::size_t(groups_), ' ') + line);
    // Raised after printing, so the group's title stands at the outer depth and what follows
    // stands two spaces further in.
    groups_ += begins_group;
  }

  // The state is set before anything is shown, since list and watch below depend on held_, level_
  // and stacks_. Level 1 is the first entry of stacks_, and each new hold goes back to it.
  void show_hold(const json& params) {
    const json& step = params.at("step");
    held_ = true;
    level_ = 1;
    stacks_ = params.at("stacks");
    const std::string event = step.at("event");
    std::string func = step.at("func");
    // A function name with two leading underscores is taken as the mark of an error; the function
    // to show then comes from the top of the stack.
    const bool by_error = func.starts_with("__");
    if (by_error) func = stacks_.at(0).at("func");
    const std::string how = by_error            ? "an error in "
                            : event == "probe"  ? "event " + step.value("name", "") + " in "
                            : event == "return" ? "the end of "
                                                : "";
    say("held in " + how + func + ", " + line_at(step));
    // The surrounding lines are listed when the function differs from that of the last hold, so
    // stepping within one function prints a single line each time. The empty watch asks for the
    // watched expressions again; their answers arrive later as messages.
    if (std::exchange(last_func_, func) != func) list("");
    watch("");
  }
  // substr(1) drops the "@" before the path. If the line lies outside the file, or the file can't
  // be read, the place is given without its text.
  std::string line_at(const json& place) {
    const std::vector<std::string> lines = lines_of(place.value("file", "@").substr(1));
    const std::size_t line = place.value("line", 0u);
    return short_place(place) + (line >= 1 && line <= lines.size() ? ": " + trimmed(lines[line - 1]) : "");
  }
  void show_answer(const json& params) {
    // With an error the root's arg is the message itself and is printed bare, where Shown would
    // quote it as a string.
    const std::string value = params.at("error") == true ? params.at("value").at("root").at("arg").get<std::string>()
                                                         : Shown(params.at("value")).text;
    // parrot is the expression that ask sent along. It tells which watch an answer belongs to.
    say(params.contains("parrot") ? params["parrot"].get<std::string>() + " = " + value : value);
  }

  // ---- The user
  void prompt() {
    // The loop comes round every 100 ms, so a prompt is due only after something was said. Input
    // from a pipe gets none.
    if (std::exchange(said_, false) && ::isatty(STDIN_FILENO)) std::cout << "> ", prompted_ = true;
    std::cout << std::flush;
  }
  void say(const std::string& text) {
    // The carriage return goes back over a waiting "> ", so the text overwrites it.
    std::cout << (std::exchange(prompted_, false) ? "\r" : "") << text << '\n';
    said_ = true;
  }
  // One read may bring half a line or several. Whole lines are obeyed in turn and the rest waits
  // in typed_ for the next read. End of input or a read error ends the session, and after quit the
  // remaining lines are left alone.
  void read_orders() {
    std::array<char, 4096> some;
    const ssize_t got = ::read(STDIN_FILENO, some.data(), some.size());
    leaving_ = got <= 0;
    prompted_ = false;
    if (got > 0) typed_.append(some.data(), std::size_t(got));
    for (std::size_t end; !leaving_ && (end = typed_.find('\n')) != std::string::npos; typed_.erase(0, end + 1))
      obey(trimmed(typed_.substr(0, end)));
  }
  void obey(std::string line) try {
    said_ = true;
    // An empty line repeats the last order if that was one of the steps; any other order clears
    // again_, and then an empty line does nothing.
    if (line.empty()) line = again_;
    if (line.empty()) return;
    const std::size_t blank = std::min(line.find(' '), line.size());
    const std::string word = line.substr(0, blank);
    // The first match in the table wins, so its order decides what an abbreviation means: "o" is
    // over, "wh" is where, and what needs "wha".
    const auto order = std::ranges::find_if(orders(), [&](const Order& one) { return one.name.starts_with(word); });
    if (order == orders().end()) throw Mistake("there is no order " + word + "; `help` tells them");
    again_ = order->repeats ? order->name : "";
    (this->*order->does)(trimmed(line.substr(blank)));
  } catch (const Mistake& mistake) { say(mistake.what()); }

  void needs_hold() const {
    if (!held_)
      throw Mistake("the game runs: `hold` stops it at the next line of a story, `break` at a line of your choice");
  }
  void go(Words) {
    needs_hold();
    // Lowered at once, not when the game confirms, so a second step is refused until the next
    // executePaused arrives.
    held_ = false;
    tell("behavior.executeResume");
  }
  // The pace is sent before the game resumes, so that it is known when the game runs on. The check
  // comes first, so a refused step sends nothing.
  void step(const std::string& type) {
    needs_hold();
    tell("behavior.setPausePace", {{"step_type", type}});
    go("");
  }
  void over(Words) { step("over"); }
  void into(Words) { step("into"); }
  void out(Words) { step("out"); }
  void hold(Words) {
    if (held_) throw Mistake("it is held already");
    tell("behavior.setPausePace", {{"step_type", "into"}});
  }

  void set_break(Words what) {
    if (what.empty()) return list_breaks();
    // "debug.cpp:43 if x > 1" splits at 12: the place is "debug.cpp:43", and the condition starts
    // four characters later. Without " if " the place is the whole text.
    const std::size_t when = what.find(" if ");
    const std::string place = trimmed(what.substr(0, when)), event = "event ";
    const std::size_t colon = place.rfind(':');
    json made;
    // Events are tested first, so their names may contain a colon. Otherwise a colon means source
    // and line, and its absence a story.
    if (place.starts_with(event)) made = {{"event", "probe"}, {"name", trimmed(place.substr(event.size()))}};
    else if (colon == std::string::npos) made = start_of_story(place);
    else
      made = {{"event", "line"},
              {"file", "@" + source_called(place.substr(0, colon))},
              {"line", std::atoi(place.c_str() + colon + 1)}};
    if (when != std::string::npos) made["cond"] = trimmed(what.substr(when + 4));
    breakpoints_.push_back(made);
    // The complete list goes out after each change, here as in forget.
    tell("behavior.setPauseBreakpoints", breakpoints_);
    list_breaks();
  }
  // The numbers are positions counted from 1, the ones forget takes. They move up when an earlier
  // breakpoint is forgotten.
  void list_breaks() {
    int number = 0;
    for (const json& one : breakpoints_)
      say(std::to_string(++number) + "  " +
          (one["event"] == "probe" ? "event " + one["name"].get<std::string>() : line_at(one)) +
          (one.contains("cond") ? "  if " + one["cond"].get<std::string>() : ""));
  }
  void forget(Words number) {
    // Without a number the watches go as well. Text that is no number reads as 0 and is refused,
    // and a negative number becomes too large to pass the range check.
    if (number.empty()) breakpoints_ = json::array(), watches_.clear();
    else if (const std::size_t one = std::size_t(std::atoi(number.c_str())); one >= 1 && one <= breakpoints_.size())
      breakpoints_.erase(one - 1);
    else throw Mistake("`break` tells the numbers");
    tell("behavior.setPauseBreakpoints", breakpoints_);
    list_breaks();
  }
  void skip(Words source) {
    if (source.empty()) blackboxes_ = json::array();
    else blackboxes_.push_back({{"file", "@" + source_called(source)}, {"start_line", 0}, {"end_line", 0}});
    tell("behavior.setSkipBlackBoxes", blackboxes_);
  }

  void where(Words number) {
    needs_hold();
    // The choice holds for what, watch and list until the next hold. A number out of range leaves
    // it as it was, and the calls are still listed.
    if (const int level = std::atoi(number.c_str()); level >= 1 && level <= int(stacks_.size())) level_ = level;
    for (int level = 1; level <= int(stacks_.size()); ++level) {
      const json& call = stacks_[std::size_t(level - 1)];
      say((level == level_ ? "> " : "  ") + std::to_string(level) + "  " + call["func"].get<std::string>() + "  " +
          line_at(call));
    }
  }
  // The answer is not awaited; it comes through take to show_answer. A held game is asked by
  // another method than a running one.
  void ask(const std::string& code, bool named) {
    json query = {{"code", code}, {"level", level_}};
    if (named) query["parrot"] = code;
    tell(held_ ? "behavior.queryWatch" : "behavior.queryRepl", query);
  }
  void what(Words code) {
    // Checked here because tell would drop the question without a word.
    if (!game_) throw Mistake("no game is here yet");
    if (!code.empty()) return ask(code, false);
    needs_hold();
    tell("behavior.queryScope", {{"level", level_}, {"type", "locals"}});
  }
  // A new expression is added and then all of them are asked, not just the new one. Without a game
  // they are kept for later.
  void watch(Words code) {
    if (!code.empty()) watches_.push_back(code);
    if (game_)
      for (const std::string& one : watches_) ask(one, true);
  }
  void list(Words around) {
    needs_hold();
    const json& place = stacks_.at(std::size_t(level_ - 1));
    const std::vector<std::string> lines = lines_of(place.at("file").get<std::string>().substr(1));
    // Up to eleven lines are shown: around 43, those from 38 to 48, cut off at the ends of the
    // file. The ">" stays with the current line even when another part is listed.
    const int now = place.at("line"), middle = around.empty() ? now : std::atoi(around.c_str());
    for (int line = std::max(1, middle - 5); line <= std::min(int(lines.size()), middle + 5); ++line) {
      std::ostringstream out;
      out << (line == now ? ">" : " ") << std::setw(4) << line << "  " << lines[std::size_t(line - 1)];
      say(out.str());
    }
  }
  void help(Words) {
    for (const Order& order : orders())
      say("  " + order.name + (order.with.empty() ? "" : " " + order.with) + "\n      " + order.what);
    say("The first letters of an order are enough; an empty line steps again.");
  }
  // The loop in run ends after the present round; no message is sent to the game.
  void quit(Words) { leaving_ = true; }

  // with is empty for an order that takes nothing. repeats marks those that an empty line gives
  // again, without their argument.
  struct Order {
    std::string name, with, what;
    void (FrontEnd::*does)(Words);
    bool repeats = false;
  };
  // obey and help both read this table, so a new order needs just an entry here and its method.
  // Its position matters for abbreviations.
  static const std::vector<Order>& orders() {
    static const std::vector<Order> all{
        {"break", "[place | story | event name] [if expression]",
         "hold there: storytellers.cpp:43, 途径牛家村-算命先生, event 休息", &FrontEnd::set_break},
        {"forget", "[number]", "a breakpoint, or all and what is watched", &FrontEnd::forget},
        {"over", "", "to the next line, over what this one calls", &FrontEnd::over, true},
        {"into", "", "to the first line of what this one calls", &FrontEnd::into, true},
        {"out", "", "back to who called this", &FrontEnd::out, true},
        {"go", "", "let the game go on", &FrontEnd::go},
        {"hold", "", "at the next line of any story", &FrontEnd::hold},
        {"where", "[number]", "the calls that led here; the number chooses the one to look into", &FrontEnd::where},
        {"what", "[expression]", "its value: hero[110] - 1, _1.姓名, misc.时辰; alone: what this call was given",
         &FrontEnd::what},
        {"watch", "[expression]", "tell its value at each hold", &FrontEnd::watch},
        {"list", "[line]", "the lines around", &FrontEnd::list},
        {"skip", "[source]", "never hold in it; alone: skip nothing any more", &FrontEnd::skip},
        {"help", "", "this", &FrontEnd::help},
        {"quit", "", "leave; the game goes on", &FrontEnd::quit}};
    return all;
  }

  int door_;
  // Empty means no game is connected; door_ stays open meanwhile and afterwards.
  std::optional<Packets> game_;
  json breakpoints_ = json::array(), blackboxes_ = json::array(), stacks_;
  std::vector<std::string> watches_;
  std::string typed_, again_, last_func_;
  int level_ = 1, groups_ = 0;
  // said_ starts true so that the first round shows a prompt.
  bool held_ = false, said_ = true, prompted_ = false, leaving_ = false;
};

// Without an argument the default port is used. Exceptions that end the session are printed here
// and give exit code 1.
int main(int argc, char** argv) try {
  FrontEnd(argc > 1 ? std::atoi(argv[1]) : default_port).run();
} catch (const std::exception& wrong) {
  std::cerr << wrong.what() << '\n';
  return 1;
}
