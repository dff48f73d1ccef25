// 连城诀: a cell, and a flower on a sill across the street.
#include "game/storylines/book.h"
#include "game/world/world.h"
#include "names/arts.h"

static void dungeon() { scene("地牢", 111, 10); }
static void her_room() { scene("内室", 97, 40); }

static void visitor(const std::string& text) { talk0("万 圭", text, 126, 163); }

static void cell() {
  dungeon();
  say(狄云, "   大哥，墙根是湿的。你往我这边睡。");
  say(丁典, "   又派一个来。上一个装哑巴，这一个装老实。");
  clash({.enemies = {丁典}, .difficulty = 999, .background = 111});
  say(丁典, "   停。你手上那层茧，握什么握出来的？");
  say(狄云, "   锄头，还有镰刀。大哥，你老望着那扇窗，外头有什么？");
  say(丁典, "   再问一句，打断你那条好腿。");
  dark();
  say(丁典, "   半个月了。你怎么不问我藏了什么？");
  say(狄云, "   问了窗，你要打我的腿。对面楼上那盆花缺水，叶子耷下来了。");
  say(丁典, "   ……你认得那是花？");
  dark();
  visitor("   师弟，住得惯么？师妹叫我捎句话，家里都好。");
  say(狄云, "   劳师兄跑一趟。她爱吃炒米，南门那家的脆。");
  visitor("   我晓得，我天天给她买。下个月办喜酒，给你留个座。");
  say(狄云, "   ……好。师兄慢走，台阶上有水。");
  dark();
  say(丁典, "   吵了我一夜，哭完没有？");
  say(狄云, "   哭完了。大哥，今早的花换过了，是黄的。");
  say(丁典, "   她换的。一天一盆，下雪也换。这话我没对第二个人说过。");
  say(狄云, "   那我也不说。");
  say(丁典, "   背心贴肉穿，书别沾水。躺平，我教你怎么喘气。");
  give_if_none(item::温玉背心);
  give_if_none(item::唐诗选辑);
  say(狄云, "   我学东西慢。你歇着的时候，我替你望那扇窗。");
  grasp(狄云, 3, art::神照经);
  next(1);
}

static void night() {
  dungeon();
  say(丁典, "   四天，还是那一盆。");
  say(狄云, "   许是怕霜。我们村里，天一冷，花就搬去同牛睡。");
  say(丁典, "   她没有牛。起来，这堵墙我早就推得倒。");
  her_room();
  say(丁典, "   被子叠着，花在，人不在。你站远些，这花香得不对。");
  dark();
  say(凌退思, "   夜里露水重，二位怎么不走正门？");
  say(丁典, "   霜华呢？");
  say(凌退思, "   小女睡下了。花是我替她摆的，你闻着可好？");
  say(丁典, "   难怪叶子擦得那么亮。她从来不擦叶子。");
  say(凌退思, "   这花伤筋，天亮走到心口。要接，只有[03]黑玉断续膏[02]。我替你打听过，城里没有。");
  say(丁典, "   你想得真周到。");
  say(凌退思, "   做父亲的，应当的。诗集里那几个字，趁你还有力气，念给我听。");
  say(丁典, "   狄兄弟，他这话，你信几成？");
  say(狄云, "   都信。可他堵着门，咱们怎么去买药？");
  say(凌退思, "   是我疏忽了。来人，给二位搬椅子，再带条绳子。");
  if (!clash({.enemies = {凌退思, 壮丁甲, 壮丁乙, 壮丁丙, 壮丁丁, 壮丁戊}, .difficulty = 150, .background = 111}))
    return say(凌退思, "   送回牢里去，手脚轻些。他还没念给我听。");
  say(狄云, "   大哥，你在她屋里躺着。我去问问，咱们一路的人谁包袱里有那个膏。");
  next(2);
}

static void mend_him() {
  say(狄云, "   花等一等。这膏我叫三个人念过名字，没拿错。");
  add_item(item::黑玉断续膏, -1);
  dark();
  say(丁典, "   ……疼。");
  say(狄云, "   疼就好！牛腿知道疼，过几天就能下地。");
  dark();
  say(凌霜华, "   我来换花。……今日不用摆到窗外去了。");
  say(丁典, "   你就站在那里。原来这叶子，背面是紫的。");
  grasp(狄云, 1, art::无影神拳);
  say(丁典, "   狄兄弟，那路拳你拿去。往后谁再关你，别学我数花盆。");
  wake(Ending::perfect);
}

static void lose_him() {
  say(狄云, "   药铺都敲遍了。他们都问我有没有[03]黑玉断续膏[02]，我说，我就是来买这个的。");
  say(丁典, "   不要紧。把那盆搬到窗外去，别叫她找不着。");
  say(狄云, "   搬好了。今早是黄的。……大哥，是黄的。");
  narrate("那扇窗下，此后每天清早都有一盆花。换花的人手很粗，一片叶子也没有碰掉。");
  wake(Ending::plain);
}

static void sill() {
  her_room();
  say(狄云, "   大哥，我回来了。你手怎么这样凉？");
  say(丁典, "   窗开着没有？我看不见花。");
  if (get_item(item::黑玉断续膏) > 0) mend_him();
  else lose_him();
  notice1("完成【连城诀】梦幻剧情！");
}

static constexpr Chapter chapters[] = {{cell}, {night}, {sill}};
SCENE("天书_连城诀") { dream({3, 狄云, chapters}); }
