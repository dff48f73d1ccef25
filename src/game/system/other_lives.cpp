// The two ways to begin anew: the strength spent on arts and meridians, or the whole life.
#include "engine/sound.h"
#include "game/arts/arts.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/saves/saves.h"
#include "game/system/menu.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

// He is what he is for good.
static bool is_made_of_steel() { return full_name() == "百炼化青锋"; }
constexpr int nightmare = 4;

bool may_reforge() { return !getUI("v_title") && cycle() > 1 && difficulty() < nightmare; }

bool reforge() {
  constexpr int every = 20;
  if (is_made_of_steel() || difficulty() >= nightmare) return notice1("此存档不可以重铸"), false;
  if (hero[等级].whole() % every != 0) return notice1("等级不够"), false;
  指令_重铸();
  play_sound(sound::done);
  notice1("重铸成功");
  return true;
}

struct Rebirth {
  const char* name;
  bool forgets_lives, survival, forgets_achievements;
};
constexpr Rebirth rebirths[] = {{"清除周目", true, true, false},
                                {"清除周目二", true, false, false},
                                {"清除成就", false, false, true},
                                {"都不清除", false, false, false}};

static void prepare(const Rebirth& wish) {
  misc.set(F::清除周目, int(wish.forgets_lives));
  if (wish.forgets_achievements) misc.set(F::清除成就, 1);
  if (!wish.forgets_lives) return;
  if (cycle() > 1) hero.set(周目, 2);
  misc.set(F::死亡次数, 0);
  misc.set(F::生存, int(wish.survival));
}

void begin_another_life(const std::string& option) {
  constexpr double grown = 50;
  for (const Rebirth& wish : rebirths) {
    if (option != wish.name) continue;
    const bool leaves_nothing = !wish.forgets_lives && !wish.forgets_achievements;
    if (is_made_of_steel()) return notice1("此特殊人物不可以重生");
    if (hero.number(等级) < grown || (wish.forgets_achievements && difficulty() >= nightmare))
      return notice1(leaves_nothing ? "等级不够50无法重生！" : "需要等级达到50且非噩梦难度才可以重生！");
    return ask_first("这一世就到这里，从头活过么？", [wish] {
      // Until the new life's first morning he may change his mind.
      if (const std::string why = save_on_leaving(); !why.empty()) return notice1("自动记录写不下：" + why);
      removeUI("v_system");
      prepare(wish);
      leave_autosave_alone();
      trig_event("重生");
    });
  }
}
