// The system menu: what helps the player, what he can set, and the ways into another life.
#include "game/system/menu.h"

#include "engine/sound.h"
#include "engine/stage.h"
#include "engine/widgets/pager.h"
#include "game/hero/hero.h"
#include "game/media/figures.h"
#include "game/notices/notices.h"
#include "game/saves/saves.h"
#include "game/title/title.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

static bool on_the_title() { return getUI("v_title"); }

void close_system_menu() {
  removeUI("v_system");
  if (Node* title = getUI("v_title")) title->alpha = 255;
  else goto_map(here());
}

namespace {

bool always() { return true; }
bool in_a_game() { return !on_the_title(); }

struct Board {
  const char *name, *title;
  bool (*offered)();
};
constexpr Board boards[] = {{"指引", "江湖指引", always},    {"成就", "江湖成就", always},
                            {"设置", "江湖设置", always},    {"关于", "关  于", always},
                            {"重铸", "重  铸", may_reforge}, {"重生", "重  生", in_a_game},
                            {"返回", "返回标题", in_a_game}};

class SystemMenu : public Component {
  void start() override {
    for (const Field off : {F::作弊菜单, F::开启, F::清除成就, F::清除周目}) misc.set(off, 0);
    if (!misc[F::切磋开关].has()) misc.set(F::切磋开关, 1);
    Node& figure = node().at("窗/人物");
    stand_hero(figure, 1.35);
    if (on_the_title()) stand(figure, figure_of(face_of_player()), 1.35);
    node().at("按钮/密令").visible = in_a_game();
    offer_boards();
    constexpr std::uint32_t reader = 0x5609000c;
    stand(node().at("文本/指引/人物"), reader, 1.35);
    guide_.offer(5);
    open(first_page());
  }
  // Whoever asks for the guide on the title gets it.
  static const char* first_page() { return on_the_title() ? "指引" : ""; }

  // Those that can't be had are missing, and the rest move up.
  void offer_boards() {
    double y = node().at("按钮/指引").y();
    for (const Board& board : boards) {
      Node& shown = node().at("按钮").at(board.name);
      shown.visible = board.offered();
      if (!shown.visible) continue;
      shown.place(shown.x(), y);
      y -= 48;
    }
  }

  // One page, or the boards for none.
  void open(const std::string& page) {
    page_ = page;
    const bool boards_shown = page.empty();
    for (const char* part : {"按钮", "窗"}) node().at(part).visible = boards_shown;
    node().at("返回").visible = !boards_shown;
    for (const auto& child : node().at("文本").children()) child->visible = child->name == page;
    node().at("题").say(title_of(page));
    if (page == "指引") show_guide();
    if (page == "设置") show_settings(node().at("文本/设置"));
    if (page == "secret") stage.focus(&node().at("文本/secret/文本"));
  }
  static std::string title_of(const std::string& page) {
    if (page == "指引" && on_the_title()) return "游戏指引";
    for (const Board& board : boards)
      if (page == board.name) return board.title;
    return page == "secret" ? "密  令" : "系  统";
  }

  void show_guide() {
    Node& guide = node().at("文本/指引");
    guide_.show(guide.at("left"), guide.at("data"), guide.at("right"));
    guide.at("人物").visible = guide_.open() == 1;  // beside short lines only
    // They lie side by side, and pass.
    constexpr double apart = 640;
    for (int page = 1; page <= guide_.all(); ++page)
      guide.at("指引" + std::to_string(page))
          .tween("x", {{motion::usual, apart * (page - guide_.open()), motion::arrive}});
  }

  // ---- What the player does

  void click(Node& target) override {
    const std::string& name = target.name;
    if (getUI("v_achieve")) return;
    if (name == "关闭菜单") return leave();
    if (name == "密令") return open("secret");
    if (name == "script") return misc.set(F::开启, 1);
    if (&target == node().find("返回")) return play_sound(click_sound), open("");
    if (target.parent() == &node().at("按钮")) return choose(name);
    if (page_ == "指引") turn_guide(name);
    else if (page_ == "设置") change_setting(node().at("文本/设置"), target);
    else if (name == "按钮" && reforge()) open("");
    else if (page_ == "重生" && target.parent() == &node().at("文本/重生")) begin_another_life(name);
    else if (name == "确定") confirm();
  }
  void key_down(const std::string& key) override {
    if (key == "Return" && page_ == "secret") confirm();
  }
  void right_click(Node&) override {
    if (getUI("v_achieve")) return;
    if (page_.empty() || page_ == first_page()) return leave();
    play_sound(click_sound);
    open("");
  }

  static void leave() {
    play_sound(click_sound);
    close_system_menu();
  }
  void choose(const std::string& board) {
    play_sound(click_sound);
    if (board == "成就") open_achievements();
    else if (board == "返回") back_to_title();
    else open(board);
  }
  void open_achievements() {
    if (on_the_title()) 成就_读档(10);
    addUI("v_achieve");
    node().at("按钮").visible = false;
  }
  static void back_to_title() {
    ask_first("走到这里的事，自动记录替你记着。回标题去么？", [] {
      removeUI("v_system");
      trig_event("返回标题");
    });
  }
  void turn_guide(const std::string& arrow) {
    if (arrow != "left" && arrow != "right") return;
    play_sound(click_sound);
    guide_.turn(arrow == "left" ? -1 : 1);
    show_guide();
  }
  void confirm() {
    play_sound(click_sound);
    Node& field = node().at("文本/secret/文本");
    enter_code(field.text());
    if (getUI("v_system")) stage.focus(&field);  // for the next one
  }

  std::string page_;
  Pages guide_{1};
};
const ComponentType<SystemMenu> c_system{"c_system"};

}  // namespace
