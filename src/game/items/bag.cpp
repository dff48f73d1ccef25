// The bag: what the hero carries and wears, what he does with it, and the keys under which he keeps it in a fight.
#include <algorithm>

#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/deliberate.h"
#include "game/equipment/chest.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/items/lesson.h"
#include "game/items/uses.h"
#include "game/media/figures.h"
#include "game/media/pictures.h"
#include "game/sheets/sheets.h"
#include "game/sheets/shelf.h"
#include "names/fields.h"
#include "runtime/markup.h"
#include "runtime/screens.h"

constexpr std::pair<const char*, int> worn[] = {{"武器", 武器}, {"暗器", 所用暗器}, {"内衣", 内衣},
                                                {"外衣", 外衣}, {"内功", 所用内功}, {"轻功", 所用轻功}};
constexpr std::pair<const char*, Field> pieces[] = {
    {"头戴", F::头戴}, {"手戴", F::手戴}, {"脚穿", F::脚穿}, {"印记", F::印记}};
static bool is_art(int slot) { return slot == 所用内功 || slot == 所用轻功; }
static bool is_worn(Rec item) {
  return std::ranges::any_of(worn, [=](const auto& place) { return rec(hero[place.second]) == item; });
}

class Bag : public Component {
  void start() override {
    指令_存储属性();
    refresh();
  }
  // Dialogs and other screens above it change what there is.
  void update() override { refresh(); }

  // ---- What is there

  void refresh() {
    std::vector<Rec> things;
    for (const Rec item : table("o_item"))
      if (item[F::数量].number_or(0) > 0) things.push_back(item);
    shelf_.fill(std::move(things));
    if (shelf_.place > shelf_.pages.filled()) shelf_.place = 1;
    shelf_.pages.show(node().at("按钮/左"), node().at("页数"), node().at("按钮/右"));
    if (shelf_.empty()) node().at("页数").say("0");
    show_worn();
    shelf_.show(node().at("按钮"), "物品", [](Node& cell, Rec item) {
      const double held = item.number(F::数量);
      cell.as<Button>().picture(item[F::图标].id());
      cell.as<Button>().label(held > 1 ? number_text(held) : "");
    });
    show_chosen();
    show_keys(node().at("显示/快捷"));
    show_keys(node().at("快捷"));
  }

  static void put(Node& place, const Value& picture) {
    place.visible = picture.has();
    if (picture.has()) place.as<Button>().picture(picture.id());
  }

  void show_worn() {
    stand_hero(node().at("显示/人物形象"), 1.3);
    for (const auto& [name, slot] : worn)
      put(node().at("显示/装备图").at(name).at("按钮"), rec(hero[slot])[is_art(slot) ? F::图像 : F::图标]);
    for (const auto& [name, slot] : pieces) {
      Node& place = node().at("显示/装备图").at(name).at("按钮");
      const Rec piece = rec(hero[slot]);
      put(place, piece[F::图片]);
      if (piece) show_piece(place.at("img"), piece);
    }
  }

  void show_chosen() {
    const Rec item = shelf_.chosen();
    const Item thing = Item::of(item);
    node().at("文本").visible = item.exists();
    node().at("无物").visible = !item;
    for (const char* button : {"指令", "传研", "快捷", "丢弃"}) node().at("按钮").at(button).visible = false;
    node().at("快捷").visible &= item && fits_a_key(thing);
    if (!item) return;
    hero.set(选中物品, item);
    describe_item(node().at("文本"), item);
    const bool manual = item_kind(item) == ItemKind::秘籍;
    node().at("文本/内功").visible = manual;
    if (manual) {
      const double cost = item[F::系数].number_or(0), has = hero.number(修为点);
      node().at("文本/内功/需点").say((has < cost ? "[03]" : "") + number_text(cost));
      node().at("文本/内功/修为点").say(number_text(has));
    }
    if (const char* use = use_of(thing)) {
      node().at("按钮/指令").visible = true;
      const bool on = is_worn(item);
      node().at("按钮/指令").as<Button>().label(on ? "已装备" : use);
      node().at("按钮/指令").as<Button>().allow(!on);
    }
    node().at("按钮/传研").visible = taught_by(thing).exists();
    node().at("按钮/快捷").visible = fits_a_key(thing);
    node().at("按钮/丢弃").visible = true;
    node().at("快捷/问").say(item[F::名称].text() + "放在哪儿？");
  }

  static void show_keys(Node& keys) {
    for (const char* name : {"q", "w", "e", "r"}) {
      Node& key = keys.at(name);
      const Rec item = rec(hotkeys[key.data]);
      // An empty one of the panel can be clicked as well.
      key.as<Button>().picture(item[F::图标].number_or(0));
      key.as<Button>().label(item ? number_text(item[F::数量].number_or(0)) : "");
    }
  }

  // ---- What the player does

  void click(Node& target) override {
    const Item item = Item::of(shelf_.chosen());
    const std::string& name = target.name;
    if (name == "左" || name == "右") turn(name == "左" ? -1 : 1);
    else if (name == "物品") shelf_.place = target.data, node().at("快捷").visible = false;
    else if (name == "按钮") take_off(target.parent()->name);
    else if (name == "百宝箱") open_chest(ChestFor::wearing);
    else if (name == "丢弃" && discards_.meant()) throw_away(item);
    else if (name == "指令") use(item);
    else if (name == "传研") open_lesson(node().at("队伍"));
    else if (name == "快捷") node().at("快捷").visible = true;
    else if (name == "确定") play_sound(click_sound), node().at("快捷").visible = false;
    else if (is_key(target)) put_under(target.data);
    else if (name == "结束" || &target == node().find("关闭菜单")) return close();
    refresh();
  }
  void right_click(Node&) override { close(); }

  void close() {
    play_sound(click_sound);
    removeUI("v_item");
  }
  void turn(int by) {
    play_sound(click_sound);
    shelf_.pages.turn(by);
  }
  // Once the last of them is gone the next thing has moved up, and a quick hand doesn't mean it.
  void use(Item item) {
    if (game_clock.now - used_up_ < 500) return;
    play_sound(click_sound);
    make_use_of(item);
    if (get_item(item) == 0) used_up_ = game_clock.now;
  }
  // Arts are changed where one sees them all.
  static void take_off(const std::string& place) {
    for (const auto& [name, slot] : worn)
      if (name == place && !is_art(slot)) hero.set(slot, Value());
  }
  // Those of the hero's panel take a thing as those of the question do.
  bool is_key(const Node& target) const {
    const Node* around = target.parent();
    return target.data >= 11 && (around == node().find("快捷") || around == node().find("显示/快捷"));
  }
  void put_under(int key) {
    const Rec chosen = shelf_.chosen();
    if (!chosen || !fits_a_key(Item::of(chosen))) return;
    play_sound(click_sound);
    hotkeys.set(key, chosen);
    if (node().at("药果").visible) explain_key(chosen);
  }

  // ---- What explains itself under the mouse

  void roll_over(Node& target) override {
    const Node* around = target.parent();
    if (around == node().find("显示/快捷")) return explain_key(rec(hotkeys[target.data]));
    if (target.name != "按钮" || !around) return;
    for (const auto& [name, slot] : worn)
      if (around->name == name) explain_worn(rec(hero[slot]), slot);
    for (const auto& [name, slot] : pieces)
      if (around->name == name) explain_piece(rec(hero[slot]));
  }
  void roll_out(Node&) override {
    for (const char* note : {"效果", "药果", "说明"}) node().at(note).visible = false;
  }

  void explain_key(Rec item) {
    Node& note = node().at("药果");
    note.visible = item.exists();
    if (!item) return;
    note.at("名称").say("名称:" + item[F::名称].text());
    note.at("说明").say("  " + DB_EVAL(item[F::说明].text()) + "[br][08]  " + what_it_is_for(item));
  }
  void explain_piece(Rec piece) {
    node().at("说明").visible = piece.exists();
    if (piece) describe_piece(node().at("说明"), piece);
  }
  void explain_worn(Rec thing, int slot) {
    Node& note = node().at("效果");
    note.visible = thing.exists();
    if (!thing) return;
    note.at("名称").say("名称:" + thing[F::名称].text());
    note.at("有无招式").visible = note.at("效果").visible = is_art(slot);
    if (is_art(slot)) {
      note.at("说明").say("等级:" + number_text(thing[F::修为等级].number_or(0)));
      note.at("有无招式").say(thing[F::招式] ? "招式:[03]有" : "招式:无");
      note.at("效果").say(what_it_gives(thing));
    } else if (slot == 外衣) {
      note.at("说明").say(DB_EVAL(thing[F::说明].text()));
    } else {
      note.at("说明").say(what_it_is_for(thing));
    }
  }

  Shelf shelf_{18, Pages::straight};
  Deliberate discards_;
  double used_up_ = -1e9;
};
const ComponentType<Bag> c_item{"c_item"};
