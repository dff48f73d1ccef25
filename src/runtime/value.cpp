#include "runtime/value.h"

#include <algorithm>
#include <array>
#include <stdexcept>

#include "engine/numbers.h"

Entry::Entry(std::initializer_list<std::pair<Field, Value>> fields) {
  for (const auto& [field, value] : fields) set(field, value);
}

const Value& Entry::operator[](Field field) const {
  static const Value nothing;
  for (const auto& [name, value] : fields_)
    if (name == field) return value;
  return nothing;
}

void Entry::set(Field field, Value value) {
  auto at = std::find_if(fields_.begin(), fields_.end(), [&](const auto& f) { return f.first == field; });
  if (!value.has()) {
    if (at != fields_.end()) fields_.erase(at);
  } else if (at != fields_.end()) {
    at->second = std::move(value);
  } else {
    fields_.emplace_back(field, std::move(value));
  }
}

bool Entry::operator==(const Entry& other) const {
  return fields_.size() == other.fields_.size() &&
         std::all_of(fields_.begin(), fields_.end(), [&](const auto& f) { return other[f.first] == f.second; });
}

Value::Value(std::string text) : kind_(Kind::text) { shared_ = new Box<std::string>(std::move(text)); }
Value::Value(List list) : kind_(Kind::list) { shared_ = new Box<List>(std::move(list)); }
Value::Value(Entry entry) : kind_(Kind::entry) { shared_ = new Box<Entry>(std::move(entry)); }

const std::string& Value::text() const { return content<std::string>(Kind::text); }
const List& Value::list() const { return content<List>(Kind::list); }
const Entry& Value::entry() const { return content<Entry>(Kind::entry); }

template <typename T>
T& Value::own(Kind wanted) {
  if (kind_ == Kind::nothing) *this = Value(T{});
  const T& now = content<T>(wanted);
  if (shared_->owners > 1) *this = Value(T(now));
  return static_cast<Box<T>*>(shared_)->content;
}
List& Value::own_list() { return own<List>(Kind::list); }
Entry& Value::own_entry() { return own<Entry>(Kind::entry); }

void Value::drop() {
  if (kind_ == Kind::text) delete static_cast<Box<std::string>*>(shared_);
  if (kind_ == Kind::list) delete static_cast<Box<List>*>(shared_);
  if (kind_ == Kind::entry) delete static_cast<Box<Entry>*>(shared_);
}

bool Value::operator==(const Value& other) const {
  if (kind_ != other.kind_) return false;
  switch (kind_) {
    case Kind::nothing:
      return true;
    case Kind::truth:
    case Kind::number:
      return number_ == other.number_;
    case Kind::text:
      return text() == other.text();
    case Kind::list:
      return list() == other.list();
    case Kind::entry:
      return entry() == other.entry();
  }
  return false;
}

void Value::wrong(Kind wanted) const {
  constexpr std::array names{"nothing", "a truth value", "a number", "a text", "a list", "an entry"};
  throw std::runtime_error("expected " + std::string(names[std::size_t(wanted)]) + ", found " + shown());
}

std::string Value::shown() const {
  std::string out;
  switch (kind_) {
    case Kind::nothing:
      return "nil";
    case Kind::truth:
      return number_ != 0 ? "true" : "false";
    case Kind::number:
      return number_text(number_);
    case Kind::text:
      return '"' + text() + '"';
    case Kind::list:
      for (const Value& v : list()) out += (out.empty() ? "" : ", ") + v.shown();
      return '[' + out + ']';
    case Kind::entry:
      for (const auto& [field, v] : entry().fields())
        out += (out.empty() ? "" : ", ") + field.name() + ": " + v.shown();
      return '{' + out + '}';
  }
  return out;
}
