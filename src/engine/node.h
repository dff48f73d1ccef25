#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/canvas.h"
#include "engine/component.h"
#include "engine/motion.h"
#include "engine/text.h"

struct Asked;  // for a picture

// What anybody may change of a node, and what its clones begin with.
struct Looks {
  bool visible = true;
  bool mouse = false;    // takes clicks where it stands, seen or not
  bool at_once = false;  // it takes a click that comes before anybody can have seen it, and so does what it holds
  bool clips = false;    // nothing on it is drawn or hit outside of it
  bool panel = false;    // the corners of its picture keep their size, however large it is
  int alpha = 255;
  Colour colour;  // the light that falls on it and all that it holds
  double scale_x = 1, scale_y = 1;
  double rotation = 0;  // degrees, clockwise
  double turn = 0;      // its picture about its upright middle: at 90 one sees the edge
  double pivot_x = 0.5, pivot_y = 0.5;
  int data = 0;          // for whoever made it, such as a row's number
  bool passing = false;  // it goes when its last movement is over
  TextLook look;
  int shown_characters = -1;  // all
  int editable = 0;           // a field that the player writes in: so many characters at most
};

// One thing on the screen: a group, a picture or a text, with the things on it. Screens are trees of nodes, built from
// data/layouts and moved about by their components.
//
// Places are in layout units: x grows to the right and y upwards. A node hangs on lines of its parent (0 the left or
// lower edge, 1 the opposite one), the middle ones unless told otherwise, and its place is that of its pivot, counted
// from there. Where two opposite sides hang on different lines, the node grows with its parent.
class Node : public Looks, public std::enable_shared_from_this<Node> {
 public:
  enum class Kind { group, picture, text };
  struct Sides {
    double left = 0, right = 0, bottom = 0, top = 0;
    bool operator==(const Sides&) const = default;
  };

  Node(Kind kind, std::string name) : name(std::move(name)), kind(kind) {}

  std::string name;
  const Kind kind;

  // ---- Place
  double x() const { return x_; }
  double y() const { return y_; }
  double width() const;
  double height() const;
  void place(double x, double y) { x_ = x, y_ = y; }
  void resize(double width, double height);
  // Hangs each side on its line of the parent, so far from it.
  void hang(Sides lines, Sides distances);
  // Hangs the whole node on one point: 0, 1 is the parent's upper left corner.
  void hang(double across, double up);
  // Where its sides are, counted from its own pivot, and in its parent.
  Sides sides() const;
  Sides sides_in_parent() const;
  Sides sides_on_stage() const;
  // How far its visible children reach to the right and down, from its upper left corner.
  std::pair<double, double> reach() const;

  // ---- What it shows
  std::uint32_t image() const { return image_; }
  // A frame list plays at once. A picture without a size takes its own.
  void show(std::uint32_t image);
  // Begins to paint what it will show next, so that it is there at once.
  void expect(std::uint32_t image, int frame = 0) const;
  // Which frame of a picture that doesn't play by itself; a painted button has one for each state.
  void frame(int frame) { frame_ = frame; }
  int frame() const { return frame_; }
  // Paints it anew for each frame, in the canvas's own pixels: what no picture could hold, such as a blow in the air.
  std::function<void(Picture&)> paints;
  // Draws more than one picture, such as the flakes of a snowfall.
  std::function<void(Canvas&, const Transform& here, Colour light, int alpha)> draws;
  const std::string& text() const { return text_; }
  void say(std::string text);
  int characters() const { return laid_out().characters(); }
  double text_height() const { return laid_out().height(); }
  double text_width() const { return laid_out().width(); }
  // Smaller letters, if it is wider than this.
  void squeeze(double room);

  // ---- The tree
  Node* parent() const { return parent_; }
  const std::vector<std::shared_ptr<Node>>& children() const { return children_; }
  Node& add(std::shared_ptr<Node> child);
  void remove();  // out of its parent; it lives until the handler that did so has ended
  void clear();
  void raise();  // above its siblings
  // The first child of that name, or a later one; none when there is none.
  Node* child(std::string_view name, int nth = 1) const;
  // Down a path: "panel/rows/row#2". Throws when there is no such node.
  Node& at(std::string_view path) const;
  Node* find(std::string_view path) const;
  // The same with all that it holds, and components of its own that have the same settings.
  std::shared_ptr<Node> clone() const;
  // Adds a clone of a hidden pattern, such as a list's row, and shows it.
  Node& add_one(const Node& pattern, int data = 0);

  // ---- Its component
  void attach(std::unique_ptr<Component> component);
  Component* component() const { return component_.get(); }
  template <typename C>
  C& as() const {
    return dynamic_cast<C&>(*component_);
  }

  // ---- By name, for layouts, movements and tests: "x", "alpha", "text" ...
  std::string get(std::string_view attribute) const;
  void set(std::string_view attribute, const std::string& value);
  double value(std::string_view attribute) const;
  void set(std::string_view attribute, double value);
  static std::vector<std::string_view> attribute_names();
  // The same with all that a layout may write: what the component knows is for the component.
  void furnish(const std::string& word, const std::string& value);

  // ---- Movements, with the lengths and curves of motion.h
  struct Key {
    double milliseconds, value;
    double (*curve)(double, double, double) = motion::part;  // on the way there
  };
  // The attribute passes through these values, from where it is now or from what it shall be at 0.
  void tween(std::string_view attribute, std::vector<Key>);
  void tween(std::string_view attribute, double milliseconds, double value) {
    tween(attribute, {{milliseconds, value}});
  }
  // All that moves here, and on what it holds, has arrived.
  void finish();

  // ---- For the stage
  Transform to_stage() const;
  bool holds(double x, double y) const;           // a place on the stage
  void list_pictures(std::vector<Asked>&) const;  // all that it will draw
  void draw(Canvas&, const Transform&, Colour light, int alpha) const;
  void step(double now);
  // Tells components of changed bounds, the innermost first. True if there were any.
  bool settle();
  void join();  // the stage: components start
  bool on_stage() const { return parent_ ? parent_->on_stage() : is_stage_; }

 private:
  struct Tween {
    std::string attribute;
    std::vector<Key> keys;
    double began;
  };
  friend class Stage;
  Transform to_parent() const;
  Asked pictured() const;
  void draw_picture(Canvas&, const Transform&, Colour light, int alpha) const;
  void draw_painted(Canvas&, const Transform&, Colour light, int alpha) const;
  void draw_text(Canvas&, const Transform&, Colour light, int alpha) const;
  TextLook full_look() const;  // with the width that lines have
  const Text& laid_out() const;
  void bounds_changed();
  void update();
  void play(double now);
  void move(double now);

  Node* parent_ = nullptr;
  std::vector<std::shared_ptr<Node>> children_;
  std::unique_ptr<Component> component_;
  Sides lines_{0.5, 0.5, 0.5, 0.5};
  double x_ = 0, y_ = 0;
  double own_width_ = 0, own_height_ = 0;  // beside what it gets from its parent
  bool as_pictured_ = false;               // its size is that of its picture
  std::uint32_t image_ = 0;
  int frame_ = 0;
  double played_since_ = -1;
  std::string text_;
  std::vector<Tween> tweens_;
  bool bounds_changed_ = true, was_visible_ = true, started_ = false, is_stage_ = false;

  mutable Text laid_out_;
  mutable std::string laid_out_text_;
  mutable TextLook laid_out_look_;
};
