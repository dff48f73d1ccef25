#include "engine/clock.h"

#include <array>
#include <ctime>

std::string Clock::text() const {
  const std::time_t time = seconds;
  std::array<char, 64> out;
  return {out.data(), std::strftime(out.data(), out.size(), "%-m月%-d日 %H:%M", std::localtime(&time))};
}
