// All arts that the hero knows, kind by kind: how far he has come, and which ones he readies.
#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "engine/widgets/pager.h"
#include "game/arts/arts.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/sheets/sheets.h"
#include "names/fields.h"
#include "runtime/screens.h"

class ArtsScreen : public Component {
  static constexpr int places = 30, none = -1;

  void start() override {
    指令_存储属性();
    逻辑整理_武功等级();
    refresh();
  }
  // It lies open in battles too.
  void update() override { refresh(); }

  Rec chosen() const { return chosen_ > 0 ? at(chosen_) : Rec{}; }
  Rec at(int place) const { return arts_[std::size_t(pages_.thing(place)) - 1]; }

  void refresh() {
    arts_.clear();
    for (const Rec art : table("o_skill"))
      if (int(kind_of(art)) == kind_ && (art[F::当前熟练度].number_or(0) > 0 || art[F::等级].number_or(0) > 0))
        arts_.push_back(art);
    pages_.offer(int(arts_.size()));
    if (chosen_ > pages_.filled()) chosen_ = 0;
    pages_.show(node().at("左"), node().at("页数"), node().at("右"));
    for (int kind = 0; kind < 10; ++kind) node().at("按钮").at(std::to_string(kind)).as<Button>().choose(kind == kind_);
    for (const auto& row : node().at("子菜单").children()) {
      if (row->name != "按钮") continue;
      row->visible = row->data <= pages_.filled();
      if (!row->visible) continue;
      row->as<Button>().picture(at(row->data)[F::图像].id());
      row->as<Button>().choose(row->data == chosen_);
    }
    node().at("空话").visible = arts_.empty();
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
    if (!art) return;
    describe_art(node().at("文本"), art);
    node().at("文本/题经验").visible = practised;
    for (int key = 1; key <= 8; ++key) show_key(node().at("子菜单/快捷/图片").at(std::to_string(key)), key);
    const Rec formation = rec(hotkeys[15]);
    show_key(node().at("子菜单/阵法/图片/1"), 15);
    node().at("子菜单/阵法/名称").say(formation ? formation[F::名称].text() : "");
    node().at("子菜单/招式/升级").as<Button>().allow(!getUI("v_battle"));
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
    pages_.turn(by);
    chosen_ = 0;
  }
  void open(int kind) {
    play_sound(click_sound);
    kind_ = kind;
    pages_.to_first();
    chosen_ = 0;
  }
  void choose(int place) {
    play_sound(click_sound);
    chosen_ = place;
    hero.set(选中武功, chosen());
  }
  void put_under(int key) {
    play_sound(click_sound);
    hotkeys.set(key, chosen());
  }

  Pages pages_{places};
  std::vector<Rec> arts_;
  int kind_ = none;
  int chosen_ = 0;  // a place on the page
};
const ComponentType<ArtsScreen> c_skill{"c_skill"};
