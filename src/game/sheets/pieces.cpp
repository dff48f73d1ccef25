// Equipment: what a piece gives by itself and with the others of its set.
#include "engine/numbers.h"
#include "game/equipment/equipment.h"
#include "game/sheets/parts.h"
#include "game/sheets/sheets.h"
#include "runtime/markup.h"

struct Set {
  const char* pieces[3];  // head, hand, foot
  const char *two, *three;
};
constexpr Set sets[] = {{{"游俠之浩然無塵冠", "游俠之战神护腕", "游俠之御风追日"},
                         "生命+2500 内力+2500 闪避率UP 武功出招速度+1",
                         "生命+5000 内力+5000 闪避率UP 武功出招速度+3"},
                        {{"學士之獬豸忠正帽", "學士之丹石戒", "學士之皂白躍淵靴"},
                         "生命+2500 内力+2500 修炼武功速度加速，可以和奇才叠加,装备爆率+0.5%",
                         "生命+5000 内力+5000 修炼武功速度翻倍，可以和奇才叠加，升到双数级修为点额外+1,装备爆率+1%"},
                        {{"霸王之烈殺霸王盔", "霸王之玄铁戒", "霸王之烏騅踏雪靴"},
                         "生命+2500 内力+2500  伤害+15%，治疗效果+15%，命中率增加",
                         "生命+5000 内力+5000 伤害+30%，治疗效果+30%，突破上限，攻击必定命中"},
                        {{"修羅之寒殺鬼面盔", "修羅之青冥护腕", "修羅之鎮獄"},
                         "生命+2500 内力+2500  降低伤害10% 怒气增加速度UP 暴击伤害+50% 异常抵抗率UP",
                         "生命+5000 内力+5000 降低伤害20% 怒气恢复速度翻倍 暴击伤害+150% 完全免疫全部异常状态"},
                        {{"淑女之明霞紅玉簪", "淑女之海晶花戒", "淑女之寸金生蓮鞋"},
                         "生命+2500 内力+2500  出手后集气从10%开始，武功自带的【晕眩】几率减半",
                         "生命+5000 内力+5000 出手后集气从30%开始 攻击附加【晕眩】"},
                        {{"傳奇之猛虎嘯日冠", "傳奇之紫晶神戒", "傳奇之火鳳煌羽靴"},
                         "生命+2500 内力+2500  左右和斗转效果+25%",
                         "生命+5000 内力+5000 左右和斗转效果+50%，无视条件修炼武学和装备内功"}};

// 101, 201 ... are the first of their row.
constexpr std::array<std::array<const char*, 12>, 4> effects{{
    {"附加额外生命上限", "附加额外内力上限", "附加额外生命内力上限", "附加被动【回春】", "附加被动【强体】",
     "附加被动【白虎】"},
    {"附加被动【妙手】", "附加被动【破绽】", "附加被动【暴击】", "附加被动【强力】", "附加被动【万毒】",
     "附加被动【朱雀】", "附加被动【玄武】", "附加被动【通明】"},
    {"附加被动【激励】", "附加被动【强行】", "附加被动【急速】", "附加被动【青龙】"},
    {"附加被动【指心】", "附加被动【拳劲】", "附加被动【剑意】", "附加被动【刀魂】", "附加被动【奇门】",
     "附加被动【暗日】", "附加被动【激励】", "附加被动【寒气】", "附加被动【强行】", "附加被动【暴击】",
     "附加额外生命内力与被动【口才】", "附加额外生命内力与被动【武神】"},
}};

static std::string effect_text(Rec piece) {
  const int type = piece[F::类型].whole(), effect = int(piece.number(F::特效)), nth = effect % 100;
  if (type < 1 || effect / 100 != type || nth < 1 || nth > 12 || !effects[type - 1][nth - 1]) return "";
  const bool asleep = type == seal && piece[F::转换次数].number_or(0) < 2;
  return std::string("[br][07]特效[08]:") + effects[type - 1][nth - 1] +
         (asleep ? "[03](未实现，需完成对应梦幻剧情)" : "");
}

static std::string set_text(int set, Person wearer) {
  const Set& all = sets[set - 1];
  const Rec person = wearer.number > 0 ? wearer.record() : hero;
  std::string text = "[br][08]套装:";
  for (int type = 1; type < seal; ++type) {
    const bool worn = rec(person[slot_of_type(type)])[F::套装] == set;
    text += (!worn ? "[br][09]" : set == 1 ? "[br][06]" : "[br][07]") + std::string(all.pieces[type - 1]);
  }
  const int worn = 通用_取得套装(wearer, set);
  const auto bonus = [&](int pieces, const char* heading, const char* gives) {
    const bool works = worn >= pieces;
    text +=
        std::string("[br]") + (works ? "[br][07]" : "[br][09]") + heading + (works ? "[br][06]" : "[br][09]") + gives;
  };
  bonus(2, "(二件套:)", all.two);
  bonus(3, "(三件套:)", all.three);
  return text;
}

std::string what_it_does(Rec piece, Person wearer) {
  constexpr std::pair<const char*, Field> values[] = {
      {"生命", F::生命}, {"内力", F::内力}, {"拆招", F::拆招}, {"搏击", F::搏击}, {"闪躲", F::闪躲},
      {"内功", F::内功}, {"轻身", F::轻身}, {"减伤", F::减伤}, {"左右", F::左右}, {"斗转", F::斗转}};
  std::string text = "说明:[07] " + DB_EVAL(piece[F::描述].text()) + "[br][08]效果: ";
  for (const auto& [name, field] : values)
    if (const double gives = piece[field].number_or(0); gives > 0)
      text += std::string("[03]") + name + "[01] +" + number_text(gives) + " ";
  text += effect_text(piece);
  const int set = int(piece[F::套装].number_or(0));
  if (set > 0) return text + set_text(set, wearer);
  if (piece[F::类型] == seal) return text;
  return text + "[br][07]转换次数:  [01]" + number_text(piece[F::转换次数].number_or(0)) + "[br][07]装备级别:  [01]" +
         number_text(piece.number(F::级别));
}

void show_piece(Node& picture, Rec piece) {
  picture.show(piece[F::图片].id());
  picture.frame(frame_of(piece));
}

void describe_piece(Node& sheet, Rec piece, Person wearer) {
  with(sheet, "图", [&](Node& picture) { show_piece(picture, piece); });
  say(sheet, "名称", "名称:[07] " + piece[F::名称].text());
  say(sheet, "效果", what_it_does(piece, wearer));
}
