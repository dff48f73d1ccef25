// What a console, a table or a scene does with the nodes of a screen.
#include "runtime/nodes.h"

#include "engine/numbers.h"
#include "runtime/command.h"
#include "runtime/random.h"
#include "runtime/screens.h"

Node* FindNode(std::string_view path) {
  const std::size_t slash = path.find('/');
  Node* screen = getUI(path.substr(0, slash));
  return screen && slash != path.npos ? screen->find(path.substr(slash + 1)) : screen;
}

void shake(Node& node, int amplitude, double milliseconds) {
  if (amplitude <= 0) return;
  std::vector<Node::Key> x, y;
  for (double time = 0; time <= milliseconds - 30; time += 40) {
    x.push_back({time, node.x() + random_for_show(-amplitude, amplitude)});
    y.push_back({time, node.y() + random_for_show(-amplitude, amplitude)});
  }
  x.push_back({milliseconds, node.x()});
  y.push_back({milliseconds, node.y()});
  node.tween("x", x);
  node.tween("y", y);
}

static const Command<void(std::string)> change_screen("changeUI", [](std::string name) { changeUI(name); });
static const Command<List(std::string)> getUIChildren("getUIChildren", [](std::string path) {
  List names;
  if (const Node* node = FindNode(path))
    for (const auto& child : node->children()) names.emplace_back(child->name);
  return names;
});
static const Command<void(std::string)> RemoveNode("RemoveNode", [](std::string path) {
  if (Node* node = FindNode(path)) node->remove();
});
static const Command<void(std::string, std::string, std::string)> SetObjAttr("SetObjAttr",
                                                                             [](std::string path, std::string attribute,
                                                                                std::string value) {
                                                                               if (Node* node = FindNode(path))
                                                                                 node->furnish(attribute, value);
                                                                             });
static const Command<double(std::string)> GetObjRealWidth("GetObjRealWidth", [](std::string path) {
  const Node* node = FindNode(path);
  return node ? node->width() * node->scale_x : 0;
});
static const Command<double(std::string)> GetObjRealHeight("GetObjRealHeight", [](std::string path) {
  const Node* node = FindNode(path);
  return node ? node->height() * node->scale_y : 0;
});

// Both only begin the movement.
static void glide(std::string attribute, double milliseconds, std::string path, double value) {
  if (Node* node = FindNode(path)) node->tween(attribute, milliseconds, value);
}
static const Command<void(std::string, double, std::string, double)> tween("Tween", glide);
// TweenCom Percent 500 v_inn/酒 80: how full a slider or a bar is.
static const Command<void(std::string, double, std::string, double)> tween_component("TweenCom", glide);
static const Command<void(std::string, int, double)> tremble("shake",
                                                             [](std::string path, int amplitude, double milliseconds) {
                                                               if (Node* node = FindNode(path))
                                                                 shake(*node, amplitude, milliseconds);
                                                             });
