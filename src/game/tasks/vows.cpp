// An oath and a wedding. The manor's owner holds both, and likes to guess for whom.
#include <algorithm>

#include "game/achievements/achievements.h"
#include "game/calendar/calendar.h"
#include "game/party/party.h"
#include "game/people/fields.h"
#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "names/fields.h"

static void he(const std::string& text) { say(闻人闲, "   " + text); }

struct Vow {
  int chances;
  std::vector<int> places;  // the hero's attributes that name those already bound to him
  bool among_equals;        // two men or two women
  Rec of_men, of_women;     // the achievement that counts it
  const char *hero_says, *backs_out, *decides, *fetch, *nobody, *warns, *blesses;
};

static std::vector<int> from_to(int first, int last) {
  std::vector<int> all;
  for (int i = first; i <= last; ++i) all.push_back(i);
  return all;
}

// ---- Who it may be

static bool hero_is_man() { return hero[F::性别] == 1; }
static bool is_man(Person who) { return who.record()[F::性别] == 1; }

static bool fits(const Vow& vow, Person who) {
  constexpr int neither = 3;
  const Value& sex = who.record()[F::性别];
  if (hero[F::性别] == neither || !sex.has()) return false;
  return (is_man(who) == hero_is_man()) == vow.among_equals;
}
static bool is_bound(const Vow& vow, Person who) {
  return std::ranges::any_of(vow.places, [&](int place) { return hero[place] == who.number; });
}

static std::vector<Person> companions_who_fit(const Vow& vow) {
  std::vector<Person> fitting;
  for (int place = 1; place <= most_companions; ++place)
    if (const Rec who = rec(party[place]); who && fits(vow, Person::of(who))) fitting.push_back(Person::of(who));
  return fitting;
}

// He names them one by one. Nobody, if the hero thinks better of it.
static Person guess(const Vow& vow, const std::vector<Person>& candidates) {
  for (const Person who : candidates) {
    he((who == candidates.front() ? "你且别说，我猜。是[03]" : "不是？那便是[03]") + name_of(who) + "[02]？");
    const std::string right = is_man(who) ? "果然神机妙算，就是他！" : "果然神机妙算，就是她！";
    const int answer = ask({right, "你慢慢猜吧", vow.backs_out});
    if (answer == 1) return who;
    if (answer == 3) return {};
  }
  he(vow.nobody);
  return {};
}

// ---- What follows from it

static void remember(const Vow& vow, Person who) {
  const auto free = std::ranges::find_if(vow.places, [](int place) { return hero.number(place) == 0; });
  if (free != vow.places.end()) hero.set(*free, who.number);
  const Rec achievement = hero_is_man() ? vow.of_men : vow.of_women;
  complete_entry_of(achievement, who);
  complete_when_all_done(achievement, "完成成就【" + achievement[F::名称].text() + "】");
}

static void grow(Person who) {
  for (const int most : {person::生命上限, person::内力上限}) add_role(who, most, 5000);
  restore(who);
  for (int field = person::拆招; field <= person::速度; ++field) add_role(who, field, 30);
  notice1("【" + name_of(who) + "】本事大长");
}

// ---- The ceremony. True when two have been bound.

static bool ceremony(const Vow& vow, const char* opening,
                     const std::function<bool(Person, const std::vector<Person>&)>& may_be) {
  he(opening);
  say(我, vow.hero_says);
  he("人带来了没有？可在你队伍里？");
  if (ask({"当然在队伍里", vow.backs_out}) == 2) return false;
  std::vector<Person> candidates = companions_who_fit(vow);
  if (candidates.empty()) return he(vow.fetch), false;
  std::erase_if(candidates, [&](Person who) { return is_bound(vow, who); });
  const Person who = guess(vow, candidates);
  if (who == 我) return false;
  he(name_of(who) + vow.warns);
  if (ask({vow.decides, vow.backs_out}) == 2) return false;
  hero.set(vow.chances, hero.number(vow.chances) - 1);
  if (hero.number(vow.chances) <= 0) take_down_the_notice();
  count_the_task();
  if (!may_be(who, candidates)) return false;
  he(vow.blesses);
  remember(vow, who);
  grow(who);
  return true;
}

TASK("义结金兰") {
  static const Vow oath{.chances = 结义次数,
                        .places = from_to(兄弟, 兄弟 + 5),
                        .among_equals = true,
                        .of_men = 义薄云天,
                        .of_women = 百合之好,
                        .hero_says = "   一个替我挡过刀的人。",
                        .backs_out = "突然有事，改日再来吧！",
                        .decides = "我已经决定了与他义结金兰",
                        .fetch = "没看见人。香我先掐了，你把人带来再说。",
                        .nobody = "都不是？那你同我这张躺椅结拜罢，它也替我挡过风。",
                        .warns = "。想清楚，[03]只有一次[02]。磕了头，那一位的本事要见长，你的麻烦跟着长。",
                        .blesses = "酒喝了，碗别摔，碗是我的。从今日起，挨骂有人陪了。"};
  dark();
  goto_map(map::聚贤庄);
  play_track(52);
  if (hero.number(结义次数) <= 0) return he("头已经磕过了。再磕，地砖要换。");
  ceremony(oath, "黄纸裁好了，香也点着了。你要同谁磕这个头？", [](Person, auto&) { return true; });
  end_talk();
  add_day(1);
}

TASK("良辰吉日") {
  static const Vow wedding{
      .chances = 结婚次数,
      .places =
          [] {
            std::vector<int> places = from_to(第二妻子, 第二妻子 + 10);
            places.insert(places.begin(), 妻子);
            return places;
          }(),
      .among_equals = false,
      .of_men = 美不胜收,
      .of_women = 草草收场,
      .hero_says = "   帖子上写着，不必说是谁，庄主猜得着。那您猜。",
      .backs_out = "突然觉得[娶媳妇]很恐怖，我不娶了",
      .decides = "我已经决定了，此生非他不娶",
      .fetch = "人都没来，你拜柱子？去把人请来，红烛我先吹了。",
      .nobody = "一个都不是？那喜酒归我，你去后头把鸡放了。",
      .warns = "？好眼光。想清楚，[03]只有一次[02]。拜了堂，那一位的本事要大长，往后吵架你多半输。",
      .blesses = "礼成。都散了罢，听墙根的也散了。喜糖在我袖子里。"};
  scene("喜堂", 47, 38);
  const bool again = hero.number(结婚次数) > 0 && hero.number(妻子) > 0;
  const char* opening =
      again ? "又来？上回的喜字还没揭干净。这回是谁？" : "红烛剪过芯了，掌勺的也醒着。说罢，要同谁拜这个堂？";
  ceremony(wedding, opening, [](Person chosen, const std::vector<Person>& candidates) {
    if (hero.number(自宫) > 0) return he("你……唉。红烛钱我不要了。有些书，翻开之前该先问问人。"), false;
    for (const Person other : candidates)
      if (other != chosen) add_love(other, -50);
    return true;
  });
}
