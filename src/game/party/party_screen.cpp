// The companions as they stand around the hero, what is known of each, and what he can ask of them.
#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "game/arts/arts.h"
#include "game/equipment/chest.h"
#include "game/hero/hero.h"
#include "game/media/looks.h"
#include "game/media/puppets.h"
#include "game/notices/notices.h"
#include "game/party/party.h"
#include "game/people/people.h"
#include "game/sheets/sheets.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

// Spouses and sworn brothers and sisters.
const Command<bool(Person)> 通用_选取队友是否为结婚结义对象("通用_选取队友是否为结婚结义对象", [](Person who) {
  const auto is_bound = [&](int bond) { return who.number > 0 && hero[bond] == who.number; };
  bool bound = is_bound(妻子);
  for (int wife = 0; wife < 11; ++wife) bound |= is_bound(第二妻子 + wife);
  for (int brother = 0; brother < 6; ++brother) bound |= is_bound(兄弟 + brother);
  return bound;
});

// The last trait makes room when there is none.
static void comprehend(Rec person, int trait) {
  int slot = 被动一;
  while (slot < 门派被动 && person[slot].number_or(0) > 0) ++slot;
  person.set(F::获取被动, 1);
  person.set(slot, trait);
  notice1("[03]" + person[F::姓名].text() + "[01]领悟特技[03]" + trait_name(trait));
}

using atelier::people::Facing;

class PartyScreen : public Component {
 public:
  // The sheet and the menu of whoever stands at that place; none for 0.
  void show(int slot) {
    if (misc[F::队友] == 0) return let_go();
    if (slot < 1 || slot > most_companions || !rec(party[slot])) return;
    const Node& figure = node().at("按钮").at(std::to_string(slot));
    constexpr double leftmost = -398;
    node().at("子菜单").place(std::max(leftmost, figure.x() - 48), figure.y() + 8);
    refresh();
  }

  void refresh() {
    node().at("空话").visible = companions() == 0;
    const bool open = node().at("属性").visible || node().at("副按钮").visible;
    node().at("关闭菜单").as<Button>().allow(open);
    for (int slot = 1; slot <= most_companions; ++slot) show_companion(slot);
    // Whoever has left can't be asked for anything.
    if (misc[F::队友] == 0) let_go();
    const bool any = node().at("属性").visible && chosen();
    node().at("圈").visible = any;
    if (!any) return;
    describe_person(node().at("属性"), Person::of(chosen()));
    light(node().at("圈"), int(misc[F::队友].number_or(0)));
  }

 private:
  // Six behind and the others before them, each between two, where no sheet covers them; a few stand in the middle.
  static constexpr int in_a_row = 6;
  static atelier::Point place_of(int slot) {
    const int row = (slot - 1) / in_a_row, beside = std::min(in_a_row, companions() - row * in_a_row),
              column = (slot - 1) % in_a_row + (in_a_row - beside) / 2;
    const double behind = companions() > in_a_row ? -46 : -96;
    return {-350.0 + 76 * column + 38 * row, behind - 5 * column - 116 * row};
  }
  void show_companion(int slot) {
    const std::string place = std::to_string(slot);
    const Rec companion = rec(party[slot]);
    Node &figure = node().at("队友").at(place), &name = node().at("名").at(place),
         &button = node().at("按钮").at(place);
    figure.visible = name.visible = button.visible = companion.exists();
    if (!companion) return;
    const std::uint32_t looks = figure_of(portrait_of(Person::of(companion)));
    if (figure.image() != looks) {
      stand(figure, looks, 0.95);
      figure.frame(figure_frame({}, slot % 2 ? Facing::right : Facing::left));  // two and two talk
    }
    PlayAnim(figure, "rest", true, 800 * slot);
    const auto [x, y] = place_of(slot);
    figure.place(x, y);
    button.place(x, y + 64);
    name.say(companion[F::姓名].text());
    name.place(x, slot > in_a_row ? y - 18 : y + 36 + 114 * looks_of(looks).build->height);
  }

  static Rec chosen() { return rec(hero[选中队友]); }

  void start() override {
    misc.set(F::队友, 1);
    constexpr int training_ground = 10;
    show_battleground(node().at("前景"), training_ground);
    指令_存储属性();
    refresh();
  }
  void update() override {
    refresh();
    const int trait = written_trait();
    const std::string hint = "每个数是一样特技，填上便看得见";
    node().at("领悟/特技").say(trait ? std::string("[03]") + trait_name(trait) + "[02]：" + trait_text(trait) : hint);
  }

  void light(Node& ring, int slot) {
    const Node& feet = node().at("队友").at(std::to_string(std::clamp(slot, 1, most_companions)));
    ring.place(feet.x(), feet.y());
  }

  void let_go() {
    for (const char* part : {"子菜单", "副按钮", "属性", "领悟"}) node().at(part).visible = false;
  }

  // ---- What the player does

  // In the column, and in the menu beside him. The column may go until he has answered.
  struct Request {
    const char* name;
    bool column_stays;
    const char* number;
    bool stays_after_menu;
  };
  static constexpr Request requests[] = {{"宴请", true, "1", true},
                                         {"馈赠", false, "2", false},
                                         {"治疗", true, "3", false},
                                         {"切磋", true, "4", false},
                                         {"离队", false, "5", false}};

  void click(Node& target) override {
    const std::string& name = target.name;
    if (target.parent() == node().find("按钮")) choose(std::stoi(name));
    else if (name == "离开") leave_screen();
    else if (name == "结束" || name == "关闭菜单" || name == "没事" || is_in_menu(target, "6")) close();
    else if (name == "百宝箱") open_chest(ChestFor::wearing, Person::of(chosen()));
    else if (name == "领悟") begin_to_comprehend();
    else if (name == "确定") read_trait();
    else if (name == "再想想") think_again();
    else
      for (const Request& request : requests)
        if (name == request.name) ask(request.name, request.column_stays);
        else if (is_in_menu(target, request.number)) ask(request.name, request.stays_after_menu);
    指令_存储属性();
  }
  void right_click(Node&) override {
    if (node().at("领悟").visible) think_again();
    else if (node().at("子菜单").visible) close();
    else leave_screen();
  }
  void key_down(const std::string& key) override {
    if (key == "Return" && node().at("领悟").visible) read_trait();
  }

  bool is_in_menu(const Node& target, const char* number) const {
    return target.name == number && target.parent() == node().find("子菜单");
  }
  void close() {
    play_sound(click_sound);
    let_go();
  }
  static void leave_screen() {
    play_sound(click_sound);
    removeUI("v_teammate");
  }
  void choose(int slot) {
    play_sound(click_sound);
    misc.set(F::队友, slot);
    hero.set(选中队友, rec(party[slot]));
    for (const char* part : {"子菜单", "副按钮", "属性"}) node().at(part).visible = true;
    show(slot);
  }
  void ask(const char* request, bool column_stays) {
    play_sound(click_sound);
    node().at("领悟").visible = false;
    node().at("副按钮").visible = column_stays;
    trig_event(request);
  }

  // ---- A trait for those who are bound to the hero

  void begin_to_comprehend() {
    const std::string name = "[03]" + chosen()[F::姓名].text() + "[01]";
    if (!通用_选取队友是否为结婚结义对象(Person::of(chosen()))) return notice1("非[03]结婚结义队友[01]无法领悟特技！");
    if (chosen()[F::获取被动].has()) return notice1(name + "已经领悟过特技！");
    node().at("领悟").visible = true;
    stage.focus(&node().at("领悟/文本"));
  }
  void think_again() {
    play_sound(click_sound);
    node().at("领悟").visible = false;
  }
  // 0 for anything but a whole number from 1 to 31.
  int written_trait() const {
    constexpr int most = 31;
    const std::string& written = node().at("领悟/文本").text();
    const bool plain = written.size() <= 2 && written.find_first_not_of("0123456789") == std::string::npos;
    const int trait = plain && !written.empty() ? std::stoi(written) : 0;
    return trait <= most ? trait : 0;
  }
  void read_trait() {
    const int trait = written_trait();
    if (trait == 0) return notice1("输入数字[03](1-31)[01]的整数");
    node().at("领悟").visible = false;
    comprehend(chosen(), trait);
  }

  // ---- What explains itself under the mouse

  void roll_over(Node& target) override {
    if (target.parent() == node().find("按钮")) {
      node().at("近").visible = true;
      light(node().at("近"), std::stoi(target.name));
    }
    if (target.parent() != node().find("属性/被动")) return;
    node().at("属性/说明").visible = true;
    explain_trait(node().at("属性/说明"), chosen(), target.data);
  }
  void roll_out(Node&) override {
    for (const char* part : {"近", "属性/说明"}) node().at(part).visible = false;
  }
};
const ComponentType<PartyScreen> c_teammate{"c_teammate"};

const Command<void(int)> 显示更新("显示更新", [](int slot) {
  if (PartyScreen* screen = shown_screen<PartyScreen>("v_teammate")) screen->show(slot);
});
const Command<void()> 显示队友("显示队友", [] {
  if (PartyScreen* screen = shown_screen<PartyScreen>("v_teammate")) screen->refresh();
});
