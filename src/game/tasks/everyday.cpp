// What happens again and again: two sides that fight, a murderess in the hills, a merchant who is only passing.
#include "game/achievements/achievements.h"
#include "game/shops/shops.h"
#include "game/tasks/tasks.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/random.h"

// Some place out of doors, another each time.
static int somewhere() {
  const int background = random(19, 22);
  scene("？？？？", background, 33);
  return background;
}

// ---- Between two sides

namespace {
struct Side {
  Person first_of_six;
  const char *called, *says, *thanks, *thanks_his_own = "";
};
struct Outcome {
  double difficulty;  // so many times the day's
  int honour;
  std::function<void()> brings;
  const char* lost;
};
struct Quarrel {
  std::vector<std::string> answers;  // to help the one, the other, or nobody
  Side one, other;
  std::vector<Outcome> answers_bring;
  const char* pleased_with_himself = "";  // who fights them both has nobody to thank him
  int least = 3, most = 21;               // tenths of the difficulty
};
}  // namespace

static void speak(const Side& side, const char* text) { say(side.first_of_six, text, {.as = side.called}); }
static void thank(const Side& side) {
  say_to_kin(side.first_of_six, side.thanks_his_own, side.thanks, {.as = side.called});
}

// Those who come at somebody who takes nobody's side.
static std::vector<Person> both(const std::vector<Person>& one, const std::vector<Person>& other, int of_each) {
  if (of_each == 1) return {one[0], other[0]};
  if (of_each == 2) return {one[0], other[0], other[1], one[1]};
  return {one[0], other[0], other[1], one[1], other[2], one[2]};
}

static void step_between(const Quarrel& quarrel) {
  const int background = somewhere(), count = random(1, 6), of_each = random(1, 3);
  const double day = 10 * random(quarrel.least, quarrel.most);
  speak(quarrel.one, quarrel.one.says);
  speak(quarrel.other, quarrel.other.says);
  const int side = ask(quarrel.answers);
  const Outcome& outcome = quarrel.answers_bring[std::size_t(side - 1)];
  const std::vector<Person> one = alike(quarrel.one.first_of_six, 6), other = alike(quarrel.other.first_of_six, 6);
  std::vector<Person> enemies = side == 1 ? other : one;
  enemies.resize(std::size_t(count));
  if (side == 3) enemies = both(one, other, of_each);
  if (!fight_there(background, enemies, day * outcome.difficulty)) return say(我, outcome.lost);
  if (side == 3) say(我, quarrel.pleased_with_himself);
  else thank(side == 1 ? quarrel.one : quarrel.other);
  add_point(善恶, outcome.honour);
  if (outcome.brings) outcome.brings();
}

static std::function<void()> money_up_to(int most) {
  return [=] { add_money(random(1, most)); };
}
static std::function<void()> think_of_him(Affection one, double better, Affection other, double worse) {
  return [=] {
    add_schoollove(one, better);
    add_schoollove(other, worse);
  };
}

TASK("镖车被劫") {
  step_between({.answers = {"帮镖师保护镖银", "帮土匪夺取镖银", "两不想帮，独吞镖银"},
                .one = {壮丁甲, "镖师", "   镖在人在！那位[少侠]，搭把手！", "   箱子一只没少。几个茶钱，别嫌轻。"},
                .other = {山贼甲, "土匪", "   三更等到五更，早饭都没吃。那边的，你帮哪头？",
                          "   这份是你的。当面点清，出了林子不认。"},
                .answers_bring = {{1, 5, money_up_to(100), "   对不住，箱子我背不动，先跑一步！"},
                                  {4, -8, money_up_to(500), "   这镖师是真会打。诸位好汉，告辞！"},
                                  {3, -12, money_up_to(1000), "   两边一起打我？这时候倒齐心了！"}},
                .pleased_with_himself = "   都别吵了，银子跟我走。",
                .least = 2,
                .most = 11});
}

TASK("丐帮与星宿的恶斗") {
  using enum Affection;
  step_between({.answers = {"帮丐帮弟子打星宿派", "帮星宿打丐帮弟子", "两不相帮，两派一起打"},
                .one = {丐帮弟子甲, "丐帮弟子", "   他们往泉眼里倒东西，山下三个村都喝它！",
                        "   泉眼封三日，我们守着。这瓢是早上打的，干净，你先喝。",
                        "   泉眼封三日，大伙儿轮着守。你那一更我替了，[师弟]睡去。"},
                .other = {星宿弟子甲, "星宿弟子", "   那是老仙赐的福水。还不谢恩？",
                          "   好身手！这功劳记在老仙名下。你也夸一声，不费力气。",
                          "   自己人！功劳记在老仙名下。今日该夸的三句，你替我想一句。"},
                .answers_bring = {{1, 2, think_of_him(丐帮, 5, 星宿, -5), "   眼睛睁不开……这是什么粉！"},
                                  {1, -2, think_of_him(星宿, 5, 丐帮, -5), "   讨饭的怎么个个都会打？"},
                                  {1, -2, think_of_him(丐帮, -5, 星宿, -5), "   我只是路过，你们接着打罢！"}},
                .pleased_with_himself = "   泉眼堵上了，谁也别碰。要骂，走远些骂。"});
}

TASK("少林与武当的恶斗") {
  using enum Affection;
  step_between(
      {.answers = {"帮少林打武当弟子", "帮武当打少林弟子", "两不相帮，两派一起打"},
       .one = {少林武僧甲, "少林武僧", "   素面，是小僧先叫的。", "   多谢[施主]。面……面坨了。[施主]吃么？",
               "   多谢[师弟]。面坨了，一人一半。首座问起，就说没见过面。"},
       .other = {武当弟子甲, "武当弟子", "   筷子，是贫道先拿的。", "   承让。小二，分作两份，一份给那几位师父端去。",
                 "   [师弟]来得巧。小二，分作三份，那几位师父一份，你我各一份。"},
       .answers_bring = {{1, 2, think_of_him(少林, 5, 武当, -5), "   剑太密了。这面我不争了。"},
                         {1, -2, think_of_him(武当, 5, 少林, -5), "   光头的拳头是真硬。"},
                         {1, -2, think_of_him(少林, -5, 武当, -5), "   你们两家平日不是最讲礼么！"}},
       .pleased_with_himself = "   面我吃了。都回去罢。"});
}

TASK("全真与古墓的恶斗") {
  using enum Affection;
  step_between({.answers = {"帮全真弟子打古墓弟子", "帮古墓打全真弟子", "两不相帮，两派一起打"},
                .one = {全真弟子甲, "全真弟子", "   你们养的蜂又蜇了我师弟！", "   多谢。师弟，你把手里那罐蜜放下。",
                        "   多谢[师弟]。蜜是我拿的。这话别传到师父那里。"},
                .other = {古墓弟子甲, "古墓弟子", "   你师弟半夜爬墙，蜂不认得他。", "   这罐蜜给你。别说是我们给的。",
                          "   是你。蜂没蜇你，它们还认得。"},
                .answers_bring = {{1, 2, think_of_him(全真, 5, 古墓, -5), "   谁往我领子里放了只蜂！"},
                                  {1, -2, think_of_him(古墓, 5, 全真, -5), "   七个人站成一圈，这还怎么打？"},
                                  {1, -2, think_of_him(全真, -5, 古墓, -5), "   隔着一座山都能吵起来，我服了。"}},
                .pleased_with_himself = "   墙补上，蜂挪开。谁再吵，我就搬来住。"});
}

TASK("官逼民受苦") {
  step_between(
      {.answers = {"帮官兵欺负百姓", "帮百姓殴打官兵"},
       .one = {官兵甲, "官兵", "   上头要三成，我要一成。你帮忙，也有你的一成。",
               "   粮齐了。你那一成？秋后来领，带上文书。"},
       .other = {壮丁甲, "老汉", "   这是种子粮。", "   赶得上下种。秋天你来，吃新米。"},
       .answers_bring = {{1, -15, {}, "   锄头也能打成这样？"}, {1, 10, {}, "   官兵又来了一队。快走，粮别要了！"}}});
}

// ---- Two whom somebody has to stop

static void hunt(Person villain, const std::string& hero_says, const char* parting, const char* scorn) {
  const int background = somewhere();
  const double difficulty = 10 * random(3, 13);
  say(我, hero_says);
  const bool won = fight_there(background, {villain}, difficulty);
  say(villain, won ? parting : scorn);
  if (won) add_point(善恶, random(1, 10));
}

TASK("爪下白骨") {
  const bool kin = is_kin(梅超风);
  hunt(梅超风,
       kin ? "   师姐，岛上的桃子我带了两个来，换你手里那颗头骨。"
           : "   五个洞，指头粗细。这一个还是湿的。……谁在坟后头喘气？",
       kin ? "   桃子搁下，你走。师父若问，就说我没在练。" : "   你左脚落得重。下回来，我隔着半座山就认得。",
       "   头骨圆不圆？低下来，我摸摸。");
}

TASK("阮姓何辜") {
  hunt(李莫愁, "   " + call_him(李莫愁) + "且慢敲门。这家姓圆，方圆的圆。我刚替他改的。",
       is_kin(李莫愁) ? "   好罢，今日不问了。回去瞧瞧师妹，她那儿还是不许人笑么？"
                      : "   好罢，今日不问了。你姓什么？……不急，下回告诉我。",
       "   你替他改姓，谁替你收尸呢？");
}

// ---- Somebody who is only passing

static void a_good_customer() {
  constexpr Item gift{235};
  add_point(交易, 1);
  add_love(神秘商人, 2);
  if (互通有无[F::完成].number_or(0) == 0) count_towards(互通有无, 1, 1);
  if (random(1, 100) > 1) return;
  say(神秘商人, "   多出一样，挑着沉。你拿去，别问价，问了我就要收钱。");
  add_item(gift, 1);
}

TASK("神秘商人") {
  somewhere();
  say(神秘商人, "   蹲下看货。价钱写在底下，翻过来才作数。");
  if (通用_神秘商店()) a_good_customer();
  say(神秘商人, "   天亮前我得过河。下回见着我，别打招呼。");
  end_talk();
  complete_when_all_done(互通有无, "完成成就【互通有无】");
}
