// What a portrait can do while somebody speaks: shake, move, fade, change its colour, turn round. Each names the node
// by its screen and path, starts at once and waits until it is over; without a node that is shown nothing happens.
#include "game/dialogue/dialogue.h"
#include "names/fields.h"
#include "runtime/actions.h"
#include "runtime/nodes.h"
#include "runtime/program.h"

static Node* node_called(const Value& path) {
  return path.kind() == Value::Kind::text ? FindNode(path.text()) : nullptr;
}

struct Change {
  const char* attribute;
  double from, to;
};
static void pass(Node& node, std::initializer_list<Change> changes, double seconds, double pause) {
  for (const auto& [attribute, from, to] : changes) {
    node.set(attribute, from);
    node.tween(attribute, seconds * 1000, to);
  }
  wait_time((seconds + pause) * 1000);
}

const Command<void(Value, double, double, double), 0> 对话系统_图片震动("对话系统_图片震动",
                                                                        [](Value path, double amplitude, double seconds,
                                                                           double pause) {
                                                                          Node* node = node_called(path);
                                                                          if (!node) return;
                                                                          shake(*node, int(amplitude), seconds * 1000);
                                                                          wait_time((seconds + pause) * 1000);
                                                                        });

using Passing = const Command<void(Value, Value, Value, double, double), 0>;
Passing 对话系统_图片移动("对话系统_图片移动", [](Value path, Value from, Value to, double seconds, double pause) {
  constexpr double home = -309;  // where a portrait stands that has moved in
  Node* node = node_called(path);
  if (!node) return;
  const List &begin = from.list(), &end = to.list();
  pass(*node,
       {{"x", begin.at(0).number() + home, end.at(0).number() + home}, {"y", begin.at(1).number(), end.at(1).number()}},
       seconds, pause);
});
Passing 对话系统_图片透明度变化("对话系统_图片透明度变化", [](Value path, Value from, Value to, double seconds,
                                                              double pause) {
  if (Node* node = node_called(path))
    pass(*node, {{"alpha", (1 - from.number()) * 255, (1 - to.number()) * 255}}, seconds, pause);
});
Passing 对话系统_图片颜色变化("对话系统_图片颜色变化",
                              [](Value path, Value from, Value to, double seconds, double pause) {
                                if (Node* node = node_called(path))
                                  pass(*node, {{"colour", from.number(), to.number()}}, seconds, pause);
                              });
Passing 对话系统_图片X轴压缩("对话系统_图片X轴压缩",
                             [](Value path, Value from, Value to, double seconds, double pause) {
                               if (Node* node = node_called(path))
                                 pass(*node, {{"scale_x", from.number(), to.number()}}, seconds, pause);
                             });

// Plays a preset of o_dialogue_system_actionlist, one step after another; parallel ones go on beside the rest.
const Command<void(Rec, std::string)> 动画通用_播放动画序列("动画通用_播放动画序列", [](Rec preset, std::string path) {
  if (!preset[F::动画].has() || !node_called(path)) return;
  for (const Value& each : List(preset[F::动画].list())) {
    const Entry& step = each.entry();
    const List& told = step[F::动画].list();
    std::vector<Value> arguments(told.begin(), told.end());
    arguments[0] = path;
    arguments.push_back(step[F::延迟时间].number_or(0));
    const std::string action = told[0].text();
    if (step[F::并行播放]) RunAction(action, arguments);
    else call(action, arguments);
  }
});
