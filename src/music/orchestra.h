#pragma once
#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <vector>

struct Tune;
struct Effect;

// 44,100 samples a second, left and right in turn.
using Samples = std::vector<std::int16_t>;

// The players of all tunes and effects, with the instruments of one sound font.
class Orchestra {
 public:
  // Null if the font can't be read.
  static std::unique_ptr<Orchestra> with(const std::filesystem::path& font);
  ~Orchestra();

  // Round and round. A new tune takes the place of the last, whose strings die away.
  void play(const Tune&);
  void rest();
  // From 0 to 1.
  void set_volume(double);
  // The next of what is being played. May be called by a thread of its own.
  void fill(std::int16_t* samples, int frames);

  // Played at once, as long as no tune has begun.
  Samples effect(const Effect&);

 private:
  struct Parts;  // of the synthesiser
  explicit Orchestra(std::unique_ptr<Parts>);
  std::unique_ptr<Parts> parts_;
  std::mutex busy_;          // whoever fills must not lose his player meanwhile
  int playing_ = 0;          // the tune's number
  std::map<int, int> left_;  // at which tick each tune was
};
