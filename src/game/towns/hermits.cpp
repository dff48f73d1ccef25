// Three who keep away from the world: in a cave, up a tree, and among sheep.
#include "game/arts/arts.h"
#include "game/towns/town.h"
#include "names/arts.h"
#include "names/flags.h"

// ---- The cave

TOWN("城镇-无量山洞") {
  constexpr double kind = 30;
  if (get_story(flag::洞中段誉) != 0 || in_team(段誉))
    return say(段誉, in_team(段誉) ? "   你看这衣袖，刻到这里，那人的手一定是冷的。"
                                   : "   衣褶看完了，还有衣袖。我这双脚不听我的，[兄台]先走罢。");
  set_story(flag::洞中段誉, 1);
  say(我, "   这玉像方才是不是看了我一眼？");
  say(段誉, "   [兄台]也这样想？听说从前有对夫妻住在洞里，丈夫刻像。刻到后来，他同石头说的话，比同妻子说的多。");
  say(段誉, team_full() ? "   对了，外头有人追我，我才躲进来的。你们人多，路上不缺我一个。我留下，把这道衣褶看完。"
                        : "   对了，外头有人追我，追了半个月。我贪看这道衣褶，一时忘了跑。[兄台]带我一起走罢？");
  comes_along(段誉);
  if (hero.number(善恶) < kind) return;
  say(段誉, "   石像脚边还有两卷东西，一卷教人走路，一卷教人拿别人的力气。我不爱打架，你心肠好，你收着。");
  give_if_none(item::北冥神功图);
  give_if_none(item::凌波微步图);
}

// ---- The woods

TOWN("城镇-树林") {
  if (get_magic(art::游家掌法) > 0 || team_full() || in_team(游坦之)) return say(我, "   树上响了一阵，是松鼠。");
  dark();
  say(游坦之, "   救……救命！他们说只打三下，已经……已经七下了！");
  if (!clash(20, {山贼甲, 盗匪, 山贼头目}, 50))
    return say(游坦之, "   打不过就去叫人罢！我、我上树！我在树上等你，多久都等！");
  say(游坦之, "   恩人！我叫游坦之，家里从前也有个庄子。我给你牵马，马要是不喜欢我，你打我便是。");
  join(游坦之);
  say(游坦之, "   家传的掌法我只记得这些，使出来总挨打。你使，说不定就对了。");
  teach_once(art::游家掌法);
}

// ---- Beyond the passes

static void what_he_has_to_give() {
  const double honour = hero.number(善恶);
  const bool knows_the_whole = get_story(flag::轩辕台) == 1;
  const Art palm = knows_the_whole ? art::降龙十八掌 : art::降龙十五掌;
  if (honour >= 60 && get_magic(palm) == 0) {
    say(乔峰, "   末一掌你收了力，我看见了。这路掌法，接着。");
    teach_once(palm);
  } else if (honour >= 80 && get_magic(art::擒龙功) == 0) {
    say(乔峰, "   这一手隔着三步取人兵刃。会的人只有我一个，今日起有两个。");
    teach_once(art::擒龙功);
  } else if (honour >= 100 && !team_full()) {
    say(乔峰, "   羊有人看，酒也喝完了。走，" + he_himself(乔峰) + "陪你去看看关内。");
    join(乔峰);
  } else {
    say(乔峰, "   打得痛快。关内的事别说给我听。喝完这碗，天黑前过得了河。");
  }
}

TOWN("城镇-塞外") {
  if (in_team(乔峰) && in_team(阿朱)) {
    say(乔峰, "   阿朱，草齐膝了。你说过要在这里养羊。");
    return say(乔峰, "   等朋友的事了结，我们便回来。棚子搭在河那边，我看好了。");
  }
  if (in_team(乔峰)) return say(乔峰, "   有个人说过，要同我来这里放羊。……羊很好。我们走罢。");
  dark();
  say(乔峰, "   关内还有人记得" + he_himself(乔峰) + "。既来了，先过两招，酒在火上温着。");
  const double difficulties[] = {100, 100, 120, 150, 150, 150};
  if (duel(42, 乔峰, difficulties[difficulty()], 66)) what_he_has_to_give();
  else say(乔峰, "   招式对，底子浅。不是坏事，浅了才好往下打。");
}
