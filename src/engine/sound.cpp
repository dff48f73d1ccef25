#include "engine/sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <future>
#include <map>
#include <memory>
#include <optional>
#include <random>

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

static bool open = false;
static double loudness = 1;
static std::uint32_t wanted = 0, heard = 0;  // the music
static double wanted_from = 0;
static Track track;                           // from a file, in place of the orchestra's
static std::map<std::uint32_t, double> left;  // at which second each file was

using Effects = std::map<Likeness, Chunk>;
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
  if (orchestra) orchestra->set_volume(loudness);
  Mix_VolumeMusic(int(loudness * MIX_MAX_VOLUME));
}

// Higher is also shorter.
static Chunk chunk_of(const void* samples, std::size_t bytes, int half_tones = 0) {
  const int pace = int(std::lround(rate * std::exp2(half_tones / 12.0)));
  SDL_AudioCVT change;
  SDL_BuildAudioCVT(&change, AUDIO_S16SYS, 2, pace, AUDIO_S16SYS, 2, rate);
  change.len = int(bytes);
  change.buf = static_cast<Uint8*>(SDL_malloc(bytes * std::size_t(change.len_mult)));
  std::copy_n(static_cast<const Uint8*>(samples), bytes, change.buf);
  SDL_ConvertAudio(&change);
  Chunk chunk(Mix_QuickLoad_RAW(change.buf, Uint32(change.len_cvt)));
  chunk->allocated = 1;  // the samples go with it
  return chunk;
}

static Chunk recorded(std::uint32_t id) {
  const auto file = media_file(id);
  return Chunk(file ? Mix_LoadWAV(file->c_str()) : nullptr);
}

static Chunk played(Orchestra& players, const Effect& effect) {
  const Samples samples = players.effect(effect);
  return chunk_of(samples.data(), samples.size() * sizeof samples[0]);
}

static Rehearsed rehearse() {
  Rehearsed ready{Orchestra::with(sound_font()), {}};
  if (ready.orchestra)
    for (const Effect& effect : all_effects()) {
      Chunk own = recorded(effect.name);
      ready.effects[{effect.name}] = own ? std::move(own) : played(*ready.orchestra, effect);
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
  if (!track) heard = 0;  // it plays what was asked for meanwhile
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
  heard = 0;
  open = false;
}

// ---- Music

void play_music(std::uint32_t id) {
  if (on_sound) on_sound(id);
  wanted = id;
  wanted_from = 0;
}
void stop_music() { wanted = 0, wanted_from = 0; }
void delay_music(double milliseconds) { wanted_from = game_clock.now + milliseconds; }
std::uint32_t playing_music() { return wanted; }

constexpr int fades = 100;  // milliseconds, where a file is cut

static void leave_music() {
  if (orchestra) orchestra->rest();
  if (track) left[heard] = std::max(0.0, Mix_GetMusicPosition(track.get()));
  Mix_FadeOutMusic(fades);
  heard = 0;
}

static void begin_music(std::uint32_t id) {
  heard = id;
  const Tune& tune = ::tune(int(id & 0xffff));
  const auto file = media_file(id);
  track.reset(file ? Mix_LoadMUS(file->c_str()) : nullptr);
  Mix_HookMusic(track || !orchestra ? nullptr : fill, nullptr);
  const double from = tune.comes_back == goes_on ? left[id] : 0;
  if (track) Mix_FadeInMusicPos(track.get(), -1, from > 0 ? fades : 0, from);
  else if (orchestra) orchestra->play(tune);
}

void update_sound() {
  if (!open) return;
  let_the_orchestra_in();
  const std::uint32_t due = game_clock.now < wanted_from ? heard : wanted, now = Mix_Playing(solo_channel) ? 0 : due;
  if (heard && heard != now) leave_music();
  if (heard != now && !Mix_PlayingMusic()) begin_music(now);  // a file fades out first
}

// ---- Effects

static Chunk made(Likeness like) {
  if (like.shift == 0) {
    if (Chunk own = recorded(like.effect)) return own;
    if (sounds_like) like = sounds_like(like.effect);
  }
  const auto known = effects.find({like.effect});
  return known != effects.end() ? chunk_of(known->second->abuf, known->second->alen, like.shift) : nullptr;
}

void play_sound(std::uint32_t id) {
  if (game_clock.again) return;
  if (on_sound) on_sound(id);
  if (!open) return;
  static std::minstd_rand hand;  // of its own: what is heard changes nothing in the game
  const Likeness like{id, id == sound::hurt ? int(hand() % 3) - 1 : 0};
  auto at = effects.find(like);
  if (at == effects.end())
    if (Chunk chunk = made(like)) at = effects.emplace(like, std::move(chunk)).first;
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
