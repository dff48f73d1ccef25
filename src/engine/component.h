#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

class Node;

// What a node does. A screen's logic is the component of its root; buttons and lists bring their own. Each sees what
// happens to its node and to all that the node holds, with the very node that was hit.
class Component {
 public:
  virtual ~Component() = default;
  Node& node() const { return *node_; }

  virtual void init() {}            // the tree is built: look up nodes here
  virtual void start() {}           // it has come on the stage
  virtual void update() {}          // each frame, hidden or not
  virtual void bounds_changed() {}  // the size of the node, or of something on it

  virtual void click(Node&) {}
  virtual void right_click(Node&) {}
  virtual void roll_over(Node&) {}
  virtual void roll_out(Node&) {}
  virtual void mouse_down(Node&) {}
  virtual void mouse_up(Node&) {}
  virtual void mouse_move(Node&) {}
  virtual void wheel(Node&, double /*upwards*/) {}
  virtual void key_down(const std::string& /*"1", "Q", "Return"*/) {}
  virtual void animation_end(Node&, unsigned /*frame list*/) {}

  // How full a slider or a bar is, of 100, so that it can glide there: "Percent" is an attribute of its node.
  virtual int percent() const { return 0; }
  virtual void fill_to(int /*percent*/) {}

  // A setting from the layout. False when the component has none of that name. `set_one` does it from a table.
  virtual bool set(std::string_view /*name*/, const std::string& /*value*/) { return false; }

  const std::vector<std::pair<std::string, std::string>>& settings() const { return settings_; }
  bool apply(const std::string& name, const std::string& value);
  virtual std::unique_ptr<Component> fresh() const = 0;

 private:
  friend class Node;
  Node* node_ = nullptr;
  bool has_failed_ = false;                                    // in update, which would fail again in each frame
  std::vector<std::pair<std::string, std::string>> settings_;  // for clones
};

// What a layout wrote: 16, 0x10, -2.5; true or false. Anything else throws.
double to_number(const std::string& written);
bool to_truth(const std::string& written);
std::uint32_t to_picture(const std::string& written);  // the number of a picture or a frame list; 0 for none

// Settings that are fields: `static constexpr Setting<Row> settings[] = {{"RowSpace", &Row::gap_}};`
template <typename C>
struct Setting {
  std::string_view name;
  std::variant<double C::*, int C::*, bool C::*> field;
};
template <typename C, std::size_t N>
bool set_one(C& component, const Setting<C> (&settings)[N], std::string_view name, const std::string& value) {
  for (const Setting<C>& setting : settings) {
    if (setting.name != name) continue;
    if (const auto* field = std::get_if<double C::*>(&setting.field)) component.** field = to_number(value);
    if (const auto* field = std::get_if<int C::*>(&setting.field)) component.** field = int(to_number(value));
    if (const auto* field = std::get_if<bool C::*>(&setting.field)) component.** field = to_truth(value);
    return true;
  }
  return false;
}

// Registers a component under the name that layouts give: `const ComponentType<SaveScreen> c_save{"c_save"};`
class AnyComponentType {
 public:
  explicit AnyComponentType(std::string_view name);
  virtual std::unique_ptr<Component> make() const = 0;
  // None when no component is called so.
  static const AnyComponentType* called(std::string_view name);

 protected:
  ~AnyComponentType() = default;
};
template <typename C>
class ComponentType final : public AnyComponentType {
 public:
  using AnyComponentType::AnyComponentType;
  std::unique_ptr<Component> make() const override { return std::make_unique<Made>(); }

 private:
  struct Made final : C {
    std::unique_ptr<Component> fresh() const override { return std::make_unique<Made>(); }
  };
};
