// What a sect's perfect pupils keep for their later lives, and the art that fights by itself.
#include "game/achievements/achievements.h"
#include "game/arts/arts.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "names/arts.h"
#include "names/fields.h"
#include "runtime/screens.h"

// The two arts of a sect, in the order of its achievement's entries.
constexpr std::pair<Art, Art> signatures[] = {{{229}, {186}}, {{228}, {183}}, {{230}, {219}}, {{227}, {185}},
                                              {{231}, {221}}, {{235}, {246}}, {{234}, {220}}, {{233}, {184}},
                                              {{232}, {247}}, {{253}, {252}}};

static std::size_t sects() { return 门派宗师[F::进度列表].list().size(); }

const Command<void()> 门派完美判断("通用-门派完美判断", [] {
  const std::size_t entry = std::size_t(mastery_entry(get_school()) - 1);
  if (entry >= std::min(sects(), std::size(signatures))) return;
  const auto& [first, second] = signatures[entry];
  if (get_magic(first) > 0 && get_magic(second) > 0) 门派宗师.list(F::进度列表)[entry].own_entry().set(F::完美, true);
});

// Whoever knows the art already keeps what he has trained.
const Command<void()> 门派完美发放奖励("通用-门派完美发放奖励", [] {
  const List entries = 门派宗师[F::进度列表].list();
  for (std::size_t i = 0; i < std::min(sects(), std::size(signatures)); ++i) {
    if (!entries[i].entry()[F::完美]) continue;
    for (Art art : {signatures[i].first, signatures[i].second})
      if (get_magic(art) == 0) learnmagic(art);
    set_magic_lv(signatures[i].first, 5);
  }
});

static bool fights_by_itself(Rec art) {
  if (!art) return false;
  if (kind_of(art) == ArtKind::内功) return bool(art[F::招式]);
  return kind_of(art) != ArtKind::暗器 || rec(hero[所用暗器]);
}

bool has_art_at_hand() {
  for (int key = 1; key <= 7; ++key)
    if (fights_by_itself(rec(hotkeys[key]))) return true;
  return rec(hotkeys[8]) && hero.number(怒气) >= 100;
}

Art art_that_fights_by_itself() {
  if (const Rec ultimate = rec(hotkeys[8]); ultimate && hero.number(怒气) >= 100) {
    set_point(怒气, 0);
    return Art::of(ultimate);
  }
  const int preferred = int(misc[F::自动技能序号].number_or(0));
  if (preferred >= 1 && preferred <= 7 && fights_by_itself(rec(hotkeys[preferred])))
    return Art::of(rec(hotkeys[preferred]));
  for (int key = 7; key >= 1; --key)
    if (fights_by_itself(rec(hotkeys[key]))) return Art::of(rec(hotkeys[key]));
  return art::随手一击;
}
const Command<Value()> 通用_选择自动攻击武功("通用_选择自动攻击武功", []() -> Value {
  return getUI("v_battle") ? Value(art_that_fights_by_itself().index()) : Value();
});
