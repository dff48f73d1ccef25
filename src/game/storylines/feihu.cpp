// 飞狐外传: somebody collects a debt that isn't owed to him, and each door asks him why.
#include "game/storylines/book.h"
#include "game/world/world.h"
#include "names/arts.h"

constexpr int tune = 67;
static void they(Person who, const std::string& text) { say(who, text, {.place = 1}); }

// ---- Whose field it was

static void shopkeeper(const std::string& text) { talk0("胖商人", text, 126, 163); }

static void stop_her() {
  say(胡斐, "   跪好。三亩地，五个人，一样一样算。");
  they(袁紫衣, "   慢着。他的命，今日我留下了。");
  say(胡斐, "   你是他什么人？");
  scene("野外", 7, tune);
  clash({.enemies = {袁紫衣}, .difficulty = 100, .background = 7});
  say(胡斐, "   人走远了。你拦我，总有个缘故。");
  they(袁紫衣, "   有，不告诉你。我拦三回，拦完了随你。");
}

static void a_field() {
  scene("佛山", 256, tune);
  say(胡斐, "   掌柜的，街口那块菜地，界桩怎么拔了？");
  shopkeeper("   小声些！那是凤老爷的花园了。种菜的一家搬走了。");
  shopkeeper("   搬到城外坡上去了。五个，挨着埋的。");
  say(胡斐, "   地钱付了没有？");
  shopkeeper("   你是他们家什么人？");
  say(胡斐, "   过路的。凤家大门朝哪边开？");
  scene("凤家大院", 257, tune);
  they(家丁, "   送菜的走后门！");
  say(胡斐, "   收账的走哪个门？");
  they(家丁, "   收账？账房先生也姓凤，你找他去！");
  if (!clash({.enemies = {壮丁甲, 壮丁乙, 壮丁丙, 壮丁丁, 壮丁戊, 壮丁己}, .difficulty = 100, .background = 10}))
    return they(家丁, "   扔街上去。扔远点，老爷要走轿子。");
  they(凤天南, "   小兄弟好身手。那家人欠你多少，我替他们还。");
  say(胡斐, "   他们不欠我。你欠他们。");
  they(凤天南, "   死人又不会伸手。你这只手，是替谁伸的？");
  if (clash({.enemies = {凤天南}, .difficulty = 100, .background = 10})) stop_her();
  else they(凤天南, "   回去多吃两年饭再来。三亩地，我又不搬走。");
  next(1);
}

// ---- Whose eyes

static void two_eyes() {
  scene("苗人凤居", 28, tune);
  they(何红药, "   来晚了。屋里那个，眼睛已经叫我收走了。");
  say(胡斐, "   他欠你什么？");
  they(何红药, "   不欠我。有人欠着不敢来，出钱叫我来。你呢，谁给你钱？");
  if (!clash({.enemies = {何红药, 盗匪, 盗匪乙, 盗匪丙, 山贼甲, 山贼头目}, .difficulty = 100, .background = 7}))
    return they(何红药, "   替人收账不要钱，难怪你瘦。");
  they(苗人凤, "   门没闩，低头进。");
  scene("药王庄", 23, tune);
  say(胡斐, "   姑娘，有人叫毒粉坏了眼睛。诊金多少，我来付。");
  they(程灵素, "   你进门踩倒了三棵蓝花。我扶起来了。");
  say(胡斐, "   ……那就再加三棵花的钱。");
  they(程灵素, "   药箱背上了。你走前头，替我挡风。");
  scene("苗人凤居", 28, tune);
  they(程灵素, "   洗好了。今日毒浅，我一双手够。要是深了，得有个[03]使毒到了家[02]的人给我搭手。");
  dark();
  they(苗人凤, "   看见了。你像一个人。剑拿去。");
  grasp(胡斐, 2, art::苗家剑法);
  say(胡斐, "   像谁？……话都不说完，倒先把剑谱塞过来了。");
  give_if_none(item::苗家剑谱);
  next(2);
}

// ---- Whose cup

static void a_cup() {
  scene("福康安府", 113, tune);
  they(乾隆, "   朕今日只是来喝酒的。各位掌门的印信，先放在桌上，省得压手。");
  dark();
  talk0("安提督", "   一派一只玉杯！没有门派的，站到廊下去！", 126, 163);
  they(袁紫衣, "   凤天南坐在第三桌。我拦过你，这回不拦了。");
  narrate("她把软鞭解下来，放在第三桌上，正对着凤天南的酒杯。两个人的眉毛，长得一模一样。");
  they(凤天南, "   你娘没教过你，女儿该站在哪一边？");
  they(田归农, "   凤兄说得是。胡兄弟说得也是。来人，把门关上，大家慢慢商量。");
  say(胡斐, "   三亩地，五个人。我说到第三遍了。");
  const std::vector<Person> both{胡斐, 袁紫衣};
  if (!clash({.enemies = {田归农, 凤天南}, .allies = both, .difficulty = 200, .background = 113}))
    return they(凤天南, "   哪三亩？我园子大，真记不得了。");
  they(田归农, "   输了输了。石前辈，那杯酒是您调的，您同他说。");
  clash({.enemies = {石万嗔}, .allies = both, .difficulty = 999, .background = 113});
  they(程灵素, "   师叔给你的那杯，进门时我换成水了。");
  they(程灵素, "   他那杯我喝了，不然他要看出来。回药王庄罢，这回得[03]两双手[02]。");
  next(3);
}

// ---- Whose hands

static void second_pair_of_hands() {
  they(程灵素, "   针在第三格。叫你那位朋友洗手，洗两遍。");
  say(胡斐, "   你脸都青了，还管人家洗几遍？");
  they(程灵素, "   毒要拿毒去换，差一分都不行。一双手按着，一双手数。");
  say(胡斐, "   那我呢？我这双手就白长了？");
  they(程灵素, "   你说话。我要是不应了，你就大声些。");
  say(胡斐, "   说什么……佛山那块地，界桩我钉回去了。种菜的没有了，我撒了一把油菜。");
  they(程灵素, "   ……撒密了。要间苗的。");
  dark();
  they(程灵素, "   鸡叫过两遍了。那些针，我自己拔的。");
  say(胡斐, "   别人的账我都收完了。我欠你的这笔，怎么还？");
  they(袁紫衣, "   油菜该间苗了，没听见么？马备了三匹。");
  comes_along(程灵素);
  comes_along(袁紫衣);
  wake(Ending::perfect);
}

static void one_pair_too_few() {
  they(程灵素, "   你那位朋友肯帮忙，我晓得。只是[03]使毒的手艺还没到家[02]，这一针按不住。");
  they(程灵素, "   蓝花我浇过了，够三天。三天后你记得。");
  dark();
  say(胡斐, "   今天第四天。我浇了两回，不知道是不是浇多了。");
  they(袁紫衣, "   你收了一路的账，没有一文是你的。我往西走，你别送。");
  leave(程灵素);
  leave(袁紫衣);
  wake(Ending::plain);
}

static void two_hands() {
  constexpr int master_of_poisons = 100;
  scene("药王庄", 23, tune);
  if (hero.number(施毒) >= master_of_poisons) second_pair_of_hands();
  else one_pair_too_few();
  notice1("完成【飞狐外传】梦幻剧情！");
}

static constexpr Chapter chapters[] = {{a_field}, {two_eyes}, {a_cup}, {two_hands}};
SCENE("天书_飞狐外传") { dream({1, 胡斐, chapters}); }
