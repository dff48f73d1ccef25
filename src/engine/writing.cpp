#include "engine/writing.h"

#include <algorithm>

#include "engine/node.h"

Node* Writing::field() const {
  const auto field = field_.lock();
  return field && field->on_stage() ? field.get() : nullptr;
}

void Writing::begin(Node* field) {
  field_ = field ? field->weak_from_this() : std::weak_ptr<Node>();
  unsettled_.clear();
  caret_ = field ? characters_of(field->text()).size() : 0;
}

bool Writing::take(const Input& input) {
  if (!field()) return false;
  if (input.kind == Input::Kind::editing) {
    unsettled_ = characters_of(input.text);
  } else if (input.kind == Input::Kind::text) {
    unsettled_.clear();
    write(characters_of(input.text));
  } else if (input.text == "Return" || input.text == "Escape") {
    return false;
  } else if (unsettled_.empty()) {
    press(input.text);
  }
  return true;
}

void Writing::write(std::u32string more) {
  std::u32string text = characters_of(field()->text());
  std::erase_if(more, [](char32_t c) { return c < ' '; });
  const auto room = std::size_t(std::max(0, field()->editable - int(text.size())));
  if (more.size() > room) more.resize(room);
  caret_ = std::min(caret_, text.size());  // the game may have changed the text
  text.insert(caret_, more);
  caret_ += more.size();
  field()->say(utf8_of(text));
}

void Writing::press(const std::string& key) {
  std::u32string text = characters_of(field()->text());
  caret_ = std::min(caret_, text.size());
  if (key == "Left" && caret_ > 0) --caret_;
  if (key == "Right" && caret_ < text.size()) ++caret_;
  if (key == "Home") caret_ = 0;
  if (key == "End") caret_ = text.size();
  if (key == "Backspace" && caret_ > 0) text.erase(--caret_, 1);
  if (key == "Delete" && caret_ < text.size()) text.erase(caret_, 1);
  field()->say(utf8_of(text));
}

std::pair<std::string, std::string> Writing::shown() const {
  const std::u32string text = characters_of(field()->text());
  const std::size_t caret = std::min(caret_, text.size());
  return {utf8_of(text.substr(0, caret) + unsettled_), utf8_of(text.substr(caret))};
}
