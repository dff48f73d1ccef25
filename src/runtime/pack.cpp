// The bytes of a save: a version, the names of the fields in it, then each record with what play has written.
#include "runtime/pack.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <unordered_map>
#include <utility>

#include "runtime/world.h"

class Packer {
 public:
  std::string records(std::string_view only) {
    std::uint64_t count = 0;
    for (const Table& table : world.tables)
      if (only.empty() || &table == world.table(only)) count += pack_table(table);
    const std::string body = std::exchange(out_, "");
    number(count);
    return headed(out_ + body);
  }
  std::string whole(const Value& v) {
    value(v);
    return headed(std::exchange(out_, ""));
  }

 private:
  // The names come first, and are known last.
  std::string headed(const std::string& body) {
    out_ = save_magic;
    number(save_version);
    number(names_.size());
    for (Field field : names_) text(field.name());
    return out_ + body;
  }
  std::uint64_t pack_table(const Table& table) {
    const std::size_t columns = table.fields.size();
    std::uint64_t count = 0;
    for (std::size_t row = 0; row < table.model.size(); ++row) {
      const bool made = row >= table.rows;
      std::vector<std::size_t> cells;
      for (std::size_t cell = row * columns; cell < (row + 1) * columns; ++cell)
        if (table.is_written(cell)) cells.push_back(cell);
      if (table.model[row] == 0 || (cells.empty() && !made)) continue;
      number(made ? made_id(table.model[row], row - table.rows + 1) : table.model[row]);
      number(table.model[row]);
      number(cells.size());
      for (std::size_t cell : cells) {
        name(table.fields[cell % columns]);
        value(table.live[cell]);
      }
      ++count;
    }
    return count;
  }

  void number(std::uint64_t n) {
    for (; n >= 0x80; n >>= 7) out_ += static_cast<char>(n | 0x80);
    out_ += static_cast<char>(n);
  }
  void text(std::string_view t) {
    number(t.size());
    out_ += t;
  }
  void name(Field field) {
    auto [at, added] = index_.try_emplace(field.id, names_.size());
    if (added) names_.push_back(field);
    number(at->second);
  }
  void value(const Value& v) {
    switch (v.kind()) {
      case Value::Kind::nothing:
        out_ += t_nothing;
        break;
      case Value::Kind::truth:
        out_ += v ? t_true : t_false;
        break;
      case Value::Kind::number:
        real(std::isfinite(v.number()) ? v.number() : 0);  // with anything else no save could be read again
        break;
      case Value::Kind::text:
        out_ += t_text;
        text(v.text());
        break;
      case Value::Kind::list:
        out_ += t_list;
        number(v.list().size());
        for (const Value& element : v.list()) value(element);
        break;
      case Value::Kind::entry:
        out_ += t_entry;
        number(v.entry().fields().size());
        for (const auto& [field, element] : v.entry().fields()) {
          name(field);
          value(element);
        }
    }
  }
  void real(double n) {
    if (std::trunc(n) == n && std::abs(n) < 1e15) {
      out_ += n < 0 ? t_negative : t_whole;
      number(static_cast<std::uint64_t>(std::abs(n)));
    } else {
      out_ += t_real;
      const auto bits = std::bit_cast<std::array<char, 8>>(n);
      out_.append(bits.data(), bits.size());
    }
  }

  std::string out_;
  std::vector<Field> names_;
  std::unordered_map<std::uint16_t, std::size_t> index_;
};

std::string pack_records(std::string_view only) { return Packer().records(only); }
std::string pack_value(const Value& value) { return Packer().whole(value); }
