// An art is a red stamp over a stroke of the brush. The kind chooses brush and stamp, the movement says where the
// stroke goes, its colour what it is like; so arts can be told apart without reading.
#include <algorithm>

#include "art/tables.h"
#include "art/things/frames.h"
#include "art/things/shapes.h"
#include "art/things/strokes.h"

namespace atelier::things {

namespace {

// ---- Ten brushes ----

double pointed(double way) { return std::pow(std::sin(way * pi), 0.7); }
double struck(double way) { return way < 0.12 ? 0.5 + way * 4 : std::pow(1 - (way - 0.12) / 0.88, 0.6); }
double crescent(double way) { return std::pow(std::sin(std::pow(way, 0.75) * pi), 1.1); }

Points beside(Points p, Point by) {
  for (Point& at : p) at = at + by;
  return p;
}

// A fine line that ends in a point struck.
void fingers(Brush& b, const Points& p, Colour c) {
  b.stroke(p, 5.5, c, 0.9, 0, [](double way) { return 0.25 + 0.75 * way; });
  b.dot(p.back(), 5, c);
  b.dot(p.back(), 2, cream);
}

// Broad, half dry.
void fists(Brush& b, const Points& p, Colour c) {
  const Points dry(p.begin() + std::ptrdiff_t(p.size() / 3), p.end());
  b.stroke(p, 15, c, 0.72, 0, struck);
  for (double off : {-4.0, -0.5, 3.5}) b.stroke(beside(dry, {off * 0.5, off}), 1.8, rgb(0xf3ead4), 0.85, 0, pointed);
}

// Sharp at both ends, with its gleam.
void swords(Brush& b, const Points& p, Colour c) {
  b.stroke(p, 7.5, c, 0.95, 0, pointed);
  b.stroke(beside(p, {-1, -1.4}), 1.8, white, 0.75, 0, pointed);
}

void blades(Brush& b, const Points& p, Colour c) {
  b.stroke(p, 19, c, 0.9, 0, crescent);
  b.stroke(beside(p, {2, 2.6}), 3, lighter(c, 0.65), 0.8, 0, pointed);
}

// As thick at its end as at its beginning.
void staffs(Brush& b, const Points& p, Colour c) {
  b.stroke(p, 10, c, 0.92, 0, even);
  for (const Point& end : {p.front(), p.back()}) b.dot(end, 5, c);
  const Points rings = every(p, 22);
  for (std::size_t i = 1; i < rings.size(); ++i) b.dot(rings[i], 2, lighter(c, 0.7));
}

// Small points on their way.
void thrown(Brush& b, const Points& p, Colour c) {
  b.stroke(p, 1.8, c, 0.5, 0, even);
  const Points points = every(p, 19);
  for (std::size_t i = 0; i < points.size(); ++i) {
    const Point way = i ? points[i] - points[i - 1] : p[std::min<std::size_t>(3, p.size() - 1)] - p[0];
    b.placed(points[i], 1, std::atan2(way.y, way.x), [&] {
      b.straight({{11, 0}, {-1, 5}, {-8, 0}, {-1, -5}});
      b.fill(darker(c, 0.25));
      b.straight({{11, 0}, {-1, -5}, {-8, 0}});
      b.fill(lighter(c, 0.35));
    });
  }
}

// Soft, light within light.
void breath(Brush& b, const Points& p, Colour c) {
  b.stroke(p, 17, c, 0.3, 0, pointed);
  b.stroke(p, 10, c, 0.5, 0, pointed);
  b.stroke(p, 3, white, 0.7, 0, pointed);
}

// Hardly touching.
void lightness(Brush& b, const Points& p, Colour c) {
  for (double off : {-5.0, 0.0, 5.0})
    b.stroke(beside(p, {off, off * 0.5}), off ? 2.2 : 4, c, off ? 0.6 : 0.9, 0, pointed);
  const Points steps = every(p, 26);
  for (std::size_t i = 1; i < steps.size(); ++i) b.spot(steps[i], 4, 2.6, c);
}

// Everything at once.
void last_blow(Brush& b, const Points& p, Colour c) {
  b.stroke(p, 22, gold, 0.75, 0, struck);
  b.stroke(p, 17, c, 1, 0, struck);
  b.stroke(p, 4, rgb(0xffe9a8), 0.85, 0, pointed);
  for (const Point& at : every(p, 17)) {
    const Point away{b.any(-12, 12), b.any(-12, 12)};
    b.dot(at + away, b.any(1, 2.8), c);
  }
}

// Who stands where.
void formation(Brush& b, const Points& p, Colour c) {
  b.stroke(p, 2.6, c, 0.65, 0, even);
  for (const Point& at : every(p, 27)) {
    b.round(at, 6, 6, c, 1.6, 2);
    b.dot(at + Point{-1.6, -1.8}, 1.5, cream);
  }
}

enum class Edge { square, round, rounded, octagon };
struct Kind {
  std::string_view word;
  void (*stroke)(Brush&, const Points&, Colour);
  Edge edge = Edge::square;
};
constexpr Kind kinds[] = {
    {"fingers", fingers},
    {"fists", fists},
    {"swords", swords},
    {"blades", blades},
    {"staffs", staffs},
    {"thrown", thrown},
    {"breath", breath, Edge::round},
    {"lightness", lightness, Edge::rounded},
    {"last blow", last_blow},
    {"formation", formation, Edge::octagon},
};

// ---- The stamp ----

void outline(Brush& b, Edge edge, double half) {
  const Point middle{50, 50};
  if (edge == Edge::round) return b.oval(middle, half * 1.08, half * 1.08);
  if (edge == Edge::rounded) return b.pane(middle, half * 1.96, half * 1.96, half * 0.62);
  if (edge == Edge::square) return b.pane(middle, 2 * half, 2 * half, 2.5);
  Points corners;
  for (int i = 0; i < 8; ++i) {
    const double way = (i + 0.5) * pi / 4;
    corners.push_back(middle + Point{std::cos(way), std::sin(way)} * (half * 1.16));
  }
  b.straight(corners);
}

void stamp(Brush& b, const Kind& kind, const std::string& mark) {
  const bool last = kind.word == "last blow", straight = kind.edge == Edge::round || kind.edge == Edge::octagon;
  const double half = last ? 27 : 25;
  b.turned(straight ? 0 : -0.045, middle, [&] {
    outline(b, kind.edge, half + 3);  // keeps it clear of the stroke
    b.fill(rgb(0xf8f0de));
    outline(b, kind.edge, half);
    b.fill(last ? rgb(0x9c2419) : cinnabar);
    outline(b, kind.edge, half - 3);
    b.outline(last ? 1.8 : 1.1, cream, last ? 0.9 : 0.32);
    if (mark.size() > 3) b.write_down(mark, {50, 50}, 25, 46, cream);
    else b.write(mark, {50, 50}, last ? 41 : 39, cream);
    for (int i = 0; i < 7; ++i)  // worn
      b.dot({50 + b.any(-half, half), 50 + b.any(-half, half)}, b.any(0.4, 1), cream, 0.55);
  });
}

}  // namespace

void paint(Brush& on, const Art& art, int grade) {
  const Kind& kind = called(art.kind, kinds);
  Brush b(on.cr, unsigned(art.number));
  ground(b, grade);
  // Who stands in a formation stands inside its frame.
  b.turned(0, middle, kind.edge == Edge::octagon ? 0.88 : 0.97, [&] {
    for (const Points& way : movement(art.movement)) kind.stroke(b, way, art.colour);
  });
  stamp(b, kind, art.mark);
  if (!art.sign.empty()) {
    b.round({81, 81}, 14, 14, rgb(0xf8f0de), 1.6, 0);
    sign(b, art.sign, {81, 81}, 0.95, darker(art.colour, 0.15));
  }
  frame(b, grade);
}

std::vector<Art> read_arts(const std::string& table) {
  std::vector<Art> arts;
  for (const Row& row : read_table(table)) {
    Art art{row.whole("number"), row["name"], row["kind"], row["movement"], row["sign"], row["character"], {}};
    art.colour = row.read("colour", colour);
    row.read("kind", [](auto& word) { called(word, kinds); });
    row.read("movement", [](auto& word) { movement(word); });
    row.read("sign", known_sign);
    if (!row["air"].empty()) art.air = row.one_of("air", blows::airs).paint;
    arts.push_back(art);
  }
  return arts;
}

}  // namespace atelier::things
