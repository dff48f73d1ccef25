#include <algorithm>
#include <charconv>
#include <iterator>
#include <stdexcept>
#include <unordered_map>

#include "names/field_names.h"
#include "runtime/value.h"

std::string Field::name() const {
  if (id < first_named) return std::to_string(id);
  const std::size_t index = id - first_named;
  return index < std::size(field_names) ? std::string(field_names[index]) : "?";
}

Field Field::called(std::string_view name) {
  int number = 0;
  const char* end = name.data() + name.size();
  if (std::from_chars(name.data(), end, number).ptr == end && number >= 0 && number < first_named) return number;
  static const auto index = [] {
    std::unordered_map<std::string_view, int> all;
    for (std::string_view field : field_names) all.emplace(field, first_named + static_cast<int>(all.size()));
    return all;
  }();
  const auto at = index.find(name);
  if (at == index.end()) throw std::runtime_error("no field is called " + std::string(name));
  return at->second;
}
