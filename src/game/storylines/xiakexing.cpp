// 侠客行: he takes each word as it is, among people who never mean theirs.
#include "game/storylines/book.h"
#include "game/world/world.h"
#include "names/arts.h"

constexpr int tune = 64;
constexpr Manner stranger{.as = "？？？？"};

// ---- How one rolls down a cliff

static void pursuer(const std::string& text) { talk0("耿万钟", text, 126, 163); }

static void a_small_town() {
  scene("小镇", 281, tune);
  say(石清, "   耿师兄，我儿子闯的祸，玄素庄来赔，贵派开个数。");
  pursuer("   师父说不用赔，人回来就好。屋子都给他收拾出来了。");
  say(闵柔, "   那屋子朝南么？他从小怕冷。");
  pursuer("   在地底下，不分南北。");
  say(谢烟客, "   都让开。桥头那小叫花的饼里，裹着我的铁牌。");
  say(石清, "   谢先生，孩子捡个饼吃，您还要抢？");
  say(谢烟客, "   饼归他。铁牌在谁手里，谁就能求我一件事。他不求，我睡不着。");
  say(谢烟客, "   小鬼，你求什么？不说？好，带你去个没人教你说话的地方。");
}

static void a_high_cliff() {
  scene("摩天崖", 55, tune);
  say(谢烟客, "   三个月了。你就没有一件事想求我？");
  say(石破天, "   有一件想的。你夜里老翻身，我想你睡得着。");
  say(谢烟客, "   这就是求我！算不算？快说算。");
  say(石破天, "   不算。妈妈说不许求人。我就是想想。");
  say(谢烟客, "   滚下去！没有台阶，要我背就求我一声。");
  say(石破天, "   不用背。那边有棵歪树，我滚到那里就停了。谢谢你。");
  join(石破天);
  say(谢烟客, "   树下那位，接住了？接住就归你。他哪天开口求人，半夜也来叫我，反正我醒着。");
}

static void two_strangers() {
  scene("野外", 258, tune);
  say(石破天, "   两位大叔，火快灭了，我添了根柴。芋头我有三个。");
  say(张三, "   哈哈，好孩子！你可知道我们是干什么的？专门送人上路。", stranger);
  say(石破天, "   我也送过一只羊。送到家门口，它不肯进去。");
  say(李四, "   我们送的，都进去了。", stranger);
  say(石破天, "   那回来的路上，就没人同你们说话了。");
  say(李四, "   ……没有。", stranger);
  say(石破天, "   这个大的给你。烫，你慢慢吃，我陪你说话。");
  say(张三, "   老二，多少年没人给你拿过大的！小子，这口酒赏你，喝了好好睡一觉。", stranger);
  say(石破天, "   谢谢大叔。我正好困了。");
  say(李四, "   是不醒的那种。", stranger);
  say(石破天, "   喝完了。咦，一点也不困，肚里热得想跑。你们怎么不喝？");
  say(张三, "   ……喝了还站着的，你是头一个。我叫张三，他叫李四。往后叫哥哥！");
  say(石破天, "   大哥，二哥。人家说做兄弟的要死在同一天。你们哪天有空？");
  say(李四, "   都没空。");
  say(张三, "   哈哈！贤弟，哥哥只嘱咐一句。往后有人给你这种铜牌，一块也别接。");
  say(石破天, "   好，一块也不接。那两块呢？");
}

static void the_road_down() {
  a_small_town();
  a_high_cliff();
  two_strangers();
  next(1);
}

// ---- A room that was kept for him

static void a_room() {
  scene("雪山派", 282, tune);
  talk0("雪山派弟子", "   石师弟？你还有脸回来！好极了，那间屋子，我们天天替你扫。", 126, 163);
  say(石破天, "   你们真好。我头一回来，就有屋子了。");
  scene("雪山派地牢", 283, tune);
  say(石破天, "   老伯，他们说这间是我的。没有窗，你怎么知道天亮了？");
  say(白自在, "   老夫睁眼，天就亮了！这是天下第一间屋子，想住，打过再铺床！");
  if (!clash({.enemies = {白自在}, .difficulty = 200, .background = 111}))
    return say(白自在, "   躺都躺不直。看老夫躺一遍，这才叫第一！");
  say(白自在, "   好！头一个输给你的，是老夫，谁也抢不去！门没有锁，你走。老夫还没坐够。");
  next(2);
}

// ---- A chair that nobody else wanted

static void a_chair() {
  constexpr int hall = 284;
  scene("长乐帮", hall, tune);
  say(张三, "   恭喜恭喜，贵帮又换帮主了，我们来道个……贤弟？你坐在那上头做什么！");
  say(石破天, "   大哥，二哥！他们说我是帮主，病了一场，忘了。这椅子真软。");
  say(李四, "   下来。");
  say(张三, "   谁坐那张椅子，谁就接我的铜牌，跟船去喝粥。贝先生没告诉你？");
  say(贝海石, "   咳咳……帮主出海散心，是本帮上下的福气。行李，贝某都收拾好了。");
  say(李四, "   没有回来穿的。");
  say(张三, "   哈哈，贝先生真会疼人。这牌子不重，要不，您自己拿着？");
  say(石破天, "   贝先生，你想去么？你说想，我就起来，给你坐。");
  say(贝海石, "   咳……贝某只是舍不得帮主。帮主要走，先等贝某咽了这口气。");
  say(石破天, "   那我等你。你慢些咽，别噎着。");
  if (!clash({.enemies = {贝海石}, .difficulty = 200, .background = hall}))
    return say(贝海石, "   帮主旧病又犯了。扶回椅子上，绑松些，别误了船。");
  say(贝海石, "   咳……贝某……只是客气一句……");
  say(石破天, "   你说舍不得我，我听见了。大哥，他手抖，牌子我替他拿。拿着不算接罢？");
  add_item(item::赏善罚恶令, 1);
  say(张三, "   恭……罢了，今日不恭喜了。叫你朋友多教你几手，岛上那[03]三个人[02]手重。");
  next(3);
}

// ---- A rule that nobody believed

static void two_tokens() {
  constexpr int yard = 282;
  scene("雪山派", yard, tune);
  say(张三, "   贤弟！这块牌子是给白老爷子的，你又赶来做什么？");
  say(石破天, "   给他送被子。他还没坐够，牌子我替他拿着。");
  say(李四, "   一人一块。");
  say(石破天, "   大哥说，一块也别接。我再拿一块，就不是一块了。");
  say(张三, "   哈哈！要多拿，先放倒我们两个。这规矩是吓唬人的，多少年没人当真。");
  say(石破天, "   你们等了这么多年呀？我来了。");
  if (clash({.enemies = {张三, 李四}, .difficulty = 400, .background = yard})) {
    say(李四, "   大哥，他当真了。……给他。");
    add_item(item::赏善罚恶令, 1);
    say(石破天, "   雪里凉，你们先起来。白老伯，粥我替你喝，你接着坐。", {.box = 1});
    say(白自在, "   谁要你替！论喝粥，老夫也是天下第一。船呢？");
  } else {
    say(李四, "   躺好。");
    say(张三, "   一块牌子一碗粥。贤弟，你有一碗了，恭喜恭喜！");
    say(白自在, "   外头吵什么！谁家喝粥，敢不先请天下第一？叫船上山来接！");
  }
  next(4);
}

// ---- What all the guests left behind

static void porridge() {
  scene("侠客岛", 142, tune);
  say(张三, "   到了到了！上岸的客人，怀里都揣着遗书。贤弟，你揣的什么？");
  say(李四, "   芋头。");
  scene("侠客岛大厅", 285, tune);
  say(龙岛主, "   各位一路辛苦。粥在桌上，请慢用。里头没有毒，老朽每回都要说一遍。");
  say(白自在, "   没有毒，老夫大老远来喝它做什么？头一碗端来！");
  say(龙岛主, "   白老先生请。敝岛记性不好，只认牌子。一块牌，一碗粥。");
  if (get_item(item::赏善罚恶令) > 1) {
    say(白自在, "   他有两碗，那天下第一该喝几碗？你们算过没有！");
    say(石破天, "   我吃芋头吃饱了。两碗都给我朋友带着，天冷，路上喝热的。");
    add_item(item::腊八粥, 2);
  } else {
    add_item(item::腊八粥, 1);
  }
  dark();
  say(龙岛主, "   都喝完了，都还坐着。每回到这时候，总有几位客人不大高兴。");
}

static void footprints() {
  say(龙岛主, "   这面墙上写的什么，敝岛也不懂，请各位指教。讲法已有四百多种，都很好。");
  say(白自在, "   让开！头一句说的是剑，老夫第一个看出来的。");
  say(白自在, "   ……不对，是酒。看错的，也是老夫第一个。");
  say(白自在, "   小子，你低着头找什么？墙在前面！");
  say(石破天, "   我不认得字。地上有脚印，踩得好深，我站进去试试。");
  say(白自在, "   那是看不懂的人急得来回走，有什么好学！");
  say(石破天, "   他们走到这里，都往左转。转过去，就停了。");
  say(龙岛主, "   停在那里的，一共三十七位。老朽也在里头。");
  say(石破天, "   是这只浅的罢？你走到这里，让给别人了。");
  say(龙岛主, "   ……是。请再往前。前面还没有人走过。");
  say(石破天, "   好。墙上有一笔翘着，跟我抬脚一样。我走了。");
  grasp(石破天, 2, art::太玄经);
}

static void a_request() {
  say(龙岛主, "   你走到墙跟前了。老朽备过一篇贺词，年年背，这会儿忘干净了。");
  say(石破天, "   忘了就不说。吃芋头么？最后一个了。");
  say(龙岛主, "   多谢。老朽还有个不情之请。");
  say(石破天, "   什么叫不情之请？");
  say(龙岛主, "   就是不好意思开口，又忍不住。请你把那几步，对着我们三个走一遍。");
  say(石破天, "   那你早说呀。我走慢些，不撞着你们。");
  say(龙岛主, "   请不要让。火把只剩这一支，[03]没有第二回[02]。这一句，不是客气。");
}

static void the_last_wall() {
  constexpr int cave = 286;
  porridge();
  scene("？？？？", cave, tune);
  footprints();
  a_request();
  const bool won = clash({.enemies = {龙岛主, 张三, 李四}, .difficulty = 300, .background = cave});
  if (won) say(龙岛主, "   看清了。……原来只多走三步。");
  else say(龙岛主, "   火把灭了，末了三步没有看见。要是你[03]赢了我们[02]……多谢，已经很好。");
  say(龙岛主, "   敝岛请客三十年，送客是头一回，不知该怎么说。……慢走？");
  wake(won ? Ending::perfect : Ending::plain);
}

static constexpr Chapter chapters[] = {
    {the_road_down, Needs::room}, {a_room}, {a_chair}, {two_tokens}, {the_last_wall}};
SCENE("天书_侠客行") { dream({11, 石破天, chapters}); }
