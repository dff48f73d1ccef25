#pragma once
#include <cstdint>
#include <functional>
#include <vector>

// Music is one voice: a new track takes the place of the old. Effects sound on top and never cut it. Without a sound
// card the game plays on in silence.

void open_sound();
void close_sound();
// Once a frame: a track that was being composed begins.
void update_sound();

void play_music(std::uint32_t id, bool loop = true);
void stop_music();
// What plays, or 0: a track that was started once counts until another takes its place.
std::uint32_t playing_music();

void play_sound(std::uint32_t id);

// 0 to 100.
void set_volume(int percent);

// 44,100 samples a second, one channel: what a number without a file in media/ sounds like. Set by the game; called
// beside the game's own thread for music.
inline std::function<std::vector<std::int16_t>(std::uint32_t id, bool music)> compose;

// The click of a button and other sounds that many screens share.
inline constexpr std::uint32_t click_sound = 0x49011003;
