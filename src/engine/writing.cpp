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
  mark_ = 0;
  caret_ = field ? characters_of(field->text()).size() : 0;
}

bool Writing::take(const Input& input) {
  if (!field()) return false;
  if (input.kind == Input::Kind::editing) {
    unsettled_ = characters_of(input.text);
    if (!unsettled_.empty()) write({});  // in place of what is selected
  } else if (input.kind == Input::Kind::text) {
    unsettled_.clear();
    write(characters_of(input.text));
  } else if (input.text == "Return" || input.text == "Escape" || input.text.ends_with("Up") ||
             input.text.ends_with("Down")) {
    return false;
  } else if (unsettled_.empty()) {
    press(input.text);
  }
  return true;
}

void Writing::write(std::u32string more) {
  std::u32string text = characters_of(field()->text());
  std::erase_if(more, [](char32_t c) { return c < ' '; });
  drop_selected(text);
  const auto room = std::size_t(std::max(0, field()->editable - int(text.size())));
  if (more.size() > room) more.resize(room);
  caret_ = std::min(caret_, text.size());  // the game may have changed the text
  text.insert(caret_, more);
  mark_ = caret_ += more.size();
  field()->say(utf8_of(text));
}

bool Writing::drop_selected(std::u32string& text) {
  const std::size_t from = std::min({caret_, mark_, text.size()}), to = std::min(std::max(caret_, mark_), text.size());
  text.erase(from, to - from);
  caret_ = mark_ = from;
  return to > from;
}

// The one before the caret, or the one behind it.
void Writing::select_word(const std::u32string& text, int way) {
  const auto blank = [&](std::size_t at) { return text[way < 0 ? at - 1 : at] == ' '; };
  const auto at_end = [&](std::size_t at) { return at == (way < 0 ? 0 : text.size()); };
  while (!at_end(caret_) && blank(caret_)) caret_ += std::size_t(way);
  mark_ = caret_;
  while (!at_end(caret_) && !blank(caret_)) caret_ += std::size_t(way);
}

void Writing::press(const std::string& key) {
  std::u32string text = characters_of(field()->text());
  caret_ = std::min(caret_, text.size());
  if (key == "Ctrl+Left") return select_word(text, -1);
  if (key == "Ctrl+Right") return select_word(text, 1);
  if (key == "Ctrl+A") {
    mark_ = 0;
    caret_ = text.size();
    return;
  }
  const bool erases = key == "Backspace" || key == "Delete", erased = erases && drop_selected(text);
  if (key == "Left" && caret_ > 0) --caret_;
  if (key == "Right" && caret_ < text.size()) ++caret_;
  if (key == "Home") caret_ = 0;
  if (key == "End") caret_ = text.size();
  if (key == "Backspace" && !erased && caret_ > 0) text.erase(--caret_, 1);
  if (key == "Delete" && !erased && caret_ < text.size()) text.erase(caret_, 1);
  mark_ = caret_;
  field()->say(utf8_of(text));
}

std::pair<std::string, std::string> Writing::shown() const {
  const std::u32string text = characters_of(field()->text());
  const std::size_t caret = std::min(caret_, text.size()), mark = std::min(mark_, text.size());
  const auto part = [&](std::size_t from, std::size_t to) { return utf8_of(text.substr(from, to - from)); };
  if (caret == mark) return {part(0, caret) + utf8_of(unsettled_), part(caret, text.size())};
  const auto lit = [](const std::string& selected) { return "[03]" + selected + "[02]"; };
  if (mark < caret) return {part(0, mark) + lit(part(mark, caret)), part(caret, text.size())};
  return {part(0, caret), lit(part(caret, mark)) + part(mark, text.size())};
}
