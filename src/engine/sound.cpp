#include "engine/sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <future>
#include <memory>
#include <optional>
#include <unordered_map>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/pictures.h"
#include "music/effect.h"
#include "music/orchestra.h"
#include "music/tunes.h"

template <auto free>
struct Freeing {
  void operator()(auto* thing) const { free(thing); }
};
using Chunk = std::unique_ptr<Mix_Chunk, Freeing<Mix_FreeChunk>>;
using Track = std::unique_ptr<Mix_Music, Freeing<Mix_FreeMusic>>;

constexpr int rate = 44100, solo_channel = 0;

struct Playing {
  std::uint32_t id = 0;
  bool loops = false;
  bool operator==(const Playing&) const = default;
};
static Playing wanted, heard;
static bool open = false;
static Track track;                      // music from a file, in place of the orchestra's
static double loudness = 1, breath = 1;  // of the music, 0 while a long effect plays

using Effects = std::unordered_map<std::uint32_t, Chunk>;
static std::unique_ptr<Orchestra> orchestra;
static Effects effects;
// A font takes its time, and so do the longer effects: both are made ready beside the game.
struct Rehearsed {
  std::unique_ptr<Orchestra> orchestra;
  Effects effects;
};
static std::future<Rehearsed> rehearsal;

std::filesystem::path sound_font() {
  const auto own = data_folder().parent_path() / "media/instruments.sf2";
  return std::filesystem::exists(own) ? own : "/usr/share/sounds/sf2/TimGM6mb.sf2";
}

static std::optional<std::filesystem::path> media_file(std::uint32_t id) {
  for (const char* ending : {".ogg", ".mp3", ".wav"})
    if (auto file = data_folder().parent_path() / "media" / (media_path(id) + ending); std::filesystem::exists(file))
      return file;
  return std::nullopt;
}

// The mixer asks from a thread of its own.
static void fill(void*, Uint8* samples, int bytes) {
  orchestra->fill(reinterpret_cast<std::int16_t*>(samples), bytes / 4);
}

static void set_music_volume() {
  if (orchestra) orchestra->set_volume(loudness * breath);
  Mix_VolumeMusic(int(loudness * breath * MIX_MAX_VOLUME));
}

static Chunk chunk_of(const Samples& samples) {
  const std::size_t size = samples.size() * sizeof samples[0];
  auto* copy = static_cast<Uint8*>(SDL_malloc(size));
  std::copy_n(reinterpret_cast<const Uint8*>(samples.data()), size, copy);
  Chunk chunk(Mix_QuickLoad_RAW(copy, Uint32(size)));
  chunk->allocated = 1;  // the samples go with it
  return chunk;
}

static Chunk recorded(std::uint32_t id) {
  const auto file = media_file(id);
  return Chunk(file ? Mix_LoadWAV(file->c_str()) : nullptr);
}

static Rehearsed rehearse() {
  Rehearsed ready{Orchestra::with(sound_font()), {}};
  if (ready.orchestra)
    for (const Effect& effect : all_effects()) {
      Chunk own = recorded(effect.name);
      ready.effects.emplace(effect.name, own ? std::move(own) : chunk_of(ready.orchestra->effect(effect)));
    }
  return ready;
}

// Whatever the sound card prefers, the mixer keeps to these samples: the orchestra's go into it as they are.
std::string open_sound() {
  open = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudioDevice(rate, AUDIO_S16SYS, 2, 1024, nullptr, 0) == 0;
  if (!open) return std::string("There is no sound: ") + SDL_GetError();
  Mix_ReserveChannels(1);
  rehearsal = std::async(std::launch::async, rehearse);
  return std::filesystem::exists(sound_font()) ? "" : "There is no music: " + sound_font().string() + " is missing";
}

static void let_the_orchestra_in() {
  if (!rehearsal.valid() || rehearsal.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
  Rehearsed ready = rehearsal.get();
  orchestra = std::move(ready.orchestra);
  effects.merge(ready.effects);
  set_music_volume();
  if (!track) heard = {};  // it plays what was asked for meanwhile
}

void close_sound() {
  if (!open) return;
  if (rehearsal.valid()) rehearsal.get();
  Mix_HookMusic(nullptr, nullptr);
  Mix_HaltChannel(-1);
  track.reset();
  effects.clear();
  Mix_CloseAudio();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  orchestra.reset();
  heard = {};
  open = false;
}

// ---- Music

void play_music(std::uint32_t id, bool loop) {
  if (on_sound) on_sound(id);
  wanted = {id, loop};
}
void stop_music() { wanted = {}; }
std::uint32_t playing_music() { return wanted.id; }

static void change_music() {
  heard = wanted;
  track.reset();
  if (orchestra) orchestra->rest();
  if (!heard.id) return;
  if (const auto file = media_file(heard.id)) track.reset(Mix_LoadMUS(file->c_str()));
  Mix_HookMusic(track || !orchestra ? nullptr : fill, nullptr);
  if (track) Mix_PlayMusic(track.get(), heard.loops ? -1 : 1);
  else if (orchestra) orchestra->play(tune(int(heard.id & 0xffff)), heard.loops);
}

void update_sound() {
  if (!open) return;
  let_the_orchestra_in();
  if (heard != wanted) change_music();
  constexpr double step = 0.1;
  const double aim = Mix_Playing(solo_channel) ? 0 : 1;
  if (breath == aim) return;
  breath = std::clamp(breath + (aim > breath ? step : -step), 0.0, 1.0);
  set_music_volume();
}

// ---- Effects

// Higher is also shorter.
static Chunk shifted(const Mix_Chunk& chunk, int half_tones) {
  const auto* from = reinterpret_cast<const std::int16_t*>(chunk.abuf);
  const double step = std::exp2(half_tones / 12.0);
  Samples samples(std::size_t(chunk.alen / 4 / step) * 2);
  for (std::size_t i = 0; i < samples.size(); ++i) samples[i] = from[std::size_t(double(i / 2) * step) * 2 + i % 2];
  return chunk_of(samples);
}

static Chunk made(std::uint32_t id) {
  if (Chunk own = recorded(id)) return own;
  const Likeness like = sounds_like ? sounds_like(id) : Likeness{id, 0};
  const auto known = effects.find(like.effect);
  return known != effects.end() ? shifted(*known->second, like.shift) : nullptr;
}

void play_sound(std::uint32_t id) {
  if (game_clock.again) return;
  if (on_sound) on_sound(id);
  if (!open) return;
  auto at = effects.find(id);
  if (at == effects.end())
    if (Chunk chunk = made(id)) at = effects.emplace(id, std::move(chunk)).first;
  if (at == effects.end()) return;
  constexpr Uint32 long_one = 2 * rate * 4;  // two seconds
  Mix_PlayChannel(at->second->alen > long_one ? solo_channel : -1, at->second.get(), 0);
}

int volume() { return int(std::lround(loudness * 100)); }
void set_volume(int percent) {
  loudness = std::clamp(percent, 0, 100) / 100.0;
  if (!open) return;
  Mix_Volume(-1, int(loudness * MIX_MAX_VOLUME));
  set_music_volume();
}
