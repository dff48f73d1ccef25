#include "game/battle/sheet.h"

#include "engine/node.h"
#include "game/sheets/sheets.h"

// It ends where its words do.
static void fit(Node& sheet) {
  constexpr double first_row = -190, row_of_traits = 20, margin = 16;
  Node& last = sheet.at("武功");
  last.place(last.x(), first_row - (sheet.at("被动/1").visible ? row_of_traits : 0));
  sheet.resize(sheet.width(), last.text_height() - last.y() + margin);
}

// Nobody can measure a master; only whoever grows with the hero is known to him.
void describe(Node& sheet, const Fighter& fighter) {
  describe_person(sheet, fighter.who);
  if (!fighter.record()[person::most(person::生命上限)].has())
    for (const auto& [name, value] : fighting_values)
      if (fighter.record().number(value) > 500) sheet.at(name).say("????");
  fit(sheet);
}
