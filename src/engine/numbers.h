#pragma once
#include <optional>
#include <string>
#include <string_view>

// Numbers as data, layouts and tests write them: 16, 2.5, -3.
std::string number_text(double);
// 0x10 is one, too. Nothing for any other text.
std::optional<double> number_in(std::string_view text);
