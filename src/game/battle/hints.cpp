#include "game/battle/hints.h"

#include "engine/node.h"
#include "engine/numbers.h"
#include "game/arts/terms.h"
#include "game/sheets/sheets.h"
#include "names/fields.h"
#include "runtime/markup.h"

static bool strikes(Rec art) { return has_moves(art) && art.number(F::范围) >= 2; }

// Screens list what an art does when it is chosen as "加血(主动技能)".
static std::string effect_of(Rec art) {
  const std::string_view inner = inner_effect_name(art), strike = strike_effect_name(art), none = "无";
  std::string text = strikes(art) ? "伤害 " + number_text(base_damage(art)) : "";
  if (!strikes(art) && inner != none) text = inner.substr(0, inner.find('('));
  if (strike != none) text += "　附带" + std::string(strike);
  return text;
}

static std::string help_of(Rec thing) {
  std::string text;
  for (const auto& [field, word] : {std::pair{F::加生命百分比, "生命"}, {F::加内力百分比, "内力"}})
    if (const double percent = thing[field].number_or(0); percent > 0)
      text += std::string(word) + " +" + number_text(percent) + "%　";
  for (const auto& [field, word] : {std::pair{F::解毒, "解毒"}, {F::解流血, "止血"}, {F::解内伤, "治内伤"}})
    if (thing[field].number_or(0) > 0) text += std::string(word) + "　";
  return text;
}

static void say(Node& sheet, Rec what, const std::string& use, const std::string& effect) {
  sheet.at("名称").say(what[F::名称].text());
  sheet.at("用法").say(use);
  sheet.at("效果").say(effect);
}
void explain_art(Node& sheet, Rec art) {
  say(sheet, art, std::string(kind_name(art)) + "　" + (strikes(art) ? "" : "我方") + std::string(range_name(art)),
      effect_of(art));
}
void explain_thing(Node& sheet, Rec thing) { say(sheet, thing, help_of(thing), DB_EVAL(thing[F::说明].text())); }
