#include "runtime/as_json.h"

#include <nlohmann/json.hpp>

using nlohmann::json;

json to_json(const Value& value) {
  switch (value.kind()) {
    case Value::Kind::truth:
      return value == true;
    case Value::Kind::number:
      return value.number();
    case Value::Kind::text:
      return value.text();
    case Value::Kind::list: {
      json list = json::array();
      for (const Value& element : value.list()) list.push_back(to_json(element));
      return list;
    }
    default:
      return {};
  }
}

Value from_json(const json& written) {
  if (written.is_boolean()) return written.get<bool>();
  if (written.is_number()) return written.get<double>();
  if (written.is_string()) return written.get<std::string>();
  if (!written.is_structured()) return {};
  List list;
  for (const auto& [key, element] : written.items())
    list.push_back(written.is_object() ? List{key, from_json(element)} : from_json(element));
  return list;
}
