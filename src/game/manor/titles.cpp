// Whoever has half the schools of the world behind him hears it on the road.
#include <algorithm>

#include "game/dialogue/story.h"

constexpr int head_of_hengshan = 17, vultures_are_his = 39;
static bool holds(int conquest) {
  constexpr int hengshan = 36, vultures = 40;
  return get_story(conquest) == 1 || (conquest == hengshan && get_story(head_of_hengshan) == 1) ||
         (conquest == vultures && get_story(vultures_are_his) == 2);
}

static void claim(int once, const std::string& title, const std::string& says) {
  if (hero[once] == 1) return;
  say(我, says);
  set_CH(title);
  hero.set(once, 1);
}

SCENE("大地图-称号") {
  constexpr int five_mountains[] = {32, 34, 35, 36, 37};
  constexpr int first = 20, last = 38, nobodys = 27, beyond[] = {40, 42};
  if (std::ranges::all_of(five_mountains, holds))
    claim(五岳盟主, "五岳盟主", "   华山、泰山、嵩山、恒山、衡山，五座山都听我的。往后爬山，我挑最矮的那座。");
  int conquered = 0, held = 0;
  for (int flag = first; flag <= last; ++flag)
    conquered += get_story(flag) == 1, held += flag == nobodys || holds(flag);
  const std::string leader = hero.number(善恶) >= 50 ? "武林盟主" : "武林霸主";
  if (conquered > 10)
    claim(武林盟主, leader, "   天下的门派，一半听我号令。" + leader + "这把椅子硬得很，可也没有别人敢坐了。");
  if (held == last - first + 1 && std::ranges::all_of(beyond, holds))
    claim(武林皇帝, "武林皇帝", "   所有的山门，挂的都是我的旗。风一大，满天下一个响声。");
}
