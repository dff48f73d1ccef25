#include "engine/layout.h"

#include <algorithm>
#include <array>
#include <filesystem>
#include <map>
#include <stdexcept>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/node.h"

static std::filesystem::path layouts() { return data_folder() / "layouts"; }

static const Written& layout_called(const std::string& name) {
  static std::map<std::string, Written> read;
  const auto at = read.find(name);
  return at != read.end() ? at->second
                          : read.emplace(name, read_json((layouts() / (name + ".json")).string())).first->second;
}

// Builds the nodes of one file. What is wrong is told with the line it stands on.
class LayoutReader {
 public:
  explicit LayoutReader(std::string file) : file_(std::move(file)) {}

  std::shared_ptr<Node> build(const Written& written) const {
    if (written.fields.empty()) fail(written, "a node begins with its kind and name, like {\"text\": \"名称\"");
    const auto& [kind, name] = written.fields.front();
    auto node = make(written, kind, name.word);
    // The order in the file doesn't matter: places count from the pivot, settings need the component, and that its
    // nodes.
    constexpr std::string_view first[] = {"pivot", "corner", "hang", "fill", "nodes", "component"};
    for (const std::string_view word : first)
      if (const Written* value = written.field(word)) apply(*node, std::string(word), *value);
    for (std::size_t i = 1; i < written.fields.size(); ++i)
      if (const auto& [word, value] = written.fields[i];
          std::find(std::begin(first), std::end(first), word) == std::end(first))
        apply(*node, word, value);
    return node;
  }

 private:
  // A group, a picture, a text, or another layout under a name of its own: {"button": "结束"} is v_button.
  std::shared_ptr<Node> make(const Written& at, const std::string& kind, const std::string& name) const {
    if (kind == "screen" || kind == "group") return std::make_shared<Node>(Node::Kind::group, name);
    if (kind == "picture") return std::make_shared<Node>(Node::Kind::picture, name);
    if (kind == "text") return std::make_shared<Node>(Node::Kind::text, name);
    if (!std::filesystem::exists(layouts() / ("v_" + kind + ".json"))) fail(at, "nothing is called " + kind);
    auto node = build_layout("v_" + kind);
    node->name = name;
    return node;
  }

  void apply(Node& node, const std::string& given, const Written& value) const {
    const std::string name = given == "says" ? "text" : given;
    try {
      if (name == "nodes") {
        for (const Written& child : value.list) node.add(build(child));
      } else if (name == "component") {
        attach(node, value.word);
      } else if (name == "at") {
        const auto place = numbers<2>(value);
        node.place(place[0], place[1]);
      } else if (name == "size") {
        const auto size = numbers<2>(value);
        node.resize(size[0], size[1]);
      } else if (name == "pivot") {
        const auto pivot = numbers<2>(value);
        node.pivot_x = pivot[0], node.pivot_y = pivot[1];
      } else if (name == "corner") {
        const auto corner = numbers<2>(value);
        node.hang(corner[0], corner[1]);
      } else if (name == "edges") {
        const auto e = numbers<4>(value);
        node.resize(e[1] - e[0], e[3] - e[2]);
        node.place(e[0] + node.pivot_x * node.width(), e[2] + node.pivot_y * node.height());
      } else if (name == "hang") {
        const auto h = numbers<8>(value);
        node.hang({h[0], h[1], h[2], h[3]}, {h[4], h[5], h[6], h[7]});
      } else if (name == "fill") {
        node.hang({0, 1, 0, 1}, {});
      } else if (!node.component() || !node.component()->apply(name, value.word)) {
        node.set(name, value.word);
      }
    } catch (const std::runtime_error& wrong) { rethrow(value, wrong.what()); } catch (const std::logic_error&) {
      fail(value, name + " can't be \"" + value.word + '"');
    }
  }

  static void attach(Node& node, const std::string& name) {
    const AnyComponentType* type = AnyComponentType::called(name);
    if (!type) throw std::runtime_error("no component is called " + name);
    node.attach(type->make());
  }

  template <std::size_t N>
  std::array<double, N> numbers(const Written& value) const {
    if (value.list.size() != N) fail(value, "expected " + std::to_string(N) + " numbers");
    std::array<double, N> all;
    std::transform(value.list.begin(), value.list.end(), all.begin(),
                   [](const Written& w) { return std::stod(w.word); });
    return all;
  }

  [[noreturn]] void fail(const Written& at, const std::string& what) const {
    throw std::runtime_error(file_ + ':' + std::to_string(at.line) + ": " + what);
  }
  // What an inner node complained of has its place already.
  [[noreturn]] void rethrow(const Written& at, const std::string& what) const {
    if (what.find(".json:") != std::string::npos) throw std::runtime_error(what);
    fail(at, what);
  }

  std::string file_;
};

static void init_components(Node& node) {
  for (const auto& child : node.children()) init_components(*child);
  if (node.component()) node.component()->init();
}

std::shared_ptr<Node> build_layout(const std::string& name) {
  static int depth = 0;
  struct Deeper {
    Deeper() { ++depth; }
    ~Deeper() { --depth; }
  } deeper;
  auto node = LayoutReader(name + ".json").build(layout_called(name));
  if (depth == 1) init_components(*node);
  return node;
}

std::vector<std::string> layout_names() {
  std::vector<std::string> names;
  for (const auto& file : std::filesystem::directory_iterator(layouts()))
    if (file.path().extension() == ".json") names.push_back(file.path().stem());
  std::sort(names.begin(), names.end());
  return names;
}
