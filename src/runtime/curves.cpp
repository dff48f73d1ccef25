// Numbers that follow from other fields of their record, as data/tables/curves/<table>.json says.
#include <cmath>
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "runtime/world.h"

using Json = nlohmann::ordered_json;

namespace {
// What one field of a record gives: the n-th number of a list for n, or the number beside its word. A word with null
// leaves open what it would count for.
struct Factor {
  Field field;
  std::vector<double> list;
  std::map<std::string, double> words;

  Factor(Field of, const Json& given) : field(of) {
    if (given.is_array()) list = given.get<std::vector<double>>();
    else
      for (const auto& [word, number] : given.items()) words[word] = number.is_null() ? NAN : number.get<double>();
  }

  double of(const Value& value) const {
    if (!list.empty()) {
      const double n = value.number_or(0);
      if (n >= 1 && n <= double(list.size())) return list[std::size_t(n) - 1];
    } else {
      const bool is_text = value.kind() == Value::Kind::text;
      auto word = words.find(is_text ? value.text() : value.has() ? value.shown() : "");
      if (word == words.end()) word = words.find("");
      if (word != words.end()) return word->second;
    }
    throw std::runtime_error("gives nothing for " + field.name() + ' ' + value.shown());
  }
};

struct Rule {
  Field field;
  std::vector<Factor> factors;

  Rule(const Table& table, const std::string& name, const Json& given) : field(table.field_called(name)) {
    for (const auto& [of, numbers] : given.items()) factors.emplace_back(table.field_called(of), numbers);
  }

  double of(Rec record) const {
    double product = 1;
    for (const Factor& factor : factors) product *= factor.of(record[factor.field]);
    return std::round(product);
  }
};
}  // namespace

// "" stands for all other words, so a misspelt one shows only by being in no curve at all.
static void check_words(Rec record, const std::vector<Rule>& rules) {
  std::map<Field, bool> known;
  for (const Rule& rule : rules)
    for (const Factor& factor : rule.factors)
      if (const Value& word = record[factor.field]; word.kind() == Value::Kind::text)
        known[factor.field] |= factor.words.contains(word.text());
  for (const auto& [field, is_known] : known)
    if (!is_known) throw std::runtime_error("no curve knows " + field.name() + ' ' + record[field].shown());
}

void follow_curves(const std::filesystem::path& file, std::string_view table_name) {
  std::ifstream in(file);
  const Json all = Json::parse(in, nullptr, true, true);
  std::vector<Rule> rules;
  for (const auto& [name, given] : all.items()) rules.emplace_back(*world.table(table_name), name, given);
  for (const Rec record : table(table_name)) try {
      check_words(record, rules);
      for (const Rule& rule : rules)
        if (const double value = record[rule.field].has() ? NAN : rule.of(record); !std::isnan(value))
          record.set(rule.field, value);
    } catch (const std::exception& wrong) { throw std::runtime_error(name_of(record) + ": " + wrong.what()); }
}
