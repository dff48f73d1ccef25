// Default sounds: plucked strings on five notes. Each number has its own tune, always the same.
#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

#include "engine/sound.h"
#include "game/media/media.h"

namespace {

constexpr int rate = 44100;
constexpr double scale[] = {1, 9.0 / 8, 5.0 / 4, 3.0 / 2, 5.0 / 3};  // gong, shang, jue, zhi, yu

double pitch(int note) { return 130.8 * std::pow(2, note / 5) * scale[note % 5]; }

// A string and its overtones; the higher, the softer and the sooner gone. All swing out from rest, so nothing clicks.
void pluck(std::vector<double>& out, double at, double frequency, double strength, double damping = 0.8) {
  for (int tone = 1; tone <= 6; ++tone) {
    const double turn = 2 * std::numbers::pi * frequency * tone / rate;
    const double fading = std::exp(-damping * (1 + tone) / rate);
    const double across = std::cos(turn) * fading, up = std::sin(turn) * fading;
    double x = strength / std::pow(tone, 1.6), y = 0;
    for (std::size_t i = std::size_t(at * rate); i < out.size() && x * x + y * y > 1e-9; ++i) {
      out[i] += y;
      const double before = x;
      x = x * across - y * up;
      y = before * up + y * across;
    }
  }
}

std::vector<std::int16_t> finished(const std::vector<double>& wave) {
  std::vector<std::int16_t> samples;
  samples.reserve(wave.size());
  for (double w : wave) samples.push_back(std::int16_t(std::tanh(w) * 20000));
  return samples;
}

constexpr int phrase = 16, beats = 4 * phrase;  // of a verse

// Each phrase comes home to the first note and rests.
void verse(std::vector<double>& wave, double at, double beat, std::mt19937 random) {
  int note = 7;
  for (int i = 0; i < beats; ++i) {
    const double when = at + i * beat;
    const int place = i % phrase;
    if (place % 8 == 0) pluck(wave, when, pitch(int(random() % 3)), 0.16);
    if (place > 12 || (place % 4 != 0 && random() % 5 < 2)) continue;
    note = place == 12 ? 5 : std::clamp(note + int(random() % 5) - 2, 4, 12);
    pluck(wave, when, pitch(note), place % 4 ? 0.11 : 0.15);
  }
}

// A verse, the same again, another one, and home. The last strings die away: the end can be the end, or the beginning
// again.
std::vector<std::int16_t> tune(std::uint32_t id) {
  std::mt19937 random(id);
  const double beat = 0.46 + double(random() % 5) * 0.05;
  const std::mt19937 first(random()), second(random());
  std::vector<double> wave(std::size_t(rate * (beat * beats * 4 + 3)));
  for (int i = 0; i < 4; ++i) verse(wave, i * beat * beats, beat, i == 2 ? second : first);
  return finished(wave);
}

std::vector<std::int16_t> tap(std::uint32_t id) {
  std::vector<double> wave(rate / 3);
  pluck(wave, 0, pitch(8 + int(std::mt19937(id)() % 6)), 0.3, 9);
  return finished(wave);
}

}  // namespace

void set_composer() {
  compose = [](std::uint32_t id, bool music) { return music ? tune(id) : tap(id); };
}
