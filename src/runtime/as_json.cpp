#include "runtime/as_json.h"

#include <cmath>
#include <nlohmann/json.hpp>
#include <stdexcept>

using nlohmann::json;

// 2 is written as 2, not as 2.0.
static json number_json(double number) {
  const bool whole = std::abs(number) < 1LL << 53 && number == std::floor(number);
  return whole ? json(static_cast<std::int64_t>(number)) : json(number);
}

json to_json(const Value& value) {
  switch (value.kind()) {
    case Value::Kind::truth:
      return value == true;
    case Value::Kind::number:
      return number_json(value.number());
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

Value from_json(const json& written, int levels) {
  if (written.is_boolean()) return written.get<bool>();
  if (written.is_number()) return written.get<double>();
  if (written.is_string()) return written.get<std::string>();
  if (!written.is_structured()) return {};
  if (levels == 0) throw std::runtime_error("too many lists in one another");
  List list;
  for (const auto& [key, element] : written.items())
    list.push_back(written.is_object() ? List{key, from_json(element, levels - 1)} : from_json(element, levels - 1));
  return list;
}
