// All arts that the hero knows, kind by kind: how far he has come, and which ones he readies.
#include "engine/numbers.h"
#include "engine/sound.h"
#include "game/arts/arts.h"
#include "game/arts/terms.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/sheets/sheets.h"
#include "game/sheets/shelf.h"
#include "names/fields.h"
#include "runtime/screens.h"

class ArtsScreen : public Component {
  static constexpr int none = -1;

  void start() override {
    指令_存储属性();
    逻辑整理_武功等级();
    refresh();
  }
  // It lies open in battles too.
  void update() override { refresh(); }

  Rec chosen() const { return shelf_.chosen(); }

  void refresh() {
    std::vector<Rec> arts[10];  // of each kind
    for (const Rec art : table("o_skill"))
      if (art[F::当前熟练度].number_or(0) > 0 || art[F::等级].number_or(0) > 0) arts[int(kind_of(art))].push_back(art);
    for (int kind = 0; kind < 10; ++kind) {
      Node& tab = node().at("按钮").at(std::to_string(kind));
      tab.as<Button>().choose(kind == kind_);
      tab.at("text").alpha = arts[kind].empty() ? 90 : 255;
    }
    shelf_.fill(kind_ == none ? std::vector<Rec>() : std::move(arts[kind_]));
    if (shelf_.place > shelf_.pages.filled()) shelf_.place = 0;
    shelf_.pages.show(node().at("左"), node().at("页数"), node().at("右"));
    shelf_.show(node().at("子菜单"), "按钮", [](Node& row, Rec art) { row.as<Button>().picture(art[F::图像].id()); });
    node().at("空话").visible = shelf_.empty();
    node().at("空话").say(kind_ == none ? "先挑一门。" : "这一门，尚未入门。");
    show_chosen();
  }

  void show_chosen() {
    const Rec art = chosen();
    const bool practised = art && kind_of(art) < ArtKind::内功;
    node().at("文本").visible = art.exists();
    node().at("子菜单/快捷").visible = practised;
    node().at("子菜单/招式").visible = art && !practised;
    node().at("子菜单/阵法").visible = art && kind_of(art) == ArtKind::阵法;
    const bool wearable = art && !practised && !works_by_itself(art);
    const std::string gains = wearable && kind_of(art) < ArtKind::绝招 ? what_it_gives(art) : "";
    node().at("子菜单/增益").visible = !gains.empty();
    node().at("子菜单/增益/文字").say(gains);
    if (!art) return;
    describe_art(node().at("文本"), art);
    node().at("文本/题经验").visible = practised;
    for (int key = 1; key <= 8; ++key) show_key(node().at("子菜单/快捷/图片").at(std::to_string(key)), key);
    const Rec formation = rec(hotkeys[15]);
    show_key(node().at("子菜单/阵法/图片/1"), 15);
    node().at("子菜单/阵法/名称").say(formation ? formation[F::名称].text() : "");
    node().at("子菜单/招式/升级").as<Button>().label(kind_of(art) < ArtKind::绝招 ? "升级（一点修为）" : "升级");
    node().at("子菜单/招式/升级").as<Button>().allow(!getUI("v_battle"));
    const bool ready = wearable && is_ready(art);
    node().at("子菜单/招式/装备").as<Button>().label(ready ? "已装备" : "装备");
    node().at("子菜单/招式/装备").as<Button>().allow(wearable && !ready);
  }
  static void show_key(Node& slot, int key) { slot.as<Button>().picture(rec(hotkeys[key])[F::图像].number_or(0)); }

  void click(Node& target) override {
    const Rec art = chosen();
    const std::string& name = target.name;
    if (name == "结束" || name == "关闭菜单") close();
    else if (name == "左" || name == "右") turn(name == "左" ? -1 : 1);
    else if (target.parent() == node().find("按钮")) open(std::stoi(name));
    else if (name == "按钮") choose(target.data);
    else if (target.parent() == node().find("子菜单/快捷/图片")) put_under(target.data);
    else if (name == "升级") cultivate(art);
    else if (name == "装备") play_sound(click_sound), make_ready(art);
    指令_存储属性();
    refresh();
  }
  void right_click(Node&) override { close(); }

  static void close() {
    play_sound(click_sound);
    removeUI("v_skill");
  }
  void turn(int by) {
    play_sound(click_sound);
    shelf_.pages.turn(by);
    shelf_.place = 0;
  }
  void open(int kind) {
    play_sound(click_sound);
    kind_ = kind;
    shelf_.pages.to_first();
    shelf_.place = 0;
  }
  void choose(int place) {
    play_sound(click_sound);
    shelf_.place = place;
    hero.set(选中武功, chosen());
  }
  void put_under(int key) {
    play_sound(click_sound);
    hotkeys.set(key, chosen());
    miss_weapon(chosen());
  }

  Shelf shelf_{30};
  int kind_ = none;
};
const ComponentType<ArtsScreen> c_skill{"c_skill"};
