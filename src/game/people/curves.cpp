// What people's records leave open once data/tables/curves/o_role.json has told their worth.
#include <cmath>

#include "game/arts/terms.h"
#include "game/people/people.h"
#include "names/fields.h"
#include "runtime/world.h"

// A bandit is like all bandits, in everything that he has no word of his own for.
static void take_after(Rec who, Rec model) {
  for (const Field field : world.table("o_role")->fields)
    if (!who[field].has()) who.set(field, model[field]);
}

// Each art is as far as the person who uses it.
static void practise(Rec who) {
  for (int slot = 0; slot < 4; ++slot) {
    const Rec art = rec(who[art_slots[slot]]);
    who.set(person::熟练度 + slot, art.exists() ? std::floor(threshold(art, int(who.number(F::功力)))) + 1 : 0);
  }
}

const Curve people("o_role", [](Rec who) {
  if (const Rec model = looks_of(Person::of(who)).record(); model != who) take_after(who, model);
  practise(who);
  who.set(F::生命, who[person::生命上限]);
  who.set(F::内力, who[person::内力上限]);
});
