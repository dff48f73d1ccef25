// Moving between maps and scenes. The map screen itself only shows what it is told.
#include "engine/numbers.h"
#include "engine/sound.h"
#include "game/codes.h"
#include "game/hero/attributes.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/screens.h"

constexpr Rec scene_map{0x10060030};

int track_of(int music) {
  if (music == 0) return random(22, 24);
  if (music == 98) return random(25, 30);
  if (music == 99) return random(17, 21);
  return music;
}

void play_track(int number, bool loop) { play_music(0x49010000u + std::uint32_t(number), loop); }

static void note_music(const Value& music) {
  misc.set(F::music, music);
  if (Node* screen = getUI("v_citymap_system_map")) screen->at("no").say(number_text(music.number()));
}

static void announce(Rec map) {
  trig_event("进入地图事件", {map});
  misc.set(F::当前地图, map);
  misc.set(F::music, 0);
}

static void play_music_here() {
  const Value& music = rec(hero[当前地图])[F::音乐];
  stop_music();
  if (!music.has()) return;
  play_track(track_of(music.whole()));
  note_music(music);
}

const Command<void(Rec)> 地图系统_刷新地图("地图系统_刷新地图", [](Rec map) {
  if (!map) return;
  announce(map);
  call("地图系统_进入地图UI", {map});
  play_music_here();
});

const Command<void(Rec)> 地图系统_进入地图("地图系统_进入地图", [](Rec map) {
  if (!map) return;
  announce(map);
  call("地图系统_进入地图UI", {map});
  地图事件_逻辑处理();
  play_music_here();
});

const Command<void(std::string, int, int, int), 3> 地图_进入地图("地图_进入地图", [](std::string name, int background,
                                                                                     int music, int kind) {
  if (!getUI("v_citymap_system_map")) return;
  announce(scene_map);
  dark();
  call("地图_进入地图UI", {name, background, kind});
  mapon();
  play_track(music);
  note_music(music);
});

const Command<void()> 地图系统_离开地图("地图系统_离开地图", [] {
  trig_event("离开地图事件", {misc[F::当前地图]});
  misc.set(F::当前地图, Value());
  removeUI("v_citymap_system_map");
});
