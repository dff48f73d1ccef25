// Things and arts.
#include <cmath>
#include <tuple>

#include "engine/numbers.h"
#include "game/arts/arts.h"
#include "game/arts/terms.h"
#include "game/items/items.h"
#include "game/sheets/parts.h"
#include "game/sheets/sheets.h"
#include "names/fields.h"
#include "names/items.h"
#include "runtime/markup.h"

// A weapon strengthens the strokes of its own kind, the foreign gun what is thrown beside it.
static std::string strength_of(Rec thing) {
  constexpr const char* strokes[] = {"", "剑法", "刀法", "奇门"};
  const double strength = thing[F::系数].number_or(0);
  const std::string stronger = "伤害 " + number_text(strength + 50) + "%";
  if (thing == item::西洋火铳.record()) return "暗器伤害 120%";
  switch (item_kind(thing)) {
    case ItemKind::武器:
      return strokes[thing[F::类型].whole()] + stronger;
    case ItemKind::暗器:
      return "暗器" + stronger;
    case ItemKind::内衬:
      return "减免伤害 " + number_text(strength - 100) + "%";
    default:
      return "";
  }
}

std::string what_it_is_for(Rec thing) {
  constexpr std::tuple<const char*, Field, const char*> gains[] = {{"生命", F::加生命百分比, "%"},
                                                                   {"内力", F::加内力百分比, "%"},
                                                                   {"生命上限", F::加生命最大值, ""},
                                                                   {"内力上限", F::加内力最大值, ""},
                                                                   {"修为点", F::加修为, ""}};
  constexpr std::pair<const char*, Field> cures[] = {{"解毒", F::解毒}, {"止血", F::解流血}, {"治内伤", F::解内伤}};
  std::string text = strength_of(thing);
  for (const auto& [name, field, unit] : gains)
    if (const double gain = thing[field].number_or(0); gain > 0)
      text += std::string(name) + " +" + number_text(gain) + unit + "　";
  for (const auto& [name, field] : cures)
    if (thing[field].number_or(0) > 0) text += std::string(name) + "　";
  return text;
}

void describe_item(Node& sheet, Rec item) {
  with(sheet, "图", [&](Node& picture) { picture.show(item[F::图标].id()); });
  say(sheet, "名称", item[F::名称].text());
  say(sheet, "类别", std::string(kind_name(item_kind(item))));
  say(sheet, "数量", number_text(item[F::数量].number_or(0)));
  say(sheet, "说明", DB_EVAL(item[F::说明].text()));
  const std::string needs = requirements(item);
  say(sheet, "要求", needs.empty() ? "" : "要求: " + needs);
  say(sheet, "功效", what_it_is_for(item));
}

// Fists and weapons grow with practice, all others with cultivation.
static bool is_practised(Rec art) { return kind_of(art) < ArtKind::内功; }

double base_damage(Rec art) {
  if (is_practised(art)) return std::floor(art[F::等级].number_or(0) * art.number(F::伤害倍数) / 10);
  return has_moves(art) ? std::floor(art[F::修为等级].number_or(0) * art.number(F::伤害倍数) / 5) : 0;
}

static std::string level_text(Rec art) {
  if (kind_of(art) >= ArtKind::绝招) return "极";
  return number_text(art[is_practised(art) ? F::等级 : F::修为等级].number_or(0));
}
static std::string practice_text(Rec art) {
  const double so_far = art[F::当前熟练度].number_or(0);
  return (so_far > art.number(F::满级熟练度) ? "__" : number_text(so_far)) + "/" + number_text(next_threshold(art));
}

bool strikes_enemies(Rec art) { return has_moves(art) && art.number(F::范围) >= 2; }

// Screens list what an art does when it is chosen as "加血(主动技能)".
std::string what_else_it_does(Rec art) {
  constexpr std::string_view none = "无";
  const std::string_view inner = inner_effect_name(art), strike = strike_effect_name(art);
  std::string text(formation_text(art));
  if (!strikes_enemies(art) && inner != none) text += inner.substr(0, inner.find('('));
  if (strike != none) text += "附带" + std::string(strike);
  return text;
}

void describe_art(Node& sheet, Rec art) {
  with(sheet, "图", [&](Node& picture) { picture.show(art[F::图像].id()); });
  say(sheet, "名称", art[F::名称].text());
  say(sheet, "类别", std::string(kind_name(art)));
  say(sheet, "等级", level_text(art));
  with(sheet, "级", [&](Node& unit) { unit.visible = kind_of(art) < ArtKind::绝招; });
  with(sheet, "经验", [&](Node& practice) { practice.visible = is_practised(art); });
  say(sheet, "经验", practice_text(art));
  say(sheet, "伤害", number_text(base_damage(art)));
  say(sheet, "说明", "  " + DB_EVAL(art[F::说明一].text()));
  say(sheet, "功效", (has_moves(art) ? std::string(range_name(art)) + "　" : "") + what_else_it_does(art));
}

std::string what_it_gives(Rec art) {
  constexpr std::pair<const char*, Field> gains[] = {{"生命", F::生命加}, {"内力", F::内力加}, {"内功", F::内功加},
                                                     {"闪躲", F::闪躲加}, {"轻身", F::轻身加}, {"拆招", F::拆招加},
                                                     {"搏击", F::搏击加}};
  std::string text;
  for (const auto& [name, field] : gains)
    if (const double gain = art[field].number_or(0); gain > 0)
      text += std::string(name) + "+" + number_text(art[F::修为等级].number_or(0) * gain) + " ";
  return text;
}
