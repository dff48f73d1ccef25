// Staging a scene: going to a map, pictures, the black fade.
#include <algorithm>
#include <array>

#include "engine/sound.h"
#include "game/achievements/achievements.h"
#include "game/calendar/calendar.h"
#include "game/dialogue/dialogue.h"
#include "game/hero/hero.h"
#include "game/media/places.h"
#include "game/notices/notices.h"
#include "game/saves/saves.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "names/maps.h"
#include "runtime/program.h"
#include "runtime/screens.h"

constexpr const char* map_screen = "v_citymap_system_map";

Map here() { return Map::of(rec(hero[当前地图])); }

const Command<void()> mapon("mapon", [] {
  Node* screen = getUI(map_screen);
  if (!screen) return;
  screen->visible = true;
  play_music_here();
});
const Command<void()> mapoff("mapoff", [] {
  if (Node* screen = getUI(map_screen)) screen->visible = false;
  stop_music();
});

// ---- Going to a map

constexpr int minutes_between_saves = 20;

// On the way, a rival may wait; and a disguise ends.
static void meet_and_undress() {
  if (!misc[F::切磋开关].has()) misc.set(F::切磋开关, 1);
  const bool graduated = misc[F::出师].number_or(0) > 0;
  if (graduated && hero.number(等级) >= 50 && cycle() > 1 && misc[F::切磋开关] == 1) trig_event("事件_随机切磋");
  if (!misc[F::人物头像].has()) misc.set(F::人物头像, hero[头像]);
  set_point(头像, misc[F::人物头像]);
}

const Command<void(Map)> goto_map("goto_map", [](Map destination) {
  complete_when_all_done(门派宗师, "完成成就【门派宗师】", 5);
  complete_when_all_done(任务达人, "完成成就【任务达人】");
  complete_when_all_done(泰山北斗, "完成成就【泰山北斗】", 20);
  地图系统_进入地图(destination.record());
  mapon();
  if (here() == map::大地图 || read_diffmin() < minutes_between_saves) return;
  meet_and_undress();
  write_min();
  misc.set(F::自动存档, true);
});

void save_when_stories_rest() {
  if (!misc[F::自动存档] || !stories_rest() || story_is_half_told()) return;
  misc.set(F::自动存档, Value());
  if (通用_存档(4)) notice1("自动记录完成");
}

const Command<void()> turn_map("turn_map", [] {
  dark();
  if (hero[当前地图].has()) goto_map(here());
});

// ---- Pictures

static void show_event_picture(const char* screen, const char* node, std::uint32_t image) {
  Node& picture = addUI(screen).at(node);
  picture.show(image);
  picture.frame(int(hero[头像].id() & 0xffff));  // he is in it
  picture.visible = true;
  picture.tween("alpha", {{0, 0}, {motion::slow, 255, motion::change}});
}
const Command<void(int)> photo("photo", [](int n) {
  Node& picture = addUI("v_photo").at("背景");
  picture.show(0x56050000u + std::uint32_t(n));
  picture.frame(seen_in_talks);
});
const Command<void()> photo_off("photo_off", [] { removeUI("v_photo"); });
const Command<void(int)> photo0("photo0",
                                [](int n) { show_event_picture("v_photo0", "图片", 0x560b0000u + std::uint32_t(n)); });
const Command<void()> photo0_off("photo0_off", [] { removeUI("v_photo0"); });
const Command<void(int)> xunbao("xunbao",
                                [](int n) { show_event_picture("v_xunbao", "背景", 0x560b1000u + std::uint32_t(n)); });
const Command<void()> xunbao_off("xunbao_off", [] { removeUI("v_xunbao"); });

void show_battleground(Node& ground, int named) {
  constexpr std::array anywhere{7, 10, 19, 20, 21, 22};
  const bool stands_for_anywhere = std::find(anywhere.begin(), anywhere.end(), named) != anywhere.end();
  const Node* screen = getUI("v_photo") ? getUI("v_photo") : getUI(map_screen);
  const Node* here = screen ? &screen->at("背景") : nullptr;
  const bool fights_here = stands_for_anywhere && here && has_ground(here->image());
  ground.show(fights_here ? here->image() : 0x56050000u + std::uint32_t(named));
  ground.frame(battle_in_light_of(here ? here->frame() : 0));
}

static void shade_map(double milliseconds, double colour) {
  if (Node* screen = getUI(map_screen)) screen->tween("colour", milliseconds, colour);
}
const Command<void()> dark("dark", [] {
  if (!getUI(map_screen)) return;
  all_over();
  photo_off();
  photo0_off();
  xunbao_off();
  // Whatever happens to the story meanwhile, the player gets his clicks and the light back.
  struct Night {
    Night() {
      addUI("v_dark");
      shade_map(300, 0x000000);
    }
    ~Night() {
      stage.remove("v_dark");
      shade_map(300, 0xffffff);
    }
  } night;
  wait_time(500);
});

static void show_own_map() {
  地图系统_刷新地图(here().record());
  mapon();
}
void leave_scene() {
  if (getUI("v_title")) return;
  const Node* map = getUI(map_screen);
  if (!map || !map->visible || rec(misc[F::当前地图]) != here().record()) show_own_map();
  else if (playing_music() == 0) play_music_here();
}

void clear_the_stage() {
  all_over();
  for (const char* left : {"v_dark", "v_photo", "v_photo0", "v_xunbao", "v_movie", "v_talk", "v_story", "v_load"})
    removeUI(left);
  shade_map(0, 0xffffff);
  if (Node* title = getUI("v_title")) title->visible = true;
  else show_own_map();
}

const Command<void()> lvup("lvup", [] {
  addUI("v_lv_up");
  play_sound(sound::success);
  wait_time(1200);
  removeUI("v_lv_up");
});
