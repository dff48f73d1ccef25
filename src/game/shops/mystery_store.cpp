// The travelling merchant: a visit, his list, and the bill. He settles while the hero goes on choosing.
#include "engine/numbers.h"
#include "engine/widgets/button.h"
#include "engine/widgets/deliberate.h"
#include "engine/widgets/held.h"
#include "engine/widgets/pager.h"
#include "game/dialogue/dialogue.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/moment/piece.h"
#include "game/sheets/sheets.h"
#include "game/shops/shops.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

// His goods: 物品 价格 数量, the last as the hero chose.
constexpr Rec bundle{0x101d0001};

static double room_for_more(const Entry& ware) { return most_of_a_thing - get_item(Item::of(rec(ware[F::物品]))); }
// What he has paid for stays chosen, and may not fit in a second time.
static double chosen(const Entry& ware) { return std::min(ware[F::数量].number_or(0), room_for_more(ware)); }
static double cost(const Entry& ware) { return price_to_buy(ware[F::价格].number()) * chosen(ware); }
static double bill() {
  double total = 0;
  for (const Value& ware : bundle[F::物品].list()) total += cost(ware.entry());
  return total;
}

class MysteryStore : public Component {
  static constexpr int rows = 10;

  void start() override {
    for (Value& ware : bundle.list(F::物品)) ware.own_entry().set(F::数量, 0);
    refresh();
  }
  // A bill that is paid changes what he holds.
  void update() override {
    if (const Node* held = held_.again()) count(*held);
    refresh();
  }

  // ---- What there is

  static const Entry& ware(int number) { return bundle[F::物品].list()[std::size_t(number) - 1].entry(); }
  static const Node* row_of(const Node& target) {
    const Node* row = &target;
    while (row && row->name != "标本") row = row->parent();
    return row;
  }

  void refresh() {
    pages_.offer(int(bundle[F::物品].list().size()));
    pages_.show(node().at("按钮/上"), node().at("显示/页数"), node().at("按钮/下"));
    for (const auto& row : node().at("显示").children())
      if (row->name == "标本") show(*row);
    describe_item(node().at("显示/物品"), rec(ware(pages_.thing(pointed_ ? pointed_ : chosen_))[F::物品]));
    const double total = bill();
    node().at("显示/总价").say(number_text(total));
    node().at("显示/总价").look.style = total > get_money() ? 3 : 5;
    node().at("按钮/结算").as<Button>().allow(total > 0);
  }

  // What is nothing yet steps back.
  static void tell(Node& place, double number, int style) {
    constexpr int faint = 9;
    place.look.style = number > 0 ? style : faint;
    place.say(number_text(number));
  }
  void show(Node& row) const {
    row.visible = row.data <= pages_.filled();
    if (!row.visible) return;
    const Entry& goods = ware(pages_.thing(row.data));
    const Rec item = rec(goods[F::物品]);
    const double count = chosen(goods);
    const bool picked = row.data == chosen_;
    row.at("选").visible = picked;
    row.at("名称").look.style = picked || row.data == pointed_ ? 5 : 1;
    row.at("名称").say(item[F::名称].text());
    tell(row.at("持有"), get_item(Item::of(item)), 1);
    tell(row.at("单价"), price_to_buy(goods[F::价格].number()), 1);
    tell(row.at("买入"), count, 1);
    tell(row.at("价钱"), cost(goods), 5);
    row.at("减").as<Button>().allow(count > 0);
    row.at("加").as<Button>().allow(count < room_for_more(goods));
  }

  // ---- What the player does

  void count(const Node& arrow) {
    chosen_ = row_of(arrow)->data;
    Entry& goods = bundle.list(F::物品)[std::size_t(pages_.thing(chosen_)) - 1].own_entry();
    const double count = chosen(goods) + (arrow.name == "加" ? 1 : -1);
    goods.set(F::数量, std::clamp(count, 0.0, room_for_more(goods)));
  }
  static bool counts(const Node& target) { return target.name == "减" || target.name == "加"; }

  void click(Node& target) override {
    if (target.name == "上" || target.name == "下") {
      pages_.turn(target.name == "上" ? -1 : 1);
      chosen_ = 1;
    }
    if (counts(target) && !held_.counted()) count(target);
    if (target.name == "结算" && payments_.meant()) trig_event("神秘结算");
    if (target.name == "离开") trig_event("神秘结束");
    refresh();
  }
  void right_click(Node&) override { trig_event("神秘结束"); }

  // What lies under the mouse is described, without being chosen.
  void roll_over(Node& target) override {
    const Node* row = row_of(target);
    pointed_ = row ? row->data : 0;
  }
  void roll_out(Node&) override { pointed_ = 0, held_.let_go(); }
  void mouse_down(Node& target) override {
    if (counts(target)) held_.press(target);
  }
  void mouse_up(Node&) override { held_.let_go(); }

  Pages pages_{rows, Pages::straight};
  int chosen_ = 1, pointed_ = 0;  // rows
  Deliberate payments_;
  Held held_;
};
const ComponentType<MysteryStore> c_mystery_store{"c_mystery_store"};

const Command<bool()> 通用_神秘商店("通用_神秘商店", [] {
  misc.set(F::交易, false);
  in_one_piece([] { ask_screen("v_mystery_store", "神秘结束"); });
  return bool(misc[F::交易]);
});

const Command<void()> 通用_神秘结算("通用_神秘结算", [] {
  constexpr Person merchant{148};
  if (!getUI("v_mystery_store")) return;
  const double total = bill();
  if (get_money() < total) {
    talk("", merchant, "   你这貌似钱不够买那多，请减去部分再试试！", 2, 1);
    return all_over();
  }
  misc.set(F::交易, true);
  add_money(-total);
  const List goods = bundle[F::物品].list();
  for (const Value& row : goods)
    if (const int count = int(chosen(row.entry())); count > 0) add_item(Item::of(rec(row.entry()[F::物品])), count);
});
