// 闻人闲 thinks of a number and lets the hero guess it.
#include "game/achievements/achievements.h"
#include "game/dialogue/story.h"
#include "game/equipment/equipment.h"
#include "game/manor/manor.h"
#include "game/pools/pools.h"
#include "names/fields.h"

static void he(const std::string& text) { say(闻人闲, text); }

int number_in_his_head() {
  int number = 0;
  for (const int digit : draw_some<int>({0, 1, 2, 3, 4, 5, 6, 7, 8, 9}, 4)) number = number * 10 + digit;
  return number;
}

static std::string digits_of(int number) { return std::to_string(10'000 + number).substr(1); }

int typed_number() {
  misc.set(F::猜数字, 1);
  input();
  misc.set(F::猜数字, 0);
  return misc[F::number].whole();
}

Hits hits(int guess, int number) {
  const std::string guessed = digits_of(guess), hidden = digits_of(number);
  Hits found;
  for (std::size_t i = 0; i < 4; ++i)
    for (std::size_t j = 0; j < 4; ++j)
      if (guessed[i] == hidden[j]) ++(i == j ? found.in_place : found.elsewhere);
  return found;
}

static void compare(int guesses, int guess, int number) {
  const auto [in_place, elsewhere] = hits(guess, number);
  he("[02]第【[05]" + std::to_string(guesses) + "[02]】次你猜的是【[03]" + digits_of(guess) + "[02]】[br] 【[03]" +
     std::to_string(elsewhere) + "[02]】阴【[06]" + std::to_string(in_place) + "[02]】阳");
}

// How many guesses it took; 0 for whoever gives up.
static int guess(int number) {
  for (int guesses = 1; ask({"我猜", "不猜了"}) == 1; ++guesses) {
    const int typed = typed_number();
    // Luck alone isn't enough the first time: it has to be the number of this hero's life.
    if (guesses == 1 && typed == number) number = misc[F::一鸣惊人].whole();
    if (typed == number) return guesses;
    compare(guesses, typed, number);
  }
  return 0;
}

static void count_win(int entry) {
  const bool was_done = entry_done(数字疑云, entry);
  count_towards(数字疑云, entry, 1);
  if (!was_done && entry_done(数字疑云, entry)) notice1("完成成就【" + entry_name(数字疑云, entry) + "】");
}

static void reward(int guesses) {
  constexpr int quick = 5, hundred_wins = 6;
  if (guesses <= quick) {
    通用_抽礼物(9, 0);
    he("   我才翻了个身，你就猜中了。枕头底下那件东西硌得慌，你拿去。");
    if (guesses == 1) add_item(item::黑玉断续膏, 1);
    if (guesses == 1) misc.set(F::一鸣惊人完成, 1);
    count_win(guesses);
  }
  add_point(悟性历练, guesses <= quick ? (6 - guesses) * 10 : 5);
  if (!entry_done(数字疑云, hundred_wins)) count_win(hundred_wins);
  complete_when_all_done(数字疑云, "完成成就【数字疑云】");
}

const Command<void()> 猜数字("猜数字", [] {
  if (!misc[F::一鸣惊人].has()) misc.set(F::一鸣惊人, number_in_his_head());
  he("   我梦见[03]四个数字[02]，个个不同，打头的兴许是零。你猜中了，我就醒。");
  he("   数对，位子也对，算一阳。数对，坐错了位子，算一阴。旁的不能说，说多了要醒。");
  const int guesses = guess(number_in_his_head());
  if (guesses == 0) return;
  reward(guesses);
  he("竟然只猜了【" + std::to_string(guesses) + "】次就猜出来了");
  end_talk();
});
