#pragma once
// The brush that all pictures are painted with: ink on paper, smooth shapes in one flat colour, a dark edge, light from
// the upper left. It works at any scale; the same seed always paints the same picture.
#include <cairo.h>

#include <cmath>
#include <cstdint>
#include <numbers>
#include <random>
#include <string>
#include <vector>

#include "art/colours.h"

namespace atelier {

using std::numbers::pi;

struct Point {
  double x = 0, y = 0;
};
constexpr Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
constexpr Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
constexpr Point operator*(Point a, double k) { return {a.x * k, a.y * k}; }
double distance(Point, Point);
using Points = std::vector<Point>;
// More of them, on a soft curve through all: so many for each that was there.
Points softened(const Points&, int steps = 6);

// Chance that is the same every time, from -1 to 1: smooth, and rough like a ridge.
double noise(double x, unsigned seed);
double rough(double x, unsigned seed, int octaves = 4);

// How hard the brush is pressed on its way from 0 to 1.
using Press = double (*)(double way);
double thin_thick_thin(double way);
double even(double way);

// A picture to paint on, clear at first: its own pixels, or those of somebody else (0xAARRGGBB, premultiplied).
class Paper {
 public:
  Paper(int width, int height, std::uint32_t* pixels = nullptr);
  ~Paper();
  Paper(const Paper&) = delete;
  Paper& operator=(const Paper&) = delete;

  const int width, height;
  cairo_surface_t* const surface;
  cairo_t* const cr;
};

class Brush {
 public:
  explicit Brush(cairo_t* on, unsigned seed = 0);

  cairo_t* cr;
  std::mt19937 random;
  double pixel;  // how much one pixel measured when the painting began

  double any(double low, double high);
  bool chance(double part) { return any(0, 1) < part; }
  void set(Colour, double alpha = 1);
  // Edges a little coarser, in half the time: for what moves.
  void quickly();

  // ---- Paths: each begins anew, and waits to be filled ----

  void straight(const Points&);  // through all points and back
  void smooth(const Points&);    // the same, softly
  void along(const Points&);     // softly from the first to the last
  void oval(Point, double rx, double ry, double turn = 0);
  void pane(Point middle, double width, double height, double round = 0);

  void fill(Colour, double alpha = 1);
  void fill_edged(Colour, double edge, double alpha = 1, Colour of_edge = ink);
  void outline(double width, Colour = ink, double alpha = 1);
  // From one colour to another, softly.
  void fade(Point from, Colour, double alpha, Point to, Colour, double alpha_there);
  // A body in the light: its colour, the shade at its lower right, a dark edge.
  void fill_lit(Colour, double edge = 2, double depth = 3.5);

  // ---- Flat colour, with a dark edge if it is told how broad ----

  void flat(const Points&, Colour, double alpha = 1, double edge = 0, Colour of_edge = ink);
  void dot(Point, double r, Colour, double alpha = 1);
  void spot(Point, double rx, double ry, Colour, double alpha = 1, double edge = 0);

  // ---- Bodies in the light ----

  void shape(const Points&, Colour, double edge = 2, double depth = 3.5);
  void cut(const Points&, Colour, double edge = 2, double depth = 3);  // with corners
  void round(Point, double rx, double ry, Colour, double edge = 2, double depth = 3);
  void box(Point middle, double width, double height, Colour, double round = 0, double edge = 2, double depth = 3);
  void ring(Point, double r, double width, Colour, double edge = 1.4, double flat = 1);
  void cord(const Points&, double width, Colour, double edge = 1.6);  // with round ends
  void tape(const Points&, double width, Colour, double edge = 1.3);  // with straight ends
  // A piece is missing: the paper shows, and what is left gets an edge there.
  void hole(const Points&);
  // Small pictures need the firmer edge.
  double firm(double edge = 2) const;

  // ---- Lines and strokes ----

  void line(const Points&, double width, Colour, double alpha = 1);  // of even width
  // As the hand draws it, never quite straight.
  void dash(Point from, Point to, double width, Colour, double alpha = 1, double bend = 0);
  void curve(const Points&, double width, Colour, double alpha = 0.9);  // pressed in the middle
  void taper(const Points&, double width, Colour, double alpha = 1);    // thick first, then thin
  void shine(const Points&, double width = 2.4, double alpha = 0.75);
  // The points are taken as they are; shake is how uneven the hand is.
  void stroke(const Points&, double width, Colour, double alpha, double shake = 0.6, Press = thin_thick_thin);

  // ---- Light and mist: colour that runs out into nothing ----

  void wash(Point, double rx, double ry, Colour, double alpha);

  // ---- Characters ----

  void write(const std::string&, Point middle, double size, Colour);
  void write_down(const std::string&, Point middle, double width, double height, Colour);  // as large as there is room

  // ---- Elsewhere ----

  // What is painted within the path; afterwards the path is there again.
  template <class Paint>
  void within(Paint paint) {
    cairo_path_t* path = cairo_copy_path(cr);
    cairo_save(cr);
    cairo_clip(cr);
    paint();
    cairo_restore(cr);
    cairo_new_path(cr);
    cairo_append_path(cr, path);
    cairo_path_destroy(path);
  }
  // What has its own middle at 0, enlarged and turned.
  template <class Paint>
  void placed(Point at, Point size, double turn, Paint paint) {
    if (size.x == 0 || size.y == 0) return;  // cairo would stop painting for good
    cairo_save(cr);
    cairo_translate(cr, at.x, at.y);
    cairo_rotate(cr, turn);
    cairo_scale(cr, size.x, size.y);
    paint();
    cairo_restore(cr);
  }
  template <class Paint>
  void placed(Point at, double size, double turn, Paint paint) {
    placed(at, {size, size}, turn, paint);
  }
  template <class Paint>
  void placed(Point at, Point size, Paint paint) {
    placed(at, size, 0, paint);
  }
  template <class Paint>
  void placed(Point at, double size, Paint paint) {
    placed(at, {size, size}, 0, paint);
  }
  // What keeps its place, but turns and grows about a point.
  template <class Paint>
  void turned(double turn, Point about, double size, Paint paint) {
    placed(about, size, turn, [&] { placed(Point{} - about, 1, paint); });
  }
  template <class Paint>
  void turned(double turn, Point about, Paint paint) {
    turned(turn, about, 1, paint);
  }

 private:
  void outline_edged(double width, Colour, double edge);
};

}  // namespace atelier
