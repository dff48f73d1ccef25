// Lives whole lives, with real battles, and prints a line for each: whether it was cleared, and how.
//
//   lives                            a first life, as the village leads to it
//   lives 桃花岛 seed=7 lives=3       three of one player, each begun on the island
//   lives 武当 lives=5 hard=困难 most=20   harder later ones, of twenty hours at most
//
// A life takes half a minute, and each seed is another player. A line names the sect, the seed and the life, then how
// it ended, its hours, year, level and lost summits, the share of time at the wooden men, the minutes of the longest
// battles on the summit, his strength of body when the second year began, and the art and the breath that he ended
// with.
#include <cstdio>
#include <iostream>
#include <map>

#include "runtime/log.h"
#include "runtime/program.h"
#include "tools/player/sensible_player.h"

int main(int count, char** words) try {
  std::map<std::string, std::string> asked{{"seed", "3"}, {"lives", "1"}, {"hard", "普通"}, {"most", "25"}, {"", ""}};
  for (int i = 1; i < count; ++i) {
    const std::string word = words[i];
    const std::size_t sign = word.find('=');
    asked.at(sign == word.npos ? "" : word.substr(0, sign)) = word.substr(sign + 1);
  }
  show_error = on_fault = [](const std::string& what) { std::cerr << what << std::endl; };
  SensiblePlayer player({.seed = unsigned(std::stoul(asked["seed"])), .sect = asked[""], .hardness = asked["hard"]});
  for (int number = 1;; ++number) {
    const SensiblePlayer::Life life = player.live(std::stod(asked["most"]));
    std::printf(
        "%s\t%s\tlife %d\t%s\t%.1f h\tyear %d\tlevel %d\t%d summits lost\t%.0f%% wood\t%.1f min\t%.0f\t%s\t%s\n",
        asked[""].c_str(), asked["seed"].c_str(), number, life.cleared ? "cleared" : "given up", life.hours, life.year,
        life.level, life.summits_lost, 100 * life.at_the_wood, life.summit_battles, life.after_a_year, life.art.c_str(),
        life.breath.c_str());
    std::fflush(stdout);
    if (!life.cleared || number == std::stoi(asked["lives"])) return 0;
    player.begin_the_next();
  }
} catch (const std::exception& wrong) {
  std::cerr << wrong.what() << '\n';
  return 1;
}
