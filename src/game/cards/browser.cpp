// The collection: what there is, what he has held, and what he holds now.
#include <algorithm>

#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "engine/widgets/scrollview.h"
#include "game/cards/hands.h"
#include "game/hero/hero.h"
#include "names/fields.h"
#include "runtime/screens.h"

class CardBrowser : public Component {
  static std::string part_of(const std::string& what, const std::vector<Card>& cards) {
    const auto held = std::ranges::count_if(cards, [](Card card) { return get_card_true(card); });
    return "[05]" + what + "：[03]" + number_text(held) + "[04]/" + number_text(cards.size());
  }

  void start() override {
    std::vector<Card> all;
    for (const Rec card : table("o_card")) all.push_back(Card::of(card));
    node().at("总数").say(part_of("总数", all));
    open(6);
  }

  void open(int grade) {
    for (const auto& tab : node().at("按钮").children()) tab->as<Button>().choose(tab->data == grade);
    shown_ = cards_of(grade);
    chosen_ = shown_.at(0);
    node().at("数量").say(part_of("当前组数量", shown_));
    refresh();
    node().at("卡组").as<ScrollView>().to_top();
  }

  void refresh() {
    describe();
    node().at("卡组").as<ScrollView>().offer(int(shown_.size()), [this](Node& cell, int number) {
      const Card card = shown_[std::size_t(number - 1)];
      cell.data = card.number;
      cell.as<Button>().picture(card_pictures + std::uint32_t(card.number));
      cell.as<Button>().choose(card == chosen_);
      cell.alpha = get_card_true(card) ? 255 : 110;
    });
  }

  void describe() {
    const Node& sheet = node().at("详细");
    const Rec card = chosen_.record();
    const std::string colour = get_card_num(chosen_) > 0 ? "[04]" : "[09]";
    show_card(sheet.at("头像"), chosen_, looked_at);
    sheet.at("名称").say("[05]名称：" + colour + card[F::姓名].text());
    sheet.at("品级").say("[05]品级：" + colour + to_chinese(get_card_lv(chosen_)) + "[05]星");
    sheet.at("持有数量").say("[05]持有数量：" + colour + number_text(get_card_num(chosen_)));
  }

  void click(Node& target) override {
    if (target.name == "关闭") return close();
    const bool is_tab = target.parent() == &node().at("按钮");
    if (!is_tab && target.name != "卡片") return;
    play_sound(click_sound);
    if (is_tab) return open(target.data);
    chosen_ = {target.data};
    refresh();
  }
  void right_click(Node&) override { close(); }
  static void close() {
    play_sound(click_sound);
    removeUI("v_card");
  }

  std::vector<Card> shown_;
  Card chosen_;
};
const ComponentType<CardBrowser> c_card{"c_card"};
