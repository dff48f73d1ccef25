#include "engine/numbers.h"

#include <array>
#include <charconv>
#include <cmath>
#include <cstdint>

std::string number_text(double n) {
  std::array<char, 32> digits;
  if (std::trunc(n) == n && std::abs(n) < 1e15) return std::to_string(static_cast<long long>(n));
  return {digits.data(), std::to_chars(digits.data(), digits.data() + digits.size(), n).ptr};
}

template <typename N, typename... Form>
static std::optional<double> whole_text(std::string_view text, Form... form) {
  N number = 0;
  const char* end = text.data() + text.size();
  const auto read = std::from_chars(text.data(), end, number, form...);
  return read.ec == std::errc() && read.ptr == end ? std::optional<double>(number) : std::nullopt;
}

std::optional<double> number_in(std::string_view text) {
  return text.starts_with("0x") ? whole_text<std::uint32_t>(text.substr(2), 16) : whole_text<double>(text);
}
