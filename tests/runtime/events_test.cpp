#include "runtime/events.h"

#include <gtest/gtest.h>

#include "engine/clock.h"
#include "runtime/program.h"

namespace {

std::string heard;
const Command<void(std::string)> notes("test_notes", [](std::string word) { heard += word; });
const Command<void(std::string)> waits("test_waits", [](std::string) { wait_time(1); });
const Command<void(std::string)> leaves("test_leaves", [](std::string word) {
  heard += word;
  call("removeListener", {"test_leaves", "said"});
});
const Command<void(std::string)> echoes("test_echoes", [](std::string word) {
  heard += "(" + event_info().at(0).text() + ")";
  trig_event("said", {word + "!"});
});
const Command<bool(std::string)> is_loud("test_is_loud", [](std::string word) { return word.ends_with('!'); });

class Events : public testing::Test {
 protected:
  void SetUp() override {
    heard.clear();
    show_error = [this](const std::string& message) { errors_.push_back(message); };
  }
  void TearDown() override {
    for (const char* one : {"test_notes", "test_waits", "test_leaves", "test_echoes"})
      call("removeListener", {one, "said"});
    clear_programs();
    show_error = {};
  }
  static void say(const std::string& word) {
    run_program("speaker", [word] {
      trig_event("said", {word});
      heard += ".";
    });
    run_programs();
  }
  std::vector<std::string> errors_;
};

TEST_F(Events, ListenersHearAtOnceWhatProgramsRaise) {
  call("addListener", {"test_notes", "said"});
  trig_event("said", {"a click"});
  say("a");
  EXPECT_EQ(std::exchange(heard, ""), "a.");

  call("addListener", {"test_leaves", "said"});
  say("b");
  say("c");
  EXPECT_EQ(std::exchange(heard, ""), "bb.c.") << "one has left";

  call("addListener", {"test_echoes", "said"});
  say("d");
  EXPECT_EQ(std::exchange(heard, ""), "(d)d!d.") << "nobody hears himself";

  call("addListener", {"test_waits", "said"});
  say("e");
  EXPECT_EQ(std::exchange(heard, ""), "(e)e!e.") << "whoever fails holds up nobody";
  ASSERT_EQ(errors_.size(), 2u);
  EXPECT_NE(errors_[0].find("only a program can wait"), std::string::npos) << errors_[0];
}

TEST_F(Events, ListenersMayAskForMore) {
  call("addListener", {"test_notes", List{"said", "tea"}});
  call("addListener", {"test_echoes", "said", "test_is_loud", 1});
  call("addListener", {"test_leaves", "said", "test_waits"});
  say("tea");
  say("wine");
  say("wine!");
  EXPECT_EQ(heard, "tea..(wine!).") << "a demand that fails is not met, and holds up nobody";
  EXPECT_EQ(errors_.size(), 4u);
}

// Only among the turning points; all else goes on, and so do two key events.
TEST_F(Events, AKeyEventHoldsBackTheOthers) {
  for (const char* event : {"点击城市事件", "进入地图事件", "离开地图事件", "said"})
    run_program(event, [event] {
      for (;;) {
        wait1(event);
        heard += event[0] == 's' ? "said " : std::string(event, 6) + " ";
      }
    });
  run_programs();
  const auto raise_all = [] {
    for (const char* event : {"点击城市事件", "进入地图事件", "离开地图事件", "said"}) trig_event(event);
    run_programs();
    return std::exchange(heard, "");
  };
  call("set_key_event", {"点击城市事件"});
  EXPECT_EQ(raise_all(), "点击 said ");
  call("set_key_event", {"离开地图事件"});
  EXPECT_EQ(raise_all(), "点击 离开 said ");
  for (const char* event : {"点击城市事件", "离开地图事件"}) call("unset_key_event", {event});
  EXPECT_EQ(raise_all(), "点击 进入 离开 said ");
  EXPECT_ANY_THROW(call("set_key_event", {"said"}));
}

TEST_F(Events, EverybodyCanBeAskedFor) {
  game_clock.now = 0;
  run_program("cook", [] { wait_case({{1, "fire"}, {2, "rain"}}); });
  run_program("guest", [] { wait1("soup", 500); });
  run_programs();
  run_program("waiter", [] {});
  trig_event("soup", {"hot", 2});
  EXPECT_EQ(call("get_case", {"rain"}), Value(List{"cook"}));
  EXPECT_EQ(call("find_event", {"soup", "hot"}), true);
  EXPECT_EQ(call("find_event", {"soup", "cold"}), false);
  EXPECT_EQ(call("LogEventInfo").text(),
            "cook waits for fire, rain\nguest waits for soup\nguest sleeps for 500 ms\n"
            "waiter is about to begin\nnobody has heard yet: [\"soup\", \"hot\", 2]\n");
  call("ClearEventQueue");
  EXPECT_EQ(call("IsEventQueueEmpty"), true);
  run_programs();
  EXPECT_EQ(call("get_case", {"soup"}), Value(List{"guest"}));
}

}  // namespace
