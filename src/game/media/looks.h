#pragma once
#include "art/people/people.h"
#include "art/things/things.h"
#include "game/codes.h"

// How somebody looks, by the number of his portrait.
const atelier::people::Looks& looks_of(std::uint32_t portrait);
const atelier::things::Art& looks_of(Art);

// A portrait's frames: he looks where he likes, or to one side. Added to these, his eyes are shut for a moment.
enum PortraitFrame { as_he_likes, looks_right, looks_left, eyes_shut };
// Less than 30 wide it is only a face, with the rim of his side.
enum SmallPortraitFrame { ours, theirs, the_hero };
