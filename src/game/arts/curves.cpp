// How strong an art is follows from its tier, kind, range and leaning, so that one line of data/tables/curves/arts.json
// tunes all arts of the world at once. What a record says itself stands.
#include <cmath>
#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "game/arts/terms.h"
#include "names/fields.h"
#include "runtime/tables.h"

using Json = nlohmann::json;

// One field of an art: how much each tier gives, and what kind, range and leaning make of it.
struct Rule {
  Field field;
  std::vector<double> tiers, kinds, ranges;
  std::map<std::string, double> leanings;
  double other_leanings = 1;

  Rule(const std::string& name, const Json& rows)
      : field(Field::called(name)),
        tiers(rows.at("品级").get<std::vector<double>>()),
        kinds(rows.value("类别", std::vector<double>(10, 1))),
        ranges(rows.value("范围", std::vector<double>(6, 1))),
        leanings(rows.value("偏重", std::map<std::string, double>())) {
    if (const auto others = leanings.find(""); others != leanings.end()) other_leanings = others->second;
  }

  double of(Rec art) const {
    const auto at = [&](const std::vector<double>& row, Field place) { return row.at(std::size_t(art.number(place))); };
    const auto leaning = art[F::偏重].has() ? leanings.find(art[F::偏重].text()) : leanings.end();
    return std::round(tiers.at(std::size_t(art.number(F::品级)) - 1) * at(kinds, F::类别) * at(ranges, F::范围) *
                      (leaning != leanings.end() ? leaning->second : other_leanings));
  }
};

struct Rules {
  std::vector<Rule> fields;
  std::map<int, std::vector<double>> effects;

  Rules() {
    std::ifstream file(data_folder() / "tables/curves/arts.json");
    const Json all = Json::parse(file, nullptr, true, true);
    for (const auto& [name, rows] : all.items())
      if (name != "效果等级") fields.emplace_back(name, rows);
    for (const auto& [effect, tiers] : all.at("效果等级").items())
      effects[std::stoi(effect)] = tiers.get<std::vector<double>>();
  }
};

static void fill(Rec art, Field field, Value value) {
  if (!art[field].has()) art.set(field, std::move(value));
}

static int usual_range(ArtKind kind) {
  constexpr int oneself = 0, one_enemy = 2, all_enemies = 5;
  return kind == ArtKind::绝招 ? all_enemies : kind < ArtKind::内功 ? one_enemy : oneself;
}

const Curve arts{"o_skill", [](Rec art) {
                   static const Rules rules;
                   fill(art, F::范围, usual_range(kind_of(art)));
                   if (!has_moves(art))
                     for (Field of_use : {F::伤害倍数, F::消耗内力, F::气槽}) fill(art, of_use, 0);
                   for (const Rule& rule : rules.fields) fill(art, rule.field, rule.of(art));
                   const int effect = int(art.number(F::内功轻功效果));
                   const std::size_t tier = std::size_t(art.number(F::品级)) - 1;
                   fill(art, F::效果等级, effect ? rules.effects.at(effect).at(tier) : 0);
                 }};
