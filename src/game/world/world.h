#pragma once
#include "game/codes.h"
#include "runtime/command.h"

class Node;

// Where the hero is, and what happens there.

Map here();

// Enters a map: what is due on this day happens, it is shown, its music plays. `地图系统_刷新地图` only shows it.
extern const Command<void(Rec)> 地图系统_进入地图;
extern const Command<void(Rec)> 地图系统_刷新地图;
extern const Command<void()> 地图系统_离开地图;

// A scene of a story: the map screen shows this background (of the maps, or with kind 1 of the events), name and
// music and nobody's entrance; the hero stays where he is. Waits for the fade.
extern const Command<void(std::string, int, int, int), 3> 地图_进入地图;

// Brings the entrances of the world up to date and raises what the day, the hero's sect and the place bring.
extern const Command<void()> 地图事件_逻辑处理;

// Whoever knows the next one tells it while the old one is still there, so that it is painted in time.
void expect_map(Rec);
void expect_scene(int background, int kind);

// ---- Staging

// Moves the hero: what is due there happens, its music plays. Doesn't wait, so clicks may do it.
extern const Command<void(Map)> goto_map;
// The black fade; it clears away speeches and pictures. Waits half a second.
extern const Command<void()> dark;
// The fade, and the same map anew.
extern const Command<void()> turn_map;
// The tune of a number, round and round. Three numbers are moods for which one of a few tunes is drawn: 0 on the road,
// 98 in a fight, 99 out of doors.
void play_track(int music);
void play_music_here();
// The map with its music, or neither.
extern const Command<void()> mapon, mapoff;
// Pictures behind and over the map: places, events, treasure.
extern const Command<void(int)> photo, photo0, xunbao;
extern const Command<void()> photo_off, photo0_off, xunbao_off;
// A short film over the screen: its number, how long it lasts, and where it stands.
extern const Command<void(int, double, int, int)> playmovie;
// Shows the ground on which one fights, in its light. Many stories name one of the grounds that stand for anywhere:
// they fight where they are.
void show_battleground(Node& ground, int named);
// A story that has ended on another place than the hero's map, in the dark or in silence: he is back.
void leave_scene();
// After an error: nothing of the broken scene stays in the player's way, and he is where he can go on from.
void clear_the_stage();

// The save that rides on a journey waits until no story runs: half a scene would be saved otherwise. Once a frame.
void save_when_stories_rest();

// Some events of the calendar come once and never again. They are kept, also in a save, until their story begins:
// false for one that has begun already.
bool may_begin(const std::string& event);
