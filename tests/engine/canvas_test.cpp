#include "engine/canvas.h"

#include <gtest/gtest.h>

#include "engine/layout.h"
#include "engine/node.h"
#include "engine/pictures.h"
#include "game/media/media.h"

namespace {

void show_all(Node& node) {
  node.visible = true;
  for (const auto& child : node.children()) show_all(*child);
}

// How bright each square of the view is.
std::vector<double> squares(const Node& screen, double scale) {
  constexpr int side = 12, across = view_width / side, down = view_height / side;
  Canvas canvas(scale);
  canvas.clear();
  screen.draw(canvas, canvas.from_stage(), {}, 255);
  const auto edge = [&](int number) { return int(number * side * scale); };
  std::vector<double> all;
  for (int square = 0; square < across * down; ++square) {
    const int left = edge(square % across), right = edge(square % across + 1);
    const int top = edge(square / across), bottom = edge(square / across + 1);
    double sum = 0;
    for (int y = top; y < bottom; ++y)
      for (int x = left; x < right; ++x) sum += canvas.pixels()[y * canvas.width() + x] >> 8 & 255;
    all.push_back(sum / ((right - left) * (bottom - top)));
  }
  return all;
}

// A larger window shows finer lines and nothing else: all is where it was and as large.
TEST(Canvas, EveryScreenLooksTheSameInEverySize) {
  set_painter();
  for (const std::string& name : layout_names()) {
    const auto screen = build_layout(name);
    show_all(*screen);
    const std::vector<double> small = squares(*screen, 1);
    for (const double scale : {1.5, 2.0, 3.0}) {
      const std::vector<double> large = squares(*screen, scale);
      for (std::size_t i = 0; i < small.size(); ++i)
        ASSERT_NEAR(small[i], large[i], 30) << name << " at " << scale << ", square " << i;
    }
  }
}

// The same text is dark on paper and bright on wood.
TEST(Canvas, LettersCanBeReadOnWhatTheyStandOn) {
  for (const std::uint32_t ground : {0xfff5ecd6, 0xff35211a}) {
    Canvas canvas;
    auto surface = std::make_shared<Picture>(100, 100);
    surface->pixels.assign(surface->pixels.size(), ground);
    canvas.draw(surface, {});
    Text("墨", {.size = 80}).draw(canvas, {}, 1);
    int furthest = 0;
    for (int i = 0; i < 100 * canvas.width(); ++i)
      if (i % canvas.width() < 100)
        furthest = std::max(furthest, std::abs(int(canvas.pixels()[i] >> 8 & 255) - int(ground >> 8 & 255)));
    EXPECT_GT(furthest, 150) << ground;
  }
}

TEST(Pictures, GoWhenNobodyHasSeenThemForLong) {
  painter.paint = [](const Asked&) { return [](Picture&) {}; };
  const std::weak_ptr<const Picture> left = picture({1, 853, 480}, 3), shown = picture({2, 853, 480}, 3);
  for (std::uint32_t next = 3; next < 50; ++next) {
    picture({next, 853, 480}, 3);
    picture({2, 853, 480}, 3);
    forget_pictures();
  }
  EXPECT_TRUE(left.expired());
  EXPECT_FALSE(shown.expired());
  set_painter();
}

}  // namespace
