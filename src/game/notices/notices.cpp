#include "game/notices/notices.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/layout.h"
#include "engine/sound.h"
#include "game/moment/piece.h"
#include "game/notices/herald.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

// For the game a notice is a screen that goes very soon. What the player reads is the herald's.
static bool celebrated = false;  // the player has better to look at than this line
const Command<void(std::string)> notice1("notice1", [](std::string text) {
  Node& line = addUI("v_prompt1");
  line.at("提示").say(text);
  line.raise();
  if (!celebrated) proclaim(text);
  trig_event("提示结束");
});
void notice_with(const News& news, const std::string& text) {
  celebrate(news);
  celebrated = true;
  notice1(text);
  celebrated = false;
}
bool is_first_time(const std::string& what) {
  List& told = misc.list(F::提过);
  const bool first = std::ranges::find(told, Value(what)) == told.end();
  if (first) told.push_back(what);
  return first;
}
void notice_once(const std::string& text) {
  if (is_first_time(text)) notice1(text);
}

const Command<void(std::string)> notice("notice", [](std::string text) {
  Node& box = addUI("v_prompt");
  Node& words = box.at("提示");
  words.say(text);
  // The words above, the answer below, and as much room around both.
  constexpr double margin = 34, between = 22, answer = 38;
  const double high = words.text_height(), sheet = high + between + answer + 2 * margin;
  words.resize(words.width(), high);
  words.place(0, sheet / 2 - margin - high / 2);
  box.at("按钮").place(0, margin + answer / 2 - sheet / 2);
  box.at("提示框").resize(400, sheet);
  box.raise();
});

// A test may play the part of what isn't there yet.
bool is_written(const std::string& story) {
  const bool written = AnyCommand::called(story) || watch_on(story);
  if (!written) notice1("此卷尚未写成");
  return written;
}

class Notice : public Component {
  void click(Node& target) override {
    if (target.name == "按钮") close();
  }
  void right_click(Node&) override { close(); }
  void key_down(const std::string& key) override {
    if (key == "Return") close();
  }
  static void close() {
    play_sound(click_sound);
    removeUI("v_prompt");
  }
};
const ComponentType<Notice> c_prompt{"c_prompt"};

// What the welcome screen says, while it is shown.
const Command<void(std::string), 0> 修改横幅字体("修改横幅字体", [](std::string text) {
  if (Node* welcome = getUI("v_helloworld")) welcome->at("标题").say(text);
});

// ---- Yes or no

class YesOrNo : public Component {
 public:
  bool yes = false;
  void ask(const std::string& question) {
    Node& strip = node().at("输入框");
    strip.visible = true;
    strip.at("文本").say(question);
  }

 private:
  void click(Node& target) override {
    if (target.name == "是" || target.name == "否") answer(target.name == "是");
  }
  void right_click(Node&) override { answer(false); }
  void answer(bool agreed) {
    play_sound(click_sound);
    yes = agreed;
    trig_event("选择结束");
  }
};
const ComponentType<YesOrNo> c_yes_or_no{"c_yes_or_no"};

static bool ask_yes_or_no(const std::string& question) {
  YesOrNo& dialog = open_screen<YesOrNo>("v_yes_or_no");
  dialog.ask(question);
  wait1("选择结束");
  const auto* answered = shown_screen<YesOrNo>("v_yes_or_no");
  const bool yes = answered && answered->yes;
  removeUI("v_yes_or_no");
  return yes;
}

bool confirmed(const std::string& question) {
  return in_one_piece([&] { return ask_yes_or_no(question); });
}

void ask_first(const std::string& question, const std::function<void()>& after_a_yes) {
  run_program("a question from a menu", [=] {
    const OutlivesStories no_story;
    if (confirmed(question)) after_a_yes();
  });
}

// ---- A name or a number

std::optional<double> typed_number(std::string text) {
  text.erase(0, text.find_first_not_of(' '));
  text.erase(text.find_last_not_of(' ') + 1);
  const bool negative = text.starts_with('-');
  if (negative || text.starts_with('+')) text.erase(0, 1);
  if (text.starts_with('-')) return {};
  const bool hexadecimal = text.starts_with("0x") || text.starts_with("0X");
  const char *begin = text.data() + (hexadecimal ? 2 : 0), *end = text.data() + text.size();
  double number = 0;
  const auto read =
      std::from_chars(begin, end, number, hexadecimal ? std::chars_format::hex : std::chars_format::general);
  if (read.ec != std::errc() || read.ptr != end || !std::isfinite(number)) return {};
  return negative ? -number : number;
}

std::string typed_name(std::string text) {
  std::erase_if(text, [](char c) { return c == '[' || c == ']'; });
  return text;
}

class InputDialog : public Component {
  static bool asked(Field what) { return misc[what] == 1; }

  void start() override {
    misc.set(F::number, 0);
    misc.set(F::自创武功名字, "绝世武功");
    Node& prompt = node().at("secret/提示框/提示");
    if (asked(F::自创武功)) {
      prompt.say("请输入自创武功名称");
      node().at("secret/文本").say("绝世武功");
      notice1("请输入不超过7个汉字的自创武功名称");
    } else {
      prompt.say("请输入4位数字");
    }
    stage.focus(&node().at("secret/文本"));
  }

  void click(Node& target) override {
    if (target.name == "确定") confirm(node().at("secret/文本").text());
  }
  void key_down(const std::string& key) override {
    if (key == "Return") confirm(node().at("secret/文本").text());
  }

  // The click on the button has left the field; he types on.
  void refuse(const std::string& why) {
    notice1(why);
    stage.focus(&node().at("secret/文本"));
  }
  void confirm(const std::string& text) {
    if (asked(F::自创武功)) {
      if (characters_of(text).size() > 7) return refuse("请输入不超过7个汉字字符");
      misc.set(F::自创武功名字, typed_name(text));
    } else if (asked(F::猜数字)) {
      const auto number = typed_number(text);
      if (!number || *number < 0) return refuse("输入无效");
      if (*number >= 10000) return refuse("输入数字超过四位数");
      misc.set(F::number, std::floor(*number));
    } else {
      return;
    }
    trig_event("input_over");
  }
};
const ComponentType<InputDialog> c_input{"c_input"};

const Command<void()> input("input", [] { in_one_piece([] { ask_screen("v_input", "input_over"); }); });
