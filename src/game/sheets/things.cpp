// Things and arts.
#include <cmath>

#include "engine/numbers.h"
#include "game/arts/arts.h"
#include "game/arts/terms.h"
#include "game/items/items.h"
#include "game/sheets/parts.h"
#include "game/sheets/sheets.h"
#include "names/fields.h"
#include "runtime/markup.h"

void describe_item(Node& sheet, Rec item) {
  with(sheet, "图", [&](Node& picture) { picture.show(item[F::图标].id()); });
  say(sheet, "名称", item[F::名称].text());
  say(sheet, "类别", std::string(kind_name(item_kind(item))));
  say(sheet, "数量", number_text(item[F::数量].number_or(0)));
  say(sheet, "说明", DB_EVAL(item[F::说明].text()));
  const std::string needs = requirements(item);
  say(sheet, "要求", needs.empty() ? "" : "要求: " + needs);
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
