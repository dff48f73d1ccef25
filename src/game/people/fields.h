#pragma once

// A person's numbered fields: add_role(虚竹, person::攻击, 65). States and traits have the hero's numbers.
namespace person {
inline constexpr int 生命上限 = 1;
inline constexpr int 内力上限 = 2;
inline constexpr int 拆招 = 3;
inline constexpr int 搏击 = 4;
inline constexpr int 闪躲 = 5;
inline constexpr int 内功 = 6;
inline constexpr int 攻击 = 7;
inline constexpr int 速度 = 8;
inline constexpr int 好感 = 9;     // 10 to 100
inline constexpr int 熟练度 = 10;  // to 13, of the four arts
inline constexpr int 内力 = 14;
inline constexpr int 生命 = 15;

// How far this one of the first eight can grow. Nothing for people who have no such bounds.
constexpr int most(int field) { return 900 + field; }
}  // namespace person
