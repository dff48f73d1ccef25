// Those of the start village who lodge the hero, play with him and tell him what is going on.
#include <algorithm>
#include <cmath>

#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "game/minigames/minigames.h"
#include "game/village/trade.h"
#include "names/fields.h"
#include "names/flags.h"
#include "runtime/program.h"

// ---- The inn

constexpr Keeper innkeeper{曲菲菲, "", "   先会账，后动筷子。钱不够，茴香豆我收回来。"};
constexpr double room = 50;

constexpr int noon = 7;
static std::string time_to_noon() {
  constexpr const char* halves[] = {"半个时辰", "一个时辰", "一个半时辰", "两个时辰", "两个半时辰", "三个时辰"};
  const int left = 2 * (noon - get_hour()) - (get_time() > 4 ? 1 : 0);
  return halves[std::clamp(left, 1, 6) - 1];
}

SCENE("途径牛家村-曲菲菲") {
  const bool constable_comes = get_day() == 1 && get_hour() < noon && get_story(flag::李捕头) == 0;
  say(曲菲菲, "   楼上一间房，五十文，睡六个时辰。露天睡也一样久，就是没有枕头。");
  if (constable_comes) {
    say(曲菲菲, "   [03]午时[02]李捕头来收钱，还有" + time_to_noon() + "。你到时回来坐坐？堂里有人，他手轻些。");
    say(曲菲菲, "   先别睡。河边的竿子白借，钓着鳖，肉贩给现钱。嫌日头慢，就去掷骰子。");
  }
  const int answer = ask({"带些小吃路上吃", "要间房", "只是进来看看"});
  if (answer == 1) sell_from(1, innkeeper);
  if (answer != 2) return;
  if (get_money() <= room) return say(曲菲菲, "   不赊账。上一个赊账的，如今在后院劈柴。");
  add_money(-room);
  trig_event("休息");
}

// ---- The gambler, whose bank is his branch's

constexpr Manner gambler{.as = "乞丐乙"};

static void give_him_half() {
  const double half = std::floor(get_money() / 2);
  const bool generous = get_money() / 2 > 1000;
  add_point(本金, half);
  add_money(-half);
  add_love(全冠清, generous ? 10 : -10);
  say(全冠清, generous ? "   爽快！我可没求你。往后谁欺负你，报我的名字。" : "   就这点？打发要饭的呢？", gambler);
}

static void join_the_beggars() {
  constexpr double fee = 1000;
  if (get_money() <= fee) return say(全冠清, "   入帮先补上一千文亏空。帮规我现定的。", gambler);
  say(全冠清, "   一千文，够我交代了。口袋给你，棍子自己找。", gambler);
  add_point(本金, fee);
  add_money(-fee);
  end_talk();
  call("初入丐帮");
}

SCENE("途径牛家村-乞丐乙") {
  if (hero.number(本金) > 50) {
    say(全冠清, "   五文一注，大小随你。玩一场不过半个时辰，日头走得比你快。", gambler);
    if (ask({"手有点痒，试试", "钱是我自己的，不试"}, {.shuffled = true}) == 2) return;
    gambling();
    add_time(4);
    return back_to_map();
  }
  say(全冠清, "   全叫你赢去了！那是分舵过冬的钱。我可没说是我输的。", gambler);
  if (cycle() == 1) {
    if (ask({"分你一半，接着玩", "改日再来"}) == 1) give_him_half();
    return;
  }
  const int answer = ask({"分你一半，接着玩", "丐帮还收人么", "改日再来"}, {.shuffled = true});
  if (answer == 1) give_him_half();
  if (answer == 2) join_the_beggars();
}

// ---- The one who sees everything

constexpr Manner informant{.as = "乞丐甲"};
static void he_says(const char* text) { say(传功长老, text, informant); }

static void tell_of_the_fire() {
  he_says("   烧的是郭家和杨家。两个种地的，没惹过谁。");
  say(我, "   谁下的手？");
  he_says("   带兵的军官姓段，叫[03]段天德[02]。杀完人，他把郭家嫂子也带走了。");
  say(我, "   一个小军官，图什么？");
  he_says("   图赏。他营外拴过金国王爷[03]完颜洪烈[02]的马。我们只见着马。");
  if (get_story(flag::段天德) == 2) {
    say(我, "   说书先生讲过一个受了箭伤的王爷，叫村妇救了。");
    he_says("   ……杨家嫂子那年冬天，是买过两回伤药。");
    say(我, "   一个姓段，一个是王爷。两个我都要找。");
    set_story(flag::段天德, 3);
  } else {
    he_says("   先抓姓段的。那匹马来做什么，你问他。");
    set_story(flag::段天德, 1);
  }
  set_story(flag::烧屋人家, 1);
  set_note("烧屋杀人的军官叫段天德。他营外拴过金国王爷完颜洪烈的马，为什么，见了他问。");
}

static void advise() {
  he_says("   学几手功夫，交几个朋友，名声自己会长腿。可是先得吃饱。");
  he_says("   这几日村里要来人收徒弟。[03]第五日[02]早上还没跟谁走，我指你去聚贤庄，路上好几天。");
  he_says("   夜里的破庙别当它空着。第三夜、第四夜，去的人都带着刀。打不过就跑，不丢人。");
}

SCENE("途径牛家村-乞丐甲") {
  const char* greeting = "   问罢。村头几条狗，村尾几口井，丐帮都晓得。";
  for (;;) {
    he_says(greeting);
    greeting = "   还问什么？丐帮不收话钱。";
    const bool told = get_story(flag::烧屋人家) == 1;
    const int answer = ask({"哪里能挣些钱", "我往后该怎么走", told ? "没什么要问的" : "那两间烧掉的屋子，是谁家"});
    if (answer == 3) return told ? void() : tell_of_the_fire();
    if (answer == 1) {
      he_says("   空着手也挣得着。渔夫借竿，猎人借弓，都不要押钱。鳖、鱼、野味，肉贩收。");
      he_says("   要快钱，找我那兄弟掷骰子。要慢钱，也找他。");
    }
    if (answer == 2) advise();
  }
}
