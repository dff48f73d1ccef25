// 越女剑: rain on a grave without a name.
#include "game/saves/saves.h"
#include "game/storylines/book.h"
#include "names/arts.h"
#include "names/fields.h"

static void grave() {
  constexpr int rain = 107;
  scene("无名冢", rain, 57);
  say(阿青_419, "   你站着别动。你站在那里，他就淋不着了。");
  say(我, "   他是谁？怎么没有碑？");
  say(阿青_419, "   我不会写。她也不会。");
  say(我, "   她？");
  say(阿青_419, "   竹子后头那个，也是我。她不走，我就走不了。羊在山下叫了好多年。");
  if (!fight(
          {.enemies = {阿青}, .difficulty = 666, .background = rain, .mode = Mode::with_companions, .may_flee = true}))
    return say(阿青_419, "   她说再守一天。她天天这样说。");
  say(阿青_419, "   她松手了。……你听，还有一只在叫。");
  comes_along(阿青_419);
  teach_once(art::越女剑法);
  wake(Ending::perfect);
  misc.set(F::梦幻完成, 1);
  通用_存档(hero[存档位置].whole());
}

static constexpr Chapter chapters[] = {{grave, Needs::room}};
SCENE("天书_越女剑") { dream({15, 我, chapters}); }
