// Brings the events of people and places to their stories. It serves one at a time; what comes meanwhile is not heard.
#include <algorithm>

#include "game/achievements/achievements.h"
#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "game/equipment/equipment.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/screens.h"

// Each is served by the command of its own name.
constexpr const char* stories[] = {"途径牛家村-书生",
                                   "途径牛家村-曲菲菲",
                                   "途径牛家村-算命先生",
                                   "途径牛家村-乞丐甲",
                                   "途径牛家村-乞丐乙",
                                   "途径牛家村-肉贩",
                                   "途径牛家村-慧伦",
                                   "途径牛家村-渔夫",
                                   "途径牛家村-老猎人",
                                   "途径牛家村-中年樵夫",
                                   "途径牛家村-乞丐丙",
                                   "途径牛家村-何红药",
                                   "途径牛家村-破庙无人",
                                   "途径牛家村-李捕头索债",
                                   "途径牛家村-丘处机入全真",
                                   "途径牛家村-丘处机2",
                                   "途径牛家村-破庙分赃",
                                   "途径牛家村-Quillmar",
                                   "途径牛家村-木高峰行凶",
                                   "途径牛家村-强盗屠村",
                                   "途径牛家村-超时",
                                   "途径牛家村-水笙与血刀僧",
                                   "途径牛家村-周芷若",
                                   "聚贤庄-华山之巅",
                                   "初入全真-赵志敬",
                                   "初入全真-甄志炳",
                                   "初入全真-鹿清笃",
                                   "初入全真-丘处机",
                                   "初入全真-三月大比较",
                                   "初入全真-六月大比较",
                                   "初入全真-九月大比较",
                                   "初入全真-出师",
                                   "初入古墓-小龙女",
                                   "初入古墓-李莫愁来访",
                                   "初入武当-张三丰",
                                   "初入武当-俞岱岩",
                                   "初入武当-俞莲舟",
                                   "初入武当-殷梨亭",
                                   "初入武当-宋青书",
                                   "初入武当-宋远桥",
                                   "初入少林-虚竹",
                                   "初入少林-玄慈",
                                   "初入少林-空闻",
                                   "初入少林-澄观",
                                   "初入少林-无名僧",
                                   "初入少林-方证",
                                   "初入少林-缘根",
                                   "初入少林-慧伦",
                                   "初入武当-出师",
                                   "初入少林-出师",
                                   "初入少林-测试",
                                   "初入少林-出南少林",
                                   "初入华山-岳不群",
                                   "初入华山-岳灵姗",
                                   "初入华山-宁中则",
                                   "初入华山-令狐冲1",
                                   "初入华山-令狐冲2",
                                   "初入华山-林平之",
                                   "初入华山-穆人清",
                                   "初入华山-出师",
                                   "牛家村-破败",
                                   "牛家村-秀才",
                                   "牛家村-黄蓉",
                                   "牛家村-穆念慈",
                                   "牛家村-茶博士",
                                   "牛家村-肉贩",
                                   "牛家村-冯铁匠",
                                   "牛家村-祖千秋",
                                   "牛家村-老猎人",
                                   "牛家村-中年樵夫",
                                   "牛家村-渔夫",
                                   "城镇-京城",
                                   "城镇-西夏",
                                   "城镇-梅庄",
                                   "城镇-渡口",
                                   "城镇-无量山洞",
                                   "城镇-密林",
                                   "城镇-树林",
                                   "城镇-塞外",
                                   "城镇-还施水阁",
                                   "城镇-林家老宅",
                                   "城镇-苗人凤居",
                                   "城镇-阎基居",
                                   "城镇-药王庄",
                                   "城镇-蝴蝶谷",
                                   "城镇-胡斐居",
                                   "门派-征服",
                                   "大地图-称号",
                                   "城镇-绿柳山庄",
                                   "初入血刀门-宝象",
                                   "初入血刀门-血刀老祖",
                                   "初入血刀门-水笙",
                                   "初入血刀门-狄云",
                                   "初入血刀门-出师",
                                   "初入桃花岛-黄药师",
                                   "初入桃花岛-黄蓉",
                                   "初入桃花岛-傻姑",
                                   "初入桃花岛-家丁",
                                   "初入桃花岛-周伯通",
                                   "初入桃花岛-桃花阵",
                                   "初入桃花岛-出师",
                                   "初入丐帮-分舵",
                                   "初入丐帮-洪七公",
                                   "初入丐帮-全冠清",
                                   "初入丐帮-掌钵长老",
                                   "初入丐帮-执法长老",
                                   "初入丐帮-传功长老",
                                   "初入丐帮-持棒长老",
                                   "初入丐帮-出师",
                                   "初入丐帮-升袋比试",
                                   "初入丐帮-帮主不见",
                                   "初入丐帮-轩辕台",
                                   "初入星宿-三月大比较",
                                   "初入星宿-六月大比较",
                                   "初入星宿-九月大比较",
                                   "初入星宿-丁春秋",
                                   "初入星宿-阿紫",
                                   "初入星宿-摘星子",
                                   "初入星宿-出尘子",
                                   "初入星宿-天狼子",
                                   "初入星宿-狮吼子",
                                   "初入星宿-出师",
                                   "初入峨嵋派-后山",
                                   "初入峨嵋派-灭绝师太",
                                   "初入峨嵋派-周芷若",
                                   "初入峨嵋派-丁敏君",
                                   "初入峨嵋派-纪晓芙",
                                   "初入峨嵋派-三月大比较",
                                   "初入峨嵋派-六月大比较",
                                   "初入峨嵋派-九月大比较",
                                   "初入峨嵋派-出师",
                                   "特别剧情-竹影横窗听夜雨",
                                   "小游戏-野球拳",
                                   "锻造师-铁匠",
                                   "初入武当",
                                   "初入少林",
                                   "初入华山",
                                   "初入全真",
                                   "初入古墓",
                                   "初入血刀门",
                                   "初入桃花岛",
                                   "初入星宿",
                                   "事件_随机切磋",
                                   "初入聚贤庄",
                                   "初入峨嵋",
                                   "初入丐帮",
                                   "聚贤庄-结局",
                                   "聚贤庄-应劫",
                                   "聚贤庄-Quillmar",
                                   "聚贤庄-华山论剑"};

// Three neighbours live in the village before and after: their later events bring the same stories.
constexpr std::pair<const char*, const char*> same_people[] = {{"牛家村-老猎人", "途径牛家村-老猎人"},
                                                               {"牛家村-中年樵夫", "途径牛家村-中年樵夫"},
                                                               {"牛家村-渔夫", "途径牛家村-渔夫"}};

static void serve_story(const std::string& event) {
  if (!may_begin(event)) return;
  const auto other =
      std::find_if(std::begin(same_people), std::end(same_people), [&](auto& s) { return event == s.first; });
  call(other == std::end(same_people) ? event : other->second);
}

// ---- Chores

constexpr Item bait{318};

static void do_chore(const char* game) {
  call(game);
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

static void count_worms(int worms) {
  constexpr Rec achievement{0x10170014};
  if (!achievement[F::进度列表].has()) return;
  Entry& entry = achievement.list(F::进度列表).at(0).own_entry();
  if (achievement[F::完成].number_or(0) == 0) entry.set(F::当前进度, entry[F::当前进度].number_or(0) + worms);
  if (entry[F::当前进度].number_or(0) < 10000) return;
  entry.set(F::完成, 1);
  complete_when_all_done(achievement, "恭喜完成成就【抓抓蚯蚓】", 1);
}

static void dig_worms() {
  const int answer =
      ask({"开始挖吧！", "改日再来"}, {.line = "今日天气真不错，要挖蚯蚓吗？!", .place = 5, .shuffled = true});
  end_talk();
  if (answer == 2) return;
  call("dig_earthworms");
  const int dug = int(misc[F::蚯蚓数量].number_or(0)), worms = std::min(dug, 20);
  say(我, "   挖到了" + std::to_string(dug) + "条蚯蚓");
  const double digs = misc[F::挖宝数量].number_or(0) + 1;
  misc.set(F::蚯蚓数量, worms);
  misc.set(F::挖宝数量, digs);
  if (misc[F::挖宝] == Value(1) && worms >= 10) open_chest(digs);
  count_worms(worms);
  add_item(bait, worms);
  end_talk();
  turn_map();
}

static void go_fishing() {
  if (get_item(bait) >= 1) return do_chore("fishing");
  say(我, "   还是先去树林抓蚯蚓再来吧");
  end_talk();
}

static void clear_the_stage() {
  all_over();
  mapon();
}

const Command<void()> 地图系统_人物{"地图系统_人物", [] {
                                      std::vector<Service> services{{"地图抓蚯蚓", dig_worms},
                                                                    {"地图打猎", [] { do_chore("hunting"); }},
                                                                    {"地图砍柴", [] { do_chore("logging"); }},
                                                                    {"地图钓鱼", go_fishing}};
                                      for (const char* event : stories)
                                        services.push_back({event, [event] { serve_story(event); }});
                                      serve(services, clear_the_stage);
                                    }};
