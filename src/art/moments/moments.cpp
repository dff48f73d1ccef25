#include "art/moments/moments.h"

#include <stdexcept>

#include "art/moments/deeds.h"
#include "art/tables.h"

namespace atelier::moments {

namespace {

// "turned 51 threatens 0.3 420 1.8"
Moment::Somebody read_somebody(const std::string& text) {
  std::vector<std::string> words = split(text, ' ');
  const bool turned = words.front() == "turned";
  if (turned) words.erase(words.begin());
  if (words.size() < 5) throw std::invalid_argument("'" + text + "' isn't who, what, where, foot and size");
  std::string deed;
  for (std::size_t i = 1; i + 3 < words.size(); ++i) deed += (deed.empty() ? "" : " ") + words[i];
  const auto number = [&](std::size_t from_end) { return std::stod(words[words.size() - from_end]); };
  const double across = number(3);
  return {.who = words[0] == "hero" ? 0 : std::stoi(words[0]),
          .does = &called(deed, deeds),
          .x = across,
          .y = number(2),
          .size = number(1),
          .looks = (across > 0) != turned ? people::Facing::left : people::Facing::right};
}

}  // namespace

std::vector<Moment> read_moments(const std::string& file) {
  std::vector<Moment> moments;
  const std::vector<places::Place> places = places::read_places(file);
  for (const Row& row : read_table(file)) {
    Moment moment{.number = places[moments.size()].number, .place = places[moments.size()], .people = {}};
    for (const std::string& somebody : row.list("people"))
      moment.people.push_back(row.read("people", [&](auto&) { return read_somebody(somebody); }));
    moments.push_back(std::move(moment));
  }
  return moments;
}

void paint(Brush& b, const Moment& moment, const LooksOf& looks_of, double width) {
  const double wide = width > 0 ? width : moment.place.width;
  places::paint(b, moment.place, places::For::map, wide, [&](Brush& brush) {
    for (const Moment::Somebody& somebody : moment.people)
      brush.placed({wide / 2 * (1 + somebody.x), somebody.y}, somebody.size,
                   [&] { paint(brush, *somebody.does, looks_of(somebody.who), somebody.looks); });
  });
}

}  // namespace atelier::moments
