// The bytes of a save: a version, the names of the fields in it, then each record with what play has written.
#include <algorithm>
#include <bit>
#include <cmath>
#include <cstring>
#include <stdexcept>
#include <unordered_map>

#include "runtime/world.h"

constexpr std::string_view magic = "MSJH";
constexpr std::uint64_t version = 1;
constexpr int deepest = 16;  // lists in lists; play never goes beyond three

enum Tag : std::uint8_t { t_nothing, t_false, t_true, t_whole, t_negative, t_real, t_text, t_list, t_entry };

class Packer {
 public:
  std::string records(std::string_view only) {
    std::string body;
    std::swap(out_, body);
    std::uint64_t count = 0;
    for (const Table& table : world.tables)
      if (only.empty() || &table == world.table(only)) count += pack_table(table);
    std::swap(out_, body);
    out_ = magic;
    number(version);
    number(names_.size());
    for (Field field : names_) text(field.name());
    number(count);
    return out_ + body;
  }

 private:
  std::uint64_t pack_table(const Table& table) {
    const std::size_t columns = table.fields.size();
    std::uint64_t count = 0;
    for (std::size_t row = 0; row < table.model.size(); ++row) {
      const bool made = row >= table.rows;
      std::vector<std::size_t> cells;
      for (std::size_t cell = row * columns; cell < (row + 1) * columns; ++cell)
        if (table.is_written(cell)) cells.push_back(cell);
      if (table.model[row] == 0 || (cells.empty() && !made)) continue;
      number(made ? (table.model[row] >> 16 | 0x6000) << 16 | (row - table.rows + 1) : table.model[row]);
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
        real(v.number());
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

// Reads outside input: every length is checked against what is left before anything is made of it.
class Unpacker {
 public:
  explicit Unpacker(std::string_view bytes) : rest_(bytes) {
    if (take(std::min(magic.size(), rest_.size())) != magic) fail("is no save of this game");
    if (number() > version) fail("comes from a newer version of the game");
    for (std::uint64_t left = count(); left > 0; --left) {
      const std::string name(text());
      try {
        names_.push_back(Field::called(name));
      } catch (const std::runtime_error&) {
        names_.push_back(dropped);  // a field that the tables no longer have
      }
    }
  }
  std::uint64_t number() {
    std::uint64_t n = 0;
    for (int shift = 0; shift < 63; shift += 7) {
      const auto byte = static_cast<std::uint8_t>(take(1)[0]);
      n |= std::uint64_t{byte & 0x7fu} << shift;
      if (byte < 0x80) return n;
    }
    fail("is damaged");
  }
  // Of things that take a byte at least.
  std::uint64_t count() {
    const std::uint64_t n = number();
    if (n > rest_.size()) fail("is damaged");
    return n;
  }
  Field name() {
    const std::uint64_t index = number();
    if (index >= names_.size()) fail("is damaged");
    return names_[index];
  }
  Value value(int depth = 0) {
    if (depth > deepest) fail("is damaged");
    switch (take(1)[0]) {
      case t_nothing:
        return {};
      case t_false:
        return false;
      case t_true:
        return true;
      case t_whole:
        return static_cast<double>(number());
      case t_negative:
        return -static_cast<double>(number());
      case t_real: {
        double n;
        std::memcpy(&n, take(sizeof n).data(), sizeof n);
        if (!std::isfinite(n)) fail("is damaged");
        return n;
      }
      case t_text:
        return text();
      case t_list: {
        List list;
        for (std::uint64_t left = count(); left > 0; --left) list.push_back(value(depth + 1));
        return list;
      }
      case t_entry: {
        Entry entry;
        for (std::uint64_t left = count(); left > 0; --left) {
          const Field field = name();
          Value element = value(depth + 1);
          if (field != dropped) entry.set(field, std::move(element));
        }
        return entry;
      }
    }
    fail("is damaged");
  }
  bool at_end() const { return rest_.empty(); }
  [[noreturn]] static void fail(const char* what) { throw std::runtime_error(std::string("this file ") + what); }

  static constexpr Field dropped{0xffff};

 private:
  std::string_view take(std::size_t size) {
    if (size > rest_.size()) fail("is damaged");
    const std::string_view taken = rest_.substr(0, size);
    rest_.remove_prefix(size);
    return taken;
  }
  std::string_view text() { return take(count()); }

  std::string_view rest_;
  std::vector<Field> names_;
};

// The table of a record of a save; none for ids that no game writes. Only equipment is made in play.
static const Table* table_of(Rec record, Rec model) {
  const std::uint32_t type = record.id >> 16, slot = (type & 0x0fff) - 1;
  if (slot >= World::most_tables || (record.id & 0xffff) == 0) return nullptr;
  const Table& table = world.tables[slot];
  const bool of_data = type >> 12 == 1 && record == model;
  const bool made =
      type == 0x7018 && model.id >> 16 == 0x1018 && (model.id & 0xffff) <= table.rows && (model.id & 0xffff);
  return of_data || made ? &table : nullptr;
}

Saved::Saved(std::string_view bytes) {
  Unpacker in(bytes);
  for (std::uint64_t left = in.count(); left > 0; --left) {
    const std::uint64_t id = in.number(), model = in.number();
    if (id > 0xffffffff || model > 0xffffffff) in.fail("is damaged");
    Written record{{static_cast<std::uint32_t>(id)}, {static_cast<std::uint32_t>(model)}, {}};
    const Table* table = table_of(record.record, record.model);
    if (!table) in.fail("is damaged");
    for (std::uint64_t fields = in.count(); fields > 0; --fields) {
      const Field field = in.name();
      Value value = in.value();
      const std::uint16_t column = table->column_of(field);
      if (column == Table::no_column) continue;
      if (!table->kinds[column].holds(value)) in.fail("is damaged");
      record.fields.emplace_back(field, std::move(value));
    }
    if (record.record != record.model || record.record.exists()) records_.push_back(std::move(record));
  }
  if (!in.at_end()) in.fail("is damaged");
}
