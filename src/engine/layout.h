#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Node;
struct Written;

// Builds a screen from data/layouts/<name>.json, its components ready. Throws "file:line: what is wrong".
// docs/screens.md tells how a layout is written.
std::shared_ptr<Node> build_layout(const std::string& name);
std::shared_ptr<Node> build_layout(const Written&, const std::string& file);

// What a layout says may have more to it than letters. Set by the game.
inline std::function<std::string(std::string)> read_out;

// The names of all parts in data/parts.json, of which layouts are made.
std::vector<std::string_view> part_names();
// The names of all layouts there are.
std::vector<std::string> layout_names();
bool has_layout(const std::string& name);

// All that a layout can say of any node, beside the settings of components.
std::vector<std::string_view> layout_words();
