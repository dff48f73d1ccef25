// The first year is over: whoever left the village or his sect comes to the manor.
#include "game/arts/arts.h"
#include "game/dialogue/story.h"
#include "names/fields.h"
#include "names/flags.h"

static void he(const char* text) { say(闻人闲, text); }

// All that the hero wants is a bed, a breakfast and a horse.
static void welcome() {
  he("   到了。门槛高，脚抬一抬。");
  say(我, "   庄主，有床么？我站着都快睡着了。");
  he("   站着睡我也会，醒来脖子酸。廊下挑张空床，房钱不收。");
  say(我, "   这张好。就是窗纸破了，风正对着枕头。");
  he("   我躺椅后头墙上有纸，揭一张来糊。");
  say(我, "   糊好了。这上头怎么还有字？“山贼太多，急等帮手。”");
  he("   那是[03]公告[02]，每月换一回，想看便来问我。谁揭的，谁去。");
  say(我, "   我揭来糊窗的！");
  he("   前头三扇窗也是这么糊上的。办成了有赏，有名，有仇家。没上榜的事，得自己去撞。");
  say(我, "   那也等我睡醒再去。庄里几时开早饭？");
  he("   这里一觉[03]六个时辰[02]，早饭没人赶上过。你做过的事，我趁你睡着都记下了。");
  say(我, "   那我到镇上买饼吃。远不远？");
  he("   后院那匹马归你。骑上它，天南地北，[03]不费一个时辰[02]，饼还是热的。");
  say(我, "   它也在睡。");
  he("   随我。喊一声就醒，比我快。");
  say(我, "   不喊了。咱们三个，看谁先饿醒。");
}

SCENE("初入聚贤庄") {
  constexpr int from_above = 41, manor = 40;
  scene("大地图", from_above, 22);
  say(我, "   天下这么大，该往哪边走？");
  const bool met_before = get_story(flag::夜客).number_or(0) >= 4;  // he slept standing, and missed a button
  he(met_before ? "   是你。我那颗扣子还缺着。我是[03]聚贤庄[02]的庄主，爱打盹。不知往哪走，便往我那儿走。"
                : "   新面孔。我是[03]聚贤庄[02]的庄主，爱交朋友，更爱打盹。不知往哪走，便往我那儿走。");
  say(我, "   也好。走不动了，正缺张床。");
  scene("聚贤庄", manor, 59);
  welcome();
  end_talk();
  set_note("在聚贤庄住下了。庄主那里有公告，每月换一回，办成了有赏。");
  if (!misc[F::新年礼包].has() && cycle() > 1) misc.set(F::新年礼包, 1);
  if (!misc[F::出师].has()) misc.set(F::出师, 1);
  门派完美发放奖励();
  goto_map(map::聚贤庄);
}
