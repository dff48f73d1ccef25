// The number that 闻人闲 has in his head, guessed by somebody who thinks.
#include <algorithm>
#include <numeric>

#include "game/achievements/achievements.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/manor/manor.h"
#include "names/items.h"
#include "tests/game/pastime.h"

namespace {

// "【1】阴【2】阳"
std::string answer_to(int guess, int number) {
  const std::string guessed = std::to_string(10'000 + guess), hidden = std::to_string(10'000 + number);
  int shared = 0, in_place = 0;
  for (std::size_t i = 1; i <= 4; ++i) {
    shared += int(std::count(hidden.begin() + 1, hidden.end(), guessed[i]));
    in_place += guessed[i] == hidden[i];
  }
  return "【[03]" + std::to_string(shared - in_place) + "[02]】阴【[06]" + std::to_string(in_place) + "[02]】阳";
}

class Numbers : public Pastime {
 protected:
  // What is typed next follows from what he said last; gives all that was typed.
  std::vector<std::string> guess(const std::function<std::string(const std::string& said)>& next) {
    std::vector<std::string> typed;
    play("猜数字", "v_input", [&](Node& dialog) {
      if (!stage.ready()) return;
      const std::vector<List> said = talk_.calls();
      typed.push_back(next(said.empty() ? "" : said.back().at(2).text()));
      dialog.at("secret/文本").say(typed.back());
      press(dialog.at("secret/确定"));
    });
    return typed;
  }
  const Spied menu_{"menu", 1}, talk_{"talk"}, notices_{"notice1"}, pieces_{"通用_抽礼物"};
};

TEST_F(Numbers, WhoeverThinksFindsIt) {
  int wins = 0, quick = 0;
  for (; wins < 100; ++wins) {
    std::vector<int> possible(10'000);
    std::iota(possible.begin(), possible.end(), 0);
    std::erase_if(possible, [](int n) { return answer_to(n, n) != "【[03]0[02]】阴【[06]4[02]】阳"; });
    ASSERT_EQ(possible.size(), 5040u);
    int last = 0;
    const std::vector<std::string> typed = guess([&](const std::string& said) {
      if (last) std::erase_if(possible, [&](int n) { return said.find(answer_to(last, n)) == std::string::npos; });
      if (possible.empty()) throw std::runtime_error("he contradicts himself: " + said);
      return std::to_string(last = possible[possible.size() / 2]);
    });
    ASSERT_LE(typed.size(), 9u);
    quick += typed.size() <= 5;
  }
  EXPECT_EQ(pieces_.calls().size(), std::size_t(quick));
  EXPECT_EQ(counted(数字疑云, 6), 100);
  EXPECT_TRUE(entry_done(数字疑云, 6));
}

// The first guess wins only with the number of this life; nonsense isn't a guess.
TEST_F(Numbers, LuckAloneIsNotEnough) {
  const auto dream = [] {
    seed_random(7);
    return number_in_his_head();
  };
  const int his = dream(), heros = his == 1234 ? 5678 : 1234;
  misc.set(F::一鸣惊人, heros);
  seed_random(7);
  const std::vector<std::string> tries{"abc", "", "-5", "12345", std::to_string(his), std::to_string(heros)};
  std::size_t next = 0;
  EXPECT_EQ(guess([&](const std::string&) { return tries.at(next++); }), tries);
  EXPECT_EQ(notices_.said(), "输入无效|输入无效|输入无效|输入数字超过四位数|完成成就【两全其美】");
  EXPECT_EQ(hero[悟性历练], 40);
  EXPECT_FALSE(misc[F::一鸣惊人完成].has());

  misc.set(F::一鸣惊人, his);
  seed_random(7);
  EXPECT_EQ(guess([&](const std::string&) { return std::to_string(his); }).size(), 1u);
  EXPECT_EQ(notices_.said(), "获得【黑玉断续膏】x1|完成成就【一鸣惊人】");
  EXPECT_EQ(misc[F::一鸣惊人完成], 1);
}

}  // namespace
