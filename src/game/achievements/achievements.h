#pragma once
#include <span>

#include "game/codes.h"
#include "runtime/command.h"

// Achievements: each a record with a list of entries, done one by one, then as a whole. They outlast a life.
inline constexpr Rec 小赌怡情{0x10170001}, 一掷万金{0x10170002}, 钓鱼能手{0x10170003}, 万金于钓{0x10170004},
    钓胜于鱼{0x10170005}, 千锤百炼{0x10170006}, 木秀于林{0x10170007}, 与虎谋皮{0x10170008}, 一身是胆{0x10170009},
    抓抓蚯蚓{0x10170014}, 开卷有益{0x1017000a}, 互通有无{0x1017000b}, 泰山北斗{0x1017000c}, 任务达人{0x1017000d},
    门派宗师{0x1017000e}, 高朋满座{0x1017000f}, 美不胜收{0x10170010}, 寻宝达人{0x10170011}, 数字疑云{0x10170012},
    无尽挑战{0x10170013}, 义薄云天{0x10170016}, 幻梦游记{0x10170017}, 一往无前{0x10170018}, 配套成龙{0x10170019},
    草草收场{0x1017001a}, 百合之好{0x1017001b}, 纸上江湖{0x1017001c}, 强者生存{0x1017001d}, 野球无敌{0x10170015};

bool entry_done(Rec achievement, int entry);
// Marks an entry, counted from 1. True when it wasn't done before.
bool complete_entry(Rec achievement, int entry);
std::string entry_name(Rec achievement, int entry);
void complete_entry_of(Rec achievement, Person);
// What takes many deeds: adds them to an entry, which is done once there are enough and goes on counting.
void count_towards(Rec achievement, int entry, double more);
// The same where there is one entry only. It is counted until the whole is done, and that is told.
void count_deed(Rec achievement, double more = 1, const std::string& told_as = "完成成就");
// Marks the whole once its entries are done (the first so many, or all), and says so.
void complete_when_all_done(Rec achievement, const std::string& notice, int entries = 0);

// What their steps bring: those that are done, and all. Points are counted, never spent.
struct Points {
  double got = 0, most = 0;
};
Points points_of(std::span<const Rec> achievements);
