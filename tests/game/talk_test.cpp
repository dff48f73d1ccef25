#include "engine/clock.h"
#include "game/dialogue/story.h"
#include "runtime/program.h"
#include "runtime/screens.h"
#include "tests/world.h"

class Talk : public WorldTest {
 protected:
  void TearDown() override {
    clear_programs();
    all_over();
  }
};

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
