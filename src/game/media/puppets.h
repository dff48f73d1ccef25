#pragma once
// Figures that move by themselves, and effects that hang on them. A battle moves its fighters on its own.
#include <string>
#include <string_view>

#include "game/media/figures.h"

// One of his movements: prepare, strike, struck, beaten, victory, or rest among friends; over and over if he shall, and
// as if it had begun so long ago. What he does already goes on. Three digits behind it change what he fights with:
// strike003 is the blow of a sword, the third of `Armed`. False if he doesn't know it, or it is nobody's figure.
bool PlayAnim(Node& figure, std::string_view movement, bool again = false, double milliseconds = 0);
// The movement itself if he knows it; else the same with a lower number, else his first one.
std::string findSpineBestAnim(const Node& figure, std::string_view movement);
// An action that runs when this movement comes to its event, such as the "hit" of a blow, or else to its end; once.
void RegAnimCB(Node& figure, std::string_view event, std::string_view movement, std::string_view action);

// Hangs an effect on a figure: on one of its places by name (右手挂点, or its slot: ref_hand_right), over all of it, or
// beside it in a size. It stays hidden until somebody shows it.
Node& CreateEffectObj(double x, double y, std::shared_ptr<Node> effect, double size, Node& target,
                      std::string_view place = {}, bool fullscreen = false);
// The same with another figure: the lower half of its number is the picture, the upper one what he fights with.
Node& CreateSpineObj(double x, double y, std::uint64_t figure, double size, Node& target, std::string_view place = {},
                     bool fullscreen = false);
