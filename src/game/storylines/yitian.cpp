// 倚天屠龙记: everybody wants something from him. The blind man wants nothing any more.
#include "game/achievements/achievements.h"
#include "game/storylines/book.h"
#include "game/world/world.h"
#include "names/arts.h"

constexpr int tune = 57;
constexpr int pagoda = 121, shore = 51;

// ---- A ladder

// She liked the hero from the first, or she didn't: that was settled by one answer before the journey.
static void she_comes_down() {
  say(灭绝师太, "   底下扶梯子的，我认得。桥头站着六个人，[他]盼的是[03]板着脸的那个[02]。");
  say(周芷若, "   那……师父下来么？");
  say(灭绝师太, "   叫[他]扶稳。");
  dark();
  comes_along(灭绝师太_406);
  say(张无忌, "   下来就好。这颗药，你师父肯吃么？");
  say(周芷若, "   师父说不吃。我搁在她手边，转过身数到十，没有了。");
  say(张无忌, "   她的剑还没讨回来。路上[03]别叫她一个人走[02]，她脚下是虚的。");
}

static void she_stays() {
  say(灭绝师太, "   底下扶梯子的，我也认得。桥头站着六个人，[他]盼的不是[03]板着脸的那个[02]。下去。");
  dark();
  say(张无忌, "   塔上的灯灭了。");
  say(周芷若, "   师父吹的。她说，梯子可以撤了。");
  say(张无忌, "   再扶一会儿。");
}

static void ladder() {
  constexpr double fond = 70;
  scene("万安寺", pagoda, tune);
  say(张无忌, "   周姑娘，塔上九个人都下来了。你师父呢？");
  say(周芷若, "   师父说，不下来。……她没说不许我来告诉你。");
  say(灭绝师太, "   魔教的梯子，我不踩。");
  say(周芷若, "   师父，是庙里的梯子。");
  if (get_love(灭绝师太_406) >= fond) she_comes_down();
  else she_stays();
  say(鹿杖客, "   张教主身上热。我们师兄弟练了四十年寒掌，冬天连酒杯都端不稳。");
  say(鹤笔翁, "   师兄，要活的。死了就不热了。");
  say(张无忌, "   小时候我挨过一掌，冷了七年。原来你们自己也疼。");
  if (!clash({.enemies = {鹿杖客, 鹤笔翁}, .difficulty = 400, .background = pagoda}))
    return say(鹿杖客, "   轻些抬。今晚搁在我脚底下，明晚归你。");
  say(张无忌, "   方子压在石狮子爪子底下。生姜要老的，泡到手腕。");
  next(1);
}

// ---- A fish, and a song

static void fish() {
  say(谢逊, "   韩夫人，借刀的话你说了三天。今日怎么不咳了？");
  say(黛绮丝, "   咳，咳。婆婆老了，忘了。谢三哥，你到底几时肯给？");
  say(殷离, "   婆婆，他拿屠龙刀刮鱼！");
  say(谢逊, "   鳞厚。丫头，这条刺少，给你。");
  say(殷离, "   我不吃鱼。你那个义子几时来？他咬过我，我还没咬回去。");
  say(谢逊, "   不来才好。谁见了他，都要拿走点什么。韩夫人，刀洗过了，拿去。");
  say(黛绮丝, "   ……你要换什么？");
  say(谢逊, "   不换。刀把上有鱼油，滑。");
  say(黛绮丝, "   白给的东西，婆婆不敢拿。咳……你安的什么心？");
}

static void bite() {
  say(张无忌, "   老人家，船漏了，讨口鱼汤。您的眼睛，阴天疼么？");
  say(谢逊, "   不疼。你左脚落得轻，怕踩着冰缝。……汤烫，慢些喝，无忌。");
  say(殷离, "   无忌？你就是他？手拿来，我等了八年！");
  say(张无忌, "   好。咬左手罢，右手还得给你上药。");
  say(殷离, "   怎么都是疤？这块是谁的？这块呢？没有地方咬了！");
  say(张无忌, "   他们急用。虎口这一块，给你留着。");
}

static void three_guests() {
  say(流云使, "   令在。跪。");
  say(张无忌, "   三位晕船了罢？脸都青着。坐下说。");
  say(黛绮丝, "   你叫他们坐？他们追了我十九年，没坐过。");
  say(妙风使, "   圣女，嫁人。烧。");
  say(黛绮丝, "   他死了十几年了。还算嫁么？");
  say(辉月使, "   算。生女儿，也算。");
  say(张无忌, "   人不能给。别的都好商量，先喝口汤。");
  clash({.enemies = {流云使, 妙风使, 辉月使},
         .allies = {张无忌, 周芷若, 赵敏, 小昭},
         .difficulty = 999,
         .background = shore});
  say(张无忌, "   涨潮了，他们回船上去了。谁伤着了？");
  say(赵敏, "   你。自己坐下，或者我按你坐下。");
  say(小昭, "   公子，他们落下一块牌子。上头的字，小昭……小昭认得。");
  grasp(张无忌, 2, art::圣火令神功);
  say(张无忌, "   你一念，我的手就会了。小昭，这字是跟谁学的？");
  dark();
  say(赵敏, "   她没答你。你去问，或者看看她的耳朵，看看那位婆婆的。");
  say(张无忌, "   一样的。……那就不问了。");
}

static void song() {
  scene("海船", 287, tune);
  say(张无忌, "   赵姑娘，你抱着刀，抱着剑，怎么还抱着本书？");
  say(赵敏, "   刀剑是空心的。叫你那位朋友把[03]神雕侠侣[02]读到末一页，或者你敲一辈子。");
  say(黛绮丝, "   小昭，别站在风口上。那条船跟着咱们。");
  say(小昭, "   小昭唱支曲子给大家听。娘，末一句您还没教我。");
  dark();
  say(流云使, "   小的，来。老的，不烧。");
  say(张无忌, "   不换。小昭，站到我后头来。……小昭？");
  say(赵敏, "   她在那条船上。追，或者让她唱完。");
  say(谢逊, "   唱得好。末了怎么停了？");
  say(黛绮丝, "   我没教她。");
}

static void island() {
  scene("灵蛇岛", shore, tune);
  fish();
  dark();
  bite();
  dark();
  say(赵敏, "   婆婆，脸上这层皮，你揭，还是我揭？");
  say(黛绮丝, "   都别揭。海上那三个人，找的就是底下这张脸。");
  dark();
  three_guests();
  song();
  next(2);
}

// ---- A warm stone

static void it_opens() {
  say(张无忌, "   别砍，埋进火里。[03]神雕侠侣[02]末一页写着，那人只剩一只手，敲不动。");
  say(周芷若, "   师父说要砍。……我砍了两天。");
  say(殷离, "   火边让让！你划了我三道，他还没给我咬，一个一个来！");
  say(张无忌, "   虎口留着呢，你先照照水。毒顺着那三道流走了，脸上干净了。");
  say(周芷若, "   我不是要治她。你别替我说好话。");
  say(张无忌, "   没说。手给我，换块布。");
  say(周芷若, "   裂开了。里头是纸。……师父没说是纸。");
  dark();
  const bool complete = in_team(灭绝师太_406);
  say(张无忌, "   两卷都交给我那位朋友收着。周姑娘，你呢？");
  say(周芷若,
      complete ? "   师父在洞口站了一夜。她说，剑坏了，人带回去。" : "   剑是师父的。[03]师父没有来[02]，我还给谁？");
  say(张无忌, "   天还没亮。放下罢，坐一会儿。");
  say(周芷若, "   你……不要我答应什么？");
  say(张无忌, "   不要什么。石头是暖的。");
  give_if_none(item::九阴真经);
  give_if_none(item::武穆遗书);
  comes_along(殷离);
  wake(complete ? Ending::perfect : Ending::plain);
}

static void it_stays_shut() {
  say(周芷若, "   打不开。砍了两天，连个口子都没有。");
  say(张无忌, "   怎么开，写在[03]神雕侠侣[02]末一页。咱们没有人读完过。");
  say(周芷若, "   里头若有治伤的方子……殷姑娘等得及么？");
  say(张无忌, "   虎口还给她留着。");
  leave(殷离);
  wake(Ending::plain);
}

static void stone() {
  constexpr int 神雕侠侣 = 10;
  scene("灵蛇岛", shore, tune);
  say(赵敏, "   刀没了，剑没了，周姑娘也没了。你找刀，还是找人？");
  say(张无忌, "   找人。她一个人划船，手要磨破的。义父，您要什么？我一路带回来。");
  say(谢逊, "   不要什么。你坐一会儿。");
  say(张无忌, "   ……石头是暖的。");
  say(殷离, "   坐够没有！她划了我三道，划得歪歪扭扭。你去问她，手抖什么？");
  scene("冰火岛", 105, tune);
  say(赵敏, "   桨上有血。你去敲门，或者我踹。");
  say(张无忌, "   没有门。我小时候住在这里，洞口低，你弯着点腰。");
  scene("冰火岛山洞", 106, tune);
  say(周芷若, "   别过来。师父交代的事，还差一件。");
  say(张无忌, "   好，我不动。你划了几天船？手给我看看。");
  say(赵敏, "   刀剑在她脚边。你问她要，或者我过去拿。");
  say(张无忌, "   火要灭了。赵姑娘，劳你去捡些柴。慢慢捡。");
  dark();
  say(张无忌, "   蛛儿叫我问一句，你手抖什么？");
  say(周芷若, "   师父说，握剑的手不许抖。……那一夜，我没听话。");
  say(张无忌, "   还差哪一件，我帮你做。");
  dark();
  if (entry_done(幻梦游记, 神雕侠侣)) it_opens();
  else it_stays_shut();
}

static constexpr Chapter chapters[] = {{ladder}, {island}, {stone}};
SCENE("天书_倚天屠龙记") { dream({12, 张无忌, chapters}); }
