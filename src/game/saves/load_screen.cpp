// Loading a slot. A cleared game begins the next life instead, with what it has left; one that a death has ended begins
// again as it began.
#include "engine/sound.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/saves/inheritance.h"
#include "game/saves/saves.h"
#include "game/saves/slot_panels.h"
#include "game/saves/snapshot.h"
#include "game/saves/summary.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

static void inherit(int slot, int next_cycle, const Summary& ended, const Saved& left) {
  const bool keep_achievements = misc[F::清除成就] != 1;
  left.install();
  hero.set(周目, next_cycle);
  misc.set(F::生存, int(ended.only_life));
  misc.set(F::死亡次数, ended.only_life ? ended.count : 0);
  Inheritance inheritance;
  inheritance.take(通用_记录继承装备(0));
  inheritance.take({F::随机库, F::随机序号, F::新年礼包, F::一鸣惊人完成, F::获取剑神, F::生存, F::死亡次数});
  begin_anew();
  inheritance.give_keys();
  misc.set(F::出师, Value());
  if (keep_achievements) left.install({"o_achieve", "o_cardhouse", "o_book_story_list"});
  misc.set(F::重生, 0);
  set_point(周目, next_cycle);
  set_point(存档位置, slot);
  inheritance.give_equipment();
  renew_storylines();
  misc.set(F::梦幻完成, Value());
  misc.set(F::密令序号, Value());
  misc.set(F::切磋次数, 0);
  keep_beginning();
}

// Whoever has undone his death finds an empty chest.
static void begin_again(int slot, const Summary& ended) {
  const auto began = read_beginning(slot);
  if (!began) return inherit(slot, ended.cycle, ended, *read_progress("achieve", slot));
  begin_anew();
  began->install();
  keep_beginning();
  set_point(存档位置, slot);
  misc.set(F::死亡次数, ended.count);
  if (ended.undone) storehouse.list(F::装备).clear();
}

class LoadScreen : public Component {
  void start() override { fill_slot_panels(node(), 4); }

  void click(Node& target) override {
    if (target.name == "结束" || target.name == "关闭菜单") return close();
    const int slot = clicked_slot(target);
    if (slot == 0 || loaded_ || !getUI("v_title")) return;
    const Summary held = summary_in(slot);
    if (held.state == Summary::State::empty) return play_sound(click_sound), notice("无存档记录");
    if (slot == autosave || held.state == Summary::State::unusable) return open(slot, held);
    or_keep_autosave([=, this] { open(slot, held); });
  }
  void right_click(Node&) override { close(); }

  void close() {
    play_sound(click_sound);
    Node* title = getUI("v_title");
    if (!title) return removeUI("v_load");
    play_music(music::menus);
    title->visible = true;
    trig_event("load_over");
  }

  void open(int slot, const Summary& held) {
    if (held.state == Summary::State::cleared) inherit(slot, held.cycle + 1, held, *read_snapshot(slot_file(slot)));
    else if (held.is_over()) begin_again(home_of(slot, held), held);
    else return go_on(slot);
    loaded_ = true;
    trig_event("load_over");
    trig_event("开始结束");
    trig_event("创建角色");
    通用_备份人物属性();
  }

  // The autosave is everybody's: nobody can live there.
  static int home_of(int slot, const Summary& held) {
    const bool at_home = held.home < autosave && summary_in(held.home).life == held.life;
    return at_home ? held.home : slot;
  }

  // A file that can't be used changes nothing: the notice says why, and the player chooses again.
  void go_on(int slot) {
    if (!通用_读档(slot)) return;
    loaded_ = true;
    play_sound(sound::success);
    trig_event("load_over");
    trig_event("开始结束");
    通用_备份人物属性();
  }

  bool loaded_ = false;  // a second click would begin the same life twice
};
const ComponentType<LoadScreen> c_load{"c_load"};

// A load ends all stories but the one that asked for it.
const Command<void()> call_load("load", [] {
  const OutlivesStories shown;
  addUI("v_load");
  play_music(music::looking_back);
  Node* title = getUI("v_title");
  if (!title) return;
  title->visible = false;
  ask_screen("v_load", "load_over");
});
