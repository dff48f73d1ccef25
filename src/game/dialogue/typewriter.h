#pragma once
#include "engine/clock.h"
#include "engine/node.h"

// Keys that do what a click on a speech does.
inline bool goes_on(const std::string& key) { return key == "Space" || key == "Return"; }

// Writes a text out letter by letter.
class Typewriter {
 public:
  void begin(Node& text) {
    began_ = game_clock.now;
    text.shown_characters = 0;
  }
  void write(Node& text) const {
    if (!done(text)) text.shown_characters = int((game_clock.now - began_) * letters_a_second / 1000);
  }
  void finish(Node& text) const { text.shown_characters = -1; }
  bool done(const Node& text) const { return text.shown_characters < 0 || text.shown_characters >= text.characters(); }
  // Long enough for the first words to be read: until then no click may end the text.
  bool seen() const { return game_clock.now - began_ >= 250; }

 private:
  static constexpr double letters_a_second = 60;
  double began_ = 0;
};
