#include "game/battle/sheet.h"

#include "engine/node.h"
#include "game/sheets/sheets.h"

// Nobody can measure a master; only whoever grows with the hero is known to him.
void describe(Node& sheet, const Fighter& fighter) {
  describe_person(sheet, fighter.who);
  if (fighter.record()[person::most(person::生命上限)].has()) return;
  for (const auto& [name, value] : fighting_values)
    if (fighter.record().number(value) > 500) sheet.at(name).say("????");
}
