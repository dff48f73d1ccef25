// The first year is over: whoever left the village or his sect comes to the manor.
#include "game/arts/arts.h"
#include "game/dialogue/story.h"
#include "names/fields.h"

static void he(const char* text) { say(闻人闲, text); }

static void welcome() {
  he("   到了。门槛高，脚抬一抬。");
  say(我, "   这么大的庄子，就庄主一个人住？");
  he("   原先是一个人。后来江湖朋友来借宿，忘了走。");
  say(我, "   房钱呢？");
  he("   不收。学艺也不收。你有本事，住着就是给我看门。");
  say(我, "   天下还有这等好事？庄主图什么？");
  he("   图个热闹。……也图有人打得过上门的。钱和心上人，都是拳头硬的留得住。");
  say(我, "   我拳头还软着。");
  he("   那就多挨几回。我每月贴一张[03]榜文[02]，江湖上出了什么事，都在上头。");
  say(我, "   揭了榜，办成了，有赏？");
  he("   有赏，有名，有仇家。量力而行。榜上没写的事，得你自己撞见。");
  say(我, "   撞见了，打不过呢？");
  he("   回来睡。庄里的床不要钱，一睡[03]六个时辰[02]，醒来我替你把前头的事都记下。");
  say(我, "   庄主记性这么好？");
  he("   梦里记的。对了，后院那匹马归你。骑上它，天南地北，不费一个时辰。");
  say(我, "   这马……它也在睡。");
  he("   随我。喊一声就醒，比我快。");
  say(我, "   那我先去喊它。庄主，您接着睡。");
}

SCENE("初入聚贤庄") {
  constexpr int from_above = 41, manor = 40;
  scene("大地图", from_above, 22);
  say(我, "   天下这么大，该往哪边走？");
  he("   新面孔。我是[03]聚贤庄[02]的庄主，爱交朋友，更爱打盹。不知往哪走，便往我那儿走。");
  say(我, "   也好。正缺个坐下来想的地方。");
  scene("聚贤庄", manor, 59);
  welcome();
  end_talk();
  if (!misc[F::新年礼包].has() && cycle() > 1) misc.set(F::新年礼包, 1);
  if (!misc[F::出师].has()) misc.set(F::出师, 1);
  门派完美发放奖励();
  goto_map(map::聚贤庄);
}
