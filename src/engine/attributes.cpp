// A node's attributes by name, for layouts, movements and tests.
#include <algorithm>
#include <stdexcept>

#include "engine/node.h"
#include "engine/numbers.h"

struct Attribute {
  std::string_view name;
  double (*get)(const Node&);
  void (*set)(Node&, double);
};
static Component& component_of(const Node& node) {
  if (node.component()) return *node.component();
  throw std::runtime_error(node.name + " is no slider and no bar");
}
constexpr Attribute attributes[] = {
    {"x", [](const Node& n) { return n.x(); }, [](Node& n, double v) { n.place(v, n.y()); }},
    {"y", [](const Node& n) { return n.y(); }, [](Node& n, double v) { n.place(n.x(), v); }},
    {"width", [](const Node& n) { return n.width(); }, [](Node& n, double v) { n.resize(v, n.height()); }},
    {"height", [](const Node& n) { return n.height(); }, [](Node& n, double v) { n.resize(n.width(), v); }},
    {"scale_x", [](const Node& n) { return n.scale_x; }, [](Node& n, double v) { n.scale_x = v; }},
    {"scale_y", [](const Node& n) { return n.scale_y; }, [](Node& n, double v) { n.scale_y = v; }},
    {"rotation", [](const Node& n) { return n.rotation; }, [](Node& n, double v) { n.rotation = v; }},
    {"turn", [](const Node& n) { return n.turn; }, [](Node& n, double v) { n.turn = v; }},
    {"alpha", [](const Node& n) { return double(n.alpha); }, [](Node& n, double v) { n.alpha = int(v); }},
    {"colour", [](const Node& n) { return double(n.colour.rgb()); },
     [](Node& n, double v) { n.colour = Colour::of(std::uint32_t(v)); }},
    {"visible", [](const Node& n) { return double(n.visible); }, [](Node& n, double v) { n.visible = v != 0; }},
    {"mouse", [](const Node& n) { return double(n.mouse); }, [](Node& n, double v) { n.mouse = v != 0; }},
    {"at_once", [](const Node& n) { return double(n.at_once); }, [](Node& n, double v) { n.at_once = v != 0; }},
    {"panel", [](const Node& n) { return double(n.panel); }, [](Node& n, double v) { n.panel = v != 0; }},
    {"clips", [](const Node& n) { return double(n.clips); }, [](Node& n, double v) { n.clips = v != 0; }},
    {"image", [](const Node& n) { return double(n.image()); }, [](Node& n, double v) { n.show(std::uint32_t(v)); }},
    {"frame", [](const Node& n) { return double(n.frame()); }, nullptr},
    {"data", [](const Node& n) { return double(n.data); }, [](Node& n, double v) { n.data = int(v); }},
    {"font", [](const Node& n) { return double(n.look.font); }, [](Node& n, double v) { n.look.font = int(v); }},
    {"letter", [](const Node& n) { return double(n.look.size); }, [](Node& n, double v) { n.look.size = int(v); }},
    {"style", [](const Node& n) { return double(n.look.style); }, [](Node& n, double v) { n.look.style = int(v); }},
    {"leading", [](const Node& n) { return n.look.leading; }, [](Node& n, double v) { n.look.leading = v; }},
    {"wrap", [](const Node& n) { return n.look.wrap; }, [](Node& n, double v) { n.look.wrap = v; }},
    {"shadow", [](const Node& n) { return double(n.look.shadow); }, [](Node& n, double v) { n.look.shadow = int(v); }},
    {"outline", [](const Node& n) { return double(n.look.outline); },
     [](Node& n, double v) { n.look.outline = int(v); }},
    {"shown", [](const Node& n) { return double(n.shown_characters); },
     [](Node& n, double v) { n.shown_characters = int(v); }},
    {"Percent", [](const Node& n) { return double(component_of(n).percent()); },
     [](Node& n, double v) { component_of(n).fill_to(int(v)); }},
    {"editable", [](const Node& n) { return double(n.editable); }, [](Node& n, double v) { n.editable = int(v); }},
};

static const Attribute& attribute_called(std::string_view name) {
  for (const Attribute& attribute : attributes)
    if (attribute.name == name) return attribute;
  throw std::runtime_error("a node has no " + std::string(name));
}

std::vector<std::string_view> Node::attribute_names() {
  std::vector<std::string_view> names{"text", "align"};
  for (const Attribute& attribute : attributes)
    if (attribute.set) names.push_back(attribute.name);
  return names;
}

double Node::value(std::string_view name) const { return attribute_called(name).get(*this); }

static const Attribute& settable(std::string_view name) {
  const Attribute& attribute = attribute_called(name);
  if (!attribute.set) throw std::runtime_error(std::string(name) + " can't be set");
  return attribute;
}

void Node::set(std::string_view name, double value) { settable(name).set(*this, value); }

constexpr std::string_view alignments[] = {"left", "centre", "right"};

std::string Node::get(std::string_view name) const {
  if (name == "text") return text_;
  if (name == "align") return std::string(alignments[std::size_t(look.align)]);
  return number_text(value(name));
}

void Node::furnish(const std::string& word, const std::string& value) {
  if (!component_ || !component_->apply(word, value)) set(word, value);
}

void Node::set(std::string_view name, const std::string& value) {
  if (name == "text") return say(value);
  if (name == "image") return show(to_picture(value));
  if (name != "align")
    return settable(name).set(*this, value == "true" || value == "false" ? to_truth(value) : to_number(value));
  const auto at = std::find(std::begin(alignments), std::end(alignments), value);
  if (at == std::end(alignments)) throw std::runtime_error("left, centre or right, not " + value);
  look.align = TextLook::Align(at - std::begin(alignments));
}
