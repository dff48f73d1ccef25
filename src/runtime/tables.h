#pragma once
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "runtime/record.h"

// What a field may hold, as the head of a table's file declares it (docs/tables.md).
struct FieldKind {
  enum class Form : std::uint8_t { any, text, truth, number, whole, id, record, list, entry };
  Form form = Form::number;
  double low = -1e300, high = 1e300;
  std::string of;                                  // record: the table's name
  std::vector<std::pair<Field, FieldKind>> parts;  // entry: its fields; list: one part, its elements
  Value otherwise;                                 // what records that don't name the field hold

  // What is wrong with this value in such a field; "" when nothing is.
  std::string complaint(const Value&) const;
  // Whether it is a text, a number, a list ... as it should be, whatever its range.
  bool holds(const Value& value) const { return form == Form::any || !value.has() || value.kind() == value_kind(); }
  Value::Kind value_kind() const;
};

// As the tables write it: 0x10040007.
std::string name_of(Rec);

// One table: its columns, what the data says, and over it what play has written.
struct Table {
  std::string name;
  std::vector<Field> fields;
  std::vector<FieldKind> kinds;
  std::vector<std::uint16_t> column;                 // of each field; no_column where the table has no such field
  std::vector<std::pair<Field, std::string>> names;  // of fields that are numbers, in this table only
  std::vector<Rec> order;
  std::size_t rows = 0;  // numbered records of the data; pieces made in play follow

  std::vector<Value> data, live;  // row after row
  std::vector<std::uint64_t> written;
  std::vector<std::uint32_t> model;  // of each row: its own id, that of the model, or 0 where there is no record

  static constexpr std::uint16_t no_column = 0xffff;
  std::uint16_t column_of(Field field) const { return field.id < column.size() ? column[field.id] : no_column; }
  // What such a name means in this table. Throws when it means nothing.
  Field field_called(std::string_view name) const;
  std::string name_of(Field) const;
  bool is_written(std::size_t cell) const { return written[cell >> 6] >> (cell & 63) & 1; }
  void note_written(std::size_t cell) { written[cell >> 6] |= std::uint64_t{1} << (cell & 63); }
};

// Reads every table of the folder and puts them in force. Each complaint names file, line and field; the
// tables are in force only when there is none.
std::vector<std::string> load_tables(const std::filesystem::path& folder);

// Fills what the records of a table leave open and the file's curves give (docs/tables.md). Throws with the record's
// name when they don't fit.
void follow_curves(const std::filesystem::path& file, std::string_view table);

// Fills, while the tables load, what the records of one table leave open: `const Curve people{"o_role", fill};`
struct Curve {
  Curve(std::string_view table, void (*fill)(Rec));
};
