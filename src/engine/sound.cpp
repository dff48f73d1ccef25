#include "engine/sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <future>
#include <memory>
#include <unordered_map>

#include "engine/files.h"
#include "engine/pictures.h"

struct FreeChunk {
  void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
};
using Chunk = std::unique_ptr<Mix_Chunk, FreeChunk>;

constexpr int rate = 44100, music_channel = 0;
static bool open = false;
static std::uint32_t music = 0, loaded = 0;  // what shall play, and what the track is
static bool music_loops = false;
static Chunk track;  // the last one; others are made anew when their time comes, for each takes some thirty megabytes
static std::unordered_map<std::uint32_t, Chunk> effects;
static std::unordered_map<std::uint32_t, std::future<Chunk>> coming;  // tracks that are being composed

// Whatever the sound card prefers, the mixer keeps to these samples: composed ones go into it as they are.
void open_sound() {
  open = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudioDevice(rate, AUDIO_S16SYS, 2, 1024, nullptr, 0) == 0;
  if (open) Mix_ReserveChannels(1);
}

void close_sound() {
  if (!open) return;
  Mix_HaltChannel(-1);
  coming.clear();
  effects.clear();
  track.reset();
  loaded = 0;
  Mix_CloseAudio();
  open = false;
}

static Chunk make(std::uint32_t id, bool as_music) {
  for (const char* ending : {".ogg", ".mp3", ".wav"}) {
    const auto file = data_folder().parent_path() / "media" / (media_path(id) + ending);
    if (std::filesystem::exists(file))
      if (Chunk chunk{Mix_LoadWAV(file.c_str())}) return chunk;
  }
  if (!compose) return nullptr;
  const std::vector<std::int16_t> samples = compose(id, as_music);
  const std::size_t size = samples.size() * 2 * sizeof samples[0];
  auto* both_ears = static_cast<std::int16_t*>(SDL_malloc(size + 1));
  for (std::size_t i = 0; i < samples.size(); ++i) both_ears[2 * i] = both_ears[2 * i + 1] = samples[i];
  Chunk chunk(Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(both_ears), static_cast<Uint32>(size)));
  chunk->allocated = 1;  // the samples go with it
  return chunk;
}

static void start_music() {
  if (track) Mix_PlayChannel(music_channel, track.get(), music_loops ? -1 : 0);
}

void play_music(std::uint32_t id, bool loop) {
  music = id;
  music_loops = loop;
  if (!open) return;
  Mix_HaltChannel(music_channel);
  if (loaded == id) start_music();
  else if (!coming.contains(id)) coming.emplace(id, std::async(std::launch::async, make, id, true));
}

void update_sound() {
  for (auto at = coming.begin(); at != coming.end();) {
    if (at->second.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
      ++at;
      continue;
    }
    if (Chunk made = at->second.get(); at->first == music) {
      track = std::move(made);
      loaded = music;
      start_music();
    }
    at = coming.erase(at);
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
  if (at->second) Mix_PlayChannel(-1, at->second.get(), 0);
}

void set_volume(int percent) {
  if (open) Mix_Volume(-1, std::clamp(percent, 0, 100) * MIX_MAX_VOLUME / 100);
}
