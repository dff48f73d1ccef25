#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

Colour cover(Scene& s) {
  const Colour covers[] = {indigo, rushes, chestnut, rgb(0x5b6f58), linen};
  return covers[s.random() % std::size(covers)];
}

// Standing books, lying piles, and gaps, from x to the end of the board.
void row_of_books(Scene& s, double x, double end, double foot, double high) {
  while (x < end - 10) {
    if (s.chance(0.14)) x += s.any(6, 14);
    else if (s.chance(0.55)) {
      const int count = 2 + int(s.random() % 4);
      const double width = s.any(15, 20);
      if (x + width > end) return;
      for (int i = 1; i <= count; ++i) s.block(x + (i & 1), foot - i * 4.4, width, 4.4, cover(s), 0.7);
      x += width + 3;
    } else {
      const double width = s.any(4, 7);
      s.block(x, foot - high * s.any(0.75, 0.98), width, high * 0.9, cover(s), 0.7);
      x += width;
    }
  }
}

void bookshelf(Scene& s, Look look) {
  const bool tall = look == "tall";
  const double half = 48, high = tall ? 190 : 140, rows = tall ? 6 : 4, step = (high - 5) / rows;
  s.block(-half, -high, half * 2, high, s.darker(s.wood, 0.45), 1.5);
  for (int row = 0; row < rows; ++row) {
    const double foot = -5 - row * step;
    row_of_books(s, 6 - half, half - 4, foot, step - 9);
    s.block(-half, foot, half * 2, 4.4, s.wood, 0.9);
  }
  for (double x : {-half, half - 5}) s.block(x, -high, 5, high, s.wood, 1.1);
  s.block(-half - 4, -high - 6, half * 2 + 8, 7, s.wood);
}

void jar_shelf(Scene& s, Look look) {
  const Colour glaze[] = {slate_blue, chestnut, hay, chalk, look == "green" ? rgb(0x5a8a5a) : dusk_blue};
  for (int row = 0; row < 2; ++row) {
    const double y = -row * 42;
    for (int i = 0; i < 6; ++i)
      if (s.chance(0.9)) s.put(jar, {i * 22.0 - 55, y}, s.any(0.6, 0.85), glaze[s.random() % 5], s.chance(0.6));
    s.block(-70, y, 140, 5, s.wood, 1.1);
  }
}

void herb_drawers(Scene& s) {
  const double width = 19, height = 17;
  s.block(-4 * width - 5, -7 * height - 12, 8 * width + 10, 7 * height + 12, s.darker(s.wood, 0.15), 1.5);
  for (int row = 0; row < 7; ++row)
    for (int column = 0; column < 8; ++column) {
      const double x = (column - 4) * width, y = -(row + 1) * height - 5;
      s.block(x + 1.2, y + 1.2, width - 2.4, height - 2.4,
              mix(s.wood, s.wall, (row * 3 + column * 5) % 7 * 0.03 + 0.18), 0.8);
      s.field(x + width / 2 - 3.6, y + 4, 7.2, 4.4, fine_paper, 0.9);
      s.spot({x + width / 2, y + height - 5}, 1.3, 1.3, gilt);
    }
}

void tablets(Scene& s) {
  for (int row = 1; row >= 0; --row) {
    s.block(row * 14 - 70, -row * 32, 140 - row * 28, 6, s.wood, 1);
    for (int i = 0; i < 7 - row * 2; ++i) {
      const double x = (i - (6 - row * 2) / 2.0) * 18, y = -row * 32;
      s.shape({{x - 5.6, y}, {x - 5.6, y - 21}, {x, y - 26}, {x + 5.6, y - 21}, {x + 5.6, y}}, dark_bark, 1);
      s.field(x - 2, y - 20, 4, 16, gilt);
    }
  }
}

void hanging_food(Scene& s, Look look) {
  s.rule({-70, -34}, {70, -34}, 4, 0.9);
  for (int i = 0; i < 6; ++i) {
    const double x = i * 23 - 57;
    s.add_line({x, -33}, {x, -16});
    s.pen(1.3, 0.8);
    if (look == "herb") {
      s.begin();
      for (int leaf = 0; leaf < 14; ++leaf)
        s.add_leaf({x + s.any(-7, 7), s.any(-12, 12)}, 7, 2.3, pi / 2 + s.any(-0.5, 0.5));
      s.fill(i & 1 ? grass_green : hay, 0.95);
    } else if (look == "fish")
      s.shape({{x, -18}, {x + 6, -4}, {x + 2, 12}, {x + 6, 20}, {x - 6, 20}, {x - 2, 12}, {x - 6, -4}}, pewter, 1.1);
    else {
      s.shape({{x, -20}, {x + 3, -10}, {x + 9, 6}, {x + 5, 17}, {x - 5, 17}, {x - 9, 6}, {x - 3, -10}},
              i & 1 ? rgb(0xa85a30) : rgb(0xb87038), 1.1);
    }
  }
}

// What there is to eat, on tags of wood.
void menu(Scene& s) {
  constexpr const char* dishes[] = {"状元红", "酱牛肉", "茴香豆", "卤猪蹄", "阳春面"};
  s.rule({-44, -26}, {44, -26}, 3, 0.9);
  for (int i = 0; i < 5; ++i) {
    const double x = i * 18 - 36, y = i & 1 ? 2 : 0;
    s.add_line({x, y - 26}, {x, y - 20});
    s.pen(1.4, 1, vermilion);
    s.block(x - 6.5, y - 20, 13, 44, i % 3 == 1 ? terracotta : sandstone, 1);
    writing(s, dishes[i], 3, {x, y - 11}, {0, 13}, 11.5, i % 3 == 1 ? rgb(0xf6e6b8) : s.mood.ink);
  }
}

void ladder(Scene& s) {
  for (double x : {-11.0, 11.0}) s.dash({x, 0}, {x * 0.8 + 34, -186}, 4, ashwood);
  for (int i = 1; i < 12; ++i) s.add_line({i * 3 - 10.6, -i * 15.0}, {10.6 + i * 2.8, -i * 15.0});
  s.bars(3, ashwood);
}

}  // namespace

const std::vector<Prop> shelves{
    {"bookshelf", bookshelf, {"tall"}},
    {"jar shelf", jar_shelf, {"green"}},
    {"herb drawers", herb_drawers},
    {"tablets", tablets},
    {"hanging food", hanging_food, {"herb", "fish"}},
    {"menu", menu},
    {"ladder", ladder},
};

}  // namespace atelier::places
