// What the book tells of somebody, of a thing, of an art.
#include <cmath>

#include "engine/node.h"
#include "engine/numbers.h"
#include "game/arts/arts.h"
#include "game/arts/terms.h"
#include "game/compendium/compendium.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/media/puppets.h"
#include "game/people/people.h"
#include "game/sheets/parts.h"
#include "game/sheets/sheets.h"
#include "names/fields.h"
#include "runtime/markup.h"

static void tell(Node& sheet, const char* node, const std::string& what, const std::string& value) {
  say(sheet, node, "[01]" + what + "：[02]" + value);
}

static void add_line(std::string& lines, const std::string& line) { lines += (lines.empty() ? "" : "[br]") + line; }

static std::string name_or_none(const Value& record) {
  const Rec named = rec(record);
  return named ? named[F::名称].text() : "无";
}

// ---- People

static std::string limits_of(Rec person) {
  if (!person[person::most(person::生命上限)].has()) return "";
  constexpr int shown[] = {person::生命上限, person::内力上限, person::攻击, person::内功,
                           person::搏击,     person::拆招,     person::闪躲, person::速度};
  const int later_lives = cycle() - 1;
  std::string lines;
  for (const int value : shown)
    add_line(lines,
             number_text(person.number(person::most(value)) + (value <= person::内力上限 ? 250 : 1) * later_lives));
  return lines;
}

static std::string wishes_of(Rec person) {
  constexpr std::pair<Field, Field> wishes[] = {
      {F::需求道具1, F::拥有1}, {F::需求道具2, F::拥有2}, {F::需求道具3, F::拥有3}, {F::需求道具4, F::拥有4}};
  std::string lines;
  for (const auto& [wish, given] : wishes)
    if (const Rec item = rec(person[wish]))
      add_line(lines, item[F::名称].text() + (person[given].number_or(0) > 0 ? "[03](已拥有)" : ""));
  return lines.empty() ? "无" : lines;
}

void tell_of_person(Node& sheet, Person who) {
  const Rec person = who.record();
  describe_person(sheet, who);
  const bool lives = person[F::生命].number_or(0) > 0;
  for (const char* side : {"动作", "动作1"}) {
    Node& figure = sheet.at(side).at("人");
    figure.visible = lives && (side == std::string("动作") || person[person::most(person::生命上限)].has());
    if (!figure.visible) continue;
    stand(figure, figure_of(portrait_of(who)), 1);
    figure.frame(
        figure_frame({}, side == std::string("动作") ? atelier::people::Facing::right : atelier::people::Facing::left));
    PlayAnim(figure, "prepare", true);
  }
  say(sheet, "生命值", number_text(person.number(person::生命上限)));
  say(sheet, "内力值", number_text(person.number(person::内力上限)));
  say(sheet, "属性上限", limits_of(person));
  const bool carries = person[F::拥有].number_or(0) > 0;
  say(sheet, "掉落物", carries ? name_or_none(person[F::死亡掉落道具]) : "无");
  say(sheet, "需求", wishes_of(person));
}

// ---- Things

namespace {
struct Trait {
  const char* name;
  Field field;
  bool counted = true;
};
}  // namespace
static std::string listed(Rec record, std::initializer_list<Trait> traits) {
  std::string all;
  for (const Trait& trait : traits)
    if (const double value = record[trait.field].number_or(0); value > 0)
      all += std::string(" [07]") + trait.name + (trait.counted ? " [02]" + number_text(value) : "");
  return all;
}

static std::string what_it_asks(Rec item) {
  return listed(item, {{"内力", F::内力},
                       {"拳掌", F::拳掌},
                       {"弹指", F::弹指},
                       {"御剑", F::御剑},
                       {"耍刀", F::耍刀},
                       {"舞棍", F::舞棍},
                       {"内功", F::内功},
                       {"施毒", F::施毒},
                       {"医疗", F::医疗},
                       {"暗器", F::暗器},
                       {"读书", F::读书},
                       {"自宫", F::自宫},
                       {"阴跷脉", F::阴跷脉, false},
                       {"阴维脉", F::阴维脉, false},
                       {"阳跷脉", F::阳跷脉, false},
                       {"阳维脉", F::阳维脉, false},
                       {"带脉", F::带脉, false},
                       {"冲脉", F::冲脉, false},
                       {"任脉", F::任脉, false},
                       {"督脉", F::督脉, false},
                       {"经外奇脉", F::经外奇脉, false}});
}
static std::string what_it_heals(Rec item) {
  return listed(item, {{"加修为", F::加修为},
                       {"加生命百分比", F::加生命百分比},
                       {"加内力百分比", F::加内力百分比},
                       {"加生命max", F::加生命max},
                       {"加内力max", F::加内力max},
                       {"加生命最大值", F::加生命最大值},
                       {"加内力最大值", F::加内力最大值},
                       {"解毒", F::解毒, false},
                       {"解流血", F::解流血, false},
                       {"解内伤", F::解内伤, false}});
}

void tell_of_thing(Node& sheet, Rec item) {
  const ItemKind kind = item_kind(item);
  const bool weapon = kind == ItemKind::武器 || kind == ItemKind::暗器, manual = kind == ItemKind::秘籍,
             eaten = kind == ItemKind::食物 || kind == ItemKind::药物;
  sheet.at("图片").show(item[F::图标].id());
  tell(sheet, "名称", "名称", item[F::名称].text());
  tell(sheet, "类型", "类型", std::string(kind_name(kind)));
  tell(sheet, "持有", "持有", number_text(get_item(Item::of(item))));
  tell(sheet, "武功", "练出武功", manual ? name_or_none(item[F::武功]) : "无");
  const double strength = item[F::系数].number_or(0);
  if (weapon) tell(sheet, "系数", "增强伤害", number_text(strength + 50) + "%");
  else if (kind == ItemKind::内衬) tell(sheet, "系数", "增强防御", number_text(strength) + "%");
  else say(sheet, "系数", "");
  const std::string details = manual ? what_it_asks(item) : eaten ? what_it_heals(item) : "";
  const std::string first =
      details.empty() ? "" : std::string("[0a]") + (manual ? "需求：" : "功效：") + details + "[br]";
  say(sheet, "其他", first + "[07]说明：[02]" + DB_EVAL(item[F::说明].text()));
}

// ---- Arts

static std::string what_else(Rec art) {
  if (works_by_itself(art)) return "[0a]说明：[02]" + DB_EVAL(art[F::说明一].text());
  std::string all = listed(art, {{"生命加", F::生命加},
                                 {"内力加", F::内力加},
                                 {"拳掌加", F::拳掌加},
                                 {"御剑加", F::御剑加},
                                 {"耍刀加", F::耍刀加},
                                 {"舞棍加", F::舞棍加},
                                 {"内功加", F::内功加},
                                 {"拆招加", F::拆招加},
                                 {"搏击加", F::搏击加},
                                 {"闪躲加", F::闪躲加},
                                 {"轻身加", F::轻身加}});
  if (const auto formation = formation_text(art); !formation.empty())
    all += "[0a]阵法效果：[02]" + std::string(formation);
  constexpr Field meridians[] = {F::阳维脉, F::阴维脉, F::带脉, F::任脉,    F::阳跷脉,
                                 F::阴跷脉, F::冲脉,   F::督脉, F::经外奇脉};
  std::string asks;
  for (const Field meridian : meridians)
    if (art[meridian].has()) asks += std::string(meridian.name()) + " ";
  if (!asks.empty()) all += "[br][0a]需求：[02]" + asks;
  return "[01]附加效果：[02]" + (all.empty() ? "无" : all);
}

static std::string mastery_text(Rec art) {
  if (kind_of(art) >= ArtKind::绝招) return "";
  return kind_of(art) < ArtKind::内功 ? number_text(art.number(F::满级熟练度)) : "修为点提升等级";
}

void tell_of_art(Node& sheet, Rec art) {
  constexpr double cost = 25 * 0.65;
  sheet.at("图片").show(art[F::图像].id());
  tell(sheet, "名称", "名称", art[F::名称].text());
  tell(sheet, "类别", "类别", std::string(kind_name(art)));
  tell(sheet, "范围", "范围", std::string(range_name(art)));
  tell(sheet, "气槽", "气槽", number_text(art.number(F::气槽)));
  tell(sheet, "内力", "消耗内力", number_text(has_moves(art) ? std::floor(art.number(F::消耗内力) * cost) : 0));
  tell(sheet, "伤害", "伤害", number_text(art.number(F::伤害倍数)));
  if (const std::string mastery = mastery_text(art); !mastery.empty()) tell(sheet, "熟练度", "满级熟练度", mastery);
  else tell(sheet, "熟练度", "装备即可", "无需升级");
  tell(sheet, "配合装备", "配合装备", name_or_none(art[F::装备]));
  tell(sheet, "配合内功", "配合内功", name_or_none(art[F::内功]));
  tell(sheet, "攻击效果", "攻击效果", std::string(strike_effect_name(art)));
  const std::string inner(inner_effect_name(art));
  tell(sheet, "被动效果", "被动效果",
       inner + (inner == "无" ? "" : " [0a]效果等级：[02]" + number_text(art[F::效果等级].number_or(1))));
  say(sheet, "附加效果", what_else(art));
}
