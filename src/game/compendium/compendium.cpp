// The book's doors, its lists, and the page of whatever was chosen there.
#include "game/compendium/compendium.h"

#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "engine/widgets/pager.h"
#include "game/compendium/shown_art.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/notices/notices.h"
#include "names/fields.h"
#include "names/items.h"
#include "runtime/program.h"
#include "runtime/screens.h"
#include "runtime/tables.h"

namespace {

constexpr int names_on_a_page = 33;

struct Volume {
  const char *name, *title, *table;
  Field called;
};
const Volume volumes[] = {{"人物", "人  物", "o_role", F::姓名},
                          {"物品", "物  品", "o_item", F::名称},
                          {"武功", "武  功", "o_skill", F::名称}};

class Compendium : public Component {
  void start() override {
    constexpr int masks_for_an_actor = 10;
    if (!misc[F::人物头像].has()) misc.set(F::人物头像, hero[头像]);
    node().at("显示/人物/面具").visible = get_item(item::人皮面具) >= masks_for_an_actor;
    show_doors();
  }
  void update() override {
    if (open_ == &volumes[2] && view() == "显示") blow_.update();
  }

  // ---- What is open

  std::string view() const {
    for (const char* part : {"主菜单", "子菜单"})
      if (node().at(part).visible) return part;
    return "显示";
  }
  void turn_to(const std::string& part) {
    for (const char* each : {"主菜单", "子菜单", "显示"}) node().at(each).visible = part == each;
    node().at("返回").visible = part != "主菜单";
    node().at("全部重置").visible = part == "子菜单" && open_ == &volumes[0];
  }
  void show_doors() {
    open_ = nullptr;
    node().at("题").say("百科辞典");
    turn_to("主菜单");
  }
  std::size_t records() const { return table(open_->table).size(); }
  void open(const Volume& volume) {
    open_ = &volume;
    pages_.offer(int(records()));
    pages_.to_first();
    show_list();
  }
  Rec record(int number) const { return table(open_->table)[std::size_t(number) - 1]; }

  void show_list() {
    node().at("题").say(open_->title);
    Node& list = node().at("子菜单");
    pages_.show(list.at("翻页/left"), list.at("翻页/data"), list.at("翻页/right"));
    for (const auto& entry : list.at("名录").children()) {
      entry->visible = entry->data <= pages_.filled();
      if (!entry->visible) continue;
      const int number = pages_.thing(entry->data);
      entry->at("号").say(std::to_string(number));
      entry->as<Button>().label(record(number)[open_->called].text());
    }
    turn_to("子菜单");
  }

  void show_page(int number) {
    number_ = number;
    Node& pages = node().at("显示");
    for (const Volume& volume : volumes) pages.at(volume.name).visible = &volume == open_;
    pages.at("翻页/data").say(std::to_string(number));
    Node& sheet = pages.at(open_->name);
    if (open_ == &volumes[0]) tell_of_person(sheet, person());
    if (open_ == &volumes[1]) tell_of_thing(sheet, record(number));
    if (open_ == &volumes[2]) tell_of_art(sheet, record(number)), blow_.show(sheet.at("动作"), Art::of(record(number)));
    node().at("题").say(open_ == &volumes[0] ? record(number)[F::姓名].text() : open_->title);
    turn_to("显示");
  }
  Person person() const { return Person::of(record(number_)); }

  // ---- What the player does

  void click(Node& target) override {
    const std::string& name = target.name;
    if (name == "结束" || name == "关闭菜单") return leave();
    if (&target == node().find("返回")) return go_back();
    if (name == "全部重置")
      return ask_first("所有人都变回初见时的样子，同道的长进也不留，要这样么？", restore_all_natures);
    if (view() == "主菜单") return choose_door(name);
    if (name == "left" || name == "right") return turn(name == "left" ? -1 : 1);
    if (target.parent() == &node().at("子菜单/名录")) return show_page(pages_.thing(target.data));
    if (view() == "显示") use_tool(name);
  }
  void right_click(Node&) override { view() == "主菜单" ? leave() : go_back(); }

  static void leave() {
    play_sound(click_sound);
    removeUI("v_book");
  }
  void go_back() {
    play_sound(click_sound);
    if (view() == "子菜单") return show_doors();
    pages_.to_first();
    pages_.turn((number_ - 1) / names_on_a_page);
    show_list();
  }
  void choose_door(const std::string& name) {
    if (name == "卡片") {
      addUI("v_card");
      return removeUI("v_book");
    }
    for (const Volume& volume : volumes)
      if (name == volume.name) play_sound(click_sound), open(volume);
  }
  void turn(int by) {
    play_sound(click_sound);
    if (view() == "子菜单") return pages_.turn(by), show_list();
    const int all = int(records());
    show_page((number_ - 1 + by + all) % all + 1);
  }
  void use_tool(const std::string& name) {
    constexpr std::pair<const char*, void (*)(Person)> tools[] = {
        {"易容", disguise_as}, {"一键强化", strengthen}, {"一键弱化", weaken}, {"一键还原", restore_nature}};
    if (name == "撤销") return take_off_the_mask();
    for (const auto& [tool, works] : tools)
      if (name == tool) works(person()), show_page(number_);
  }

  const Volume* open_ = nullptr;
  Pages pages_{names_on_a_page};
  int number_ = 1;
  ShownArt blow_;
};
const ComponentType<Compendium> c_book{"c_book"};

}  // namespace
