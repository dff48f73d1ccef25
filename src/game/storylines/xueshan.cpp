// 雪山飞狐: two men in the snow who would rather drink. 胡斐 dreams that he is his father.
#include "game/storylines/book.h"
#include "names/arts.h"

constexpr int tune = 67, steppe = 42;
static void father(const std::string& text) { say(胡斐, text, {.as = "胡一刀"}); }
static void they(Person who, const std::string& text) { say(who, text, {.place = 1}); }

static void first_day() {
  scene("塞外", steppe, tune);
  they(苗人凤, "   打。打完喝酒。");
  father("   行。头一场算数，[03]没有第二场[02]。");
  if (clash({.enemies = {苗人凤}, .difficulty = 200, .background = steppe})) {
    they(苗人凤, "   你赢了。剑法给你。");
    grasp(胡斐, 2, art::苗家剑法);
    father("   给我做什么？我使刀。");
    give_if_none(item::苗家剑谱);
    they(苗人凤, "   下酒。");
    next(1);
  } else {
    father("   输了。倒酒。");
    they(苗人凤, "   你流血了。");
    they(阎基, "   小人是大夫，小人有药！");
    father("   抹罢。别耽误喝酒。");
    next(2);
  }
}

static void second_day() {
  they(苗人凤, "   天亮了。");
  father("   坛子空了。来。");
  clash({.enemies = {苗人凤}, .difficulty = 200, .background = steppe});
  father("   停。你剑上抹了什么？");
  they(苗人凤, "   没抹。");
  father("   那就是别人抹的。你等着，我去问大夫。");
  scene("阎基居", 69, tune);
  father("   昨夜谁擦的剑？");
  they(阎基, "   小人擦的，擦得可亮了！");
  father("   拿什么擦的？你舔一口。");
  if (!clash({.enemies = {阎基}, .difficulty = 200, .background = steppe})) return they(阎基, "   您看，不舔是对的。");
  father("   谁给的药？");
  they(阎基, "   田相公。他说是上光的。");
  father("   他住哪？");
  next(3);
}

static void last_cup() {
  they(苗人凤, "   你手抖。");
  father("   冷。来。");
  clash({.enemies = {苗人凤}, .difficulty = 9999, .background = steppe});
  father("   坐。那药不对。");
  they(苗人凤, "   不是我。");
  father("   晓得。[03]头一场要是赢了[02]，用不着大夫。……孩子在屋里。酒，你替我喝。");
  wake(Ending::plain);
  notice1("完成【雪山飞狐】梦幻剧情！");
}

static void the_bill() {
  constexpr int snow = 110;
  scene("大雪山", snow, tune);
  father("   田相公，你的药。还你。");
  they(田归农, "   胡兄客气。这药是大夫的，剑是苗兄的，兵是官府的。我只是路过。");
  if (!clash({.enemies = {田归农, 官兵, 官兵甲, 官兵乙, 官兵丙, 官兵丁}, .difficulty = 200, .background = steppe}))
    return they(田归农, "   胡兄自己滑倒的。各位都看见了罢？");
  they(田归农, "   胡兄赢得对！这张图是谁的，我也说不清，您拿着。");
  father("   拿来垫坛子。苗兄，喝！");
  give_if_none(item::闯王藏宝图);
  wake(Ending::perfect);
  notice1("完成【雪山飞狐】梦幻剧情！");
}

static constexpr Chapter chapters[] = {{first_day}, {second_day}, {last_cup}, {the_bill}};
SCENE("天书_雪山飞狐") { dream({2, 胡斐, chapters}); }
