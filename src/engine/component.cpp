#include "engine/component.h"

#include <map>
#include <stdexcept>

static std::map<std::string, const AnyComponentType*, std::less<>>& types() {
  static std::map<std::string, const AnyComponentType*, std::less<>> all;
  return all;
}

AnyComponentType::AnyComponentType(std::string_view name) {
  if (!types().emplace(name, this).second) throw std::logic_error("two components are called " + std::string(name));
}

const AnyComponentType* AnyComponentType::called(std::string_view name) {
  const auto at = types().find(name);
  return at == types().end() ? nullptr : at->second;
}

bool Component::apply(const std::string& name, const std::string& value) {
  if (!set(name, value)) return false;
  settings_.emplace_back(name, value);
  return true;
}
