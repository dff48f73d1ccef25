#include "music/tunes.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>
#include <sstream>

#include "engine/sound.h"
#include "music/notation.h"
#include "music/orchestra.h"

namespace {

std::string faulty_bar(std::string_view voice, int beats) {
  std::istringstream bars{std::string(voice)};
  for (std::string bar, beat; std::getline(bars, bar, '|');) {
    std::istringstream words(bar);
    int count = 0;
    while (words >> beat) ++count;
    if (count != beats) return bar;
  }
  return "";
}

TEST(Tunes, EveryBarIsFullAndEveryNumberHasOneTune) {
  std::set<int> numbers;
  for (const auto* tunes : {&journeys, &houses, &tales, &battles, &games})
    for (const Tune& tune : *tunes) {
      SCOPED_TRACE(tune.name);
      EXPECT_TRUE(numbers.insert(tune.number).second);
      EXPECT_TRUE((std::set{0, 2, 5, 7}.contains(tune.key % 12))) << "the game's signals clash with it";
      for (const Phrase& phrase : tune.phrases) {
        EXPECT_EQ(faulty_bar(phrase.melody, tune.beats), "");
        EXPECT_EQ(faulty_bar(phrase.answer, tune.beats), "");
        EXPECT_EQ(bars(phrase.melody), bars(tune.phrases[0].melody));
        EXPECT_EQ(bars(phrase.answer), bars(phrase.melody));
      }
      EXPECT_NO_THROW(arranged(tune));
    }
}

TEST(Tunes, APhraseIsReadAsItIsWritten) {
  const std::vector<Sign> signs = read("3 -2 35 6, | 1' - 0 5");
  std::string told;
  for (const Sign& s : signs) {
    std::ostringstream one;
    one << s.sign << '@' << s.at << '+' << s.length << '^' << pitch(s, 60) << ' ';
    told += one.str();
  }
  EXPECT_EQ(told, "3@0+1.5^64 2@1.5+0.5^62 3@2+0.5^64 5@2.5+0.5^67 6@3+1^57 1@4+2^72 5@7+1^67 ");
}

// Of two seconds, one is silent and one begins with a note.
TEST(Orchestra, ATuneThatWasLeftGoesOnAtItsPhrase) {
  const auto orchestra = Orchestra::with(sound_font());
  ASSERT_TRUE(orchestra);
  const Instrument flute{73, Touch::blown, 38, 48, 96};
  const Band soloist{flute, flute, flute, flute, "", "", "", 0, 100};
  const Phrase silence{"0 0 0 0", "0 0 0 0"}, note{"5 0 0 0", "0 0 0 0"};
  const auto tune = [&](int number, Return comes_back, std::vector<Phrase> phrases) {
    return Tune{number, "", &soloist, 60, 1, 240, 4, "AB", std::move(phrases), comes_back};
  };
  const Tune road = tune(1, goes_on, {silence, note}), vow = tune(2, anew, {silence, note}),
             rest = tune(3, goes_on, {silence, silence});
  const auto sounds = [&](double seconds) {
    Samples samples(std::size_t(seconds * 44100) * 2);
    orchestra->fill(samples.data(), int(samples.size() / 2));
    return std::ranges::max(samples) > 1000;
  };
  for (const Tune* one : {&road, &vow}) {
    orchestra->play(*one);
    EXPECT_FALSE(sounds(0.9));
    EXPECT_TRUE(sounds(0.5));
    orchestra->play(rest);
    sounds(5);
    orchestra->play(*one);
    EXPECT_EQ(sounds(0.5), one == &road);
  }
}

}  // namespace
