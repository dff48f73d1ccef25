// Whoever has half the schools of the world behind him hears it on the road.
#include <algorithm>

#include "game/dialogue/story.h"
#include "names/flags.h"

// Two of them may follow him without a fight.
static bool holds(int conquest) {
  return get_story(conquest) == 1 || (conquest == flag::征服恒山派 && get_story(flag::恒山掌门) == 1) ||
         (conquest == flag::征服灵鹫宫 && get_story(flag::灵鹫宫主人) == 2);
}

static void claim(int once, const std::string& title, const std::string& says) {
  if (hero[once] == 1) return;
  say(我, says);
  set_CH(title);
  hero.set(once, 1);
}

SCENE("大地图-称号") {
  constexpr int five_mountains[] = {flag::征服华山派, flag::征服泰山派, flag::征服嵩山派, flag::征服恒山派,
                                    flag::征服衡山派};
  constexpr int first = flag::征服全真教, last = flag::征服天龙寺, nobodys = 27;
  constexpr int beyond[] = {flag::征服灵鹫宫, flag::征服铁掌帮};
  if (std::ranges::all_of(five_mountains, holds))
    claim(五岳盟主, "五岳盟主", "   华山、泰山、嵩山、恒山、衡山，五座山都听我的。往后爬山，我挑最矮的那座。");
  int conquered = 0, held = 0;
  for (int sect = first; sect <= last; ++sect)
    conquered += get_story(sect) == 1, held += sect == nobodys || holds(sect);
  const std::string leader = hero.number(善恶) >= 50 ? "武林盟主" : "武林霸主";
  if (conquered > 10)
    claim(武林盟主, leader, "   天下的门派，一半听我号令。" + leader + "这把椅子硬得很，可也没有别人敢坐了。");
  if (held == last - first + 1 && std::ranges::all_of(beyond, holds))
    claim(武林皇帝, "武林皇帝", "   所有的山门，挂的都是我的旗。风一大，满天下一个响声。");
}
