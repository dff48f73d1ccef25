#include "runtime/demands.h"

#include <algorithm>

// Colours don't tell names apart: "[03]李四" is "李四".
static std::string_view without_colour(std::string_view text) {
  return text.size() > 3 && text[0] == '[' && text[3] == ']' ? text.substr(4) : text;
}
static bool same(const Value& wanted, const Value& given) {
  if (wanted.kind() != Value::Kind::text || given.kind() != Value::Kind::text) return wanted == given;
  return without_colour(wanted.text()) == without_colour(given.text());
}

bool Demand::suits(const List& given) const {
  for (std::size_t i = 0; i < std::min(arguments.size(), given.size()); ++i)
    if (arguments[i].has() && given[i].has() && !same(arguments[i], given[i])) return false;
  return !condition || condition(given);
}

std::vector<std::size_t> choose(const std::vector<const Demand*>& waits, const List& arguments) {
  static const Demand none;
  const auto demand = [&](std::size_t wait) -> const Demand& { return waits[wait] ? *waits[wait] : none; };
  std::vector<std::size_t> chosen;
  for (std::size_t wait = 0; wait < waits.size(); ++wait) {
    if (!demand(wait).suits(arguments)) continue;
    const auto rival = std::find_if(chosen.begin(), chosen.end(), [&](std::size_t other) {
      return demand(wait).group && demand(other).group == demand(wait).group;
    });
    if (rival != chosen.end()) {
      if (demand(*rival).priority >= demand(wait).priority) continue;
      chosen.erase(rival);
    }
    chosen.push_back(wait);
  }
  std::ranges::stable_sort(chosen, {}, [&](std::size_t wait) { return demand(wait).priority; });
  return chosen;
}
