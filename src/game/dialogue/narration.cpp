// Texts without a portrait: a page of narration, and a line at a place of the screen.
#include "engine/sound.h"
#include "game/dialogue/dialogue.h"
#include "game/dialogue/typewriter.h"
#include "game/hero/hero.h"
#include "runtime/program.h"
#include "runtime/screens.h"

class Narration : public Component {
  void click(Node&) override {
    play_sound(click_sound);
    trig_event("叙事结束");
  }
};
const ComponentType<Narration> c_story{"c_story"};

const Command<void(std::string)> story_page("story", [](std::string text) {
  addUI("v_story").at("文本").say(text);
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
  }

 private:
  void update() override { writer_.write(node().at("移动/文字")); }
  void click(Node&) override {
    play_sound(click_sound);
    trig_event("talkover");
  }
  Typewriter writer_;
};
const ComponentType<PlainTalk> c_talk{"c_talk"};

const Command<void(std::string, std::string, int, int)> talk0("talk0",
                                                              [](std::string name, std::string text, int x, int y) {
                                                                open_screen<PlainTalk>("v_talk").say(name, text, x, y);
                                                                ask_screen("v_talk", "talkover");
                                                              });
