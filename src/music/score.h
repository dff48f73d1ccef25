#pragma once
#include <cstdint>
#include <initializer_list>
#include <map>
#include <random>
#include <vector>

// Notes on sixteen channels, written down as a MIDI file that can be played round and round without a seam.
// Times and lengths are in beats.
class Score {
 public:
  static constexpr int ticks = 480;  // of a beat, in the file

  Score(int bpm, double beats);

  // What the channel plays, how loud (0 to 127) and where it sits (0 left, 127 right).
  void seat(int channel, int program, int volume, int pan);
  void note(int channel, double at, double length, int pitch, int loud);
  void control(int channel, double at, int which, int value);
  // In hundredths of a half tone.
  void bend(int channel, double at, int cents);

  std::vector<std::uint8_t> file();

 private:
  struct Event {
    int at, order;  // at one moment: seats, then ends of notes, then notes
    std::vector<std::uint8_t> bytes;
  };
  void add(int at, int order, std::initializer_list<int> bytes);
  void close_the_round();
  std::vector<std::uint8_t> track() const;

  int bpm_, end_;
  std::minstd_rand hand_{1};
  std::vector<Event> events_;
  std::map<std::pair<int, int>, std::size_t> ends_;  // the event that ends the last note of a channel and a pitch
};
