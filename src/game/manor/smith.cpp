// Nobody knows his name. From the second life on he makes equipment anew, plays cards, and takes the best of them for
// his finest work.
#include <algorithm>

#include "game/cards/cards.h"
#include "game/dialogue/story.h"
#include "game/equipment/chest.h"
#include "game/equipment/equipment.h"
#include "game/moment/piece.h"
#include "game/pools/pools.h"
#include "runtime/program.h"
#include "runtime/screens.h"

constexpr Item gem = item::神奇宝石;
constexpr double a_blow = 400;  // of the hammer, between one gift and the next

static void he(const std::string& text) { say(欧冶子, text, {.as = "？？？？"}); }

// ---- The forge

static void count_gems() { he("你现在拥有" + std::to_string(get_item(gem)) + "颗【神奇宝石】，有什么需要？"); }

static void strike() {
  he("见证神奇的时刻到了，闭上眼睛！");
  dark();
  wait_time(500);
}

// Each time it costs more. The chest may be closed meanwhile: the piece is changed all the same.
const Command<void(Rec)> 通用_转换装备("通用_转换装备", [](Rec piece) {
  if (!piece) return;
  const int price = int(piece[F::转换次数].number_or(0)) * 5;
  he("需要【神奇宝石】" + std::to_string(price) + "个,转换装备只会改变当前装备的品质！");
  if (get_item(gem) < price) {
    he("【神奇宝石】数量不够无法转换神奇装备！");
    return end_talk();
  }
  add_item(gem, -price);
  strike();
  功能_物品转换(piece, 1);
  角色操作(0);
});

static void work_at_the_chest(ChestFor work) {
  in_one_piece([=] {
    open_chest(work);
    while (getUI("v_equip"))
      if (wait_case({{1, "锻造装备结束"}, {2, "转换装备"}}) == 2) 通用_转换装备(rec(misc[F::转换装备]));
  });
}

static void forge_a_piece() {
  constexpr int price = 10;
  if (get_item(gem) < price) return he("【神奇宝石】数量不够无法打造神奇装备！");
  if (!room_for(1)) return;
  add_item(gem, -price);
  strike();
  通用_抽礼物(9, 1);
  wait_time(500);
}

static const Command<void()> 通用_锻造("通用_锻造", [] {
  for (;;) {
    count_gems();
    switch (
        ask({"分解神奇装备(获得神奇宝石)", "转换神奇装备(需神奇宝石)", "打造神奇装备(需神奇宝石10个)", "没有事情"})) {
      case 1:
        work_at_the_chest(ChestFor::melting);
        break;
      case 2:
        work_at_the_chest(ChestFor::converting);
        break;
      case 3:
        forge_a_piece();
        break;
      default:
        return end_talk();
    }
  }
});

// ---- A match

static void play_cards() {
  if (!通用_可否进行卡片游戏()) return he("你还不够卡片进行游戏，等你有卡片再来吧！");
  he("那我们就开始吧！");
  end_talk();
  通用_分配卡片();
  const int result = call_cardgame();
  if (result != 0 && result != no_match) call_card_select(result);
  play_music_here();
  if (result == no_match) return he("   不打了？牌又不烫手。");
  he(result == 0 ? "看来是遇到敌手了！" : result > 0 ? "不错，你已经掌握了本游戏精髓啊！" : "你的游戏水平有待提高！");
}

// ---- Cards for his work

static void refuse() { he("你还不够条件，下次再来！"); }

static int held_of(const std::vector<Card>& cards) {
  return int(std::ranges::count_if(cards, [](Card card) { return get_card_num(card) > 0; }));
}
static void hand_in(const std::vector<Card>& cards) {
  for (const Card card : cards) add_card(card, -get_card_num(card));
  he("我就收下你这些卡片，见证奇迹的时候到了！");
}

// However many copies of a card he holds, it is paid once.
static void trade_for_gems(int grade, int each) {
  const auto cards = cards_of(grade);
  const int held = held_of(cards);
  if (held == 0) return refuse();
  hand_in(cards);
  add_item(gem, each * held);
}

namespace {
// The whole grade, and once in a life.
struct Masterpiece {
  int grade;
  Field made;
  int pieces;
  void (*make)();
};
}  // namespace
static void trade_for(const Masterpiece& work) {
  const auto cards = cards_of(work.grade);
  if (misc[work.made].has() || held_of(cards) < int(cards.size())) return refuse();
  if (!room_for(work.pieces)) return;
  hand_in(cards);
  work.make();
  misc.set(work.made, 1);
}

static void make_a_set() {
  const int set = share(6, 通用_取随机());
  for (const int kind : {1, 2, 3}) {
    通用_抽礼物(kind, 1, 0, 0, 0, 2, set);
    wait_time(a_blow);
  }
}
static void make_an_heirloom() { 通用_抽礼物(9, 1, 0, 0, 0, 1); }

static void trade_cards() {
  end_talk();
  he("你要换取什么?");
  switch (ask({"全套传奇卡片换一套套装", "全套宗师卡片换取一件传家", "全部传奇卡片换取神奇宝石",
               "全部宗师卡片换取神奇宝石", "没有事情"})) {
    case 1:
      return trade_for({1, F::传奇换取, 3, make_a_set});
    case 2:
      return trade_for({2, F::宗师换取, 1, make_an_heirloom});
    case 3:
      return trade_for_gems(1, 40);
    case 4:
      return trade_for_gems(2, 20);
    default:
      return;
  }
}

// ---- A visit

static void make_friends() {
  say(我, "   师傅贵姓？打铁的我见过不少，没见过你。");
  he("   姓什么，问炉子。它跟我最久。");
  say(我, "   那师傅会打什么？");
  he("   多余的[03]神奇装备[02]，我熔成宝石。宝石攒够了，打件新的；嫌成色差，也能重炼，[03]炼差了不赔[02]。");
  say(我, "   神奇装备？我一件也没见过。");
  he("   往后有人半路[03]拦着你过招[02]，赢了他，便留下一件。庄主那座塔，打过二十层，也给宝石。");
  he("   铁要凉半个时辰，我一个人坐不住。会打牌么？这九张你拿去，坐下。");
  he("   两张挨着，比挨着的数，[03]大的翻小的[02]。末了谁的颜色多，谁赢。");
  he("   赢家从输家手里挑牌。[03]中途走人，五张全留下[02]。不足五张，就上不了桌。");
  for (const int card : {63, 64, 65, 66, 67, 138, 137, 54, 55}) {
    add_card(Card{card}, 1);
    wait_time(a_blow);
  }
  misc.set(F::再识铁匠, 1);
}

static const Command<void()> 通用_锻造卡片选择("通用_锻造卡片选择", [] {
  he("   来了。要打铁，要打牌，还是拿牌换东西？");
  switch (ask({"还是锻造吧", "玩玩卡片游戏", "卡片兑换", "没有事情"})) {
    case 1:
      通用_锻造();
      break;
    case 2:
      play_cards();
      break;
    case 3:
      trade_cards();
      break;
    default:
      break;
  }
  end_talk();
});

SCENE("锻造师-铁匠") {
  if (cycle() < 2) {
    he("   你挡着火光了。天下的神兵怎么拆、怎么重铸，我就差一锤没想通。[03]下辈子你来[02]。");
    say(我, "   那我站远些。再站一会儿，我也要熔了。");
    return end_talk();
  }
  if (!misc[F::再识铁匠].has()) make_friends();
  通用_锻造卡片选择();
}
