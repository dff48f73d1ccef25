// Plays the real game by text, on a virtual clock and a virtual screen: docs/drive.md.
#include <SDL.h>
#include <sys/types.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <functional>
#include <iostream>
#include <map>
#include <set>
#include <sstream>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/sound.h"
#include "engine/stage.h"
#include "game/codes.h"
#include "game/game.h"
#include "game/hero/attributes.h"
#include "runtime/line.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/world.h"
#include "tools/drive/script.h"
#include "tools/tool.h"
#include "tools/updater/gamedata.h"

namespace fs = std::filesystem;
constexpr std::int64_t first_second = 1'700'000'000;

struct Failure : std::runtime_error {
  using std::runtime_error::runtime_error;
};

static char** arguments;

class Driver {
 public:
  Driver(Script script, std::int64_t second, bool failed)
      : script_(std::move(script)), failed_(failed), jumped_(second - first_second) {
    game_clock.seconds = second;
    show_error = on_fault = [this](const std::string& message) { shown_error_ = message; };
    on_event = [this](const std::string& name, const List& arguments) {
      if (const auto at = events_.find(name); at != events_.end()) at->second.emplace_back(arguments);
      if (name == awaited_) awaited_.clear();
    };
    on_sound = [this](std::uint32_t id) { sounds_.emplace_back(id); };
  }

  bool play() {
    for (Script::Line line; script_.next(line);) {
      std::vector<std::string> words;
      try {
        words = words_of(line.text);
        if (words.empty()) continue;
        if (words[0] != "bare" && !game_) begin(false);
        run(words);
      } catch (const std::exception& wrong) {
        failed_ = true;
        const std::string what = wrong.what();  // below the first line stand the calls that led to it
        std::cout << "error: " << what.substr(0, what.find('\n')) << std::endl;
        std::cerr << line.place << ": " << line.text << ": " << what << std::endl;
        if (!game_) return false;
      }
    }
    return !failed_;
  }

 private:
  using Words = std::vector<std::string>;

  void begin(bool bare) {
    take_gamedata();
    game_ = std::make_unique<Game>();
    if (bare) do_fake({"call_title"});
    game_->start();
    start_tools();
    frame();
    if (!bare) return;
    do_fake({"call_title", "off"});
    ::call("通用_卡片入库");  // the cards come with each load
  }

  // An expectation speaks of the command before it and prints nothing; every other command prints its result.
  void run(const Words& words) {
    if (words[0] == "=" || words[0] == "~") return expect(words);
    do_it(words);
    std::cout << result_.shown() << std::endl;
  }
  void do_it(const Words& words) {
    result_ = Value();
    const auto order = std::ranges::find(orders(), words.empty() ? "" : words[0], &Order::name);
    if (order == orders().end()) throw Failure("there is no command " + (words.empty() ? "" : words[0]));
    if (words.size() - 1 < order->least()) throw Failure(words[0] + " needs " + order->with);
    (this->*order->does)(Words(words.begin() + 1, words.end()));
    if (!shown_error_.empty()) throw Failure(std::exchange(shown_error_, ""));
  }
  // Does the rest of the line, which must go wrong.
  void do_fails(const Words& w) {
    try {
      do_it(w);
    } catch (const std::exception& wrong) {
      const std::string what = wrong.what();
      result_ = what.substr(0, what.find('\n'));
      return;
    }
    throw Failure("nothing went wrong: " + result_.shown());
  }

  void do_times(const Words& w) {
    for (double n = number_in(w.at(0)); n > 0; --n)
      for (std::size_t i = 1; i < w.size(); ++i) do_it(words_of(value_of(w[i]).text()));
  }

  void expect(const Words& words) {
    if (words.size() != 2) throw Failure("an expectation has one value");
    const Value wanted = words[0] == "=" ? meant(words[1], result_.kind()) : value_of(words[1]);
    const bool met = words[0] == "=" ? result_ == wanted : result_.shown().find(wanted.text()) != std::string::npos;
    if (!met) throw Failure("was " + result_.shown());
  }

  static double number_in(const std::string& word) {
    const Value value = value_of(word);
    if (value.kind() != Value::Kind::number) throw Failure(word + " is no number");
    return value.number();
  }

  // A name stands for its record where a number belongs.
  static Value meant(const std::string& word, Value::Kind kind) {
    const Value value = value_of(word);
    return kind == Value::Kind::number && value.kind() == Value::Kind::text ? Value(record_called(word)) : value;
  }

  void frame() {
    game_clock.step();
    game_clock.seconds = first_second + jumped_ + static_cast<std::int64_t>(game_clock.now / 1000);
    game_->step();
    serve_tools();
    if (begins_anew) do_restart({});
  }

  void until(const std::function<bool()>& met, double most, const std::string& what) {
    for (const double end = game_clock.now + most; !met(); frame())
      if (game_clock.now > end) throw Failure("waited in vain for " + what);
  }

  // ---- Time
  void do_frame(const Words& w) {
    for (double n = w.empty() ? 1 : number_in(w[0]); n > 0; --n) frame();
  }
  void do_run(const Words& w) {
    for (const double end = game_clock.now + number_in(w.at(0)); game_clock.now < end;) frame();
  }
  void do_until(const Words& w) {
    if (w.at(0) == "over")
      return until([this] { return over(); }, w.size() > 1 ? number_in(w[1]) : 10000,
                   "the story to end: a speech waits for `read`, a question for `choose`");
    const std::string &what = w.at(0), &name = w.at(1);
    const double most = w.size() > 2 ? number_in(w[2]) : 10000;
    if (what == "shown") return until([&] { return shown(name); }, most, name);
    if (what == "gone") return until([&] { return !shown(name); }, most, name + " to go");
    if (what != "event") throw Failure("until waits for shown, gone, event or over");
    awaited_ = name;
    until([this] { return awaited_.empty(); }, most, name);
  }
  bool over() const { return stories_rest() && (!answer_ || *answer_); }
  static bool shown(const std::string& path) {
    const std::size_t end = std::min(path.find('/'), path.size());
    const Node* node = stage.get(path.substr(0, end));
    if (node && end < path.size()) node = node->find(path.substr(end + 1));
    if (!node) return false;
    while (node && node->visible) node = node->parent();
    return !node;
  }
  void do_clock(const Words& w) {
    jumped_ = std::int64_t(number_in(w.at(0))) - first_second - static_cast<std::int64_t>(game_clock.now / 1000);
    frame();
  }
  void do_seed(const Words& w) { seed_random(std::uint32_t(std::int64_t(number_in(w.at(0))))); }

  // ---- Commands and records
  // A story that is over, by defeat or a load, gives nothing.
  struct Ended {
    std::optional<Value>& answer;
    ~Ended() {
      if (!answer) answer.emplace();
    }
  };
  void do_start(const Words& w) {
    begin_call(w);
    frame();
  }
  void do_call(const Words& w) {
    const std::string program = begin_call(w);
    // Whoever waits for an event through a whole frame waits for the player.
    constexpr double an_hour = 3'600'000;
    int waited = 0;
    const auto rests = [&] { return (waited = awaits_event(program) ? waited + 1 : 0) == 2; };
    until([&] { return *answer_ || !shown_error_.empty() || rests(); }, an_hour, w[0] + " to end");
    result_ = *answer_ ? **answer_ : Value("waiting");
  }
  std::string begin_call(const Words& w) {
    if (!AnyCommand::called(w.at(0))) throw Failure("no command is called " + w[0]);
    std::vector<Value> arguments;
    for (std::size_t i = 1; i < w.size(); ++i) arguments.push_back(value_of(w[i]));
    auto answer = std::make_shared<std::optional<Value>>();
    const std::string program = "drive calls " + std::to_string(++calls_);  // an earlier one may still wait
    List command{w[0]};
    command.insert(command.end(), arguments.begin(), arguments.end());
    run_program(
        program,
        [name = w[0], arguments, answer] {
          const Ended ended{*answer};
          *answer = ::call(name, arguments);
        },
        std::move(command));
    answer_ = answer;
    return program;
  }
  void do_result(const Words&) {
    if (!answer_ || !*answer_) throw Failure("it is still waiting");
    result_ = **answer_;
  }
  void do_get(const Words& w) {
    const Rec asked = record_called(w.at(0));
    result_ = asked[asked.field_called(w.at(1))];
  }
  void do_set(const Words& w) {
    const Rec asked = record_called(w.at(0));
    const Field field = asked.field_called(w.at(1));
    const Table& table = *row_of(asked.id).table;
    asked.set(field, meant(w.at(2), table.kinds[table.column_of(field)].value_kind()));
  }
  void do_spy(const Words& w) {
    if (w.at(0) == "event") events_[w.at(1)];
    else if (w[0] == "sounds") sounds_.clear();
    else watch(w[0]).record = true;
  }
  void do_spied(const Words& w) {
    List seen;
    if (w.at(0) == "event") seen.swap(events_[w.at(1)]);
    else if (w[0] == "sounds") seen.swap(sounds_);
    else
      for (List& arguments : std::exchange(watch(w[0]).calls, {})) seen.emplace_back(std::move(arguments));
    result_ = std::move(seen);
  }
  void do_fake(const Words& w) {
    const bool exists = AnyCommand::called(w.at(0)) || watch_on(w[0]);
    Watch& faked = exists ? watch(w[0]) : watches.emplace_back(w[0], Watch{}).second;  // nobody has written it yet
    faked.answer = w.size() < 2 || w[1] != "off";
    faked.result = w.size() > 1 ? value_of(w[1]) : Value();
  }
  void do_battles(const Words& w) {
    battles_.end_so(0);
    if (w.at(0) == "fought") return do_fake({"call_battle", "off"});
    if (w[0] != "won" && w[0] != "lost") throw Failure("battles are won, lost or fought");
    do_fake({"call_battle"});
    battles_.end_so(w[0] == "won" ? 1 : 2);
  }
  // A new hero and a load forget how the last battle ended, so each is told anew.
  class Battles : public Onlooker {
   public:
    ~Battles() { end_so(0); }
    void end_so(int result) {
      result_ = result;
      std::erase(onlookers, this);
      if (result != 0) onlookers.push_back(this);
    }

   private:
    void called(const Frame& frame) override {
      if (frame.command.name() == "call_battle") hero.set(战斗结果, result_);
    }
    void returned(const Frame&, bool) override {}
    int result_ = 0;
  };
  static Watch& watch(const std::string& command) {
    if (Watch* found = watch_on(command)) return *found;
    if (!AnyCommand::called(command)) throw Failure("no command is called " + command);
    return watches.emplace_back(command, Watch{}).second;
  }

  // ---- The screen
  static Node& node(const std::string& path) {
    const std::size_t slash = path.find('/');
    Node* screen = stage.get(path.substr(0, slash));
    if (!screen) throw Failure(path.substr(0, slash) + " is not shown");
    return slash == std::string::npos ? *screen : screen->at(path.substr(slash + 1));
  }
  void do_screens(const Words&) {
    List names;
    for (const auto& screen : stage.screens())
      names.emplace_back(screen->visible ? screen->name : screen->name + " (hidden)");
    result_ = std::move(names);
  }
  static std::string tree_of(const Node& node, int depth) {
    std::string out = std::string(std::size_t(depth) * 2, ' ') + node.name + (node.visible ? "" : " (hidden)") +
                      (node.text().empty() ? "" : " \"" + node.text() + '"') + '\n';
    for (const auto& child : node.children()) out += tree_of(*child, depth + 1);
    return out;
  }
  void do_tree(const Words& w) { result_ = tree_of(node(w.at(0)), 0); }
  // A button shows its label.
  void do_text(const Words& w) {
    const Node& shown = node(w.at(0));
    const Node* label = shown.kind == Node::Kind::text ? &shown : shown.child("text");
    result_ = (label ? *label : shown).text();
  }
  void do_prop(const Words& w) {
    const std::string value = node(w.at(0)).get(w.at(1));
    result_ = w[1] == "text" || w[1] == "align" ? Value(value) : value_of(value);
  }

  std::pair<double, double> place_of(Node& node) {
    for (const Node* at = &node; at; at = at->parent())
      if (!at->visible) throw Failure(node.name + " can't be clicked: " + at->name + " is hidden");
    double x = (0.5 - node.pivot_x) * node.width(), y = (0.5 - node.pivot_y) * node.height();
    node.to_stage().apply(x, y);
    if (std::abs(x) > view_width / 2.0) throw Failure(node.name + " can't be clicked: it is beyond the picture's edge");
    return {x, y};
  }
  using Deeds = std::initializer_list<Input::Kind>;
  static constexpr Deeds click_ = {Input::Kind::press, Input::Kind::release};
  static constexpr Deeds right_click_ = {Input::Kind::right_press, Input::Kind::right_release};

  // Whoever clicks has seen what is there.
  void mouse(std::pair<double, double> place, Deeds deeds) {
    const auto [x, y] = place;
    game_->take({.kind = Input::Kind::move, .x = x, .y = y});
    if (deeds.size() > 0) until([] { return stage.ready(); }, 1000, "what is there to stay");
    for (const Input::Kind kind : deeds) game_->take({.kind = kind, .x = x, .y = y});
    frame();
  }
  // A player waits for what he wants to click.
  void mouse(const std::function<Node&()>& target, Deeds deeds) {
    for (const double end = game_clock.now + 10000;; frame()) try {
        return mouse(place_of(target()), deeds);
      } catch (const std::exception&) {
        if (game_clock.now > end) throw;
      }
  }
  void do_click(const Words& w) {
    mouse([&]() -> Node& { return node(w.at(0)); }, click_);
  }
  static Node& on_the_map(const std::string& name) {
    for (const auto& place : node("v_citymap_system_map/城市").children())
      if (place->at("名称").text() == name) return place->at("按钮");
    throw Failure(name + " is not on this map");
  }
  void do_visit(const Words& w) {
    mouse([&]() -> Node& { return on_the_map(w.at(0)); }, click_);
  }
  void do_rclick(const Words& w) {
    mouse([&]() -> Node& { return node(w.at(0)); }, right_click_);
  }
  void do_hover(const Words& w) {
    mouse([&]() -> Node& { return node(w.at(0)); }, {});
  }
  void do_key(const Words& w) {
    const std::string key = w.at(0).substr(w[0].starts_with("Ctrl+") ? 5 : 0);
    if (SDL_GetKeyName(SDL_GetKeyFromName(key.c_str())) != key) throw Failure("no key is called " + key);
    game_->take({.kind = Input::Kind::key, .text = w.at(0)});
    frame();
  }
  // Without the quotes, and a number as it stands there.
  static std::string text_of(const std::string& word) {
    const Value value = value_of(word);
    return value.kind() == Value::Kind::text ? value.text() : word;
  }
  void do_type(const Words& w) {
    do_click(w);
    if (!stage.focus()) throw Failure(w[0] + " takes no text");
    game_->take({.kind = Input::Kind::text, .text = text_of(w.at(1))});
    frame();
  }
  void do_shot(const Words& w) {
    const double scale = w.size() > 1 ? number_in(w[1]) : 1;
    if (const std::string why = game_->draw(scale).write_png(w.at(0)); !why.empty()) throw Failure(why);
  }

  // ---- Talk: clicks like a player's

  struct Page {
    const char *screen, *text;
  };
  // The speech or page on top, if the player has nothing to choose just now.
  static const Page* page_on_top() {
    static constexpr Page pages[] = {{"v_dialogue_system_story", "移动/文字"},
                                     {"v_dialogue_system_story1", "移动/文字"},
                                     {"v_dialogue_system_story3", "移动/对话框/文字"},
                                     {"v_talk", "移动/文字"},
                                     {"v_story", "文本"}};
    const auto& screens = stage.screens();
    for (auto at = screens.rbegin(); at != screens.rend(); ++at) {
      if (!(*at)->visible || (*at)->name.starts_with("v_prompt1")) continue;
      for (const Page& page : pages)
        if ((*at)->name == page.screen) return &page;
      return nullptr;
    }
    return nullptr;
  }
  // The player has something else to do than to read or to look on.
  static bool another_screen() {
    static const std::set<std::string_view> looked_on{"v_citymap_system_map",
                                                      "v_dark",
                                                      "v_movie",
                                                      "v_notices",
                                                      "v_photo",
                                                      "v_photo0",
                                                      "v_prompt1",
                                                      "v_story",
                                                      "v_talk",
                                                      "v_xunbao"};
    return std::ranges::any_of(stage.screens(), [](const auto& screen) {
      return screen->visible && !screen->name.starts_with("v_dialogue") && !looked_on.contains(screen->name);
    });
  }
  // Waits for the story to show its next page; a fade or a film may come between.
  const Page* next_page() {
    for (const double end = game_clock.now + 15000; game_clock.now < end; frame()) {
      if (const Page* page = page_on_top(); page && talk_is_awaited()) return page;
      if (choices_on_top() || over() || another_screen()) return nullptr;
    }
    return nullptr;
  }
  static bool talk_is_awaited() {
    for (const char* event : {"对话1结束", "对话2结束", "对话3结束", "talkover", "叙事结束"})
      if (is_awaited(event)) return true;
    return false;
  }
  static Node* choices_on_top() {
    for (const char* list : {"v_dialogue_system_select", "v_dialogue_system_select1"})
      if (Node* shown = stage.get(list);
          shown && shown->visible && (is_awaited("选择1结束") || is_awaited("选择2结束")))
        return shown;
    return nullptr;
  }
  void do_read(const Words&) {
    List said;
    while (const Page* page = next_page()) {
      said.emplace_back(node(page->screen).at(page->text).text());
      do_run({"250"});  // nobody reads faster
      const std::string shown = said.back().text();
      for (int clicks = 0; clicks < 3; ++clicks) {
        const Page* now = page_on_top();
        if (now != page || !talk_is_awaited() || node(page->screen).at(page->text).text() != shown) break;
        mouse({0, 100}, click_);
      }
    }
    result_ = std::move(said);
  }
  void do_choose(const Words& w) {
    if (!choices_on_top()) do_read({});
    result_ = Value();
    until([] { return choices_on_top(); }, 10000, "something to choose");
    Node& list = *choices_on_top();
    const std::string wanted = text_of(w.at(0));
    for (const auto& row : list.at("选项/mask/content").children())
      if (row->at("text").text().find(wanted) != std::string::npos) return mouse(place_of(*row), click_);
    throw Failure("no answer contains " + wanted);
  }

  // ---- The run
  void do_bare(const Words&) {
    if (game_) throw Failure("bare stands first");
    begin(true);
  }
  // As a player would: the game ends, and a fresh process goes on with the rest of the scene.
  void do_restart(const Words&) {
    game_.reset();
    const std::string from = std::to_string(script_.position()), second = std::to_string(game_clock.seconds);
    ::setenv("MOSHANG_DRIVE_FROM", (from + ' ' + second + ' ' + (failed_ ? "1" : "0")).c_str(), 1);
    ::execv("/proc/self/exe", arguments);
    throw Failure("can't start anew");
  }

  struct Order {
    std::string_view name;
    void (Driver::*does)(const Words&);
    const char *with, *what;

    // How many words it needs: those before the first that may be left out.
    std::size_t least() const {
      std::istringstream words(with);
      std::size_t count = 0;
      for (std::string word; words >> word && word[0] != '[' && word != "|" && word != "...";) ++count;
      return count;
    }
  };
  static const std::vector<Order>& orders() {
    static const std::vector<Order> all{
        {"bare", &Driver::do_bare, "",
         "first line only: without the title, in a new hero's base state, on the map of the land"},
        {"restart", &Driver::do_restart, "",
         "end the program as a player would and start it anew on the same writable area"},
        {"frame", &Driver::do_frame, "[n]", "advance n frames of 1/60 s"},
        {"run", &Driver::do_run, "ms", "advance so much game time"},
        {"until", &Driver::do_until, "over [ms] | shown|gone path [ms] | event name [ms]",
         "advance until no story runs any more, or until it is so; an error after ms (10000)"},
        {"clock", &Driver::do_clock, "seconds", "set the wall clock"},
        {"seed", &Driver::do_seed, "number", "seed every random source"},
        {"call", &Driver::do_call, "command [argument ...]",
         "run it until it returns, or waits for an event through a whole frame: 'waiting'"},
        {"start", &Driver::do_start, "command [argument ...]",
         "the same, but go on with the scene at once: for what the player takes part in"},
        {"result", &Driver::do_result, "", "of the last call that was waiting"},
        {"get", &Driver::do_get, "record field",
         "by their names: hero 银两, 苗人凤 好感, 大还丹 数量; art::, item::, map:: or piece:: before what is called like something else"},
        {"set", &Driver::do_set, "record field value", ""},
        {"visit", &Driver::do_visit, "name", "click the place or person of that name on the map"},
        {"read", &Driver::do_read, "",
         "click on through speeches until there is a choice or another screen, or the story is over; gives what was said"},
        {"choose", &Driver::do_choose, "text",
         "read on to the next choice, and pick the answer that contains the text"},
        {"click", &Driver::do_click, "path",
         "a real click at that node's place as soon as it is there; what lies on top gets it"},
        {"rclick", &Driver::do_rclick, "path", ""},
        {"hover", &Driver::do_hover, "path", ""},
        {"key", &Driver::do_key, "key", ""},
        {"type", &Driver::do_type, "path text", ""},
        {"screens", &Driver::do_screens, "", "the stage from bottom to top"},
        {"tree", &Driver::do_tree, "screen", "its nodes"},
        {"text", &Driver::do_text, "path", "what a node shows"},
        {"prop", &Driver::do_prop, "path attribute", ""},
        {"shot", &Driver::do_shot, "file.png [scale]", "the picture, as in a window so many times as large"},
        {"times", &Driver::do_times, "n order ...", "do them so often; each order is one word: \"visit 闻人闲\""},
        {"spy", &Driver::do_spy, "command | event name | sounds", "record its calls from now on"},
        {"spied", &Driver::do_spied, "command | event name | sounds", "give what was recorded, and forget it"},
        {"fake", &Driver::do_fake, "command [value | off]",
         "from now on it does nothing and gives the value, also when nobody has written it yet"},
        {"battles", &Driver::do_battles, "won|lost|fought",
         "from now on they are over as soon as they begin, and end so; or they are fought again"},
        {"fails", &Driver::do_fails, "order ...", "does it, and it must go wrong; gives the error's first line"}};
    return all;
  }

 public:
  static void explain() {
    for (const Order& order : orders())
      std::cout << order.name << (*order.with ? " " : "") << order.with << (*order.what ? ": " : "") << order.what
                << '\n';
  }

 private:
  Script script_;
  bool failed_;
  std::unique_ptr<Game> game_;
  Value result_;
  std::shared_ptr<std::optional<Value>> answer_;
  int calls_ = 0;
  std::string shown_error_;
  std::map<std::string, List> events_;  // those that are spied on, with their arguments
  std::string awaited_;                 // the event that the scene waits for
  List sounds_;
  Battles battles_;
  std::int64_t jumped_;  // seconds that the wall clock is ahead of the frames
};

// A writable area of its own, gone at the end.
struct WritableArea {
  fs::path folder;
  WritableArea() {
    const char* given = std::getenv("MOSHANG_DRIVE_FROM") ? std::getenv("MOSHANG_DATA") : nullptr;
    std::string made = (fs::temp_directory_path() / "moshang-XXXXXX").string();
    folder = given ? given : ::mkdtemp(made.data());
    ::setenv("MOSHANG_DATA", folder.c_str(), 1);
  }
  ~WritableArea() {
    std::error_code ignored;
    fs::remove_all(folder, ignored);
  }
};

int main(int argc, char** argv) try {
  arguments = argv;
  if (argc == 2 && std::string_view(argv[1]) == "help") return Driver::explain(), 0;
  ::setenv("TZ", "UTC", 1);  // saves tell the local time
  const WritableArea area;
  std::size_t from = 0;
  std::int64_t second = first_second;
  bool failed = false;
  if (const char* rest = std::getenv("MOSHANG_DRIVE_FROM")) std::istringstream(rest) >> from >> second >> failed;
  return Driver(Script({argv + 1, argv + argc}, from), second, failed).play() ? 0 : 1;
} catch (const std::exception& wrong) {
  std::cerr << wrong.what() << '\n';
  return 1;
}
