#include <gtest/gtest.h>

#include "engine/clock.h"
#include "runtime/demands.h"

namespace {

std::string order;
int freed = 0;
struct Freed {
  ~Freed() {
    ++freed;
    trig_event("freed");
  }
};

const Command<void(int)> wait_deep("test_wait_deep", [](int depth) {
  Freed on_the_stack;
  if (depth == 0) wait1("never");
  else call("test_wait_deep", {depth - 1});
  order += "must not come here";
});

class Programs : public testing::Test {
 protected:
  void SetUp() override {
    order.clear();
    freed = 0;
    game_clock.now = 0;
  }
  void TearDown() override {
    on_switch = {};
    clear_programs();
    show_error = {};
  }
  static void frame(double ms = 16) {
    game_clock.now += ms;
    run_programs();
  }
};

// Once in each, however often he asks.
TEST_F(Programs, WhoeverAsksHearsOfTheNextFrame) {
  run_program("A", [] {
    for (;;) {
      wait1("等待下一帧");
      order += "A";
    }
  });
  for (int frames = 0; frames < 4; ++frames) frame();
  EXPECT_EQ(order, "AAA");
}

// A and B wait for E1, C for E2. A raises E2, starts D and waits again: D, then B, then C, all in one frame.
TEST_F(Programs, StartedProgramsComeBeforeOtherWakesAndThoseBeforeNewEvents) {
  run_program("A", [] {
    wait1("E1");
    order += "A";
    trig_event("E2");
    run_program("D", [] { order += "D"; });
    wait1("E1");
    order += "again";
  });
  run_program("B", [] {
    wait1("E1");
    order += "B";
  });
  run_program("C", [] {
    wait1("E2");
    order += "C";
  });
  frame();
  trig_event("E1");
  frame();
  EXPECT_EQ(order, "ADBC");
}

TEST_F(Programs, AnEventForWhichNobodyWaitsIsGone) {
  run_program("late", [] {
    trig_event("E");
    wait_time(1);
    wait1("E");
    order += "woken by an old event";
  });
  frame();
  frame();
  frame();
  EXPECT_EQ(order, "");
}

TEST_F(Programs, OneWakeEndsAllOtherWaits) {
  run_program("waits", [] {
    order += std::to_string(wait_case({{1, "a"}, {2, "b"}, {3, "a"}}));
    order += event_info()[0].text();
    wait_time(1000);
    order += "done";
  });
  frame();
  trig_event("a", {"x"});
  trig_event("b", {"y"});
  frame();
  frame();
  EXPECT_EQ(order, "1x");
}

TEST_F(Programs, ACaseIsPassedOverUntilItIsWantedAgain) {
  run_program("waits", [] {
    uncase(1);
    order += std::to_string(wait_case({{1, "E"}, {2, "E"}}));
    clearuncase();
    order += std::to_string(wait_case({{1, "E"}, {2, "E"}}));
  });
  for (int event = 0; event < 2; ++event) frame(), trig_event("E"), frame();
  EXPECT_EQ(order, "21");
}

TEST_F(Programs, WhoeverStopsAnEventIsTheLastToWake) {
  for (const char* name : {"1", "2", "3"})
    run_program(name, [name] {
      wait1("E");
      order += name;
      if (order.size() == 2) event_stop();
    });
  frame();
  trig_event("E");
  frame();
  EXPECT_EQ(order.size(), 2u) << order;
}

TEST_F(Programs, WhatReachesAStoryFromOutsideIsTold) {
  std::string told;
  on_outside = [&](const FromOutside& what) { told += what.name + Value(what.arguments).shown() + ' '; };
  run_program("title", [] {
    const OutlivesStories no_story;
    wait1("begin");
    trig_event("ask", {1});
  });
  run_program("story",
              [] {
                wait1("ask");
                trig_event("its own");
                run_program("its own, too", [] { wait1("its own"); });
                wait1("click");
              },
              {"talk to", 5});
  frame();
  for (const char* event : {"begin", "click", "click"}) {
    trig_event(event);
    frame();
  }
  on_outside = {};
  EXPECT_EQ(told, "[] talk to[5] ask[1] click[] ");
}

TEST_F(Programs, WaitsLoseNoTime) {
  double passed = 0;
  run_program("counts to a hundred", [&passed] {
    for (int i = 0; i < 100; ++i) wait_time(100);
    passed = game_clock.now;
  });
  run_programs();
  while (passed == 0 && game_clock.now < 20000) game_clock.step(), run_programs();
  EXPECT_NEAR(passed, 10000, 0.01);
}

TEST_F(Programs, OfEqualTimersTheLaterWakesFirst) {
  for (const char* name : {"1", "2"})
    run_program(name, [name] {
      wait_time(500);
      order += name;
    });
  run_program("early", [] {
    wait_time(400);
    order += "e";
  });
  frame(0);
  frame(499);
  EXPECT_EQ(order, "e");
  frame(1);
  EXPECT_EQ(order, "e21");
}

// Whoever was called before his time was up is no sleeper, and may be gone when that time comes.
TEST_F(Programs, ATimeThatNobodyWaitsForAnyMoreIsForgotten) {
  run_program("A", [] {
    wait1("called", 100);
    wait1("called");
    wait_time(45);
    order += "A";
  });
  frame(0);
  trig_event("called");
  frame(50);
  EXPECT_TRUE(awaits_event("A"));
  trig_event("called");
  frame(0);
  EXPECT_FALSE(awaits_event("A"));
  frame(60);
  EXPECT_EQ(order, "A");
  EXPECT_EQ(get_program_count("A"), 0);
}

TEST_F(Programs, ARemovedProgramUnwindsFromAnyDepth) {
  run_program("deep", [] { wait_deep(3); });
  frame();
  remove_program("deep");
  EXPECT_FALSE(program_alive("deep"));
  trig_event("never");
  frame();
  EXPECT_EQ(order, "");
  EXPECT_EQ(freed, 4);
}

TEST_F(Programs, NothingIsLeftOnceAllAreDropped) {
  run_program("deep", [] { wait_deep(3); });
  frame();
  clear_programs();
  EXPECT_EQ(freed, 4);
  EXPECT_TRUE(stories_rest());
}

TEST_F(Programs, AProgramThatRemovesItselfRunsOnToItsNextWait) {
  run_program("self", [] {
    Freed on_the_stack;
    remove_program("self");
    order += "runs on";
    wait_time(0);
    order += ", too far";
  });
  frame();
  frame();
  EXPECT_EQ(order, "runs on");
  EXPECT_EQ(freed, 1);
}

TEST_F(Programs, AnErrorEndsItsStoryAndTellsTheWay) {
  static const Command<void(std::string)> fails("test_fails",
                                                [](std::string) { throw std::runtime_error("no such art"); });
  static const Command<void()> tries("test_tries", [] {
    try {
      fails("刀");
    } catch (const std::exception&) {}
    fails("剑");
  });
  std::string shown;
  show_error = [&](const std::string& message) { shown += message; };
  run_program("resident", [] { serve({{"go", [] { tries(); }}, {"ask", [] { order += "answered"; }}}); });
  frame();
  trig_event("go");
  frame();
  trig_event("ask");
  frame();
  EXPECT_EQ(order, "answered");
  EXPECT_NE(shown.find("no such art"), std::string::npos);
  EXPECT_NE(shown.find("test_fails(\"剑\")  "), std::string::npos) << shown;
  EXPECT_EQ(shown.find("刀"), std::string::npos) << "what was caught on the way is no part of it";
}

// Each is told once and over, and the next event is answered.
TEST_F(Programs, WhateverAStoryDoesWrongEndsItAlone) {
  static const Command<void()> without_end("test_without_end", [] {
    Freed on_the_stack;
    without_end();
    order += "must not come here";
  });
  const std::pair<const char*, std::function<void()>> stories[] = {
      {"no error", [] { throw 1; }}, {"test_without_end calls itself", [] { without_end(); }}, {"raise each other", [] {
                                                                                                  trig_event("go");
                                                                                                }}};
  for (const auto& [told, story] : stories) {
    std::vector<std::string> shown;
    show_error = [&](const std::string& message) { shown.push_back(message); };
    run_program("resident", [story] { serve({{"go", story}, {"ask", [] { order += "answered"; }}}); });
    frame();
    trig_event("go");
    frame();
    trig_event("ask");
    frame();
    EXPECT_EQ(std::exchange(order, ""), "answered") << told;
    ASSERT_EQ(shown.size(), 1) << told;
    EXPECT_NE(shown[0].find(told), std::string::npos) << shown[0];
    clear_programs();
  }
}

TEST_F(Programs, EverySwitchIsTold) {
  on_switch = [](std::string_view program) { order += '[' + std::string(program) + ']'; };
  run_program("guest", [] {
    order += "in";
    wait1("tea");
    order += "out";
  });
  frame();
  trig_event("tea");
  frame();
  EXPECT_EQ(order, "[guest]in[][guest]out[]");
}

// What a wait asks for beside the name decides who wakes, and in which order.
TEST_F(Programs, DemandsChooseWhoWakes) {
  const auto waits = [](std::string name, Demand demand) {
    run_program(name, [name, demand] {
      wait_case({{1, "met", &demand}});
      order += name;
    });
  };
  waits("a", {.arguments = {"[03]李四"}});
  waits("b", {.arguments = {"张三"}});
  waits("c", {.condition = [](const List& met) { return met.at(1).number() > 5; }, .priority = 2});
  waits("d", {.priority = 1, .group = "friends"});
  waits("e", {.priority = 1, .group = "friends"});
  waits("f", {.priority = 5});
  frame();
  trig_event("met", {"李四", 3});
  frame();
  EXPECT_EQ(order, "fea");
  trig_event("met", {"张三", 9});
  frame();
  EXPECT_EQ(order, "feacdb");
}

TEST_F(Programs, WhileAModalWaitExistsNobodyElseWakes) {
  run_program("patient", [] {
    wait1("click");
    order += "p";
  });
  run_program("box", [] {
    const Demand modal{.modal = true};
    wait_case({{1, "closed", &modal}});
    order += "b";
  });
  frame();
  trig_event("click");
  frame();
  EXPECT_EQ(order, "");
  EXPECT_TRUE(awaits_event("box"));
  trig_event("closed");
  frame();
  trig_event("click");
  frame();
  EXPECT_EQ(order, "bp");
}

// A load ends what waits in the middle of a story, before the next event comes; the loops behind it go on.
TEST_F(Programs, EndedStoriesUnwindToTheirLoop) {
  run_program("resident", [] {
    serve({{"talk",
            [] {
              Freed on_the_stack;
              wait1("click");
              order += "went on";
            }},
           {"load", [] { order += "L"; }}});
  });
  run_program("title", [] {
    OutlivesStories shown;
    wait1("click");
    order += "T";
  });
  run_program("other story", [] {
    wait1("click");
    order += "went on";
  });
  frame();
  trig_event("talk");
  frame();
  EXPECT_FALSE(stories_rest());
  end_stories();
  trig_event("click");
  trig_event("load");
  frame();
  EXPECT_EQ(order, "TL");
  EXPECT_EQ(freed, 1);

  trig_event("talk");
  run_program("rebirth", [] {
    wait1("born again");
    end_stories();
    trig_event("load");
  });
  frame();
  trig_event("born again");
  frame();
  EXPECT_EQ(order, "TLL");
  EXPECT_EQ(freed, 2);
  EXPECT_TRUE(stories_rest());
}

}  // namespace
