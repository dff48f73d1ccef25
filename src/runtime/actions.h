#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/node.h"
#include "runtime/value.h"

// Actions: commands that show something and run beside whoever starts them. They may wait for time and for events.
// What an action has put on the screen goes when it ends, and it ends when the screen goes that this lies on.

struct Action {
  std::string name;
  List arguments;
  std::function<void()> ended;               // told once, however it ends
  std::string program;                       // as which it runs; empty once it is over
  int number = 0;                            // of that program, once it has begun
  std::vector<std::weak_ptr<Node>> managed;  // what goes with it
};
using ActionPtr = std::shared_ptr<Action>;

// Without a command of that name nothing runs, and nothing is told.
ActionPtr RunAction(std::string_view name, List arguments = {}, std::function<void()> ended = {});

bool FindAction(std::string_view name);
// All of that name that wait for time, and their end is told; or this very one, quietly if it waits for time.
void RemoveAction(std::string_view name);
void RemoveAction(const ActionPtr&);

// The action that runs now; none outside of all actions.
ActionPtr running_co_is_action();
// "running" is the one that asks, "suspended" waits; "" is over.
std::string action_status(const ActionPtr&);

// This node goes when the running action ends. Outside of actions it stays.
void AddManageNode(Node&);
// A new node for a picture's, a frame list's or a swarm of particles' number, the so many-th on its parent, which is
// the stage when there is none. Without a size it has that of its picture. It is managed.
Node& AddNode(std::uint32_t id, Node* parent, std::size_t position, double x, double y, double width = 0,
              double height = 0, double rotation = 0, double scale = 1);

// A screen is about to go: the actions that have put something on it end.
void end_actions_on(const Node& screen);
