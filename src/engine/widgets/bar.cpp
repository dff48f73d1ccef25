#include "engine/widgets/bar.h"

#include <algorithm>
#include <cmath>

const ComponentType<Bar> c_bar{"c_bar"};

static void fill(const Node& bar, double part) {
  constexpr double rim = 1;
  Node& full = bar.at("full");
  full.resize(std::round(part * (bar.width() - 2 * rim)), full.height());
}

void Bar::show(double now, double most, const std::string& says) {
  const double part = most > 0 ? std::clamp(now / most, 0.0, 1.0) : 0;
  percent_ = int(100 * part);
  fill(node(), part);
  node().at("text").say(says);
}

void Bar::fill_to(int percent) {
  percent_ = std::clamp(percent, 0, 100);
  fill(node(), percent_ / 100.0);
}

// The light falls on what is left alone.
bool Bar::set(std::string_view name, const std::string& value) {
  if (name != "colour") return false;
  node().at("full").set(name, value);
  return true;
}
