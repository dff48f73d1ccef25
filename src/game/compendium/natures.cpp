// Whoever turns the pages of this book may change who stands on them.
#include <algorithm>

#include "engine/sound.h"
#include "game/compendium/compendium.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/notices/notices.h"
#include "game/people/people.h"
#include "names/fields.h"
#include "names/items.h"
#include "runtime/tables.h"

constexpr int values[] = {person::生命上限, person::内力上限, person::拆招, person::搏击,
                          person::闪躲,     person::内功,     person::攻击, person::速度};
static bool is_a_pool(int value) { return value <= person::内力上限; }

// How far he can be brought. Who knows no bounds has wide ones here.
static double best(Rec person, int value) {
  const int later_lives = cycle() - 1;
  const Value own = person[person::most(value)];
  if (person[person::most(person::生命上限)].has())
    return own.number_or(0) + (is_a_pool(value) ? 250 : 1) * later_lives;
  if (is_a_pool(value)) return own.has() ? 50'000 : 9'999'999;
  return own.has() ? 500 : 999;
}

void strengthen(Person who) {
  const Rec person = who.record();
  const double of_a_pool = person[person::most(person::生命上限)].has() ? 1000 : 2000;
  for (const int value : values) {
    const double now = person.number(value), wished = now + (is_a_pool(value) ? of_a_pool : 10);
    person.set(value, std::max(now, std::min(wished, best(person, value))));
  }
  restore(who);
  play_sound(sound::done);
}

void weaken(Person who) {
  const Rec person = who.record();
  for (const int value : values)
    person.set(value, std::max(1.0, person.number(value) - (is_a_pool(value) ? 1000 : 10)));
  restore(who);
  play_sound(sound::done);
}

static void put_back(Person who) {
  const Rec kept{0x10230000u + std::uint32_t(who.number)};
  for (const int value : values) who.record().set(value, kept[value]);
  restore(who);
}
void restore_nature(Person who) {
  put_back(who);
  play_sound(sound::done);
}
void restore_all_natures() {
  for (const Rec person : table("o_role")) put_back(Person::of(person));
  play_sound(sound::done);
}

void disguise_as(Person who) {
  if (get_item(item::人皮面具) == 0) return;
  add_item(item::人皮面具, -1);
  play_sound(click_sound);
  notice1("已经易容成功");
  set_point(头像, portrait_of(who));
}
void take_off_the_mask() {
  notice1("已经做回自己");
  set_point(头像, misc[F::人物头像]);
}
