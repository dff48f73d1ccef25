#pragma once
#include <cstdint>
#include <filesystem>
#include <functional>
#include <string>

#include "music/sounds.h"

// Music is one voice: a new tune takes the place of the old. Effects sound on top and never cut it; while a long one
// plays, such as a victory, the music waits.

// Tells what is missing, if anything. Without a sound card or a sound font the game plays on in silence.
std::string open_sound();
void close_sound();
// The font with the instruments: media/instruments.sf2, or the system's.
std::filesystem::path sound_font();

// Once a frame: what was asked for last is heard from now on.
void update_sound();

// A number's file in media/, or else its tune in src/music/tunes. What plays already goes on, and so does what was left
// for another.
void play_music(std::uint32_t id);
void stop_music();
// What was asked for last begins so much later; until then the one before plays on.
void delay_music(double milliseconds);
// What plays, at the latest from the next frame on, or 0.
std::uint32_t playing_music();

// play_sound(sound::coins): a file in media/, or else an effect of src/music/effects.cpp.
void play_sound(std::uint32_t id);

// For tests: told of every tune and effect that is asked for.
inline std::function<void(std::uint32_t id)> on_sound;

// Numbers that have no effect of their own sound like another, some half tones higher or lower. Set by the game.
struct Likeness {
  std::uint32_t effect;
  int shift = 0;
  auto operator<=>(const Likeness&) const = default;
};
inline std::function<Likeness(std::uint32_t id)> sounds_like;

// 0 to 100.
int volume();
void set_volume(int percent);

inline constexpr std::uint32_t click_sound = sound::click;
