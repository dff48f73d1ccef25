// Brings the events of people and places to their stories. It serves one at a time; what comes meanwhile is not heard.
#include "game/achievements/achievements.h"
#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "game/equipment/equipment.h"
#include "game/minigames/minigames.h"
#include "names/fields.h"
#include "names/items.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/screens.h"

static void serve_story(const std::string& event) {
  if (!may_begin(event)) return;
  call(event);
  end_talk();
  leave_scene();
}

// ---- Chores

static void do_chore(const Command<void()>& game) {
  game();
  add_time(4);
  turn_map();
}

// What a chest may hold, the rarer the higher the roll.
static Item from_chest(int roll) {
  std::vector<int> pool{5, 32, 63, 188};
  const auto add = [&](std::initializer_list<int> more) { pool.insert(pool.end(), more); };
  if (roll > 5890) add({17, 43, 65});
  if (roll > 8890) add({115, 249, 265});
  if (roll > 9950) add({214, 215, 234, 235});
  if (roll > 9995) add({97, 118, 121});
  return {pool[std::size_t(random(1, int(pool.size())) - 1)]};
}

static void open_chest(double digs) {
  if (random(1, 100) <= 50) {
    say(我, "   心在跳，火在烧，竟然还挖到一个宝箱....里面竟然有1文钱！");
    return add_money(1);
  }
  const int roll = random(1, digs >= 999 ? 9950 : 10000);
  const Item found = from_chest(roll);
  add_item(found, 1);
  say(我, "   心在跳，火在烧，竟然还挖到一个宝箱，里面竟然是【" + found.record()[F::名称].text() + "】！");
  if (roll <= 8890) return;
  say(我, "   心在跳，火在烧，竟然还有一个额外奖励！");
  通用_抽礼物(9, 0);
}

static void dig_worms() {
  const int answer =
      ask({"开始挖吧！", "改日再来"}, {.line = "今日天气真不错，要挖蚯蚓吗？!", .place = 5, .shuffled = true});
  end_talk();
  if (answer == 2) return;
  dig_earthworms();
  const int dug = int(misc[F::蚯蚓数量].number_or(0)), worms = std::min(dug, 20);
  say(我, "   挖到了" + std::to_string(dug) + "条蚯蚓");
  const double digs = misc[F::挖宝数量].number_or(0) + 1;
  misc.set(F::蚯蚓数量, worms);
  misc.set(F::挖宝数量, digs);
  if (misc[F::挖宝] == 1 && worms >= 10) open_chest(digs);
  count_deed(抓抓蚯蚓, worms, "恭喜完成成就");
  add_item(item::蚯蚓, worms);
  end_talk();
  turn_map();
}

static void go_fishing() {
  if (get_item(item::蚯蚓) >= 1) return do_chore(fishing);
  say(我, "   还是先去树林抓蚯蚓再来吧");
  end_talk();
}

const Command<void()> 地图系统_人物("地图系统_人物", [] {
  constexpr bool alone = true;
  std::vector<Service> services{{"地图抓蚯蚓", dig_worms, alone},
                                {"地图打猎", [] { do_chore(hunting); }, alone},
                                {"地图砍柴", [] { do_chore(logging); }, alone},
                                {"地图钓鱼", go_fishing, alone}};
  for (const char* scene : scenes_begun_by_events()) services.push_back({scene, [=] { serve_story(scene); }, alone});
  serve(services, clear_the_stage);
});
