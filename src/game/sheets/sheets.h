#pragma once
#include <string>
#include <utility>

#include "game/codes.h"
#include "game/people/fields.h"

class Node;

// What screens tell of a thing, an art, a piece of equipment and a person. A sheet is any node of a screen; under the
// names below it holds as much as that screen wants to tell.

// 图 名称 类别 数量 说明 要求 功效
void describe_item(Node& sheet, Rec item);
// "剑法伤害 420%", "生命 +60%　止血　"
std::string what_it_is_for(Rec thing);

// 图 名称 类别 等级 级 经验 伤害 说明 功效: an art as the hero knows it
void describe_art(Node& sheet, Rec art);
bool strikes_enemies(Rec art);
// "附带中毒", "回血", or what a formation does
std::string what_else_it_does(Rec art);
double base_damage(Rec art);
// "生命+30 内功+6 ": what an inner or light art adds to its owner at his level
std::string what_it_gives(Rec art);

// 图 名称 效果: with what this person wears of its set, 0 for the hero
void describe_piece(Node& sheet, Rec piece, Person wearer = {});
std::string what_it_does(Rec piece, Person wearer = {});
// A piece's picture, framed by its quality.
void show_piece(Node& picture, Rec piece);

// 头像 姓名 好感度 经验 生命 内力 攻击 内功 搏击 拆招 闪躲 速度 被动 武功: anybody but the hero
void describe_person(Node& sheet, Person);
inline constexpr std::pair<const char*, int> fighting_values[] = {{"拆招", person::拆招}, {"搏击", person::搏击},
                                                                  {"闪躲", person::闪躲}, {"内功", person::内功},
                                                                  {"攻击", person::攻击}, {"速度", person::速度}};
// The names of what stands in 被动一 and the following slots, on the nodes 1, 2, 3 ...; false if there are none
bool name_traits(Node& names, Rec person);
// 文本: what the trait in that slot does, 1 for the first
void explain_trait(Node& box, Rec person, int slot);
