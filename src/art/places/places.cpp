#include "art/places/places.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <stdexcept>

#include "art/places/materials.h"
#include "art/places/props/props.h"
#include "art/places/stages.h"
#include "art/places/surroundings.h"
#include "art/tables.h"

namespace atelier::places {

namespace {

struct NamedStage {
  std::string_view word;
  Stage paint;
  bool place = false;  // where people can stand
};
const NamedStage stages[] = {
    {"open air", open_air, true}, {"room", room, true},     {"chamber", chamber, true},
    {"cave", cave, true},         {"silk", silk},           {"lacquer", lacquer},
    {"paper", paper_sheet},       {"black", black},         {"soil", soil},
    {"ornament", ornament},       {"map", map_of_the_land}, {"sea floor", sea_floor},
    {"landmark", landmark},
};

// "burnt house -0.34 318 1.2": words first, then numbers. Characters before them are written on the thing.
Place::Thing read_thing(const std::string& text) {
  Place::Thing thing;
  std::vector<std::string> parts = split(text, ' ');
  if (parts[0][0] & 0x80) {
    thing.letters = parts[0];
    parts.erase(parts.begin());
  }
  const auto numbers = std::find_if(parts.begin(), parts.end(), [](const std::string& part) {
    return part.find_first_not_of("-.0123456789") == part.npos;
  });
  for (auto part = parts.begin(); part != numbers; ++part) thing.word += (thing.word.empty() ? "" : " ") + *part;
  if (parts.end() - numbers < 2) throw std::invalid_argument("'" + text + "' stands nowhere");
  thing.x = std::stod(numbers[0]);
  thing.y = std::stod(numbers[1]);
  if (parts.end() - numbers > 2) thing.size = std::stod(numbers[2]);
  part_look(thing.look, thing.word);
  if (!thing.letters.empty() && !prop(thing.word).takes_letters)
    throw std::invalid_argument("nothing is written on a " + thing.word);
  return thing;
}

Place read_place(const Row& row) {
  Place place;
  place.number = row.whole("number");
  place.name = row["name"];
  const auto known = [&](const char* column, auto find) {
    return row.read(column, [&](const std::string& word) { return find(word), word; });
  };
  place.stage = known("stage", [](auto& word) { called(word, stages); });
  place.hour = known("hour", hour);
  place.year = known("year", season);
  place.weather = known("weather", weather);
  place.far = known("far", backdrop);
  place.ground = known("ground", ground);
  place.wall = known("wall", wall);
  place.colour = known("colour", wall_colour);
  place.wood = known("wood", timber);
  const auto number = [&](const char* column, double otherwise) {
    return row[column].empty() ? otherwise : row.number(column);
  };
  place.sun = number("sun", 0);
  place.floor = number("floor", 292);
  place.width = number("width", 853);
  for (const std::string& thing : row.list("things"))
    place.things.push_back(row.read("things", [&](auto&) { return read_thing(thing); }));
  return place;
}

// What lies flat on the ground is in nobody's way, but nobody fights on water.
bool in_the_way(const Scene& s, const Place::Thing& thing) {
  constexpr std::array flat{"path", "petals", "rug", "tracks", "mats", "rail", "balustrade", "carved lines"};
  constexpr std::array wet{"brook", "lotus", "pool"};
  const auto one_of = [&](const auto& words) { return std::ranges::find(words, thing.word) != words.end(); };
  return thing.y > s.cleared_below && std::abs(thing.x) < s.cleared_aside && !one_of(flat) &&
         (s.fought_on || !one_of(wet));
}

}  // namespace

void put_things(Scene& s, const Place& place, Depth depth) {
  for (const Place::Thing& thing : place.things) {
    if (in_the_way(s, thing)) continue;
    const double below = thing.y - s.floor;
    s.depth = depth.misty ? std::clamp(0.3 - below / 160, 0.0, 0.5) : 0;
    const double y = below > 0 ? s.floor + below * (0.2 + 0.8 * depth.nearer) : thing.y;
    s.letters = thing.letters;
    prop(thing.word).paint(s, {s.across(thing.x), y}, thing.size * depth.nearer, thing.look);
  }
  s.depth = 0;
  if (!s.people) return;
  Brush brush(s.cr, unsigned(place.number));
  s.people(brush);
}

std::vector<Place> read_places(const std::string& table) {
  std::vector<Place> places;
  for (const Row& row : read_table(table)) places.push_back(read_place(row));
  return places;
}

bool has_ground(const Place& place) { return called(place.stage, stages).place; }

void paint(Brush& on, const Place& place, For what, double width, const std::function<void(Brush&)>& people) {
  const NamedStage& stage = called(place.stage, stages);
  constexpr double speech_box = 324;                      // where it begins to hide what stands there
  const double begins = what == For::battle ? 196 : 238;  // the ground, so that people have room on it
  const double lift = stage.place && what != For::map ? std::max(0.0, place.floor - begins) : 0;
  const double wide = width > 0 ? width : place.width;
  cairo_save(on.cr);
  cairo_rectangle(on.cr, 0, 0, wide, 480);
  cairo_clip(on.cr);
  Scene s(on.cr, wide, lift, unsigned(place.number) * 7919u + 5, hour(place.hour), season(place.year));
  s.fought_on = what == For::battle;
  if (what == For::battle && lift > 20) s.cleared_below = place.floor + 50, s.cleared_aside = 0.8;
  if (what == For::talk) s.cleared_below = speech_box + lift, s.cleared_aside = 0.7;
  s.floor = place.floor;
  s.sun = place.sun;
  s.view = backdrop(place.far);
  s.wall = wall_colour(place.colour);
  s.wood = timber(place.wood);
  s.people = people;
  stage.paint(s, place);
  cairo_restore(on.cr);
}

}  // namespace atelier::places
