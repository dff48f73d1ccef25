// From the last question to the first morning in the village.
#include <algorithm>
#include <numeric>

#include "engine/sound.h"
#include "game/creation/quiz.h"
#include "game/dialogue/story.h"
#include "game/saves/saves.h"
#include "names/fields.h"
#include "runtime/random.h"

// Four different digits: the manor owner will ask for them one day.
static int personal_number() {
  std::vector<int> digits(10);
  std::iota(digits.begin(), digits.end(), 0);
  int number = 0;
  for (int i = 0; i < 4; ++i) {
    const auto drawn = digits.begin() + random(0, int(digits.size()) - 1);
    number = number * 10 + *drawn;
    digits.erase(drawn);
  }
  return number;
}

static void save_here() {
  通用_存档(hero[存档位置].whole());
  通用_存档(4);
}

SCENE("回答问题") {
  summary_of(hero[存档位置].whole()).set(F::难度, 1);
  narrate(
      "    老朽沈砚秋，人称“半壶先生”，说了四十年书，壶里的茶从没满过。今日这一段，主角是你。"
      "老朽问，你来答；答得如何，你便是怎样一个人。答错了也不打紧，江湖上多的是答错的人。");
  ask_questions();
  choose_world();
  spend_achievements();
  misc.set(F::一鸣惊人, personal_number());
  指令_存储属性();
  rest();
  misc.set(F::人物头像, hero[头像]);
  hero.set(当前地图, map::牛家村.record());
  save_here();
  list();
  call("序幕_开始");
}

SCENE("序幕_开始") {
  constexpr Person summoner{147}, doubter{210}, reckoner{159}, silent{209};
  constexpr Manner above{.box = 0, .place = 5};
  goto_map(map::华山之巅);
  say(summoner, "   四十年前，我们四个在这块石头上立过誓：要把这乱世扳正。诸位还记得么？", above);
  say(doubter, "   记得。扳正了没有？越扳越歪。", above);
  say(reckoner, "   救一城，丢两城；除一害，生三害。我算了三遍，账都对不上。", above);
  say(silent, "   因为出手的总是我们。天下人都等着，谁也不肯先站起来。", above);
  say(summoner, "   那就不是我们的事了。星象说，劫数将至，应劫的只有一人。", above);
  say(reckoner, "   什么门派？", above);
  say(silent, "   没有门派。连饭都未必吃得饱。", above);
  say(doubter, "   把天下押在一个吃不饱的人身上？……倒比押在我们身上便宜。", above);
  say(summoner, "   下山吧。找到了，别教，别帮，远远看着。", above);
  end_talk();
  call("英雄途径牛家村");
}

SCENE("英雄途径牛家村") {
  constexpr Manner quietly{.place = 1};
  goto_map(map::牛家村);
  say(我, "   走了三天，总算见着炊烟。");
  play_music(0x4901000b);
  say(我, "   不对……那不是炊烟。谁家的房子烧成这样？");
  end_talk();
  photo0(2);
  say(我, "   老乡，这两户人家遭了什么难？", quietly);
  end_talk();
  talk0("村民甲", "   小声些！这一家姓郭，那一家姓杨，都是硬气汉子，祖上替朝廷流过血的。", 126, 163);
  talk0("村民乙", "   前夜来了官兵，领头的姓段，说他们通匪。通什么匪？是不肯给他通银子！", -112, 157);
  talk0("村民丙", "   男人倒在门口，两个媳妇都怀着身孕，雪地里跑散了，至今没有下落。", 111, 156);
  say(我, "   忠良之后，死在自家门口，竟没有一个人替他们说话？", quietly);
  end_talk();
  talk0("村民丙", "   说话？说话的人，如今就埋在后山。[少侠]，吃口热的，赶路去吧。", 111, 156);
  say(我, "   这碗饭我记下了，那个姓段的，我也记下了。两家的血，总得有人去讨。", quietly);
  end_talk();
  photo0_off();
  set_note("途经牛家村，郭杨两家遭狗官段天德所害，誓要寻到此人，为忠良报仇。");
  mapon();
  save_here();
}
