// 笑傲江湖: told by ear. First something is heard, then it is known who that was.
#include "game/storylines/book.h"
#include "game/world/world.h"
#include "names/arts.h"
#include "runtime/program.h"

constexpr Manner unseen{.as = "？？？？"};

// ---- A zither, a flute, and somebody who breathes badly

static void two_musicians() {
  constexpr int clearing = 275;
  scene("????", clearing, 62);
  say(令狐冲, "   嘘。有人弹琴，有人吹箫。还有一个喘得真难听……哦，是我。");
  dark();
  say(曲洋, "   刘贤弟，你慢了半拍。");
  say(刘正风, "   有脚步声。六个人，踩着咱们的拍子上来的。");
  say(费彬, "   刘师兄好耳力。盟主有令，这支曲子，到此为止。");
  say(令狐冲, "   急什么，还差一段。哪有听戏听到一半拆台的？");
  say(费彬, "   草里还躺着一个？也好，三个人一个坑，省得再跑一趟。");
  if (!clash({.enemies = {费彬, 嵩山弟子甲, 嵩山弟子乙, 嵩山弟子丙, 嵩山弟子丁, 嵩山弟子戊},
              .difficulty = 150,
              .background = clearing}))
    return say(费彬, "   好。这下清静了。");
  say(费彬, "   你使的是华山的剑！好，好，我告诉你师父去。");
  say(曲洋, "   他走远了。小兄弟，你躺在那里，听了多少？");
  say(刘正风, "   曲大哥，省口气罢。你弦上都是血。");
  say(令狐冲, "   从头听到尾。第二段你们吵起来，我差点爬出来劝。");
  say(曲洋, "   那一段，我们吵了四年。谱子你拿去。一张琴，一管箫，少一个都不成曲。");
  say(令狐冲, "   我只会拍大腿。两位再来一遍，我记着……两位？");
  add_item(item::琴箫曲谱, 1);
  next(1);
}

// ---- A voice behind a curtain

static void a_curtain() {
  scene("绿竹巷", 260, 62);
  say(令狐冲, "   师娘，您左脚落地又重了。肩膀还疼？");
  say(宁中则, "   小时候背你背的。他们说你那谱子是偷来的剑谱。进去，叫人弹给他们听。");
  say(令狐冲, "   晚辈令狐冲。这本东西，人家说看了能杀人，我看了只想睡。");
  say(任盈盈, "   放在帘子底下。往后站，你一身酒气，琴弦要走音。", unseen);
  say(绿竹翁, "   姑姑，老朽编得来席子，编不来这个。弹到哪一行，都像少了个人。");
  say(任盈盈, "   箫先空着。我弹琴的那一半。", unseen);
  say(令狐冲, "   就是它！那晚有月亮，草扎脖子。");
  say(令狐冲, "   到这里该吵起来了。……箫没来。没人同它吵了。");
  say(任盈盈, "   你脸上怎么湿了？", unseen);
  say(令狐冲, "   伤口漏水。");
  say(任盈盈, "   伤在哪里？过来，怎么不早说！");
  say(令狐冲, "   前辈方才那一声，年轻了五十岁。");
  say(任盈盈, "   ……你耳朵也有伤。坐下，不许动，我另弹一支。", unseen);
  grasp(任盈盈, 3, art::清心普善咒);
  say(令狐冲, "   不疼了。前辈，嗓子别老压着，比弹琴还累。");
  next(2);
}

// ---- Three knocks

static void a_new_voice() {
  constexpr int before = 20, after = 21;
  constexpr double a_moment = 2000;
  scene("？？？？", 25, 39);
  say(岳不群, "   字写得真小。头一行，便是这个。为了华山，也只好如此。", unseen);
  end_talk();
  for (const int picture : {before, after}) {
    photo0(picture);
    wait_time(a_moment);
  }
  photo0_off();
  say(岳不群, "   好了。……方才是谁在说话？", unseen);
  grasp(岳不群, 2, art::辟邪剑法, 750);
}

static void an_old_house() {
  constexpr int outside = 19;
  scene("林家老宅", 4, 4);
  say(黄钟公, "   都别出声。风从梁上过，有一处响得闷，那里搁着布。", unseen);
  say(黑白子, "   门口多了一个人。先断他的路，再取这一角。", {.box = 0, .as = "？？？？"});
  say(令狐冲, "   一位听梁，一位数路，还有两位在磨墨、打酒嗝。梅庄的四位，脸是白蒙了。");
  if (!clash({.enemies = {黄钟公, 黑白子, 秃笔翁, 丹青生}, .difficulty = 150, .background = outside}))
    return say(黄钟公, "   耳朵真好，可惜剑太吵。出去罢，脚下第三块砖是松的。", unseen);
  say(黄钟公, "   你这剑，没有一声是多余的。布在梁上，老朽不听了。", unseen);
  dark();
  say(令狐冲, "   一件旧袈裟，写满了字。……谁敲门？三下。咦，我怎么把酒藏起来了？");
  clash({.enemies = {岳不群}, .difficulty = 999, .background = outside});
  say(岳不群, "   东西我拿走了。夜深露重，门替你带上。", unseen);
  a_new_voice();
  next(3);
}

// ---- An ear that is bad when he likes

static void in_the_snow() {
  scene("野外", 110, 33);
  say(任盈盈, "   一脚深，一脚浅。左腿伤了，还装没事。");
  say(令狐冲, "   雪里你也听得见？我净挑软的踩。");
  say(任盈盈, "   坐下，别压着琴。箫拿好，你那半支今日学会。");
  say(令狐冲, "   我只吹过酒坛子。坛子不挑人。");
  say(任盈盈, "   那就当它是坛子。气放匀，吹错了不许停。");
  say(令狐冲, "   呜……听，山那边有狗应我。");
  say(任盈盈, "   狗都肯听，你急什么？吹到我叫停为止。");
  grasp(任盈盈, 1, art::笑傲江湖曲, 750);
  say(令狐冲, "   方才你是不是叫过停？我耳朵有伤，没听见。");
  grasp(令狐冲, 3, art::笑傲江湖曲, 750);
}

static void the_knuckles() {
  scene("少林寺", 135, 33);
  say(岳不群, "   冲儿，各派都在，为师同你过几招。胜负不论，好叫人知道，华山待弟子向来宽厚。");
  say(令狐冲, "   师父嗓子怎么细了？那晚有人来抢袈裟，进门先敲三下。我只有听见您敲门，才藏酒。");
  say(岳不群, "   进门敲三下，是礼数。天下懂礼数的，难道只有为师一个？");
  say(岳不群, "   你若输了，那位任姑娘，那支曲子，往后都不必再提。这一场，[03]只打一回[02]。");
  if (clash({.enemies = {岳不群}, .difficulty = 250, .background = 80})) {
    say(令狐冲, "   您出剑之前，指节也在鞘上敲三下。师父，这么多年，您自己没听见过？");
    in_the_snow();
  } else {
    say(岳不群, "   为师点到为止。回去养伤，曲子不要再学了，免得旁人说华山的闲话。");
  }
  next(4);
}

// ---- Who walks down the hill

static void what_was_heard() {
  scene("客栈", 3, 33);
  say(任盈盈, "   门外有人。走三步，停一停。");
  say(令狐冲, "   送水的罢。……敲了三下。盈盈，我怎么又把酒藏起来了？");
  scene("？？？？", 4, 4);
  say(岳不群, "   任姑娘莫怕，只请教一件小事。外头说岳某的声音变了，于华山名声有碍。你听，变了么？");
  say(任盈盈, "   没变。从前那个也是假的。");
  scene("华山后山", 20, 4);
  say(宁中则, "   师哥？听脚步是你，听声音不是。");
  say(岳不群, "   夜里受了风。师妹先回去，叫弟子们瞧见，于华山不好。");
  say(宁中则, "   你进屋向来敲三下。我那扇门，三个月没响过了。");
  say(岳不群, "   ……怕吵醒你。");
  dark();
  say(任盈盈, "   先是两把剑响，后来剩一把。有人往山下走，左脚比右脚重。");
}

static void the_last_tune() {
  what_was_heard();
  if (get_npcskill(令狐冲, art::笑傲江湖曲.record()) != 0) {
    say(令狐冲, "   是师娘。喊她，她不会停的。箫给我。");
    say(任盈盈, "   脚步停了。别回头，接着吹，她在听。");
    wake(Ending::perfect);
  } else {
    say(令狐冲, "   是师娘。师娘！……她不停。我要是会那半支曲子就好了。");
    say(任盈盈, "   少林寺那天[03]没有赢[02]，就没有工夫教你。……听不见了。这件袈裟，你收着，不许看。");
    add_item(item::辟邪剑谱, 1);
    wake(Ending::plain);
  }
}

static constexpr Chapter chapters[] = {{two_musicians}, {a_curtain}, {an_old_house}, {the_knuckles}, {the_last_tune}};
SCENE("天书_笑傲江湖") { dream({8, 令狐冲, chapters}); }
