// Two roads into the snow: a fight that four friends can't win, and a cure that doesn't want to be one.
#include "game/arts/arts.h"
#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "names/arts.h"

// ---- Four heroes and a monk

constexpr int steppe = 42;

static void help_the_monk() {
  const bool pupil = get_magic(art::血刀心法) > 0;
  say(我, pupil ? "   师父，徒儿来晚了。您歇着，四个都是我的。" : "   大师，四个打一个，我瞧不过去。");
  if (!fight_there(steppe, {陆天抒, 花铁干, 刘乘风, 水岱})) {
    say(陆天抒, "   年纪轻轻，给这等人卖命。回去，趁我刀还没热。");
    say(血刀老祖, "   不中用！不过跑得倒快，这点像老祖。");
    return;
  }
  say(陆天抒, "   扶稳老二，都走。和尚，这笔账欠着。");
  if (in_team(水笙)) say(水笙, "   拖着腿走的那个，是我爹。……别跟我说话。今日别说，明日也别说。");
  say(血刀老祖, "   哈哈！好孩子，心肠比雪还凉。这口刀饮了血就不冻手，送你！");
  give_if_none(item::血刀);
  if (!pupil) give_if_none(item::血刀经);
  add_point(名望, 60);
  add_point(善恶, -6);
  set_note("雪谷一战，四位大侠败在我手里，互相搀着走的。雪下了一夜，脚印都盖住了。");
}

static void after_the_monk(int honour) {
  add_point(名望, 75);
  add_point(善恶, honour);
}

static void punish_a_traitor() {
  say(血刀老祖, "   吃老祖的饭，学老祖的刀，转头来砍老祖？好！这样的徒弟我最喜欢，可惜不能留。");
  if (!fight_there(steppe, {血刀老祖})) {
    say(我, "   师父……刀太快了。");
    return say(陆天抒, "   退到石头后头去！你还有命，就不算输。");
  }
  say(花铁干, "   跑……跑了？当真跑了？诸位都看见，老夫方才正要上！");
  say(我, "   刀他扔下了。还掉了本[03]唐诗选辑[02]，翻得比经书还旧。");
  after_the_monk(3);
  give_if_none(item::血刀);
  give_if_none(item::唐诗选辑);
  set_note("雪谷里同师父动了刀。他钻进雪里跑了，跑的时候还在笑。");
}

static void spare_the_pupil() {
  say(花铁干, "   妇人之仁！他今日谢你，明日就忘了。");
  say(我, "   他手上没有刀，只有冻疮。");
  after_the_monk(1);
  if (!team_full()) {
    say(狄云, "   我没处去。你砍柴么？我会砍柴。这几样是牢里一位大哥留的，你收着，我怕弄湿。");
    join(狄云);
    for (const Item kept : {item::神照经, item::温玉背心, item::唐诗选辑}) give_if_none(kept);
  } else {
    give_if_none(item::唐诗选辑);
    say(狄云, "   你们人多，坐不下我。这本书给你，里头夹着一根绣线，别丢了。");
  }
}

static void help_the_four() {
  if (get_school() == Sect::血刀门) return punish_a_traitor();
  say(我, "   四位追了几千里，马都瘦了。这一段，我替你们跑。");
  if (!fight_there(steppe, {血刀老祖})) {
    say(我, "   雪底下……还有一刀……");
    return say(陆天抒, "   退到石头后头去！你还有命，就不算输。");
  }
  say(花铁干, "   老的跑了，小的留不得！你看他那颗光头，还能是好人？");
  if (ask({"斩草除根", "头发是叫人剃的，问过再说"}) == 2) return spare_the_pupil();
  say(我, "   他到底没还手。老和尚扔下的刀我带走，还有这本[03]唐诗选辑[02]。");
  after_the_monk(3);
  give_if_none(item::血刀);
  give_if_none(item::唐诗选辑);
  set_note("雪谷里打跑了血刀老祖，杀了他徒弟。那徒弟劝过一句别打，往后没再开口。");
}

TASK("落花流水恶斗血刀僧") {
  scene("？？？？", steppe, 1);
  task_done();  // the snow closes the valley behind him
  say(陆天抒, in_team(水笙) ? "   和尚，前头没路了。你抢人家女儿那笔，今日算清，我们给你留全尸。"
                            : "   和尚，前头没路了。你放下那姑娘，我们给你留全尸。");
  say(花铁干, "   大哥说得是！我在后头给你们压阵。");
  say(血刀老祖, "   来来来！雪厚，埋四个正好。……五个？那边又来一个，挖宽些！");
  say(狄云, "   别打了，雪要塌的。我听见它响了。");
  say(血刀老祖, "   好徒儿，你瞧，他们冻得手都握不住剑。再陪他们聊一会儿。");
  const int choice = ask({"大师，我帮你赶人", "四位让开，我来会他", "雪要塌了，我先走"});
  if (choice == 1) help_the_monk();
  if (choice == 2) help_the_four();
}

// ---- The master who went cold

TASK("救治青翼蝠王") {
  constexpr int cave = 43;
  scene("？？？？", cave, 10);
  if (hero[外衣] != Value(item::棉袍.record()))
    return say(我, "   山才上到一半，眉毛就结冰了。得把[03]棉袍[02]穿在身上，不是背在背上。");
  say(我, "   洞里头有两点红光，一齐灭了，又一齐亮了。");
  play_track(35);
  say(朱睛冰蟾, "   咕……");
  say(我, "   失礼了，有位朋友等着你入药。你别这样看我。");
  if (!fight_there(cave, {朱睛冰蟾})) return say(我, "   它吐口气，我的刀就粘在鞘里了。回去练练再来。");
  say(我, "   拿雪裹着，趁它没化，快走。");
  scene("？？？？", 45, 50);
  say(韦一笑, "   站那么远做什么？我冷起来是咬人，今日还没到时辰。");
  say(我, "   蟾蜍一只，趁冰吃。您别嚼那么响。");
  say(韦一笑, "   ……暖了。十九年没出过汗。这门掌法寒得很，我留着没用了，你拿去过夏天。");
  task_done();
  teach_once(art::寒冰绵掌);
  add_point(名望, 25);
  add_love(公孙绿萼, 10);
}
