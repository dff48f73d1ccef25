#include "art/blows/blows.h"

#include <algorithm>

#include "art/blows/arts.h"
#include "art/blows/touches.h"

namespace atelier::blows {

namespace {

constexpr Colour bright = rgb(0xfffdf4);

constexpr Art all_arts[] = {
    {"指法", finger, 420, 620, 0.16, {rgb(0x3d3558), rgb(0xb9a5e2), bright}, {90, 60, 90, 0, 7, 0}},
    {"拳法", palm, 480, 720, 0.22, {rgb(0x5a3414), rgb(0xdf9f3e), rgb(0xfff2c8)}, {80, 70, 90, 58, 14, 2}},
    {"剑法", sword, 420, 680, 0.15, {rgb(0x24313c), rgb(0x8cbcd8), bright}, {80, 60, 90, 68, 9, 1}},
    {"刀法", blade, 460, 720, 0.16, {rgb(0x231c1c), rgb(0x5b4a48), rgb(0xfff1dc)}, {110, 80, 90, 64, 14, 3}},
    {"奇门", odd_weapon, 460, 720, 0.20, {rgb(0x33301a), rgb(0x9c9048), rgb(0xfaf2c4)}, {90, 60, 90, 66, 11, 2}},
    {"暗器", darts, 480, 720, 0.20, {rgb(0x2a2c31), rgb(0xc3ccd2), bright}, {70, 40, 90, 0, 6, 0}},
    {"内功", breath, 560, 840, 0.28, {rgb(0x1d4a45), rgb(0x69bfa9), rgb(0xeafff5)}, {80, 50, 90, 0, 12, 2}},
    {"轻功", lightness, 480, 720, 0.18, {rgb(0x4c6473), rgb(0xb4d4e2), bright}, {50, 50, 80, 56, 8, 1}},
    {"绝招", last_blow, 700, 900, 0.16, {rgb(0x4a130e), rgb(0xc8402e), rgb(0xffe6ac)}, {120, 80, 100, 68, 18, 4}},
    {"阵法", formation, 900, 900, 0.40, {rgb(0x5a4212), rgb(0xdcae48), rgb(0xfff3c6)}, {120, 0, 0, 0, 0, 0}},
    {"爪", claws, 440, 680, 0.18, {rgb(0x4a1c16), rgb(0xb8503c), rgb(0xffe9d2)}, {110, 60, 90, 56, 12, 2}},
    {"咬", bite, 440, 680, 0.17, {rgb(0x4a3226), rgb(0xd8c49a), bright}, {120, 60, 90, 48, 9, 1}}};

constexpr Touch all_touches[] = {
    {"中毒", poisoned, 620, rgb(0x74a04a)},      {"剧毒", poisoned, 760, rgb(0x4c7d3a)},
    {"万毒", poisoned, 620, rgb(0x5b8a6a)},      {"受伤", bleeding, 520, rgb(0xb8352a)},
    {"重伤", torn, 640, rgb(0xb8352a)},          {"强伤", bleeding, 620, rgb(0x8f2a2a)},
    {"内伤", hurt_inside, 600, rgb(0x8a5aa8)},   {"灭绝", hurt_inside, 700, rgb(0x5b4a72)},
    {"点穴", sealed, 640, rgb(0xe0b040)},        {"晕眩", stunned, 760, rgb(0xf0c040)},
    {"迟缓", slowed, 700, rgb(0x8fc4e0)},        {"致盲", blinded, 620, rgb(0x6a6478)},
    {"盲目", blinded, 460, rgb(0x6a6478)},       {"混乱", confused, 760, rgb(0xb58ad0)},
    {"斩杀", executed, 620, rgb(0xc23b2c)},      {"剑神斩杀", executed, 700, rgb(0x5f9ec8)},
    {"武神斩杀", executed, 700, rgb(0xd9963a)},  {"绝杀", doomed, 520, rgb(0xa8332a)},
    {"九破", broken, 560, rgb(0xc9b06a)},        {"朱雀", broken, 560, rgb(0xd0643a)},
    {"玉女破防", broken, 560, rgb(0xd8b8c8)},    {"真武破防", broken, 560, rgb(0x8fa7b8)},
    {"舔血", drained, 620, rgb(0xb8352a)},       {"吸星", drained, 620, rgb(0x4f86b8)},
    {"北冥", drained, 620, rgb(0x4f9aa8)},       {"北冥真气", drained, 620, rgb(0x4f9aa8)},
    {"化工", drained, 620, rgb(0x7d8a5a)},       {"回血", healed, 700, rgb(0x86b45a)},
    {"回内", healed, 700, rgb(0x6aa6d0)},        {"复活", revived, 900, rgb(0xe6b548)},
    {"复生", revived, 900, rgb(0xe6b548)},       {"清异常", cleansed, 700, rgb(0xb8dcd2)},
    {"强体", guarded, 480, rgb(0xb98a4a)},       {"慈悲", guarded, 560, rgb(0xe0b856)},
    {"见切免伤", guarded, 480, rgb(0x8fb4c8)},   {"见切闪躲", dodged, 460, rgb(0x9cc4d4)},
    {"闪避", dodged, 460, rgb(0xb4d4e2)},        {"御风", dodged, 560, rgb(0xa4d0c4)},
    {"斗转星移", reflected, 700, rgb(0x7d86c8)}, {"暴击", critical, 260, rgb(0xe8a22e)},
    {"强力", roused, 560, rgb(0xd0562e)},        {"内功强化", roused, 560, rgb(0x69bfa9)},
    {"左右互搏", roused, 560, rgb(0xdf9f3e)},    {"剑神无双", roused, 640, rgb(0x8cbcd8)},
    {"武神无双", roused, 640, rgb(0xe0a83a)},    {"真剑神无双", roused, 700, rgb(0x8cbcd8)},
    {"真武神无双", roused, 700, rgb(0xe0a83a)},  {"破绽", broken, 420, rgb(0xc3b79a)}};

constexpr double row_late = 0.12;  // the second row of a side follows the first

}  // namespace

const std::span<const Art> arts = all_arts;
const std::span<const Touch> touches = all_touches;

Tint dyed(const Tint& c, Colour with) {
  return {mix(c.dark, mix(with, soot, 0.6), 0.6), mix(c.body, with, 0.75), mix(c.light, with, 0.18)};
}

Tint tint_of(Colour c) { return {mix(c, soot, 0.66), c, mix(c, bright, 0.8)}; }

double lands(const Art& art, int row, int rows) { return row_late * row + art.lands * (1 - row_late * (rows - 1)); }

void blow(Brush& b, const Art& art, Point hand, const std::vector<Line>& lines, double t, const Tint& tint) {
  const double whole = 1 - row_late * double(lines.size() - 1);
  for (std::size_t row = lines.size(); row-- > 0;) {
    const double own = (t - row_late * double(row)) / whole;
    Line to = lines[row];
    if (distance(hand, to.back()) < distance(hand, to[0])) std::reverse(to.begin(), to.end());
    if (lasts(own)) art.paint(b, hand, to, own, tint);
  }
}

void touch(Brush& b, const Touch& touch, Point body, Point other, double t) {
  if (lasts(t)) touch.paint(b, body, other, t, tint_of(touch.colour));
}

}  // namespace atelier::blows
