// Default sounds: plucked strings on five notes. Each number has its own tune, always the same.
#include <cmath>
#include <numbers>
#include <random>

#include "engine/sound.h"
#include "game/media/media.h"

namespace {

constexpr int rate = 44100;
constexpr double scale[] = {1, 9.0 / 8, 5.0 / 4, 3.0 / 2, 5.0 / 3};  // gong, shang, jue, zhi, yu

double pitch(int note) { return 196 * std::pow(2, note / 5) * scale[note % 5]; }

// A string: noise that runs in a circle and grows dull.
void pluck(std::vector<double>& out, double at, double frequency, double strength, std::mt19937& random) {
  std::vector<double> string(std::size_t(rate / frequency));
  for (double& s : string) s = double(random() & 0xffff) / 32768 - 1;
  // A fingertip, not a nail.
  for (int softer = 0; softer < 5; ++softer)
    for (std::size_t i = 0; i < string.size(); ++i) string[i] = (string[i] + string[(i + 1) % string.size()]) / 2;
  for (double& s : string) s *= strength * 2;
  std::size_t k = 0;
  const std::size_t begin = std::size_t(at * rate), end = std::min(out.size(), begin + 6 * rate);
  for (std::size_t i = begin; i < end; ++i, k = (k + 1) % string.size()) {
    out[i] += string[k] * std::min(1.0, double(end - i) / rate);
    string[k] = 0.498 * (string[k] + string[(k + 1) % string.size()]);
  }
}

std::vector<std::int16_t> finished(const std::vector<double>& wave) {
  std::vector<std::int16_t> samples;
  samples.reserve(wave.size());
  for (double w : wave) samples.push_back(std::int16_t(std::tanh(w) * 20000));
  return samples;
}

constexpr int beats = 64;  // of a verse

void verse(std::vector<double>& wave, double at, double beat, std::mt19937 random) {
  int note = 4 + int(random() % 4);
  for (int i = 0; i < beats - 4; ++i) {
    const double when = at + i * beat;
    if (i % 8 == 0) pluck(wave, when, pitch(note % 5) / 2, 0.25, random);
    if (random() % 3 == 0) continue;
    note = std::clamp(note + int(random() % 5) - 2, 2, 12);
    pluck(wave, when, pitch(note), 0.22, random);
  }
}

// A verse, the same again, another one, and home.
std::vector<std::int16_t> tune(std::uint32_t id) {
  std::mt19937 random(id);
  const double beat = 0.42 + double(random() % 5) * 0.06;
  const std::mt19937 first(random()), second(random());
  std::vector<double> wave(std::size_t(rate * beat * beats * 4));
  for (int i = 0; i < 4; ++i) verse(wave, i * beat * beats, beat, i == 2 ? second : first);
  return finished(wave);
}

std::vector<std::int16_t> tap(std::uint32_t id) {
  std::mt19937 random(id);
  std::vector<double> wave(rate / 3);
  pluck(wave, 0, pitch(int(random() % 10)) * 1.5, 0.4, random);
  for (std::size_t i = 0; i < wave.size(); ++i) wave[i] *= std::exp(-12.0 * double(i) / rate);
  return finished(wave);
}

}  // namespace

void set_composer() {
  compose = [](std::uint32_t id, bool music) { return music ? tune(id) : tap(id); };
}
