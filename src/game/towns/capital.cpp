// Eight visits to the capital: a debt from the village, a room full of jars, and whoever reads by night.
#include "game/towns/town.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "names/flags.h"

// ---- The road

static void the_prince_waits() {
  constexpr int inner_room = 37;
  dark();
  say(家丁, "   " + hero[姓].text() + "[少侠]留步。我家王爷有请。轿子空着来的，专等您坐。", {.as = "侍  卫"});
  scene("内室", inner_room, 33);
  say(完颜洪烈, "   牛家村有个妇人救过我的命。她家窗台上晾着一排萝卜干，我一直记得。");
  say(完颜洪烈, "   我说了一句，要报答她。段天德听懂了一半，连夜带人去了。她也没能活下来。");
  say(完颜洪烈, "   段天德我叫人杀了。还有一半，在我身上。门外的人我都遣走了。");
  if (ask({"杀【完颜洪烈】", "不杀【完颜洪烈】"}) == 1) {
    say(我, "   他给我倒的茶还冒着气。");
    add_point(名望, 50);
    add_point(善恶, 10);
    set_note("手刃【完颜洪烈】,【段天德】伏诛！");
  } else {
    say(完颜洪烈, "   你不动手，我也没打算看见天亮。这是那两家男人用过的，我擦了又擦，擦不干净。你带它们回去。");
    give_if_none(item::旧钢刀);
    give_if_none(item::镔铁枪);
  }
}

static void official_in_the_road() {
  scene("京城", 128, 33);
  say(段天德, "   让道，让道！这条街今日姓段。把你那双脚收一收。");
  say(我, "   牛家村有两户人家，一夜之间没了。带路的军官也姓段。");
  say(段天德, "   那是上头的差事！文书上盖着印，我……我只管敲门。");
  say(我, "   敲谁家的门，是你告诉外人的。");
  say(段天德, companions() == 0 ? "   愣着做什么！[他]一个，你们三个，还要本官教你们数数？"
                                : "   愣着做什么！[他]一个，你们三个……后头那些也是[他]的？都上！");
  end_talk();
  set_story(flag::京城, 1);
  if (!clash(20, {官兵甲, 官兵乙, 官兵丙})) return say(段天德, "   滚。今日本官手酸，算你走运。");
  say(段天德, "   你、你站着别动！我去叫人！叫许多人！");
  the_prince_waits();
}

// ---- The room

static void become_lighter() {
  constexpr int pale_face = 0x560800e2;
  constexpr Manner eunuch{.as = "太  监"};
  if (hero[F::性别] != 1) return say(太监, "   咱家手艺再好，也得有地方下刀。下辈子请早。", eunuch);
  misc.set(F::人物头像, pale_face);
  set_point(头像, pale_face);
  say(我, "   咦，身子轻了。怎么连说话也轻了？");
  set_point(自宫, 1);
  set_CH("人   妖");
  set_note("迈出了人生中最精彩的一步！");
}

static void room_of_jars() {
  constexpr Manner eunuch{.as = "太  监"};
  set_story(flag::京城, 2);
  scene("太监房", 103, 34);
  say(太监, "   站住！哪个宫的？走路带风，可不是伺候人的走法。", eunuch);
  say(我, "   我还没问你。这么大一间屋子，只开一扇小窗，做什么勾当？");
  say(太监, "   成，你问，咱家答。答完了，你可别吐。", eunuch);
  say(我, "   架子上那两排坛子，封着红布，还写着人名。腌菜？");
  say(太监, "   那是各人自己身上的。摆得高，升得高。出宫那天，还得领回去。", eunuch);
  say(我, "   ……原来太监是在这里做的。我说这把刀怎么磨得这样亮。");
  say(太监, "   近来夜里，屋脊上有个[03]蒙面的[02]，使的比这把还快。你再进宫，先把伤养好。", eunuch);
  if (ask({"快点帮我【阉】了，我好练绝世武功！", "不是我兴趣的地方，溜走"}) == 1) become_lighter();
}

// ---- The palace

constexpr int palace = 78;

static void enter_the_palace() { scene("皇宫内院", palace, 34); }

static void masked_man() {
  set_story(flag::京城, 3);
  say(我, "   等到天黑，屋脊上来了个蒙面的，一片瓦一片瓦地数着走。贼没有这么讲究。");
  enter_the_palace();
  fight_to_the_death(palace, {蒙面人});
  if (team_full()) return say(袁承志, "   原来不是护驾的，得罪了朋友。今夜惊动了人，我改日再来见这位皇上。");
  say(袁承志, "   在下是来杀皇帝的，只当你是护驾的。既是同路，该先请教，后动手。我赔个礼，陪你走一程。");
  join(袁承志);
}

static const auto& reader_of(int visit) {
  static const struct {
    const char* seen;
    std::vector<Person> guards;
    std::vector<Item> leaves;
    const char* found;
  } readers[] = {{"   等到半夜，老太监还在念经，一页念了半盏茶，嘴里数的倒是银子。",
                  {海大富},
                  {item::经书正黄},
                  "   经书一本。夹页里记着他每晚掷了几点。"},
                 {"   太后也念经。念一句，往床底下看一眼。",
                  {毛东珠},
                  {item::经书镶黄},
                  "   床底下果然有东西。经书一本，还是热的。"},
                 {"   这位大人膀子比门框还宽，翻一页经书，要用两根指头轻轻捏着。",
                  {鳌拜},
                  {item::经书镶红, item::经书正蓝, item::银元宝},
                  "   两本经书，夹着一锭银子。他拿元宝当书签。"},
                 {"   有个将军押着位老人家往里走，怀里鼓着两块。一块方，一块长。",
                  {冯锡范},
                  {item::西洋火铳, item::经书正红},
                  "   方的是经书，长的是火铳。念不通，便轰。"},
                 {"   皇上也在看经书。满屋子人陪着，看进去的只有他一个。",
                  {多隆, 官兵甲, 官兵乙, 康熙, 官兵丙, 官兵},
                  {item::经书正白},
                  "   又一本。边上有他的批注：看不懂，明日再看。"}};
  return readers[visit - 3];
}

static void somebody_reads(int visit) {
  constexpr int minister = 5, general = 6;
  const auto& reader = reader_of(visit);
  set_story(flag::京城, visit + 1);
  if (visit != general) enter_the_palace();
  say(我, reader.seen);
  if (visit == general) enter_the_palace();
  if (ask({"打", "溜走"}) == 2) return;
  fight_to_the_death(palace, reader.guards);
  for (const Item left : reader.leaves) add_item(left, 1);
  say(我, reader.found);
  if (visit != minister) return;
  set_story(flag::庄家之仇, 1);  // a family waits for this news
  set_death(鳌拜);
}

TOWN("城镇-京城") {
  const int visit = get_story(flag::京城).whole();
  if (visit == 0) official_in_the_road();
  else if (visit == 1) room_of_jars();
  else if (visit == 2) masked_man();
  else if (visit < 8) somebody_reads(visit);
  else say(我, "   宫墙上添了三排兵，听说连猫进出都要查腰牌。");
}
