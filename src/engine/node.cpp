#include "engine/node.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <numbers>
#include <stdexcept>

#include "engine/clock.h"
#include "engine/pictures.h"
#include "engine/stage.h"

// ---- Place

static double between(double low, double high, double part) { return low + (high - low) * part; }

Node::Sides Node::sides() const {
  const double w = width(), h = height();
  return {-pivot_x * w, (1 - pivot_x) * w, -pivot_y * h, (1 - pivot_y) * h};
}

Node::Sides Node::sides_in_parent() const {
  const Transform here = to_parent();
  Sides in = sides();
  return {here.e + in.left * scale_x, here.e + in.right * scale_x, here.f + in.bottom * scale_y,
          here.f + in.top * scale_y};
}

std::pair<double, double> Node::reach() const {
  const Sides own = sides();
  std::pair<double, double> reach;
  for (const auto& node : children_) {
    if (!node->visible) continue;
    const Sides in = node->sides_in_parent();
    reach = {std::max(reach.first, in.right - own.left), std::max(reach.second, own.top - in.bottom)};
  }
  return reach;
}

double Node::width() const { return own_width_ + (parent_ ? parent_->width() * (lines_.right - lines_.left) : 0); }
double Node::height() const { return own_height_ + (parent_ ? parent_->height() * (lines_.top - lines_.bottom) : 0); }

void Node::resize(double new_width, double new_height) {
  const double wider = new_width - width(), higher = new_height - height();
  as_pictured_ = false;
  if (wider == 0 && higher == 0) return;
  own_width_ += wider;
  own_height_ += higher;
  bounds_changed();
}

void Node::hang(Sides lines, Sides distances) {
  lines_ = lines;
  own_width_ = distances.right - distances.left;
  own_height_ = distances.top - distances.bottom;
  place(between(distances.left, distances.right, pivot_x), between(distances.bottom, distances.top, pivot_y));
  as_pictured_ = false;
  bounds_changed();
}

void Node::hang(double across, double up) { lines_ = {across, across, up, up}; }

void Node::bounds_changed() {
  bounds_changed_ = true;
  for (const auto& node : children_)
    if (node->lines_.left != node->lines_.right || node->lines_.bottom != node->lines_.top) node->bounds_changed();
}

bool Node::settle() {
  for (std::size_t i = 0; i < children_.size(); ++i) {
    const auto node = children_[i];
    const bool shown_or_hidden = std::exchange(node->was_visible_, node->visible) != node->visible;
    if (node->settle() || shown_or_hidden) bounds_changed_ = true;
  }
  if (!std::exchange(bounds_changed_, false)) return false;
  if (component_) stage.guarded([&] { component_->bounds_changed(); });
  return true;
}

// ---- What it shows

void Node::show(std::uint32_t image) {
  if (image == image_) return;
  image_ = image;
  frame_ = 0;
  played_since_ = -1;
  const bool has_size =
      own_width_ != 0 || own_height_ != 0 || lines_.left != lines_.right || lines_.bottom != lines_.top;
  if (image == 0 || (has_size && !as_pictured_)) return;
  const PictureSize size = picture_size(image);
  resize(size.width, size.height);
  as_pictured_ = true;
}

void Node::squeeze(double room) { look.size = int(look.size * std::min(1.0, room / std::max(1.0, text_width()))); }
void Node::say(std::string text) {
  if (text == text_) return;
  text_ = std::move(text);
  bounds_changed();
}

TextLook Node::full_look() const {
  TextLook full = look;
  if (full.wrap > 0) full.wrap = width();
  return full;
}

const Text& Node::laid_out() const {
  const TextLook wanted = full_look();
  if (text_ != laid_out_text_ || wanted != laid_out_look_) {
    laid_out_ = Text(text_, wanted);
    laid_out_text_ = text_;
    laid_out_look_ = wanted;
  }
  return laid_out_;
}

// ---- The tree

Node& Node::add(std::shared_ptr<Node> child) {
  child->remove();
  child->parent_ = this;
  children_.push_back(std::move(child));
  bounds_changed();
  Node& added = *children_.back();
  if (on_stage()) added.join();
  return added;
}

void Node::remove() {
  if (!parent_) return;
  const auto self = shared_from_this();
  stage.keep(self);
  std::erase(parent_->children_, self);
  parent_->bounds_changed_ = true;
  parent_ = nullptr;
}

void Node::clear() {
  while (!children_.empty()) children_.back()->remove();
}

void Node::raise() {
  if (!parent_) return;
  auto& siblings = parent_->children_;
  const auto at = std::find_if(siblings.begin(), siblings.end(), [&](const auto& n) { return n.get() == this; });
  std::rotate(at, at + 1, siblings.end());
}

Node* Node::child(std::string_view wanted, int nth) const {
  for (const auto& node : children_)
    if (node->name == wanted && --nth == 0) return node.get();
  return nullptr;
}

Node* Node::find(std::string_view path) const {
  const std::string_view step = path.substr(0, path.find('/'));
  const std::size_t hash = step.rfind('#');
  int nth = 1;
  if (hash != std::string_view::npos) std::from_chars(step.data() + hash + 1, step.data() + step.size(), nth);
  Node* next = child(step.substr(0, hash), nth);
  return next && step.size() < path.size() ? next->find(path.substr(step.size() + 1)) : next;
}

Node& Node::at(std::string_view path) const {
  if (Node* found = find(path)) return *found;
  throw std::runtime_error(name + " has no node " + std::string(path));
}

std::shared_ptr<Node> Node::clone() const {
  auto copy = std::make_shared<Node>(kind, name);
  static_cast<Looks&>(*copy) = *this;
  copy->lines_ = lines_, copy->x_ = x_, copy->y_ = y_, copy->own_width_ = own_width_, copy->own_height_ = own_height_;
  copy->as_pictured_ = as_pictured_, copy->image_ = image_, copy->text_ = text_;
  for (const auto& node : children_) copy->add(node->clone());
  if (component_) {
    auto fresh = component_->fresh();
    Component& made = *fresh;
    copy->attach(std::move(fresh));
    for (const auto& [setting, value] : component_->settings()) made.apply(setting, value);
    made.init();
  }
  return copy;
}

Node& Node::add_one(const Node& pattern, int number) {
  const auto one = pattern.clone();
  one->visible = true;
  one->data = number;
  return add(one);
}

void Node::attach(std::unique_ptr<Component> component) {
  component_ = std::move(component);
  component_->node_ = this;
}

void Node::join() {
  for (std::size_t i = 0; i < children_.size(); ++i) children_[i]->join();
  if (component_ && !std::exchange(started_, true)) component_->start();
}

// ---- On the canvas

Transform Node::to_parent() const {
  const double turn = rotation * std::numbers::pi / 180;
  const double c = rotation == 0 ? 1 : std::cos(turn), s = rotation == 0 ? 0 : std::sin(turn);
  const Sides in = parent_ ? parent_->sides() : Sides{};
  const double line_x = between(in.left, in.right, between(lines_.left, lines_.right, pivot_x)),
               line_y = between(in.bottom, in.top, between(lines_.bottom, lines_.top, pivot_y));
  return {c * scale_x, -s * scale_x, s * scale_y, c * scale_y, line_x + x_, line_y + y_};
}

Transform Node::to_stage() const { return parent_ ? parent_->to_stage() * to_parent() : to_parent(); }

bool Node::holds(double x, double y) const {
  to_stage().inverse().apply(x, y);
  const Sides in = sides();
  return x >= in.left && x < in.right && y >= in.bottom && y < in.top;
}

Node::Sides Node::sides_on_stage() const {
  Sides in = sides();
  to_stage().apply(in.left, in.top);
  to_stage().apply(in.right, in.bottom);
  return in;
}

static Canvas::Clip area_of(const Transform& t, const Node::Sides& in) {
  double x0 = in.left, y0 = in.top, x1 = in.right, y1 = in.bottom;
  t.apply(x0, y0);
  t.apply(x1, y1);
  return {int(std::floor(x0)), int(std::floor(y0)), int(std::ceil(x1)), int(std::ceil(y1))};
}

// Leads from pixels, counted downwards from the upper left corner, to the canvas.
static Transform from_corner(const Transform& here, double left, double top, double sx = 1, double sy = 1) {
  return here * Transform{sx, 0, 0, -sy, left, top};
}

Asked Node::pictured() const {
  const bool is_written_in = stage.focus() == this;
  return {image_, width(), height(), is_written_in ? 1 : frame_};
}

void Node::expect(std::uint32_t image, int frame) const {
  if (image != 0) paint_ahead({image, width(), height(), frame});
}

void Node::list_pictures(std::vector<Asked>& all) const {
  if (!visible || alpha == 0) return;
  if (image_ != 0) all.push_back(pictured());
  for (const auto& node : children_) node->list_pictures(all);
}

// A part of a pixel is no reason to stretch a picture.
static Transform on_pixels(Transform t, const Picture& picture) {
  const bool fits = std::abs((t.a - 1) * picture.width) < 1 && std::abs((t.d - 1) * picture.height) < 1;
  if (fits && t.b == 0 && t.c == 0) t.a = t.d = 1;
  return t;
}

// Turned about its upright middle: the side that comes nearer is larger.
static Canvas::Corners turned(const Transform& here, const Node::Sides& in, double degrees) {
  const double angle = degrees * std::numbers::pi / 180, half = (in.right - in.left) / 2, eye = 6 * half;
  const auto corner = [&](double side, double up) {
    const double near = eye / (eye + side * half * std::sin(angle));
    Canvas::Corner at{(in.left + in.right) / 2 + side * half * std::cos(angle) * near,
                      (in.bottom + in.top) / 2 + up * (in.top - in.bottom) / 2 * near};
    here.apply(at.x, at.y);
    return at;
  };
  return {corner(-1, 1), corner(1, 1), corner(1, -1), corner(-1, -1)};
}

void Node::draw_picture(Canvas& canvas, const Transform& here, Colour light, int strength) const {
  const Sides in = sides();
  const double w = in.right - in.left, h = in.top - in.bottom, around = picture_margin(image_);
  // A node that grows stretches its picture; it isn't painted anew in each size.
  const PicturePtr shown = panel ? panel_picture(pictured(), canvas.scale()) : picture(pictured(), canvas.scale());
  if (!shown) return;
  if (turn != 0) {
    const Sides whole{in.left - around, in.right + around, in.bottom - around, in.top + around};
    return canvas.draw(shown, turned(here, whole, turn), light, strength);
  }
  canvas.draw(shown,
              on_pixels(from_corner(here, in.left - around, in.top + around, (w + 2 * around) / shown->width,
                                    (h + 2 * around) / shown->height),
                        *shown),
              light, strength);
}

// Takes off a sheet what has been painted there, and leaves it clean. Tells where that began.
static std::pair<std::shared_ptr<Picture>, Canvas::Corner> take_off(Picture& sheet) {
  int left = sheet.width, right = 0, top = sheet.height, bottom = 0;
  const auto row = [&](int y) { return sheet.pixels.data() + std::ptrdiff_t(y) * sheet.width; };
  const auto is_painted = [](std::uint32_t pixel) { return pixel != 0; };
  for (int y = 0; y < sheet.height; ++y) {
    const std::uint32_t *begin = row(y), *end = begin + sheet.width;
    if (*begin == 0 && std::equal(begin, end - 1, begin + 1)) continue;
    left = std::min(left, int(std::find_if(begin, end, is_painted) - begin));
    right = std::max(
        right, int(std::find_if(std::reverse_iterator(end), std::reverse_iterator(begin), is_painted).base() - begin));
    top = std::min(top, y), bottom = y + 1;
  }
  auto painted = std::make_shared<Picture>(std::max(0, right - left), std::max(0, bottom - top));
  for (int y = top; y < bottom; ++y) {
    std::copy_n(row(y) + left, painted->width, painted->pixels.data() + (y - top) * painted->width);
    std::fill_n(row(y) + left, painted->width, 0);
  }
  return {painted, {double(left), double(top)}};
}

void Node::draw_painted(Canvas& canvas, const Transform& here, Colour light, int strength) const {
  static Picture sheet(0, 0);  // large, wanted for each frame, and left clean
  const Sides in = sides();
  const double w = in.right - in.left, h = in.top - in.bottom;
  const int width = int(w * canvas.scale()), height = int(h * canvas.scale());
  if (width <= 0 || height <= 0) return;
  sheet.width = width, sheet.height = height;
  sheet.pixels.resize(std::max(sheet.pixels.size(), std::size_t(width) * std::size_t(height)));
  paints(sheet);
  const Transform whole = on_pixels(from_corner(here, in.left, in.top, w / width, h / height), sheet);
  const auto [painted, corner] = take_off(sheet);
  canvas.draw(painted, whole * Transform{1, 0, 0, 1, corner.x, corner.y}, light, strength);
}

void Node::draw_text(Canvas& canvas, const Transform& here, Colour light, int strength) const {
  const bool written = stage.focus() == this;
  const auto [before, after] = written ? stage.writing.shown() : std::pair<std::string, std::string>();
  const Text typed = written ? Text(before + after, full_look()) : Text();
  const Text& text = written ? typed : laid_out();
  const Sides in = sides();
  const double room = look.wrap > 0 || look.align == TextLook::Align::left ? 0 : in.right - in.left - text.width();
  // What is too long for its field slides along, so that the caret stays in sight.
  constexpr double edge = 8;
  const bool slides = editable > 0 && text.width() > in.right - in.left - 2 * edge;
  const auto [x, y] = written ? Text(before, full_look()).end() : std::pair(0.0, 0.0);
  const double left = slides ? std::min(in.left + edge, in.right - edge - x)
                             : in.left + (look.align == TextLook::Align::centre ? room / 2 : room);
  const bool from_top = look.wrap > 0 && look.align != TextLook::Align::centre;
  const double top = from_top ? in.top : (in.top + in.bottom + text.height()) / 2;
  if (slides) canvas.push_clip(area_of(here, in));
  text.draw(canvas, from_corner(here, left, top), shown_characters < 0 ? text.characters() : shown_characters, light,
            strength);
  if (slides) canvas.pop_clip();
  if (!written || int(game_clock.now / 500) % 2 != 0) return;
  const Text caret("|", look);
  caret.draw(canvas, from_corner(here, left + x - caret.width() / 2, top - y), 1, light, strength);
}

void Node::draw(Canvas& canvas, const Transform& above, Colour light, int strength) const {
  if (!visible) return;
  const Transform here = above * to_parent();
  light = colour.in(light);
  strength = strength * alpha / 255;
  if (image_ != 0 && strength > 0) draw_picture(canvas, here, light, strength);
  if (paints && strength > 0) draw_painted(canvas, here, light, strength);
  if (draws && strength > 0) draws(canvas, here, light, strength);
  if (kind == Kind::text && strength > 0) draw_text(canvas, here, light, strength);
  if (clips) canvas.push_clip(area_of(here, sides()));
  for (const auto& node : children_) node->draw(canvas, here, light, strength);
  if (clips) canvas.pop_clip();
}

// ---- Movements

void Node::tween(std::string_view attribute, std::vector<Key> keys) {
  std::erase_if(tweens_, [&](const Tween& t) { return t.attribute == attribute; });
  if (keys[0].milliseconds > 0) keys.insert(keys.begin(), {0, value(attribute)});
  set(attribute, keys[0].value);
  tweens_.push_back({std::string(attribute), std::move(keys), game_clock.now});
}

static double value_at(const std::vector<Node::Key>& keys, double time) {
  for (std::size_t i = 1; i < keys.size(); ++i) {
    const auto &from = keys[i - 1], &to = keys[i];
    if (time < to.milliseconds)
      return from.value + (to.value - from.value) * to.curve(time, from.milliseconds, to.milliseconds);
  }
  return keys.back().value;
}

// A colour passes each of its three parts.
static double colour_at(const std::vector<Node::Key>& keys, double time) {
  double mixed = 0;
  for (int shift : {16, 8, 0}) {
    std::vector<Node::Key> part = keys;
    for (Node::Key& key : part) key.value = double(std::uint32_t(key.value) >> shift & 255);
    mixed += double(std::uint32_t(value_at(part, time)) << shift);
  }
  return mixed;
}

void Node::move(double now) {
  for (std::size_t i = 0; i < tweens_.size();) {
    const Tween tween = tweens_[i];
    const double end = tween.keys.back().milliseconds;
    const bool over = now - tween.began + Clock::tolerance >= end;
    const double time = over ? end : now - tween.began;
    if (over) tweens_.erase(tweens_.begin() + std::ptrdiff_t(i));
    else ++i;
    set(tween.attribute, tween.attribute == "colour" ? colour_at(tween.keys, time) : value_at(tween.keys, time));
    if (tweens_.empty() && passing) return remove();
  }
}

void Node::finish() {
  move(std::numeric_limits<double>::infinity());
  const auto children = children_;  // what only passes goes
  for (const auto& node : children) node->finish();
}

void Node::play(double now) {
  if (!is_frame_list(image_)) return;
  if (played_since_ < 0) played_since_ = now;
  const FrameList list = frame_list(image_);
  const int passed = int((now - played_since_ + Clock::tolerance) / list.milliseconds);
  frame_ = passed % list.frames;
  if (passed < list.frames) return;
  played_since_ += passed / list.frames * list.frames * list.milliseconds;
  frame_ = 0;
  const std::uint32_t ended = image_;
  stage.tell(*this, [&](Component& c) { c.animation_end(*this, ended); });
}

void Node::update() {
  stage.guarded([&] {
    try {
      component_->update();
    } catch (const std::exception&) {
      if (!std::exchange(component_->has_failed_, true)) throw;
    }
  });
}

void Node::step(double now) {
  move(now);
  play(now);
  if (component_) update();
  const auto children = children_;  // an update may add and remove
  for (const auto& node : children)
    if (node->parent_) node->step(now);
}
