#pragma once
// What a blow leaves in the air is made of these. All of it depends on the time alone: the same t gives the same
// stroke.
#include "art/blows/blows.h"
#include "engine/motion.h"

namespace atelier::blows {

using motion::arrive;
using motion::change;
using motion::leave;
using motion::part;

// Rises to 1 at its top, and falls again.
double swell(double t, double top);
// The same number for the same grain, between low and high.
double grain(int seed, int i, double low = 0, double high = 1);
Point polar(double turn, double far);
double heading(Point from, Point to);
inline bool lasts(double part_of_time) { return part_of_time > 0 && part_of_time < 1; }

// A smooth way through some points, evenly measured from 0 to 1.
class Way {
 public:
  explicit Way(const Points& knots);
  Point at(double t, double beside = 0) const;
  double heading(double t) const;
  double length() const { return length_; }

 private:
  double length_;
  Points points_;
};

// What lies between the tail and the head of a way, thickest nearer to the head.
struct Span {
  double tail = 0, head = 1;
};
// In a wet brush whose hairs part towards the tail.
void stroke(Brush&, const Way&, Span, double width, const Tint&, int seed);
// A plain line with a dark edge and some light in it.
void line(Brush&, const Way&, Span, double width, const Tint&);
void plain(Brush&, const Way&, Span, double width, Colour, double alpha = 1);

// What bursts where a blow lands, and what flies from there.
void burst(Brush&, Point, double r, double t, const Tint&, int seed);
struct Spray {
  double way, spread, far;
  int count;
  double size;
};
void spray(Brush&, Point, const Spray&, double t, Colour, int seed);

// A ring, or the part of one between two turns, 1 being all of it.
void ring(Brush&, Point, Point radius, double width, Colour, double alpha, Span turn = {});
// Two in one: a dark one, and a narrower one of the stroke's colour on it.
void edged_ring(Brush&, Point, Point radius, double dark, double body, const Tint&, Span turn = {});
// Corners, no edge.
void shard(Brush&, const Points&, Colour, double alpha = 1);

}  // namespace atelier::blows
