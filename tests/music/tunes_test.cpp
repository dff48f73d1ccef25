#include "music/tunes.h"

#include <gtest/gtest.h>

#include <set>
#include <sstream>

#include "music/effect.h"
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
      for (const Phrase& phrase : tune.phrases) {
        EXPECT_EQ(faulty_bar(phrase.melody, tune.beats), "");
        EXPECT_EQ(faulty_bar(phrase.answer, tune.beats), "");
        EXPECT_EQ(bars(phrase.melody), bars(phrase.answer));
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

}  // namespace
