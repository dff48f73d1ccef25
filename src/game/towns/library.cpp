// A night in the library of 少林. Whoever is lucky finds nobody there but the mice.
#include "game/achievements/achievements.h"
#include "game/towns/visit.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/random.h"

namespace {
enum Picture { over_the_wall = 1, top_floor = 6, gone = 7, sweeper = 8, somebody_waits = 9, masked_man = 10 };
}  // namespace

static void turn_to(Picture picture) {
  end_talk();
  dark();
  xunbao(picture);
}

template <std::size_t n>
static Item one_of(const Item (&items)[n]) {
  return items[random(1, int(n)) - 1];
}

// Whoever came for a book has his arms full by the time he leaves.
static void carry_off() {
  constexpr Item remedies[] = {item::菩提丹, item::小还丹, item::活络丹, item::跌打酒},
                 swords[] = {item::湛卢剑, item::承影剑, item::纯钧剑, item::巨阙剑},
                 copies[] = {item::铁布衫图, item::少林绝技抄本};
  if (random(1, 100) > 90 && misc[F::大还丹] != 1) {
    add_item(item::大还丹, random(1, 5));
    misc.set(F::大还丹, 1);
  } else {
    add_item(one_of(remedies), 1);
  }
  give_if_none(random(1, 100) > 30 ? item::木剑 : one_of(swords));
  if (random(1, 100) > 90) give_if_none(one_of(copies));
  if (random(1, 100) > 50) give_if_none(item::经书镶白);
}

static bool fight_in_the_dark(std::vector<Person> enemies, double difficulty) {
  constexpr int between_shelves = 17;
  return fight({.enemies = std::move(enemies), .difficulty = difficulty, .background = between_shelves});
}

static void meet_the_sweeper() {
  turn_to(sweeper);
  say(无名老僧, "   " + hero[姓].text() + "[施主]，书放回去罢。放左边些，那儿的灰我擦过了。夜深，下山慢走。");
  if (ask({"晚辈知错了，这便物归原主", "我想来便来，想走便走，谁能拦我！"}) == 1) return;
  if (!fight_in_the_dark({无名老僧}, 100)) return say(我, "   好险。扫帚再偏一寸，往后这层楼就归我扫了。");
  say(我, "   藏经阁也拦不住我！……他怎么又扫起来了？");
  carry_off();
}

static void meet_a_thief_of_thieves() {
  turn_to(somebody_waits);
  say(花三拳, "   你可下来了，我数了三遍星星。偷来的放下，钱袋放下，衣裳可以穿走。");
  if (ask({"听人劝说吃饱饭，叫我交公我就交咯", "屁，揍你个跑龙套的"}) == 1) return add_money(-get_money());
  turn_to(masked_man);
  say(蒙面侠, "   三娘，说好了今夜不动手的。罢了，这位朋友，我的脸你没见过。", {.as = "蒙面侠"});
  if (!fight_in_the_dark({蒙面侠, 花三拳}, 200)) {
    say(我, "   好险，除了钱袋，什么都还在身上。");
    return add_money(-get_money());
  }
  turn_to(gone);
  say(我, "   两个人守了半夜，就守来这个？地上掉的，我替你们收着。");
  give_if_none(item::人皮面具);
  carry_off();
}

// Some books hide another between their lines, for whoever reads both tongues.
static void look_into_the_books(int shelf) {
  constexpr int of_the_founder = 1, of_the_moon = 4, of_nobody = 11;
  const auto reads = [](int tongue) { return hero[梵文] == 1 && hero[tongue] == 1; };
  if (shelf == of_the_founder && reads(波斯文)) {
    say(我, "   梵文里头夹着波斯字，一行隔一行。这是[03]易筋经[02]，就这么摆在架上？");
    give_if_none(item::易筋经);
  } else if (shelf == of_the_moon && reads(满文)) {
    say(我, "   这部经的行缝里，有人拿满文写了别的。[03]九阳真经[02]？写的人胆子真大。");
    give_if_none(item::九阳真经);
  } else if (shelf == of_the_founder || shelf == of_the_moon || shelf == of_nobody) {
    say(我, "   这一架全是弯弯绕绕的字。拿反了没有，我都看不出来。");
  }
}

static void search_the_top_floor(int shelf) {
  turn_to(top_floor);
  say(我, "   顶层！除了一只耗子，谁都不在。");
  count_deed(寻宝达人);
  look_into_the_books(shelf);
  turn_to(gone);
  say(我, "   楼下的扫帚声停了。走。");
  carry_off();
}

const Command<void()> 藏经阁寻宝("藏经阁寻宝", [] {
  constexpr int night = 45;
  mapoff();
  play_track(night);
  const int luck = random(1, 10), shelf = random(1, 11);
  xunbao(over_the_wall);
  say(我, "   这么晚了，藏经阁底下还有人扫地。");
  const bool heard = luck <= 5 && random(1, 100) > hero.number(福缘);
  if (heard) meet_the_sweeper();
  else if (luck == 10 || (luck <= 5 && random(1, 4) == 1)) search_the_top_floor(shelf);
  else meet_a_thief_of_thieves();
  end_talk();
  xunbao_off();
  dark();
});
