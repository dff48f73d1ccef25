// Before a match: the hero's own cards, grade by grade. Five of them make his hand.
#include <algorithm>
#include <vector>

#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "engine/widgets/scrollview.h"
#include "game/cards/hands.h"
#include "game/notices/notices.h"
#include "runtime/program.h"

class HandPicker : public Component {
 public:
  const std::vector<Card>& hand() const { return hand_; }

  // With nothing to take back he leaves.
  void take_back() {
    play_sound(click_sound);
    if (hand_.empty()) return trig_event("选择卡牌结束");
    slot(int(hand_.size())).visible = false;
    hand_.pop_back();
    refresh();
  }

 private:
  Node& slot(int place) const { return node().at("手牌").at("card_" + number_text(place)); }

  static int copies(int grade) {
    int all = 0;
    for (const Card card : cards_of(grade)) all += get_card_num(card);
    return all;
  }
  void start() override {
    for (int place = 1; place <= hand_size; ++place)
      put(node().at("手牌").at("空_" + number_text(place)), in_fan(place, Edge::right));
    int first = 0, most = 0;
    for (const auto& tab : node().at("按钮").children()) {
      const int held = copies(tab->data);
      tab->as<Button>().allow(held > 0);
      if (held >= hand_size || held > most) first = tab->data, most = held;  // the best that fills a hand
    }
    open(first);
  }

  void open(int grade) {
    for (const auto& tab : node().at("按钮").children())
      if (tab->mouse) tab->as<Button>().choose(tab->data == grade);
    offered_ = cards_of(grade);
    std::erase_if(offered_, [](Card card) { return get_card_num(card) == 0; });
    refresh();
    node().at("卡组").as<ScrollView>().to_top();
  }

  int left(Card card) const { return get_card_num(card) - int(std::ranges::count(hand_, card)); }

  void refresh() {
    node().at("取消").as<Button>().label(hand_.empty() ? "离开" : "取消");
    node().at("卡组").as<ScrollView>().offer(int(offered_.size()), [this](Node& cell, int number) {
      const Card card = offered_[std::size_t(number - 1)];
      cell.data = card.number;
      cell.as<Button>().picture(card_pictures + std::uint32_t(card.number));
      cell.at("img").frame(looked_at);
      cell.as<Button>().label("×" + number_text(left(card)));
      cell.alpha = left(card) > 0 ? 255 : 110;
    });
  }

  void take(const Node& cell) {
    const Card card{cell.data};
    if (left(card) == 0 || hand_.size() == hand_size) return;
    hand_.push_back(card);
    const int place = int(hand_.size());
    const Node::Sides at = cell.sides_on_stage();
    Node& taken = slot(place);
    show_card(taken, card, of_the_hero);
    taken.visible = true;
    play_sound(sound::card);
    fly(taken, {(at.left + at.right) / 2, (at.bottom + at.top) / 2}, in_fan(place, Edge::right));
    refresh();
    if (hand_.size() == hand_size) trig_event("选择卡牌结束");
  }

  void click(Node& target) override {
    if (target.name == "卡片") return take(target);
    if (target.name == "取消") return take_back();
    if (target.parent() != &node().at("按钮")) return;
    play_sound(click_sound);
    open(target.data);
  }
  void right_click(Node&) override { take_back(); }

  std::vector<Card> offered_, hand_;
};
const ComponentType<HandPicker> c_hand_picker{"c_hand_picker"};

bool pick_hand(Node& node) {
  auto& picker = node.as<HandPicker>();
  node.visible = true;
  for (;;) {
    wait1("选择卡牌结束");
    if (picker.hand().empty()) return false;
    wait_time(flight);
    if (picker.hand().size() < hand_size) continue;  // he has taken one back meanwhile
    if (confirmed("选卡结束，是否开始？")) break;
    picker.take_back();
  }
  for (int place = 1; place <= hand_size; ++place) deal(place, picker.hand()[std::size_t(place - 1)]);
  node.visible = false;
  return true;
}
