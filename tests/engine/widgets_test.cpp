#include <gtest/gtest.h>

#include "engine/json.h"
#include "engine/layout.h"
#include "engine/stage.h"
#include "engine/widgets/button.h"
#include "engine/widgets/scrollview.h"

namespace {

class Widgets : public testing::Test {
 protected:
  void TearDown() override {
    stage.clear();
    stage.step();
  }
  // Shows a node as a layout describes it.
  static Node& show(const std::string& node) {
    const std::string layout = R"({"screen": "v_widgets", "size": [1280, 720], "nodes": [)" + node + "]}";
    Node& screen = stage.add(build_layout(parse_json(layout, "v_widgets"), "v_widgets"));
    stage.step();
    return *screen.children()[0];
  }
  static void mouse(Input::Kind kind, double x, double y, double turned = 0) {
    stage.take({.kind = kind, .x = x, .y = y, .turned = turned});
  }
};

TEST_F(Widgets, ListsAreArranged) {
  struct Case {
    const char *what, *arranged;
    std::vector<std::pair<double, double>> places;
  };
  const Case cases[] = {
      {"seven in columns of three",
       R"("component": "c_layout", "Count": 3, "direction": 0)",
       {{0, 0}, {0, -30}, {0, -60}, {50, 0}, {50, -30}, {50, -60}, {100, 0}}},
      {"the same row by row, in the lower right corner",
       R"("component": "c_layout", "Count": 3, "direction": 1, "alignment_h": 2, "alignment_v": 2)",
       {{260, -120}, {310, -120}, {360, -120}, {260, -150}, {310, -150}, {360, -150}, {260, -180}}},
      {"a row in the middle; the hidden one leaves no gap",
       R"("component": "c_layout_h", "RowSpace": 5, "alignment_h": 1, "alignment_v": 1, "parts": {"4": {"visible": false}})",
       {{67.5, -90}, {112.5, -90}, {157.5, -90}, {0, 0}, {202.5, -90}, {247.5, -90}, {292.5, -90}}},
      {"a column that is too long begins at the top",
       R"("component": "c_layout_v", "ColSpace": 20, "alignment_v": 1)",
       {{0, 0}, {0, -40}, {0, -80}, {0, -120}, {0, -160}, {0, -200}, {0, -240}}}};
  for (const Case& c : cases) {
    Node& list =
        show(R"({"group": "list", "size": [400, 200], "nodes": [{"group": "1", "size": [40, 20], "times": 7}], )" +
             std::string(c.arranged) + "}");
    for (std::size_t i = 0; i < 7; ++i)
      EXPECT_EQ(std::pair(list.children()[i]->x(), list.children()[i]->y()), c.places[i]) << c.what << ' ' << i;
    TearDown();
  }
}

TEST_F(Widgets, AWindowScrollsOverWhatIsLonger) {
  using enum Input::Kind;
  Node& view = show(R"({"scrollview": "list", "size": [413, 443], "autoMove": true})");
  ScrollView& list = view.as<ScrollView>();
  const auto add_row = [&](double height) {
    auto row = std::make_shared<Node>(Node::Kind::group, "row");
    row->pivot_x = 0, row->pivot_y = 1, row->mouse = true;
    row->hang(0, 1);
    row->place(0, -list.content().reach().second);
    row->resize(413, height);
    list.content().add(row);
    stage.step();
  };
  add_row(300);
  mouse(move, 0, 0);
  mouse(wheel, 0, 0, -1);
  EXPECT_FALSE(view.at("slider").visible);
  EXPECT_EQ(list.offset(), 0);

  add_row(586);
  const Node& thumb = view.at("slider/按钮");
  EXPECT_EQ(list.offset(), 443) << "it stays at its end while it grows";
  EXPECT_EQ(thumb.height(), 221.5);
  EXPECT_EQ(thumb.y(), -221.5);
  mouse(wheel, 0, 0, -1);
  EXPECT_EQ(list.offset(), 443);
  mouse(wheel, 0, 0, 1);
  EXPECT_EQ(list.offset(), 433);
  add_row(57);
  EXPECT_EQ(list.offset(), 433) << "unless the player has scrolled away";

  mouse(press, 0, 0);
  mouse(move, 0, 9);
  EXPECT_EQ(list.offset(), 433) << "a trembling hand clicks";
  mouse(move, 0, -41);
  mouse(release, 0, -41);
  mouse(move, 0, 0);
  EXPECT_EQ(list.offset(), 383) << "the content follows the mouse";

  double x = 0, y = -10;
  thumb.to_stage().apply(x, y);
  list.to_top();
  stage.step();
  mouse(press, x, 200);
  mouse(move, x, 180);
  EXPECT_DOUBLE_EQ(list.offset(), 20 * 943 / 443.0);
}

TEST_F(Widgets, FewNodesShowManyThings) {
  Node& view = show(R"({"scrollview": "list", "size": [100, 200], "parts": {"mask/content": {"nodes": [
      {"text": "row", "pivot": [0, 1], "corner": [0, 1], "size": [40, 40], "times": 12, "across": 2, "step": [50, -50]}]}}})");
  ScrollView& list = view.as<ScrollView>();
  // What stands where: "1 2 3 ..." from the upper left on.
  const auto shown = [&] {
    std::string all;
    for (const auto& node : list.content().children()) all += node->visible ? node->text() + ' ' : "- ";
    return all;
  };
  list.offer(99, [](Node& node, int number) { node.say(std::to_string(number)); });
  EXPECT_EQ(shown(), "1 2 3 4 5 6 7 8 9 10 11 12 ");
  list.scroll(120);
  EXPECT_EQ(list.offset(), 120);
  EXPECT_EQ(shown(), "5 6 7 8 9 10 11 12 13 14 15 16 ") << "two rows are out of sight, and a part of the third";
  EXPECT_EQ(list.content().y(), 20);
  list.scroll(99999);
  EXPECT_EQ(list.offset(), 50 * 50 - 200);
  EXPECT_EQ(shown(), "93 94 95 96 97 98 99 - - - - - ");
  list.offer(3, [](Node& node, int number) { node.say(std::to_string(number)); });
  EXPECT_EQ(shown(), "1 2 3 - - - - - - - - - ");
}

TEST_F(Widgets, TheSameSideways) {
  using enum Input::Kind;
  Node& view = show(R"({"scrollview": "list", "size": [200, 100], "Horizontal": true, "Vertical": false,
      "parts": {"mask/content": {"nodes": [
      {"text": "row", "pivot": [0, 1], "corner": [0, 1], "size": [40, 40], "times": 6, "step": [50, 0]}]}}})");
  ScrollView& list = view.as<ScrollView>();
  list.offer(20, [](Node& node, int number) { node.say(std::to_string(number)); });
  const auto first = [&] { return list.content().children()[0]->text(); };
  mouse(press, 90, 0);
  mouse(move, -30, 0);
  EXPECT_EQ(list.offset(), 120) << "the content follows the mouse";
  EXPECT_EQ(first(), "3") << "two are out of sight, and a part of the third";
  EXPECT_EQ(list.content().x(), -20);
  list.setIgnored(true);
  mouse(move, -90, 0);
  EXPECT_EQ(list.offset(), 120) << "it doesn't listen";
  list.scroll(0, 99999);
  EXPECT_EQ(list.offset(), 20 * 50 - 200);
  EXPECT_EQ(first(), "17");
}

TEST_F(Widgets, AButtonFollowsTheMouse) {
  using enum Input::Kind;
  Node& node = show(R"({"button": "b", "size": [40, 20], "img_normal": "0x56160001", "img_press": "0x56160002",
                        "img_toggle": "0x56160003", "btn_class": 1, "color_normal": 0, "color_hover": "0xff0000",
                        "says": "好"})");
  Button& button = node.as<Button>();
  const auto looks = [&](std::uint32_t image, std::uint32_t colour) {
    return node.at("img").image() == image && node.at("text").colour.rgb() == colour;
  };
  EXPECT_TRUE(looks(0x56160001, 0));
  mouse(move, 5, 5);
  EXPECT_TRUE(looks(0x56160001, 0xff0000));
  mouse(press, 5, 5);
  EXPECT_TRUE(looks(0x56160002, 0));
  mouse(release, 5, 5);
  EXPECT_TRUE(looks(0x56160003, 0)) << "it stays on";
  mouse(press, 5, 5);
  mouse(release, 5, 5);
  EXPECT_EQ(button.state(), Button::hover);
  node.visible = false;
  stage.step();
  EXPECT_EQ(button.state(), Button::normal) << "the mouse rests, but not on the button";
  node.visible = true;
  button.allow(false);
  mouse(press, 5, 5);
  EXPECT_EQ(button.state(), Button::disabled);
  // A copy looks the same and begins anew.
  const auto copy = node.clone();
  EXPECT_EQ(copy->as<Button>().state(), Button::normal);
  EXPECT_EQ(copy->at("img").image(), 0x56160001u);
}

TEST_F(Widgets, AFieldTakesWhatIsTyped) {
  using enum Input::Kind;
  Node& field = show(R"({"text": "f", "size": [200, 30], "mouse": true, "editable": 4})");
  const auto type = [](Input::Kind kind, const char* text) { stage.take({.kind = kind, .text = text}); };
  type(text, "没人听");
  mouse(press, 0, 0);
  type(editing, "ling");
  type(Input::Kind::key, "Backspace");  // the input method's own
  type(text, "令狐");
  type(Input::Kind::key, "Left");
  type(text, "\n小虾米");
  EXPECT_EQ(field.text(), "令小虾狐") << "no more than it has room for";
  type(Input::Kind::key, "Backspace");
  type(Input::Kind::key, "Delete");
  EXPECT_EQ(field.text(), "令小");
  mouse(press, 300, 0);
  type(text, "虾");
  EXPECT_EQ(field.text(), "令小");
  mouse(press, 0, 0);
  type(editing, "x");
  EXPECT_EQ(stage.writing.shown().first, "x") << "it takes the place of what stood there";
  type(text, "虾");
  EXPECT_EQ(field.text(), "虾");
}

}  // namespace
