#pragma once

// Gives the engine the game's own pictures, for all numbers that have no file in media/.
void set_painter();
// Gives each art the sound of its kind, in a voice of its own.
void set_voices();
