// A shop: goods on tags, and how many of each the hero takes or offers.
#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "engine/widgets/held.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/moment/piece.h"
#include "game/sheets/sheets.h"
#include "game/shops/shops.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

class Shop : public Component {
  static constexpr int lines = int(std::tuple_size_v<decltype(shop_lines)>), most = 99;

  void start() override {
    shop_ = shop_of(int(hero.number(商店)));
    node().at("题").say(buys() ? "收货" : "买卖");
    for (int i = 1; i <= lines; ++i) {
      tag(i).visible = node().at("按钮").at(number_text(i)).visible = item(i).exists();
      if (!item(i)) continue;
      describe_item(tag(i), item(i));
      tag(i).at("价格").say(to_chinese(price(i)));
      if (buys() && get_item(Item::of(item(i))) == 0) tag(i).alpha = 110;
    }
    tell(1);
    refresh();
  }

  // ---- What there is

  // Its keeper buys: the hero offers what he has.
  bool buys() const { return shop_[F::类型] == 1; }
  const ShopLine& line(int i) const { return shop_lines[std::size_t(i) - 1]; }
  Rec item(int i) const { return rec(shop_[line(i).item]); }
  double price(int i) const {
    const double listed = shop_.number(line(i).price);
    return buys() ? offered_for(item(i), listed) : listed;
  }
  Node& tag(int i) const { return node().at("显示").at(number_text(i)); }
  double total() const {
    double sum = 0;
    for (int i = 1; i <= lines; ++i)
      if (item(i)) sum += price(i) * chosen_[std::size_t(i)];
    return sum;
  }

  void refresh() {
    for (int i = 1; i <= lines; ++i) {
      const int count = chosen_[std::size_t(i)];
      tag(i).at("数量").say(number_text(count));
      tag(i).at("底").colour = Colour::of(count > 0 ? 0xb3392c : 0xb5a88e);
      node().at("放回").at(number_text(i)).visible = count > 0;
    }
    const double listed = total(), settled = buys() ? price_to_sell(listed) : price_to_buy(listed);
    node().at("总价").say(number_text(listed));
    // The keeper gives no credit, and wants to see more than that.
    node().at("总价").look.style = !buys() && listed > 0 && listed >= get_money() ? 3 : 5;
    node().at("讲价").visible = settled != listed;
    node().at("讲价").say("讲价后 " + number_text(settled));
  }

  void tell(int i) {
    node().at("说明").visible = item(i).exists();
    if (item(i)) describe_item(node().at("说明"), item(i));
  }

  // ---- What the player does

  void count(const Node& target) {
    int& count = chosen_[std::size_t(target.data)];
    const bool back = target.parent()->name == "放回";
    const int held = get_item(Item::of(item(target.data))),
              limit = std::min(most, buys() ? held : most_of_a_thing - held);
    play_sound(click_sound);
    count = back ? std::max(0, count - 1) : std::min(limit, count + 1);
    refresh();
  }
  void click(Node& target) override {
    if (target.data > 0 && !held_.counted()) count(target);
    for (int i = 1; i <= lines; ++i)
      if (item(i)) shop_.set(line(i).count, chosen_[std::size_t(i)]);
    if (target.name == "结账") leave(total(), true);
    if (target.name == "退" || target.name == "关闭菜单") leave(0, false);
  }
  void right_click(Node&) override { leave(0, false); }

  static void leave(double bill, bool deal) {
    play_sound(click_sound);
    hero.set(商店总价, bill);
    hero.set(商店结算, int(deal));
    trig_event("关闭商店");
  }

  void roll_over(Node& target) override {
    if (target.data > 0) tell(target.data);
  }
  void roll_out(Node&) override { held_.let_go(); }
  void mouse_down(Node& target) override {
    if (target.data > 0) held_.press(target);
  }
  void mouse_up(Node&) override { held_.let_go(); }
  void update() override {
    if (const Node* held = held_.again()) count(*held);
  }

  Rec shop_;
  std::array<int, lines + 1> chosen_{};
  Held held_;
};
const ComponentType<Shop> c_shop{"c_shop"};

const Command<void(int)> visit_shop("shop", [](int code) {
  hero.set(商店, code);
  in_one_piece([] { ask_screen("v_shop", "关闭商店"); });
});
