#include "engine/sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <future>
#include <unordered_map>
#include <utility>

#include "engine/files.h"
#include "engine/pictures.h"

constexpr int rate = 44100, music_channel = 0;
static bool open = false;
static std::uint32_t music = 0;
static bool music_loops = false;
static std::unordered_map<std::uint32_t, Mix_Chunk*> effects;
// The last track; others are made anew when their time comes, for each takes some ten megabytes.
static std::pair<std::uint32_t, Mix_Chunk*> track{0, nullptr};
static std::unordered_map<std::uint32_t, std::future<Mix_Chunk*>> coming;  // tracks that are being composed

void open_sound() {
  open = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(rate, AUDIO_S16SYS, 1, 1024) == 0;
  if (open) Mix_ReserveChannels(1);
}

void close_sound() {
  coming.clear();
  if (open) Mix_CloseAudio();
  open = false;
}

static Mix_Chunk* make(std::uint32_t id, bool as_music) {
  for (const char* ending : {".ogg", ".mp3", ".wav"}) {
    const auto file = data_folder().parent_path() / "media" / (media_path(id) + ending);
    if (std::filesystem::exists(file))
      if (Mix_Chunk* chunk = Mix_LoadWAV(file.c_str())) return chunk;
  }
  if (!compose) return nullptr;
  const std::vector<std::int16_t> samples = compose(id, as_music);
  const auto size = static_cast<Uint32>(samples.size() * sizeof samples[0]);
  auto* copy = static_cast<Uint8*>(SDL_malloc(size + 1));
  std::copy_n(reinterpret_cast<const Uint8*>(samples.data()), size, copy);
  return Mix_QuickLoad_RAW(copy, size);
}

static void start_music() {
  if (track.second) Mix_PlayChannel(music_channel, track.second, music_loops ? -1 : 0);
}

void play_music(std::uint32_t id, bool loop) {
  music = id;
  music_loops = loop;
  if (!open) return;
  Mix_HaltChannel(music_channel);
  if (track.first == id) start_music();
  else if (!coming.contains(id)) coming.emplace(id, std::async(std::launch::async, make, id, true));
}

void update_sound() {
  for (auto at = coming.begin(); at != coming.end();) {
    if (at->second.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
      ++at;
      continue;
    }
    const std::pair made{at->first, at->second.get()};
    at = coming.erase(at);
    const auto old = made.first == music ? std::exchange(track, made) : made;
    if (old.second) Mix_FreeChunk(old.second);
    if (made.first == music) start_music();
  }
}

void stop_music() {
  music = 0;
  if (open) Mix_HaltChannel(music_channel);
}

std::uint32_t playing_music() { return music; }

void play_sound(std::uint32_t id) {
  if (!open) return;
  const auto [at, added] = effects.try_emplace(id);
  if (added) at->second = make(id, false);
  if (at->second) Mix_PlayChannel(-1, at->second, 0);
}

void set_volume(int percent) {
  if (open) Mix_Volume(-1, std::clamp(percent, 0, 100) * MIX_MAX_VOLUME / 100);
}
