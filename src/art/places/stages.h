#pragma once
// How a place is put together: the sky or the walls first, then what stands there, light at the end.
#include "art/places/places.h"
#include "art/places/scene.h"

namespace atelier::places {

using Stage = void (*)(Scene&, const Place&);
void open_air(Scene&, const Place&);
void room(Scene&, const Place&);
void chamber(Scene&, const Place&);
void cave(Scene&, const Place&);
// Pictures that are no places.
void silk(Scene&, const Place&);
void lacquer(Scene&, const Place&);
void paper_sheet(Scene&, const Place&);
void black(Scene&, const Place&);
void soil(Scene&, const Place&);
void ornament(Scene&, const Place&);
void map_of_the_land(Scene&, const Place&);
void landmark(Scene&, const Place&);
void sea_floor(Scene&, const Place&);

// What stands there, in the order of the table. What stands far away pales in the mist, if there is some; in small
// rooms everything is nearer.
struct Depth {
  bool misty = false;
  double nearer = 1;
};
void put_things(Scene&, const Place&, Depth = {});
// Lamps and fires light what is around them.
void lamplight(Scene&);

}  // namespace atelier::places
