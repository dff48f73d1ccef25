// 少林, for whoever has left the arhat hall: the three halls he may choose from, and the bronze men at the year's end.
#include "game/sects/year.h"
#include "names/flags.h"

// ---- The choice

namespace {
enum class Hall { 般若堂 = 1, 达摩院, 南少林 };
}  // namespace

static void move_into(Hall hall, Map place) {
  set_story(flag::少林分院, int(hall));  // first: the way back from the great hall goes by it
  goto_map(place);
  if (hall == Hall::南少林) add_day(15);
  dark();
}

static void settle(const char* rank, const char* master, int fame) {
  end_talk();
  add_point(名望, fame);
  hero.set(位阶, rank);
  hero.set(师承, master);
}

SCENE("初入少林-达摩院") {
  move_into(Hall::达摩院, map::达摩院);
  say(空闻, "   坐。桌上这瓶花，别碰。");
  say(空闻, "   院里不说闲话。手怎么动，你就怎么学。");
  say(空闻, "   [03]大金刚掌[02]。当前头是扇门，推开它，别惊了里头的人。");
  settle("达摩院武僧", "空  闻", 50);
  teach_once(art::大金刚掌);
}

SCENE("初入少林-般若堂") {
  move_into(Hall::般若堂, map::般若堂);
  say(澄观, "   等一等，我找找页边……" + full_name() + "！你看，记了就找得着。");
  say(澄观, "   这一架是刀，那一架是剑。地上这一堆，是老衲还没想通的，你绕着走。");
  say(澄观, "   老衲没下过山。书上说出门要带刀、带剑、带一百枚镖，都给你备下了。");
  say(澄观, "   还有一册[03]混元霹雳手谱[02]。前半册我看懂了，后半册叫虫子先看了。");
  settle("般若堂武僧", "澄  观", 50);
  for (const Item thing : {item::大还丹, item::青钢剑, item::戒刀}) give_if_none(thing);
  give_if_none(item::飞镖, 100);
  give_if_none(item::混元霹雳手谱);
}

SCENE("初入少林-南少林") {
  move_into(Hall::南少林, map::南少林);
  say(方证, "   一路辛苦。北边的雪，当真有膝盖深？这里没有雪，只有茶。");
  say(方证, "   剑、刀、枪，各备了一件。[03]五虎断门刀[02]老衲先陪你走一趟，请。");
  settle("南少林武僧", "方  证", 20);
  for (const Item weapon : {item::戒律剑, item::伏魔刀, item::镔铁枪}) give_if_none(weapon);
  teach_once(art::五虎断门刀);
}

static int choose_hall() {
  return ask(
      {"我想入【达摩院】，学习本派绝技", "我想入【般若堂】，学习其他功夫", "我想去福建【南少林】，学习兵器功夫"});
}

SCENE("初入少林-选择") {
  back_to_map(map::大雄宝殿);
  say(玄慈, "   慧伦方才来过，说了十个数，又笑了一下。老衲头回见他笑。三处地方，你想去哪里？");
  int choice = choose_hall();
  if (choice == 3) {
    say(玄慈, "   福建路远，单程[03]十五天[02]。腊月还要赶早回来，进铜人阵。");
    say(玄慈, "   一来一去，少学一个多月。老衲不拦你，只请你再想一遍。");
    choice = choose_hall();
  }
  constexpr const char* halls[] = {"初入少林-达摩院", "初入少林-般若堂", "初入少林-南少林"};
  call(halls[choice - 1]);
}

// ---- 空闻 of 达摩院, who has a flower on his table

static void lessons_of_the_temple() {
  const double teaching = hero.number(门派武功);
  const Art learnt =
      teach(空闻,
            {{art::般若掌, teaching > 5, "   [03]般若掌[02]。掌心是空的。空的，人家才接不住。",
              "   [03]佛法[02]六层，再谈这一掌。眼下教你，你只会拿去打人。"},
             {art::千叶手, get_magicexp(art::大金刚掌) >= 502, "   [03]千叶手[02]。别数有几只。要数，回罗汉堂数去。",
              "   你的[03]大金刚掌[02]太响。推满五百零二回门，再来。"},
             {art::无相劫指, teaching > 9, "", "   末一样，[03]佛法[02]要十层。去藏经阁罢。花我自己浇。"}},
            "   院里教的，都在你手上了。别的，要从我手里赢。");
  if (learnt == art::千叶手) set_magicexp(art::千叶手, 140);
  if (learnt == art::无相劫指) say(空闻, "   方才那一指，看见没有？没看见。那就对了。");
}

// The finger arts are for whoever wins them, and is welcome.
static void what_is_won() {
  const double fond = get_love(空闻);
  if (fond >= 50 && get_magic(art::拈花指) == 0) {
    say(空闻, "   花还在瓶里，你赢了。[03]拈花指[02]，就是这样拿的。");
    learnmagic(art::拈花指);
  } else if (fond >= 70 && get_magic(art::多罗叶指) == 0) {
    say(空闻, "   花给过你了，叶子也拿去。[03]多罗叶指[02]，落下来要轻。");
    learnmagic(art::多罗叶指);
  } else {
    say(空闻, "   嗯。瓶子没晃。");
  }
}

SCENE("初入少林-空闻") {
  say_one_of(空闻, {"   轻些。花刚开。", "   坐。别挡着光。", "   来了。今日换过水了。"});
  const int choice = ask({"请师父传授武功", "向师父请教武功", "挑战达摩院首座", "没什么事情，向师父请安"});
  if (choice == 1) lessons_of_the_temple();
  if (choice == 2)
    spar(空闻, {.before = {"   出手。当心瓶子。", "   花今日要谢。快些。", "   窗关上。风也算帮手。"},
                .lost = {"   落了一瓣。捡起来。", "   你看花了。看我。", "   水溅出来了，去换一瓶。"},
                .share = 0.1,
                .gain = 2,
                .loss = -2,
                .prize = what_is_won});
  if (choice == 3)
    challenge(空闻, {.rank = "达摩院首座",
                     .journal = "成为少林寺【达摩院首座】！",
                     .difficulty = 120,
                     .fame = 170,
                     .held = "   首座是你。花也归你浇。",
                     .before = "   这把椅子，坐上去就不能动气。先看你动不动。",
                     .won = "   椅子归你。朝南，有太阳。",
                     .lost = "   你动气了。花都看出来了。",
                     .prize = [] {
                       say(空闻, "   手伸平。[03]须弥山掌[02]，我只传坐这把椅子的人。");
                       teach_once(art::须弥山掌);
                     }});
}

// ---- 澄观 of 般若堂, who has read about everything

static void lessons_from_books() {
  struct Lesson {
    Art art;
    Item book;  // he gives it instead, and the hero studies it by himself
    int level, trains;
    double proficiency;
    const char *too_early, *teaches;
  };
  const Lesson lessons[] = {
      {art::漫天花雨, item::漫天花雨手册, 30, 暗器, 0,
       "   架子高，这本要踩到梯子第[03]三十级[02]。你的功夫还没爬到那儿，我先替你扶着。",
       "   [03]漫天花雨手册[02]。我照着撒过一把，全撒在自己身上。你手稳，你来。"},
      {art::狂风刀法, item::狂风刀谱, 35, 耍刀, 0,
       "   刀谱再往上，第[03]三十五级[02]。昨日我爬到一半，想起一件事，又下来记了。",
       "   [03]狂风刀谱[02]。有一回叫风吹散了，是我重装的。若练着不通，你倒过来翻。"},
      {art::鹰爪功,
       {},
       40,
       弹指,
       416,
       "   鹰爪功在第[03]四十级[02]。鹰倒不用梯子，可鹰没读过这本。",
       "   [03]鹰爪功[02]。我养过一只鹰来对图，它的爪子和图上不一样。我把图改了。"},
      {art::落英神剑掌,
       {},
       45,
       拳掌,
       352,
       "   这一路在梯子顶，第[03]四十五级[02]。我夹了张纸条，写着你的名字，丢不了。",
       "   [03]落英神剑掌[02]。有位客人使过一回，我躲在柱子后头画的。左边袖子没画完。"},
  };
  for (const auto& [art, book, level, trains, proficiency, too_early, teaches] : lessons) {
    if (get_magic(art) > 0 || (book.code && get_item(book) > 0)) continue;
    if (hero.number(等级) < level) return say(澄观, too_early);
    say(澄观, teaches);
    add_point(trains, 10);
    if (book.code) return add_item(book, 1);
    learnmagic(art);
    return set_magicexp(art, proficiency);
  }
  say(澄观, "   没有了，架上的你都学过了。等一等，我再找找。");
  say(澄观, "   真没有了。你将来下山，见了书上没有的，写信告诉我，好不好？");
}

SCENE("初入少林-澄观") {
  say_one_of(澄观, {"   等我看完这一行。……好了，请说。", "   " + given_name() + "！你来得巧，这一页我看了三天。",
                    "   请坐。椅子上的书，搬到那摞书上头就好。"});
  const int choice = ask({"请师父传授武功", "向师父请教武功", "挑战般若堂首座", "没什么事情，向师父请安"});
  if (choice == 1) lessons_from_books();
  if (choice == 2)
    spar(澄观,
         {.before = {"   请。你先出手，我查一查是哪家的。", "   等一等，我把袖子里的书放下。好了。还有一本。好了。",
                     "   书上说，比武要先看天。我看过了，天在。"},
          .won = {"   咦，这一招书上没有！慢着，慢着，让我画下来。", "   我输在第几页？不对，第几招？",
                  "   你打得比图上好看。图上那个人没有脸。"},
          .lost = {"   书上写着，到这里要打下去，我就打下去了。疼么？我去查查怎么治。",
                   "   对不住，翻得太快，多打了一页。", "   先别起来！你倒的样子，同第四百一十二页一模一样。"},
          .share = 0.01,
          .gain = 2,
          .loss = -2});
  if (choice == 3)
    challenge(澄观, {.rank = "般若堂首座",
                     .journal = "成为少林寺【般若堂首座】！",
                     .difficulty = 100,
                     .fame = 170,
                     .held = "   首座就是你呀。书架的钥匙也在你那里，我正想借。",
                     .before = "   当首座要比武的，书上有。容我先把书搬远些，别踩着了。",
                     .won = "   " + given_name() + "，你赢了！照书上该是我赢的。[03]金刚不坏体[02]教给你，书我来改。",
                     .lost = "   我赢了？那钥匙还得我管。唉，我老是找不着它。",
                     .prize = [] { teach_once(art::金刚不坏体); }});
}

// ---- 方证 of the southern temple, a host by the sea

static void lessons_with_weapons() {
  struct Lesson {
    Art art;
    int level, trains;
    const char *too_early, *teaches;
  };
  const Lesson lessons[] = {
      {art::达摩剑法, 30, 御剑, "   从码头上来的石阶，你的功夫还没走到[03]三十级[02]。剑在那里等你，请慢慢走。",
       "   [03]达摩剑法[02]，收剑比出剑多。客人走了还肯再来，才算使对了。"},
      {art::燃木刀法, 35, 耍刀, "   刀搁在[03]三十五级[02]石阶上。石头潮，请走稳些。",
       "   [03]燃木刀法[02]，要劈得木头冒烟。这里的木头潮，能点着，到了北边就够用。"},
      {art::伏魔杖法, 40, 舞棍, "   禅杖太重，抬到[03]四十级[02]石阶就抬不动了。请你自己上去取。",
       "   [03]伏魔杖法[02]。老衲使了一辈子，没遇见过魔。倒是赶过几回野猪。"},
  };
  for (const auto& [art, level, trains, too_early, teaches] : lessons) {
    if (get_magic(art) > 0) continue;
    if (hero.number(等级) < level) return say(方证, too_early);
    add_point(trains, 10);
    learnmagic(art);
    return say(方证, teaches);
  }
  say(方证, "   剑、刀、杖，都请你带走了。老衲这里只剩茶，天天有。");
}

static void ask_to_instruct_the_monks() {
  constexpr const char* instructor = "南少林武僧教头";
  if (hero[位阶] != instructor) say(方证, "   教头么？这里三十二个武僧，都是打鱼人家的孩子，网撒得好，拳打得像撒网。");
  challenge(方证, {.rank = instructor,
                   .journal = "成为【南少林武僧教头】,得【南少林第一武僧】称号！",
                   .difficulty = 120,
                   .fame = 200,
                   .held = "   教头已经是你了。孩子们在滩上等着，请。",
                   .before = "   要教他们，先请赐教老衲。钟声一响便停。",
                   .won = "   好！撞钟，叫孩子们都来见过教头。北边若有人问起，就说南边有人了。",
                   .lost = "   钟响了。教头还是老衲兼着，请改日再来。",
                   .prize = [] { set_CH("南少林第一武僧"); }});
}

static void retreat_by_the_sea() {
  end_talk();
  be_alone_for_ten_days(experience_of_ten_days());
  back_to_map();
}

SCENE("初入少林-方证") {
  say_one_of(方证, {"   " + given_name() + "，请坐。茶刚沏上。", "   请进。今日潮退得早，滩上清静。",
                    "   " + given_name() + "来了。北边可有信来？"});
  const int choice =
      ask({"请师父传授武功", "向师父请教武功", "挑战南少林武僧教头", "【闭关】十天", "没什么事情，向师父请安"});
  if (choice == 1) lessons_with_weapons();
  if (choice == 2)
    spar(方证, {.before = {"   请。老衲站下风，沙子吹不着你。", "   请。离涨潮还有半个时辰，滩上宽。",
                           "   茶刚泡上，打完正好不烫。"},
                .won = {"   是你赢了。北边的师兄要是在，老衲就请他看看。", "   请你再使一遍，孩子们方才没看清。",
                        "   好。沙上两行脚印，深的那行是老衲的。"},
                .lost = {"   沙地软，不怪你。请起来，喝口茶再打。", "   是老衲占了地利。这片滩，走了四十一年。",
                         "   裤脚湿了罢？晒一晒便好，这里日头长。"},
                .share = 0.03});
  if (choice == 3) ask_to_instruct_the_monks();
  if (choice == 4) retreat_by_the_sea();
}

SCENE("初入少林-出南少林") {
  say(方证, "   腊月了。北边的铜人阵不等人，船已经请在码头上。");
  say(方证, "   药和抄本带着路上用。到了，替老衲看看雪有多厚。");
  end_talk();
  for (const Item gift : {item::少林绝技抄本, item::大还丹, item::小还丹}) give_if_none(gift);
  dark();
  set_alltime(1, 12, 15, 1, 1);
  goto_map(map::大雄宝殿);
}

// ---- The bronze men, and the farewell

static bool through_the_bronze_men() {
  struct Rank {
    std::vector<Person> men;
    double difficulty;
  };
  // One of them is of wood, painted over.
  const Rank ranks[] = {
      {{铜人}, 60}, {{木人己, 铜人甲, 铜人乙}, 80}, {{木人己, 铜人甲, 铜人乙, 铜人丙, 铜人丁, 铜人戊}, 80}};
  for (const auto& [men, difficulty] : ranks) {
    scene("铜人阵", 15, 39);
    add_hour(1);
    if (!fight({.enemies = men, .difficulty = difficulty, .may_flee = true})) return false;
  }
  return true;
}

SCENE("初入少林-出师") {
  back_to_map(map::大雄宝殿);
  say(玄慈, "   一年到了，[03]铜人阵[02]的门开着。打穿它的人，可以带走[03]易筋经[02]。");
  end_talk();
  if (through_the_bronze_men()) {
    back_to_map(map::大雄宝殿);
    say(玄慈, "   阵后那口钟，多年没人敲响过了。[03]易筋经[02]你拿去。它救过人，也害过人，都不怪它。");
    give_if_none(item::易筋经);
    rest();
  } else {
    say(玄慈, "   肩膀疼罢？不打紧。明日铜人也要送去敲平。");
  }
  say(玄慈, "   一年满了，你可以下山。慧伦在门外，说要数着你走下去。");
  say(玄慈, "   去罢。山下若有人问起老衲……没有人问，也好。");
  graduate();
}
