#include <gtest/gtest.h>
#include <malloc.h>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/json.h"
#include "engine/layout.h"
#include "engine/stage.h"

namespace {

std::shared_ptr<Node> group(const std::string& name, double x, double y, double width, double height) {
  auto node = std::make_shared<Node>(Node::Kind::group, name);
  node->resize(width, height);
  node->place(x, y);
  return node;
}

class Recorder : public Component {
 public:
  void click(Node& target) override { seen += target.name + ">" + node().name + " "; }
  void update() override { ++updates; }
  static inline std::string seen;
  static inline int updates = 0;
};
const ComponentType<Recorder> c_recorder{"c_test_recorder"};

class Failing : public Component {
  void update() override { throw std::runtime_error("there is no such picture"); }
};
const ComponentType<Failing> c_failing{"c_test_failing"};

class Closer : public Component {
 public:
  void click(Node&) override {
    node().remove();
    Recorder::seen += node().name;  // still there
  }
};
const ComponentType<Closer> c_closer{"c_test_closer"};

class Nodes : public testing::Test {
 protected:
  void SetUp() override {
    Recorder::seen.clear();
    Recorder::updates = 0;
    screen = group("screen", 0, 0, 1280, 720);
    stage.add(screen);
    stage.take({.kind = Input::Kind::move, .x = 500, .y = 300});
  }
  void TearDown() override { screen->remove(); }
  static void click(double x, double y) {
    stage.take({.kind = Input::Kind::press, .x = x, .y = y});
    stage.take({.kind = Input::Kind::release, .x = x, .y = y});
  }
  std::shared_ptr<Node> screen;
};

// Each side hangs on its own line of the parent, so it follows when the parent grows. Places on the stage.
TEST_F(Nodes, SidesHangOnLinesOfTheParent) {
  Node& panel = screen->add(group("panel", 0, 0, 200, 100));
  panel.mouse = true;
  const auto centre = [](const Node& node) {
    double x = (0.5 - node.pivot_x) * node.width(), y = (0.5 - node.pivot_y) * node.height();
    node.to_stage().apply(x, y);
    return std::pair(x, y);
  };
  Node& corner = panel.add(group("corner", 10, -5, 20, 10));
  corner.hang(0, 1);
  Node& filling = panel.add(group("filling", 0, 0, 0, 0));
  filling.pivot_x = 0;
  filling.hang({0, 1, 0, 1}, {5, -5, 5, -15});
  for (const auto& [width, height] : {std::pair{200, 100}, {400, 300}}) {
    panel.resize(width, height);
    EXPECT_EQ(centre(corner), std::pair(10 - width / 2.0, height / 2.0 - 5));
    EXPECT_EQ(centre(filling), std::pair(0.0, -5.0));
    EXPECT_EQ(filling.width(), width - 10);
    EXPECT_EQ(filling.height(), height - 20);
  }
  // A parent that hangs by its corner changes nothing for what it holds.
  panel.pivot_x = 0, panel.pivot_y = 1;
  panel.place(-200, 150);
  EXPECT_EQ(centre(corner), std::pair(-190.0, 145.0));
}

TEST_F(Nodes, AClickHitsWhatLiesOnTopHoweverItIsTurned) {
  Node& below = screen->add(group("below", 0, 0, 300, 300));
  below.mouse = true;
  Node& bar = below.add(group("bar", 100, 0, 100, 10));
  bar.mouse = true;
  EXPECT_EQ(stage.hit(140, 0), &bar);
  EXPECT_EQ(stage.hit(100, 40), &below);
  bar.rotation = 90;
  EXPECT_EQ(stage.hit(100, 40), &bar);
  bar.alpha = 0;
  EXPECT_EQ(stage.hit(100, 40), &bar);
  bar.visible = false;
  EXPECT_EQ(stage.hit(100, 40), &below);
  below.clips = true;
  below.resize(50, 50);
  EXPECT_EQ(stage.hit(100, 40), nullptr);
}

TEST_F(Nodes, AClickReachesTheTargetAndAllItsAncestors) {
  Node& panel = screen->add(group("panel", 0, 0, 100, 100));
  Node& row = panel.add(group("row", 0, 0, 100, 20));
  row.mouse = true;
  for (Node* node : {screen.get(), &panel}) node->attach(c_recorder.make());
  click(0, 0);
  EXPECT_EQ(Recorder::seen, "row>panel row>screen ");
  panel.visible = false;
  stage.step();
  EXPECT_EQ(Recorder::updates, 2) << "hidden nodes get their frame too";
}

TEST_F(Nodes, WhatFailsInEachFrameIsToldOnce) {
  int told = 0;
  stage.on_error = [&told](const std::exception&) { ++told; };
  screen->attach(c_failing.make());
  for (int frame = 0; frame < 3; ++frame) stage.step();
  stage.on_error = {};
  EXPECT_EQ(told, 1);
}

TEST_F(Nodes, AScreenMayCloseItselfInItsOwnClick) {
  Node& panel = screen->add(group("panel", 0, 0, 100, 100));
  panel.mouse = true;
  panel.attach(c_closer.make());
  std::weak_ptr<Node> gone = panel.weak_from_this();
  click(0, 0);
  EXPECT_EQ(Recorder::seen, "panel");
  stage.step();
  EXPECT_TRUE(gone.expired());
}

// Two things lie one over the other, and something happens while the mouse rests on them.
TEST_F(Nodes, WhatComesUnderARestingMouseIsSeenBeforeItTakesAClick) {
  struct Case {
    const char* what;
    void (*happens)(Node& below, Node& above);
    int steps;
    double moved;  // the mouse, before it clicks
    const char* clicked;
  };
  const auto nothing = [](Node&, Node&) {};
  const auto comes = [](Node&, Node& above) { above.visible = true; };
  const auto steps_aside = [](Node& below, Node&) { below.place(400, 0); };
  const auto for_a_game = [](Node&, Node& above) { above.visible = above.at_once = true; };
  const auto says_more = [](Node& below, Node&) { below.say("再来"); };
  const Case cases[] = {{"it always lay there", nothing, 1, 0, "below"},
                        {"a question comes", comes, 1, 0, ""},
                        {"the hand trembles", comes, 1, 2, ""},
                        {"the mouse comes after it", comes, 1, 20, "above"},
                        {"it has been seen", comes, 15, 0, "above"},
                        {"what lay on top steps aside", steps_aside, 1, 0, ""},
                        {"it is the target of a game", for_a_game, 1, 0, "above"},
                        {"only its words change", says_more, 1, 0, "below"}};
  for (const Case& c : cases) {
    const auto ground = group("ground", 0, 0, 1280, 720), below = std::make_shared<Node>(Node::Kind::text, "below");
    Node& above = ground->add(group("above", 0, 0, 100, 100));
    ground->add(below).resize(100, 100);
    above.raise();
    above.visible = false;
    for (Node* node : {ground.get(), &above, below.get()}) node->mouse = true;
    screen->clear();
    screen->add(ground);
    stage.take({.kind = Input::Kind::move, .x = 300, .y = 300});
    stage.take({.kind = Input::Kind::move, .x = 0, .y = 0});
    for (int i = 0; i < 20; ++i) stage.step();
    Recorder::seen.clear();
    screen->attach(c_recorder.make());
    c.happens(*below, above);
    for (int i = 0; i < c.steps; ++i) stage.step();
    click(c.moved, 0);
    EXPECT_EQ(Recorder::seen, *c.clicked ? c.clicked + std::string(">screen ") : "") << c.what;
  }
}

TEST_F(Nodes, MovementsPassThroughTheirKeys) {
  Node& node = screen->add(group("node", 10, 0, 10, 10));
  node.tween("x", {{100, 20}, {200, 0}});
  node.tween("colour", 100, 0);
  for (const auto& [time, x] : {std::pair{50.0, 15.0}, {150.0, 10.0}, {500.0, 0.0}}) {
    game_clock.now = time;
    stage.step();
    EXPECT_EQ(node.x(), x) << time;
    EXPECT_EQ(node.colour.r, time == 50 ? 127 : 0);
  }
  game_clock.now = 0;
}

// It comes from 30 further out, goes at once and comes to rest. Whoever doesn't want to wait sees the end.
TEST_F(Nodes, MovementsHaveCurvesAndAnEndAtOnce) {
  Node& node = screen->add(group("node", 0, 0, 10, 10));
  Node& passing = node.add(group("passing", 0, 0, 10, 10));
  passing.passing = true;
  passing.tween("alpha", motion::slow, 0);
  node.tween("x", {{0, 30}, {motion::usual, 0, motion::arrive}});
  EXPECT_EQ(node.x(), 30);
  game_clock.now = motion::usual / 2;
  stage.step();
  EXPECT_EQ(node.x(), 30 - 30 * 7 / 8.0);
  node.finish();
  EXPECT_EQ(node.x(), 0);
  EXPECT_TRUE(node.children().empty());
  game_clock.now = 0;
}

TEST(Layouts, EveryOneOpens) {
  for (const std::string& name : layout_names()) EXPECT_NO_THROW(build_layout(name)) << name;
  for (const std::string_view part : part_names()) {
    const std::string one = "{\"" + std::string(part) + "\": \"one\"}";
    EXPECT_NO_THROW(build_layout(parse_json(one, "one"), "one")) << part;
  }
}

TEST(Layouts, EditorsKnowAllWords) {
  const Written schema = read_json((data_folder() / "layouts.schema.json").string());
  for (const std::string_view word : layout_words()) EXPECT_TRUE(schema.field("properties")->field(word)) << word;
}

TEST(Layouts, SayWhatIsWrongAndWhere) {
  for (const auto& [node, complaint] : std::initializer_list<std::pair<const char*, const char*>>{
           {R"({"butter": "好"})", "nothing is called butter"},
           {R"({"text": "好", "sayz": "好"})", "sayz: a node has no sayz"},
           {R"({"text": "好", "size": [20]})", "expected 2 numbers"},
           {R"({"text": "好", "at": [20, "3o"]})", "a number can't be \"3o\""},
           {R"({"text": "好", "visible": "ture"})", "visible: a number can't be \"ture\""},
           {R"({"picture": "好", "image": "0x5616"})", "image: no picture is called 0x5616"},
           {R"({"picture": "好", "image": "0x561600014"})", "image: a number can't be \"0x561600014\""},
           {R"({"group": "好", "component": "c_wrong"})", "no component is called c_wrong"},
           {R"({"button": "好", "parts": {"label": {"letter": 20}}})", "好 has no node label"},
           {R"({"button": "好", "img_hoover": "0x56160014"})", "img_hoover: a node has no img_hoover"}}) {
    const std::string layout = "// A screen\n{\"screen\": \"v_wrong\", \"nodes\": [\n" + std::string(node) + "\n]}";
    try {
      build_layout(parse_json(layout, "v_wrong.json"), "v_wrong.json");
      ADD_FAILURE() << node;
    } catch (const std::runtime_error& wrong) { EXPECT_EQ(wrong.what(), std::string("v_wrong.json:3: ") + complaint); }
  }
}

TEST(Layouts, OpeningAndClosingLeavesNothingBehind) {
  const auto open_and_close = [](int times) {
    for (; times > 0; --times) {
      stage.add("v_button");
      stage.remove("v_button");
      stage.step();
    }
  };
  open_and_close(1000);
  const std::size_t before = mallinfo2().uordblks;
  open_and_close(10000);
  EXPECT_LT(mallinfo2().uordblks, before + 10000);
}

}  // namespace
