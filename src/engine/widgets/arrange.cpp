// Lists and panels whose length is known only when the game runs: what arranges its children, and what fits around
// them.
#include <algorithm>
#include <cmath>

#include "engine/node.h"

static double width_of(const Node& node) { return node.width() * node.scale_x; }
static double height_of(const Node& node) { return node.height() * node.scale_y; }

// The visible children of a node, in their order, placed by their upper left corner.
static std::vector<Node*> parts_of(const Node& node, bool hidden_too, bool own_pivot, bool own_corner) {
  std::vector<Node*> parts;
  for (const auto& part : node.children()) {
    if (!part->visible && !hidden_too) continue;
    if (!own_pivot) part->pivot_x = 0, part->pivot_y = 1;
    if (!own_corner) part->hang(0, 1);
    parts.push_back(part.get());
  }
  return parts;
}

// From the near side (0), in the middle (1), at the far side (2).
static double aligned(int alignment, double room) { return room * alignment / 2; }

// Cells of one size in rows or columns.
class Grid : public Component {
  enum { down, across };
  void bounds_changed() override {
    const auto parts = parts_of(node(), hidden_too_, false, false);
    if (parts.empty()) return;
    const int fixed = std::max(1, count_), other = (int(parts.size()) + fixed - 1) / fixed;
    const int columns = constraint_ == 0 ? other : fixed, rows = constraint_ == 0 ? fixed : other;
    const int line = direction_ == constraint_ ? fixed : other;
    const double width = parts[0]->width() + column_gap_, height = parts[0]->height() + row_gap_;
    const double left = aligned(across_, node().width() - width * columns + column_gap_) + from_x_,
                 top = -aligned(upright_, node().height() - height * rows + row_gap_) - from_y_;
    double x = left, y = top;
    for (std::size_t i = 0; i < parts.size(); ++i) {
      const int nth = int(i) / line;
      if (int(i) % line == 0)
        x = left + (direction_ == down ? nth * width : 0), y = top - (direction_ == across ? nth * height : 0);
      parts[i]->place(x, y);
      if (direction_ == down) y -= parts[i]->height() + row_gap_;
      else x += parts[i]->width() + column_gap_;
    }
  }
  bool set(std::string_view name, const std::string& value) override {
    static constexpr Setting<Grid> settings[] = {
        {"direction", &Grid::direction_},      {"constraint", &Grid::constraint_}, {"Count", &Grid::count_},
        {"alignment_h", &Grid::across_},       {"alignment_v", &Grid::upright_},   {"RowSpace", &Grid::column_gap_},
        {"ColSpace", &Grid::row_gap_},         {"StartSpaceX", &Grid::from_x_},    {"StartSpaceY", &Grid::from_y_},
        {"containVisible", &Grid::hidden_too_}};
    return set_one(*this, settings, name, value);
  }
  int direction_ = down, constraint_ = 0, count_ = 1, across_ = 0, upright_ = 0;
  double column_gap_ = 10, row_gap_ = 10, from_x_ = 0, from_y_ = 0;
  bool hidden_too_ = false;
};
const ComponentType<Grid> c_layout{"c_layout"};

namespace {
class Row : public Component {
  void bounds_changed() override {
    const auto parts = parts_of(node(), false, own_pivot_, own_corner_);
    double all = -gap_;
    for (const Node* part : parts) all += width_of(*part) + gap_;
    double x = aligned(across_, width_of(node()) - all) + from_x_;
    for (Node* part : parts) {
      part->place(x, -aligned(upright_, height_of(node()) - height_of(*part)));
      x += width_of(*part) + gap_;
    }
  }
  bool set(std::string_view name, const std::string& value) override {
    static constexpr Setting<Row> settings[] = {{"alignment_h", &Row::across_},    {"alignment_v", &Row::upright_},
                                                {"RowSpace", &Row::gap_},          {"StartX", &Row::from_x_},
                                                {"changePivot", &Row::own_pivot_}, {"changeAnchor", &Row::own_corner_}};
    return set_one(*this, settings, name, value);
  }
  int across_ = 0, upright_ = 0;
  double gap_ = 10, from_x_ = 0;
  bool own_pivot_ = false, own_corner_ = false;
};
}  // namespace
const ComponentType<Row> c_layout_h{"c_layout_h"};

// Its children share their left edge. One that is too long begins at the top.
class Column : public Component {
  void bounds_changed() override {
    const auto parts = parts_of(node(), false, own_pivot_, own_corner_);
    double widest = 0, all = -gap_;
    for (const Node* part : parts) widest = std::max(widest, width_of(*part)), all += height_of(*part) + gap_;
    const double x = std::max(0.0, aligned(across_, width_of(node()) - widest) + from_x_);
    double y = std::min(0.0, -aligned(upright_, height_of(node()) - all) - from_y_);
    for (Node* part : parts) {
      part->place(x, y);
      y -= height_of(*part) + gap_;
    }
  }
  bool set(std::string_view name, const std::string& value) override {
    static constexpr Setting<Column> settings[] = {
        {"alignment_h", &Column::across_},     {"alignment_v", &Column::upright_}, {"ColSpace", &Column::gap_},
        {"startSpaceX", &Column::from_x_},     {"startSpaceY", &Column::from_y_},  {"changePivot", &Column::own_pivot_},
        {"changeAnchor", &Column::own_corner_}};
    return set_one(*this, settings, name, value);
  }
  int across_ = 0, upright_ = 0;
  double gap_ = 10, from_x_ = 0, from_y_ = 0;
  bool own_pivot_ = false, own_corner_ = false;
};
const ComponentType<Column> c_layout_v{"c_layout_v"};

// As large as its children reach.
class Fit : public Component {
  void bounds_changed() override {
    const auto [right, down] = node().reach();
    node().resize(wide_ ? std::max(right, least_width_) + more_width_ : node().width(),
                  high_ ? std::max(down, least_height_) + more_height_ : node().height());
  }
  bool set(std::string_view name, const std::string& value) override {
    static constexpr Setting<Fit> settings[] = {
        {"height", &Fit::high_}, {"expheight", &Fit::more_height_}, {"minheight", &Fit::least_height_},
        {"width", &Fit::wide_},  {"expwidth", &Fit::more_width_},   {"minwidth", &Fit::least_width_}};
    return set_one(*this, settings, name, value);
  }
  bool high_ = false, wide_ = false;
  double more_height_ = 0, least_height_ = 0, more_width_ = 0, least_width_ = 0;
};
const ComponentType<Fit> c_perfectsize{"c_perfectsize"};

// A text node as wide as its text in one line, or as high as it needs with the width it has.
class FitText : public Component {
  void update() override {
    node().look.wrap = !wide_;
    const double words = node().text_width();
    if (wide_) node().resize(words > 0 ? words + 2 * beside_ : 0, node().height());
    else node().resize(node().width(), std::max(node().text_height(), least_));
  }
  bool set(std::string_view name, const std::string& value) override {
    static constexpr Setting<FitText> settings[] = {
        {"autowidth", &FitText::wide_}, {"minWidth", &FitText::least_}, {"beside", &FitText::beside_}};
    return set_one(*this, settings, name, value);
  }
  bool wide_ = false;
  double least_ = 0, beside_ = 0;
};
const ComponentType<FitText> c_mintextquadsize{"c_mintextquadsize"};

// A heading's line begins behind its words.
class Heading : public Component {
  void bounds_changed() override { node().at("line").hang({0, 1, 0.5, 0.5}, {node().text_width() + 8, 0, -1, 0}); }
};
const ComponentType<Heading> c_heading{"c_heading"};
