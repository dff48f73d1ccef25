#include "art/motion.h"

#include <algorithm>
#include <cmath>

namespace atelier::motion {

double part(double t, double from, double to) { return std::clamp((t - from) / (to - from), 0.0, 1.0); }

double leave(double t, double from, double to) { return std::pow(part(t, from, to), 3); }

double arrive(double t, double from, double to) { return 1 - std::pow(1 - part(t, from, to), 3); }

double change(double t, double from, double to) {
  const double p = part(t, from, to);
  return p * p * (3 - 2 * p);
}

double answer(double t, double from, double to) {
  const double left = part(t, from, to) - 1;
  return 1 + 2.7 * std::pow(left, 3) + 1.7 * left * left;
}

namespace {

struct Move {
  std::string_view what, attribute;
  int after, lasts;
  double from, to;
  double (*curve)(double, double, double);
};
constexpr Move moves[] = {{"speaker", "x", 0, usual, 30, 0, arrive},
                          {"speaker", "alpha", 0, quick, 0, 1, change},
                          {"words", "alpha", quick, quick, 0, 1, change},
                          {"place", "paper", 0, usual, 0, 1, change},
                          {"place", "paper", usual, slow, 1, 0, change},
                          {"medal", "size", 0, quick, 1, 1.1, answer},
                          {"medal pressed", "size", 0, quick / 2, 1.1, 0.96, arrive},
                          {"scroll", "open", 0, usual, 0, 1, arrive},
                          {"level", "size", usual, usual, 0, 1, answer},
                          {"card", "way", 0, slow, 0, 1, change},
                          {"card", "height", 0, slow, 0, 1, change},
                          {"card", "turn", 0, usual, 0, 1, change}};

}  // namespace

double value(std::string_view what, std::string_view attribute, double milliseconds) {
  const Move* now = nullptr;
  for (const Move& m : moves)
    if (m.what == what && m.attribute == attribute && (!now || milliseconds >= m.after)) now = &m;
  return now ? now->from + (now->to - now->from) * now->curve(milliseconds, now->after, now->after + now->lasts) : 0;
}

}  // namespace atelier::motion
