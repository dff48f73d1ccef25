// 鹿鼎记: somebody wants to be paid for three pounds of meat. Behind each door he is another's man.
#include "game/storylines/book.h"
#include "game/world/world.h"
#include "names/arts.h"

constexpr int tune = 33, platform = 80;

// ---- Nobody's man

static void side_door() {
  constexpr int street = 159, evening = 61;
  scene("丽春院", 130, evening);
  say(韦小宝, "   楼上要酒，楼下要账。谁在踢门？今日不收肉！");
  scene("丽春院门口", street, evening);
  say(茅十八, "   小子，放老子进去！后头追着六个当兵的。");
  say(韦小宝, "   进门报个名，你是谁的人？王员外的走左边，李老爷的走右边。");
  say(茅十八, "   老子谁的人都不是，老子卖肉！");
  say(韦小宝, "   他娘的，那你完了。这条街上，狗都有个主。");
  say(茅十八, "   ……现在认一个，还来得及么？");
  if (!clash({.enemies = {官兵己, 官兵甲, 官兵乙, 官兵丙, 官兵丁, 官兵戊}, .difficulty = 100, .background = street}))
    return say(官兵, "   头儿，这个小的是谁的人？没人认？那搁沟里了。");
  say(韦小宝, "   军爷们躺好，我只说一遍：这是我舅舅！");
  scene("厢房", 272, evening);
  say(韦小宝, "   舅舅，床钱，药钱，认亲的钱。自家人，不赊账。");
  say(茅十八, "   老子没钱。御膳房欠着老子[03]三斤肉钱[02]，你去要，要来全归你。");
  next(1);
}

// ---- The eunuch's, the emperor's, the emperor

constexpr int palace = 147;
static void kitchen() { scene("御膳房司", 273, 34); }
static void emperors_room() { scene("皇宫", palace, 34); }

static void a_cap() {
  kitchen();
  say(海大富, "   门口那个，脚步生。往左三步，过来扶我。");
  say(韦小宝, "   公公，我不是宫里的！我来收三斤肉钱，拿了就走。");
  say(海大富, "   管账的上个月埋了，帽子没埋。低头。咳，你戴正好。");
  dark();
  say(官兵, "   站住！谁放你进来的？");
  say(韦小宝, "   看帽子！海公公瞎，你也瞎？");
}

static void a_lamp() {
  emperors_room();
  say(康熙, "   别跪。你一跪，外头就知道朕在这里。");
  say(韦小宝, "   不跪不跪！小的走错门了。小的是海公公的人，来收……来倒茶的！");
  say(康熙, "   他眼睛看不见，屋里却夜夜点灯。你替朕去问问，点给谁的？");
  say(韦小宝, "   替皇上问，就是皇上的人了？那这帽子……换不换？");
  kitchen();
  say(海大富, "   回来了。皇上叫你问什么？");
  say(韦小宝, "   问灯！瞎子点灯，白……白亮！公公，点给谁的？");
  say(海大富, "   点给来问的人。去回皇上，宫里的肉都抬进鳌大人家了。你那三斤也在里头。");
}

static void a_chair() {
  emperors_room();
  say(康熙, "   难怪朕三年没吃饱。明早他来，朕躲在屏风后头，你坐朕的椅子。");
  say(韦小宝, "   坐一坐要杀头的！管饭么？");
  dark();
  say(鳌拜, "   皇上早。折子老子替你批了。肉呢？");
  say(韦小宝, "   三斤肉钱！结清了，朕准你跪。");
  say(鳌拜, "   三年了，头一回听皇上开口，开口就要账？");
}

static void a_cell() {
  scene("天牢", 111, tune);
  say(韦小宝, "   鳌大人，隔着铁栏好说话。三斤肉钱，您认不认？");
  say(鳌拜, "   三斤？老子一顿九斤！写三斤，丢老子的脸。");
  dark();
  say(蒙面人, "   我来取鳌拜。里头太黑，哪个是？");
  say(韦小宝, "   他！");
  say(鳌拜, "   他。");
  say(韦小宝, "   他有我三个粗，不信你摸！");
  say(蒙面人, "   摸了。粗的背不动。就你了。");
}

static void three_doors() {
  a_cap();
  a_lamp();
  a_chair();
  if (!clash({.enemies = {鳌拜}, .difficulty = 150, .background = palace}))
    return say(鳌拜, "   这个皇上不经打。抬下去，养胖了再来。");
  say(康熙, "   朕天天坐在那里。换了个人，他没看出来。");
  say(韦小宝, "   皇上，他钱袋是空的！当了半辈子大官，没带过钱。");
  a_cell();
  next(2);
}

// ---- The twelfth

static void a_bench() {
  scene("天地会香堂", 264, tune);
  say(陈近南, "   去了十一个，回来十二个。多的这个，就是鳌拜？", {.as = "？？？？"});
  say(韦小宝, "   鳌拜是我抓的！各位要是他的朋友，那就不是我抓的。");
  say(陈近南, "   为了抓他，我们少了一个兄弟。你怎么抓的，使给我看。");
  say(韦小宝, "   行！你站着别动，别还手，也别看。");
  clash({.enemies = {陈近南}, .difficulty = 999, .background = platform});
  say(陈近南, "   停。你只用一只手打，另一只捂着胸口。里头是什么？");
  say(韦小宝, "   账本。三斤肉钱，我在宫里跑了三扇门，没一个给的。");
  say(陈近南, "   我给。往后两只手打，我教你。坐罢，我们本来就是十二个。");
  grasp(韦小宝, 3, art::凝血神爪);
  say(韦小宝, "   皇上不给，公公不给，反贼给了。……师父，人再数一遍成么？我爱听。");
  next(3);
}

// ---- The prince's

static void spare_him() {
  say(韦小宝, "   磕一个，滚！姑娘往哪边走？巧了，我正要往那边去。");
  comes_along(阿珂);
  next(4);
}

static void give_him_the_cap() {
  say(韦小宝, "   公子，御膳房缺人。这顶帽子我是混来的。你要戴，得照规矩。");
  say(郑克爽, "   不要！我有图，海底下全是银子，我爹都不晓得。");
  say(韦小宝, "   图拿来！来而不往，那叫划算。");
  say(韦小宝, "   别哭了。那儿的汤，端到半路能偷喝一口。");
  add_item(item::海底藏宝图, 1);
  next(5);
}

static void a_tray() {
  scene("郑王府", 149, tune);
  say(郑克爽, "   陈近南又来要粮。那么多张嘴，冯师父，少一张行不行？");
  say(冯锡范, "   公子仁厚，只少一张。酒调好了，就差个端酒的。");
  say(郑克爽, "   门口那个！你是谁的人？");
  say(韦小宝, "   公子的人！从这句起。");
  scene("厢房", 118, tune);
  say(郑克爽, "   阿珂，你看这湖。我爹说一句话，就能填平。");
  say(阿珂, "   填平了看什么？端酒的，你又看什么！");
  say(韦小宝, "   陈先生不在，酒别糟蹋了。公子请，公子的爹赏的！");
  say(郑克爽, "   我不渴！端走！你别过来！冯师父！");
  if (!clash({.enemies = {郑克爽}, .difficulty = 250, .background = platform}))
    return say(郑克爽, "   阿珂，我赢了！没叫冯师父！……阿珂？");
  say(郑克爽, "   饶命！[03]上一个饶我的人[02]，我年年给他上坟！");
  if (ask({"饶过郑克爽", "阉了郑克爽"}) == 1) spare_him();
  else give_him_the_cap();
}

// ---- His own

static bool beats_the_house(const std::vector<Person>& ours) {
  if (clash({.enemies = {冯锡范, 郑克爽}, .allies = ours, .difficulty = 250, .background = platform})) return true;
  say(冯锡范, "   扶他出去，走后门，前门刚擦过。");
  return false;
}
static void ferry() { scene("渡口", 76, 3); }

static void one_too_few() {
  scene("郑王府", 149, tune);
  say(陈近南, "   弟兄们在外头，一个不少。你进来做什么？公子请的是我。");
  say(韦小宝, "   师父别喝，那杯酒我端过！");
  say(冯锡范, "   又是你。上回端错了门，这回门我替你关好了。");
  say(韦小宝, "   公子，你说年年上坟，可没说是上我师父的！");
  if (!beats_the_house({韦小宝, 阿珂})) return;
  say(韦小宝, "   打完了。躺着一个……公子呢？师父，背后！");
  ferry();
  say(韦小宝, "   船家，快！要多少钱都给，我这回真有钱。");
  say(陈近南, "   别嚷。报个数。");
  say(韦小宝, "   一！……师父，该你了。");
  say(陈近南, "   少一个。……[03]你饶过的人[02]，往后也要数进去。");
  wake(Ending::plain);
}

static void two() {
  scene("郑王府", 149, tune);
  say(陈近南, "   弟兄们在外头，一个不少。你回去。我是郑家的人，这杯得喝。");
  say(韦小宝, "   我当过四家的人，一杯也没喝。师父，这酒我端过！");
  say(冯锡范, "   公子近来嗓子细，不便说话。由我替他劝陈先生一杯。");
  say(韦小宝, "   公子，帽子呢？宫里晚上要点名的！");
  if (!beats_the_house({韦小宝})) return;
  say(韦小宝, "   师父，门开着。这家的人，咱们不当了。");
  ferry();
  say(韦小宝, "   那往后，咱们算谁的人？");
  say(陈近南, "   没想过。报个数。");
  say(韦小宝, "   一！");
  say(陈近南, "   二。开船。");
  wake(Ending::perfect);
}

static constexpr Chapter chapters[] = {{side_door}, {three_doors}, {a_bench}, {a_tray}, {one_too_few}, {two}};
SCENE("天书_鹿鼎记") { dream({7, 韦小宝, chapters}); }
