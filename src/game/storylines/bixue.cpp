// 碧血剑: a game of go. Old men move, young people fall.
#include "game/storylines/book.h"
#include "game/world/world.h"

constexpr int tune = 68, summit = 6;

// ---- The emperor never takes back a move

static void palace() {
  scene("皇宫", 263, tune);
  say(阿九, "   父皇，该您落子了。今夜没有人打更。");
  say(崇祯, "   别催。朕在看，这些子里头，哪一颗有二心。");
  dark();
  say(崇祯, "   廊下是谁？谁放你进来的？");
  say(袁承志, "   没有人放。守门的都回家了。剑，我挂在门环上了。");
  say(崇祯, "   会下棋？过来。公主总让着朕，朕赢了一夜，越赢越冷。");
  say(袁承志, "   不敢。先父替陛下守过东北那个角。我只来问一句，那颗子是谁提走的？");
  say(崇祯, "   朕提的。朕落了子，从来不悔。");
  say(阿九, "   父皇悔一步罢。女儿闭上眼睛，不看。");
  say(崇祯, "   城门都开了，还悔什么。阿九，手伸过来，父皇替你走末一步。");
  say(袁承志, "   公主，别伸手！");
  next(1);
}

// ---- The Taoist always does

static void stake() {
  say(玉真子, "   师兄，二十三年不见，棋瘾还在？我如今陪人下一局，收五十两。");
  say(木桑道人, "   给你给你！快坐，黑的归你。这石头有露水，垫着我的袖子。");
  say(玉真子, "   自家人不收银子，赌个彩头罢。");
  say(木桑道人, "   随你随你，落子！哎，这一步不算，容老道悔一悔。");
  say(玉真子, "   悔一步，加一年。你输了，穆老儿那个小徒弟归我使唤。");
  say(木桑道人, "   成！……你方才说，谁归你？");
}

static void last_move() {
  say(袁承志, "   承让。道长年长，请走前头，下山的石阶滑。");
  say(玉真子, "   小姑娘，让让。我收了人家定钱，空手下山要赔双份。");
  say(温青青, "   让你？凭什么让你！你输了不认，还要脸不要？你不要！");
  say(玉真子, "   骂人五两。动手，另算。");
  clash({.enemies = {玉真子}, .allies = {温青青}, .difficulty = 999, .background = summit});
  say(木桑道人, "   住手！这局老道认输！认输了，还不成么！");
  say(玉真子, "   你认输？迟了一步。我这把剑抹过药，她手上破了皮。");
  say(木桑道人, "   解药多少银子，老道都给！");
  say(玉真子, "   没配。没有人出过这份钱。");
  say(木桑道人, "   ……你坐下。这一步，老道不悔了。");
  dark();
}

static void mountain() {
  scene("华山之巅", summit, tune);
  stake();
  dark();
  say(穆人清, "   我去打了桶水，回来少了个徒弟。谁输的？");
  say(玉真子, "   你那位棋友。悔了十一步，算十一年，收条在我这里。");
  say(袁承志, "   木桑道长是长辈。长辈输的，该晚辈来还。");
  say(玉真子, "   懂规矩，能卖个好价。");
  say(温青青, "   你还？棋是你下的？不是你下的！拿着，我爹的剑，不许磕坏！");
  add_item(item::金蛇剑, 1);
  if (!clash({.enemies = {玉真子}, .difficulty = 300, .background = summit}))
    return say(玉真子, "   十一年，从今日算起。饭钱你自己出。");
  last_move();
  say(穆人清, "   坑是我挖的，年轻人别学这个。徒弟没少，那姑娘怎么坐着？");
  say(袁承志, "   青青，把手给我。指甲黑了一个。");
  say(木桑道人, "   这毒走得慢。[03]朱睛冰蟾[02]能解，我有一只，祖师爷只许赢走。我比师弟难缠，你练足了来。");
  say(温青青, "   你包得倒熟！那个公主断了手，也是你包的？包了多久？");
  say(袁承志, "   从宫里，到城门。");
  say(温青青, "   那我要到山脚！……不，到家！");
  next(2);
}

// ---- Seven black, three white

static void ten_white() {
  say(木桑道人, "   哎，方才那一下老道没看清，重来！……不，不重来了，给你。");
  say(袁承志, "   多谢道长。青青，它咬住了你别缩手。");
  add_item(item::朱睛冰蟾, 1);
  say(木桑道人, "   这本也拿走，撒棋子的手法。老道往后不撒了，蹲下去捡，腰疼。");
  add_item(item::漫天花雨手册, 1);
  say(袁承志, "   十个都白了。还疼么？");
  say(温青青, "   疼！你赢他是为了我，还是为了规矩？只许说为了我！", {.box = 0});
}

static void one_white() {
  say(木桑道人, "   你让我了。");
  say(袁承志, "   晚辈没有。……晚辈不知道。");
  say(木桑道人, "   [03]赢我一局[02]，蟾就是她的。祖师爷定的规矩，他怎么不来看看她的手！");
  say(温青青, "   吵什么！都不许吵！这个指头还是白的，你握这个。", {.box = 0});
}

static void manor() {
  say(温青青, "   这里怎么也有棋盘？谁摆的？你摆的！");
  say(木桑道人, "   老道没下。七颗黑的，三颗白的，是照姑娘的手摆的。");
  dark();
  say(袁承志, "   道长，冰蟾请借晚辈一用。晚辈给您磕头。");
  say(温青青, "   不许磕！他要下棋，让他跟棋下去！我才七个，我不急！");
  say(木桑道人, "   磕头没用。铁剑门的东西，只许赢，不许讨。就这一局，[03]谁也不许悔[02]。");
  say(袁承志, "   长辈请。晚辈只让您这一个“请”字。", {.box = 1});
  const bool won = clash({.enemies = {木桑道人}, .difficulty = 400, .background = summit});
  if (won) ten_white();
  else one_white();
  wake(won ? Ending::perfect : Ending::plain);
}

static constexpr Chapter chapters[] = {{palace}, {mountain}, {manor}};
SCENE("天书_碧血剑") { dream({13, 袁承志, chapters}); }
