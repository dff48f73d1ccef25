// A boat goes to the islands, and out to where divers find ore.
#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "game/minigames/minigames.h"
#include "names/fields.h"

static void cross_to(const std::string& island) {
  end_talk();
  dark();
  call(island);
}

static void dive_for_ore() {
  end_talk();
  dig();
  add_time(2);
}

// Whoever knows from another life where the dragon sleeps finds more than ore.
static void find_the_treasure() {
  scene("龙脉宝藏", 104, 3);
  say(我, "   羊皮上画的山，原来都在水底下。龙脉也会憋气。");
  add_item(item::海底藏宝图, -1);
  add_money(50000);
  say(我, "   箱子太沉，留给鱼。箱子里的石头，我替它拿着。");
  for (const Item gem : {item::红晶矿, item::蓝晶矿, item::白晶矿, item::玄铁矿, item::蓝宝石, item::红宝石})
    add_item(gem, 10);
}

SCENE("城镇-渡口") {
  const std::string sea_sect = "去【神龙教】", peach_island = "去【桃花岛】", mines = "去【海底采矿】",
                    stay = "哪里也不想去";
  const bool knows_more = cycle() > 1 || misc[F::测试];
  std::vector<std::string> ways{sea_sect, mines, stay};
  if (knows_more) ways.insert(ways.begin() + 1, peach_island);
  const std::string& way = ways[std::size_t(ask(ways, {.shuffled = true}) - 1)];
  if (way == sea_sect) return cross_to("门派-神龙教");
  if (way == peach_island) return cross_to("门派-桃花岛");
  if (way == mines) dive_for_ore();
  if (way == stay || !knows_more) return back_to_map(map::大地图);
  if (get_item(item::海底藏宝图) > 0) find_the_treasure();
  back_to_map(map::渡口);
}
