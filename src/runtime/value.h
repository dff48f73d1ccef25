#pragma once
#include <compare>
#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// The name of a field of a record. A numbered field ("44") is its number; the named ones (F::名称) are declared
// by the tables in data/tables and come with "names/fields.h".
struct Field {
  std::uint16_t id;
  template <std::integral I>
  constexpr Field(I number) : id(static_cast<std::uint16_t>(number)) {}
  auto operator<=>(const Field&) const = default;

  static constexpr int first_named = 1000;
  std::string name() const;
  // Throws when no table declares such a field.
  static Field called(std::string_view name);
};

class Value;
using List = std::vector<Value>;

// An entry of a list inside a record: a few fields of its own, such as {代码, 数量}.
class Entry {
 public:
  Entry() = default;
  Entry(std::initializer_list<std::pair<Field, Value>> fields);
  // Nothing for a field that was never written.
  const Value& operator[](Field) const;
  void set(Field, Value);
  const std::vector<std::pair<Field, Value>>& fields() const { return fields_; }
  bool operator==(const Entry&) const;

 private:
  std::vector<std::pair<Field, Value>> fields_;
};

// What a field holds: nothing, a truth value, a number, a text, a list or an entry. Nothing, 0, false and "" are
// four different things. Lists and entries are shared until somebody changes his.
class Value {
 public:
  enum class Kind : std::uint8_t { nothing, truth, number, text, list, entry };

  Value() : kind_(Kind::nothing) {}
  template <std::same_as<bool> B>
  Value(B b) : number_(b), kind_(Kind::truth) {}
  template <typename N>
  requires(std::integral<N> || std::floating_point<N>) && (!std::same_as<N, bool>)Value(N n)
      : number_(static_cast<double>(n)),
  kind_(Kind::number) {}
  Value(std::string);
  Value(std::string_view text) : Value(std::string(text)) {}
  Value(const char* text) : Value(std::string(text)) {}
  Value(List);
  Value(Entry);

  Value(const Value& other) : number_(other.number_), kind_(other.kind_) {
    if (kind_ >= Kind::text) ++shared_->owners;
  }
  Value(Value&& other) noexcept : number_(other.number_), kind_(std::exchange(other.kind_, Kind::nothing)) {}
  Value& operator=(Value other) noexcept {
    std::swap(number_, other.number_);
    std::swap(kind_, other.kind_);
    return *this;
  }
  ~Value() {
    if (kind_ >= Kind::text && --shared_->owners == 0) drop();
  }

  Kind kind() const { return kind_; }
  bool has() const { return kind_ != Kind::nothing; }
  // Only nothing and false are false; 0 and "" are true.
  explicit operator bool() const { return kind_ > Kind::truth || (kind_ == Kind::truth && number_ != 0); }

  // These throw when the value is of another kind.
  double number() const {
    if (kind_ != Kind::number) [[unlikely]]
      wrong(Kind::number);
    return number_;
  }
  int whole() const { return static_cast<int>(number()); }
  std::uint32_t id() const { return static_cast<std::uint32_t>(number()); }
  const std::string& text() const;
  const List& list() const;
  const Entry& entry() const;

  // For counters and marks that play writes only when they are first needed.
  double number_or(double otherwise) const { return kind_ == Kind::number ? number_ : otherwise; }

  // A list or entry of one's own, to be changed in place; an empty one when there was nothing.
  List& own_list();
  Entry& own_entry();

  bool operator==(const Value&) const;

  // As written in tests and traces: texts in double quotes, whole numbers without a fraction.
  std::string shown() const;

 private:
  struct Shared {
    int owners = 1;
  };
  template <typename T>
  struct Box : Shared {
    T content;
    explicit Box(T c) : content(std::move(c)) {}
  };
  template <typename T>
  const T& content(Kind wanted) const {
    if (kind_ != wanted) wrong(wanted);
    return static_cast<Box<T>*>(shared_)->content;
  }
  template <typename T>
  T& own(Kind wanted);
  [[noreturn, gnu::cold]] void wrong(Kind wanted) const;
  void drop();

  union {
    double number_ = 0;
    Shared* shared_;
  };
  Kind kind_;
};
