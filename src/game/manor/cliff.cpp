// Somebody promised to come back after sixteen years. He goes to the cliff each spring, to be sure.
#include "game/arts/arts.h"
#include "game/creation/phrases.h"
#include "game/dialogue/story.h"
#include "game/party/party.h"
#include "names/arts.h"
#include "names/fields.h"

static void she_comes_back() {
  say(我, "   崖边的石头，我坐出了一个坑。");
  say(我, "   你说十六年。我没有数错罢？");
  teach_once(art::黯然销魂掌);
  say(小龙女, "   没有错。我在底下也数的。你数的是什么？我数雪。");
  say(南海神尼, "   人还给你了。她喝惯了我那里的凉水，你烧热些再给她。");
  say(我, "   我们走罢。外头的路改了不少，我带你认。");
  comes_along(小龙女);
  add_item(item::玉女心经, 1);
}

SCENE("特别剧情-竹影横窗听夜雨") {
  constexpr int cliff = 90, sixteenth = 16;
  const int year = hero[年].whole();
  misc.set(F::密令年数, year);
  grow_by_waiting();
  if (in_team(小龙女)) return;
  scene("断肠崖", cliff, 1);
  if (year == sixteenth) she_comes_back();
  else say(我, "   今年她也没有来。……明年我早两天到。");
  end_talk();
  back_to_map();
}
