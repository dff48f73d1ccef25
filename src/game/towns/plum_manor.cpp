// Four brothers who love painting, writing, the board and the zither, and what they keep under the floor.
#include "game/arts/arts.h"
#include "game/towns/town.h"
#include "game/world/world.h"
#include "names/arts.h"
#include "names/flags.h"

constexpr struct {
  Person who;
  const char *beaten, *scorns;
} masters[] = {
    {丹青生, "   有意思！我那坛酒你先别碰，我去叫三哥。", "   就这两下？还当你会画一笔。门在你背后，顺手带上。"},
    {秃笔翁, "   你收招比我收笔干净。我去请二哥。脚下当心，墨没干。", "   潦草！回去描红，描满三年再来！"},
    {黑白子, "   我算到第七步，你走了第八步。请坐，我去请大哥。", "   十步之前你便输了。我等你自己看出来。"},
    {黄钟公, "   四个都输了。庄里还有一位，你必不是他的对手。随我来，台阶湿，低头。",
     "   请回罢。弦还没调准，你就急着弹。"}};

static bool wager_with_the_four() {
  constexpr Manner false_name{.as = "左三思"};
  say(向问天, "   来得巧，我等你三天了。");
  say(我, "   要我帮什么忙，怎么帮？");
  say(向问天, "   什么也别问。进了门，我说什么你都点头。我说错了，你也点头。");
  dark();
  say(向问天, "   在下嵩山派左三思，久仰四位庄主的雅兴。", false_name);
  say(丹青生, "   嵩山派的人，也闻得出我这酒？说罢，什么事。");
  say(向问天, "   古画一幅，失传的曲谱一本。庄里哪位胜得过我这位朋友，东西都留下。", false_name);
  say(丹青生, "   好大的口气！画先打开一角。就一角，看完我再把[他]扔出去。");
  for (const auto& master : masters) {
    const bool won = clash(10, {master.who});
    say(master.who, won ? master.beaten : master.scorns);
    if (!won) return false;
  }
  return true;
}

TOWN("城镇-梅庄") {
  if (get_story(flag::梅庄之邀) != 1)
    return say(我, "   大门关着，门环倒磨得发亮。里头忙什么呢？没有熟人领着，敲也白敲。");
  set_story(flag::梅庄之邀, 2);
  if (!wager_with_the_four()) return;
  end_talk();
  mapoff();
  dark();
  say(我, "   伸手不见五指。前辈，您是在左边，还是右边？");
  say(任我行, "   上头那四个说你会打。十二年没人下来挨揍了，过来，让老夫掂掂。");
  clash(19, {任我行});
  set_story(flag::梅庄救人, 1);
  say(任我行, "   哈哈哈哈！这一口气，老夫攒了十二年！");
  say(我, "   耳朵里撞钟一般……这是佛门的狮子吼！他几时学的？");
  end_talk();
  teach_once(art::狮子吼);
  say(我, "   人呢？铁链还在晃。墙上有字：“后来的，这门功夫归你，这间屋子也归你。”……功夫我要，屋子算了。");
  teach_once(art::吸星大法);
}
