#pragma once
#include <cstdint>
#include <string>

// What the game tells in passing unrolls over the title of whatever is shown, one line after another, and stays a
// little longer beside it. It takes no clicks.
void proclaim(const std::string& line);

// What deserves more hangs below the title for a while, when nobody speaks and no other screen lies over the map.
struct News {
  std::string kind;  // 得宝, 升级, 成就
  std::uint32_t picture;
  int frame = 0;
  std::string beside, name, text;
  double points = 0;  // that came with a level: several levels at once are one piece of news
};
void celebrate(const News&);
