#include "engine/clock.h"
#include "game/dialogue/story.h"
#include "runtime/program.h"
#include "runtime/screens.h"
#include "tests/world.h"

namespace {
class Talk : public WorldTest {
 protected:
  void TearDown() override {
    clear_programs();
    all_over();
  }
};
}  // namespace

// Two clicks before the story goes on: the second one is no answer to the next question.
TEST_F(Talk, AClickAnswersOneQuestion) {
  std::vector<int> answers;
  run_program("two questions", [&answers] {
    for (int i = 0; i < 2; ++i) answers.push_back(menu("", Person{0}, "", 0, 0, {"1,喝茶", "2,喝酒"}, 0));
  });
  run_programs();
  Node& list = *getUI("v_dialogue_system_select");
  for (int i = 0; i < 2; ++i) list.component()->click(list.at("select/2"));
  run_programs();
  EXPECT_EQ(answers, std::vector{2});
  list.component()->click(list.at("select/1"));
  run_programs();
  EXPECT_EQ(answers, (std::vector{2, 1}));
}

// The words that stories are written with stand in a file of their own; an error must lead to the story all the same.
TEST_F(Talk, ATraceLeadsToTheStory) {
  const int line = __LINE__ + 2;
  try {
    narrate("一页纸");
    FAIL() << "only a program can wait for the reader";
  } catch (const std::exception& error) {
    const std::string trace = trace_of(error);
    EXPECT_NE(trace.find("talk_test.cpp:" + std::to_string(line)), std::string::npos) << trace;
  }
}

// Stories ask until there is an answer. Without answers that goes on for ever, but the game does too.
TEST_F(Talk, AQuestionWithoutAnswersHoldsUpNothing) {
  int asked = 0;
  run_program("asks on", [&asked] {
    while (++asked < 100 && menu("", Person{0}, "", 0, 0, {}, 0) == 0) continue;
  });
  run_programs();
  EXPECT_LT(asked, 3);
}

// A click shows a speech whole, and a later one ends it; neither does one too many end a speech that nobody has seen.
TEST_F(Talk, AClickEndsOneSpeech) {
  int said = 0;
  run_program("speaks", [&said] {
    for (; said < 3; ++said) talk("", Person{12}, "   一句话。", 1, 1);
  });
  run_programs();
  Node& box = *getUI("v_dialogue_system_story1");
  box.component()->click(box.at("移动/对话框"));  // shows it whole
  box.component()->click(box.at("移动/对话框"));
  run_programs();
  EXPECT_EQ(said, 0);
  game_clock.now += 250;
  for (int i = 0; i < 2; ++i) {
    for (int clicks = 0; clicks < 2; ++clicks) box.component()->click(box.at("移动/对话框"));
    run_programs();
  }
  EXPECT_EQ(said, 1);
}

// Six answers, one of them too long for a line and one empty, stand one below the other, under the whole question and
// within the box.
TEST_F(Talk, ASpeechMakesRoomForItsAnswers) {
  struct Case {
    const char *speech, *list;
    int box;
  };
  for (const auto& [speech, list, box] : {Case{"v_dialogue_system_story", "v_dialogue_system_select", 0},
                                          Case{"v_dialogue_system_story3", "v_dialogue_system_select1", 1}}) {
    run_program("asks", [box] {
      const std::string question =
          "   先生，我想问一问前程。不知今日还算不算，若是不算，我改日再来，多带两文茶钱就是了。";
      const std::string longest = "3,这一句答话实在太长，长得一行写不完，只好折到第二行去，再长也不碍着别的答话";
      menu("", Person{0}, question, box, box, {"1,算", "2,不算", longest, "", "5,改日", "6,告辞"}, box);
    });
    run_programs();
    for (int frame = 0; frame < 3; ++frame) stage.step();
    const Node& sheet = getUI(speech)->at("移动/对话框");
    const Node* words = sheet.find("文字");
    double above = (words ? *words : getUI(speech)->at("移动/文字")).sides_on_stage().top;
    above -= (words ? *words : getUI(speech)->at("移动/文字")).text_height();
    const auto& rows = getUI(list)->at("选项/mask/content").children();
    ASSERT_EQ(rows.size(), 6u);
    for (const auto& row : rows) {
      const Node::Sides at = row->sides_on_stage();
      EXPECT_LE(at.top, above + 0.01) << speech << ' ' << row->data;
      EXPECT_GE(at.top - at.bottom, row->at("答").text_height()) << speech << ' ' << row->data;
      above = at.bottom;
    }
    EXPECT_GT(above, sheet.sides_on_stage().bottom) << speech;
    EXPECT_GT(above, -240) << speech;
    TearDown();
  }
}

// Four times what one breath holds, and the first that its box has to hold.
TEST_F(Talk, NoSpeechIsHigherThanItsBox) {
  std::string longest = "   ";
  for (int breath = 0; breath < 4; ++breath)
    longest += "走了三天山路，鞋底薄得能数出石子来。前头要是再没有炊烟，我就把这双鞋煮了，分你一只。";
  struct Way {
    const char *screen, *box, *words;
    void (*say)(const std::string&);
  };
  for (const Way& way :
       {Way{"v_dialogue_system_story", "移动/对话框", "移动/文字", [](const auto& s) { say(我, s); }},
        Way{"v_dialogue_system_story1", "移动/对话框", "移动/文字", [](const auto& s) { say(洪七公, s); }},
        Way{"v_dialogue_system_story3", "移动/对话框", "移动/对话框/文字",
            [](const auto& s) { say(洪七公, s, {.box = 2}); }},
        Way{"v_talk", "移动/图片", "移动/文字", [](const auto& s) { talk0("御厨", s, 0, 0); }},
        Way{"v_story", "图片", "文本", [](const auto& s) { narrate(s); }}}) {
    run_program("says", [&] { way.say(longest); });
    run_programs();
    const Node &screen = *getUI(way.screen), &words = screen.at(way.words);
    const Node::Sides box = screen.at(way.box).sides_on_stage();
    const double top = words.sides_on_stage().top, foot = top - words.text_height();
    EXPECT_TRUE(240 >= box.top && box.top > top && foot > box.bottom && box.bottom >= -240) << way.screen;
    TearDown();
    removeUI(way.screen);
  }
}
