#pragma once
#include <array>

#include "runtime/tables.h"

// Every record there is. Four-byte ids need one place where all can look them up; this is the only one.
struct World {
  static constexpr std::size_t most_tables = 0x23;
  std::array<Table, most_tables> tables;  // 0x1001 and up

  Table* table(std::string_view name);
  static void reset(Table&);
  static void reset(Rec);  // a piece made in play is gone then
};
extern World world;

// Where a record stands: 0x1018 0003 is row 2 of o_equip, 0x7018 0001 the first row behind its data.
struct TableRow {
  Table* table = nullptr;
  std::size_t number = 0;
};
inline TableRow row_of(std::uint32_t id) {
  const std::uint32_t type = id >> 16, number = id & 0xffff;
  const std::uint32_t slot = type & 0x0fff;
  if (slot == 0 || slot > World::most_tables || number == 0) return {};
  Table& table = world.tables[slot - 1];
  if (type >> 12 == 1 && number <= table.rows) return {&table, number - 1};
  if (type >> 12 == 7) return {&table, table.rows + number - 1};
  return {};
}
// The id of a piece made in play, by that of its model and its own number.
constexpr std::uint32_t made_id(std::uint32_t model, std::size_t number) {
  return (model & 0x0fff0000) | 0x70000000 | std::uint32_t(number);
}

// The names of the tables, 0x1001 and up; an empty one is not in use.
inline constexpr std::array<std::string_view, World::most_tables> table_names{
    "o_dialogue_system_actionlist",
    "o_cheat_system_item",
    "o_body",
    "o_role",
    "o_skill",
    "o_citymap_system_map",
    "o_citymap_system_city",
    "o_Gut",
    "o_story",
    "o_jm",
    "o_item",
    "o_hotkey",
    "o_love",
    "o_headevent",
    "o_misc",
    "o_checkhead",
    "o_teammate",
    "o_note",
    "o_shop",
    "o_CH",
    "o_battle",
    "o_files",
    "o_achieve",
    "o_equip",
    "o_storehouse",
    "o_notebook",
    "",
    "o_book_story",
    "o_mystery_store",
    "o_book_story_list",
    "o_card",
    "o_cardlist",
    "o_cardmod",
    "o_cardhouse",
    "o_role_mod",
};
