// The nine sects where a hero may have grown up. Whoever did is let in, and finds his master with something to give.
#include <algorithm>

#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "game/minigames/minigames.h"
#include "game/towns/visit.h"
#include "names/arts.h"
#include "names/fields.h"
#include "names/flags.h"

// ---- What some masters ask, and what they teach whoever beats them

static void tide_for_the_clever() {
  if (get_magic(art::碧海潮生曲) > 0) return;
  if (hero.number(悟性) < 100) return say(黄药师, "   有支曲子，本想给你。你的悟性，还听不懂。");
  say(黄药师, "   [03]碧海潮生曲[02]。听到第三遍还站着，便算会了。");
  learnmagic(art::碧海潮生曲);
}

static void blood_for_the_wicked() {
  if (get_magic(art::化血刀法) > 0 || get_magic(art::血海魔功) > 0) return;
  if (hero.number(善恶) >= -90) return say(血刀老祖, "   可惜你还不够坏！下山多干几件缺德事，老祖有好东西给你。");
  say(血刀老祖, "   够坏了！[03]化血刀法[02]，[03]血海魔功[02]，都给你。往后睡觉，老祖得锁门了。");
  learnmagic(art::化血刀法);
  learnmagic(art::血海魔功);
}

static void circles_for_the_upright() {
  const double honour = hero.number(善恶);
  if (honour >= 80 && get_magicexp(art::太极拳) == 0) {
    say(宋远桥, "   师父叫我等你心正了再教。这路[03]太极拳[02]，急不来，我陪你推。");
    return learnmagic(art::太极拳);
  }
  if (honour < 100 || get_magic(art::太极剑) > 0) return say(宋远桥, "   好。师父听了会高兴，多半只说一句好。");
  say(宋远桥, "   这路[03]太极剑[02]，我们七个里头，师父只教过两个。架上那口剑，他叫你用。");
  learnmagic(art::太极剑);
  give_if_none(item::真武剑);
}

static void light_for_her_own() {
  if (hero[位阶] != "峨嵋亲传弟子") return say(灭绝师太, "   不够。再练。");
  if (get_magic(art::倚天剑法) > 0 || get_magic(art::佛光普照) > 0) return;
  if (hero.number(善恶) <= 90) return say(灭绝师太, "   你在山下做过什么，自己清楚。不传。");
  say(灭绝师太, "   你行得正。[03]倚天剑法[02]，[03]佛光普照[02]，今日传你。");
  learnmagic(art::倚天剑法);
  learnmagic(art::佛光普照);
}

static void stars_for_the_first() {
  if (get_magic(art::飞星术) > 0) return;
  if (misc[F::星宿弟子] != 1) return say(丁春秋, "   可惜。你若是老夫的首徒，袖子里还有一手给你。");
  say(丁春秋, "   首徒该有首徒的本事。[03]飞星术[02]。学会了，别在老夫背后练。");
  learnmagic(art::飞星术);
}

constexpr Item five_poisons[] = {item::蝮蛇, item::蝎子, item::蜈蚣, item::蜘蛛, item::蟾蜍};
constexpr int of_each = 49;
static bool has_the_poisons() {
  say(丁春秋, "   要练这一招，得有[03]蝮蛇、蝎子、蜈蚣、蜘蛛、蟾蜍[02]，各四十九只，都要活的。");
  return std::ranges::all_of(five_poisons, [](Item poison) { return get_item(poison) >= of_each; });
}
static void use_up_the_poisons() {
  for (const Item poison : five_poisons) add_item(poison, -of_each);
}

// In the grey robe of those who sweep there, one comes to the library and not to its abbot.
static bool slips_into_the_library() {
  if (hero[外衣] != Value(item::灰布僧衣.record())) return false;
  dark();
  add_hour(3);
  藏经阁寻宝();
  return true;
}

// ---- The sects

static const Host sects[] = {
    {.name = "全真教",
     .number = 1,
     .conquered = flag::征服全真教,
     .paid = 全真进贡,
     .gate = {.view = 1023,
              .guard = 鹿清笃,
              .asks = "   这里是重阳宫。有事快说，要开饭了。",
              .pupils = alike(全真弟子甲, 6),
              .spars = "   比划？师弟们，你们上。我看着，看人我最在行。",
              .beaten = "   停，停！你这身手，斋堂里该给你添双筷子。",
              .beats = "   起来起来，别躺那级台阶。那是我吃饭的地方。",
              .defence = {{甄志炳, 赵志敬, 全真弟子丙, 全真弟子丁, 全真弟子戊, 全真弟子己}, 100},
              .scoffs = "   就凭你，收服全真教？师父！师叔！都出来，有人说梦话！",
              .fetches = "   你等着！我去叫师祖。……我真去叫了啊。"},
     .disguise = {.worn = item::全真道袍,
                  .passes = "   这位师兄面生，袍子倒是熟的。师祖在大殿，进去罢。",
                  .caught = "   全真的袍子都没有一件，也敢冒充？你是来害师祖的！",
                  .gift = item::先天功谱},
     .master = {.people = {丘处机},
                .hall = {map::重阳宫大殿},
                .challenges = "   门口躺着的，都是你打的？好！贫道数到三！三！",
                .yields = "   贫道输了！认！全真教奉你做[03]太上掌门[02]，徒子徒孙你别为难，要骂骂贫道！",
                .gives = "   %拿去！揣好，别叫清笃瞧见，他什么都往嘴里放！",
                .gift = item::重阳养生丹,
                .pays = "   太上掌门！这月香火钱，%两！贫道数过了，你再数一遍！",
                .greets = "   太上掌门来了！坐！吃饭没有？"},
     .home = {.sect = Sect::全真,
              .brother = 鹿清笃,
              .welcomes = "   [师弟]回来了？师祖在大殿，直接去罢。",
              .hall = map::重阳宫大殿,
              .asks = "！站着做什么！坐！什么事！",
              .elders = {丘处机, 王重阳, 周伯通, 赵志敬, 甄志炳, 鹿清笃},
              .offers = {insight("参悟【天罡北斗七星阵】",
                                 {.art = art::天罡北斗七星阵,
                                  .begins = "   人都叫齐了，按北斗站好！连我师父都肯下来！你带人来破！",
                                  .accepts = "   那我站哪颗星？站中间？明白了。",
                                  .grasps = "   打散一颗，旁边那颗就挪过来。原来这阵是活的。"}),
                         insight("参悟【七星点灯】", {.art = art::七星点灯,
                                                      .begins = "   殿上点着灯。你一个人进来，灯不许灭，人不许倒！",
                                                      .grasps = "   灯没灭。我这一掌绕开火苗的时候，忽然就懂了。"}),
                         cultivation()},
              .knows = "   你都会了还来问！拿贫道寻开心？",
              .fails = "   差得远！也没那么远！吃了饭再来！",
              .accuses = "   你要当家？哪一派叫你来的！贫道收徒弟，收了个探子！"}},

    {.name = "少林寺",
     .number = 2,
     .conquered = flag::征服少林寺,
     .paid = 少林进贡,
     .gate = {.view = 135,
              .guard = 少林武僧,
              .asks = "   [施主]留步。进香，还是比武？",
              .pupils = alike(少林武僧甲, 6),
              .spars = "   寺里的规矩，六人一阵。[施主]莫怪，不是欺你一个。",
              .beaten = "   [施主]好功夫。方才第三步，小僧踏早了，回去练。",
              .beats = "   扶[施主]起来的这位师弟，方才下手最重。他今夜要睡不着了。",
              .defence = {{澄观, 成昆, 空闻, 慧伦, 少林武僧, 少林武僧甲}, 100},
              .scoffs = "   每年都有人这样说，山门为此换过七回。几位师叔，请。",
              .fetches = "   [施主]稍候。小僧去请方丈，他走路慢。"},
     .disguise = {.answer = "(乔装混进少林寺)",
                  .worn = item::罗汉堂僧袍,
                  .passes = "   是罗汉堂的师兄。方丈在殿里，还没歇下。",
                  .slips_in = slips_into_the_library,
                  .caught = "   本寺的僧袍，领口不是这样缝的。[施主]扮作僧人，是要近方丈的身。",
                  .gift_when_caught = item::少林心法},
     .master = {.people = {玄慈},
                .hall = {map::大雄宝殿},
                .challenges = "   阶上的血，有弟子的，也有[施主]的。老衲都要擦。",
                .yields = "   够了。少林上下，奉[施主]为[03]太上掌门[02]。只求一件，卯时的钟照旧敲。",
                .gives = "   %，请收下。借看过它的人，夜里多半睡不好。",
                .gift = item::少林绝技抄本,
                .pays = "   太上掌门，本月香资%两，请收下。",
                .greets = "   太上掌门来了。今早卯时的钟是老衲敲的，手生，多敲了一下。"},
     .home = {.sect = Sect::少林,
              .brother = 少林武僧,
              .welcomes = "   [师弟]回来了。方丈在大雄宝殿，不用通报。",
              .hall = map::大雄宝殿,
              .asks = "，你回来了。坐下说。",
              .elders = {玄慈, 无名老僧, 渡厄, 渡劫, 渡难, 空闻},
              .offers = {duel({.won = "   善哉。老衲退了半步，别告诉慧伦，他要记数。",
                               .lost = "   山下热闹罢？功夫却是冷清的时候练的。"}),
                         cultivation(),
                         insight("参悟【金刚伏魔阵】",
                                 {.art = art::金刚伏魔阵,
                                  .begins = "   三位师叔在松树下坐了三十一年。你带上朋友，去坐他们对面。",
                                  .accepts = "   弟子这就去。松树下，坐得下这么多人么？",
                                  .grasps = "   三条索子，出手的却只有一个念头。"}),
                         insight("参悟【金刚伏魔圈】",
                                 {.art = art::金刚伏魔圈,
                                  .begins = "   这一回你独自进去。圈子不大，多带一个念头也放不下。",
                                  .grasps = "   我一挣，圈子便紧。不挣了，它倒听我的。"})},
              .knows = "   这个你早会了。是你记性不好，还是老衲记性不好？",
              .fails = "   还悟不到。不急，三位师叔还在坐。",
              .accuses = "   原来你当年上山，便是别派叫来的。那日老衲还叫你倒鞋里的沙。"}},

    {.name = "武当派",
     .number = 3,
     .conquered = flag::征服武当派,
     .paid = 武当进贡,
     .gate = {.view = 1015,
              .guard = 宋青书,
              .asks = "   站那儿说。你师父是谁？",
              .pupils = alike(武当弟子甲, 6),
              .spars = "   用不着我。几位师弟，上。后头那扇窗里是我爹，别丢脸。",
              .beaten = "   还过得去。最后那一招，谁教你的？",
              .beats = "   我爹若问你输给了谁，就说是我。师弟们没意见。",
              .defence = {{俞莲舟, 俞岱岩, 殷梨亭, 宋青书}, 100},
              .scoffs = "   武当听你的？我都还没轮上！几位师叔，劳驾出来一下。",
              .fetches = "   等着，我去请我爹。别跟他说是我先拔的剑。"},
     .disguise = {.worn = item::武当道袍,
                  .passes = "   新来的？道袍穿反了。快进去，我爹在点人。",
                  .caught = "   武当弟子我个个叫得出名字。你叫什么？混进来想害我爹？"},
     .master = {.people = {宋远桥},
                .hall = {map::紫霄殿},
                .challenges = "   几位师弟的伤，我看过了，你手下有分寸。那我也按分寸来。",
                .yields = "   是我输了。武当奉你为[03]太上掌门[02]。师父那里我去说，你别惊动他老人家。",
                .gives = "   这册%，四师弟抄了一冬。翻的时候，手上别沾油。",
                .gift = item::太极心法,
                .pays = "   太上掌门，山下田庄的租子到了，%两。雨水少，比去年薄些。",
                .greets = "   太上掌门来了。这月的已经送过，留下吃晚饭罢。"},
     .home = {.sect = Sect::武当,
              .brother = 宋青书,
              .welcomes = "   [师弟]，是你。我爹在紫霄殿，自己去，路没改。",
              .hall = map::紫霄殿,
              .asks = "，一路辛苦。家里都好，你呢？",
              .elders = {宋远桥, 张三丰, 俞莲舟, 俞岱岩, 殷梨亭, 宋青书},
              .offers = {duel({.lost = "   早课落下了罢？不怪你，从明日补起，我叫你莲舟师叔陪着。",
                               .teaches = circles_for_the_upright}),
                         cultivation(),
                         insight(
                             "参悟【真武七截阵】",
                             {.art = art::真武七截阵,
                              .readiness =
                                  {[] { return get_magic(art::倚天屠龙功) == 10; },
                                   "   [03]倚天屠龙功[02]没有练到头，这阵法看不懂的。师父写它时，两样是一起写的。"},
                              .begins = "   我们兄弟难得凑齐，师父也肯下场。你带人来，我们打慢些。",
                              .accepts = "   师叔们慢些，我可不敢慢。",
                              .grasps = "   一个守着不动，另一个才敢动。我总算看出是哪一个了。"}),
                         insight("参悟【真武太极】", {.art = art::真武太极,
                                                      .begins = "   师父说，这个要你一个人来。他怕你顾着旁人。",
                                                      .grasps = "   太师父越慢，我越跟不上。我也慢下来，倒跟上了。"})},
              .knows = "   这个你会的。想再走一遍，我陪你。",
              .fails = "   没悟出来不要紧。师父当年，也看了许多日子的龟和蛇。",
              .accuses = "   是哪一家叫你来的？说出来，我不怪你。……不说，那便请罢。"}},

    {.name = "峨嵋派",
     .number = 4,
     .conquered = flag::征服峨嵋派,
     .paid = 峨嵋进贡,
     .gate = {.view = 1082,
              .guard = 静玄师太,
              .asks = "   庵里不待外客。有事，贫尼在这里听。",
              .pupils = alike(峨嵋弟子甲, 6),
              .spars = "   叫几个师妹陪你走几招。沾衣即止，不许伤人。",
              .beaten = "   你的剑很稳。师父若问起，贫尼照实说。",
              .beats = "   下山走左边。右边那条路上，有弟子在罚跪。",
              .scoffs = "   师妹们，结阵。这句话，幸好是说给贫尼听的。",
              .fetches = "   在阶下等。师父出来时，别盯着她的剑。"},
     .master = {.people = {灭绝师太, 丁敏君, 周芷若, 纪晓芙},
                .hall = {.background = 291},
                .challenges = "   六个弟子，六处伤。一处一处还。",
                .yields = "   输就是输。峨嵋认你这个[03]太上掌门[02]。谁敢不认，我来罚。",
                .gives = "   %归你。它出过鞘，没出过错。",
                .gift = item::倚天剑,
                .pays = "   太上掌门。本月%两。",
                .greets = "   太上掌门。本月给过了。"},
     .home = {.sect = Sect::峨嵋,
              .brother = 丁敏君,
              .welcomes = "   [师弟]可算回来了。师父在庵里。你在外头的事她都知道，不是我说的。",
              .hall = map::华藏庵,
              .asks = "。站直。何事？",
              .elders = {灭绝师太, 丁敏君, 纪晓芙},
              .offers = {duel({.won = "   好。这一剑，没有私心。",
                               .lost = "   你偷懒了。去跪一炷香。",
                               .teaches = light_for_her_own}),
                         insight("参悟【截手九式】", {.art = art::截手九式,
                                                      .begins = "   一个人来。九式，截的是你的手。",
                                                      .grasps = "   九剑都冲着手腕。难怪师父问人，总问是哪只手。"}),
                         insight("参悟【峨嵋诛仙阵】", {.art = art::峨嵋诛仙阵,
                                                        .begins = "   三人成阵。带你的人来，免得说峨嵋欺你。",
                                                        .accepts = "   弟子遵命。两位师姐，手下留情。",
                                                        .grasps = "   三把剑里，总有一把等着。该防的是那一把。"}),
                         cultivation()},
              .knows = "   学过的，不教第二遍。",
              .fails = "   悟不了。回去抄剑诀，抄到天亮。",
              .accuses = "   奸细。门户，我自己清。",
              .defence = {灭绝师太, 丁敏君, 纪晓芙}}},

    {.name = "丐帮",
     .number = 5,
     .conquered = flag::征服丐帮,
     .paid = 丐帮进贡,
     .gate = {.view = 1076,
              .guard = 丐帮弟子,
              .asks = "   丐帮总舵。赏钱放碗里，有事跟我说。",
              .pupils = alike(丐帮弟子甲, 6),
              .spars = "   打一场行。等等，先让我把碗收了。",
              .beaten = "   好身手！城里谁说你坏话，我替你顶回去。",
              .beats = "   躺这儿不打紧，往里挪挪。你压着的那块地，是老六的。",
              .scoffs = "   你知道丐帮有多少人？我也不知道。弟兄们，别睡了！",
              .fetches = "   你别走啊。几位长老在后头分饭，我去喊。"},
     .disguise = {.worn = item::百衲衣,
                  .passes = "   补丁缝得密，是自己人。长老在里头，进去罢。",
                  .caught = "   要饭的鞋不是这么破的！你扮成叫花子，想害长老！",
                  .defence = {{丐帮弟子, 全冠清, 丐帮弟子丙, 丐帮弟子丁, 丐帮弟子戊, 丐帮弟子己}, 100}},
     .master = {.people = {掌钵长老, 持棒长老, 传功长老, 执法长老, 全冠清},
                .hall = {.background = 116, .music = 4},
                .outside = {.background = 4},
                .challenges = "   娃儿，人家吃饭，你来掀桌子。要得，我们几个老的陪你耍。",
                .yields = "   莫打了，莫打了！丐帮认你当[03]太上掌门[02]，往后讨饭，我们报你的名字。",
                .gives = "   %你拿起走。帮主回来问，我就说是狗叼走的。",
                .gift = item::打狗棒,
                .pays = "   太上掌门来啰！弟兄们这个月讨来%两，都在这儿。",
                .greets = "   太上掌门，今天讨到红烧肉咯！你来晚一步，只剩汤。"},
     .home = {.sect = Sect::丐帮,
              .brother = 全冠清,
              .welcomes = "   [兄弟]回来了？长老在里头。我可没说他们在等你添米。",
              .hall = map::帮主居处,
              .asks = "，娃儿回来啰！啥子事，说嘛。",
              .elders = {掌钵长老, 洪七公, 持棒长老, 传功长老, 执法长老, 全冠清},
              .offers = {insight("参悟【打狗阵】",
                                 {.art = art::打狗阵,
                                  .rank = {[] { return get_story(flag::轩辕台) == 1; },
                                           "   [03]副帮主[02]以上才学得的阵。我教了你，执法长老要打我屁股。"},
                                  .begins = "   帮主都喊回来啰！棒子多，你带几个人来，分到起挨。",
                                  .accepts = "   既是打狗阵，那谁是……哦。",
                                  .grasps = "   往哪边躲，哪边就有一根棒。狗当得久了，也就明白了。"}),
                         insight("参悟【天下无狗】", {.art = art::天下无狗,
                                                      .begins = "   这一招要你一个人来。带了人，你就要回头看人。",
                                                      .grasps = "   四面八方都是棒，原来只有一根。"}),
                         cultivation()},
              .knows = "   你都会咯，还来问我这个老头儿。",
              .fails = "   莫得事。没看懂就多挨几棒，挨到挨到就懂了。",
              .accuses = "   原来你是别个派来卧底的。白吃了我们一年！"}},

    {.name = "星宿派",
     .number = 6,
     .conquered = flag::征服星宿派,
     .paid = 星宿进贡,
     .gate = {.view = 1078,
              .guard = 星宿弟子,
              .asks = "   进门要喊三声老仙圣明。什么事？",
              .pupils = alike(星宿弟子甲, 6),
              .spars = "   比武可以。药先买下，打完再买，要贵一倍。",
              .beaten = "   厉害！比师父……不，师父没来过这儿，我什么也没说。",
              .beats = "   输了也要喊。老仙慈悲，喊三声，那边有人记着。",
              .scoffs = "   收服本派？弟兄们，大声笑！师父在洞里听着呢。",
              .fetches = "   您等等，我去请师父。您若赢了，记得头一个夸您的是我。"},
     .master = {.people = {丁春秋, 摘星子, 出尘子, 天狼子, 狮吼子},
                .hall = {.background = 66},
                .stays_seated = true,
                .challenges = "   外头倒了一片，竟没一个倒下前替老夫喊一声的。你们几个，喊。",
                .yields = "   好，打得好。都愣着做什么？从今日起，夸[03]太上掌门[02]！",
                .gives = "   %孝敬您。夜里若有东西爬出来，别掀被子。",
                .gift = item::神木王鼎,
                .pays = "   太上掌门万寿！这月卖药得了%两，全孝敬您。",
                .greets = "   太上掌门万寿！昨夜夸您夸哑了嗓子，今日容老夫歇一歇。"},
     .home = {.sect = Sect::星宿,
              .brother = 摘星子,
              .welcomes = "   [师弟]，师父在日月洞，进去记得夸。",
              .hall = map::日月洞,
              .asks = "，你要什么？夸完再说。",
              .offers = {duel({.won = "   好功夫，全仗老夫教得好。这句，该你来说。",
                               .lost = "   偷懒了。连求饶都还是去年那几句。",
                               .teaches = stars_for_the_first}),
                         cultivation(),
                         insight("参悟【极乐逍遥】",
                                 {.art = art::极乐逍遥,
                                  .readiness = {has_the_poisons, "   不够数。去抓。咬着了别喊疼，喊老夫的名号。"},
                                  .begins = "   齐了，热闹。都倒进池子里，你跟着下去。",
                                  .costs = use_up_the_poisons,
                                  .grasps = "   浑身发麻，心里倒舒坦。这一招，不能常使。"}),
                         insight("参悟【逍遥毒仙阵】", {.art = art::逍遥毒仙阵,
                                                        .begins = "   老夫带几个徒弟陪你。喊得好听些，他们下手便轻些。",
                                                        .accepts = "   老仙圣明！几位师兄，这么喊，手下能轻几分？",
                                                        .grasps = "   毒是顺着叫好声来的。不张嘴，就不中毒。"})},
              .knows = "   你会了。会了还来问，是想听老夫夸你？",
              .fails = "   没那个力气，就没那个资格。",
              .accuses = "   你是哪家的探子？夸老夫的时候，倒像是真心的。"}},

    {.name = "血刀门",
     .number = 21,
     .conquered = flag::征服血刀门,
     .paid = 血刀门进贡,
     .gate = {.view = 1045,
              .guard = 宝象,
              .asks = "   站住！这条路是我的。你来做什么？",
              .pupils = {宝象},
              .spars = "   打就打！输了，帽子归我，我头冷。",
              .beaten = "   谁哭了！雪迷了眼。帽子……帽子你留着罢。",
              .beats = "   哈，帽子摘下来！咦，还没我这顶暖和。戴回去！",
              .defence = {{宝象, 水笙}, 250},
              .scoffs = "   本门就师父和我，你要征服哪个？丫头，拿剑，站我前头！",
              .fetches = "   我没哭，是眼里化雪。你等着，我叫师父去！"},
     .disguise = {.caught = "   本门就师父和我！你扮的是谁？想害师父？这事轮得到你？", .defence = {{宝象, 水笙}, 100}},
     .master = {.people = {血刀老祖},
                .hall = {map::血刀石殿},
                .challenges = "   哈哈，把我徒儿打哭了。他哭起来难看，你赔老祖的眼睛！",
                .yields = "   够狠！老祖奉你做[03]太上掌门[02]。往后抢来的东西，你挑头一件。",
                .gives = "   %给你！从后往前练。从前往后练的，都埋在那边。",
                .gift = item::血刀经,
                .pays = "   太上掌门！这月抢来%两，有几两还是热的。",
                .greets = "   太上掌门！银子没了，肉还有，吃不吃？"},
     .home = {.sect = Sect::血刀门,
              .brother = 宝象,
              .welcomes = "   [师弟]，师父在里头烤火。你带回来的东西，我挑头一件！",
              .hall = map::藏边雪谷,
              .asks = "！好徒儿！说，又想要什么！",
              .offers = {duel({.won = "   好徒儿，这一刀是真想要老祖的命。舒坦！",
                               .lost = "   软！刀软手软，在山下喝粥喝的罢？",
                               .teaches = blood_for_the_wicked}),
                         insight("参悟【血洗天下】", {.art = art::血洗天下,
                                                      .readiness = {[] { return get_CH("武林霸主"); },
                                                                    "   你又不是[03]武林霸主[02]，也配打听这一招？"},
                                                      .begins = "   霸主，好大的名头！来，拿老祖试刀。",
                                                      .grasps = "   收刀的时候，手还在往前走。师父，您笑什么？"}),
                         insight("参悟【万灵血阵】", {.art = art::万灵血阵,
                                                      .begins = "   叫你的人都上！人多，雪地上才好看。",
                                                      .accepts = "   师父，这几个是我朋友，您使刀背罢。",
                                                      .grasps = "   他追着一个砍，其余的人便都跟着走，阵就成了。"}),
                         cultivation()},
              .knows = "   你不是会么？耍老祖玩？好，有出息！",
              .fails = "   没看懂？老祖当年也没看懂，砍着砍着就懂了！",
              .accuses = "   好哇，卧底卧到老祖怀里来了。没白教你，看刀！"}},

    {.name = "华山派",
     .number = 13,
     .conquered = flag::征服华山派,
     .paid = 华山进贡,
     .gate = {.view = 1022,
              .guard = 华山弟子,
              .asks = "   请了。师父说来者是客，请问何事？",
              .pupils = alike(华山弟子甲, 6),
              .spars = "   请。点到为止，师父在堂上听着动静。",
              .beaten = "   佩服。你别跟师父说，我是头一个倒的。",
              .beats = "   师父交代过，客人输了，要说是平手。方才是平手，您慢走。",
              .defence = {{宁中则, 华山弟子乙, 华山弟子丙, 华山弟子丁, 华山弟子戊, 华山弟子己}, 100},
              .scoffs = "   师父常说以德服人。师娘说，服不了的交给她。师娘！",
              .fetches = "   师娘也……你等着，我去请师父。"},
     .disguise = {.slot = 武器,
                  .worn = item::白龙剑,
                  .passes = "   这把剑原先挂在师父屋里。是师父叫你来的罢，快请。",
                  .caught = "   华山的剑都归我磨，没有你这一把！你冒充本门，要害师父？"},
     .master = {.people = {岳不群},
                .hall = {map::正气堂},
                .challenges = "   弟子们学艺不精，原也怪不得旁人。只是堂上这块匾，岳某还想多挂几年。",
                .yields = "   华山奉你为[03]太上掌门[02]。此事于江湖有益，于华山无损，只盼不必张扬。",
                .gives = "   %，理当奉上。页边的批注是早年所写，不必当真。",
                .gift = item::紫霞秘籍,
                .pays = "   太上掌门，本月%两，一笔一笔都写着，请过目。",
                .greets = "   太上掌门驾临。旁人若问起，岳某只说是故人来喝茶。"},
     .home = {.sect = Sect::华山,
              .brother = 华山弟子,
              .welcomes = "   [师弟]！师父在正气堂，快去罢。",
              .hall = map::正气堂,
              .asks = "，此番回来，所为何事？",
              .elders = {岳不群, 独孤求败, 风清扬, 宁中则, 封不平, 归辛树},
              .offers = {duel({.won = "   华山有你，是华山之福。方才那一剑，不必同旁人说起。",
                               .lost = "   你在外头报的是华山的名字，使出来的却不是华山的剑。"}),
                         cultivation(),
                         insight("参悟【五岳剑阵】",
                                 {.art = art::五岳剑阵,
                                  .rank = {[] { return get_magic(art::五岳剑法) == 10; },
                                           "   [03]五岳剑法[02]未到十成，这阵于你太深。华山等得起，你也该等得起。"},
                                  .begins = "   后山那两位，岳某平日也请不动。今日为你，都来了。",
                                  .accepts = "   这排场！弟子带几个人壮胆，可以罢？",
                                  .grasps = "   各走各的剑路，偏偏没有一把碰着一把。"})},
              .knows = "   你既已通晓，便不必再试。旁人会说你贪多。",
              .fails = "   剑是对的，时候未到。今日之败，不出此堂。",
              .accuses = "   岳某早该想到。你入门那日，答得太好了。是嵩山派来的？"}},

    // 傻姑 has the face of the inn's keeper, who is her sister.
    {.name = "桃花岛",
     .number = 22,
     .conquered = flag::征服桃花岛,
     .paid = 桃花岛进贡,
     .honour = "太上岛主",
     .arrival = [] { scene("桃花岛", 94, 3); },
     .gate = {.guard = 曲菲菲,
              .asks = "   船停歪了。你来玩？",
              .pupils = {},
              .spars = "   不打。我打人没轻重。把你打傻了，岛上就有两个我了。",
              .defence = {{梅超风}, 250},
              .scoffs = "   你要这个岛？你搬得动么？梅姑姑，有人要搬岛！",
              .fetches = "   梅姑姑躺下了。你坐着，我去叫吹箫的爷爷。"},
     .disguise = {.caught = "   你装我？我在这儿呀。这里就我和爷爷。你骗爷爷，你坏。梅姑姑！", .defence = {{梅超风}}},
     .master = {.people = {黄药师, 梅超风},
                .challenges = "   花踩坏两株，人伤了一个。过来。",
                .yields = "   嗯。岛给你，称你一声[03]太上岛主[02]。花归我管。",
                .adds =
                    [] {
                      say(黄药师, "   十颗[03]九花玉露丸[02]。你脸色难看，挡着海了。");
                      add_item(item::九花玉露丸, 10);
                    },
                .pays = "   太上岛主，%两。卖画的钱。",
                .greets = "   太上岛主。脚抬一抬，花。"},
     .home = {.sect = Sect::桃花岛,
              .brother = 曲菲菲,
              .called = "傻  姑",
              .welcomes = "   你是[师弟]。我认得。爷爷在大殿里。",
              .hall = map::桃花岛大殿,
              .asks = "。说。",
              .offers =
                  {duel({.won = "   嗯。没白吃。", .lost = "   懒。落叶都比你利索。", .teaches = tide_for_the_clever}),
                   insight("参悟【落英缤纷】", {.art = art::落英缤纷,
                                                .begins = "   匣子里锁着一朵花。打开，招式在里头。",
                                                .riddle = [] { return organ(); },
                                                .grasps = "   花瓣一片追着一片，掌就该这么追。"}),
                   cultivation([](const std::string& gain) { notice1(gain); })},
              .knows = "   会了还问。",
              .fails = "   看不透。匣子放下，别摔。",
              .accuses = "   谁派你来的，我不问。船已经凿了。"}},
};

const std::span<const Host> great_sects{sects};
static const auto visits = visits_of<sects>(std::make_index_sequence<std::size(sects)>());
