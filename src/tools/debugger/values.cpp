#include "tools/debugger/values.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "names/fields.h"
#include "runtime/as_json.h"
#include "runtime/world.h"

using nlohmann::json;

Rec record_in(const Value& value) {
  const Rec record = rec(value);
  return record.exists() ? record : Rec();
}

static std::string name_in(const Value& key) { return key.kind() == Value::Kind::text ? key.text() : key.shown(); }

Value element_of(const Value& value, const Value& key) {
  if (const Rec record = record_in(value)) return record[record.field_called(name_in(key))];
  if (value.kind() == Value::Kind::entry) return value.entry()[Field::called(name_in(key))];
  if (value.kind() != Value::Kind::list) throw std::runtime_error(value.shown() + " has no fields");
  const double place = key.number();
  return place >= 1 && place <= double(value.list().size()) ? value.list()[std::size_t(place) - 1] : Value();
}

// A record leads to others, and these to the whole world. Whoever wants to see more asks for it.
constexpr int max_depth = 3, max_count = 1000;

class Description {
 public:
  json refs = json::object();

  json node(const Value& value, int depth) {
    if (const Rec record = record_in(value))
      return reference(name_with_words(record), depth, [&](json& items) { add_fields(record, items, depth + 1); });
    switch (value.kind()) {
      case Value::Kind::number:
        if (std::isnan(value.number())) return {{"tag", "special"}, {"arg", "nan"}};
        if (std::isinf(value.number())) return {{"tag", "special"}, {"arg", value.number() > 0 ? "inf" : "-inf"}};
        return {{"tag", "literal"}, {"arg", to_json(value)}};
      case Value::Kind::list:
        return reference(address("list ", &value.list()), depth, [&](json& items) {
          for (std::size_t i = 0; i < value.list().size(); ++i) add(i + 1, value.list()[i], items, depth + 1);
        });
      case Value::Kind::entry:
        return reference(address("entry ", &value.entry()), depth, [&](json& items) {
          for (const auto& [field, held] : value.entry().fields()) add(key_of(field), held, items, depth + 1);
        });
      case Value::Kind::nothing:
        return {{"tag", "literal"}};
      default:
        return {{"tag", "literal"}, {"arg", to_json(value)}};
    }
  }

 private:
  template <typename Fill>
  json reference(const std::string& identity, int depth, Fill fill) {
    if (!refs.contains(identity)) {
      if (depth >= max_depth) return {{"tag", "limit-depth"}, {"arg", identity}};
      if (refs.size() >= max_count) return {{"tag", "limit-count"}, {"arg", identity}};
      refs[identity] = {{"type", "table"}, {"items", json::array()}};
      json items = json::array();
      fill(items);
      refs[identity]["items"] = std::move(items);
    }
    return {{"tag", "reference"}, {"arg", identity}};
  }
  void add_fields(Rec record, json& items, int depth) {
    const Table& table = *row_of(record.id).table;
    for (const Field field : table.fields)
      if (record[field].has()) add(table.name_of(field), record[field], items, depth);
  }
  void add(const json& key, const Value& value, json& items, int depth) {
    items.push_back({{"key", {{"tag", "literal"}, {"arg", key}}}, {"value", node(value, depth)}});
  }
  static json key_of(Field field) { return field.id < Field::first_named ? json(field.id) : json(field.name()); }
  // "o_role 0x10040007 洪七公"
  static std::string name_with_words(Rec record) {
    std::string name = row_of(record.id).table->name + ' ' + name_of(record);
    for (const Field field : {F::名称, F::姓名})
      if (record[field].kind() == Value::Kind::text) name += ' ' + record[field].text();
    return name;
  }
  static std::string address(const std::string& kind, const void* at) {
    return kind + std::to_string(reinterpret_cast<std::uintptr_t>(at));
  }
};

json describe(const Value& value) {
  Description all;
  const json root = all.node(value, 0);
  return {{"root", root},
          {"refs", all.refs},
          {"count", all.refs.size()},
          {"option", {{"max_depth", max_depth}, {"max_count", max_count}}},
          {"vmtype", "host"}};
}
