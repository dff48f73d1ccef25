#include "art/places/stages.h"
#include "art/places/surroundings.h"

namespace atelier::places {

void open_air(Scene& s, const Place& place) {
  sky(s);
  if (s.view) s.view(s);
  const bool nobody_fights_there = place.ground == "water" || place.ground == "clouds";
  if (const auto paint = ground(s.fought_on && nobody_fights_there ? "bare rock" : place.ground)) paint(s);
  s.mist(s.floor - 2, 15, 0.5);
  if (s.night()) s.glow({s.middle(), 330}, s.width * 0.5, rgb(0x45546e));
  put_things(s, place, {.misty = true});
  if (const auto paint = weather(place.weather)) paint(s);
  fibres(s);
  s.lighten(0.34);
}

}  // namespace atelier::places
