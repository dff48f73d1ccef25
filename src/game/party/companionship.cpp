// What the hero does with the companion selected on the party screen.
#include <algorithm>
#include <cmath>

#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "game/party/party.h"
#include "game/party/voices.h"
#include "names/fields.h"
#include "runtime/random.h"
#include "runtime/screens.h"

// The party screen, which may have closed in the meantime.
static void show_on_party_screen(std::string_view part, bool shown) {
  if (Node* screen = getUI("v_teammate"))
    if (Node* node = screen->child(part)) node->visible = shown;
}

// Runs with the selected companion; does nothing when none is, or he has left.
static void with_companion(void (*act)(Person)) {
  const Rec selected = rec(hero[选中队友]);
  if (!selected.exists() || !in_team(Person::of(selected))) return;
  act(Person::of(selected));
  show_on_party_screen("副按钮", in_team(Person::of(selected)));
}
static std::string by_his_name(Person who, std::string line) {
  const std::string born = "乔某";
  if (const std::size_t at = line.find(born); at != line.npos) line.replace(at, born.size(), he_himself(who));
  return line;
}
static void companion_asks(Person who, const char* line, const std::string& thing = "") {
  say(who, "   " + by_his_name(who, about(line, thing)), {.place = 1});
}
static void companion_says(Person who, const char* line, const std::string& thing = "") {
  companion_asks(who, line, thing);
  end_talk();
}
static const std::string& name_of(Value item) { return rec(item)[F::名称].text(); }

// ---- Feasts

// Records of things to drink, teas and dishes.
constexpr std::pair<int, int> tastes[] = {{186, 198}, {200, 210}, {148, 185}};

static void feast(Person who) {
  const Voice& voice = voice_of(who);
  const int taste = int(who.record()[F::喜好物种类].number_or(0));
  if (taste == 0) return companion_says(who, voice.longs);
  const auto& [first, last] = tastes[taste - 1];
  const Item dish = Item::of({0x100b0000u + std::uint32_t(random(first, last))});
  const std::string& name = dish.record()[F::名称].text();
  if (get_item(dish) < 1) return companion_says(who, voice.longs, name);
  companion_says(who, voice.relishes, name);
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
    const Value &art = effect[art_slots[slot]], &known = who.record()[art_slots[slot]];
    if (!art.has()) continue;
    const int practice = person::熟练度 + slot;
    const double had = rec(known) == rec(art) ? get_role(who, practice).number_or(0) : 0;
    who.record().set(art_slots[slot], art);
    set_role(who, practice, std::max(had, effect[Field{practice}].number_or(0)));
  }
}

const Command<void()> 馈赠_1("馈赠_1", [] {
  with_companion([](Person who) {
    const Item item = Item::of(rec(hero[所求礼物]));
    const Wish& gift = gifts[hero[礼物序号].whole() - 1];
    const Voice& voice = voice_of(who);
    companion_asks(who, voice.asks, item.record()[F::名称].text());
    if (ask({"身外之物何须挂齿", "这可不行,暂时我还要用,不能给别人。"}) == 2) return companion_says(who, voice.denied);
    companion_says(who, voice.thanks);
    who.record().set(gift.given, 1);
    if (const Value& effect = who.record()[gift.effect]; effect.has()) take_effect(who, effect.entry());
    if (std::ranges::find(castrating_manuals, item) != std::end(castrating_manuals)) who.record().set(F::性别, 2);
    add_item(item, -1);
    显示更新(int(misc[F::队友].number_or(0)));
  });
});

static void give_gift(Person who) {
  const Rec companion = who.record();
  const Voice& voice = voice_of(who);
  for (int k = 0; k < 4; ++k) {
    const Value wanted = companion[gifts[k].wanted];
    if (!wanted.has() || companion[gifts[k].given] == 1 || get_item(Item::of(rec(wanted))) < 1) continue;
    hero.set(所求礼物, wanted);
    hero.set(礼物序号, k + 1);
    if (逻辑_判断装备()) return 馈赠_1();
    return companion_says(who, voice.worn, name_of(wanted));
  }
  for (const Wish& gift : gifts) {
    if (!companion[gift.wanted].has()) break;
    if (companion[gift.given] == 1) continue;
    return companion_says(who, voice.seeks, name_of(companion[gift.wanted]));
  }
  companion_says(who, voice.satisfied);
}
const Command<void()> 馈赠("馈赠", [] { with_companion(give_gift); });

// ---- Healing, sparring, parting

static void heal(Person who) {
  const Rec companion = who.record();
  const double strength = hero.number(内力值), most = companion.number(person::生命上限);
  const double missing = most - companion[F::生命].number_or(0);
  if (missing <= 0) return companion_says(who, voice_of(who).unhurt);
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
  companion_says(who, voice_of(who).healed);
}
const Command<void()> 治疗("治疗", [] { with_companion(heal); });

static void spar(Person who) {
  const double favour = get_love(who);
  const int reluctance = 30 + random(1, 30), wish = random(1, std::max(int(favour), 1));
  const bool accepted = wish >= reluctance;
  const Value& answer = who.record()[accepted ? F::切磋接受对白 : F::切磋拒绝对白];
  say(who, answer.has() ? answer.text() : accepted ? "   请。" : "   改日罢。", {.box = 0, .place = 0});
  end_talk();
  if (accepted) {
    if (!fight({.enemies = {who}, .difficulty = 50 + favour})) companion_says(who, voice_of(who).won, hero[姓].text());
    else if (!通用_是否满属性(who)) add_exp(who, random(1000, 3000));
    显示更新(int(misc[F::队友].number_or(0)));
  }
  end_talk();
  add_time(2);
  地图事件_逻辑处理();
}
const Command<void()> 切磋("切磋", [] { with_companion(spar); });

static void dismiss(Person who) {
  const Voice& voice = voice_of(who);
  const std::string worn = worn_by(who);
  companion_asks(who, (voice.protests + (worn.empty() ? "" : "（带走" + worn + "）")).c_str());
  const bool parted = ask({"天下无不散之筵席,你我已经缘尽于此!", "给你开个玩笑,我怎么舍得你离开我呢？"}) == 1;
  if (parted) {
    companion_says(who, voice.leaves);
    show_on_party_screen("属性", false);
    show_on_party_screen("子菜单", false);
    leave(who);
    misc.set(F::队友, 0);
    显示更新(0);
  } else {
    companion_says(who, voice.stays);
  }
  显示队友();
}
const Command<void()> 离队("离队", [] { with_companion(dismiss); });
