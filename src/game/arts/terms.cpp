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
    {"真武七截阵", "有被动【真武】时，每名存活队友再破敌人内功防御10%"},
    {"金刚伏魔阵", "队中有【慈悲】时，每名存活队友再减25%伤害基值"},
    {"五岳剑阵", "每名存活队友增加剑法伤害5%"},
    {"天罡北斗七星阵", "每名存活队友使内功的回血、回内高一级"},
    {"玉女剑阵", "两名队友存活，或会左右互搏且悟性不过五十，玉女素心剑法便破防"},
    {"五行八卦阵", "每名存活队友增加10%控制几率"},
    {"打狗阵", "四名队友都在时，打一个、一排、一列的武功打全体"},
    {"逍遥毒仙阵", "四名队友都在时中毒变剧毒，每名存活队友延长中毒"},
    {"万灵血阵", "有被动【舔血】时，每名存活队友多吸5%的血"},
    {"逍遥御仙阵", "每名存活队友增加逍遥御风的持续时间"},
    {"峨嵋诛仙阵", "有被动【灭绝】时，每名存活队友使它长两成，却少见一成"},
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
