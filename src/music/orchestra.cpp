#include "music/orchestra.h"

#include <fluidsynth.h>

#include <algorithm>
#include <cmath>

#include "music/effect.h"
#include "music/notation.h"
#include "music/score.h"
#include "music/tune.h"

constexpr int rate = 44100;

template <auto remove>
struct Removing {
  void operator()(auto* thing) const { remove(thing); }
};
using Settings = std::unique_ptr<fluid_settings_t, Removing<delete_fluid_settings>>;
using Synth = std::unique_ptr<fluid_synth_t, Removing<delete_fluid_synth>>;
using Player = std::unique_ptr<fluid_player_t, Removing<delete_fluid_player>>;

struct Orchestra::Parts {
  Settings settings;
  Synth synth;
  Player player;
};

std::unique_ptr<Orchestra> Orchestra::with(const std::filesystem::path& font) {
  for (int level : {FLUID_PANIC, FLUID_ERR, FLUID_WARN}) fluid_set_log_function(level, nullptr, nullptr);
  Settings settings(new_fluid_settings());
  fluid_settings_setstr(settings.get(), "player.timing-source", "sample");
  fluid_settings_setint(settings.get(), "player.reset-synth", false);
  fluid_settings_setnum(settings.get(), "synth.sample-rate", rate);
  Synth synth(new_fluid_synth(settings.get()));
  if (!synth || fluid_synth_sfload(synth.get(), font.c_str(), true) < 0) return nullptr;
  return std::unique_ptr<Orchestra>(
      new Orchestra(std::make_unique<Parts>(std::move(settings), std::move(synth), nullptr)));
}

Orchestra::Orchestra(std::unique_ptr<Parts> parts) : parts_(std::move(parts)) { set_volume(1); }
Orchestra::~Orchestra() = default;

void Orchestra::rest() {
  const std::lock_guard lock(busy_);
  const int tick = parts_->player ? fluid_player_get_current_tick(parts_->player.get()) : 0;
  if (tick > 0) left_[playing_] = tick;  // not before something of it was heard
  parts_->player.reset();
  fluid_synth_all_notes_off(parts_->synth.get(), -1);
}

// A phrase that was nearly over isn't heard again.
static int nearest_phrase(const Tune& tune, int tick) {
  const int phrase = bars(tune.phrases[0].melody) * tune.beats * Score::ticks;
  return (tick + phrase / 2) / phrase * phrase;
}

void Orchestra::play(const Tune& tune) {
  const std::vector<std::uint8_t> file = arranged(tune);
  rest();
  const std::lock_guard lock(busy_);
  playing_ = tune.number;
  fluid_player_t* player = new_fluid_player(parts_->synth.get());
  parts_->player.reset(player);
  fluid_player_set_loop(player, -1);
  fluid_player_add_mem(player, file.data(), file.size());
  if (tune.comes_back == goes_on) fluid_player_seek(player, nearest_phrase(tune, left_[tune.number]));
  fluid_player_play(player);
}

void Orchestra::set_volume(double volume) {
  constexpr double whole = 0.8;  // -23 LUFS
  fluid_synth_set_gain(parts_->synth.get(), float(whole * volume));
}

void Orchestra::fill(std::int16_t* samples, int frames) {
  const std::lock_guard lock(busy_);
  fluid_synth_write_s16(parts_->synth.get(), frames, samples, 0, 2, samples, 1, 2);
}

// ---- Effects

namespace {
struct Event {
  int at, channel, key, loud;  // a note ends with no loudness
};
}  // namespace

// Each instrument has a channel of its own, but for the one that knows only drums.
static std::vector<Event> take_seats(fluid_synth_t* synth, const Effect& effect) {
  const int font = fluid_sfont_get_id(fluid_synth_get_sfont(synth, 0));
  std::map<Timbre, int> channels;
  std::vector<Event> events;
  for (const Hit& hit : effect.hits) {
    const bool drum = hit.program >= Timbre::drums;
    const int next = int(channels.size()),
              channel = channels.try_emplace(hit.program, next + (next >= 9)).first->second;
    fluid_synth_program_select(synth, channel, font, drum ? 128 : 0, hit.program - (drum ? Timbre::drums : 0));
    events.push_back({hit.at, channel, hit.key, hit.loud});
    events.push_back({hit.at + hit.length, channel, hit.key, 0});
  }
  std::ranges::stable_sort(events, {}, &Event::at);
  return events;
}

static std::vector<float> played(fluid_synth_t* synth, const std::vector<Event>& events, int milliseconds) {
  std::vector<float> sound(std::size_t(milliseconds) * rate / 1000 * 2);
  int done = 0;
  const auto play_until = [&](int frame) {
    frame = std::min(frame, int(sound.size() / 2));
    if (frame > done)
      fluid_synth_write_float(synth, frame - done, sound.data(), 2 * done, 2, sound.data(), 2 * done + 1, 2);
    done = std::max(done, frame);
  };
  for (const Event& e : events) {
    play_until(e.at * rate / 1000);
    if (e.loud) fluid_synth_noteon(synth, e.channel, e.key, e.loud);
    else fluid_synth_noteoff(synth, e.channel, e.key);
  }
  play_until(int(sound.size() / 2));
  return sound;
}

Samples Orchestra::effect(const Effect& effect) {
  fluid_synth_t* synth = parts_->synth.get();
  const std::vector<float> sound = played(synth, take_seats(synth, effect), effect.length);
  fluid_synth_system_reset(synth);
  const float top = std::abs(std::ranges::max(sound, {}, [](float x) { return std::abs(x); }));
  const float scale = float(effect.loud) / 100 * 18000 / std::max(top, 0.001f);
  Samples samples(sound.size());
  for (std::size_t i = 0; i < samples.size(); ++i) {
    const float left = 3 * float(samples.size() - i) / float(samples.size());  // fades in the last third
    samples[i] = std::int16_t(sound[i] * scale * std::min(1.f, left));
  }
  return samples;
}
