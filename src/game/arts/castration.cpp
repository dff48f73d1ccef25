// Some manuals ask for a price that can't be paid twice.
#include "engine/sound.h"
#include "game/arts/arts.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/notices/notices.h"
#include "game/party/party.h"
#include "game/people/people.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

static void show_the_deed() {
  photo0(20);
  wait_time(1000);
  photo0(21);
  play_sound(0x4902000a);
  wait_time(1000);
  photo0_off();
}

const Command<void()> 通用_自宫_1("通用_自宫_1", [] {
  constexpr std::uint32_t pale_face = 0x560800e2;
  const Rec manual = rec(hero[选中物品]);
  if (!confirmed("是否需要自宫？") || !manual) return;
  show_the_deed();
  set_point(自宫, 1);
  hero.set(F::性别, 3);
  misc.set(F::人物头像, pale_face);
  set_point(头像, pale_face);
  learn_magic(Art::of(rec(manual[F::武功])));
});

// The inventory's panel for this companion: its field and buttons wait while the question stands.
static void show_panel_controls(bool shown) {
  const Node* inventory = getUI("v_item");
  const Node* panel = inventory ? inventory->find("队伍") : nullptr;
  for (const char* control : {"输入框", "副按钮"})
    if (Node* node = panel ? panel->find(control) : nullptr) node->visible = shown;
}

const Command<void()> 通用_自宫_2("通用_自宫_2", [] {
  const Rec manual = rec(hero[选中物品]), companion = rec(party[int(misc[F::队员编号].number_or(0))]);
  if (!companion || !manual) return;
  const Person who = Person::of(companion);
  show_panel_controls(false);
  if (!confirmed("[08]需要将【[03]" + companion[F::姓名].text() + "[08]】阉割吗？")) return show_panel_controls(true);
  add_item(Item::of(manual), -1);
  show_the_deed();
  set_friend_skill(who, 4, Art::of(rec(manual[F::武功])).code, 1);
  companion.set(F::性别, 0);
  if (Node* inventory = getUI("v_item"))
    if (Node* panel = inventory->find("队伍")) panel->visible = false;
});
