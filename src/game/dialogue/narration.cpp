// Texts without a portrait: a page of narration, and a line at a place of the screen.
#include <algorithm>

#include "engine/sound.h"
#include "game/dialogue/dialogue.h"
#include "game/dialogue/typewriter.h"
#include "game/hero/hero.h"
#include "runtime/program.h"
#include "runtime/screens.h"

class Narration : public Component {
 public:
  void say(const std::string& text) {
    constexpr double above_and_below = 76;
    Node &words = node().at("文本"), &scroll = node().at("图片"), &marker = node().at("闪点");
    constexpr int large = 21, small = 19, lines = 3;
    words.look.size = large;
    words.say(text);
    if (words.text_height() > (lines + 0.5) * large * words.look.leading) words.look.size = small;
    words.resize(words.width(), words.text_height());
    scroll.resize(scroll.width(), std::max(183.0, words.height() + above_and_below));
    marker.place(marker.x(), 31 - scroll.height() / 2);
    // It opens from its middle, and then can be read.
    shown_ = game_clock.now;
    using namespace motion;
    scroll.tween("scale_x", {{0, 0.1}, {usual, 1, arrive}});
    for (Node* later : {&words, &marker}) later->tween("alpha", {{0, 0}, {usual, 0}, {usual + quick, 255, change}});
  }

 private:
  void click(Node&) override {
    play_sound(click_sound);
    trig_event("叙事结束");
  }
  void key_down(const std::string& key) override {
    if (goes_on(key) && game_clock.now - shown_ >= motion::usual + motion::quick) click(node());
  }

  double shown_ = 0;
};
const ComponentType<Narration> c_story{"c_story"};

const Command<void(std::string)> story_page("story", [](std::string text) {
  open_screen<Narration>("v_story").say(text);
  ask_screen("v_story", "叙事结束");
});

class PlainTalk : public Component {
 public:
  void say(const std::string& name, const std::string& text, int x, int y) {
    node().raise();
    node().at("移动").place(x, y);
    node().at("移动/姓名").say(name);
    node().at("移动/文字").say(通用_称谓转换(text));
    writer_.begin(node().at("移动/文字"));
    make_room();
  }

 private:
  // The balloon is as high as what is said in it.
  void make_room() {
    const Node& all = node().at("移动");
    Node &balloon = all.at("图片"), &words = all.at("文字"), &marker = all.at("c1");
    const double high = words.text_height(), edge = std::max(92.0, high + 42) / 2;
    balloon.resize(balloon.width(), 2 * edge);
    words.resize(words.width(), high);
    words.place(0, edge - 21 - high / 2);
    all.at("姓名").place(all.at("姓名").x(), edge - 2);
    marker.place(marker.x(), 12 - edge);
  }
  void update() override { writer_.write(node().at("移动/文字")); }
  void click(Node&) override {
    play_sound(click_sound);
    trig_event("talkover");
  }
  void key_down(const std::string& key) override {
    if (goes_on(key) && writer_.seen()) click(node());
  }
  Typewriter writer_;
};
const ComponentType<PlainTalk> c_talk{"c_talk"};

const Command<void(std::string, std::string, int, int)> talk0("talk0",
                                                              [](std::string name, std::string text, int x, int y) {
                                                                open_screen<PlainTalk>("v_talk").say(name, text, x, y);
                                                                ask_screen("v_talk", "talkover");
                                                              });
