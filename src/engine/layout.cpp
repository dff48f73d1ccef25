#include "engine/layout.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <map>
#include <stdexcept>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/node.h"

static std::filesystem::path layouts() { return data_folder() / "layouts"; }

// None when there is no such file.
static const Written* layout_called(const std::string& name) {
  static std::map<std::string, Written> read;
  if (const auto at = read.find(name); at != read.end()) return &at->second;
  const std::filesystem::path file = layouts() / (name + ".json");
  return std::filesystem::exists(file) ? &read.emplace(name, read_json(file.string())).first->second : nullptr;
}
bool has_layout(const std::string& name) { return layout_called(name); }

static const Written& parts() {
  static const Written all = read_json((data_folder() / "parts.json").string());
  return all;
}

// Words that say where a node is, in the order in which they count, and how many numbers follow.
struct Placing {
  std::string_view word;
  std::size_t count;
  void (*place)(Node&, const std::vector<double>&);
};
using Numbers = const std::vector<double>&;
constexpr Placing placings[] = {
    {"pivot", 2, [](Node& node, Numbers n) { node.pivot_x = n[0], node.pivot_y = n[1]; }},
    {"corner", 2, [](Node& node, Numbers n) { node.hang(n[0], n[1]); }},
    {"hang", 8,
     [](Node& node, Numbers n) {
       node.hang({n[0], n[1], n[2], n[3]}, {n[4], n[5], n[6], n[7]});
     }},
    {"size", 2, [](Node& node, Numbers n) { node.resize(n[0], n[1]); }},
    {"at", 2, [](Node& node, Numbers n) { node.place(n[0], n[1]); }},
    {"edges", 4,
     [](Node& node, Numbers n) {
       node.resize(n[1] - n[0], n[3] - n[2]);
       node.place(std::lerp(n[0], n[1], node.pivot_x), std::lerp(n[2], n[3], node.pivot_y));
     }},
};
constexpr std::string_view contents[] = {"fill", "nodes", "parts", "component"};
constexpr std::string_view repeating[] = {"times", "across", "step", "places"};

static bool is_setting(std::string_view word) {
  const auto is = [word](const auto& other) { return word == other; };
  return std::none_of(std::begin(placings), std::end(placings), [&](const Placing& p) { return is(p.word); }) &&
         std::none_of(std::begin(contents), std::end(contents), is) &&
         std::none_of(std::begin(repeating), std::end(repeating), is);
}

// Builds the nodes of one file. What is wrong is told with the line it stands on.
class LayoutReader {
 public:
  explicit LayoutReader(std::string file) : file_(std::move(file)) {}

  std::shared_ptr<Node> build(const Written& written) const {
    if (written.fields.empty()) fail(written, "a node begins with its kind and name, like {\"text\": \"名称\"");
    const auto& [kind, name] = written.fields.front();
    auto node = make(written, kind, name.word);
    furnish(*node, written, 1);
    return node;
  }

 private:
  // A group, a picture, a text, a part such as {"board": "结束"}, or another layout: {"scrollview": "列表"} is
  // v_scrollview.
  std::shared_ptr<Node> make(const Written& at, const std::string& kind, const std::string& name) const {
    if (kind == "screen" || kind == "group") return std::make_shared<Node>(Node::Kind::group, name);
    if (kind == "picture") return std::make_shared<Node>(Node::Kind::picture, name);
    if (kind == "text") return std::make_shared<Node>(Node::Kind::text, name);
    const Written* part = parts().field(kind);
    if (!part && !has_layout("v_" + kind)) fail(at, "nothing is called " + kind);
    auto node = part ? LayoutReader("parts.json").build(*part) : build_layout("v_" + kind);
    node->name = name;
    return node;
  }

  // The order in the file doesn't matter: a component needs its nodes, and its settings need the component.
  void furnish(Node& node, const Written& written, std::size_t from) const {
    if (written.field("fill")) node.hang({0, 1, 0, 1}, {});
    for (const Placing& placing : placings)
      if (const Written* value = written.field(placing.word)) placing.place(node, numbers(*value, placing.count));
    if (const Written* nodes = written.field("nodes"))
      for (const Written& child : nodes->list) add(node, child);
    if (const Written* parts = written.field("parts"))
      for (const auto& [path, changes] : parts->fields) furnish(part(node, path, changes), changes, 0);
    if (const Written* component = written.field("component")) attach(node, *component);
    for (; from < written.fields.size(); ++from)
      if (is_setting(written.fields[from].first)) set(node, written.fields[from].first, written.fields[from].second);
  }

  // {"picture": "格1", "times": 18, "across": 6, "step": [64, -64]} is three rows of 格1 to 格18.
  // "places" puts each where it says: {"picture": "team1", "places": [[-128, -156], [118, -71]]}.
  void add(Node& parent, const Written& child) const {
    if (const Written* places = child.field("places")) {
      for (std::size_t i = 0; i < places->list.size(); ++i) {
        const std::vector<double> at = numbers(places->list[i], 2);
        Node& node = parent.add(build(child));
        node.name = counted(node.name, int(i));
        node.data = int(i) + 1;
        node.place(at[0], at[1]);
      }
      return;
    }
    const int times = count(child, "times", 1), across = count(child, "across", times);
    const Written* step = child.field("step");
    const std::vector<double> way = step ? numbers(*step, 2) : std::vector<double>{0, 0};
    for (int i = 0; i < times; ++i) {
      Node& node = parent.add(build(child));
      if (times == 1) continue;
      node.name = counted(node.name, i);
      node.data = i + 1;
      node.place(node.x() + i % across * way[0], node.y() + (across == times ? i : i / across) * way[1]);
    }
  }

  static std::string counted(const std::string& name, int more) {
    const std::size_t digits = name.find_last_not_of("0123456789") + 1;
    if (digits == name.size()) return name;
    return name.substr(0, digits) + std::to_string(std::stoi(name.substr(digits)) + more);
  }

  Node& part(const Node& node, const std::string& path, const Written& at) const {
    Node* found = node.find(path);
    return found ? *found : fail(at, node.name + " has no node " + path);
  }

  void attach(Node& node, const Written& name) const {
    const AnyComponentType* type = AnyComponentType::called(name.word);
    if (!type) fail(name, "no component is called " + name.word);
    node.attach(type->make());
  }

  void set(Node& node, const std::string& given, const Written& value) const {
    const std::string word = given == "says" ? "text" : given;
    const std::string says = word == "text" && read_out ? read_out(value.word) : value.word;
    try {
      node.furnish(word, says);
    } catch (const std::exception& wrong) { fail(value, given + ": " + wrong.what()); }
  }

  double number(const Written& value) const try { return to_number(value.word); } catch (const std::exception& wrong) {
    fail(value, wrong.what());
  }

  std::vector<double> numbers(const Written& value, std::size_t count) const {
    if (value.list.size() != count) fail(value, "expected " + std::to_string(count) + " numbers");
    std::vector<double> all;
    for (const Written& one : value.list) all.push_back(number(one));
    return all;
  }

  int count(const Written& written, std::string_view word, int otherwise) const {
    const Written* value = written.field(word);
    const double given = value ? number(*value) : otherwise;
    if (given < 1 || given != int(given)) fail(*value, std::string(word) + " is a whole number from 1 on");
    return int(given);
  }

  [[noreturn]] Node& fail(const Written& at, const std::string& what) const {
    throw std::runtime_error(file_ + ':' + std::to_string(at.line) + ": " + what);
  }

  std::string file_;
};

static void init_components(Node& node) {
  for (const auto& child : node.children()) init_components(*child);
  if (node.component()) node.component()->init();
}

std::shared_ptr<Node> build_layout(const Written& written, const std::string& file) {
  static int depth = 0;  // layouts within layouts are ready when the outermost is
  struct Deeper {
    Deeper() { ++depth; }
    ~Deeper() { --depth; }
  } deeper;
  auto node = LayoutReader(file).build(written);
  if (depth == 1) init_components(*node);
  return node;
}

std::shared_ptr<Node> build_layout(const std::string& name) {
  const Written* written = layout_called(name);
  if (!written) throw std::runtime_error("no screen is called " + name);
  return build_layout(*written, name + ".json");
}

std::vector<std::string_view> part_names() {
  std::vector<std::string_view> names;
  for (const auto& [name, part] : parts().fields) names.push_back(name);
  return names;
}

std::vector<std::string> layout_names() {
  std::vector<std::string> names;
  for (const auto& file : std::filesystem::directory_iterator(layouts()))
    if (file.path().extension() == ".json") names.push_back(file.path().stem());
  std::sort(names.begin(), names.end());
  return names;
}

std::vector<std::string_view> layout_words() {
  std::vector<std::string_view> words = Node::attribute_names();
  words.insert(words.end(), {"screen", "group", "picture", "says"});
  for (const Placing& placing : placings) words.push_back(placing.word);
  words.insert(words.end(), std::begin(contents), std::end(contents));
  words.insert(words.end(), std::begin(repeating), std::end(repeating));
  const auto parts = part_names();
  words.insert(words.end(), parts.begin(), parts.end());
  return words;
}
