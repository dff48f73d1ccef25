// Reads a save. It may come from anywhere, so nothing in it is believed: neither a length nor that a value is one that
// play could have written.
#include <algorithm>
#include <cmath>
#include <cstring>
#include <limits>
#include <stdexcept>
#include <unordered_set>

#include "runtime/pack.h"
#include "runtime/world.h"

constexpr int deepest = 16;             // lists in lists; play never goes beyond three
constexpr std::size_t most_parts = 64;  // of an entry
// More would keep the screens busy for ever.
constexpr std::size_t longest_text = 4096, longest_list = 100000;

[[noreturn]] static void fail(const char* what) { throw std::runtime_error(std::string("this file ") + what); }

// Every length is checked against what is left before anything is made of it.
class Unpacker {
 public:
  explicit Unpacker(std::string_view bytes) : rest_(bytes) {
    if (take(std::min(save_magic.size(), rest_.size())) != save_magic) fail("is no save of this game");
    if (number() > save_version) throw FromNewerGame("this file comes from a newer version of the game");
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
        std::uint64_t left = count();
        if (left > most_parts) fail("is damaged");
        for (; left > 0; --left) {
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

Value unpack_value(std::string_view bytes) {
  Unpacker in(bytes);
  Value value = in.value();
  if (!in.at_end()) fail("is damaged");
  return value;
}

// The table of a record of a save; none for ids that no game writes. Only equipment is made in play.
static const Table* table_of(Rec record, Rec model) {
  const std::uint32_t type = record.id >> 16, slot = (type & 0x0fff) - 1;
  if (slot >= World::most_tables || (record.id & 0xffff) == 0) return nullptr;
  const bool of_data = type >> 12 == 1 && record == model;
  const bool made = type == 0x7018 && model.id >> 16 == 0x1018;
  return of_data || made ? &world.tables[slot] : nullptr;
}

// Decides which values stand. Tables change, and anyone can write a file: a value stands where play could have left it,
// and what the tables list keeps its place. Otherwise it is as the tables have it.
class Sieve {
 public:
  std::unordered_set<std::uint32_t> made;  // the pieces that come with the save

  bool passes(const FieldKind& kind, Value& value, const Value& in_tables) const {
    using Form = FieldKind::Form;
    if (!kind.holds(value)) return false;
    switch (value.kind()) {
      case Value::Kind::nothing:
        return kind.form == Form::record || kind.form == Form::any || !in_tables.has();  // taken off, sold out
      case Value::Kind::number:
        value = within(kind, value.number());
        return kind.form != Form::record || value == 0 || is_there(kind, rec(value));
      case Value::Kind::list:
        sift(kind, value.own_list(), in_tables);
        return true;
      case Value::Kind::entry:
        mend(kind, value.own_entry(), in_tables);
        return true;
      case Value::Kind::text:
        return value.text().size() <= longest_text;
      default:
        return true;
    }
  }

 private:
  static double within(const FieldKind& kind, double n) {
    using Form = FieldKind::Form;
    // The game counts in int, and adds up.
    const bool counts = kind.form == Form::number || kind.form == Form::whole;
    const double most = counts ? 1e9 : std::numeric_limits<int>::max();
    const double least = kind.form == Form::id ? 0 : -most;
    n = std::clamp(n, std::max(kind.low, least), std::min(kind.high, most));
    return kind.form == Form::whole || kind.form == Form::record ? std::trunc(n) : n;
  }
  bool is_there(const FieldKind& kind, Rec record) const {
    return row_of(record.id).table == world.table(kind.of) &&
           (record.id >> 28 == 1 ? record.exists() : made.contains(record.id));
  }

  void sift(const FieldKind& kind, List& list, const Value& in_tables) const {
    static const List none;
    const FieldKind& element = kind.parts.empty() ? kind : kind.parts[0].second;  // anything holds anything
    const List& listed = in_tables.kind() == Value::Kind::list ? in_tables.list() : none;
    if (list.size() > longest_list) list.resize(longest_list);
    std::size_t kept = 0;
    for (std::size_t i = 0; i < list.size(); ++i) {
      const bool has_place = i < listed.size();
      if (!passes(element, list[i], has_place ? listed[i] : no_value)) {
        if (!has_place) continue;
        list[i] = listed[i];
      }
      if (!has_place && !is_whole(element, list[i])) continue;
      if (kept != i) list[kept] = std::move(list[i]);
      ++kept;
    }
    list.resize(kept);
    if (kept < listed.size()) list.insert(list.end(), listed.begin() + std::ptrdiff_t(kept), listed.end());
  }

  // What play has added to a list: an entry is worth nothing without the thing that it speaks of, and a count that it
  // lacks is 0.
  static bool is_whole(const FieldKind& kind, Value& value) {
    if (value.kind() != Value::Kind::entry) return value.has() || kind.form == FieldKind::Form::any;
    for (const auto& [field, part] : kind.parts) {
      if (value.entry()[field].has()) continue;
      if (part.form == FieldKind::Form::record) return false;
      if (part.value_kind() == Value::Kind::number) value.own_entry().set(field, 0);
      if (part.value_kind() == Value::Kind::text) value.own_entry().set(field, "");
    }
    return true;
  }

  // A part that is missing or wrong comes from the tables.
  void mend(const FieldKind& kind, Entry& entry, const Value& in_tables) const {
    for (const auto& [field, part] : kind.parts) {
      const Value& otherwise = in_tables.has() ? in_tables.entry()[field] : part.otherwise;
      Value value = entry[field];
      entry.set(field, value.has() && passes(part, value, otherwise) ? std::move(value) : otherwise);
    }
  }
};

Saved::Saved(std::string_view bytes) {
  Unpacker in(bytes);
  for (std::uint64_t left = in.count(); left > 0; --left) {
    const std::uint64_t id = in.number(), model = in.number();
    if (id > 0xffffffff || model > 0xffffffff) fail("is damaged");
    Change record{{static_cast<std::uint32_t>(id)}, {static_cast<std::uint32_t>(model)}, {}};
    const Table* table = table_of(record.record, record.model);
    if (!table) fail("is damaged");
    for (std::uint64_t fields = in.count(); fields > 0; --fields) {
      const Field field = in.name();
      Value value = in.value();
      if (table->column_of(field) != Table::no_column) record.fields.emplace_back(field, std::move(value));
    }
    if (record.model.exists()) records_.push_back(std::move(record));
  }
  if (!in.at_end()) fail("is damaged");
  sift();
}

void Saved::sift() {
  Sieve sieve;
  for (const Change& record : records_)
    if (record.record != record.model) sieve.made.insert(record.record.id);
  for (Change& record : records_) {
    const Table& table = *table_of(record.record, record.model);
    const std::size_t row = ((record.model.id & 0xffff) - 1) * table.fields.size();
    std::erase_if(record.fields, [&](auto& written) {
      const std::uint16_t column = table.column_of(written.first);
      const Value before = written.second;
      const bool stands = sieve.passes(table.kinds[column], written.second, table.data[row + column]);
      if ((!stands || written.second != before) && refused_.size() < 20)
        refused_.push_back(table.name + ' ' + record.record.operator Value().shown() + ": " + written.first.name() +
                           " was " + before.shown());
      return !stands;
    });
  }
}
