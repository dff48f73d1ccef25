// A new hero, and the world that he comes into.
#include "game/creation/quiz.h"
#include "game/hero/hero.h"
#include "game/people/people.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"
#include "tests/world.h"

namespace {

class Creation : public WorldTest {
 protected:
  void TearDown() override {
    clear_programs();
    stage.clear();
  }
};

TEST_F(Creation, ASecondClickOnConfirmChangesNothing) {
  Node& screen = addUI("v_addpoint");
  screen.component()->click(screen.at("确定"));
  const std::string confirmed = pack_records();
  EXPECT_EQ(hero.number(力道) + hero.number(根骨) + hero.number(悟性) + hero.number(灵敏) + hero.number(福缘), 140);
  screen.component()->click(screen.at("确定"));
  screen.component()->click(screen.at("重选"));
  EXPECT_EQ(pack_records(), confirmed);
}

// In later lives people are stronger: in doubles, in the order written, so that 45 becomes 62 and not 63.
struct Growth {
  int cycle, field;
  double before, after;
  bool companion = false;
};
TEST_F(Creation, PeopleGrowWithTheHerosLives) {
  const Spied questions{"menu", 1}, remarks{"talk"};
  constexpr Person who{1};
  for (const Growth& g :
       {Growth{3, person::生命上限, 45, 62}, Growth{3, person::内力上限, 1000, 1400}, Growth{3, person::攻击, 10, 11},
        Growth{3, person::速度, 10, 14}, Growth{4, person::拆招, 10, 14}, Growth{7, person::内功, 995, 999},
        Growth{1, person::闪躲, 10, 11}, Growth{9, person::生命上限, 7999999, 9990000},
        Growth{9, person::生命上限, 8000000, 8000000}, Growth{3, person::生命上限, 45, 295, true},
        Growth{3, person::攻击, 10, 12, true}, Growth{3, person::攻击, 600, 500, true},
        Growth{3, person::速度, 10, 10, true}}) {
    reset_records();
    hero.set(存档位置, 1);
    hero.set(周目, g.cycle);
    who.record().set(person::生命上限, 100);
    who.record().set(person::most(person::生命上限), g.companion ? Value(5000) : Value());
    who.record().set(g.field, g.before);
    choose_world();
    EXPECT_EQ(who.record().number(g.field), g.after) << "field " << g.field << " from " << g.before << " in life "
                                                     << g.cycle << (g.companion ? ", a companion" : "");
  }
}

}  // namespace
