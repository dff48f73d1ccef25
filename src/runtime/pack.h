#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "runtime/value.h"

// The form of a save, for the one who writes it and the one who reads it.
inline constexpr std::string_view save_magic = "MSJH";
inline constexpr std::uint64_t save_version = 1;

enum Tag : std::uint8_t { t_nothing, t_false, t_true, t_whole, t_negative, t_real, t_text, t_list, t_entry };

// Any value in the same form. What is read is as it was written, or it throws.
std::string pack_value(const Value&);
Value unpack_value(std::string_view bytes);
