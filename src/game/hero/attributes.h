#pragma once

// The hero's numbered attributes, as stories speak of them: add_point(名望, 20), get_point(悟性).

// Who the hero is.
inline constexpr int 姓 = 1;
inline constexpr int 名 = 2;
inline constexpr int 经验 = 3;  // toward the next level
inline constexpr int 等级 = 4;
inline constexpr int 修为点 = 5;  // spent on manuals, arts and meridians
inline constexpr int 全名 = 6;
inline constexpr int 绰号 = 7;       // the title worn
inline constexpr int 门派 = 8;       // 0 none, 1 武当 ... 11 峨嵋
inline constexpr int 位阶 = 9;       // rank within the sect, a text
inline constexpr int 门派武功 = 11;  // level of the sect's skill, 0 to 10
inline constexpr int 师承 = 12;      // the master's name
inline constexpr int 名望 = 14;
inline constexpr int 善恶 = 15;  // -100 to 100

// Gifts of birth.
inline constexpr int 力道 = 16;
inline constexpr int 根骨 = 17;
inline constexpr int 悟性 = 18;
inline constexpr int 福缘 = 19;
inline constexpr int 灵敏 = 20;
inline constexpr int 定力 = 21;

// Skills. What one comes to with everything worn and learnt is in_effect(内功).
inline constexpr int 拳掌 = 22;
inline constexpr int 弹指 = 23;
inline constexpr int 御剑 = 24;
inline constexpr int 耍刀 = 25;
inline constexpr int 舞棍 = 26;
inline constexpr int 内功 = 27;
inline constexpr int 拆招 = 28;
inline constexpr int 搏击 = 29;
inline constexpr int 闪躲 = 30;
inline constexpr int 轻身 = 31;
inline constexpr int 施毒 = 32;
inline constexpr int 医疗 = 33;
inline constexpr int 暗器 = 34;
inline constexpr int 读书 = 35;
inline constexpr int 交易 = 36;
inline constexpr int 烹饪 = 37;
constexpr int in_effect(int skill) { return skill + 179; }

// Life and inner strength: what there is now, the most by nature, the most with everything worn and learnt.
inline constexpr int 生命值 = 44;
inline constexpr int 基础生命 = 45;
inline constexpr int 生命上限 = 217;
inline constexpr int 内力值 = 46;
inline constexpr int 基础内力 = 47;
inline constexpr int 内力上限 = 218;
inline constexpr int 怒气 = 48;
inline constexpr int 怒气上限 = 49;
inline constexpr int 北冥内力 = 63;  // drawn from others in all

// Those bound to the hero, by role number.
inline constexpr int 妻子 = 13;
inline constexpr int 第二妻子 = 52;  // to 62, the twelfth
inline constexpr int 兄弟 = 70;      // to 75, the sixth
inline constexpr int 结义次数 = 50;  // oaths still open
inline constexpr int 结婚次数 = 51;  // marriages still open
inline constexpr int 自宫 = 41;

// States in battle, for people as for the hero: above 0 while they last. How long is under time_of(中毒).
inline constexpr int 时序 = 80;  // the battle's clock
inline constexpr int 中毒 = 81;
inline constexpr int 麻痹 = 82;
inline constexpr int 晕眩 = 83;
inline constexpr int 内伤 = 84;
inline constexpr int 受伤 = 85;
inline constexpr int 减速 = 86;
inline constexpr int 混乱 = 87;
inline constexpr int 致盲 = 88;
inline constexpr int 御风 = 89;
inline constexpr int 剧毒 = 90;
inline constexpr int 强伤 = 240;
inline constexpr int 灭绝 = 241;
constexpr int time_of(int state) { return state + 10; }

// Training: at 100 the gift or the sect's skill rises.
inline constexpr int 力道历练 = 101;
inline constexpr int 根骨历练 = 102;
inline constexpr int 灵敏历练 = 103;
inline constexpr int 悟性历练 = 104;
inline constexpr int 福缘历练 = 105;
inline constexpr int 定力历练 = 106;
inline constexpr int 门派经验 = 107;

// Passive traits, 1 to 37, for people as for the hero.
inline constexpr int 被动一 = 111;
inline constexpr int 被动二 = 112;
inline constexpr int 被动三 = 113;
inline constexpr int 被动四 = 114;
inline constexpr int 门派被动 = 115;  // given at graduation

inline constexpr int 波斯文 = 134;
inline constexpr int 梵文 = 135;
inline constexpr int 满文 = 136;

// Meridians, 1 once all points are open.
inline constexpr int 阳维脉 = 221;
inline constexpr int 阴维脉 = 222;
inline constexpr int 带脉 = 223;
inline constexpr int 任脉 = 224;
inline constexpr int 阳跷脉 = 225;
inline constexpr int 阴跷脉 = 226;
inline constexpr int 冲脉 = 227;
inline constexpr int 督脉 = 228;
inline constexpr int 经外奇脉 = 229;

// What is worn and readied, as records.
inline constexpr int 武器 = 193;
inline constexpr int 内衣 = 194;
inline constexpr int 外衣 = 195;
inline constexpr int 所用内功 = 196;
inline constexpr int 所用轻功 = 197;
inline constexpr int 所用暗器 = 198;

// The calendar and the place.
inline constexpr int 年 = 120;
inline constexpr int 月 = 121;
inline constexpr int 日 = 122;
inline constexpr int 时辰 = 123;  // 1 to 12
inline constexpr int 刻 = 124;    // 1 to 8
inline constexpr int 总时间 = 145;
inline constexpr int 当前地图 = 140;
inline constexpr int 山门 = 190;      // the sect gate last entered from the world map
inline constexpr int 每日标记 = 142;  // the day of the last thing that comes once a day
inline constexpr int 每月标记 = 146;  // the month of the last thing that comes once a month
inline constexpr int 公告任务 = 147;  // to 150, the four tasks offered this month

// Standing in the world.
inline constexpr int 五岳盟主 = 160;
inline constexpr int 武林盟主 = 161;
inline constexpr int 武林皇帝 = 162;
inline constexpr int 首个进贡 = 163;  // to 184, the month of each sect's last tribute

// Money, dealing and gifts.
inline constexpr int 银两 = 110;
inline constexpr int 本金 = 130;  // the dice gambler's bank
inline constexpr int 商店 = 232;
inline constexpr int 商店总价 = 233;
inline constexpr int 商店结算 = 234;  // 1 when the deal was closed
inline constexpr int 所求礼物 = 230;  // the item a companion asks for
inline constexpr int 礼物序号 = 231;  // which of that companion's wishes it is

// What the screens have chosen, as records.
inline constexpr int 选中队友 = 189;
inline constexpr int 选中武功 = 191;
inline constexpr int 选中物品 = 192;

// The game itself.
inline constexpr int 头像 = 119;
inline constexpr int 存档次数 = 64;
inline constexpr int 存档位置 = 143;
inline constexpr int 游戏限制年数 = 66;  // 2, 3, or 0 for none
inline constexpr int 累计修为点 = 76;
inline constexpr int 奖励比例 = 200;  // percent of what sects and tasks give
inline constexpr int 战斗结果 = 235;  // 1 won, 2 lost or fled
inline constexpr int 战斗步长 = 236;  // milliseconds from one step of a battle to the next
inline constexpr int 周目 = 237;
inline constexpr int 通关标志 = 238;  // 1 cleared, 2 dead for good
