#include "runtime/tables.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "engine/numbers.h"
#include "runtime/naming.h"
#include "runtime/world.h"

using Json = nlohmann::ordered_json;
World world;

Table* World::table(std::string_view name) {
  const auto at = std::find(table_names.begin(), table_names.end(), name);
  return at == table_names.end() || name.empty() ? nullptr : &tables[std::size_t(at - table_names.begin())];
}

Field Table::field_called(std::string_view field) const {
  const auto named = std::ranges::find(names, field, &decltype(names)::value_type::second);
  return named == names.end() ? Field::called(field) : named->first;
}
std::string Table::name_of(Field field) const {
  const auto named = std::ranges::find(names, field, &decltype(names)::value_type::first);
  return named == names.end() ? field.name() : named->second;
}

static std::vector<std::pair<std::string_view, void (*)(Rec)>>& curves() {
  static std::vector<std::pair<std::string_view, void (*)(Rec)>> all;
  return all;
}
Curve::Curve(std::string_view table, void (*fill)(Rec)) { curves().emplace_back(table, fill); }

Value::Kind FieldKind::value_kind() const {
  switch (form) {
    case Form::any:
      return Value::Kind::nothing;
    case Form::text:
      return Value::Kind::text;
    case Form::truth:
      return Value::Kind::truth;
    case Form::list:
      return Value::Kind::list;
    case Form::entry:
      return Value::Kind::entry;
    default:
      return Value::Kind::number;
  }
}

std::string FieldKind::complaint(const Value& value) const {
  if (!holds(value)) return "can't be " + value.shown();
  if (form == Form::list) {
    for (const Value& element : value.list())
      if (const std::string what = parts[0].second.complaint(element); !what.empty()) return what;
  } else if (form == Form::entry) {
    for (const auto& [field, part] : parts)
      if (const std::string what = part.complaint(value.entry()[field]); !what.empty()) return what;
  }
  if (value.kind() != Value::Kind::number) return "";
  const double n = value.number();
  if (n < low || n > high) return "is " + value.shown() + ", not from " + number_text(low) + " to " + number_text(high);
  if (form == Form::whole && std::trunc(n) != n) return "must be whole, not " + value.shown();
  if (form == Form::record && n != 0)
    if (const Rec named = rec(value); !named.exists() || row_of(named.id).table != world.table(of))
      return "names no record of " + of;
  return "";
}

// "0x100b0019" in the data is the number in play.
static Value from_id(const std::string& text) {
  const auto id = text.starts_with("0x") ? number_in(text) : std::nullopt;
  return id ? Value(*id) : Value(text);
}

static Value to_value(const Json& json, const FieldKind& kind, const Table& table) {
  using Form = FieldKind::Form;
  if (json.is_boolean()) return json.get<bool>();
  if (json.is_number()) return json.get<double>();
  if (json.is_string())
    return kind.form == Form::id || kind.form == Form::record ? from_id(json) : Value(json.get<std::string>());
  if (json.is_array()) {
    List list;
    for (const Json& element : json)
      list.push_back(to_value(element, kind.form == Form::list ? kind.parts[0].second : kind, table));
    return list;
  }
  if (json.is_object()) {
    Entry entry;
    for (const auto& [field, part] : kind.parts)
      if (part.otherwise.has()) entry.set(field, part.otherwise);
    for (const auto& [name, element] : json.items()) {
      const Field field = table.field_called(name);
      const auto part = std::find_if(kind.parts.begin(), kind.parts.end(), [&](auto& p) { return p.first == field; });
      if (part == kind.parts.end()) throw std::runtime_error("has no " + name);
      entry.set(field, to_value(element, part->second, table));
    }
    return entry;
  }
  return {};
}

static std::vector<Field> declared(const std::string& name) {
  std::vector<Field> fields;
  for (const NumberedField& field : numbered_fields(name)) fields.emplace_back(field.number);
  return fields.empty() ? std::vector{Field::called(name)} : fields;
}

static void read_range(std::string_view range, FieldKind& kind) {
  const std::size_t dots = range.find("..");
  const auto read = [](std::string_view end, double& into) {
    const auto number = number_in(end);
    if (number) into = *number;
    return number || end.empty();
  };
  if (dots == range.npos || !read(range.substr(0, dots), kind.low) || !read(range.substr(dots + 2), kind.high))
    throw std::runtime_error("has no range like 1..13 but \"" + std::string(range) + '"');
}

static FieldKind read_kind(const Json& json) {
  using Form = FieldKind::Form;
  FieldKind kind;
  if (json.is_array()) {
    kind.form = Form::list;
    kind.parts.emplace_back(0, read_kind(json.at(0)));
    return kind;
  }
  if (json.is_object()) {
    kind.form = Form::entry;
    for (const auto& [name, part] : json.items())
      for (Field field : declared(name)) kind.parts.emplace_back(field, read_kind(part));
    return kind;
  }
  std::string words = json.get<std::string>(), otherwise;
  if (const auto equals = words.find(" = "); equals != std::string::npos) {
    otherwise = words.substr(equals + 3);
    words.resize(equals);
  }
  static const std::map<std::string, Form> forms{{"any", Form::any},     {"text", Form::text},
                                                 {"truth", Form::truth}, {"number", Form::number},
                                                 {"whole", Form::whole}, {"id", Form::id}};
  const std::string word = words.substr(0, words.find(' '));
  if (const auto form = forms.find(word); form != forms.end()) {
    kind.form = form->second;
    if (word.size() < words.size()) read_range(words.substr(word.size() + 1), kind);
  } else if (world.table(word)) {
    kind.form = Form::record;
    kind.of = word;
  } else {
    throw std::runtime_error("has the unknown kind \"" + words + '"');
  }
  if (!otherwise.empty())
    kind.otherwise = otherwise.starts_with("0x") ? from_id(otherwise) : to_value(Json::parse(otherwise), kind, {});
  return kind;
}

// Reads one file: a head that declares the fields, then one record a line. Every record is known before the first
// value is read, since records name each other.
class TableReader {
 public:
  TableReader(const std::filesystem::path& file, Table& table, std::vector<std::string>& complaints)
      : file_(file.filename()), table_(table), complaints_(complaints) {
    std::ifstream in(file);
    std::string head, line;
    for (; std::getline(in, line) && !line.starts_with("\"records\""); head += line + '\n') ++line_;
    ++line_;
    guarded([&] { read_head(Json::parse(head + "\"records\": []}", nullptr, true, true)); });
    while (std::getline(in, line)) {
      ++line_;
      if (line.starts_with("{")) guarded([&] { read_name(line); });
    }
    table_.data.resize(table_.rows * table_.fields.size());
    table_.model.resize(table_.rows);
    for (const auto& [at, id, json] : records_) table_.model[(id & 0xffff) - 1] = id;
  }

  void read_values() {
    for (const auto& [at, id, json] : records_) {
      line_ = at;
      Value* row = &table_.data[((id & 0xffff) - 1) * table_.fields.size()];
      for (std::size_t c = 0; c < table_.fields.size(); ++c) row[c] = table_.kinds[c].otherwise;
      for (const auto& field : json.items())
        if (field.key() != "name") guarded([&] { read_value(row, field.key(), field.value()); });
    }
  }

 private:
  struct Line {
    int at;
    std::uint32_t id;
    Json json;
  };

  template <typename F>
  void guarded(F read) {
    try {
      read();
    } catch (const std::exception& wrong) { complain(wrong.what()); }
  }
  void complain(const std::string& what) { complaints_.push_back(file_ + ':' + std::to_string(line_) + ": " + what); }

  void read_head(const Json& head) {
    for (const auto& [name, kind] : head.at("fields").items()) {
      for (const auto& [number, own_name] : numbered_fields(name))
        if (!own_name.empty()) table_.names.emplace_back(number, own_name);
      for (Field field : declared(name)) {
        if (table_.column_of(field) != Table::no_column) throw std::runtime_error(name + " is declared twice");
        if (field.id >= table_.column.size()) table_.column.resize(field.id + 1, Table::no_column);
        table_.column[field.id] = static_cast<std::uint16_t>(table_.fields.size());
        table_.fields.push_back(field);
        try {
          table_.kinds.push_back(read_kind(kind));
        } catch (const std::exception& wrong) {
          table_.kinds.emplace_back();
          complain(name + ' ' + wrong.what());
        }
      }
    }
  }

  void read_name(std::string line) {
    line.resize(line.find_last_of('}') + 1);
    Json json = Json::parse(line);
    const Value name = from_id(json.at("name"));
    const std::uint32_t type = 0x1001u + std::uint32_t(&table_ - world.tables.data());
    if (name.kind() != Value::Kind::number || name.id() >> 16 != type || (name.id() & 0xffff) == 0)
      throw std::runtime_error("name can't be " + name.shown());
    const Rec record{name.id()};
    if (std::find(table_.order.begin(), table_.order.end(), record) != table_.order.end())
      throw std::runtime_error("name stands twice");
    table_.order.push_back(record);
    table_.rows = std::max<std::size_t>(table_.rows, record.id & 0xffff);
    records_.push_back({line_, record.id, std::move(json)});
  }

  void read_value(Value* row, const std::string& name, const Json& json) {
    const std::uint16_t column = table_.column_of(table_.field_called(name));
    if (column == Table::no_column) throw std::runtime_error("no field is called " + name);
    const FieldKind& kind = table_.kinds[column];
    try {
      row[column] = to_value(json, kind, table_);
    } catch (const std::exception& wrong) { throw std::runtime_error(name + ' ' + wrong.what()); }
    if (const std::string what = kind.complaint(row[column]); !what.empty()) complain(name + ' ' + what);
  }

  std::string file_;
  Table& table_;
  std::vector<std::string>& complaints_;
  std::vector<Line> records_;
  int line_ = 0;
};

// What the curves fill belongs to the data, as if it had been written there.
static void fill_by_curves(const std::filesystem::path& folder, std::vector<std::string>& complaints) {
  reset_records();
  for (const Table& table : world.tables) {
    const std::string file = "curves/" + table.name + ".json";
    if (!table.name.empty() && std::filesystem::exists(folder / file)) try {
        follow_curves(folder / file, table.name);
      } catch (const std::exception& wrong) { complaints.push_back(file + ": " + wrong.what()); }
  }
  if (!complaints.empty()) return;
  for (const auto& [name, fill] : curves())
    for (const Rec record : table(name)) fill(record);
  for (Table& table : world.tables) {
    table.data = table.live;
    table.written.assign(table.written.size(), 0);
  }
}

// The people as they were at first, for restoring them: the same records under ids of their own.
static void mirror_people() {
  Table& mirror = *world.table("o_role_mod");
  mirror = *world.table("o_role");
  mirror.name = "o_role_mod";
  for (std::uint32_t& id : mirror.model)
    if (id) id = 0x10230000 | (id & 0xffff);
  for (Rec& record : mirror.order) record.id = 0x10230000 | (record.id & 0xffff);
}

std::vector<std::string> load_tables(const std::filesystem::path& folder) {
  std::vector<std::string> complaints;
  std::vector<TableReader> readers;
  world = {};
  readers.reserve(table_names.size());
  for (std::string_view name : table_names) {
    const auto file = folder / (std::string(name) + ".json");
    if (name.empty() || !std::filesystem::exists(file)) continue;
    Table& table = *world.table(name);
    table.name = name;
    readers.emplace_back(file, table, complaints);
  }
  for (TableReader& reader : readers) reader.read_values();
  if (!complaints.empty()) return complaints;
  fill_by_curves(folder, complaints);
  mirror_people();
  return complaints;
}
