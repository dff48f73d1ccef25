// Who comes along: up to four of the companions, remembered from battle to battle.
#include <algorithm>

#include "engine/node.h"
#include "engine/sound.h"
#include "engine/widgets/bar.h"
#include "engine/widgets/button.h"
#include "game/battle/modes.h"
#include "game/battle/stands.h"
#include "game/media/puppets.h"
#include "game/moment/piece.h"
#include "game/notices/notices.h"
#include "game/party/party.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

constexpr std::size_t most = 4;

class PartyPicker : public Component {
  static Person companion(int slot) { return party[slot].has() ? Person::of(rec(party[slot])) : Person{}; }
  static Value& chosen(std::size_t place) { return misc.list(F::默认队伍)[place]; }
  static std::size_t place_of(Person who) {
    const List& team = misc[F::默认队伍].list();
    return std::size_t(std::ranges::find(team, Value(who.number)) - team.begin());
  }

  void start() override {
    if (!misc[F::默认队伍].has()) misc.set(F::默认队伍, List(most, 0));
    for (std::size_t place = 0; place < most; ++place)
      if (!in_team(Person{chosen(place).whole()})) chosen(place) = 0;
    for (int slot = 1; slot <= most_companions; ++slot) {
      Node& name = node().at(std::to_string(slot));
      name.visible = companion(slot).number > 0;
      if (!name.visible) continue;
      const Fighter who{companion(slot)};
      name.as<Button>().label("   " + who.name());
      name.at("血条").as<Bar>().show(who.life(), who.most_life());
    }
    refresh();
    // Who fights by himself takes those whom he took last. Whoever has taken nobody yet is asked: he might climb the
    // summit alone otherwise, with his friends looking on.
    if (misc[F::自动战斗].number_or(0) == 1 && misc[F::默认队伍].list() != List(most, 0)) set_out();
  }

  void refresh() {
    for (int slot = 1; slot <= most_companions; ++slot) {
      const bool comes = companion(slot).number > 0 && place_of(companion(slot)) < most;
      Node& name = node().at(std::to_string(slot));
      name.as<Button>().choose(comes);
      name.at("是").visible = comes;
      name.at("否").visible = !comes;
    }
    for (std::size_t place = 0; place < most; ++place) {
      const Person who{chosen(place).whole()};
      Node& figure = node().at(name_of_place(int(place) + first_companion));
      figure.visible = who.number > 0;
      node().at("名" + std::to_string(place + 2)).say(who.number > 0 ? Fighter{who}.name() : "[09]此处无人");
      if (who.number == 0) continue;
      stand(figure, figure_of(portrait_of({who})), 0.84);
      PlayAnim(figure, "prepare", true, 800 * double(place));
    }
  }

  void click(Node& target) override {
    if (target.name == "确定") return set_out();
    const Person who = target.data > 0 ? companion(target.data) : Person{};
    if (who.number == 0) return;
    play_sound(click_sound);
    const std::size_t place = place_of(who), free = place_of({});
    if (place < most) chosen(place) = 0;
    else if (free < most) chosen(free) = who.number;
    else notice("最多只能选取4名队友");
    refresh();
  }

  void set_out() {
    set_team(chosen(0).whole(), chosen(1).whole(), chosen(2).whole(), chosen(3).whole());
    trig_event("选择队友结束");
  }
};
const ComponentType<PartyPicker> c_select{"c_select"};

const Command<void()> select_companions("select", [] { in_one_piece([] { ask_screen("v_select", "选择队友结束"); }); });
