#include "engine/component.h"

#include <map>
#include <stdexcept>

#include "engine/numbers.h"
#include "engine/pictures.h"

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

double to_number(const std::string& written) {
  if (const auto number = number_in(written)) return *number;
  throw std::runtime_error("a number can't be \"" + written + '"');
}

bool to_truth(const std::string& written) {
  if (written == "true" || written == "false") return written == "true";
  throw std::runtime_error("true or false, not \"" + written + '"');
}

std::uint32_t to_picture(const std::string& written) {
  const auto id = std::uint32_t(to_number(written));
  if (id != 0 && id >> 28 != 5 && !is_frame_list(id)) throw std::runtime_error("no picture is called " + written);
  return id;
}
