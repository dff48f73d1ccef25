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

struct Outcome {
  double difficulty;  // so many times the day's
  int honour;
  std::function<void()> brings;
  const char *won, *lost;
};
struct Quarrel {
  std::vector<std::string> answers;
  Person first, second;                // whom he fights when he takes the one side or the other
  std::vector<Outcome> answers_bring;  // the third: both
  int least = 3, most = 21;            // tenths of the difficulty
};

// Those who come at somebody who takes nobody's side.
static std::vector<Person> both(const std::vector<Person>& a, const std::vector<Person>& b, int how_many) {
  if (how_many == 1) return {b[0], a[0]};
  if (how_many == 2) return {b[0], a[0], a[1], b[1]};
  return {b[0], a[0], a[1], b[1], a[2], b[2]};
}

static void step_between(const Quarrel& quarrel, const std::function<void()>& they_quarrel) {
  const int background = somewhere(), count = random(1, 6), of_each = random(1, 3);
  const double day = 10 * random(quarrel.least, quarrel.most);
  they_quarrel();
  const int side = ask(quarrel.answers);
  const Outcome& outcome = quarrel.answers_bring[std::size_t(side - 1)];
  const std::vector<Person> first = alike(quarrel.first, 6), second = alike(quarrel.second, 6);
  std::vector<Person> enemies = side == 1 ? first : second;
  enemies.resize(std::size_t(count));
  if (side == 3) enemies = both(first, second, of_each);
  const bool won = fight_there(background, enemies, day * outcome.difficulty);
  say(我, won ? outcome.won : outcome.lost);
  if (!won) return;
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

SCENE("聚贤庄任务_镖车被劫") {
  step_between(
      {.answers = {"帮镖师保护镖银", "帮土匪夺取镖银", "两不想帮，独吞镖银"},
       .first = 山贼甲,
       .second = 壮丁甲,
       .answers_bring =
           {{1, 5, money_up_to(100), "   箱子一只没少。……茶钱？那我就不客气了。", "   对不住，我先跑了。你们也跑罢！"},
            {4, -8, money_up_to(500), "   说好了对半分。你们数数我也数数。", "   这镖师是真会打。诸位好汉，告辞！"},
            {3, -12, money_up_to(1000), "   都别吵了，银子不吵，银子跟我走。", "   两边一起打我？这时候倒齐心了！"}},
       .least = 2,
       .most = 11},
      [] {
        say(壮丁甲, "   镖在人在！……哎，那位[少侠]，别光看着，搭把手！", {.as = "镖师"});
        say(山贼甲, "   三更抢到五更，早饭都没吃。那边的，你帮哪头？");
      });
}

SCENE("聚贤庄任务_丐帮与星宿的恶斗") {
  using enum Affection;
  step_between({.answers = {"帮丐帮弟子打星宿派", "帮星宿打丐帮弟子", "两不相帮，两派一起打"},
                .first = 星宿弟子甲,
                .second = 丐帮弟子甲,
                .answers_bring = {{1, 2, think_of_him(丐帮, 5, 星宿, -5), "   毒粉别扫，拿水冲。碗也别端着了。",
                                   "   眼睛睁不开……这是什么粉！"},
                                  {1, -2, think_of_him(星宿, 5, 丐帮, -5), "   不必夸我。……真不必夸，住口！",
                                   "   棍子太多了。讨饭的怎么个个都会打？"},
                                  {1, -2, think_of_him(丐帮, -5, 星宿, -5), "   好了，现在谁也不许吃，谁也不许夸。",
                                   "   我只是路过！你们接着打罢！"}}},
               [] {
                 say(丐帮弟子甲, "   他们往井里倒东西！");
                 say(星宿弟子甲, "   那是老仙赐的福水！你们这些要饭的，也配喝？");
               });
}

SCENE("聚贤庄任务_少林与武当的恶斗") {
  using enum Affection;
  step_between({.answers = {"帮少林打武当弟子", "帮武当打少林弟子", "两不相帮，两派一起打"},
                .first = 武当弟子甲,
                .second = 少林武僧甲,
                .answers_bring = {{1, 2, think_of_him(少林, 5, 武当, -5), "   面是他们先端的。端错了赔一碗就是。",
                                   "   剑太密了。这碗面我不争了。"},
                                  {1, -2, think_of_him(武当, 5, 少林, -5), "   师父们回来之前，先把桌子扶起来。",
                                   "   光头的拳头是真硬。"},
                                  {1, -2, think_of_him(少林, -5, 武当, -5), "   面我吃了。都回去罢。",
                                   "   你们两家平日不是最讲礼么！"}}},
               [] {
                 say(少林武僧甲, "   阿弥陀佛，那碗素面是小僧先叫的！");
                 say(武当弟子甲, "   无量天尊，筷子是贫道先拿的！");
               });
}

SCENE("聚贤庄任务_全真与古墓的恶斗") {
  using enum Affection;
  step_between(
      {.answers = {"帮全真弟子打古墓弟子", "帮古墓打全真弟子", "两不相帮，两派一起打"},
       .first = 古墓弟子甲,
       .second = 全真弟子甲,
       .answers_bring = {{1, 2, think_of_him(全真, 5, 古墓, -5), "   姑娘们，蜂箱挪远些，大家都好睡。",
                          "   谁往我领子里放了只蜂！"},
                         {1, -2, think_of_him(古墓, 5, 全真, -5), "   道长，早课小声些念，祖师爷听得见。",
                          "   七个人站成一圈，这还怎么打？"},
                         {1, -2, think_of_him(全真, -5, 古墓, -5), "   一个在山上，一个在山下。中间这条路，今日归我。",
                          "   隔着一座山都能吵起来，我服了。"}}},
      [] {
        say(全真弟子甲, "   你们养的蜂又蜇了我师弟！");
        say(古墓弟子甲, "   你师弟半夜爬墙，蜂不认得他。");
      });
}

SCENE("聚贤庄任务_官逼民受苦") {
  step_between(
      {.answers = {"帮官兵欺负百姓", "帮百姓殴打官兵"},
       .first = 壮丁甲,
       .second = 官兵甲,
       .answers_bring = {{1, -15, {}, "   粮齐了。……那老汉还看着我。", "   锄头也能打成这样？"},
                         {1, 10, {}, "   粮抬回去。官府再来，就说是我抬的。", "   官兵又来了一队。快走，粮别要了！"}}},
      [] {
        say(官兵甲, "   上头要三成，我要一成，你帮忙，也有你的一成。");
        say(壮丁甲, "   这是种子粮。", {.as = "老汉"});
      });
}

// ---- Two whom somebody has to stop

static void hunt(Person villain, const char* hero_says, const char* parting, const char* scorn) {
  const int background = somewhere();
  const double difficulty = 10 * random(3, 13);
  say(我, hero_says);
  const bool won = fight_there(background, {villain}, difficulty);
  say(villain, won ? parting : scorn);
  if (won) add_point(善恶, random(1, 10));
}

SCENE("聚贤庄任务_爪下白骨") {
  hunt(梅超风, "   五个洞，指头粗细。这一个还是湿的。……谁在坟后头喘气？",
       "   脚步声我记下了。下回你穿别的鞋来，我也认得。", "   头骨圆不圆？低下来，我摸摸。");
}

SCENE("聚贤庄任务_阮姓何辜") {
  hunt(李莫愁, "   仙子且慢敲门。这家姓圆，方圆的圆。我刚替他改的。",
       "   好罢，今日不问了。你姓什么？……不急，下回告诉我。", "   你替他改姓，谁替你收尸呢？");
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

SCENE("聚贤庄任务_神秘商人") {
  somewhere();
  say(神秘商人, "   灯笼挂低些，看货。价钱写在底下，翻过来才作数。");
  if (通用_神秘商店()) a_good_customer();
  say(神秘商人, "   天亮前我得过河。下回见着我，别打招呼。");
  end_talk();
  complete_when_all_done(互通有无, "完成成就【互通有无】");
}
