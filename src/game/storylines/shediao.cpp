// 射雕英雄传: days behind a wall. What happens outside it is guessed from the voices.
#include "game/storylines/book.h"

constexpr int tune = 63;

// ---- Behind the stove

static void the_box() {
  scene("皇宫", 263, tune);
  say(完颜洪烈, "   御厨二更熄火，三更又起来生火。康儿，只有一个时辰。");
  say(杨康, "   够了。父王别看左边，我拿席子盖上了。");
  say(欧阳锋, "   里头有人翻箱子，一男一女。女的那双脚老夫认得，险些进了我家的门。");
  scene("翠微堂", 264, tune);
  say(黄蓉, "   你想问[03]武穆遗书[02]怎么这样轻。我也想问，翻过这堵墙再问。");
  say(郭靖, "   轻也不给他们。不给。");
  say(欧阳锋, "   郭世侄，匣子放在地上。老夫只打一下，夜深了，打多了吵人。");
  clash({.enemies = {欧阳锋}, .difficulty = 999, .background = 263, .music = tune});
  say(黄蓉, "   匣子叫小王爷抱走了，别追。血别咽，吐在我手上。");
}

static void first_days() {
  scene("牛家村密室", 265, tune);
  say(黄蓉, "   别问，这是灶台后头。手掌贴着我，五天，不能松。");
  say(郭靖, "   五天。你也不能睡？");
  say(黄蓉, "   你也不能。外头来了人，我听着，讲给你听。");
  dark();
  say(黄蓉, "   两双软靴，一只匣子。桌子在晃，左边那条腿短一截。");
  say(完颜洪烈, "   打开罢。为了它，本王三年没有回家过冬。");
  say(完颜洪烈, "   ……一张借条。“借书一册，看完就还。”没写名字，按了个手印。");
  say(杨康, "   父王喝口水。这桌子晃，我拿它垫上。");
  dark();
  say(黄蓉, "   今日只来了一只鸡。你别睡，我从它进门讲起。");
}

static void a_voice_in_the_stove() {
  say(黄蓉, "   来了两个，一个拍桌子，一个嫌凳子脏。你手别抖，是我爹。");
  say(丘处机, "   黄岛主！你闺女把郭靖拐到哪里去了！贫道找了他半年，鞋都跑丢一只！");
  say(黄药师, "   小声。");
  say(丘处机, "   贫道生来就这么大声！灶里什么动静？让开，贫道拆了它！");
  say(黄药师, "   你动一块砖试试。");
  say(黄蓉, "   谁拆小神的屋子？小神腊月里上天回话，正愁没有话说。");
  say(丘处机, "   灶王爷？贫道修道四十年，头一回有神仙理我！");
  say(黄蓉, "   你找的那孩子好好的，往北去了。出去把门带上，小神怕风。");
  say(丘处机, "   多谢灶王爷！黄岛主，贫道骂错了！身上没带香，剩下这只鞋供给您！");
}

static void soup() {
  say(黄药师, "   灶王爷。汤里放不放姜？");
  say(黄蓉, "   放两片。屋里还有位门神，替小神挨了一下，吃不得咸。");
  say(黄药师, "   门神吃多少？");
  say(黄蓉, "   一个顶三个。……爹，你别赶他走。");
  say(黄药师, "   神仙没有爹。还要几日？");
  say(黄蓉, "   两日。就怕垫桌子的那位回来喝水。");
  say(黄药师, "   要下雨了。我坐到雨停。");
  dark();
  say(黄药师, "   雨停了。");
  say(黄蓉, "   没下过雨。昨夜倒听见有人摔跤，摔了十一个。");
  say(黄药师, "   地滑。");
  say(黄蓉, "   没下过雨，地怎么会滑？");
  say(郭靖, "   门开了，没有人。汤在桌上，满满一盆。是给我的么？");
  say(黄蓉, "   是给门神的，坐下吃。桌子怎么不晃了？借条还垫着，一掌按穿三层纸。");
  say(黄蓉, "   是铁掌帮。你手还抬不高，讨书那一场得我打。容我[03]多练些日子[02]。");
}

static void behind_the_stove() {
  the_box();
  first_days();
  dark();
  a_voice_in_the_stove();
  dark();
  soup();
  next(1);
}

// ---- Outside the door

static void one_bout() {
  constexpr int hall = 65;
  scene("铁掌帮", hall, tune);
  say(郭靖, "   我也学着听了。门里有一个人，很重，在等我们。");
  dark();
  say(裘千仞, "   借条不假，书在山洞里，帮里的人不许进。先同老夫打一场，[03]只打一场[02]。输了，抬你们进去。");
  say(黄蓉, "   里屋那双软靴，我认得。我们进洞拿书，他在山路上等着接。");
  std::vector<Person> fighters{黄蓉};
  if (get_school() == Sect::逍遥) {
    say(郭靖, "   我的手抬得起来了。逍遥派那位朋友，替我揉了一夜。");
    say(黄蓉, "   就等你说这句。门神站前头。我笑了，就是赢了。");
    fighters = {郭靖, 黄蓉};
  } else {
    say(黄蓉, "   可惜没有[03]逍遥派[02]的朋友替你揉手。你坐门外听着，我笑了，就是赢了。");
  }
  if (clash({.enemies = {裘千仞}, .allies = fighters, .difficulty = 150, .background = hall, .music = tune})) {
    say(郭靖, "   你笑了。我听见了。");
    next(2);
  } else {
    say(郭靖, "   你没有笑。别说话，我背你上山。");
    next(3);
  }
}

// ---- In the cave it is he who listens

static void cave() { scene("铁掌山密洞", 131, tune); }

static bool keeps_the_book(const std::vector<Person>& fighters) {
  scene("山路", 26, tune);
  say(欧阳锋, "   没有声音的是老夫。郭世侄好全了？老夫上回只打了一下。");
  say(裘千仞, "   船在山下。书上船，人不用上。");
  say(杨康, "   郭兄，书给我罢。借条是我拿去垫桌子的，父王到今日没骂过我一句。");
  const bool won = clash(
      {.enemies = {裘千仞, 杨康, 欧阳锋}, .allies = fighters, .difficulty = 200, .background = 22, .music = tune});
  if (won) give_if_none(item::武穆遗书);
  else say(杨康, "   郭兄，这是本黄历。真的还在洞里，劳你再走一趟。");
  return won;
}

static void both_go_out() {
  cave();
  say(郭靖, "   他坐在这里，死了很久了。书在他膝上，翻到一半。");
  say(黄蓉, "   没看完，所以没有还。你想同他说一声。说罢，我不笑。");
  dark();
  say(郭靖, "   说完了。……外头三个人。一双软靴，一个手重，一个没有声音。");
  if (!keeps_the_book({郭靖, 黄蓉})) return;
  say(郭靖, "   回去罢。你爹在等雨停。没下雨。他还在等。");
  wake(Ending::perfect);
}

static void he_goes_out() {
  cave();
  say(郭靖, "   我放你下来。他坐在这里，死了很久了。书翻到一半。");
  say(黄蓉, "   没看完，所以没有还。你别老看我，听外头。");
  dark();
  say(郭靖, "   三个人。一双软靴，一个手重，一个没有声音。这回你在墙后头，我出去。");
  if (!keeps_the_book({郭靖})) return;
  say(郭靖, "   是我，没有别人了。那天要是赢了[03]裘千仞[02]，你就能自己走。我背你。我背。");
  wake(Ending::plain);
}

static constexpr Chapter chapters[] = {{behind_the_stove}, {one_bout}, {both_go_out}, {he_goes_out}};
SCENE("天书_射雕英雄传") { dream({5, 郭靖, chapters}); }
