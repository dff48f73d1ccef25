// From the last question to the first morning in the village.
#include <algorithm>
#include <array>

#include "engine/sound.h"
#include "game/creation/quiz.h"
#include "game/dialogue/story.h"
#include "game/manor/manor.h"
#include "game/saves/saves.h"
#include "game/saves/snapshot.h"
#include "game/saves/summary.h"
#include "names/fields.h"

static void save_here() {
  if (通用_存档(hero[存档位置].whole())) write_beginning();
  通用_存档(4);
}

// By their numbers saves tell whose play they hold, and deaths whom they took.
static bool is_taken(int life) {
  return has_ended(life, int(misc[F::死亡次数].number_or(0))) ||
         std::ranges::any_of(std::array{1, 2, 3, autosave}, [=](int slot) { return summary_in(slot).life == life; });
}

const Command<void()> 回答问题("回答问题", [] {
  constexpr int inn = 3;  // where the storyteller sits
  photo(inn);
  summary_of(hero[存档位置].whole()).set(F::难度, 1);
  narrate(cycle() < 2 ? "    老朽沈砚秋，说了四十年书。壶里的茶从没满过，人家便叫我半壶先生。今日说的是你。"
                        "老朽问，你答。答得不好也不打紧，照样要活下去的。"
                      : "    客官又来了。老朽还是沈砚秋，茶还是半壶，人家还叫我半壶先生。上一世那页，揭过去了，今日在原处另写。"
                        "老朽照旧问，你不妨换着答。");
  ask_questions();
  choose_world();
  spend_achievements();
  do misc.set(F::一鸣惊人, number_in_his_head());
  while (is_taken(misc[F::一鸣惊人].whole()));
  指令_存储属性();
  rest();
  misc.set(F::人物头像, hero[头像]);
  hero.set(当前地图, map::牛家村.record());
  save_here();
  list();
  photo_off();
  序幕_开始();
});

const Command<void()> 序幕_开始("序幕_开始", [] {
  constexpr Person summoner{147}, doubter{210}, reckoner{159}, silent{209};
  constexpr Manner above{.box = 0, .place = 5};
  goto_map(map::华山之巅);
  say(summoner, "   四十年前，我们在这块石头上议定，要把乱世扳正。当时的字据我还留着。", above);
  say(doubter, "   歪了。", above);
  say(reckoner, "   救一城，丢两城。老道一百多了，没这么救过。", above);
  say(silent, "   总是我们出手，旁人便只会等。", above);
  say(summoner, "   我查过星图。劫数近了，应劫的只有一个人，姓名那里是空的。", above);
  say(reckoner, "   那孩子吃饭了没有？", above);
  say(silent, "   没有。走了三天了。", above);
  say(doubter, "   手里也没有剑。……好。", above);
  say(summoner, "   下山去找。不许教，不许帮。张真人，袖子里那个馒头也不许。", above);
  end_talk();
  英雄途径牛家村();
});

const Command<void()> 英雄途径牛家村("英雄途径牛家村", [] {
  constexpr Manner quietly{.place = 1};
  goto_map(map::牛家村);
  say(我, "   走了三天，总算见着炊烟。");
  play_music(music::vow);
  say(我, "   不对……那不是炊烟。谁家的房子烧成这样？");
  end_talk();
  photo0(2);
  say(我, "   老丈，这两家出了什么事？", quietly);
  end_talk();
  talk0("村民甲", "   小声些。这家姓郭，那家姓杨，祖上都替朝廷守过边。上月还帮我修屋顶。", 126, 163);
  talk0("村民乙", "   前夜官兵来搜匪，领头的姓段。匪没搜着，银子先搜走了。", -112, 157);
  talk0("村民丙", "   男人倒在门口。两个媳妇都有身孕，光着脚跑的。脚印到河边就没了。", 111, 156);
  say(我, "   没有人替他们说句话么？", quietly);
  end_talk();
  talk0("村民丙", "   说过的人，埋在后山。[少侠]要打听，去问那个白胡子叫花，轻声些。粥还热，先吃。", 111, 156);
  say(我, "   这碗粥我记下了。那个姓段的，我也记下了。", quietly);
  end_talk();
  photo0_off();
  set_note("途经牛家村，郭杨两家叫一个姓段的军官害了。记下此人，替他们讨还。先去问村里那个白胡子乞丐。");
  mapon();
  save_here();
});
