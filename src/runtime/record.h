#pragma once
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/value.h"

inline const Value no_value;

// A record of a table: its id, four bytes. The upper half names the table, the lower one the record's number.
// It looks its record up at each access, so it stays good across a wait, a save and a load.
struct Rec {
  std::uint32_t id = 0;

  // Nothing for a field that is empty, for a record that doesn't exist and for the id 0.
  const Value& operator[](Field) const;
  double number(Field field) const { return (*this)[field].number(); }
  // What is written here is what a save holds. Writing nothing empties the field until it is written again.
  void set(Field, Value) const;
  void add(Field field, double change) const { set(field, (*this)[field].number() + change); }
  // The list in this field, to be changed in place. Don't keep it across a wait.
  List& list(Field) const;

  // The field that its table calls so, by a name or a number. Throws when there is none.
  Field field_called(std::string_view name) const;

  bool exists() const;
  explicit operator bool() const { return exists(); }
  operator Value() const { return Value(id); }
  bool operator==(const Rec&) const = default;
};

// The record that a field names, or none.
inline Rec rec(const Value& id) { return {id.kind() == Value::Kind::number && id.number() > 0 ? id.id() : 0}; }

// "hero", "misc", a record's id, or what C++ calls a person, an item, an art, a map or a piece of equipment: 苗人凤,
// 大还丹, art::大还丹 where two are called alike. Throws when there is none.
Rec record_called(const std::string& name);
Rec record_called(const struct Naming&, std::string_view name);

// The records of a table in their order in the data; pieces made in play are not among them.
std::span<const Rec> table(std::string_view name);

// A new record made in play: a copy of that one with an id of its own (0x7018 0001 and up for equipment).
// What it doesn't hold itself it reads from the model. The id 0 when no number is free.
Rec make_copy(Rec model);
// The record that this one reads through to: itself, or the model it was made from.
std::uint32_t model_of(Rec);

// The loose state of a game: switches, marks of storylines, what a screen showed last.
inline constexpr Rec misc{0x100f0001};
inline constexpr Rec hero{0x10030001};

// All that play has written since the game began, or since the load, as the bytes of a save; or only one table of it.
std::string pack_records(std::string_view only = {});

struct FromNewerGame : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// The same, read and checked but not yet in force.
class Saved {
 public:
  // Throws std::runtime_error when the bytes are damaged or foreign, FromNewerGame when this game is too old for them.
  // Changes nothing. What play could not have written, or the tables no longer know, is left out: there the tables
  // hold.
  explicit Saved(std::string_view bytes);
  // Puts these records in place of the current ones: all tables, or those named.
  void install() const;
  void install(std::initializer_list<std::string_view> tables) const;
  // A field as this save has it, whatever is in force.
  Value read(Rec, Field) const;
  // What was left out or mended, the first twenty of it.
  const std::vector<std::string>& refused() const { return refused_; }

 private:
  struct Change {
    Rec record, model;
    std::vector<std::pair<Field, Value>> fields;
  };
  void sift();
  static void put(const Change&);
  std::vector<Change> records_;
  std::vector<std::string> refused_;
};

// Forgets all that play has written: the records are as the tables give them.
void reset_records();
