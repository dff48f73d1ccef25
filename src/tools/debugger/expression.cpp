#include "tools/debugger/expression.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <stdexcept>

#include "engine/numbers.h"
#include "engine/text.h"
#include "runtime/command.h"
#include "tools/debugger/values.h"

// Who binds more strongly has the higher level. `and` and `or` may be decided by their left side; their right side is
// read then, but not looked at.
struct Operator {
  std::string_view sign;
  int level;
  Value (*result)(const Value&, const Value&);
  bool (*decided)(const Value& left) = nullptr;
};

template <typename Compare>
static Value ordered(const Value& a, const Value& b, Compare compare) {
  if (a.kind() == Value::Kind::text && b.kind() == Value::Kind::text) return compare(a.text(), b.text());
  return compare(a.number(), b.number());
}
using V = const Value&;
static const auto other = [](V, V b) { return b; };
// Longer signs stand before those they begin with.
static const std::array operators{
    Operator{"or", 1, other, [](V a) { return bool(a); }},
    Operator{"and", 2, other, [](V a) { return !a; }},
    Operator{"==", 3, [](V a, V b) { return Value(a == b); }},
    Operator{"!=", 3, [](V a, V b) { return Value(!(a == b)); }},
    Operator{"~=", 3, [](V a, V b) { return Value(!(a == b)); }},
    Operator{"<=", 3, [](V a, V b) { return ordered(a, b, std::less_equal()); }},
    Operator{">=", 3, [](V a, V b) { return ordered(a, b, std::greater_equal()); }},
    Operator{"<", 3, [](V a, V b) { return ordered(a, b, std::less()); }},
    Operator{">", 3, [](V a, V b) { return ordered(a, b, std::greater()); }},
    Operator{"..", 4, [](V a, V b) { return Value(from_value<std::string>(a) + from_value<std::string>(b)); }},
    Operator{"+", 5, [](V a, V b) { return Value(a.number() + b.number()); }},
    Operator{"-", 5, [](V a, V b) { return Value(a.number() - b.number()); }},
    Operator{"*", 6, [](V a, V b) { return Value(a.number() * b.number()); }},
    Operator{"/", 6, [](V a, V b) { return Value(a.number() / b.number()); }},
    Operator{"%", 6, [](V a, V b) { return Value(std::fmod(a.number(), b.number())); }},
};

static Value length(V value) {
  if (value.kind() == Value::Kind::text) return characters_of(value.text()).size();
  return value.list().size();
}

namespace {
class Reader {
 public:
  Reader(std::string_view text, const Names& names, const Print& print) : rest_(text), names_(names), print_(print) {}

  Value whole() {
    const Value value = joined(1);
    if (skip_blanks(); !rest_.empty()) fail("no operator begins with \"" + std::string(rest_) + '"');
    return value;
  }

 private:
  Value joined(int level) {
    Value left = single();
    while (const Operator* sign = next_operator(level)) {
      const bool decided = passes_over_ || (sign->decided && sign->decided(left));
      passes_over_ += decided;
      const Value right = joined(sign->level + 1);
      passes_over_ -= decided;
      if (!decided) left = sign->result(left, right);
    }
    return left;
  }

  const Operator* next_operator(int level) {
    skip_blanks();
    const auto at = std::ranges::find_if(operators, [&](const Operator& one) { return begins_with(one.sign); });
    if (at == operators.end() || at->level < level) return nullptr;
    rest_.remove_prefix(at->sign.size());
    return at;
  }

  // With what stands before and behind it: -hero[110], _1.姓名
  Value single() {
    struct Within {
      int& depth;
      ~Within() { --depth; }
    } within{depth_};
    if (++depth_ > 50) fail("it is nested too deep");
    if (take("not")) return seen([&](V value) { return Value(!value); }, single());
    if (take("-")) return seen([&](V value) { return Value(-value.number()); }, single());
    if (take("#")) return seen(length, single());
    Value value = atom();
    for (;;) {
      Value key;
      if (skip_blanks(); begins_with("..")) return value;
      if (take("[")) key = joined(1), expect("]");
      else if (take(".")) key = name();
      else return value;
      value = seen([&](V of) { return element_of(of, key); }, value);
    }
  }

  Value atom() {
    if (take("(")) {
      const Value value = joined(1);
      expect(")");
      return value;
    }
    if (take("\"")) return text();
    const std::string word = name();
    if (const auto number = number_in(word)) return *number;
    if (word == "nil") return {};
    if (word == "true" || word == "false") return word == "true";
    if (word == "print" && take("(")) return print();
    const auto known = names_.find(word);
    if (known == names_.end()) fail("nothing here is called " + word);
    return known->second;
  }

  Value print() {
    List told;
    do told.push_back(joined(1));
    while (take(","));
    expect(")");
    if (!passes_over_ && print_) print_(told);
    return {};
  }

  Value text() {
    const std::size_t end = rest_.find('"');
    if (end == std::string_view::npos) fail("a text has no end");
    const std::string inner(rest_.substr(0, end));
    rest_.remove_prefix(end + 1);
    return inner;
  }

  // Letters of all languages; a number may have a point.
  std::string name() {
    skip_blanks();
    const bool number = !rest_.empty() && std::isdigit(static_cast<unsigned char>(rest_[0]));
    const auto end = std::ranges::find_if_not(rest_, [&](char c) { return is_letter(c) || (number && c == '.'); });
    const std::string word(rest_.begin(), end);
    if (word.empty())
      fail(rest_.empty() ? "something is missing at the end" : "\"" + std::string(rest_) + "\" is no value");
    rest_.remove_prefix(word.size());
    return word;
  }

  // What a decided `and` or `or` passes over isn't looked at.
  template <typename Result>
  Value seen(Result result, const Value& of) {
    return passes_over_ ? Value() : result(of);
  }

  static bool is_letter(char c) { return c == '_' || c & 0x80 || std::isalnum(static_cast<unsigned char>(c)); }
  void skip_blanks() { rest_.remove_prefix(std::min(rest_.find_first_not_of(" \t"), rest_.size())); }
  // A word isn't the beginning of a longer one.
  bool begins_with(std::string_view sign) const {
    return rest_.starts_with(sign) &&
           !(is_letter(sign[0]) && rest_.size() > sign.size() && is_letter(rest_[sign.size()]));
  }
  bool take(std::string_view sign) {
    skip_blanks();
    if (!begins_with(sign)) return false;
    rest_.remove_prefix(sign.size());
    return true;
  }
  void expect(std::string_view sign) {
    if (!take(sign)) fail("a " + std::string(sign) + " is missing");
  }
  [[noreturn]] static void fail(const std::string& what) { throw std::runtime_error(what); }

  std::string_view rest_;
  const Names& names_;
  const Print& print_;
  int passes_over_ = 0, depth_ = 0;
};
}  // namespace

Value evaluate(const std::string& text, const Names& names, const Print& print) {
  return Reader(text, names, print).whole();
}
