#pragma once
#include "runtime/world.h"

// The fields of a record for a stretch of work without a wait: it is looked up once, which is worth while where dozens
// are read at a time.
class Fields {
 public:
  explicit Fields(Rec record) {
    const auto [table, row] = row_of(record.id);
    if (!table || row >= table->model.size()) return;
    column_ = table->column.data();
    columns_ = table->column.size();
    first_ = row * table->fields.size();
    cells_ = table->live.data() + first_;
    written_ = table->written.data();
  }
  const Value& operator[](Field field) const {
    const std::size_t column = field.id < columns_ ? column_[field.id] : Table::no_column;
    return column != Table::no_column ? cells_[column] : no_value;
  }
  double number(Field field) const { return (*this)[field].number(); }
  // Most of what is reckoned anew comes out as it was.
  void set(Field field, double number) const {
    const std::size_t column = column_[field.id], cell = first_ + column;
    if (cells_[column].kind() == Value::Kind::number && cells_[column].number() == number) return;
    cells_[column] = number;
    written_[cell >> 6] |= std::uint64_t{1} << (cell & 63);
  }

 private:
  const std::uint16_t* column_ = nullptr;
  std::size_t columns_ = 0;
  Value* cells_ = nullptr;
  std::uint64_t* written_ = nullptr;
  std::size_t first_ = 0;
};
