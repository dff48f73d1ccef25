#include "runtime/record.h"

#include <algorithm>
#include <cstdio>
#include <stdexcept>

#include "runtime/world.h"

const Value& Rec::operator[](Field field) const {
  const auto [table, row] = row_of(id);
  if (!table) return no_value;
  const std::size_t column = table->column_of(field);
  const std::size_t cell = row * table->fields.size() + column;
  return column != Table::no_column && cell < table->live.size() ? table->live[cell] : no_value;
}

std::string name_of(Rec record) {
  char name[11];
  std::snprintf(name, sizeof name, "0x%08x", record.id);
  return name;
}

// A cell that play may write to.
struct Cell {
  Table& table;
  std::size_t column, number;
};
static Cell cell_to_write(Rec record, Field field) {
  const auto [table, row] = row_of(record.id);
  if (!table || row >= table->model.size() || table->model[row] == 0)
    throw std::runtime_error("there is no record " + name_of(record) + " to write " + field.name() + " into");
  const std::size_t column = table->column_of(field);
  if (column == Table::no_column) throw std::runtime_error(table->name + " has no field " + field.name());
  return {*table, column, row * table->fields.size() + column};
}

void Rec::set(Field field, Value value) const {
  const auto [table, column, cell] = cell_to_write(*this, field);
  if (!table.kinds[column].holds(value)) [[unlikely]]
    throw std::runtime_error(table.name + ": " + table.name_of(field) + " can't be " + value.shown());
  table.live[cell] = std::move(value);
  table.note_written(cell);
}

Field Rec::field_called(std::string_view name) const {
  const Table* table = row_of(id).table;
  if (!table) throw std::runtime_error("there is no record " + name_of(*this));
  const Field field = table->field_called(name);
  if (table->column_of(field) != Table::no_column) return field;
  throw std::runtime_error(table->name + " has no field " + std::string(name));
}

List& Rec::list(Field field) const {
  const auto [table, column, cell] = cell_to_write(*this, field);
  List& list = table.live[cell].own_list();
  table.note_written(cell);
  return list;
}

bool Rec::exists() const {
  const auto [table, row] = row_of(id);
  return table && row < table->model.size() && table->model[row] != 0;
}

std::span<const Rec> table(std::string_view name) {
  const Table* found = world.table(name);
  return found ? std::span<const Rec>(found->order) : std::span<const Rec>();
}

// Makes room for a row behind the data's, reading through to its model.
static void add_row(Table& table, std::size_t row, Rec model) {
  const std::size_t columns = table.fields.size();
  if (row >= table.model.size()) {
    table.model.resize(row + 1);
    table.live.resize((row + 1) * columns);
    table.written.resize((table.live.size() + 63) / 64);
  }
  table.model[row] = model.id;
  const std::size_t from = row_of(model.id).number * columns;
  std::copy_n(table.data.begin() + from, columns, table.live.begin() + row * columns);
}

Rec make_copy(Rec source) {
  const auto [table, from] = row_of(source.id);
  if (!source.exists()) return {};
  for (std::uint32_t number = 1; number <= 0xfffd; ++number) {
    const std::size_t row = table->rows + number - 1;
    if (row < table->model.size() && table->model[row] != 0) continue;
    add_row(*table, row, {table->model[from]});
    const Rec made{made_id(source.id, number)};
    for (std::size_t c = 0; c < table->fields.size(); ++c)
      if (table->is_written(from * table->fields.size() + c)) made.set(table->fields[c], source[table->fields[c]]);
    return made;
  }
  return {};
}

std::uint32_t model_of(Rec record) {
  const auto [table, row] = row_of(record.id);
  return record.exists() ? table->model[row] : 0;
}

void World::reset(Table& table) {
  table.live = table.data;
  table.written.assign((table.live.size() + 63) / 64, 0);
  table.model.resize(table.rows);
}

void World::reset(Rec record) {
  if (!record.exists()) return;
  const auto [table, row] = row_of(record.id);
  const bool is_made = row >= table->rows;
  const std::size_t first = row * table->fields.size();
  for (std::size_t cell = first; cell < first + table->fields.size(); ++cell) {
    table->live[cell] = is_made ? Value() : table->data[cell];
    table->written[cell >> 6] &= ~(std::uint64_t{1} << (cell & 63));
  }
  if (is_made) table->model[row] = 0;
}

void reset_records() {
  for (Table& table : world.tables) World::reset(table);
}

void Saved::install() const {
  reset_records();
  for (const Change& record : records_) put(record);
}

void Saved::install(std::initializer_list<std::string_view> tables) const {
  for (std::string_view name : tables) {
    Table* table = world.table(name);
    if (!table) throw std::runtime_error("there is no table " + std::string(name));
    World::reset(*table);
    for (const Change& record : records_)
      if (row_of(record.record.id).table == table) put(record);
  }
}

void Saved::put(const Change& record) {
  const auto [table, row] = row_of(record.record.id);
  if (row >= table->rows) add_row(*table, row, record.model);
  for (const auto& [field, value] : record.fields) record.record.set(field, value);
}

Value Saved::read(Rec record, Field field) const {
  for (const Change& written : records_)
    if (written.record == record)
      for (const auto& [name, value] : written.fields)
        if (name == field) return value;
  const auto [table, row] = row_of(record.id);
  const std::size_t column = table ? table->column_of(field) : Table::no_column;
  return column != Table::no_column && row < table->rows ? table->data[row * table->fields.size() + column] : Value();
}
