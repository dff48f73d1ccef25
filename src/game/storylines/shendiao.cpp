// 神雕侠侣: he contradicts everybody, until nobody is left to contradict.
#include "game/storylines/book.h"
#include "game/world/world.h"
#include "names/arts.h"
#include "names/fields.h"

constexpr int tune = 65;

// ---- A whole day of "no"

static void a_tent_is_ready() {
  constexpr int country = 258;
  scene("野外", country, tune);
  say(金轮法王, "   郭夫人，草里露水重。老衲的帐篷里铺了毯子，请去住几日。");
  say(郭夫人, "   住到城门开了为止。你连我女儿的枕头都备下了。");
  say(金轮法王, "   夫人都猜到了，老衲省了许多话。");
  say(郭芙, "   谁要你的枕头！我爹是大侠，他这就来。娘，你给爹留了字条罢？");
  say(金轮法王, "   字条在老衲袖子里。树后那位是自己来的。一个人来帮忙，少了些。");
  say(杨过, "   我不是来帮忙的。我听不得你说话。");
  say(金轮法王, "   那老衲再说一句：三招之内，你要倒。");
  clash({.enemies = {金轮法王}, .difficulty = 999, .background = country});
  say(杨过, "   没倒。我坐一坐。郭伯母，你们往石头多的地方走。");
}

static void one_stone_too_few() {
  constexpr int stones = 59;
  scene("石林", stones, tune);
  say(郭夫人, "   石头是挡人的，你不用问。还少一块，我搬不动了。");
  say(杨过, "   不少。我站上去，刚好。");
  say(郭夫人, "   石头手里总得有根棒。可惜丐帮有规矩，这路棒法你学不得。");
  say(杨过, "   学不得？那我非学不可。");
  grasp(杨过, 1, art::打狗棒法, 750);
  say(郭夫人, "   就等你这句。竹棒早靠在你那块石头后头了。");
  dark();
  say(金轮法王, "   石头摆得真好。老衲带着徒弟走了两圈，又走回来了。");
  say(杨过, "   郭伯母说你走得出来，我说走不出。你别帮她。");
  if (clash({.enemies = {金轮法王, 达尔巴}, .difficulty = 300, .background = stones})) {
    say(达尔巴, "   你，赢。杵，重。给你，拿稳。");
    add_item(item::金刚降魔杵, 1);
  }
  say(金轮法王, "   郭夫人进城了。小施主，你站不住了罢？老衲等着听你说“不”。");
}

static void stranger(const std::string& text) { say(程英, text, {.as = "？？？？"}); }

static void nobody_stops_him() {
  dark();
  stranger("   他睡着了，说不了。大师若不急着要他，我先带走。");
  say(金轮法王, "   姑娘请。听他说了一日的“不”，忽然没有了，倒不惯。");
  scene("小屋", 28, tune);
  stranger("   醒了。你背上有伤，不好起来。");
  say(杨过, "   谁说不好起来？我偏……哎。");
  stranger("   嗯，那就起来。粥在桌上，走过去七步。");
  say(杨过, "   你怎么不拦我？");
  stranger("   你不喜欢人拦。梦里说了一夜的“不”。");
  say(杨过, "   那你脸上这层东西，我叫你摘，你摘不摘？");
  say(程英, "   好。……我叫程英。");
  say(杨过, "   我还备了六句话劝你，都用不上了。");
  comes_along(程英);
  say(程英, "   留着，路上说。我不会回嘴。会回嘴的人，也给她[03]留个位子[02]。");
}

static void a_day_of_no() {
  a_tent_is_ready();
  one_stone_too_few();
  nobody_stops_him();
  next(1);
}

// ---- Somebody who answers back

// Before his first day the hero was asked for whom he hopes among six who wait by a bridge. She likes him this well
// only if he named her.
static void she_remembers_the_bridge() {
  constexpr int well_enough = 70;
  if (get_love(李莫愁_405) < well_enough) {
    say(李莫愁, "   桥头六个人等人，我也在。你那位朋友走过来，盼的[03]不是我[02]。");
    return say(杨过, "   你看错了。[他]脸皮薄。");
  }
  say(李莫愁, "   桥头六个人等人，你那位朋友偏偏盼着，我等的是[他]。");
  say(杨过, "   你别信。[他]看人从来不准。");
  if (comes_along(李莫愁_405)) say(李莫愁, "   你叫我别信，我偏信。你往东，我就说西，一路说到[03]襄阳[02]。");
  else say(李莫愁, "   我偏信。可惜你们十二个人一桌，没有我的凳子。");
}

static void two_pairs_of_shoes() {
  scene("小屋", 28, tune);
  say(程英, "   雨下了三天。你说东，我说好。你说西，我还是说好。");
  say(杨过, "   我没有不高兴。你就不能说一声“不”？");
  say(程英, "   昨夜对着窗子练过。说不来。");
  dark();
  say(李莫愁, "   一间屋，两双鞋。告诉师伯，是哪一个要负哪一个？");
  say(杨过, "   谁也不负谁。师伯，你从来没有猜对过。");
  say(李莫愁, "   好孩子，师伯[03]只来这一回[02]，站着等你骂。回嘴呀。");
  if (clash({.enemies = {李莫愁}, .allies = {杨过, 程英}, .difficulty = 500, .background = 20}))
    she_remembers_the_bridge();
  else say(李莫愁, "   怎么不回嘴了？不回嘴，杀着也没意思。鞋摆好，师伯走了。");
  next(2);
}

// ---- The one time he said yes

static void half_a_tune() {
  constexpr int mountain = 279;
  constexpr std::uint32_t years_later = 0x56089008;
  scene("昆仑山", mountain, tune);
  杨过.record().set(F::头像, years_later);
  say(何足道, "   半年没有人上来了。琴要两只手，棋一只就够。下棋？");
  say(杨过, "   琴怎么就要两只手？坐下，我弹半支给你听。");
  say(何足道, "   好听。另外半支，在谁那里？");
  say(杨过, "   她叫我等，我说“好”。这辈子，我就说过这一回“好”。");
  say(何足道, "   ……我不该问。还剩下剑，请。");
  if (!clash({.enemies = {{}, {}, {}, 何足道}, .difficulty = 300, .background = mountain}))
    return say(何足道, "   天黑了，路滑。那半支，明日再来弹。");
  say(杨过, "   不算赢。你末一剑偏了。");
  say(何足道, "   手冷。……她会来的。");
  say(杨过, "   你怎么不说她不会来？你说呀，我好回你一句。");
  next(3);
}

// ---- Nobody is left

static void at_the_north_gate() {
  scene("襄阳城", 54, 12);
  say(杨过, "   守门的说城要破了，叫我别进来。我就进来了。");
  dark();
  say(郭大侠, "   过儿。你来了。来了就好。");
  say(郭夫人, "   别往床上看。棉袄是芙儿缝的，有一只袖子，她拆了又缝，缝了又拆。");
  say(郭大侠, "   城怕是守不住了。你走罢。你该走。");
  say(杨过, "   该走？那我不走了。棉袄给我，北门我去守。");
  dark();
  say(金轮法王, "   老衲一路过来三十座城，没有一座说“不”。倒想起你来了。");
  say(杨过, "   不。");
  say(金轮法王, "   就是这个字。多谢。达尔巴，来见客人。");
}

static void the_last_no() {
  at_the_north_gate();
  if (!clash({.enemies = {金轮法王, 达尔巴}, .allies = {杨过, 程英}, .difficulty = 400, .background = 259}))
    return say(金轮法王, "   今日到此。二位再练些日子。老衲还来问，还望你说“不”。");
  if (in_team(李莫愁_405)) {
    say(金轮法王, "   老衲输了。往后，你同谁说“不”去？……李道长，你摇头做什么？");
    wake(Ending::perfect);
  } else {
    say(金轮法王, "   老衲输了。往后，你同谁说“不”去？那位[03]李莫愁[02]，怎么没有跟着你？");
    wake(Ending::plain);
  }
}

static constexpr Chapter chapters[] = {{a_day_of_no}, {two_pairs_of_shoes}, {half_a_tune}, {the_last_no}};
SCENE("天书_神雕侠侣") { dream({10, 杨过, chapters}); }
