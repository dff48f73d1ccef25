// Plays tunes and effects into a buffer, for whoever changes them: prints the melodies and what can be measured of
// them, and writes wav files to listen to.
//   build/tunes [-o folder] [numbers, as 22 or 0x4901000c; all tunes without any]
#include "music/tunes.h"

#include <ebur128.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <map>
#include <sstream>

#include "engine/sound.h"
#include "music/effect.h"
#include "music/notation.h"
#include "music/orchestra.h"
#include "music/score.h"

constexpr int rate = 44100;

static void save(const std::string& path, const Samples& sound) {
  std::ofstream file(path, std::ios::binary);
  const auto put = [&](std::uint32_t v, int bytes) { file.write(reinterpret_cast<const char*>(&v), bytes); };
  const auto size = std::uint32_t(sound.size() * 2);
  file << "RIFF", put(36 + size, 4), file << "WAVEfmt ", put(16, 4), put(1, 2), put(2, 2), put(rate, 4);
  put(rate * 4, 4), put(4, 2), put(16, 2), file << "data", put(size, 4);
  file.write(reinterpret_cast<const char*>(sound.data()), size);
}

static void tell_sound(const Samples& sound) {
  ebur128_state* meter = ebur128_init(2, rate, EBUR128_MODE_I);
  ebur128_add_frames_short(meter, sound.data(), sound.size() / 2);
  double loudness = 0, silence = 0, longest = 0;
  ebur128_loudness_global(meter, &loudness);
  ebur128_destroy(&meter);
  int peak = 0;
  constexpr std::size_t moment = rate / 50 * 2;
  for (std::size_t i = 0; i + moment <= sound.size(); i += moment) {
    const auto [low, high] = std::minmax_element(sound.begin() + long(i), sound.begin() + long(i + moment));
    silence = *high - *low < 100 ? silence + 0.02 : 0;
    longest = std::max(longest, silence), peak = std::max({peak, int(*high), -int(*low)});
  }
  std::printf("  %.0f s, %.1f LUFS, peak %.2f, longest silence %.2f s\n", double(sound.size()) / 2 / rate, loudness,
              peak / 32768.0, longest);
}

static void tell_melody(const Tune& tune) {
  int steps = 0, leaps = 0, moves = 0, at_rest = 0;
  for (const Phrase& phrase : tune.phrases) {
    std::printf("    %-60s %s\n", std::string(phrase.melody).c_str(), std::string(phrase.answer).c_str());
    const std::vector<Sign> line = read(phrase.melody);
    for (std::size_t i = 1; i < line.size(); ++i) {
      const int way = std::abs(pitch(line[i], 0) - pitch(line[i - 1], 0));
      ++moves, steps += way <= 4, leaps += way > 7;
    }
    const int end = (pitch(line.back(), 0) - pitch({0, 0, char('0' + tune.home)}, 0) + 24) % 12;
    at_rest += end == 0 || end == 7;
  }
  std::printf("  %d%% steps, %d%% wide leaps, %d of %zu phrases end on home or its fifth\n", 100 * steps / moves,
              100 * leaps / moves, at_rest, tune.phrases.size());
}

// Half tones between a singer and any other player on a beat: there should be none.
static void tell_clashes(const std::vector<std::uint8_t>& file) {
  struct Note {
    int channel, pitch;
    double from, to;
  };
  std::vector<Note> notes;
  std::map<std::pair<int, int>, std::size_t> open;
  double at = 0;
  for (std::size_t i = 22; i < file.size();) {
    int wait = 0;
    do wait = wait << 7 | (file[i] & 127);
    while (file[i++] & 128);
    at += double(wait) / Score::ticks;
    const int kind = file[i] >> 4, channel = file[i] & 15;
    if (kind == 9) open[{channel, file[i + 1]}] = notes.size(), notes.push_back({channel, file[i + 1], at, 1e9});
    if (kind == 8)
      if (const auto o = open.find({channel, file[i + 1]}); o != open.end()) notes[o->second].to = at;
    i += kind == 15 ? 3 + file[i + 2] : kind == 12 ? 2 : 3;
  }
  int clashes = 0;
  for (const Note& n : notes)
    for (const Note& o : notes) {
      const int apart = std::abs(n.pitch - o.pitch) % 12;
      clashes += n.channel < 3 && o.channel < 5 && o.channel != n.channel && (apart == 1 || apart == 11) &&
                 std::abs(n.from - std::round(n.from)) < 0.11 && n.to - n.from > 0.2 && o.from < n.from + 0.15 &&
                 o.to > n.from + 0.2;
    }
  if (clashes) std::printf("  %d half tones on a beat  CLASHES\n", clashes);
}

static double seconds_of(const Tune& tune) {
  int beats = 0, verses = 1;
  for (char letter : tune.form)
    if (letter == ' ') ++verses;
    else beats += bars(tune.phrases.at(std::size_t(letter - 'A')).melody) * tune.beats;
  return beats * 60.0 / tune.bpm * (verses > 1 ? 2 : 1);
}

// One round, and a second of the next.
static Samples played(Orchestra& orchestra, const Tune& tune) {
  Samples sound(std::size_t((seconds_of(tune) + 1) * rate) * 2);
  orchestra.play(tune);
  for (std::size_t i = 0; i < sound.size(); i += 2048)
    orchestra.fill(&sound[i], int(std::min<std::size_t>(2048, sound.size() - i) / 2));
  orchestra.rest();
  return sound;
}

int main(int argc, char** argv) {
  const auto orchestra = Orchestra::with(sound_font());
  if (!orchestra) return std::puts("There is no sound font."), 1;
  std::string folder;
  std::vector<int> numbers;
  for (int i = 1; i < argc; ++i)
    if (std::string(argv[i]) == "-o" && i + 1 < argc) folder = argv[++i];
    else numbers.push_back(std::stoi(argv[i], nullptr, 0));
  if (numbers.empty())
    for (const auto* tunes : {&journeys, &houses, &tales, &battles, &games})
      for (const Tune& tune : *tunes) numbers.push_back(tune.number);
  for (int number : numbers) {
    Samples sound;
    if (const Effect* effect = effect_called(std::uint32_t(number))) {
      sound = orchestra->effect(*effect);
      std::printf("%#x\n", number);
    } else {
      const Tune& found = tune(number);
      std::printf("%d, %s\n", number, std::string(found.name).c_str());
      tell_melody(found);
      tell_clashes(arranged(found));
      sound = played(*orchestra, found);
    }
    tell_sound(sound);
    if (!folder.empty()) save(folder + "/" + std::to_string(number) + ".wav", sound);
  }
}
