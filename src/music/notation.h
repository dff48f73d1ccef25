#pragma once
#include <string_view>
#include <vector>

// Written music: each word is one beat, shared evenly by its signs. 1 to 7 are the notes of the scale, ' after a note
// is an octave up and , an octave down, - holds on, 0 rests, | ends a bar. So "3 -2 35 6," is: three for a beat and a
// half, two for half a beat, three and five for half a beat each, and a low six.
// Chords and drums are written in the same way, with signs of their own.
struct Sign {
  double at, length;  // in beats
  char sign;
  int octave = 0;
};
std::vector<Sign> read(std::string_view text);

int bars(std::string_view text);

// In half tones; `key` is the pitch of 1.
int pitch(const Sign& sign, int key);
