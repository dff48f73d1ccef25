// From a tune to what each player of its band does.
#include <algorithm>
#include <array>
#include <cmath>

#include "music/notation.h"
#include "music/score.h"
#include "music/tune.h"

namespace {

enum Channel { lead, other, answer, below, strings, bell, kit = 9 };

// ---- Singers

// How far a whole voice must move to suit an instrument, in half tones: not at all if possible.
int moved(const Instrument& who, const Tune& tune, std::string_view Phrase::*voice) {
  int low = 127, high = 0;
  for (const Phrase& phrase : tune.phrases)
    for (const Sign& s : read(phrase.*voice))
      low = std::min(low, pitch(s, tune.key)), high = std::max(high, pitch(s, tune.key));
  for (int shift : {0, 12, -12, 24, -24})
    if (low + shift >= who.low && high + shift <= who.high) return shift;
  return high > who.high ? -12 : 0;
}

// In half tones to the next higher note that the tune uses.
int step_up(const Tune& tune, char note) {
  const auto is_used = [&](char c) {
    return std::ranges::any_of(tune.phrases, [&](const Phrase& phrase) {
      return phrase.melody.find(c) != std::string_view::npos || phrase.answer.find(c) != std::string_view::npos;
    });
  };
  char next = note;
  do next = next == '7' ? '1' : char(next + 1);
  while (!is_used(next));
  return (pitch({0, 0, next}, 12) - pitch({0, 0, note}, 0)) % 12;
}

struct Singer {
  Score& score;
  Channel channel;
  const Instrument& who;
  const Tune& tune;

  void sing(std::string_view voice, double start, int key, int loud) {
    const std::vector<Sign> line = read(voice);
    for (std::size_t i = 0; i < line.size(); ++i) {
      const Sign& s = line[i];
      const int tone = pitch(s, key), step = i ? tone - pitch(line[i - 1], key) : 0;
      // Loudest in the middle of a phrase and on the first beat of a bar.
      const int force = loud + int(8 * std::sin(s.at / 16 * 3.14)) + (std::fmod(s.at, 4) == 0 ? 5 : 0);
      const double at = start + s.at;
      if (who.touch == Touch::plucked) pluck(at, s.length, tone, force);
      else if (who.touch == Touch::rolled) roll(at, s.length, tone, force);
      else hold(at, s, tone, step, force);
    }
  }

 private:
  // A long note is struck together with its lower octave.
  void pluck(double at, double length, int tone, int force) {
    score.note(channel, at, std::max(length, 2.0), tone, force);
    if (length >= 2) score.note(channel, at + 0.03, length, tone - 12, force - 22);
  }

  // A long note is struck again and again, ten times in a second.
  void roll(double at, double length, int tone, int force) {
    if (length < 1) return score.note(channel, at, 1, tone, force);
    const double stroke = 1 / std::round(600.0 / tune.bpm);
    for (double t = 0; t < length - 0.01; t += stroke) score.note(channel, at + t, 1, tone, force - (t > 0 ? 16 : 0));
  }

  // A long note is reached from its neighbour, swells, trembles and goes.
  void hold(double at, const Sign& s, int tone, int step, int force) {
    const bool slow = s.length >= 1.5;
    double from = at;
    if (slow && step && who.touch == Touch::blown) {
      score.note(channel, at, 0.1, tone + step_up(tune, s.sign), force - 12);
      from += 0.1;
    }
    if (slow && step && who.touch == Touch::bowed)
      for (int k = 0; k <= 4; ++k) score.bend(channel, at + k * 0.05, (step > 0 ? -1 : 1) * (4 - k) * 40);
    score.note(channel, from, at + s.length * 0.97 - from, tone, force);
    if (slow) swell(at, s.length);
  }

  void swell(double at, double length) {
    constexpr int trembling = 1, strength = 11;
    score.control(channel, at + 0.75, trembling, 40);
    score.control(channel, at + length, trembling, 0);
    for (int k = 0; const int value : {104, 118, 127, 116, 96})
      score.control(channel, at + length * k++ / 4, strength, value);
    score.control(channel, at + length, strength, 112);
  }
};

// ---- Chords

// The chord that holds most of what both voices sing in a bar: its ground and the tones above it. Of two that hold as
// much, the first leads home better.
struct Chord {
  int ground;
  std::array<int, 5> tones;
  std::string_view friends;
};
constexpr Chord chords[] = {{0, {0, 7, 12, 16, 19}, "135"}, {7, {0, 7, 12, 14, 19}, "526"},
                            {5, {0, 7, 12, 16, 19}, "461"}, {2, {0, 7, 12, 17, 19}, "256"},
                            {9, {0, 7, 12, 15, 19}, "613"}, {4, {0, 7, 12, 15, 19}, "357"}};

// How well a chord suits what is sung in a bar. It should move on from the one before, and likes the tune's home.
double fitness(const Chord& chord, const std::vector<Sign>& sung, double from, double to, char home,
               const Chord* before) {
  if (chord.friends[0] == '3' && home != '3') return -99;
  double score = (chord.friends[0] == home ? 0.6 : 0) - (&chord == before ? 0.7 : 0);
  for (const Sign& s : sung) {
    const double time = std::min(to, s.at + s.length) - std::max(from, s.at);
    if (time <= 0) continue;
    score += time * (chord.friends.find(s.sign) != std::string_view::npos ? 1 : -1);
    if (s.at <= from && chord.friends[0] == s.sign) score += 0.5;
    if (chord.friends[0] == '4' && s.sign == '3') score -= 9;  // a half tone apart
  }
  return score;
}

// ---- Drums

struct Drum {
  char sign;
  int key, loud;  // no key: a bell, tuned to the tune
  double length;
};
constexpr Drum drums[] = {{'D', 87, 76, 1},   {'d', 64, 50, 1}, {'w', 77, 54, 0.2},
                          {'W', 76, 62, 0.2}, {'c', 49, 60, 2}, {'b', 0, 70, 4}};

// ---- All together

class Arrangement {
 public:
  explicit Arrangement(const Tune& tune)
      : tune_(tune),
        band_(*tune.band),
        verses_(1 + int(std::ranges::count(tune.form, ' '))),
        form_(std::string(tune.form) + (verses_ > 1 ? ' ' + std::string(tune.form) : "")),
        score_(tune.bpm, length()) {}

  std::vector<std::uint8_t> file() {
    take_seats();
    int verse = 0;
    double at = 0;
    for (char letter : form_) {
      if (letter == ' ') {
        ++verse;
        continue;
      }
      const Phrase& phrase = phrase_of(letter);
      sing(phrase, verse, at);
      accompany(phrase, letter > 'B' || is_last(verse) ? band_.more_chords : band_.chords, verse, at);
      at += bars(phrase.melody) * tune_.beats;
    }
    return score_.file();
  }

 private:
  const Phrase& phrase_of(char letter) const { return tune_.phrases.at(std::size_t(letter - 'A')); }
  bool is_last(int verse) const { return (verse + 1) % verses_ == 0; }

  double length() const {
    int all = 0;
    for (char letter : form_) all += letter == ' ' ? 0 : bars(phrase_of(letter).melody);
    return all * tune_.beats;
  }

  // `part` is how loud an instrument should be beside the leader.
  int volume(int level, double part) const {
    return int(127 * std::sqrt(std::min(1.0, part * band_.level / 100 * 12 / level)));
  }

  void take_seats() {
    const auto seat = [&](Channel channel, const Instrument& who, double part, int pan) {
      score_.seat(channel, who.program, volume(who.level, part), pan);
    };
    seat(lead, band_.lead, 1, 60);
    seat(other, band_.other, 0.9, 74);
    seat(answer, band_.answer, 0.7, 88);
    seat(below, band_.below, 0.85, 42);
    score_.seat(strings, 49, volume(21, band_.strings / 100.0), 64);
    score_.seat(bell, 14, volume(40, 0.6), 50);
    score_.seat(kit, 0, 100, 64);
  }

  // The singers take turns from verse to verse, the second time the other way round, and join in the last one.
  void sing(const Phrase& phrase, int verse, double at) {
    const auto voice = [&](Channel channel, const Instrument& who, std::string_view Phrase::*line, int loud) {
      Singer{score_, channel, who, tune_}.sing(phrase.*line, at, tune_.key + moved(who, tune_, line), loud);
    };
    const bool last = is_last(verse), changed = (verse + verse / verses_) % 2;
    if (!changed || last) voice(lead, band_.lead, &Phrase::melody, 92);
    if (changed || last) voice(other, band_.other, &Phrase::melody, last ? 78 : 92);
    voice(answer, band_.answer, &Phrase::answer, 80);
  }

  void accompany(const Phrase& phrase, std::string_view pattern, int verse, double at) {
    const std::vector<Sign> steps = read(pattern), beat = read(band_.drums);
    std::vector<Sign> sung = read(phrase.melody);
    std::ranges::copy(read(phrase.answer), std::back_inserter(sung));
    for (int bar = 0; bar < bars(phrase.melody); ++bar, at += tune_.beats) {
      choose_chord(sung, bar * tune_.beats);
      const int ground = 43 + (tune_.key + chord_->ground - 43) % 12;
      for (const Sign& s : steps)
        if (const double left = tune_.beats - s.at; left > 0)
          score_.note(below, at + s.at, std::min(2.5, left), ground + chord_->tones[std::size_t(s.sign - 'a')],
                      s.at == 0 ? 76 : 64);
      if (band_.strings && verse)
        for (int tone : {12, 19}) score_.note(strings, at, tune_.beats * 0.98, ground + tone, 64);
      drum(beat, bar, at);
    }
  }

  void choose_chord(const std::vector<Sign>& sung, double from) {
    const auto suits = [&, before = chord_](const Chord& c) {
      return fitness(c, sung, from, from + tune_.beats, char('0' + tune_.home), before);
    };
    chord_ = &*std::ranges::max_element(chords, {}, suits);
  }

  void drum(const std::vector<Sign>& beat, int bar, double at) {
    for (const Sign& s : beat) {
      const double when = s.at - bar % bars(band_.drums) * tune_.beats;
      if (when < 0 || when >= tune_.beats) continue;
      const Drum& drum = *std::ranges::find(drums, s.sign, &Drum::sign);
      score_.note(drum.key ? kit : bell, at + when, drum.length, drum.key ? drum.key : tune_.key - 12, drum.loud);
    }
  }

  const Tune& tune_;
  const Band& band_;
  int verses_;
  std::string form_;
  Score score_;
  const Chord* chord_ = nullptr;
};

}  // namespace

std::vector<std::uint8_t> arranged(const Tune& tune) { return Arrangement(tune).file(); }
