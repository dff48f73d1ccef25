// Two who live by their words: the fortune teller and the storyteller of the start village.
#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "names/flags.h"
#include "runtime/random.h"

constexpr Person fortune_teller{67}, storyteller{66};

struct Reading {
  const char* couplet;
  int blessed = 0;  // the attribute that this reading raises by five
};
constexpr Reading readings[] = {
    {"   “漏瓮盛泉水，终宵只湿泥。”[少侠]，看紧钱袋，它想走。"},
    {"   “破财换得平安夜。”丢了钱别找，找回来的是麻烦。"},
    {"   “门槛压着一文钱。”走路低着头，今日有财。", 福缘},
    {"   “夜半捡金砖，天明上公堂。”不是你的钱，烫手。"},
    {"   “月老今年忙，红线未到君。”他托我说声对不住。"},
    {"   “桃花开得早，偏逢倒春寒。”美人面前，多退一步。"},
    {"   “同船过渡，各自上岸。”该散的，留不住。"},
    {"   “檐下双飞燕，衔泥到君家。”近日出门，衣裳穿齐整些。", 福缘},
    {"   “水到岔口自分流。”前路尴尬，且随它去。"},
    {"   “九十九级塔，一步踏空时。”最后一步，慢些。"},
    {"   “十年好风水，昨日刚吹完。”老朽也想说句好听的。"},
    {"   “抬头见高枝，枝上有人招手。”遇着贵人，嘴甜些。"},
    {"   “前有虎，后有狼，中间一座独木桥。”今日别出远门。"},
    {"   “逞得一时勇，多绕十年路。”拳头痒，就去捶棉花。"},
    {"   “薄云遮淡月，不晴也不雨。”这一卦，我常给自己算。"},
    {"   “石边老松树，看尽少年头。”恭喜，你活得比我长。", 根骨},
    {"   “刀尖上舀蜜，一口甜，一口血。”这口饭，你吃定了。"},
};

SCENE("途径牛家村-算命先生") {
  const Reading& reading = readings[random(0, int(std::size(readings)) - 1)];
  const char* greeting = "   一文钱一卦，不准不要钱。准了，你别来谢我。";
  for (;;) {
    say(fortune_teller, greeting);
    greeting = "   还坐着？凳子不另收钱。";
    if (ask({"先生替我算一卦", "天机还是别泄了"}) == 2) break;
    if (hero[每日标记] == count_day()) {
      say(fortune_teller, "   一日一卦。老天也要吃晚饭。");
    } else if (get_money() <= 1) {
      say(fortune_teller, "   口袋见底了？那不用算，老朽看出来了。");
    } else {
      say(fortune_teller, reading.couplet);
      add_money(-1);
      if (reading.blessed) add_point(reading.blessed, 5);
      hero.set(每日标记, count_day());
    }
  }
}

SCENE("途径牛家村-书生") {
  constexpr const char* tales[] = {
      "   话说五个人在山顶抢一本书，打了七天七夜。第八天下雨，书湿了，五个人都哭了。",
      "   有个和尚扫了四十年落叶。人家问他悟出了什么，他说，今年比去年多。",
      "   江南有个怪人，出门必带算盘。汤药钱没算清楚，他不肯拔剑。",
      "   北边雪山上有柄刀，谁拔出来谁就哭。刀鞘里刻着一行字：回家吃饭。",
      "   丐帮传位不传子，只传一根竹棒。有人问凭什么，老帮主说，凭它打狗，狗服。",
      "   有年大雪，敌国的王爷背上插着箭，倒在人家后门。那村妇替他拔了箭，没问姓什么。",
      "   两位剑客同时拔剑，同时出手，剑尖离咽喉只差半寸，就在这时——",
  };
  constexpr int prince = 5, unfinished = 6;
  const int told = random(0, int(std::size(tales)) - 1);
  say(storyteller, tales[told]);
  if (told == unfinished) {
    say(我, "   就在这时怎么了？谁赢了？");
    say(storyteller, "   就在这时，茶馆打烊了。明日请早，凳子自备。");
  }
  if (told == prince) set_story(flag::段天德, 2);
}
