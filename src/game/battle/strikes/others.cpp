#include "game/battle/strikes/others.h"

#include <cmath>

#include "game/notices/notices.h"
#include "game/people/people.h"
#include "names/arts.h"
#include "runtime/random.h"

OthersStrike::OthersStrike(Fighter striker, Fighter target, Art art) : Strike(striker, target, art) {
  for (int slot = 0; slot < 4; ++slot)
    if (rec(striker.record()[art_slots[slot]]) == record) slot_ = slot;
  const int field = person::熟练度 + slot_;
  const auto level = [&] { return 逻辑整理_NPC武功等级(art.index(), striker.record()[field].number_or(0)); };
  const bool mastered = kind >= ArtKind::内功 || art == art::木人拳 || art == art::随手一击;
  working_level_ = mastered ? 10 : level();
  add_role(striker.who, field, random(1, 4));
  grown_level_ = level();
}

void OthersStrike::bare_art() {
  const bool armed = kind >= ArtKind::剑法 && kind <= ArtKind::暗器;
  damage = working_level_ * record.number(F::伤害倍数) * (armed ? 5 : 1) / 10;
}

void OthersStrike::suiting_things() {
  constexpr std::pair<Field, Field> gifts[] = {
      {F::需求道具1, F::拥有1}, {F::需求道具2, F::拥有2}, {F::需求道具3, F::拥有3}, {F::需求道具4, F::拥有4}};
  const Rec weapon = rec(record[F::装备]), breath = rec(record[F::内功]);
  for (const auto& [gift, given] : gifts) {
    if (!weapon || rec(striker.record()[gift]) != weapon || striker.record()[given].number_or(0) <= 0) continue;
    say(stronger, weapon[F::名称].text());
    percent += 100;
    break;
  }
  if (breath && get_npcskill(striker.who, breath)) {
    say(stronger, breath[F::名称].text());
    percent += 100;
  }
  if (const double more = inner_effect(striker, inner::强化); more > 0) {
    say(stronger, "内功强化");
    percent += more;
  }
  if (drawn_below(30)) {
    const double north = inner_effect(striker, inner::吸内上限), star = inner_effect(striker, inner::吸内),
                 dissolves = inner_effect(striker, inner::杀内);
    if (north > 0) say(met, "北冥"), absorbed_ = std::floor(north);
    if (star > 0) say(met, "吸星"), absorbed_ += std::floor(star);
    if (dissolves > 0) say(met, "化工"), killed_ = std::floor(dissolves);
  }
  fight_with_both_hands(200);
}

void OthersStrike::skill(const Weights& of_weapons, const Weights& of_breath) {
  const double enough = strength_for(working_level_ / 2);
  const Rec self = striker.record();
  const Weights& by = kind < ArtKind::内功 ? of_weapons : of_breath;
  percent += random(-50, 50) / 10.0 + self.number(person::搏击) * by.fist +
             self.number(person::内功) * by.power * enough + self.number(person::攻击) * by.attack;
}

void OthersStrike::tell_of_progress() const {
  if (grown_level_ > working_level_ && kind < ArtKind::内功)
    notice1("【" + striker.name() + "】" + record[F::名称].text() + "升到" + std::to_string(grown_level_) + "级");
}

std::string OthersStrike::shown_level() const { return std::to_string(kind < ArtKind::内功 ? grown_level_ : 5); }
