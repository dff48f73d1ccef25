#pragma once
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>

// Values that somebody else has written: a player, another program, a server. Both readers throw when there is none,
// when it is more than 64 levels deep or holds more than a million values.

// JSON; comments may stand in it.
nlohmann::json understood(std::string_view text);

// MessagePack: the first value in these bytes. Its texts may be any bytes, so whoever writes them on needs `dump`'s
// error handler.
nlohmann::json unpacked(std::string_view bytes);
std::string packed(const nlohmann::json&);
