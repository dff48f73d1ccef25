#pragma once

// The passive traits that battles and stories ask for.
namespace trait {
inline constexpr int 破绽 = 1, 慈悲 = 2, 先攻 = 3, 妙手 = 4, 急速 = 5, 冰心 = 6, 暴击 = 7, 激励 = 8, 见切 = 9,
                     万毒 = 10, 强体 = 11, 回春 = 12, 强力 = 13, 强行 = 14, 复生 = 15, 奇才 = 16, 活力 = 17, 阴毒 = 18,
                     舔血 = 19, 北冥 = 20, 真武 = 21, 朱雀 = 22, 玄武 = 23, 寒气 = 32, 绝杀 = 33, 剑神 = 34, 通明 = 35,
                     灭绝 = 36, 武神 = 37;
}
