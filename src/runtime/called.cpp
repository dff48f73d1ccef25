// Records by name, for whoever types a line.
#include <stdexcept>

#include "engine/numbers.h"
#include "runtime/naming.h"
#include "runtime/world.h"

// By the names that the tables give, whatever play has made of them.
static Rec find(const Naming& naming, std::string_view name) {
  const Table& table = *world.table(naming.table);
  const std::size_t column = table.column_of(Field::called(naming.field));
  RecordNames names;
  for (const Rec record : table.order) {
    const std::size_t row = row_of(record.id).number;
    const Value& given = table.data[row * table.fields.size() + column];
    if (given.has() && names.next(given.text(), int(row) + naming.first) == name) return record;
  }
  return {};
}

Rec record_called(const Naming& naming, std::string_view name) {
  if (const Rec found = find(naming, name)) return found;
  throw std::runtime_error(std::string(naming.table) + " has no " + std::string(name));
}

Rec record_called(const std::string& name) {
  if (name == "hero") return hero;
  if (name == "misc") return misc;
  if (const auto id = number_in(name)) return {std::uint32_t(*id)};
  const std::size_t colons = name.find("::");
  const std::string scope = colons == name.npos ? "" : name.substr(0, colons);
  std::vector<Rec> found;
  for (const Naming& naming : namings)
    if (scope.empty() || scope == naming.scope)
      if (const Rec one = find(naming, scope.empty() ? name : name.substr(colons + 2))) found.push_back(one);
  if (found.size() == 1) return found[0];
  throw std::runtime_error((found.empty() ? "nothing is called " : "more than one thing is called ") + name);
}
