#pragma once
// What all screens are made of: paper, dark lacquered wood with a line of brass, a little red. A screen picks from
// these and paints nothing of its own; what fits none of them is a new part for all.
#include <functional>
#include <string>

#include "art/brush.h"

namespace atelier::parts {

// Its middle and its size; y grows downwards.
struct Box {
  double x = 0, y = 0, width = 0, height = 0;

  Point middle() const { return {x, y}; }
  double left() const { return x - width / 2; }
  double right() const { return x + width / 2; }
  double top() const { return y - height / 2; }
  double bottom() const { return y + height / 2; }
  Box moved(double dx, double dy) const { return {x + dx, y + dy, width, height}; }
  Box grown(double by) const { return {x, y, width + 2 * by, height + 2 * by}; }
};

// A control at rest, under the mouse, pressed, chosen, or not to be had now.
enum class Is { usual, hovered, pressed, chosen, off };

// ---- Paper: where one reads ----

void sheet(Brush&, const Box&);                              // with a brushed edge and red corners
void painted_sheet(Brush&, const Box&);                      // a large one, far hills at its foot
void field(Brush&, const Box&);                              // what belongs together on a sheet
void heading(Brush&, const Box&, const std::string&);        // a red lozenge, and a line that runs out
void leaf(Brush&, const Box&, bool golden, Is = Is::usual);  // one of many facts; golden once there is something to it
void nail(Brush&, Point);                                    // on which a notice hangs
void tag(Brush&, const Box&);                                // what hangs on a string at a thing that is for sale
void lozenge(Brush&, Point);
void rule(Brush&, const Box&);                                // between what is above and what is below
void slot(Brush&, const Box&, const std::string& hint = "");  // the hollow where a thing can lie
void stamp(Brush&, const Box&, const std::string&, double letters);
Box hanging_scroll(Brush&, const Box&, double rods = 13);  // what nobody says; returns where it can be written on
Box hand_scroll(Brush&, const Box&, double rods = 13);     // open between two hands
void balloon(Brush&, const Box&);                          // what somebody in the crowd says
void reply(Brush&, const Box&);                            // the same of somebody on its left

// ---- Wood: what is above, and what can be clicked ----

void board(Brush&, const Box&, const std::string&, double letters = 16, Is = Is::usual);
void tab(Brush&, const Box&, const std::string&, double letters = 16, Is = Is::usual);  // paper once it is chosen
void slate(Brush&, const Box&);   // for many-coloured texts, and what explains itself under the mouse
void planks(Brush&, const Box&);  // to hang something on
void beam(Brush&, const Box&);    // from one side of the screen to the other, above what goes on
Box label(Brush&, Point middle, const std::string&, double letters = 13, Is = Is::usual);  // as wide as its name

// ---- Controls ----

enum class To { right, down, left, up };
void arrow(Brush&, const Box&, To, Is = Is::usual);
void closing_seal(Brush&, const Box&, Is = Is::usual);
void clickable_words(Brush&, const Box&, const std::string&, double letters = 15, Is = Is::usual);
void die(Brush&, const Box&, int face, Is = Is::usual);
void entry(Brush&, const Box&, bool written_in);  // where the player writes
void tick(Brush&, const Box&, bool done);         // done, or still to do
void sparkle(Brush&, Point, double size);
// What is left of something, 0 to 1, with its numbers if there is room.
void bar(Brush&, const Box&, double part, Colour, const std::string& numbers = "");

// ---- Frames: what is painted within has its middle at 0, and is as large as the box ----

using Inside = std::function<void(Brush&)>;
void medal(Brush&, const Box&, const Inside&, Is = Is::usual);  // round: somebody on the map
void portrait(Brush&, const Box&, const Inside&);               // somebody who speaks
void view(Brush&, const Box&, const Inside&, Is = Is::usual);   // a place, and what leads there
void thing(Brush&, const Box&, const Inside&, Is = Is::usual);  // whatever lies in a slot
// The same frames' state alone, for what is painted already.
void medal_rim(Brush&, const Box&, Is);
void view_rim(Brush&, const Box&, Is);
void thing_rim(Brush&, const Box&, Is);
void picture_frame(Brush&, const Box&);  // around a painting
void card(Brush&, const Box&, const Inside&, Colour of_rim);
void card_back(Brush&, const Box&);
// A value of a card, at the middle of the edge that it fights with.
enum class Edge { top, left, right, bottom };
void card_value(Brush&, const Box& card, Edge, int value);
void card_corner(Brush&, const Box& card, Colour);  // its grade, while the rim tells whose it is
void count(Brush&, const Box& thing, int number);   // in its lower right corner
void coins(Brush&, const Box&, const std::string& sum, double letters = 17);
void coin_pair(Brush&, Point, double half);

}  // namespace atelier::parts
