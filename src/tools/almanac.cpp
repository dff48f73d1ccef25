// Prints who lives in this world and what lies about in it, to read through: almanac > world.txt
#include <iostream>
#include <map>
#include <vector>

#include "engine/files.h"
#include "game/people/people.h"
#include "names/fields.h"
#include "runtime/tables.h"

static std::string text(const Value& value) { return value.has() ? value.text() : ""; }

static void print_person(Rec who) {
  const char* sexes[] = {"女", "男", "阉"};
  std::cout << "  " << Person::of(who).number << ' ' << text(who[F::姓名]) << "  " << sexes[who[F::性别].whole()] << ' '
            << text(who[F::身手]) << "·" << text(who[F::偏重]);
  if (who[F::潜力].has()) std::cout << " 可同行（潜力" << text(who[F::潜力]) << "）";
  std::cout << "  生命" << who.number(person::生命上限) << " 内功" << who.number(person::内功) << " 攻击"
            << who.number(person::攻击) << " 速度" << who.number(person::速度) << ' ';
  for (Field slot : art_slots)
    if (const Rec art = rec(who[slot]); art.exists()) std::cout << ' ' << text(art[F::名称]);
  std::cout << '\n';
}

static void print_item(Rec item) {
  std::cout << "  " << Item::of(item).code << ' ' << text(item[F::名称]) << "  " << text(item[F::说明]) << '\n';
}

// All records of a table under the heading that they share, in the order in which the headings first appear.
static void print(std::string_view name, Field heading, void (*line)(Rec)) {
  std::vector<Value> headings;
  std::map<std::string, std::vector<Rec>> chapters;
  for (const Rec record : table(name)) {
    auto& chapter = chapters[record[heading].shown()];
    if (chapter.empty()) headings.push_back(record[heading]);
    chapter.push_back(record);
  }
  for (const Value& each : headings) {
    std::cout << '\n' << heading.name() << ' ' << each.shown() << '\n';
    for (const Rec record : chapters[each.shown()]) line(record);
  }
}

int main() {
  for (const std::string& complaint : load_tables(data_folder() / "tables")) std::cerr << complaint << '\n';
  print("o_role", F::门派, print_person);
  print("o_item", F::类别, print_item);
}
