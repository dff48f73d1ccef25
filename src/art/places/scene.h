#pragma once
// A place while it is being painted: 480 high, seen through its air, lit at the end. Everything that stands in it
// paints itself around its own foot, as large as it is in the middle distance.
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>

#include "art/brush.h"
#include "art/places/moods.h"
#include "art/places/paints.h"

namespace atelier::places {

// Which of its kinds a thing is: a "snowy" roof, a "written" scroll. Empty is the usual one.
using Look = std::string_view;

class Scene : private Brush {
 public:
  // lift is how much of the upper edge is left out, so that more ground is seen.
  Scene(cairo_t* on, double width, double lift, unsigned seed, const Mood& mood, const Season& season);

  using Brush::any;
  using Brush::chance;
  using Brush::cr;
  using Brush::random;

  // ---- The whole picture ----

  struct Glow {
    Point at;
    double reach;
    Colour colour;
  };
  using View = void (*)(Scene&);

  double width, height, lift;
  Mood mood;
  Season season;
  double floor = 290;                                 // where the ground begins
  double sun = 0;                                     // where the sun or the moon stands, -1 to 1; 0 is nowhere
  bool fought_on = false;                             // so there must be ground
  double cleared_below = 1000, cleared_aside = 0;     // nothing stands further down, so far to both sides
  std::string letters;                                // on the thing that is being painted
  double depth = 0;                                   // how much mist lies before what is being painted
  Colour wall = rgb(0xe6d8b8), wood = rgb(0x74503a);  // of a room
  Colour earth = rgb(0xd8c8a4);                       // of the ground
  double left = 0, right = 0, top = 0;                // the back wall of a room
  View view = nullptr;                                // what is seen through its openings
  std::vector<Glow> glows;                            // lamps, windows, fires, the moon
  std::function<void(Brush&)> people;                 // who is there

  double middle() const { return width / 2; }
  double across(double x) const { return width / 2 * (1 + x); }  // from -1 at the left edge to 1 at the right
  bool night() const { return mood.light.r < 0.6; }
  bool lamplit() const { return mood.light.r < 0.9; }

  // ---- What stands somewhere: it paints itself around 0 ----

  template <class Paint, class... More>
  void put(Paint paint, Point at, double size, More... more) {
    const Spot was = spot_;
    spot_ = {was.at + at * was.size, was.size * size};
    placed(at, size, [&] {
      if constexpr (std::is_invocable_v<Paint, Scene&, More...>) paint(*this, more...);
      else paint(*this, Look());
    });
    spot_ = was;
  }
  // Where the picture ends, a little beyond its sides, as what is being painted sees it.
  struct Edges {
    double left, right, top, foot;
  };
  Edges edges() const;
  double floor_from_here() const { return (floor - spot_.at.y) / spot_.size; }
  // The sky and what lies under it, where the whole picture has them.
  void paint_view();
  bool on_the_left() const { return spot_.at.x < middle(); }

  // ---- Paths ----

  using Brush::along;
  using Brush::oval;
  using Brush::smooth;
  using Brush::straight;
  void area(double left, double top, double width, double height);
  // Many small shapes in one path.
  void begin();
  void add_oval(Point, double rx, double ry, double turn = 0);
  void add_leaf(Point, double length, double width, double turn);
  void add_line(Point from, Point to);
  void add_curve(Point from, Point bend, Point another, Point to);

  // ---- What fills a path; colours pale in the mist ----

  struct Tint {
    Tint(Colour colour, double alpha = 1) : colour(colour), alpha(alpha) {}
    Colour colour;
    double alpha;
  };
  struct Stop {
    double way;
    Tint tint;
  };
  void fill(Colour, double alpha = 1);
  void fill(Point from, Point to, std::initializer_list<Stop>);
  void edged(Colour, double edge = 1.2, double alpha = 1);
  void fade(Point from, Tint, Point to, Tint);
  void fade_edged(Point from, Tint, Point to, Tint, double edge = 1.2, double alpha = 0.75);
  void melt(double top, double foot, Colour, double mist);  // into the mist below
  void pen(double width, double alpha, Colour);             // as fine on all that is near and far
  void pen(double width = 1.2, double alpha = 0.75) { pen(width, alpha, mood.ink); }
  void bars(double width, Colour, double alpha = 1);  // grow with what they belong to

  // ---- Shapes of one colour with an edge of ink, and without ----

  void shape(const Points&, Colour, double edge = 1.2);
  void cut(const Points&, Colour, double edge = 1.2);  // with corners
  void round(Point, double rx, double ry, Colour, double edge = 1.2);
  void block(double left, double top, double width, double height, Colour, double edge = 1.2);

  void flat(const Points&, Colour, double alpha = 1);
  void facet(const Points&, Colour, double alpha = 1);  // with corners
  void spot(Point, double rx, double ry, Colour, double alpha = 1);
  void field(double left, double top, double width, double height, Colour, double alpha = 1);

  // ---- Strokes ----

  void rule(Point from, Point to, double width = 1.3, double alpha = 0.7);  // in ink
  void dash(Point from, Point to, double width, Colour, double alpha = 1, double bend = 0);
  void curve(const Points&, double width, Colour, double alpha = 1, double shake = 0.6, Press = thin_thick_thin);
  void stroke(const Points&, double width, Colour, double alpha, double shake = 0.6, Press = thin_thick_thin);
  void cord(const Points&, double width, Colour);  // an arm, a neck, a snake

  // Its letters one below the other, or from left to right.
  void letters_down(Point middle, double width, double height, Colour);
  void letters_across(Point middle, double size, Colour);

  // ---- Air and light ----

  Colour darker(Colour c, double part) const { return mix(c, mood.ink, part); }
  void wash(Point, double rx, double ry, Colour, double alpha);
  void shadow(Point, double rx, double ry = 6, double alpha = 0.28);  // on which a thing stands
  void mist(double y, double thick, double alpha);
  void veil(double y, double thick, double alpha);  // mist without its wisps
  void glow(Point, double reach, Colour = rgb(0xffc184));
  // The light falls last: what the hour leaves, what lamps add, darker corners, and a dark foot.
  void lighten(double foot);

 private:
  struct Spot {
    Point at;
    double size = 1;
  };
  Colour in_the_air(Colour c) const { return mix(c, mood.paper, depth); }

  Spot spot_;
  cairo_matrix_t whole_;
};

}  // namespace atelier::places
