// On the way, somebody of the hero's strength stands in it and wants to know.
#include <algorithm>
#include <cmath>

#include "game/arts/trait_numbers.h"
#include "game/dialogue/story.h"
#include "game/equipment/equipment.h"
#include "game/manor/practice.h"
#include "game/pools/pools.h"
#include "game/saves/saves.h"
#include "names/fields.h"

// ---- Who comes

// Companions to be have bounds to their growth. An eagle asks nobody, a post stays where it is, and 闻人闲 sleeps.
static bool challenges(Person who) {
  return who.record()[person::生命上限].number_or(0) > 0 && !who.record()[person::most(person::生命上限)].has() &&
         who != 神雕 && who != 木桩 && who != 闻人闲_223;
}

std::vector<Person> challengers() {
  struct Band {
    double level, life;  // from here on, up to the next one; life as it is in the first of the hero's lives
  };
  constexpr Band bands[] = {{50, 10'000}, {61, 15'000}, {71, 20'000}, {81, 25'000}, {91, 35'000}, {1e9, 1e9}};
  const Band* next = std::ranges::find_if(bands, [](const Band& b) { return hero.number(等级) < b.level; });
  const double least = std::floor(next[-1].life * vigour_of_this_life()),
               beyond = std::floor(next->life * vigour_of_this_life());
  std::vector<Person> rivals;
  for (const Rec person : table("o_role"))
    if (const Person who = Person::of(person);
        challenges(who) && person.number(person::生命上限) >= least && person.number(person::生命上限) < beyond)
      rivals.push_back(who);
  return rivals;
}

static Person drawn_rival() {
  const std::vector<Person> rivals = challengers();
  const int drawn = share(int(rivals.size()), 通用_取宝物随机());
  return rivals.empty() ? 阿青 : rivals[std::size_t(drawn - 1)];
}

// She has all that she needs.
static void lend_traits(Person rival) {
  const std::vector<int> traits =
      draw_some(lendable_traits(24), random(1, LentTraits::slots), [](int n) { return share(n, 通用_取宝物随机()); });
  if (rival == 阿青) return;
  for (std::size_t i = 0; i < traits.size(); ++i) rival.record().set(LentTraits::slot(int(i) + 1), traits[i]);
}

// ---- What is said, by how one fights

struct Words {
  const char *weapon, *asks, *beaten, *wins;
};
constexpr Words words[] = {
    {"拳", "   [大侠]，留步。我三个月没碰着一个打不倒的了，手闲得慌。",
     "   碰着了。这件东西[大侠]拿着，下回路过，还叫你留步。", "   就这样？路上那些人说起[大侠]，嗓门可真大。"},
    {"指", "   [大侠]，你左肩那处穴道露在外头。容我点一下，就一下。",
     "   点不着。[大侠]，这件小东西归你。我回去把穴道再背一遍。",
     "   我才伸了一根指头。外头传[大侠]传了半年，费了多少唾沫。"},
    {"剑", "   [大侠]，我这口剑昨夜刚磨过。磨得好不好，总得有人替我看看。",
     "   磨得不好。劳[大侠]看了半天，一点薄礼。容我磨好了再来。", "   磨得还成。倒是[大侠]的名头，怕是别人替你磨的。"},
    {"刀", "   [大侠]，你站着罢。不，还是动一动，站着的我砍过许多了。",
     "   痛快！刀口崩了两处。[大侠]，这个你收下，等我补好刀。", "   就这么几刀。[大侠]这名号，是买来的还是捡来的？"},
    {"棍", "   [大侠]，我找了你四天，干粮都吃尽了。不寻仇，只想过几招。",
     "   四天不冤。[大侠]，这个不沉，带着路上用。我歇歇脚再来找你。", "   四天，就为这个？[大侠]，你赔我三斤烧饼。"},
    {"暗", "   [大侠]别怕，我要是想从背后来，你已经听不见这句了。当面试试？",
     "   袖子空了，只剩这一件，也给[大侠]。等我装满了再会。", "   袖子才翻开一半。人家还说，[大侠]连雨都淋不着。"},
    {"轻", "   [大侠]走得真慢，我绕着你转了三圈。跟我动动手，暖和。",
     "   转晕的是我。这个送[大侠]，揣好了，改天我来看还在不在。",
     "   我还没转完呢。[大侠]的名气跑得快，人怎么没跟上？"},
    {"内", "   [大侠]，我闭关出来，头一个听见的便是你。不试一试，今夜睡不着。",
     "   这下睡得着了。[大侠]，此物搁我那里也是落灰。几时有空，再打。",
     "   早知如此，何必出关。[大侠]，你的名声比你能打。"},
    {"毒", "   [大侠]，方才你踩过的那块地，我撒了点东西。你没事？那更要讨教了。",
     "   [大侠]命真硬。这个给你，擦过了，没毒。下回的我可不担保。",
     "   瓶塞还没拔呢。[大侠]，是谁说你百毒不侵的？叫他来见我。"}};

static void say_to_him(Person rival, const char* Words::*line) {
  const Words* his = std::ranges::find(words, rival.record()[F::偏重].text(), &Words::weapon);
  std::string text = (his == std::end(words) ? words[0] : *his).*line;
  say(rival, text.insert(text.find("[大侠]"), hero[姓].text()));
}

// ---- The duel

static bool win_duel(Person rival) {
  const Practice practice(F::随机切磋);
  const LentTraits lent({rival});
  lend_traits(rival);
  say_to_him(rival, &Words::asks);
  return fight({.enemies = {rival}, .difficulty = 500, .may_flee = true, .no_potions = true});
}

// Every twentieth victory brings something better, every hundredth something rare; so does the smith of old.
static void reward(Person rival, int victories) {
  constexpr int any = 9;
  const auto lucky = [](int above) { return int(通用_取宝物随机() > above); };
  if (rival == 欧冶子) return 通用_抽礼物(any, 1, 1, lucky(70));
  if (victories % 100 == 0) {
    const int quality = lucky(70);
    return 通用_抽礼物(any, 1, 1, quality, lucky(50));
  }
  if (victories % 20 == 0) return 通用_抽礼物(1, 0, 1, 0, lucky(50));
  通用_抽礼物(1, 0);
}

SCENE("事件_随机切磋") {
  if (hero.number(等级) < 50) return;
  dark();
  const Person rival = drawn_rival();
  if (win_duel(rival)) {
    say_to_him(rival, &Words::beaten);
    const int victories = int(misc[F::随机切磋次数].number_or(0)) + 1;
    misc.set(F::随机切磋次数, victories);
    reward(rival, victories);
  } else {
    say_to_him(rival, &Words::wins);
  }
  通用_存档(4);
  通用_存档(hero[存档位置].whole());
  end_talk();
}
