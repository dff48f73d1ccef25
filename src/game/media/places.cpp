// The last four digits are the number of the place.
#include "game/media/places.h"

#include "art/places/places.h"
#include "game/media/pictures.h"

static ArtTable<atelier::places::Place> all_places("places.tsv", atelier::places::read_places);

static const atelier::places::Place& place_of(std::uint32_t picture) { return all_places[picture & 0xffff]; }
const std::string& weather_of(std::uint32_t picture) { return place_of(picture).weather; }
bool has_ground(std::uint32_t picture) { return atelier::places::has_ground(place_of(picture)); }

using atelier::places::For;
constexpr For frames[] = {For::map, For::talk, For::battle};  // in the order of PlaceFrame

void paint_place(atelier::Brush& brush, std::uint32_t picture, PlaceFrame frame, double width) {
  atelier::places::paint(brush, place_of(picture), frames[frame], width);
}

// ---- A place through the day

constexpr const char* lights[] = {"", "dawn", "evening", "night"};
constexpr int dawn = 1, evening = 2, night = 3;  // of lights
constexpr int frames_in_a_light = 3;

int light_at(int hour) {
  constexpr int lights_of_hours[] = {night, night, dawn, 0, 0, 0, 0, 0, 0, evening, night, night};
  return frames_in_a_light * lights_of_hours[hour - 1];
}

int battle_in_light_of(int frame) { return frame - frame % frames_in_a_light + seen_in_battles; }

static atelier::places::Place in_light(atelier::places::Place place, int light) {
  const bool under_the_sky = place.stage == "open air" && place.hour != "night" && place.hour != "storm";
  if (light > 0 && under_the_sky) place.hour = lights[light];
  if (place.weather == "snow" || place.weather == "rain") place.weather = "";  // it falls in front of the picture
  // By night lamps burn in rooms that are light by day, and the moon looks into the others.
  const bool is_room = place.stage == "room" || place.stage == "chamber";
  const bool is_light = place.hour == "day" || place.hour == "cool" || place.hour == "warm";
  if (light == night && is_room && is_light) place.hour = "lamplit";
  if (light == night && is_room && place.hour == "dim") place.hour = "moonlit";
  return place;
}

static void place(atelier::Brush& brush, const Asked& asked) {
  cairo_scale(brush.cr, asked.height / 480, asked.height / 480);
  paint(brush, in_light(place_of(asked.id), asked.frame / frames_in_a_light), frames[asked.frame % frames_in_a_light],
        asked.width * 480 / asked.height);
}
const Painted places{0x5605, {853, 480}, place}, more_places{0x5615, {853, 480}, place};
