#pragma once
#include "runtime/record.h"

// The numbers by which stories speak of people, items, arts, maps and sects. Each counts in its own way, so each is a
// type of its own. `called` finds what C++ calls so, for whoever types a line.

// Person 1 is record 0x10040001; 0 is the hero, who has a record of his own.
struct Person {
  int number = 0;
  constexpr Rec record() const { return {0x10040000u + static_cast<std::uint32_t>(number)}; }
  static constexpr Person of(Rec record) { return {static_cast<int>(record.id & 0xffff)}; }
  static Person called(std::string_view name);
  bool operator==(const Person&) const = default;
};

// Item 2 is record 0x100b0001.
struct Item {
  int code = 0;
  constexpr Rec record() const { return {0x100b0000u + static_cast<std::uint32_t>(code) - 1}; }
  static constexpr Item of(Rec record) { return {static_cast<int>(record.id & 0xffff) + 1}; }
  static Item called(std::string_view name);
  bool operator==(const Item&) const = default;
};

// Art 2 is record 0x10050001. Battles count arts by their index, which is the record's number.
struct Art {
  int code = 0;
  constexpr Rec record() const { return {0x10050000u + static_cast<std::uint32_t>(code) - 1}; }
  constexpr int index() const { return code - 1; }
  static constexpr Art of(Rec record) { return {static_cast<int>(record.id & 0xffff) + 1}; }
  static constexpr Art at(int index) { return {index + 1}; }
  static Art called(std::string_view name);
  bool operator==(const Art&) const = default;
};

// Map 1, the world map, is record 0x10060001.
struct Map {
  int code = 0;
  constexpr Rec record() const { return {0x10060000u + static_cast<std::uint32_t>(code)}; }
  static constexpr Map of(Rec record) { return {static_cast<int>(record.id & 0xffff)}; }
  static Map called(std::string_view name);
  bool operator==(const Map&) const = default;
};

// A numbered field of one record. Whoever types a line may say its name.
template <std::uint32_t record>
struct NumberIn {
  int number = 0;
  constexpr NumberIn(int n = 0) : number(n) {}
  constexpr operator int() const { return number; }
  constexpr operator Field() const { return number; }
  static NumberIn called(std::string_view name) { return int(Rec{record}.field_called(name).id); }
};
using Attribute = NumberIn<0x10030001>;
using StoryFlag = NumberIn<0x10090001>;

// The hero's sect, as 门派 holds it.
enum class Sect { 无门派, 武当, 少林, 华山, 全真, 古墓, 逍遥, 血刀门, 桃花岛, 丐帮, 星宿, 峨嵋 };
// Its entry in 门派宗师, from 1; 0 for 逍遥, which has none there.
constexpr int mastery_entry(Sect sect) { return sect == Sect::逍遥 ? 0 : static_cast<int>(sect) - (sect > Sect::逍遥); }
// Seven sects remember what the hero did for them, counted in an order of their own.
enum class Affection { 无门派, 武当, 少林, 华山, 全真, 古墓, 丐帮, 星宿 };

// What the load screen tells of a slot. The difficulty of the game in play is kept there as well.
constexpr Rec summary_of(int slot) { return {0x10160000u + static_cast<std::uint32_t>(slot)}; }
