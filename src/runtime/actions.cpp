#include "runtime/actions.h"

#include <algorithm>

#include "engine/effects.h"
#include "engine/pictures.h"
#include "engine/stage.h"
#include "runtime/program.h"

static std::vector<ActionPtr> actions;  // that run, the longest first

static void end(Action& action) {
  if (action.program.empty()) return;
  action.program.clear();
  std::erase_if(actions, [&](const ActionPtr& a) { return a.get() == &action; });
  for (const auto& managed : action.managed)
    if (const auto node = managed.lock()) node->remove();
  if (const auto told = std::exchange(action.ended, {})) told();
}

ActionPtr RunAction(std::string_view name, List arguments, std::function<void()> ended) {
  static int started = 0;
  auto action = std::make_shared<Action>();
  action->name = name;
  action->arguments = std::move(arguments);
  const AnyCommand* command = AnyCommand::called(name);
  if (!command) return action;
  action->ended = std::move(ended);
  action->program = action->name + '#' + std::to_string(++started);
  actions.push_back(action);
  run_program(action->program, [action, command] {
    action->number = program_number();
    try {
      command->call(action->arguments, {});
    } catch (...) {
      end(*action);
      throw;
    }
    end(*action);
  });
  return action;
}

bool FindAction(std::string_view name) {
  return std::ranges::any_of(actions, [&](const ActionPtr& a) { return a->name == name; });
}

// The program unwinds before the next event; what it showed is gone at once.
static void remove(const ActionPtr& action) {
  const std::string program = action->program;
  end(*action);
  remove_program(program);
}

void RemoveAction(std::string_view name) {
  for (const ActionPtr& action : std::vector(actions))
    if (action->name == name && !awaits_event(action->program)) remove(action);
}
void RemoveAction(const ActionPtr& action) {
  if (!action || action->program.empty()) return;
  if (!awaits_event(action->program)) action->ended = {};
  remove(action);
}

void end_actions_on(const Node& screen) {
  const auto lies_there = [&](const std::weak_ptr<Node>& managed) {
    const auto node = managed.lock();
    const Node* at = node.get();
    while (at && at != &screen) at = at->parent();
    return at != nullptr;
  };
  for (const ActionPtr& action : std::vector(actions))
    if (std::ranges::any_of(action->managed, lies_there)) remove(action);
}

ActionPtr running_co_is_action() {
  const auto found =
      std::ranges::find_if(actions, [](const ActionPtr& a) { return a->number != 0 && a->number == program_number(); });
  return found == actions.end() ? nullptr : *found;
}

std::string action_status(const ActionPtr& action) {
  if (!action || action->program.empty()) return "";
  return action == running_co_is_action() ? "running" : "suspended";
}

// ---- Nodes

void AddManageNode(Node& node) {
  if (const ActionPtr action = running_co_is_action()) action->managed.push_back(node.weak_from_this());
}

Node& AddNode(std::uint32_t id, Node* parent, std::size_t position, double x, double y, double width, double height,
              double rotation, double scale) {
  constexpr std::uint32_t fonts = 2, particles = 4;
  const std::uint32_t folder = id >> 24 & 0xf;
  Node& node = (parent ? *parent : stage.above())
                   .add(std::make_shared<Node>(folder == fonts ? Node::Kind::text : Node::Kind::picture, ""));
  if (folder == particles) emit(node, {id});
  else if (folder != fonts) node.show(id);
  if (folder == particles || width > 0 || height > 0)
    node.resize(width > 0          ? width
                : node.width() > 0 ? node.width()
                                   : 100,
                height > 0          ? height
                : node.height() > 0 ? node.height()
                                    : 100);
  node.place(x, y);
  node.rotation = rotation;
  node.scale_x = node.scale_y = scale;
  const auto siblings = node.parent()->children();
  for (std::size_t i = position; i + 1 < siblings.size(); ++i) siblings[i]->raise();
  AddManageNode(node);
  return node;
}

// ---- By name

const Command<void(std::string, List), 1> run_action("RunAction", [](std::string name, List arguments) {
  RunAction(name, std::move(arguments));
});
const Command<bool(std::string)> find_action("FindAction", [](std::string name) { return FindAction(name); });
const Command<void(std::string)> remove_action("RemoveAction", [](std::string name) { RemoveAction(name); });
