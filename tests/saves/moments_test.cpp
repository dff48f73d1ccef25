#include "game/moment/moments.h"

#include <sys/resource.h>

#include <algorithm>
#include <fstream>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/node.h"
#include "game/game.h"
#include "game/hero/hero.h"
#include "game/moment/journal.h"
#include "game/saves/folder.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"
#include "tests/world.h"

namespace {

class Moments : public testing::Test {
 protected:
  Moments() {
    keep_journal(true);
    show_error = [](const std::string& message) { ADD_FAILURE() << message.substr(0, 600); };
    const Spied no_title("call_title");
    game_.start();
    step();
    call("goto_map", {4});
    step();
  }
  ~Moments() override { show_error = {}; }

  void step() {
    game_clock.step();
    game_.step();
  }
  void ask_for(const char* command, std::vector<Value> arguments) {
    call(command, std::move(arguments));
    step();
    step();
  }

  Game game_;
};

// Money tells the files apart.
TEST_F(Moments, TakeTurnsInTheFilesOfASlot) {
  for (int money = 1; money <= 12; ++money) {
    hero.set(银两, money);
    if (money == 5 || money == 6) ask_for("ExtraSave", {1, 1});
    else if (money == 7) ask_for("ExtraSave", {1, 2});
    else ask_for("Save", {1});
  }
  const Value list = call("GetSaveInfo", {1});
  ASSERT_EQ(list.list().size(), 10u);

  // On a full disk all stays as it was.
  rlimit usual;
  ::getrlimit(RLIMIT_FSIZE, &usual);
  const rlimit small{100, usual.rlim_max};
  ::setrlimit(RLIMIT_FSIZE, &small);
  ask_for("Save", {1});
  ::setrlimit(RLIMIT_FSIZE, &usual);
  EXPECT_EQ(call("GetSaveInfo", {1}), list);

  const struct {
    const char *what, *spoilt;
    std::vector<Value> asked;
    double money;
  } cases[] = {{"the newest", "", {1}, 12},
               {"before the last battle", "", {1, 1}, 6},
               {"as it began", "", {1, 2}, 7},
               {"nothing of that kind", "", {1, 3}, 0},
               {"nothing at all", "", {2}, 0},
               {"a damaged file", "1_1", {1}, 11},
               {"a damaged list: the files don't tell of what kind they are", "1", {1, 1}, 0}};
  for (const auto& [what, spoilt, asked, money] : cases) {
    if (*spoilt) std::ofstream(GetSavePath(spoilt)) << "{";
    hero.set(银两, 0);
    ask_for("ExtraLoad", asked);
    EXPECT_EQ(hero.number(银两), money) << what;
  }
  EXPECT_EQ(call("GetSaveInfo", {1}).list().size(), 10u);
  ask_for("ExtraLoad", {1});
  EXPECT_GT(hero.number(银两), 0);
  for (const double slot : {-1.0, 1.5}) EXPECT_THROW(call("Save", {slot}), std::runtime_error);
}

// ---- One story, with battles and a question, from a notice on the board to its end

void be_strong() {
  constexpr Rec summary{0x10160001}, hotkeys{0x100c0001}, dragon_palms{0x10050054};
  summary.set(F::难度, 1);
  call("learnmagic", {85});
  call("set_magic_lv", {85, 10});
  hotkeys.set(1, dragon_palms);
  for (const int skill : {拳掌, 拆招, 闪躲, 轻身}) hero.set(skill, 300);
  for (const int most : {基础生命, 基础内力}) hero.set(most, 90000);
  hero.set(等级, 100);
  misc.set(F::自动战斗, 1);
  call("指令_存储属性");
  for (const int now : {生命值, 内力值}) call("add_point", {now, 90000});
}

std::string words_on(const Node& node) {
  std::string all = node.text();
  for (const auto& child : node.children()) all += words_on(*child);
  return all;
}
// What is said and asked just now.
std::string said() {
  std::string all;
  for (const char* talk : {"v_dialogue_system_story", "v_dialogue_system_story1", "v_dialogue_system_select"})
    if (const Node* screen = getUI(talk)) all += words_on(*screen) + '\n';
  return all;
}

TEST_F(Moments, ComeBackInTheMiddleOfAStory) {
  struct Kept {
    Moment moment;
    std::string said, records;
  };
  std::vector<Kept> kept;
  // Reads on and takes the first answer. Gives how it ends.
  const auto go_on = [&](bool keeps) {
    constexpr const char* talk[] = {"对话1结束", "对话2结束", "选择1结束"};
    for (int frames = 0; frames < 100'000 && another_story_runs(); ++frames) {
      step();
      const auto asked = std::ranges::find_if(talk, [](const char* event) { return is_awaited(event); });
      if (asked == std::end(talk) || getUI("v_battle")) continue;
      if (keeps) kept.push_back({unpacked_moment(packed(this_moment())), said(), pack_records()});
      trig_event(*asked, {1});
      step();
    }
    return pack_records();
  };
  be_strong();
  trig_event("聚贤庄任务_三件礼物");
  step();
  const std::string end = go_on(true);
  ASSERT_GE(kept.size(), 8u);
  for (std::size_t i = 0; i < kept.size(); ++i) {
    relive(kept[i].moment);
    EXPECT_EQ(said(), kept[i].said) << i;
    EXPECT_TRUE(pack_records() == kept[i].records) << i;
    EXPECT_TRUE(i % 3 != 0 || go_on(false) == end) << i;
  }

  // Once the story is rewritten, its old moments end at the last place that both versions know.
  Moment old = kept.back().moment;
  const Kept& known = kept[kept.size() / 2];
  old.steps.at(known.moment.steps.size()).name = "what nobody says any more";
  old.steps[0].after = 1e300;  // somebody has written this file by hand
  relive(unpacked_moment(packed(old)));
  EXPECT_LT(game_clock.now, 1e9);
  EXPECT_EQ(said(), known.said);
  EXPECT_NE(read_file(writable_folder() / "log/game.csv")->find("this story has changed"), std::string::npos);
}

}  // namespace
