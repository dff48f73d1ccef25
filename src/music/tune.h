#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

enum class Touch { plucked, rolled, blown, bowed };

// How loud an instrument of the font is by itself, and where it sounds well.
struct Instrument {
  int program;
  Touch touch;
  int level, low, high;
};

// Who plays, and how. In `chords` a to e are the tones of the bar's chord from below; later verses take `more_chords`.
// In `drums` D and d are the big drum, w and W wood, c a cymbal, b a bell.
struct Band {
  Instrument lead, other, answer, below;
  std::string_view chords, more_chords, drums;
  int strings;  // how loud they hold the chord, 0 to 100
  int level;    // evens the bands out, in percent
};

struct Phrase {
  std::string_view melody, answer;  // the second voice moves where the first holds
};

// A tune that comes back goes on at the phrase where it was left. Some belong to one moment and begin anew.
enum Return { goes_on, anew };

struct Tune {
  int number;
  std::string_view name;
  const Band* band;
  int key;   // the pitch of 1
  int home;  // the note on which the tune comes to rest
  int bpm, beats;
  std::string_view form;        // phrases in their order; a blank begins a new verse, with other instruments
  std::vector<Phrase> phrases;  // all of them equally long
  Return comes_back = goes_on;
};

// As a MIDI file, to be played round and round.
std::vector<std::uint8_t> arranged(const Tune&);
