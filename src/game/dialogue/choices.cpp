// The two lists of answers: the upper one numbers its rows and may shuffle them, the lower one shows what is written.
#include <algorithm>
#include <numeric>

#include "engine/clock.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "engine/widgets/scrollview.h"
#include "game/dialogue/dialogue.h"
#include "game/hero/hero.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/screens.h"

class Choices : public Component {
 public:
  const char* event() const { return is_upper_ ? "选择1结束" : "选择2结束"; }
  std::string answer(int chosen) const {
    for (const auto& row : node().at("选项").as<ScrollView>().content().children())
      if (row->data > 0 && order_.at(std::size_t(row->data) - 1) == chosen) return row->at("答").text();
    return "";
  }

  void offer(int code, std::vector<std::string> options, int labels, bool shuffled) {
    node().visible = true;
    node().raise();
    answered_ = false;
    offered_ = game_clock.now;
    const int count = int(options.size());
    node().at("位置").say(std::to_string(code));
    order_.resize(options.size());
    std::iota(order_.begin(), order_.end(), 1);
    const bool numbered = is_upper_ && count > 1 && !options.back().empty();
    if (numbered && shuffled) shuffle();
    build_rows(options, numbered);
    node().at("number").say(std::to_string(count));
    const int shown = labels > 0 ? labels : count;
    for (int i = 1; i <= 6; ++i) node().at("select/" + std::to_string(i)).visible = shown > 1 && i <= shown;
    if (options.empty()) trig_event(event(), {0});
  }

 private:
  void init() override {
    is_upper_ = node().name == "v_dialogue_system_select";
    for (const auto& label : node().at("select").children()) label->say("选择" + to_chinese(label->data));
  }
  void shuffle() {
    for (std::size_t left = order_.size(); left > 1; --left)
      std::swap(order_[left - 1], order_[std::size_t(random(1, int(left)) - 1)]);
  }

  // "2,练功木桩" in the first row of a numbered list reads "1,练功木桩".
  void build_rows(const std::vector<std::string>& options, bool numbered) {
    ScrollView& view = node().at("选项").as<ScrollView>();
    view.content().clear();
    double y = 0;
    for (std::size_t i = 0; i < options.size(); ++i) {
      std::string text = options[std::size_t(order_[i] - 1)];
      if (numbered && !text.empty()) text = std::to_string(i + 1) + utf8_of(characters_of(text).substr(1));
      Node& row = view.content().add_one(node().at("选项原型"), int(i + 1));
      write(row, 通用_称谓转换(text));
      const double height = row.height();
      row.hang({0, 0, 1, 1}, {0, row.width(), y - height, y});
      y -= height + gap_;
    }
    constexpr double most = 300;
    view.content().resize(view.content().width(), 0);
    node().at("选项").resize(node().at("选项").width(), std::clamp(-y - gap_, 1.0, most));
    view.to_top();
  }

  // The number stands apart from the answer; a long answer takes a second line.
  static void write(Node& row, const std::string& text) {
    row.as<Button>().label(text);
    const std::size_t comma = text.find(',');
    const bool has_number = comma != std::string::npos && comma < 3;
    row.at("号").say(has_number ? text.substr(0, comma) : "");
    Node& answer = row.at("答");
    answer.say(has_number ? text.substr(comma + 1) : text);
    const double one_line = answer.look.size * answer.look.leading;
    row.resize(row.width(), row.height() + std::max(0.0, answer.text_height() - one_line));
  }

  void click(Node& target) override {
    const bool is_label = target.parent() && target.parent()->name == "select";
    choose(is_label ? std::stoi(target.name) : target.data);
  }
  // The figure before an answer picks it, as soon as a click could.
  void key_down(const std::string& key) override {
    constexpr double time_to_see = 250;
    if (game_clock.now - offered_ < time_to_see) return;
    for (const auto& row : node().at("选项").as<ScrollView>().content().children())
      if (row->at("号").text() == key) return choose(row->data);
  }
  void choose(int row) {
    if (row < 1 || row > int(order_.size()) || std::exchange(answered_, true)) return;
    play_sound(click_sound);
    trig_event(event(), {order_[std::size_t(row - 1)]});
  }
  bool set(std::string_view name, const std::string& value) override {
    static constexpr Setting<Choices> settings[] = {{"gap", &Choices::gap_}};
    return set_one(*this, settings, name, value);
  }

  double gap_ = 0;  // between two rows
  bool is_upper_ = true;
  double offered_ = 0;
  bool answered_ = false;   // a second click would answer the next question
  std::vector<int> order_;  // the place in the caller's list of what each row shows
};
const ComponentType<Choices> c_dialogue_system_select{"c_dialogue_system_select"};

std::string answer_in(const std::string& event, const List& arguments) {
  for (const char* list : {"v_dialogue_system_select", "v_dialogue_system_select1"})
    if (const auto* shown = shown_screen<Choices>(list); shown && event == shown->event() && !arguments.empty())
      return shown->answer(int(arguments[0].number_or(0)));
  return "";
}

using Offer = const Command<void(int, std::vector<std::string>, int, int), 2>;
Offer 对话系统_显示选择上ui("对话系统_显示选择上ui", [](int code, std::vector<std::string> options, int labels,
                                                        int shuffled) {
  open_screen<Choices>("v_dialogue_system_select").offer(code, std::move(options), labels, shuffled == 1);
});
Offer 对话系统_显示选择下ui("对话系统_显示选择下ui", [](int code, std::vector<std::string> options, int labels, int) {
  open_screen<Choices>("v_dialogue_system_select1").offer(code, std::move(options), labels, false);
});

// The first answer after the list was shown counts; what was clicked before it is no answer to this question.
// Another list's answer may come in its place, or whatever another program says: one that this list doesn't have is
// none.
static int answer(const char* event, std::size_t options) {
  wait1(event);
  const double chosen = event_info().empty() ? 0 : event_info()[0].number_or(0);
  if (chosen >= 1 && chosen <= double(options)) return int(chosen);
  wait_time(0);  // stories ask on until there is an answer: where there can't be one, frames must pass all the same
  return 0;
}
using Ask = const Command<int(std::string, Person, std::string, int, int, std::vector<std::string>, int, int), 6>;
Ask 对话系统_显示对话选择上("对话系统_显示对话选择上",
                            [](std::string name, Person who, std::string text, int place, int list,
                               std::vector<std::string> options, int labels, int shuffled) {
                              take_the_word();
                              对话系统_显示对话上ui(name, who, text, place);
                              对话系统_显示选择上ui(list, options, labels, shuffled);
                              return answer("选择1结束", options.size());
                            });
Ask 对话系统_显示对话选择下("对话系统_显示对话选择下", [](std::string name, Person who, std::string text, int place,
                                                          int list, std::vector<std::string> options, int labels, int) {
  take_the_word();
  对话系统_显示对话大ui(name, who, text, place);
  对话系统_显示选择下ui(list, options, labels, 0);
  return answer("选择2结束", options.size());
});

const Command<int(std::string, Person, std::string, int, int, std::vector<std::string>, int, int, int), 6> menu(
    "menu", [](std::string name, Person who, std::string text, int place, int list, std::vector<std::string> options,
               int box, int labels, int shuffled) {
      if (box < 0) return 0;
      const auto& ask = box > 0 ? 对话系统_显示对话选择下 : 对话系统_显示对话选择上;
      return ask(name, who, text, place, list, std::move(options), labels, shuffled);
    });
