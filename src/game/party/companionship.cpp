// What the hero does with the companion selected on the party screen.
#include <algorithm>
#include <cmath>

#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "game/party/party.h"
#include "names/fields.h"
#include "runtime/random.h"
#include "runtime/screens.h"

// The party screen, which may have closed in the meantime.
static void show_on_party_screen(std::string_view part, bool shown) {
  if (Node* screen = getUI("v_teammate"))
    if (Node* node = screen->child(part)) node->visible = shown;
}
static void refresh_party_screen(int slot) {
  if (getUI("v_teammate")) call("显示更新", {slot});
}

// Runs with the selected companion; does nothing when none is, or he has left.
static void with_companion(void (*act)(Person)) {
  const Rec selected = rec(hero[选中队友]);
  if (selected.exists() && in_team(Person::of(selected))) act(Person::of(selected));
}
static void companion_says(Person who, const std::string& text) {
  say(who, "   " + text, {.place = 1});
  end_talk();
}
static std::string named(Item item) { return "【" + item.record()[F::名称].text() + "】"; }
static std::string named(Value item) { return named(Item::of(rec(item))); }

// ---- Feasts

struct Taste {
  int first, last;
  const char* kind;
};
constexpr Taste tastes[] = {{186, 198, "好酒"}, {200, 210, "好茶"}, {148, 185, "好菜"}};

static void feast(Person who) {
  const int taste = int(who.record()[F::喜好物种类].number_or(0));
  if (taste == 0) return companion_says(who, "粗茶淡饭，饱了就好。我没什么特别爱吃的。");
  const Taste& wish = tastes[taste - 1];
  const Item dish = Item::of({0x100b0000u + std::uint32_t(random(wish.first, wish.last))});
  if (get_item(dish) < 1)
    return companion_says(who, std::string("说到") + wish.kind + "，我就馋一口" + named(dish) + "。没有？那便改日罢。");
  companion_says(who, "是" + named(dish) + "！知我者，你也。来，一人一半。");
  add_item(dish, -1);
  add_love(who, 1);
}
const Command<void()> 宴请("宴请", [] { with_companion(feast); });

// ---- Gifts

struct Wish {
  Field wanted, given, effect;
};
constexpr Wish gifts[] = {{F::需求道具1, F::拥有1, F::道具一效果},
                          {F::需求道具2, F::拥有2, F::道具二效果},
                          {F::需求道具3, F::拥有3, F::道具三效果},
                          {F::需求道具4, F::拥有4, F::道具四效果}};
constexpr Item castrating_manuals[] = {{92}, {93}};

static void take_effect(Person who, const Entry& effect) {
  for (int field = person::生命上限; field <= person::好感; ++field)
    if (const Value& change = effect[Field{field}]; change.has()) add_role(who, field, change.number());
  for (int slot = 0; slot < 3; ++slot) {
    if (!effect[art_slots[slot]].has()) continue;
    who.record().set(art_slots[slot], effect[art_slots[slot]]);
    set_role(who, person::熟练度 + slot, effect[Field{person::熟练度 + slot}].number_or(0));
  }
}

const Command<void()> 馈赠_1("馈赠_1", [] {
  with_companion([](Person who) {
    const Item item = Item::of(rec(hero[所求礼物]));
    const Wish& gift = gifts[hero[礼物序号].whole() - 1];
    say(who, "   你身上那件" + named(item) + "，可否割爱？我惦记它好些年了。", {.place = 1});
    if (ask({"身外之物何须挂齿", "这可不行,暂时我还要用,不能给别人。"}) == 2) {
      end_talk();
      companion_says(who, "罢了。我还当你我的交情，值得过一件东西。");
      return show_on_party_screen("副按钮", true);
    }
    end_talk();
    companion_says(who, "多谢！往后你的事，便是我的事。");
    who.record().set(gift.given, 1);
    if (const Value& effect = who.record()[gift.effect]; effect.has()) take_effect(who, effect.entry());
    if (std::ranges::find(castrating_manuals, item) != std::end(castrating_manuals)) who.record().set(F::性别, 2);
    add_item(item, -1);
    refresh_party_screen(int(misc[F::队友].number_or(0)));
  });
});

static void give_gift(Person who) {
  const Rec companion = who.record();
  for (int k = 0; k < 4; ++k) {
    const Value wanted = companion[gifts[k].wanted];
    if (!wanted.has() || companion[gifts[k].given] == 1 || get_item(Item::of(rec(wanted))) < 1) continue;
    hero.set(所求礼物, wanted);
    hero.set(礼物序号, k + 1);
    if (逻辑_判断装备()) return 馈赠_1();
    return companion_says(who, named(wanted) + "我是喜欢，可你正穿戴着它，叫我怎么好意思开口。");
  }
  for (const Wish& gift : gifts) {
    if (!companion[gift.wanted].has()) break;
    if (companion[gift.given] == 1) continue;
    return companion_says(who, "我一直在找" + named(companion[gift.wanted]) + "。你走得远，替我留心些。");
  }
  companion_says(who, "我什么也不缺。你把自己照顾好，便是送我的礼了。");
}
const Command<void()> 馈赠("馈赠", [] { with_companion(give_gift); });

// ---- Healing, sparring, parting

static void heal(Person who) {
  const Rec companion = who.record();
  const double strength = hero.number(内力值), most = companion.number(person::生命上限);
  const double missing = most - companion[F::生命].number_or(0);
  if (missing <= 0) return companion_says(who, "我好得很，省些力气给自己罢。");
  const double most_inner = companion.number(person::内力上限);
  if (missing >= strength) {
    companion.add(F::生命, strength);
    companion.set(F::内力, std::min(companion[F::内力].number() + strength, most_inner));
    hero.set(内力值, 0);
  } else {
    hero.set(内力值, strength - missing);
    companion.set(F::生命, most);
    companion.set(F::内力, most_inner);
    add_love(who, std::floor(missing / 1000));
  }
  companion_says(who, "你为我耗了这许多内力……这份情，我记下了。");
}
const Command<void()> 治疗("治疗", [] { with_companion(heal); });

static void spar(Person who) {
  const double favour = get_love(who);
  const bool accepted = random(1, std::max(int(favour), 1)) >= random(1, 30) + 30;
  say(who, who.record()[accepted ? F::切磋接受对白 : F::切磋拒绝对白].text(), {.box = 0, .place = 0});
  end_talk();
  if (accepted) {
    if (!fight({.enemies = {who}, .difficulty = 50 + favour}))
      companion_says(who, "【" + hero[姓].text() + "】兄弟，功夫是练出来的，不是想出来的。再加把劲！");
    else if (!通用_是否满属性(who)) add_exp(who, random(1000, 3000));
    show_on_party_screen("副按钮", true);
    refresh_party_screen(int(misc[F::队友].number_or(0)));
  }
  end_talk();
  add_time(2);
  地图事件_逻辑处理();
}
const Command<void()> 切磋("切磋", [] { with_companion(spar); });

static void dismiss(Person who) {
  say(who, "   你当真要我走？", {.place = 1});
  const bool parted = ask({"天下无不散之筵席,你我已经缘尽于此!", "给你开个玩笑,我怎么舍得你离开我呢？"}) == 1;
  if (parted) {
    companion_says(who, "好。山高水长，他日相逢，酒你请。");
    show_on_party_screen("属性", false);
    show_on_party_screen("子菜单", false);
    leave(who);
    misc.set(F::队友, 0);
    refresh_party_screen(0);
  } else {
    companion_says(who, "这种玩笑也开得？罚你三天不许跟我说话！");
  }
  show_on_party_screen("副按钮", true);
  if (getUI("v_teammate")) call("显示队友");
}
const Command<void()> 离队("离队", [] { with_companion(dismiss); });
