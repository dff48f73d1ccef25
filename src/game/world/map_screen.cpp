// The screen on which the game is played: the map with its entrances, the hero's state, the calendar, the menus.
#include "game/world/map_screen.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/numbers.h"
#include "engine/sound.h"
#include "game/calendar/calendar.h"
#include "game/dialogue/dialogue.h"
#include "game/hero/hero.h"
#include "game/media/places.h"
#include "game/notices/notices.h"
#include "game/saves/saves.h"
#include "game/saves/summary.h"
#include "game/world/entrance.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

constexpr const char* screen_name = "v_citymap_system_map";

// What a button of the screen opens or raises.
struct Control {
  const char *path, *screen, *event;
};
constexpr Control controls[] = {{"主菜单/菜单/1", "v_nature", nullptr},
                                {"主菜单/菜单/2", "v_item", nullptr},
                                {"主菜单/菜单/3", "v_skill", nullptr},
                                {"主菜单/菜单/4", "v_teammate", nullptr},
                                {"book", "v_book", nullptr},
                                {"公告", "v_bulletin", nullptr},
                                {"木桩", nullptr, "木桩"},
                                {"河边/钓鱼", nullptr, "地图钓鱼"},
                                {"树林/砍柴", nullptr, "地图砍柴"},
                                {"树林/打猎", nullptr, "地图打猎"},
                                {"树林/抓蚯蚓", nullptr, "地图抓蚯蚓"}};

static std::uint32_t scene_picture(int background, int kind) {
  return (kind == 1 ? 0x56150000u : 0x56050000u) + std::uint32_t(background);
}

class MapScreen : public Component {
 public:
  void show_map(Rec map) {
    constexpr Rec bamboo{0x10060033}, woods{0x10060014};
    const auto flag = [&](Field field) { return map[field] == 1; };
    const std::string& name = map[F::名称].text();
    show_place(map[F::地图背景].id(), true);
    node().at("标题").say(name);
    node().at("地图/名称").say(name);
    node().at("主菜单").visible = flag(F::显示主菜单);
    node().at("休息").visible = node().at("木桩").visible = flag(F::显示休息);
    node().at("河边").visible = flag(F::显示河边);
    node().at("树林").visible = flag(F::显示树林);
    const Rec here = rec(hero[当前地图]);
    for (const char* chore : {"砍柴", "打猎"}) node().at("树林").at(chore).visible = here != bamboo && here != woods;
    node().at("地图").visible = name != "大地图";
    node().at("标签").visible = name != "华山之巅";
    build_entrances(map);
  }

  void show_scene(const std::string& name, int background, int kind) {
    show_place(scene_picture(background, kind), false);
    node().at("地图/名称").say(name);
    node().at("城市").clear();
    for (const char* part : {"休息", "木桩", "主菜单"}) node().at(part).visible = false;
  }

 private:
  // A scene has its own light, whatever the clock says. Somebody may begin to speak soon.
  void show_place(std::uint32_t picture, bool by_the_clock) {
    by_the_clock_ = by_the_clock;
    if (node().at("背景").image() != picture) leave_place();
    node().at("背景").show(picture);
    node().at("背景").expect(picture, light() + seen_in_talks);
  }
  // What he leaves fades into what he comes to.
  void leave_place() {
    const Node& place = node().at("背景");
    Node& left = node().at("离处");
    left.show(place.image());
    left.frame(place.frame());
    left.visible = true;
    left.tween("alpha", {{0, 255}, {motion::slow, 0, motion::change}});
  }
  int light() const { return by_the_clock_ ? light_at(get_hour()) : 0; }

  void build_entrances(Rec map) {
    Node& layer = node().at("城市");
    layer.clear();
    if (!map[F::城市列表].has()) return;
    const List slots = map[F::城市列表].list();
    for (std::size_t i = 0; i < slots.size(); ++i) {
      const Entry& slot = slots[i].entry();
      const Rec place = rec(slot[F::城市]);
      if (!place || !slot[F::位置].has()) continue;
      const Entry& at = slot[F::位置].entry();
      const bool hidden = slot[F::隐藏] == 1;
      layer.add(entrance_button(std::to_string(i + 1), place, map, hidden ? 1280 : at[F::x].number(),
                                hidden ? 1280 : at[F::y].number()));
    }
  }

  void start() override { update(); }

  void update() override {
    node().at("背景").frame(light() + (somebody_speaks() ? seen_in_talks : seen_on_maps));
    keep_quiet(somebody_speaks());
    const auto label = [&](const char* part, const std::string& text) { node().at("标签").at(part).say(text); };
    const CalendarWords now = calendar_words();
    label("年", now.year);
    label("月", now.month);
    label("日", now.day);
    label("时", now.hour);
    label("刻", now.quarter);
    const double chivalry = hero.number(善恶);
    label("c3", chivalry < 0 ? "恶名" : "侠义");
    label("侠义", (chivalry > 0 ? "[04]" : "[03]") + number_text(std::abs(chivalry)));
    bar("血条", std::floor(hero.number(生命值)), hero.number(生命上限));
    bar("蓝条", std::floor(hero.number(内力值)), hero.number(内力上限));
    bar("体力", hero.number(怒气), hero.number(怒气上限));
    for (const auto& [part, now, most] : {std::tuple{"hp", 生命值, 生命上限}, {"mp", 内力值, 内力上限}})
      node()
          .at("主菜单/状态")
          .at(part)
          .say(number_text(std::floor(hero.number(now))) + "/" + number_text(hero.number(most)));
    node().at("load").visible = !getUI("v_skill") && !getUI("v_nature");
    node().at("主菜单/状态/头像").show(hero[头像].id());
  }

  // While somebody speaks, only the place is there.
  void keep_quiet(bool quiet) {
    if (std::exchange(quiet_, quiet) == quiet) return;
    for (const char* part :
         {"地图", "标签", "主菜单", "休息", "木桩", "河边", "树林", "公告", "load", "music", "book", "data"})
      node().at(part).tween("alpha", motion::quick, quiet ? 0 : 255);
  }

  void bar(const char* name, double now, double most) {
    constexpr double whole = 111;
    Node& shown = node().at("主菜单/状态").at(name);
    shown.resize(now > most ? whole : most > 0 ? now * whole / most : 0, shown.height());
  }

  void click(Node& target) override {
    for (const Control& control : controls) {
      if (&target != node().find(control.path)) continue;
      if (control.event) return trig_event(control.event);
      play_sound(click_sound);
      addUI(control.screen);
      return;
    }
    if (&target == node().find("主菜单/菜单/5")) open_journal(true);
    else if (&target == node().find("主菜单/菜单/6")) open_system_menu();
    else if (target.name == "休息") trig_event("休息");
    else if (target.name == "load") load_autosave();
    else if (target.name == "music") next_track();
  }
  void right_click(Node&) override {
    if (node().at("子菜单/5").visible) open_journal(false);
  }
  void open_journal(bool open) {
    play_sound(click_sound);
    node().at("子菜单/5").visible = open;
  }
  void open_system_menu() {
    play_sound(click_sound);
    addUI("v_system");
    mapoff();
    play_music(music::menus);
  }
  // Only the hero's own: others are taken up from the title, and so is a life that is over.
  static void load_autosave() {
    const Summary kept = summary_in(autosave);
    const bool usable = kept.state != Summary::State::empty && kept.state != Summary::State::unusable;
    if (kept.is_over()) return notice1("那一世已经到头，回标题再续前缘");
    if (usable && misc[F::一鸣惊人].number_or(0) != kept.life) return notice1("自动记录里是别人的江湖，回标题再看");
    if (!通用_读档(autosave)) return;
    const CalendarWords then = calendar_words();
    notice1("回到" + then.month + "月" + then.day + then.hour + "时");
  }
  void next_track() {
    const double now = misc[F::music].number_or(67);
    const double next = (now >= 67 ? 16 : now) + 1;
    misc.set(F::music, next);
    play_track(int(next));
  }

  bool quiet_ = false, by_the_clock_ = false;
};
const ComponentType<MapScreen> c_citymap_system_map{"c_citymap_system_map"};

static void expect(std::uint32_t picture, int light = 0) {
  if (Node* screen = getUI(screen_name)) screen->at("背景").expect(picture, light + seen_on_maps);
}
void expect_map(Rec map) { expect(map[F::地图背景].id(), light_at(get_hour())); }
void expect_scene(int background, int kind) { expect(scene_picture(background, kind)); }

const Command<void(Rec)> 地图系统_进入地图UI("地图系统_进入地图UI", [](Rec map) {
  if (!map) return;
  MapScreen& screen = open_screen<MapScreen>(screen_name);
  hero.set(当前地图, map);
  screen.show_map(map);
});
const Command<void(std::string, int, int), 2> 地图_进入地图UI("地图_进入地图UI", [](std::string name, int background,
                                                                                    int kind) {
  open_screen<MapScreen>(screen_name).show_scene(name, background, kind);
});
const Command<void()> 地图系统_离开地图UI("地图系统_离开地图UI", [] { removeUI(screen_name); });
