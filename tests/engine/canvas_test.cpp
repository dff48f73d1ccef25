#include "engine/canvas.h"

#include <gtest/gtest.h>

#include "art/brush.h"
#include "engine/layout.h"
#include "engine/node.h"
#include "engine/pictures.h"
#include "game/media/media.h"
#include "tests/media_file.h"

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
  canvas.finish();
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

// The same text is dark on paper and bright on wood, whatever a list has scrolled out of sight there.
TEST(Canvas, LettersCanBeReadOnWhatTheyStandOn) {
  constexpr std::uint32_t paper = 0xfff5ecd6, wood = 0xff35211a;
  for (const auto& [ground, hidden] : {std::pair{paper, wood}, {wood, paper}}) {
    Canvas canvas;
    for (const std::uint32_t colour : {ground, hidden}) {
      auto surface = std::make_shared<Picture>(100, 100);
      surface->pixels.assign(surface->pixels.size(), colour);
      canvas.draw(surface, Transform());
      canvas.push_clip({0, 0, 0, 0});
    }
    canvas.pop_clip();
    canvas.pop_clip();
    Text("墨", {.size = 80}).draw(canvas, {}, 1);
    canvas.finish();
    int furthest = 0;
    for (int i = 0; i < 100 * canvas.width(); ++i)
      if (i % canvas.width() < 100)
        furthest = std::max(furthest, std::abs(int(canvas.pixels()[i] >> 8 & 255) - int(ground >> 8 & 255)));
    EXPECT_GT(furthest, 150) << ground;
  }
}

// What stands in a room: each quarter keeps its corner, and its middle lies where its diagonals cross.
TEST(Canvas, APictureLiesBetweenAnyFourCorners) {
  constexpr std::uint32_t quarters[] = {0xffff0000, 0xff00ff00, 0xff0000ff, 0xffffff00};  // clockwise
  auto picture = std::make_shared<Picture>(40, 40);
  for (int y = 0; y < 40; ++y)
    for (int x = 0; x < 40; ++x) picture->pixels[std::size_t(y * 40 + x)] = quarters[y < 20 ? x / 20 : 3 - x / 20];
  for (const Canvas::Corners& to : {Canvas::Corners{{{100, 100}, {200, 100}, {200, 200}, {100, 200}}},
                                    Canvas::Corners{{{150, 80}, {220, 150}, {150, 220}, {80, 150}}},
                                    Canvas::Corners{{{100, 60}, {180, 100}, {180, 180}, {100, 240}}}}) {
    Canvas canvas;
    canvas.clear();
    canvas.draw(picture, to);
    canvas.finish();
    const auto colour = [&](double x, double y) { return canvas.pixels()[int(y) * canvas.width() + int(x)]; };
    const auto& [a, b, c, d] = to;
    // Where a to c and b to d cross.
    const double part = ((b.x - a.x) * (d.y - b.y) - (b.y - a.y) * (d.x - b.x)) /
                        ((c.x - a.x) * (d.y - b.y) - (c.y - a.y) * (d.x - b.x)),
                 x = a.x + part * (c.x - a.x), y = a.y + part * (c.y - a.y);
    for (std::size_t i = 0; i < 4; ++i)
      for (const double near : {0.1, 0.9})
        EXPECT_EQ(colour(to[i].x * near + x * (1 - near), to[i].y * near + y * (1 - near)), quarters[i]) << i;
    EXPECT_EQ(colour(a.x - 4, a.y), 0xff000000);
  }
}

// Something small passes over what stays: of that only a part is drawn anew.
TEST(Canvas, WhatIsDrawnInPartsIsTheSameAsTheWhole) {
  auto still = std::make_shared<Picture>(150, 150), small = std::make_shared<Picture>(20, 20);
  for (unsigned i = 0; i < 150 * 150; ++i) still->pixels[i] = 0xff000000 | i * 2654435761u >> 8;
  small->pixels.assign(400, 0x80400000);
  Canvas canvas(2);
  for (int frame = 0; frame < 60; ++frame) {
    Canvas whole(2);
    for (Canvas* one : {&canvas, &whole}) {
      one->clear();
      one->draw(still, Transform{0.8, 0.6, -0.6, 0.8, 200, 90});
      one->draw(still, Canvas::Corners{{{400, 60}, {700, 100}, {700, 300}, {400, 340}}}, {}, 200);
      one->push_clip({750, 50, 1000, 300});
      one->draw(still, Transform{2, 0, 0, 2, 700.4, 20.3});
      one->pop_clip();
      Text("墨上江湖", {.size = 60, .outline = 2}).draw(*one, {0.9, 0.1, -0.1, 0.9, 1050, 100}, 4);
      one->draw(small, Transform{1, 0, 0, 1, frame * 25.0, 60 + frame * 3.0});
      one->finish();
    }
    ASSERT_TRUE(std::equal(canvas.pixels(), canvas.pixels() + canvas.width() * canvas.height(), whole.pixels()))
        << frame;
  }
}

TEST(Pictures, FilesReplaceWhatIsPaintedOneOrAllFrames) {
  set_painter();
  constexpr std::uint32_t still = 0x5608fffe, moving = 0x3301fffe;
  const auto drawn = [](const std::string& name, std::uint32_t colour) {
    auto file = std::make_unique<MediaFile>(name + ".png");
    Picture one(1, 1);
    one.pixels = {colour};
    cairo_surface_write_to_png(atelier::Paper(1, 1, one.pixels.data()).surface, file->path.c_str());
    return file;
  };
  const auto files = {drawn(media_path(still), 0xff102030), drawn(media_path(moving) + "/0", 0xff405060),
                      drawn(media_path(moving) + "/1", 0xff708090), drawn(media_path(moving) + "/2", 0xffa0b0c0)};
  const auto seen = [](std::uint32_t id, int frame) { return picture({id, 1, 1, frame}, 1)->pixels.at(0); };
  EXPECT_EQ(seen(still, 0), 0xff102030);
  EXPECT_EQ(seen(still, 3), 0xff102030);
  EXPECT_EQ(frame_list(moving).frames, 3);
  EXPECT_EQ(seen(moving, 0), 0xff405060);
  EXPECT_EQ(seen(moving, 2), 0xffa0b0c0);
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
