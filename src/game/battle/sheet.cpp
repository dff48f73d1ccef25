#include "game/battle/sheet.h"

#include <cmath>

#include "engine/node.h"
#include "engine/numbers.h"
#include "engine/widgets/bar.h"
#include "game/arts/arts.h"
#include "game/arts/terms.h"
#include "game/battle/arena.h"
#include "game/people/people.h"

// Nobody can measure a master; only whoever grows with the hero is known to him.
static std::string shown(const Rec record, int value) {
  const double is = record.number(value);
  return is > 500 && !record[person::most(person::生命上限)].has() ? "????" : number_text(is);
}

void describe(Node& sheet, const Fighter& fighter) {
  const Rec record = fighter.record();
  const auto part = [&](double now, double most) { return number_text(std::floor(now)) + "/" + number_text(most); };
  sheet.at("头像").show(portrait_of(fighter));
  sheet.at("姓名").say(fighter.name());
  sheet.at("好感度").say(number_text(get_love(fighter.who)));
  sheet.at("经验").say(通用_是否满属性(fighter.who) ? "--/--" : part(record[F::经验值].number_or(0), 10000));
  sheet.at("生命").as<Bar>().show(fighter.life(), fighter.most_life(), part(fighter.life(), fighter.most_life()));
  sheet.at("内力").as<Bar>().show(fighter.strength(), fighter.most_strength(),
                                  part(fighter.strength(), fighter.most_strength()));
  constexpr std::pair<const char*, int> values[] = {{"拆招", person::拆招}, {"搏击", person::搏击},
                                                    {"闪躲", person::闪躲}, {"内功", person::内功},
                                                    {"攻击", person::攻击}, {"速度", person::速度}};
  for (const auto& [name, value] : values) sheet.at(name).say(shown(record, value));
  for (int slot = 0; slot < 5; ++slot) {
    const int trait = int(record[被动一 + slot].number_or(0));
    Node& name = sheet.at("被动").at(std::to_string(slot + 1));
    name.visible = trait > 0;
    if (trait > 0) name.say(trait_name(trait));
  }
  std::string arts;
  for (int slot = 0; slot < 4; ++slot)
    if (const Rec art = rec(record[art_slots[slot]]))
      arts += art[F::名称].text() + " " + std::to_string(shown_level(art, record[person::熟练度 + slot].number_or(0))) +
              "级[br]";
  sheet.at("武功").say(arts);
}
