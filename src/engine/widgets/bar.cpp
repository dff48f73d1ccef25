#include "engine/widgets/bar.h"

#include <algorithm>
#include <cmath>

const ComponentType<Bar> c_bar{"c_bar"};

void Bar::show(double now, double most, const std::string& says) {
  constexpr double rim = 1;
  const double part = most > 0 ? std::clamp(now / most, 0.0, 1.0) : 0;
  Node& full = node().at("full");
  full.resize(std::round(part * (node().width() - 2 * rim)), full.height());
  node().at("text").say(says);
}

// The light falls on what is left alone.
bool Bar::set(std::string_view name, const std::string& value) {
  if (name != "colour") return false;
  node().at("full").set(name, value);
  return true;
}
