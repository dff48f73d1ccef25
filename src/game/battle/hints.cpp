#include "game/battle/hints.h"

#include "engine/node.h"
#include "engine/numbers.h"
#include "game/arts/terms.h"
#include "game/sheets/sheets.h"
#include "names/fields.h"
#include "runtime/markup.h"

static void say(Node& sheet, Rec what, const std::string& use, const std::string& effect) {
  sheet.at("名称").say(what[F::名称].text());
  sheet.at("用法").say(use);
  sheet.at("效果").say(effect);
}
void explain_art(Node& sheet, Rec art) {
  const bool strikes = strikes_enemies(art);
  say(sheet, art, std::string(kind_name(art)) + "　" + (strikes ? "" : "我方") + std::string(range_name(art)),
      (strikes ? "伤害 " + number_text(base_damage(art)) + "　" : "") + what_else_it_does(art));
}
void explain_thing(Node& sheet, Rec thing) { say(sheet, thing, what_it_is_for(thing), DB_EVAL(thing[F::说明].text())); }
