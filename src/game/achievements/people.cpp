#include "game/achievements/achievements.h"
#include "names/fields.h"
#include "runtime/tables.h"

// Whoever can join the hero stands by number in one list, 高朋满座. His name comes from the people of the world, and
// whether he can become the hero's bride, groom, brother or sister from his sex.

static Rec who(const Value& entry) { return Person{entry.entry()[F::编号].whole()}.record(); }

static void name_companions() {
  for (Value& entry : 高朋满座.list(F::进度列表)) entry.own_entry().set(F::名称, who(entry)[F::姓名]);
}

static void list_companions(Rec bond, bool men) {
  List all;
  for (const Value& entry : 高朋满座[F::进度列表].list())
    if ((who(entry)[F::性别] == 1) == men) all.push_back(entry);
  bond.set(F::进度列表, std::move(all));
}

const Curve people_of_achievements("o_achieve", [](Rec achievement) {
  if (achievement == 高朋满座) name_companions();
  if (achievement == 美不胜收 || achievement == 百合之好) list_companions(achievement, false);
  if (achievement == 草草收场 || achievement == 义薄云天) list_companions(achievement, true);
});
