#include "music/score.h"

#include <algorithm>
#include <cmath>

static int tick(double at) { return std::max(0, int(std::lround(at * Score::ticks))); }

Score::Score(int bpm, double beats) : bpm_(bpm), end_(tick(beats)) {}

void Score::add(int at, int order, std::initializer_list<int> bytes) {
  events_.push_back({at, order, {}});
  for (int b : bytes) events_.back().bytes.push_back(std::uint8_t(b));
}

// Whatever the last tune left behind is put right first.
void Score::seat(int channel, int program, int volume, int pan) {
  enum { volume_of, pan_of = 10, expression = 11, echo = 91, all_as_new = 121 };
  add(0, 0, {0xc0 | channel, program});
  for (auto [which, value] : {std::pair(int(all_as_new), 0), {7, volume}, {pan_of, pan}, {echo, 60}, {expression, 112}})
    add(0, 0, {0xb0 | channel, which, value});
}

void Score::note(int channel, double at, double length, int pitch, int loud) {
  at += double(hand_() % 10) / 1000, loud += int(hand_() % 9) - 4;  // no hand is a clock
  const int from = tick(at);
  // A string struck again stops ringing first.
  if (const auto last = ends_.find({channel, pitch}); last != ends_.end())
    events_[last->second].at = std::min(events_[last->second].at, from);
  add(from, 2, {0x90 | channel, pitch, std::clamp(loud, 1, 127)});
  ends_[{channel, pitch}] = events_.size();
  add(std::max(from + 1, tick(at + length)), 1, {0x80 | channel, pitch, 0});
}

void Score::control(int channel, double at, int which, int value) { add(tick(at), 1, {0xb0 | channel, which, value}); }

void Score::bend(int channel, double at, int cents) {
  const int value = std::clamp(8192 + cents * 8192 / 200, 0, 16383);
  add(tick(at), 1, {0xe0 | channel, value & 127, value >> 7});
}

// What still rings at the end is damped in the next round, so that the seam can't be heard.
void Score::close_the_round() {
  for (Event& e : events_)
    if (e.at >= end_) e.at = e.order == 1 ? e.at % end_ : end_ - 1;
  std::ranges::stable_sort(events_, {}, [](const Event& e) { return std::pair(e.at, e.order); });
}

std::vector<std::uint8_t> Score::track() const {
  std::vector<std::uint8_t> bytes;
  const auto wait = [&](int time) {
    for (int shift = 21; shift > 0; shift -= 7)
      if (time >> shift) bytes.push_back(std::uint8_t((time >> shift & 127) | 128));
    bytes.push_back(std::uint8_t(time & 127));
  };
  const int pace = 60'000'000 / bpm_;
  for (int b : {0, 0xff, 0x51, 3, pace >> 16, pace >> 8, pace}) bytes.push_back(std::uint8_t(b));
  int now = 0;
  for (const Event& e : events_) {
    wait(e.at - now), now = e.at;
    bytes.insert(bytes.end(), e.bytes.begin(), e.bytes.end());
  }
  wait(end_ - now);
  bytes.insert(bytes.end(), {0xff, 0x2f, 0});
  return bytes;
}

std::vector<std::uint8_t> Score::file() {
  close_the_round();
  const std::vector<std::uint8_t> notes = track();
  std::vector<std::uint8_t> file{'M', 'T', 'h', 'd',        0,           0,   0,   6,   0,
                                 0,   0,   1,   ticks >> 8, ticks & 255, 'M', 'T', 'r', 'k'};
  for (int shift = 24; shift >= 0; shift -= 8) file.push_back(std::uint8_t(notes.size() >> shift));
  file.insert(file.end(), notes.begin(), notes.end());
  return file;
}
