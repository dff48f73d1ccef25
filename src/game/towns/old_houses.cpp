// A library whose lord waits for a kingdom, and a house whose family is gone.
#include "game/arts/arts.h"
#include "game/towns/town.h"
#include "names/arts.h"
#include "names/flags.h"

TOWN("城镇-还施水阁") {
  constexpr double famous = 800;
  if (in_team(慕容复)) return say(慕容复, "   总有一日，江湖上的人路过还施水阁，要先下马。");
  if (team_full()) return say(慕容复, "   大燕的江山，等着姓慕容的去取。你们人多，站远些看。");
  say(慕容复, "   我只与天下闻名的人同行。为无名之辈冒险，于国无益。");
  if (hero.number(名望) < famous) return say(慕容复, "   阁下的名字，恕我想了一想，还是没想起来。");
  if (get_item(item::斗转星移谱) == 0 && get_magic(art::斗转星移) == 0) {
    add_item(item::斗转星移谱, 1);
    say(慕容复, "   名气够了，拳脚实在不够看。这路棍法先练着，这本谱子，晚上再翻，别折角。");
    teach_once(art::齐眉棍法);
  } else {
    say(慕容复, "   名气够了，功夫也拿得出手。将来论功行赏，你排在第三。");
  }
  join(慕容复);
}

static void he_learns_it_first() {
  add_role(岳不群, person::生命上限, 2500);
  add_role(岳不群, person::内力上限, 2500);
  restore(岳不群);
  add_role(岳不群, person::搏击, 20);
  add_role(岳不群, person::攻击, 20);
  add_role(岳不群, person::速度, 30);
  master(岳不群, 3, art::辟邪剑法, 500);
}

TOWN("城镇-林家老宅") {
  constexpr int heard_it = 1, searched = 9;
  if (get_story(flag::林家遗言) != heard_it) return say(我, "   墙皮掉了一地，老鼠都搬走了。没什么可看的。");
  const bool the_heir_is_here = in_team(林平之);
  say(我, the_heir_is_here ? "   袈裟上写满了字，是辟邪剑谱。林师兄还在前院扫灰。先不叫他。"
                           : "   袈裟上写满了字，是辟邪剑谱。林家那位公子正伤心，这种东西，就不拿去惹他哭了。");
  add_point(善恶, -15);
  set_story(flag::林家遗言, searched);
  say(蒙面人, "   找得辛苦。我在梁上看你挖了半夜，省了我一把锄头。");
  if (clash(4, {蒙面人})) {
    give_if_none(item::辟邪剑谱);
    return say(我, the_heir_is_here ? "   林师兄问，那贼来找什么。我说，找锄头。" : "   从今天起，它不姓林了。");
  }
  say(我, "   哪里来的贼！我挖的坑，他拿的谱。");
  he_learns_it_first();
}
