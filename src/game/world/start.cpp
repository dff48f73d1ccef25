// How the game begins, and the programs that serve the map for as long as it runs.
#include <algorithm>

#include "engine/files.h"
#include "engine/sound.h"
#include "game/arts/arts.h"
#include "game/battle/modes.h"
#include "game/calendar/calendar.h"
#include "game/dialogue/dialogue.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/party/party.h"
#include "game/people/people.h"
#include "game/saves/saves.h"
#include "game/saves/summary.h"
#include "game/shops/shops.h"
#include "game/title/title.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "names/maps.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/screens.h"

// ---- Places

const Command<void()> 地图系统_初始化地图系统("地图系统_初始化地图系统", [] {
  serve({{"点击城市事件",
          [] {
            const List clicked = event_info();
            const Rec place = rec(clicked.at(0)), map = rec(place[F::关联地图]);
            if (!clicked.at(1) || !map) return;
            if (place[F::锁定])
              return notice1(here() == map::大地图 ? "门上挂着锁，今生没有钥匙" : "学满一年，师父自会放你下山");
            地图系统_进入地图(map);
            constexpr double rides_on = 4000;
            if (map == map::大地图.record()) delay_music(rides_on);  // the land has a tune for whoever stays there
          }}},
        clear_the_stage);
});

// ---- What the map's and the party's buttons ask for

static void rest_a_while() {
  Node& screen = addUI("v_citymap_system_map");
  screen.tween("colour", 800, 0x000000);
  addUI("v_dark");  // nobody goes anywhere in his sleep
  play_sound(sound::done);
  wait_time(1200);
  removeUI("v_dark");
  rest();
  const auto is_hurt = [](Person who) { return who.record().number(F::生命) < who.record().number(person::生命上限); };
  if (std::ranges::any_of(fellows(), is_hurt)) notice_once("同道的伤睡不好：队友里点他治疗，或去蝴蝶谷");
  add_hour(6);
  add_point(存档次数, 1);
  const bool one_life = misc[F::生存] == 1;
  // Whoever lives in the autosave may look for a slot of his own.
  if (one_life && hero[存档位置] != autosave) 通用_存档(hero[存档位置].whole());
  else call_save();
  if (one_life) 通用_存档(autosave);
  addUI("v_citymap_system_map").tween("colour", 800, 0xffffff);
  // What the new day brings begins after the save, which so never holds half of it.
  goto_map(here());
}

static void go_to_title() {
  end_stories();  // the title's own requests have to be heard
  成就_读档(10);
  call_title(false);
}
static void back_to_title() {
  const std::string why = save_on_leaving();
  if (why.empty()) return go_to_title();
  mapon();  // behind the menu it was hidden, and he may stay
  ask_first("自动记录写不下：" + why + "。[br]没存档的都不留，照样回标题么？", go_to_title);
}

const Command<void()> 地图系统_事件响应("地图系统_事件响应", [] {
  constexpr bool alone = true;
  serve({{"休息", rest_a_while},
         {"战斗飘字", [] {}},
         {"宴请", [] { 宴请(); }, alone},
         {"测试", [] {}},
         {"馈赠", [] { 馈赠(); }, alone},
         {"治疗", [] { 治疗(); }, alone},
         {"切磋", [] { 切磋(); }, alone},
         {"离队", [] { 离队(); }, alone},
         {.event = "返回标题", .handle = back_to_title, .aside = true},
         {"木桩", [] { call_wood(); }}},
        clear_the_stage);
});

// ---- What other screens ask for

const Command<void()> 地图系统_功能("地图系统_功能", [] {
  serve({{"创建角色", [] { or_back_to_title([] { create(); }); }},
         {"读取存档", [] { call_load(); }},
         {"等级提升", [] {}},
         {"测试", [] {}},
         {"重生", [] { 重生(); }},
         {"内部测试", [] {}},
         {"系统测试", [] {}},
         {"神秘结算", [] { 通用_神秘结算(); }},
         {"主角自宫", [] { 通用_自宫_1(); }},
         {"队友自宫", [] { 通用_自宫_2(); }}},
        clear_the_stage);
});

// ---- Notices go away by themselves

const Command<void()> 地图系统_提示("地图系统_提示", [] {
  const auto clear_away = [] {
    const OutlivesStories no_story;
    wait_time(300);
    removeUI("v_prompt1");
  };
  serve(
      {{.event = "提示结束", .handle = clear_away, .aside = true}, {.event = "监控", .handle = [] {}, .aside = true}});
});

// ---- The beginning

const Command<void()> 初始化("初始化", [] {
  seed_random(seed_of_clock());
  goto_map(map::大地图);
  for (Field counter : {F::木桩, F::密令年数, F::切磋次数, F::重生, F::code}) misc.set(counter, 0);
  misc.set(F::密令, "");
  const bool remembers = 通用_存档(0);
  for (const char* program : {"地图系统_初始化地图系统", "地图系统_事件响应", "地图系统_人物", "地图系统_聚贤庄任务",
                              "地图系统_功能", "地图系统_提示"})
    start_program(program);
  mapoff();
  call_title(true);
  if (remembers) return;
  wait_time(0);  // the title and its welcome would cover it
  notice("存不了档，这里写不进去：[br]" + writable_folder().string());
});

const Command<void()> init("init", [] { 初始化(); });
