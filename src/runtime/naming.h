#pragma once
#include <set>
#include <string>
#include <string_view>
#include <vector>

// What the tables call things, the same for C++ and for whoever writes a line by hand.

// Without the signs that can't stand in C++.
std::string identifier(std::string_view name);

// Tables whose records have names of their own in C++: item::大还丹.
struct Naming {
  const char *table, *field, *file, *scope, *type;
  int first;    // the code of record number 1
  bool unique;  // the player couldn't tell two of one name apart
};
inline constexpr Naming namings[] = {
    {"o_role", "姓名", "people.h", "", "Person", 1, false},
    {"o_item", "名称", "items.h", "item", "Item", 2, true},
    {"o_skill", "名称", "arts.h", "art", "Art", 2, true},
    {"o_citymap_system_map", "名称", "maps.h", "map", "Map", 1, false},
    {"o_equip", "名称", "pieces.h", "piece", "Rec", 0x10180001, true},
};

// The records of a table, one after another: a name that stands twice is followed by its code from then on.
class RecordNames {
 public:
  std::string next(std::string_view name, int code);

 private:
  std::set<std::string> taken_;
};

// A field that is a number. "70..75 兄弟" in the head of a table stands for six: 兄弟, 兄弟2 to 兄弟6; "1..2 姓 名" for
// two with a name each, "99" for one without.
struct NumberedField {
  int number;
  std::string name;
};
// Empty when the head declares a field that isn't a number.
std::vector<NumberedField> numbered_fields(const std::string& declared);
