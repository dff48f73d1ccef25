#pragma once

// Gives the engine the game's own pictures and sounds, for all numbers that have no file in media/.
void set_painter();
void set_composer();
