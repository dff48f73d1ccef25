#include "runtime/naming.h"

#include <cctype>
#include <sstream>
#include <stdexcept>

std::string identifier(std::string_view name) {
  std::string out;
  for (std::size_t i = 0; i < name.size();) {
    const auto first = static_cast<unsigned char>(name[i]);
    const std::size_t size = first < 0x80 ? 1 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : 4;
    const std::string_view character = name.substr(i, size);
    const bool ideograph = size == 3 && character >= "\u3400" && character <= "\u9fff";
    if (ideograph || (size == 1 && (std::isalnum(first) || first == '_'))) out += character;
    i += size;
  }
  return !out.empty() && std::isdigit(static_cast<unsigned char>(out[0])) ? '_' + out : out;
}

std::string RecordNames::next(std::string_view name, int code) {
  std::string own = identifier(name);
  if (own.empty() || taken_.insert(own).second) return own;
  return own + '_' + std::to_string(code);
}

std::vector<NumberedField> numbered_fields(const std::string& declared) {
  if (declared.empty() || !std::isdigit(static_cast<unsigned char>(declared[0]))) return {};
  std::istringstream words(declared);
  std::string numbers, name;
  words >> numbers;
  const std::size_t dots = numbers.find("..");
  const int first = std::stoi(numbers), last = dots == numbers.npos ? first : std::stoi(numbers.substr(dots + 2));
  std::vector<NumberedField> fields;
  for (int number = first; number <= last; ++number) fields.push_back({number, ""});
  std::size_t named = 0;
  for (; words >> name; ++named) {
    if (named == fields.size()) throw std::runtime_error(declared + " has more names than fields");
    fields[named].name = name;
  }
  if (named == 1)
    for (std::size_t i = 1; i < fields.size(); ++i) fields[i].name = fields[0].name + std::to_string(i + 1);
  else if (named > 0 && named < fields.size()) throw std::runtime_error(declared + " has fewer names than fields");
  return fields;
}
