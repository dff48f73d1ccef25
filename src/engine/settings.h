#pragma once
#include <nlohmann/json_fwd.hpp>
#include <string>

// What belongs to this machine and not to a game: how loud it is, how large the window, which tools are switched on.
// They stand in save/config/config.json, where a player may write them, too.
nlohmann::json setting(const std::string& name);  // null when there is none
void keep_setting(const std::string& name, const nlohmann::json& value);
// Where the file has a slip of the pen: then none of it holds. Whatever is kept next puts it aside as config.json.old.
std::string fault_in_settings();
