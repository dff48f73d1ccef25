#pragma once
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>

// Values as other programs get and send them: MessagePack.

std::string packed(const nlohmann::json&);

// The first value in bytes from outside. Throws when there is none, when it is more than 64 levels deep or holds more
// than a million values. Its texts may be any bytes, so whoever writes them on needs `dump`'s error handler.
nlohmann::json unpacked(std::string_view bytes);
