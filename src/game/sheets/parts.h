#pragma once
#include "engine/node.h"

// Does it with the sheet's node of that name, if the sheet has one.
template <typename Do>
void with(const Node& sheet, std::string_view name, Do what) {
  if (Node* part = sheet.find(name)) what(*part);
}
inline void say(const Node& sheet, std::string_view name, const std::string& text) {
  with(sheet, name, [&](Node& part) { part.say(text); });
}
