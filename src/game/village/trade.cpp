// Buying and selling in the village, before and after.
#include "game/village/trade.h"

#include "game/shops/shops.h"
#include "names/fields.h"

void says(const Keeper& keeper, const char* text) { say(keeper.who, text, {.place = keeper.place, .as = keeper.as}); }

bool sell_from(int shop, const Keeper& keeper) {
  visit_shop(shop);
  const double bill = getprice();
  if (bill <= 0) return false;
  const bool can_pay = bill < get_money();
  if (can_pay) buyresult();
  else says(keeper, keeper.no_credit);
  return can_pay;
}

// ---- The butcher

constexpr int bought_game = 3, bought_goods = 7;
static double sold_of(int slot) {
  constexpr Field counts[] = {F::数量7, F::数量8};
  return Rec{0x10130000 + bought_game}[counts[slot - 7]].number_or(0);
}

struct Hunter {
  int slot;  // of what he sells
  const char *title, *notice;
  int fame;
  const char* amazed;
};
constexpr Hunter hunters[] = {
    {8, "打虎英雄", "获得打虎英雄称号", 50, "   这爪子……老虎的？你一个人？[少侠]，往后我这儿排骨随你挑。"},
    {7, "杀熊小勇士", "获得杀熊小勇士称号", 10, "   熊的。我爹当年也打过熊，那头熊后来活到很老。"}};

static void thank_for(const Keeper& butcher, int shop, double bill) {
  if (bill >= 500 && get_item(item::剥皮刀) == 0) {
    add_item(item::剥皮刀, 1);
    return says(butcher, "   一次背来这么多？拿着这把[03]剥皮刀[02]。皮剥得下来，价钱才上得去。");
  }
  if (shop == bought_game)
    for (const Hunter& hunter : hunters) {
      if (sold_of(hunter.slot) <= 0) continue;
      if (get_CH(hunter.title)) return;
      set_CH(hunter.title);
      says(butcher, hunter.amazed);
      notice1(hunter.notice);
      return add_point(名望, hunter.fame);
    }
  says(butcher, "   新鲜。明日再有，还往我这儿背。");
}

static void buy_from_hero(const Keeper& butcher, int shop) {
  visit_shop(shop);
  if (hero[商店结算] != 1) return;
  const double bill = getprice();
  if (bill <= 0) return says(butcher, "   空着手来卖肉？你割自己的？");
  sellresult();
  thank_for(butcher, shop, bill);
}

void deal_with_butcher(bool takes_other_goods) {
  const Keeper butcher{茅十八, "肉  贩", "   钱不够。肉放回去，手洗一洗。", takes_other_goods ? 1 : -1};
  const char* greeting = takes_other_goods ? "   兔肉二十五，野猪肉四十五。你打来的，对半收：野味先称，皮子水货后称。"
                                           : "   兔肉二十五，野猪肉四十五。你打来的我也收，对半价。";
  for (;;) {
    says(butcher, greeting);
    greeting = "   还要什么？刀别碰。";
    std::vector<std::string> answers{"割块肉", "我这里有些野味"};
    if (takes_other_goods) answers.push_back("我这里有些野味");
    answers.push_back("改日再来");
    const int answer = ask(answers);
    if (answer == int(answers.size())) return;
    if (answer == 1) sell_from(2, butcher);
    else buy_from_hero(butcher, answer == 2 ? bought_game : bought_goods);
  }
}

SCENE("途径牛家村-肉贩") { deal_with_butcher(false); }
