#include "game/arts/arts.h"

#include <algorithm>
#include <cmath>

#include "engine/sound.h"
#include "game/arts/terms.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/notices/notices.h"
#include "names/fields.h"

ArtKind kind_of(Rec art) { return ArtKind(art[F::类别].whole()); }

const Command<int(Art)> get_magic("get_magic", [](Art art) { return int(art.record()[F::等级].number_or(0)); });
const Command<double(Art)> get_magicexp("get_magicexp",
                                        [](Art art) { return art.record()[F::当前熟练度].number_or(0); });
const Command<void(Art, double)> set_magicexp("set_magicexp",
                                              [](Art art, double n) { art.record().set(F::当前熟练度, n); });
const Command<void(Art, double)> add_magicexp("add_magicexp",
                                              [](Art art, double n) { set_magicexp(art, get_magicexp(art) + n); });
const Command<int(Art)> get_magic_lv("get_magic_lv",
                                     [](Art art) { return int(art.record()[F::修为等级].number_or(0)); });
const Command<void(Art, int)> set_magic_lv("set_magic_lv",
                                           [](Art art, int level) { art.record().set(F::修为等级, level); });

const Command<void(Art)> set_magic("set_magic", [](Art art) {
  if (!art.record().exists()) return;
  art.record().set(F::等级, 1);
  set_magicexp(art, 1);
  set_magic_lv(art, 1);
});

static void learn(Art art, const Command<void(std::string)>& tell) {
  if (!art.record().exists()) return;
  set_magic(art);
  play_sound(sound::success);
  const std::string& name = art.record()[F::名称].text();
  const bool scatters = name == "北冥神功";
  if (scatters) add_point(基础内力, 1 - hero.number(基础内力));
  take_up(art.record());
  tell((scatters ? "散去内力领悟" : "恭喜领悟") + name);
}
const Command<void(Art)> learnmagic("learnmagic", [](Art art) { learn(art, notice1); });
const Command<void(Art)> learn_magic("learn_magic", [](Art art) { learn(art, notice); });

// ---- Levels

// Of 450 parts of mastery, so many make level 2, 3 ... 10.
constexpr int steps[] = {10, 30, 60, 100, 150, 210, 280, 360, 450};

// The hero reaches a level at its threshold, others once they are past it.
template <typename Reached>
static int level_reached(Rec art, double proficiency, Reached reached) {
  int level = 1;
  for (int step : steps) level += reached(450 * proficiency, step * art.number(F::满级熟练度));
  return level;
}

double threshold(Rec art, int level) {
  return level < 2 ? 0 : steps[std::min(level, 10) - 2] * art.number(F::满级熟练度) / 450;
}
double next_threshold(Rec art) {
  const int level = int(art.number(F::等级));
  return level == 0 ? 0 : std::floor(threshold(art, level + 1) + 0.5);
}

static void set_level(Rec art) {
  const double proficiency = art[F::当前熟练度].number_or(0);
  if (proficiency > 0) art.set(F::等级, level_reached(art, proficiency, std::greater_equal()));
}
const Command<void(int)> 逻辑读取_武功等级("逻辑读取-武功等级", [](int index) { set_level(Art::at(index).record()); });
const Command<void()> 逻辑整理_武功等级("逻辑整理-武功等级", [] {
  for (const Rec art : table("o_skill")) set_level(art);
});
const Command<int(int, double)> 逻辑整理_NPC武功等级("逻辑整理-NPC武功等级", [](int index, double proficiency) {
  const Rec art = Art::at(index).record();
  return art.exists() ? level_reached(art, proficiency, std::greater()) : 10;
});

// ---- Graduation

const Command<void()> 出师_增加被动("出师-增加被动", [] {
  constexpr int traits[] = {0, 21, 2, 3, 15, 6, 20, 19, 16, 17, 18, 36};
  constexpr int foresight = 9;
  const Sect sect = get_school();
  if (sect <= Sect::无门派 || sect > Sect::峨嵋) return;
  const bool foresees = sect == Sect::华山 && hero[师承] == "岳不群";
  const int trait = foresees ? foresight : traits[int(sect)];
  set_point(门派被动, trait);
  notice1("领悟【" + std::string(trait_name(trait)) + "】");
});

const Command<void()> 指令_重铸("指令_重铸", [] {
  double spent = 0, opened = 0;
  for (const Rec art : table("o_skill")) {
    if (kind_of(art) != ArtKind::内功 && kind_of(art) != ArtKind::轻功) continue;
    spent += art[F::修为等级].number_or(0);
    art.set(F::修为等级, 0);
  }
  for (const Rec meridian : table("o_jm")) {
    opened += meridian.number(F::打通数量);
    meridian.set(F::打通数量, 0);
    meridian.set(F::是否打通, false);
    hero.set(阳维脉 + int(meridian.id & 0xffff) - 1, 0);
  }
  for (int key : {7, 8}) hotkeys.set(key, Value());
  for (int slot : {所用内功, 所用轻功}) hero.set(slot, Value());
  if (spent + opened > 0) {
    add_point(修为点, spent + opened);
    add_point(内功, -opened);
  }
  指令_存储属性();
});
