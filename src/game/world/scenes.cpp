// Moving between maps and scenes. The map screen itself only shows what it is told.
#include <algorithm>

#include "engine/numbers.h"
#include "engine/sound.h"
#include "game/codes.h"
#include "game/hero/attributes.h"
#include "game/world/map_screen.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/screens.h"

constexpr Rec scene_map{0x10060030};

// Some maps and all common fights have a mood, not a tune: they draw from a few, and keep one that plays already.
constexpr struct { int music, first, last; } moods[] = {{0, 22, 24}, {98, 25, 30}, {99, 17, 21}};

static int track_of(int music) {
  const auto mood = std::ranges::find_if(moods, [=](const auto& m) { return m.music == music; });
  if (mood == std::end(moods)) return music;
  const int now = int(playing_music() & 0xffff);
  return mood->first <= now && now <= mood->last ? now : random(mood->first, mood->last);
}

void play_track(int music) { play_music(0x49010000u + std::uint32_t(track_of(music))); }

static void note_music(const Value& music) {
  misc.set(F::music, music);
  if (Node* screen = getUI("v_citymap_system_map")) screen->at("no").say(number_text(music.number()));
}

static void announce(Rec map) {
  trig_event("进入地图事件", {map});
  misc.set(F::当前地图, map);
  misc.set(F::music, 0);
}

void play_music_here() {
  const Value& music = rec(hero[当前地图])[F::音乐];
  if (!music.has()) return stop_music();
  play_track(music.whole());
  note_music(music);
}

const Command<void(Rec)> 地图系统_刷新地图("地图系统_刷新地图", [](Rec map) {
  if (!map) return;
  announce(map);
  地图系统_进入地图UI(map);
  play_music_here();
});

// The day decides who is there before anybody sees the place.
const Command<void(Rec)> 地图系统_进入地图("地图系统_进入地图", [](Rec map) {
  if (!map) return;
  hero.set(当前地图, map);
  地图事件_逻辑处理();
  地图系统_刷新地图(map);
});

const Command<void(std::string, int, int, int), 3> 地图_进入地图("地图_进入地图", [](std::string name, int background,
                                                                                     int music, int kind) {
  if (!getUI("v_citymap_system_map")) return;
  announce(scene_map);
  expect_scene(background, kind);
  dark();
  地图_进入地图UI(name, background, kind);
  mapon();
  play_track(music);
  note_music(music);
});

const Command<void()> 地图系统_离开地图("地图系统_离开地图", [] {
  trig_event("离开地图事件", {misc[F::当前地图]});
  misc.set(F::当前地图, Value());
  removeUI("v_citymap_system_map");
});
