// A match of cards: the table on the screen, and who moves when.
#include <algorithm>
#include <span>

#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/bar.h"
#include "engine/widgets/button.h"
#include "game/cards/board.h"
#include "game/cards/hands.h"
#include "game/minigames/games.h"
#include "game/moment/piece.h"
#include "game/notices/notices.h"
#include "runtime/random.h"

namespace {

constexpr double thinks = 500, looks = 1500;

class CardTable : public Component {
 public:
  void tell(const std::string& words) { node().at("提示").say(words); }
  void ask_for_a_card(Owner turn) {
    tell(turn == Owner::blue ? "开始选择需要放置的卡片" : "等待[03]红方[05]进行卡片放置");
  }

  // The other's hand is covered from the sixth level on. What the hero has picked lies there already.
  void show_hands(const Board& board, bool picked) {
    for (int card = 1; card <= Board::cards; ++card) {
      Node& shown = in_hand(card);
      const bool covered = !is_heros(card) && numbers_count(board.level);
      show_card(shown, covered ? Card{} : dealt(card), frame_of(board.card(card).owner));
      shown.visible = true;
      const Lies rests = in_fan(place_of(card), edge_of(card));
      if (picked && is_heros(card)) put(shown, rests);
      else fly(shown, {0, 0, 0.5}, rests);
    }
    count(board);
    play_sound(sound::card);
  }

  void throw_dice(int one, int other) {
    Node& dice = node().at("筛子区");
    const auto show = [&](int left, int right) {
      dice.at("一").show(first_face + std::uint32_t(left) - 1);
      dice.at("二").show(first_face + std::uint32_t(right) - 1);
    };
    dice.visible = true;
    play_sound(sound::tile);
    for (const char* die : {"一", "二"}) dice.at(die).tween("rotation", {{0, -400}, {thinks, 0, motion::arrive}});
    for (double rolls = 0; rolls < thinks; rolls += 50) {
      show(random_for_show(1, 6), random_for_show(1, 6));
      wait_time(50);
    }
    show(one, other);
    wait_time(thinks);
    dice.visible = false;
  }

  void mark_turn(Owner owner) {
    Node& lamp = node().at("对局/轮换");
    const int side = owner == Owner::blue ? 1 : -1;
    lamp.visible = owner != Owner::nobody;
    lamp.scale_x = side;
    lamp.tween("x", {{0, side * 225.0}, {motion::slow, side * 210.0, motion::arrive}});
  }

  // No card when he gives up.
  Move heros_move() {
    cell_ = 0;
    hand().open(true);
    node().at("关闭").visible = true;
    while (wait_case({{1, "放置卡片"}, {2, "认输"}}) == 2)
      if (confirmed("退出即认输，是否退出？")) return {};
    const Move move{hand().chosen(), cell_};
    hand().open(false);
    node().at("关闭").visible = false;
    return move;
  }

  void carry(Move move) {
    Node& card = in_hand(move.card);
    Node& cell = cell_of(move.cell);
    if (card.image() == card_pictures) {
      play_sound(click_sound);
      turn_over(card, dealt(move.card), of_the_other);
    }
    play_sound(sound::card);
    fly(card, {card.x(), card.y(), card.scale_x, card.rotation}, {cell.x(), cell.y(), cell.width() / card.width()});
    wait_time(flight);
    card.visible = false;
    Node& lies = cell.at("卡片");
    show_card(lies, dealt(move.card), is_heros(move.card) ? of_the_hero : of_the_other);
    lies.visible = true;
    play_sound(sound::done);
  }

  // What one rule turns, it turns at once.
  void take(const Board& board, std::span<const Turned> turned) {
    constexpr const char* cheers[] = {"", "相加！", "相同！", "连锁！"};
    while (!turned.empty()) {
      const Rule rule = turned.front().rule;
      const auto end = std::ranges::find_if(turned, [=](const Turned& t) { return t.rule != rule; });
      const auto together = turned.first(std::size_t(end - turned.begin()));
      turned = turned.subspan(together.size());
      const bool is_cheered = rule != Rule::greater;
      if (is_cheered) leap(node().at("喝彩"), cheers[int(rule)]);
      turn_over(board, together);
      if (is_cheered) wait_time(motion::slow);  // to read it
    }
    count(board);
  }

  void end(int result) {
    mark_turn(Owner::nobody);
    tell(result == 0 ? "不分胜负" : result > 0 ? "[04]蓝方[05]胜" : "[03]红方[05]胜");
    Node& stroke = node().at("结果");
    if (result != 0) {
      stroke.show(result > 0 ? won : lost);
      stroke.visible = true;
      for (const char* side : {"scale_x", "scale_y"}) stroke.tween(side, {{0, 0.4}, {motion::slow, 1, motion::answer}});
      play_sound(result > 0 ? sound::done : sound::defeat);
    }
    wait_time(looks);
  }

 private:
  static constexpr std::uint32_t first_face = 0x56100001, won = 0x5616004c, lost = 0x5616004d;

  static bool is_heros(int card) { return card <= hand_size; }
  static int place_of(int card) { return is_heros(card) ? card : card - hand_size; }
  static Edge edge_of(int card) { return is_heros(card) ? Edge::right : Edge::left; }
  static CardFrame frame_of(Owner owner) { return owner == Owner::blue ? of_the_hero : of_the_other; }
  Node& in_hand(int card) const {
    return node().at(is_heros(card) ? "一区" : "二区").at("card_" + number_text(place_of(card)));
  }
  Node& cell_of(int cell) const { return node().at("对局/卡区").at("card_" + number_text(cell)); }

  void start() override {
    const int level = get_cardgame_lv(), next = (level + 1) * score_of_a_level;
    node().at("等级").say("卡片游戏等级：[07]" + number_text(level));
    const bool highest = level >= 10;
    node().at("经验").say(highest ? "[01]--[05]/[04]--"
                                  : "[01]" + number_text(card_score()) + "[05]/[04]" + number_text(next));
    node().at("进度").as<Bar>().show(highest ? 1 : card_score(), highest ? 1 : next);
    show_counts(hand_size);
    hand().open(false);
    light_cells(false);
  }

  void show_counts(int blue) {
    node().at("显示/对方").say("[03]卡数：[05]" + number_text(Board::cards - blue));
    node().at("显示/我方").say("[04]卡数：[05]" + number_text(blue));
  }
  void count(const Board& board) { show_counts(owned(board, Owner::blue)); }

  // ---- Cards turn about their upright middle, the other side from the half on

  static void turn_away(Node& card) { card.tween("turn", {{0, 0}, {motion::usual / 2, 90, motion::leave}}); }
  static void turn_back(Node& card) { card.tween("turn", {{0, -90}, {motion::usual / 2, 0, motion::arrive}}); }

  void turn_over(Node& card, Card shown, CardFrame frame) {
    turn_away(card);
    wait_time(motion::usual / 2);
    show_card(card, shown, frame);
    turn_back(card);
    wait_time(motion::usual / 2);
  }
  void turn_over(const Board& board, std::span<const Turned> together) {
    play_sound(sound::turn);
    const auto each = [&](auto does) {
      for (const Turned& t : together) does(cell_of(t.cell).at("卡片"), board.card(board.at(t.cell)).owner);
      wait_time(motion::usual / 2);
    };
    each([](Node& card, Owner) { turn_away(card); });
    each([](Node& card, Owner owner) {
      card.frame(frame_of(owner));
      turn_back(card);
    });
  }

  // ---- What the player does

  HerosHand& hand() const { return node().at("一区").as<HerosHand>(); }
  // Free cells take a click once he has chosen a card.
  void light_cells(bool lit) {
    for (int cell = 1; cell <= Board::cells; ++cell)
      cell_of(cell).at("按钮").as<Button>().allow(lit && !cell_of(cell).at("卡片").visible);
  }

  void click(Node& target) override {
    const std::string& name = target.name;
    if (name == "规则" || name == "收起") {
      play_sound(click_sound);
      node().at("说明").visible = name == "规则";
    } else if (name == "关闭") {
      trig_event("认输");
    } else if (target.parent() == &hand().node()) {
      light_cells(hand().chosen());
    } else if (name == "按钮") {
      cell_ = target.parent()->data;
      light_cells(false);
      trig_event("放置卡片");
    }
  }
  void right_click(Node&) override {
    Node& rules = node().at("说明");
    if (rules.visible) rules.visible = false;
    else if (node().at("关闭").visible) trig_event("认输");
  }

  int cell_ = 0;  // where he lays his card
};
const ComponentType<CardTable> c_cardgame{"c_cardgame"};

// ---- The match

constexpr int given_up = -2 * hand_size;

Owner who_begins(CardTable& table) {
  const int one = random(1, 6), other = random(1, 6);
  table.tell("掷骰定先后");
  table.throw_dice(one, other);
  const bool blue = (one + other) % 2 == 0;
  table.tell(blue ? "由[04]蓝方[05]先行放置卡片" : "由[03]红方[05]先行放置卡片");
  return blue ? Owner::blue : Owner::red;
}

Move opponents_move(CardTable& table, const Board& board) {
  wait_time(thinks);
  table.ask_for_a_card(Owner::red);
  wait_time(thinks);
  return choose(board, Owner::red);
}

int play_out(CardTable& table, Board& board) {
  for (Owner turn = who_begins(table); laid(board) < Board::cells; turn = other(turn)) {
    table.mark_turn(turn);
    const Move move = turn == Owner::blue ? table.heros_move() : opponents_move(table, board);
    if (move.card == 0) return given_up;
    table.carry(move);
    table.take(board, lay(board, move.card, move.cell));
    if (laid(board) < Board::cells) table.ask_for_a_card(other(turn));
  }
  return owned(board, Owner::blue) - owned(board, Owner::red);
}

int play_match() {
  const Played<CardTable> table("v_cardgame");
  play_music(music::cards);
  const int level = get_cardgame_lv();
  const bool picks = !may_be_dealt(level) || random(1, 100) <= 50;
  if (picks) {
    table->tell("选择你要的卡牌，最多5张");
    if (!pick_hand(table->node().at("卡选区"))) return no_match;
  } else {
    deal_his_own();
  }
  Board board = new_board(level);
  table->show_hands(board, picks);
  wait_time(flight);
  const int result = play_out(*table, board);
  table->end(result);
  return result;
}

}  // namespace

const Command<int()> call_cardgame("call_cardgame", [] { return in_one_piece(play_match); });
