// A little girl in a wood who is older than she looks, and a princess behind a guarded door.
#include "game/arts/arts.h"
#include "game/towns/town.h"
#include "names/arts.h"
#include "names/flags.h"

constexpr Manner a_girl{.as = "女  童"};

static void into_the_ice() { scene("密室", 43, 10); }

static void carry_her() {
  say(天山童姥, "   喂！你！蹲下，背我，跑！", a_girl);
  say(我, "   小妹妹，求人之前，有个字叫请。");
  say(天山童姥, "   请什么请！后头有人要我的命。你腿长，跑得掉，少不了你的好处。前头有个冰窖，往左。", a_girl);
  into_the_ice();
  say(天山童姥, "   放我下来。你背的是灵鹫宫的主人，多少年没人敢背了。", a_girl);
  say(天山童姥, "   追我的是我师妹。头一件事为什么吵的，我俩都忘了，后来的倒都记得。");
  say(天山童姥, "   我教你两路掌法，你替我挡她一挡。学不会，咱们就一起在这里冻着！");
  teach_once(art::天山折梅手);
  teach_once(art::天山六阳掌);
}

static void a_night_in_the_ice() {
  constexpr Manner a_woman{.as = "女  人"};
  say(天山童姥, "   嗯，脑子没冻上。夜里冷，姥姥给你带个伴来，省得你明天手僵。");
  into_the_ice();
  say(银川公主, "   这里好黑……你的手，怎么是热的？", a_woman);
  say(我, "   我也想问。方才这个地方，只有一块冰。");
  say(天山童姥, "   少问！我在外头守着，天亮以前，谁也不许出来。");
  say(银川公主, "   冷。你别松手，就这样坐着，好不好？", a_woman);
  say(银川公主, "   别说姓什么。我叫你阿炭，你叫我阿雪。出了这道门，这两个名字，谁也不告诉。", a_woman);
  if (get_story(flag::暗中相会) == 0) set_story(flag::暗中相会, 1);
}

static void scolded() {
  say(天山童姥, "   叫你折梅，你去掰白菜！两路好掌法，使得跟赶蚊子一般！");
  say(天山童姥, "   拿着这个。扔，总会罢？扔之前看清楚，哪一头是别人。");
  give_if_none(item::生死符, 100);
}

static void both_let_go() {
  say(天山童姥, "   让开，我来！咦，冻住了。姥姥几十年的功夫，冻成一坨了。");
  say(李秋水, "   好极了。师姐，隔着这孩子，我一只手便收你们两个。");
  say(李秋水, "   慢着……怎么是我的，往那边去了？停不下来！");
  say(我, "   两位前辈，我夹在当中！哪一位先松松手？");
  into_the_ice();
  say(天山童姥, "   她先走！哈哈，是她先走的！你替姥姥作证，差着三口气呢！");
  say(天山童姥, "   我俩的功夫，大半封在你身子里了。别得意，是没别处可放。灵鹫宫往后归你，点头！");
  say(我, "   我点头了。姥姥？……她看见了没有？");
  say(李秋水, "   我等着她先闭眼。她连这个也输了。……孩子，这一掌是拐着弯走的，你记着，替我们姐妹走直些。");
}

static void face_the_pursuer(double difficulty, double strength, double skill) {
  fight_to_the_death(10, {李秋水}, difficulty);
  both_let_go();
  set_story(flag::灵鹫宫主人, 2);
  teach_once(art::白虹掌力);
  add_point(基础内力, strength);
  add_point(内功, skill);
}

TOWN("城镇-密林") {
  constexpr double wise = 80;
  const bool she_is_here =
      get_story(flag::灵鹫宫主人) == 0 && get_item(item::七宝指环) > 0 && get_story(flag::征服灵鹫宫) != 1;
  if (!she_is_here) return say(我, "   林子里静得很。今日没人，也没事。");
  carry_her();
  clash(21, {天山童姥});
  if (hero.number(悟性) >= wise) a_night_in_the_ice();
  else scolded();
  set_point(生命值, hero[生命上限]);
  set_point(内力值, hero[内力上限]);
  into_the_ice();
  say(李秋水, "   师姐，你又矮了。躲在冰里也好，省得我替你盖东西。");
  say(天山童姥, "   [小子]，什么时候动手，你自己挑。挑错了，清明记得来看我。");
  const int choice = ask({"我马上出手教训她！", "你们打到一半我再去偷袭他", "机会正好，不跑是傻子"});
  if (choice == 1) face_the_pursuer(100, 4000, 40);
  if (choice == 2) face_the_pursuer(50, 2000, 20);
}

TOWN("城镇-西夏") {
  if (get_story(flag::暗中相会) != 2)
    return say(武士, "   外人止步。求亲的也止步，昨日才抬出去两个。", {.as = "西夏武士"});
  say(我, "   门真的没锁。我路过，来看看你。");
  say(银川公主, "   我每天都数日子，数到一半就乱了，又从头数。你外头的事还没完，去罢。完了，回来。");
}
