#include "game/arts/terms.h"

#include <algorithm>

#include "names/fields.h"

constexpr std::string_view kinds[] = {"指法", "拳法", "剑法", "刀法", "奇门", "暗器", "内功", "轻功", "绝招", "阵法"};
constexpr std::string_view ranges[] = {"自身", "全体", "单体", "横排", "纵列", "群体"};
constexpr std::string_view strike_effects[] = {"无",   "中毒", "麻痹", "晕眩", "内伤", "受伤", "迟缓", "中毒受伤",
                                               "致盲", "混乱", "斩杀", "剧毒", "绝杀", "通明", "九破", "强伤"};
constexpr std::string_view inner_effects[] = {
    "无",       "加血(主动技能)", "杀内", "吸内(上限)", "减伤",
    "闪避",     "复活(主动技能)", "强化", "免疫中毒",   "回气",
    "回血",     "回内",           "吸内", "反伤",       "免疫封穴",
    "免疫内伤", "御风(主动技能)", "纯阳", "武穆",       "回血清异常(主动技能)"};
constexpr std::pair<std::string_view, std::string_view> formations[] = {
    {"真武七截阵", "每名存活队友降低敌人内功防御5%"},
    {"金刚伏魔阵", "每名存活队友增加慈悲效果10%"},
    {"五岳剑阵", "每名存活队友增加剑法伤害5%"},
    {"天罡北斗七星阵", "每名存活队友增加内功回复效果1%"},
    {"玉女剑阵", "有存活队友情况下或者会左右互搏玉女素心剑法增加破防效果"},
    {"五行八卦阵", "每名存活队友增加10%控制几率"},
    {"打狗阵", "全队友存活时任何单体攻击变为攻击群体"},
    {"逍遥毒仙阵", "中毒效果变为剧毒效果，根据存活队友人数增加中毒时序"},
    {"万灵血阵", "每名存活队友增加主角5%的舔血吸血效果"},
    {"逍遥御仙阵", "每名存活队友增加逍遥御风的持续时间"},
    {"峨嵋诛仙阵", "每名存活队友增加灭绝特效的触发几率和持续时间"},
};

template <std::size_t N>
static std::string_view word(const std::string_view (&words)[N], Rec art, Field field) {
  const auto code = std::size_t(art.number(field));
  return words[code < N ? code : 0];
}

bool works_by_itself(Rec art) {
  constexpr Art passive[] = {{152}, {190}, {241}};
  return std::find(std::begin(passive), std::end(passive), Art::of(art)) != std::end(passive);
}
bool has_moves(Rec art) { return kind_of(art) < ArtKind::内功 || art[F::招式]; }

std::string_view kind_name(Rec art) { return works_by_itself(art) ? "被动技能" : word(kinds, art, F::类别); }
std::string_view range_name(Rec art) { return word(ranges, art, F::范围); }
std::string_view strike_effect_name(Rec art) {
  return has_moves(art) ? word(strike_effects, art, F::附加效果) : strike_effects[0];
}
std::string_view inner_effect_name(Rec art) { return word(inner_effects, art, F::内功轻功效果); }
std::string_view formation_text(Rec art) {
  if (kind_of(art) != ArtKind::阵法) return "";
  for (const auto& [name, text] : formations)
    if (art[F::名称].text() == name) return text;
  return "";
}

int shown_level(Rec art, double proficiency) {
  if (kind_of(art) >= ArtKind::内功) return 5;
  return proficiency > 0 ? 逻辑整理_NPC武功等级(Art::of(art).index(), proficiency) : 0;
}
