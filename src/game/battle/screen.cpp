// The battle as the player sees it and takes part in it.
#include "game/battle/screen.h"

#include <array>
#include <cmath>
#include <memory>

#include "engine/clock.h"
#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/bar.h"
#include "engine/widgets/button.h"
#include "game/arts/arts.h"
#include "game/battle/arena.h"
#include "game/battle/chatter.h"
#include "game/battle/controls.h"
#include "game/battle/modes.h"
#include "game/battle/settings.h"
#include "game/battle/sheet.h"
#include "game/battle/strikes/strike.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/media/looks.h"
#include "game/notices/notices.h"
#include "game/people/people.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

class BattleScreen : public Component {
 public:
  ~BattleScreen() override { game_clock.speed = 1; }
  void watch(Battle& battle) {
    battle_ = &battle;
    began_ = game_clock.now;
    arena_ = std::make_unique<Arena>(node(), battle);
    controls_ = std::make_unique<Controls>(node(), battle);
    chatter_ = std::make_unique<Chatter>(node(), battle, *arena_);
    begin_battle_settings();
    dress_the_stage();
    if (!hero_takes_part()) game_clock.speed = 2;  // there is nothing to do but look on
    battle.wait = [this](double milliseconds) { wait(milliseconds); };
    battle.show = [this](const Battle::Action& action) { show(action); };
    update();
  }
  void tell_end(Battle::End end) {
    game_clock.speed = 1;
    chatter_->silence();
    close_panels();
    arena_->end(end == Battle::End::won);
    play_sound(end == Battle::End::won ? sound::victory : sound::defeat);
    Node& banner = node().at(end == Battle::End::won ? "胜利" : "失败");
    banner.visible = true;
    for (const char* size : {"scale_x", "scale_y"}) banner.tween(size, {{0, 0.5}, {motion::slow, 1, motion::answer}});
    banner.tween("alpha", {{0, 0}, {motion::quick, 255}});
  }

 private:
  void dress_the_stage() {
    show_battleground(node().at("背景"), int(battle_record.number(F::背景)));
    for (int place = 1; place <= places; ++place) {
      const std::uint32_t face = portrait_of(battle_->at(place));
      for (Node* small :
           {&node().at("map").at(name_of_place(place)), &node().at("talk").at(name_of_place(place)).at("head")}) {
        small->show(face);
        small->frame(place == 1 ? the_hero : is_enemy(place) ? theirs : ours);
      }
      if (place > 1) node().at("透明按钮").at(name_of_place(place)).mouse = battle_->at(place).taken;
    }
    for (const char* his : {"主菜单", "显示", "按钮", "按钮1"}) node().at(his).visible = hero_takes_part();
    node().at("主菜单/状态/头像").show(hero[头像].id());
    node().at("主菜单/状态/姓名").say(hero[全名].text());
    for (const char* closed : {"2", "5", "4"}) node().at("主菜单/菜单").at(closed).as<Button>().allow(false);
    const Rec formation = rec(hotkeys[15]);
    node().at("阵法").visible = formation.exists() && hero_takes_part();
    if (formation) node().at("阵法").say(formation[F::名称].text());
    node().at("战斗说明").visible = misc[F::木桩].number_or(0) == 1;
    node().at("层数").visible = misc[F::通天塔].number_or(0) == 1;
    node().at("层数").say("[08]无尽挑战第[03]" + number_text(misc[F::通天塔层数].number_or(0)) + "[08]层");
  }

  // Whoever only looks on sees less and less of a long fight: some last ten minutes, and so does it until the hero has
  // an art in his fingers.
  bool looks_away() {
    constexpr double patience = 3000;
    const bool practises = misc[F::木桩].number_or(0) == 1 && misc[F::自动战斗].number_or(0) == 1;
    const int one_in = hero_takes_part() && !practises ? 1 : 1 + int((game_clock.now - began_) / patience);
    return missed_ = ++steps_ % one_in != 0;
  }
  // While nobody strikes and the player has nothing to choose, time runs faster and faster.
  void wait(double milliseconds) {
    if (looks_away()) return;
    constexpr double most = 3, more = 0.15;
    const bool strikes = std::exchange(strikes_, false);
    haste_ = strikes || battle_->may_choose() ? 1 : std::min(most, haste_ + more);
    if (!strikes) arena_->step_lasts = milliseconds / haste_;
    wait_time(milliseconds / haste_);
    while (getUI("v_battle") && reads()) wait_time(Clock::step_time);
  }
  // Nobody strikes while the player sets something, or looks it up on a screen above this one.
  bool reads() const {
    bool above = false, open = node().at("设置").visible;
    for (const auto& screen : stage.screens()) {
      open |= above && screen->visible && (screen->name == "v_nature" || screen->name == "v_skill");
      above |= screen.get() == &node();
    }
    return open;
  }

  // ---- One action

  void show(const Battle::Action& action) {
    if (missed_ && battle_->end() == Battle::End::open) return;
    arena_->play(action);
    // The blow that decides it is savoured.
    if (battle_->end() != Battle::End::open) game_clock.speed = 0.5;
    const Rec art = action.art.record();
    Node& banner = node().at("图表");
    banner.visible = action.from == 1 || art.number(F::范围) == 5;
    banner.at("文字").say(art[F::名称].text());
    banner.resize(std::max(110.0, banner.at("文字").text_width() + 44), banner.height());
    banner.tween("scale_x", {{0, 0.2}, {motion::usual, 1, motion::arrive}});
    put_words(is_enemy(action.from), {action.stronger, action.doing});
    const Stand& s = arena_->stand(action.from);
    node().at("特效").at(is_enemy(action.from) ? "enemy" : "team").place(s.x, s.y + arena_->height(action.from) + 14);
    strikes_ = true;
    show_record();
  }

  // Over the head of whoever strikes: what makes him stronger, what else he does.
  void put_words(bool enemy, const std::array<std::string, 2>& words) {
    constexpr const char* lines[] = {"一", "二"};
    for (const char* side : {"特效/enemy", "特效/team"}) {
      const bool acts = enemy == (std::string_view(side) == "特效/enemy");
      for (std::size_t i = 0; i < words.size(); ++i) {
        Node& line = node().at(side).at(lines[i]);
        line.visible = acts && !words[i].empty();
        line.say(words[i]);
      }
    }
  }

  // The last ten blows.
  void show_record() {
    const List& lines = notebook[F::记事本].list();
    std::string text;
    for (std::size_t i = lines.size() > 10 ? lines.size() - 10 : 0; i < lines.size(); ++i)
      text += lines[i].entry()[F::记事].text() + "[br]";
    node().at("记事本/记录").say(text);
    node().at("记事本/无").visible = text.empty();
  }

  // ---- Each frame

  void update() override {
    if (!battle_) return;
    arena_->update();
    controls_->update();
    show_others();
    show_hero();
    show_clock();
    show_suffering();
    chatter_->update();
    urge();
    tell_of_the_pace();
    make_room_for_notices();
    if (arena_->tells()) return;
    node().at("图表").visible = false;
    put_words(false, {});
  }

  // Below the beam, or on it: the settings have their title there, and while they are open the rail stands still.
  void make_room_for_notices() {
    const double beam = node().at("梁").y();
    Node& room = node().at("告示");
    room.place(room.x(), node().at("设置").visible ? beam : beam - 52);
  }

  void show_hero() {
    Node& panel = node().at("主菜单/状态");
    const auto bar = [&](const char* name, double now, double most) {
      panel.at(name).as<Bar>().show(now, most, number_text(std::floor(now)) + "/" + number_text(most));
    };
    const Arena::Life& life = arena_->life(1);
    panel.at("失").as<Bar>().show(life.was, hero.number(生命上限));
    bar("血条", life.now, hero.number(生命上限));
    bar("蓝条", hero.number(内力值), hero.number(内力上限));
    bar("体力", hero.number(怒气), hero.number(怒气上限));
    panel.at("怒").visible = hero.number(怒气) >= 100 && rec(hotkeys[8]);
  }

  // Whom the hero keeps to has a red plate, and so has who is under the mouse; his sheet lies where it doesn't cover
  // him.
  void show_others() {
    for (int place = first_companion; place <= places; ++place)
      node().at("tab").at(name_of_place(place)).at("名称").frame(place == looked_at_ || battle_->will_meet(place));
    Node& sheet = node().at("透明按钮/属性");
    sheet.visible = looked_at_ > 0 && battle_->at(looked_at_).fights();
    if (!sheet.visible) return;
    describe(sheet, battle_->at(looked_at_));
    const double side = std::abs(sheet.x()), covers = side - sheet.width() / 2 - 40;
    sheet.place(arena_->stand(looked_at_).x < -covers ? side : -side, sheet.y());
  }

  void show_clock() {
    const int t = int(battle_->clock());
    char text[40];
    std::snprintf(text, sizeof text, "%.2d:%.2d:%.2d", t / 60000, t / 1000 % 60, t / 10 % 100);
    node().at("时间").say(text);
  }

  // What the hero suffers and how long; the others wear medals that take turns.
  void show_suffering() {
    constexpr std::pair<int, const char*> states[] = {{中毒, "中毒"}, {麻痹, "麻痹"}, {晕眩, "晕眩"}, {内伤, "内伤"},
                                                      {受伤, "受伤"}, {减速, "减速"}, {混乱, "混乱"}, {致盲, "致盲"},
                                                      {御风, "御风"}, {剧毒, "剧毒"}, {灭绝, "强伤"}};
    std::string text;
    for (const auto& [state, name] : states)
      if (Fighter().suffers(state))
        text += std::string("[08]") + name + " [01]" + number_text(hero[time_of(state)].number_or(0)) + "[br]";
    node().at("异常").visible = !text.empty();
    Node &list = node().at("异常/状态"), &slate = node().at("异常/底");
    list.say(text);
    slate.resize(slate.width(), slate.y() - list.sides_in_parent().top + list.text_height());
    constexpr std::pair<int, const char*> medals[] = {{麻痹, "y1"}, {中毒, "y2"}, {晕眩, "y3"}, {减速, "y4"}};
    for (int place = 1; place <= places; ++place) {
      std::vector<const char*> worn;
      for (const auto& [state, name] : medals)
        if (battle_->at(place).fights() && battle_->at(place).suffers(state)) worn.push_back(name);
      const char* now = worn.empty() ? "" : worn[std::size_t(game_clock.now / 1000) % worn.size()];
      for (const auto& [state, name] : medals)
        node().at("tab").at(name_of_place(place)).at("yc").at(name).visible = std::string_view(name) == now;
    }
  }

  // Over the hero's head, while he waits for a word; his own words and the numbers that rise there go first.
  void urge() {
    constexpr double patience = 4000;
    Node& words = node().at("催");
    const bool waits = controls_->urges() && arena_->has_come(1);
    if (!waits) urged_ = game_clock.now;
    node().at("教").visible = waits && game_clock.now - urged_ > patience;
    words.visible = waits && !node().at("talk/team1").visible && !arena_->is_busy(words.sides_in_parent());
    words.frame(1);
    const Stand& s = arena_->stand(1);
    words.place(s.x, s.y + arena_->height(1) + 12 + 2 * std::sin(game_clock.now / 200));
  }

  // Once, when a fight grows long at the slowest speed: it is set where nobody looks during a fight.
  void tell_of_the_pace() {
    constexpr double long_fight = 40'000, slowest = 100;
    if (!is_slow_ && game_clock.now - began_ > long_fight && hero.number(战斗步长) == slowest)
      is_slow_ = is_first_time("战斗快慢");
    node().at("快慢").visible = is_slow_ && !node().at("教").visible;
  }

  // ---- What the player does

  void click(Node& target) override {
    if (!battle_) return;
    Node &settings = node().at("设置"), &record = node().at("记事本");
    if (settings.visible) return click_battle_settings(settings, target);
    if (const int place = place_of(target); is_enemy(place) && hero_takes_part()) battle_->pick(place);
    controls_->click(target);
    if (target.name == "note") record.visible = !record.visible;
    if (target.parent() != node().find("主菜单/菜单")) return;
    play_sound(click_sound);
    if (target.name == "1") addUI("v_nature");
    if (target.name == "3") addUI("v_skill");
    if (target.name != "6") return;
    settings.visible = true;
    show_battle_settings(settings);
  }
  void close_panels() {
    for (const char* panel : {"设置", "记事本"}) node().at(panel).visible = false;
  }
  void right_click(Node&) override { close_panels(); }
  void key_down(const std::string& key) override {
    if (key == "Escape") close_panels();
    else if (battle_ && !node().at("设置").visible) controls_->press(key);
  }

  // Whose figure this is, or 0.
  int place_of(const Node& target) const {
    int place = target.parent() == node().find("透明按钮") ? places : 0;
    while (place > 0 && target.name != name_of_place(place)) --place;
    return place;
  }
  void roll_over(Node& target) override {
    if (battle_) controls_->look_at(target, true);
  }
  void roll_out(Node& target) override {
    if (battle_) controls_->look_at(target, false);
    looked_at_ = 0;
  }
  // A mouse that only rests where somebody comes to stand doesn't ask for his sheet.
  void mouse_move(Node& target) override {
    if (const int place = battle_ ? place_of(target) : 0; place > 1) looked_at_ = place;
  }

  Battle* battle_ = nullptr;
  std::unique_ptr<Arena> arena_;
  std::unique_ptr<Controls> controls_;
  std::unique_ptr<Chatter> chatter_;
  double began_ = 0, urged_ = 0, haste_ = 1;
  int steps_ = 0, looked_at_ = 0;
  bool missed_ = false;
  bool is_slow_ = false;  // and the player hears where that can be changed
  bool strikes_ = false;  // somebody does, and the time that comes is for looking at it
};
const ComponentType<BattleScreen> c_battle{"c_battle"};

void show_battle(Battle& battle) { open_screen<BattleScreen>("v_battle").watch(battle); }
void show_gain(double experience) {
  Node* screen = getUI("v_battle");
  if (!screen || experience <= 0) return;
  screen->at("胜利/所得").visible = true;
  screen->at("胜利/所得").say("经验 +" + number_text(experience));
}
void show_end(Battle::End end) {
  if (auto* screen = shown_screen<BattleScreen>("v_battle")) screen->tell_end(end);
}
