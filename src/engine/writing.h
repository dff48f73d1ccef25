#pragma once
#include <memory>
#include <string>
#include <utility>

#include "engine/input.h"

class Node;

// The text field that the player writes in, its caret, what is selected, and what an input method has not settled yet.
class Writing {
 public:
  Node* field() const;
  // What stands there is selected: the first letter takes its place. None: the player writes nowhere.
  void begin(Node* field);
  // False when the field has no use for it.
  bool take(const Input&);

  // What the field shows meanwhile; the caret stands behind the first part.
  std::pair<std::string, std::string> shown() const;

 private:
  void write(std::u32string text);
  void press(const std::string& key);
  void select_word(const std::u32string& text, int way);
  bool drop_selected(std::u32string& text);

  std::weak_ptr<Node> field_;
  std::size_t caret_ = 0, mark_ = 0;  // what lies between them is selected
  std::u32string unsettled_;
};
