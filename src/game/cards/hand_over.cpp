// After a match the winner takes cards from the loser's hand.
#include <algorithm>
#include <cstdlib>
#include <numeric>

#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "game/cards/hands.h"
#include "game/hero/hero.h"
#include "game/minigames/games.h"
#include "game/moment/piece.h"
#include "names/fields.h"

namespace {

using Places = std::vector<int>;  // 1 to 5, in the order in which they are taken

class LosersHand : public Component {
 public:
  void show(bool heros, const std::string& words) {
    node().at("提示").say(words);
    first_ = heros ? 0 : hand_size;
    for (int place = 1; place <= hand_size; ++place) {
      const Node& slot = slot_at(place);
      const Card card = card_at(place);
      const int held = get_card_num(card);
      slot.at("图片").as<Button>().picture(card_pictures + std::uint32_t(card.number));
      slot.at("图片/img").frame(heros ? of_the_hero : of_the_other);
      const bool was_held = get_card_true(card);
      slot.at("名称").say((held > 0 ? "[05]" : was_held ? "[04]" : "[03]") + card.record()[F::姓名].text());
      slot.at("持有").say(held > 0 ? "持有 " + number_text(held) : was_held ? "曾有" : "未有");
    }
  }
  Card card_at(int place) const { return dealt(first_ + place); }

  Places heros_choice(int cards) {
    cards_ = cards;
    tell_left();
    wait1("card_select_over");
    cards_ = 0;
    tell_left();
    std::ranges::sort(marked_);
    return marked_;
  }

  // His eye wanders over them, and comes to rest at the first.
  void be_looked_at() {
    constexpr int glances = 20;
    for (int glance = 1; glance <= glances; ++glance) {
      wait_time(100);
      for (int place = 1; place <= hand_size; ++place)
        slot_at(place).at("图片").as<Button>().choose(place == glance % hand_size + 1 && glance < glances);
    }
  }

  void stamp(const Places& taken) {
    for (const int place : taken) slot_at(place).at("背景").visible = true;
  }
  // To the winner: the hero sits below, the other one above.
  void carry_off(int place) {
    const bool down = first_ != 0;
    play_sound(sound::card);
    slot_at(place).tween("y", {{motion::slow, down ? -400.0 : 400.0, motion::leave}});
  }

 private:
  Node& slot_at(int place) const { return node().at("卡区").at("card_" + number_text(place)); }

  void tell_left() {
    const int left = cards_ - int(marked_.size());
    node().at("还可").visible = left > 0;
    node().at("还可").say("点一张卡片，还可取" + how_many(left) + "张");
    node().at("确认").visible = left == 0;
  }
  // Once more, and he leaves it there.
  void mark(int place) {
    const bool taken = std::ranges::count(marked_, place) == 0;
    if (cards_ == 0 || (taken && int(marked_.size()) == cards_)) return;
    play_sound(click_sound);
    if (taken) marked_.push_back(place);
    else std::erase(marked_, place);
    Node& slot = slot_at(place);
    slot.at("背景").visible = taken;
    slot.tween("y", {{motion::quick, taken ? 60.0 : 44.0, motion::answer}});
    tell_left();
  }
  void take_back() {
    if (!marked_.empty()) mark(marked_.back());
  }

  void click(Node& target) override {
    if (target.name == "图片") mark(target.parent()->data);
    if (target.name == "否") take_back();
    if (target.name != "是") return;
    play_sound(click_sound);
    trig_event("card_select_over");
  }
  void right_click(Node&) override { take_back(); }

  int first_ = 0, cards_ = 0;  // how many he may choose
  Places marked_;
};
const ComponentType<LosersHand> c_card_select{"c_card_select"};

int highest_side(Card card) {
  int highest = 0;
  for (const Field side : {F::力量, F::智慧, F::速度, F::防御})
    highest = std::max(highest, card.record()[side].whole());
  return highest;
}

// All five as they lie, or those with the highest numbers.
Places others_choice(const LosersHand& hand, int cards) {
  Places places(hand_size);
  std::iota(places.begin(), places.end(), 1);
  if (cards < hand_size)
    std::ranges::stable_sort(places, std::greater(), [&](int place) { return highest_side(hand.card_at(place)); });
  places.resize(std::size_t(cards));
  return places;
}

void hand_over(int result) {
  const Played<LosersHand> hand("v_card_select");
  const bool won = result > 0;
  const int cards = (std::abs(result) + 1) / 2;
  hand->show(!won, won ? "[08]恭喜你，可以选择[03]" + how_many(cards) + "[08]张卡片！" : "等待对方抽取卡片！");
  if (!won) hand->be_looked_at();
  const Places taken = won && cards < hand_size ? hand->heros_choice(cards) : others_choice(*hand, cards);
  hand->stamp(taken);
  for (const int place : taken) {
    wait_time(400);
    hand->carry_off(place);
    add_card(hand->card_at(place), won ? 1 : -1);
  }
  wait_time(motion::slow);
}

}  // namespace

const Command<void(int)> call_card_select("call_card_select",
                                          [](int result) { in_one_piece([=] { hand_over(result); }); });
