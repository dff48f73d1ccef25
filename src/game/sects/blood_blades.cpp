// 血刀门: a merry old murderer, a pupil who shares nothing, and a girl in the ice who has to be talked round.
#include <algorithm>

#include "game/party/party.h"
#include "game/sects/year.h"
#include "names/fields.h"
#include "names/flags.h"
#include "runtime/random.h"

// The flag of the outing to the snow mountain.
// How the outing from the snow stands.
constexpr int never_out = 0, on_the_way = 1, won_him = 2, lost_him = 3, learnt_from_him = 4;

// ---- The first day

SCENE("初入血刀门") {
  back_to_map(map::老祖石洞);
  say(血刀老祖, "   " + full_name() + "，到家了！住[03]一年[02]，一年后你不是会杀人，就是会挨饿。");
  say(血刀老祖, "   那是你师兄宝象。他头一天来，哭了半宿，说是风大。");
  say(宝象, "   就是风大！[他]睡哪儿？火边那块皮子是我的。");
  say(血刀老祖, "   皮子你的，洞口归[他]。去，把那丫头领出来，头一门功课就是她！");
  say(宝象, "   领来了。三天没吃，拿羊腿砸我。砸过我的，就是我的，我吃了。");
  say(水笙, "   别碰我。……是你。林子里那一声“人在这边”，我记得。");
  say(血刀老祖,
      "   记着你，那就好办！" + full_name() + "，刀只会叫人跪，你拿[03]软言[02]哄，哄到她自己肯跟你走。带回冰洞！");
  say(我, "   师父，弟子先给她送条毯子去。");
  become({Sect::血刀门, "血刀门弟子", "血刀老祖"});
  set_note("拜入血刀门下，一年之后再重出江湖");
  end_talk();
  back_to_map(map::雪谷营地);
  say(宝象, "   这门[03]血刀心法[02]我练了十年，是我的。师父说借你，就借你。站好，头朝下。");
  say(我, "   多谢师兄。师兄，你怎么站在天上？");
  teach_once(art::血刀心法);
  end_talk();
}

// ---- 宝象, the senior, to whom everything belongs

static void lessons() {
  teach(宝象,
        {{art::六合刀法, get_magic_lv(art::血刀心法) == 5,
          "   [03]六合刀法[02]。前后左右上下，六面都是我的。今日分你一面，剩下的自己抢。",
          "   我那门[03]血刀心法[02]没到顶。修为是你自己的，你倒舍不得往里添！"},
         {art::五虎断门刀, get_magic(art::六合刀法) >= 10,
          "   [03]五虎断门刀[02]的谱子，死人怀里拿的，拿了便归我。你看可以，别折角。",
          "   [03]六合刀法[02]使满十成再来。借走的没用完，又来借！"},
         {art::血刀刀法, get_magic(art::五虎断门刀) >= 10,
          "   [03]血刀刀法[02]是师父的。师父睡着了，这会儿算我的。小声些，跟着我削。",
          "   [03]五虎断门刀[02]还没满十成。我攒了四年的东西，你几天就想搬空？"}},
        "   没了！压箱底的都叫你搬走了。箱子是我的，放下！");
}

SCENE("初入血刀门-宝象") {
  say_one_of(宝象, {"   " + full_name() + "？火边那块皮子别坐。", "   " + full_name() + "，先说要什么。",
                    "   站住，" + full_name() + "。这边的雪是我扫的。"});
  const int choice = ask({"请师兄传授功夫", "与师兄切磋武功", "挑战【血刀大弟子】", "没什么事情，向师兄请安而已"});
  if (choice == 1) lessons();
  if (choice == 2)
    spar(宝象, {.before = {"   行。输的人今晚守火。柴少一根，我都知道。", "   就在这儿打。那边的雪没人踩过，是我的。",
                           "   打！打掉的牙归我。"},
                .won = {"   你踩着我扫的雪打我！这一场不作数，雪是我的。", "   看什么看！这只眼肿了，肿的也归我。",
                        "   这一场是我让给你的。让出去的，下回要还！"},
                .lost = {"   哈，你那份肉归我了，汤你留着。", "   你躺的那块地，从今日起是我的。",
                         "   腰带解下来！太短。你先替我系着。"},
                .ground = 19});
  if (choice == 3)
    challenge(宝象, {.rank = "血刀门大弟子",
                     .journal = "成为【血刀门大弟子】！",
                     .difficulty = 100,
                     .fame = 170,
                     .held = "   大弟子都归你了，还来？皮子不给！",
                     .before = "   大弟子是我的，我当了十五年。你来拿，我看你用哪只手。",
                     .won = "   " + hero[名].text() +
                            "，拿去，都拿去。这门[03]血影身法[02]也是大弟子的，我不稀罕！跑得快罢了！",
                     .lost = "   拿不动罢？把手收好，明天还得给我劈柴。",
                     .prize = [] { teach_once(art::血影身法); },
                     .ground = 19});
}

// ---- 水笙, who has her back to the hero

constexpr double willing = 70, fond = 90;

// She thaws by the month, and strikes more lightly.
constexpr struct {
  double below;  // of her favour
  const char *greeting, *asks_for_a_sword, *is_sorry;
} moods[] = {
    {40, "，出去。", "   剑。开了刃的那把。你站好。", "   ……你流血了。对不住你这件衣裳。"},
    {60, "。东西放门口。", "   给我一把剑，木的也行。你若真觉得对不住，就站着别躲。",
     "   你真没躲……对不住。剑拿走，我手在抖。"},
    {willing, "？我听见脚步了。外头还下不下雪？", "   剑呢？我想好了，这回砍左边。",
     "   你怎么又不躲？……对不住。手给我，我不是要看你，我看伤口。"},
    {80, "，你袖子结冰了。站火边去，我不看你。", "   剑给我。你躲一下也行，我不说你。",
     "   我收了三分力，还是见了血……药在毯子底下，自己敷。"},
    {fond, "。门没拴，你进来说。", "   今天只砍袖子。你站稳，别笑。", "   袖子破了，怪我。脱下来，我缝。你先转过去。"},
    {101, "，你今天来晚了。……我没数时辰。", "   还比？那你让我三招，我也让你三招。",
     "   疼不疼？剑收了罢。火上有汤，喝了再走。"}};

static const auto& her_mood() {
  return *std::ranges::find_if(moods, [love = get_love(水笙)](const auto& mood) { return love < mood.below; });
}

static void talk_her_round() {
  if (get_love(水笙) >= fond) return say(水笙, "   说过了，我跟你走。你还要听几遍？……转过去。");
  if (get_love(水笙) >= willing) return say(水笙, "   话说够了，我跟你走。可那口气还堵着，你带剑没有？");
  say_one_of(我,
             {"   水姑娘，毯子晒过了。我不进来，搁在这儿。", "   水姑娘，雪停了，从洞口看得见南边。你要不要看一眼？",
              "   水姑娘，林子里那回，是我怕死。我每天想起来一遍。",
              "   水姑娘，你的马我喂过了。它不吃我手里的，我放地上，它才吃。"});
  const double skill = hero.number(门派武功);
  if (random(1, 100) >= 2 * skill)
    return skill < 5 ? say_one_of(水笙, {"   背书似的。谁教你的，叫他再教你几个月。",
                                         "   你一哄人，耳朵就红。回去练熟了再来。", "   你自己都不信，还说给我听？"})
                     : say_one_of(水笙, {"   这话是谁教你的？拿回去，还给他。", "   你说完了？风还没说完。", "   ……",
                                         "   我在听雪，没听你。"});
  add_love(水笙, 3);
  if (get_love(水笙) >= willing) return say(水笙, "   好。我跟你走。跟的是你，不是这扇门外头的人。");
  say_one_of(水笙, {"   毯子留下。你走。……明天雪大，别来太早。", "   马吃了多少？它爱吃豆子，不要黑豆。",
                    "   你站得太远，话都叫风吹走了。近一步。就一步。"});
}

// Whoever lets her win is forgiven a little. Her blows are so light that losing a bout to her would take half an hour:
// he may as well stand still.
static void give_her_a_sword() {
  const auto& mood = her_mood();
  say(水笙, mood.asks_for_a_sword);
  hero.set(生命值, hero[生命上限]);
  const bool stands_still = ask({"剑给你，我不躲", "那我也拔剑"}) == 1;
  if (stands_still) hero.set(生命值, 1);
  if (!stands_still && fight({.enemies = {水笙}, .difficulty = 1e-20, .background = 19})) {
    say(水笙, "   你到底还是要赢。跟他们一样。把剑拿走。");
    add_love(水笙, -50);
  } else {
    add_love(水笙, 3);
    add_time(4);
    say(水笙, mood.is_sorry);
  }
  end_talk();
  back_to_map();
}

SCENE("初入血刀门-水笙") {
  say(水笙, "   " + full_name() + her_mood().greeting);
  const int choice = ask({"使用【软言】", "切磋武功", "没什么事情，路过而已"});
  if (choice == 1) talk_her_round();
  if (choice == 2) give_her_a_sword();
}

// ---- 狄云, whom the master brought home from the snow mountain

static void read_his_book_together() {
  constexpr double quick_witted = 80;
  say(狄云, "   师父教的。使完就躺下，他说躺下才看得见天。这本册子是垫剑用的，你识字，你看看。");
  dark();
  if (hero.number(悟性) >= quick_witted) {
    say(我, "   狄大哥！册子掉雪里，湿出字来了。不是躺尸，是[03]唐诗[02]，一招一句，句句都有名目。");
    give_if_none(item::唐诗选辑);
    teach_once(art::连城剑法);
    say(狄云, "   师父口音重，是我听岔了。你替我认了字，这背心你穿，书你也拿着。一位大哥给我的，都暖和。");
    give_if_none(item::温玉背心);
    give_if_none(item::神照经);
  } else {
    say(我, "   我照着练了一夜，狄大哥，旁的没学会，躺是躺得很像了。册子借我带着，慢慢看。");
    give_if_none(item::唐诗选辑);
    teach_once(art::躺尸剑法);
  }
  set_story(flag::雪谷外出, learnt_from_him);
}

SCENE("初入血刀门-狄云") {
  say_one_of(狄云, {"   " + full_name() + "，吃过没有？我留了半块饼。", "   " + full_name() + "，坐草上，冰上凉。"});
  if (ask({"关于【躺尸剑法】", "没什么事情，路过而已"}) == 2) return;
  say(我, "   狄大哥，你那路剑，怎么取了[03]躺尸[02]这么个名字？");
  if (get_love(水笙) < fond)
    return say(狄云, "   我也说不上来。水姑娘识字，我想等她一道看。她……还没全信你，你再等等她。");
  if (get_story(flag::雪谷外出) != won_him) return say(狄云, "   你都会了，比我使得齐整。我去扫雪，你歇着。");
  read_his_book_together();
}

// ---- 血刀老祖, the master

static std::string praise_of_soft_words() {
  const double skill = hero.number(门派武功);
  if (skill < 4) return "   [03]软言[02]！五天学会哄别人，十五天学会哄自己。好徒儿，你要哪样？";
  if (skill < 7) return "   昨日你夸宝象手白，他洗了三回！[03]软言[02]有点意思了。五天，还是十五天？";
  if (skill < 10) return "   如今你一开口，老祖得先摸摸钱袋。好！接着练，五天还是十五天？";
  return "   没得教了！你就坐这儿，拿[03]软言[02]哄老祖高兴。哄五天，还是十五天？";
}

static void learn_soft_words() {
  say(血刀老祖, praise_of_soft_words());
  const int choice =
      ask({"弟子打算学习【软言】【五天】", "弟子打算学习【软言】【十五天】", "弟子是专程来给师父请安的"});
  if (choice < 3) study(choice == 1 ? 5 : 15, 血刀老祖);
}

// What speaks against an outing, if anything does.
static std::string why_not() {
  if (get_story(flag::雪谷外出) != never_out) return "   又出去？上回那双靴子还没烤干。等老祖再想吃外头的羊。";
  if (get_love(水笙) < 80) return "   那丫头还拿后背对着你，带出去半路就跑。话哄不动了，就叫她砍两剑出出气！";
  if (hero.number(门派武功) < 8) return "   你的[03]软言[02]还不到八成，说个谎，耳朵先红。";
  if (get_love(血刀老祖) < 80) return "   出去？老祖的酒谁温，靴子谁烤？先把老祖哄高兴了。";
  return "";
}

static void go_on_an_outing() {
  if (const std::string reason = why_not(); !reason.empty()) {
    say(血刀老祖, reason);
    end_talk();
    return back_to_map();
  }
  set_story(flag::雪谷外出, on_the_way);
  say(血刀老祖, "   闷了？老祖也闷了。北边雪岭上有个教剑的老头，听说徒弟傻得招人疼。带上那丫头，瞧瞧去！");
  dark();
  say(我, "   水姑娘，出来走走。你骑马，我牵着。");
  say(水笙, "   他走前头，我就去。你牵慢些，这匹怕冰。");
  say(血刀老祖, "   嘿，使唤起老祖来了。好，有出息，再养两年就会杀人。");
  end_talk();
  call("初入血刀门-狄云之连城剑法");
}

SCENE("初入血刀门-狄云之连城剑法") {
  scene("大雪山", 110, 1);
  rest();  // he may come from a bout with her, and there is no second outing
  say(戚芳, "   师哥，爹又在雪地里量步子了。今日量了几遍？");
  say(狄云, "   七遍。师父说开春在这儿种菜，地要量准。");
  say(戚长发, "   有人来了，别说量地！这位大师，小老儿种地的，没什么好施舍。");
  say(血刀老祖, "   老祖不化缘！老祖要你这徒弟。傻得真好，我家里尽是机灵的，睡觉都得睁只眼。");
  say(狄云, "   大师，我吃得多。");
  say(戚长发, "   他笨得很，教什么歪什么……大师打算出多少？");
  say(戚芳, "   爹！");
  say(血刀老祖, "   哈哈，卖得比老祖还快！不出钱，打一架。你赢了我走，我赢了他走。");
  say(狄云, "   师父是在试我。师父你打，我不走，我给你拿着烟袋。");
  say(戚长发, "   好徒弟。站远些，脚别踩那块石头。");
  const bool won = fight({.enemies = {戚长发},
                          .allies = {水笙},
                          .difficulty = 50,
                          .background = 20,
                          .mode = Mode::with_those_chosen,
                          .may_flee = true});
  set_story(flag::雪谷外出, won ? won_him : lost_him);
  say(血刀老祖, won ? "   老头拽着闺女就跑，单单忘了徒弟！傻小子，烟袋扔了，跟老祖回家，管饭。"
                    : "   晦气，这老头剑上会拐弯！走走走，今日的事，谁说出去我吃谁。");
  back_to_map(map::藏边雪谷);
}

SCENE("初入血刀门-血刀老祖") {
  say_one_of(血刀老祖, {"   " + full_name() + "，好徒儿！今日骗着谁没有？",
                        "   是" + full_name() + "啊。进来，血擦擦，那是羊的。",
                        "   " + full_name() + "！来得正好，老祖正闲得想杀人。"});
  const int choice = ask({"学习【软言】", "请师父带徒儿去外面历练一番", "没什么事情，向师父请安而已"});
  if (choice == 1) learn_soft_words();
  if (choice == 2) go_on_an_outing();
}

// ---- The farewell

static bool they_come_along() {
  const Value episode = get_story(flag::雪谷外出);
  return (episode == won_him || episode == learnt_from_him) && hero.number(门派武功) >= 10 &&
         get_love(血刀老祖) >= fond && get_love(水笙) >= fond;
}

static void leave_together() {
  constexpr int well_known = 396;
  say(血刀老祖, "   洞口那两个等你半天了，当老祖瞎？这本[03]血刀经[02]带着。别叫那丫头瞧见里头的画。");
  give_if_none(item::血刀经);
  say(水笙, "   " + full_name() + "，马牵出来了。两匹。左边那匹等你，豆子喂过了。");
  say(狄云, "   " + full_name() + "，我也走。我走着就行，我认得路，认得一半。");
  say(血刀老祖, "   走，都走！来的时候一个哭一个骂，走的时候一个都不回头。这才是我教出来的。");
  for (const Person who : {水笙, 狄云}) master(who, 1, art::连城剑法, well_known);
  join(狄云);
  join(水笙);
}

SCENE("初入血刀门-出师") {
  back_to_map(map::老祖石洞);
  say(血刀老祖, "   一年了，好徒儿！下山去罢。叫人逮住了，报你师兄的名字，他名字响。");
  if (they_come_along()) leave_together();
  say(我, "   师父，您的靴子补好了，在火边。火边那块皮子，我没动。");
  graduate();
}
