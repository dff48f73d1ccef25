// What the hero does with the arts that fighting doesn't train.
#include "engine/sound.h"
#include "game/arts/arts.h"
#include "game/arts/terms.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/notices/notices.h"
#include "names/fields.h"

constexpr int inner_key = 7, ultimate_key = 8, formation_key = 15;

void cultivate(Rec art) {
  constexpr int highest = 5;
  const int level = get_magic_lv(Art::of(art));
  const auto refuse = [](const char* why) {
    play_sound(click_sound);
    notice(why);
  };
  if (kind_of(art) == ArtKind::阵法) return notice("阵法已经登峰造极！");
  if (kind_of(art) == ArtKind::绝招) return notice("绝招无需升级！");
  if (level >= highest) return refuse("已经登峰造极");
  if (hero.number(修为点) < 1) return refuse("修为点不够");
  if (level < 1 && !can_equip()) return refuse("条件不够");
  play_sound(sound::success);
  set_magic_lv(Art::of(art), level + 1);
  add_point(修为点, -1);
  notice("修为提升");
}

void make_ready(Rec art) {
  const ArtKind kind = kind_of(art);
  if (kind == ArtKind::绝招) return hotkeys.set(ultimate_key, art);
  if (kind == ArtKind::阵法) return hotkeys.set(formation_key, art);
  if (kind < ArtKind::内功 || works_by_itself(art)) return;
  if (get_magic_lv(Art::of(art)) < 1) return notice("修为等级不够装备");
  hotkeys.set(inner_key, art[F::招式] ? Value(art) : Value());
  hero.set(kind == ArtKind::内功 ? 所用内功 : 所用轻功, art);
}

// The key of inner arts follows whichever was put on last, so that an art that is worn may still want it back.
bool is_ready(Rec art) {
  const ArtKind kind = kind_of(art);
  if (kind == ArtKind::绝招) return rec(hotkeys[ultimate_key]) == art;
  if (kind == ArtKind::阵法) return rec(hotkeys[formation_key]) == art;
  return rec(hero[kind == ArtKind::内功 ? 所用内功 : 所用轻功]) == art &&
         (!art[F::招式] || rec(hotkeys[inner_key]) == art);
}

void miss_weapon(Rec art) {
  constexpr const char* weapons[] = {"剑", "刀", "奇门兵器"};
  const int type = int(kind_of(art)) - int(ArtKind::剑法);
  const Rec held = rec(hero[武器]);
  constexpr int at_home_with_all = 90;
  if (type < 0 || type > 2 || (held && (held[F::类型] == type + 1 || hero.number(御剑 + type) > at_home_with_all)))
    return;
  notice_once("手里没有" + std::string(weapons[type]) + "，" + std::string(kind_name(art)) + "使不出力。物品里佩一把");
}

// Strokes lie under the first free key, and whoever wears no inner or light art wears this one.
void take_up(Rec art) {
  constexpr int first_key = 1, last_key = 6;
  const ArtKind kind = kind_of(art);
  if (kind == ArtKind::内功 || kind == ArtKind::轻功) {
    if (!rec(hero[kind == ArtKind::内功 ? 所用内功 : 所用轻功])) make_ready(art);
    return 指令_存储属性();
  }
  if (kind > ArtKind::轻功) return;
  int free = 0;
  for (int key = last_key; key >= first_key; --key) {
    const Rec held = rec(hotkeys[key]);
    if (held == art) return;
    if (!held) free = key;
  }
  if (free) hotkeys.set(free, art);
}
