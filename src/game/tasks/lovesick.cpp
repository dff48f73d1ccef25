// Two who wait for somebody: she for her cousin, he for the right cup.
#include <algorithm>

#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "names/arts.h"

TASK("王语嫣的悲哀") {
  constexpr int woods = 20;
  scene("？？？？", woods, 31);
  say(王语嫣, "   表哥，这件是厚的，那件是更厚的。西边冷得早。");
  say(慕容复, "   我此去是办大事，不是过冬。娶了公主，便有兵；有了兵……你不懂。");
  say(王语嫣, "   我懂的。你小时候剑法第九招总错，我也懂，只是没说。");
  say(慕容复, "   第九招？……不早了，让开些，别挡着马。");
  say(王语嫣, "   我没有挡。是马不肯走。");
  if (ask({"公子留步，第九招我也想看看", "人家的家事，我看树叶"}) == 2) return;
  task_done();
  const bool fellow = in_team(慕容复);
  say(慕容复, fellow ? "   你随我走到今日，也来拦路？功劳簿上，先划你一笔。" : "   阁下是哪一国的？凭什么拦我的路？");
  if (!fight({.enemies = {慕容复}, .difficulty = 120, .background = woods, .may_flee = true}))
    return say(慕容复, "   看见没有，表妹？第九招是这样的。");
  play_track(31);
  say(慕容复, "   ……第九招。她早知道。你们都早知道。");
  say(我, fellow ? "   公子，衣裳落下了。……他到前头等咱们去了，没回头。" : "   公子，衣裳落下了。……他没回头。");
  if (!team_full()) {
    say(王语嫣, "   别叫他了。他听见的，只是不想听见。");
    say(我, "   姑娘往哪里去？我那儿人多嘴杂，没人冷得着。");
    say(王语嫣, "   好。你方才赢他那一招，左肘抬高了。路上我说给你听。");
    join(王语嫣);
  } else {
    say(王语嫣, "   我回家去。厚衣裳明年还用得着。");
    say(我, "   那我送姑娘到渡口。");
    say(王语嫣, "   不必。你左肘抬高了，回去改一改。");
  }
}

TASK("放荡形骸的浪子") {
  constexpr Item cups[] = {item::夜光杯, item::犀角杯, item::古藤杯, item::翡翠杯};
  scene("？？？？", 3, 11);
  say(令狐冲, "   掌柜的……这是碗。拿碗盛酒，酒会哭的。");
  say(令狐冲, "   我没醉。我躺着，是因为凳子站不稳。");
  if (!std::ranges::all_of(cups, holds))
    return say(我, "   掌柜说，四样酒配四样杯：[03]夜光、犀角、古藤、翡翠[02]。差一样，他就接着躺。");
  for (const Item cup : cups) add_item(cup, -1);
  say(我, "   夜光杯盛葡萄酒，犀角杯盛白酒，古藤杯盛百草酒，翡翠杯盛梨花酒。没摆错罢？");
  say(令狐冲, "   ……错了。");
  say(我, "   哪里错了？");
  say_to_kin(令狐冲, "   你只摆了一份。坐下，[师弟]，师父不在。", "   你只摆了一份。坐下。");
  say(我, "   我酒量浅，先说好，倒了别笑。");
  dark();
  say(令狐冲, "   你倒了三回，起来四回。多出来那一回，我想了半天。");
  task_done();
  play_track(17);
  say(我, "   天亮了。" + call_him(令狐冲) + (is_kin(令狐冲) ? "，山上那间屋还锁着。你有地方去么？" : "有地方去么？"));
  if (team_full()) return say(令狐冲, "   你那儿住满了，我闻得出来。四只杯子押给掌柜，够我再醉一个月。你走你的。");
  say(令狐冲, "   原先有，后来门关了。走罢，到你那儿看看，门槛高不高。");
  join(令狐冲);
  // Among strangers he shows what he learnt since he was sent away.
  if (get_school() == Sect::华山) return;
  for (const auto& [slot, art] : {std::pair{1, art::五岳剑法}, {2, art::独孤九剑}, {3, art::华山剑法}}) {
    master(令狐冲, slot, art, 300);
  }
}
