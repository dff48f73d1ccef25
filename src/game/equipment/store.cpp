// The equipment that the hero owns, and how it comes to him.
#include <algorithm>

#include "game/achievements/achievements.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/party/party.h"
#include "game/pools/pools.h"
#include "names/fields.h"
#include "runtime/markup.h"
#include "runtime/random.h"

int frame_of(Rec piece) { return piece.number(F::套装) > 0 ? 5 : piece[F::品质].whole(); }

constexpr std::size_t most_entries = 181;

bool room_for(int pieces) {
  if (storehouse[F::装备].list().size() + std::size_t(pieces) <= most_entries) return true;
  notice1("装备太多已经无法获取更多，清清[03]百宝箱[01]");
  return false;
}

static Entry* entry_of(List& entries, Rec piece) {
  const auto at =
      std::find_if(entries.rbegin(), entries.rend(), [&](const Value& e) { return rec(e.entry()[F::代码]) == piece; });
  return at == entries.rend() ? nullptr : &at->own_entry();
}

// Only a new entry needs room: a piece that has one always finds its way back.
const Command<void(Rec, int, bool), 2> add_equip("add_equip", [](Rec piece, int count, bool forget) {
  if (!piece) return;
  List& entries = storehouse.list(F::装备);
  if (Entry* entry = entry_of(entries, piece)) {
    entry->set(F::数量, (*entry)[F::数量].number() + count);
    if (forget) std::erase_if(entries, [&](const Value& e) { return rec(e.entry()[F::代码]) == piece; });
    return;
  }
  if (count > 0 && !room_for(1)) return;
  entries.push_back(Entry{{F::代码, piece}, {F::数量, std::max(count, 0)}});
});

// ---- Worn

static bool returned(Rec piece) {
  add_equip(piece, 1);
  return entry_of(storehouse.list(F::装备), piece);
}

void wear(Person who, Rec piece) {
  constexpr int man = 1;
  const Rec wearer = who.number > 0 ? who.record() : hero;
  const Field slot = slot_of_type(piece[F::类型].whole());
  if (piece[F::需求性别] == 0 && wearer[F::性别] == man) return notice1("[03]无法装备此装备！");
  if (const Rec worn = rec(wearer[slot]); worn && !returned(worn)) return;
  if (who.number > 0) 通用_替换装备(wearer, piece);
  else hero.set(slot, piece);
  add_equip(piece, -1);
}

void take_off(Person who, int type) {
  const Rec wearer = who.number > 0 ? who.record() : hero;
  const Rec worn = rec(wearer[slot_of_type(type)]);
  if (!worn || !returned(worn)) return;
  if (who.number > 0) 通用_卸下装备(wearer, worn);
  else hero.set(slot_of_type(type), Value());
}

// ---- Found

static std::string set_prefix(int set) {
  constexpr const char* names[] = {"", "游俠之", "學士之", "霸王之", "修羅之", "淑女之", "傳奇之"};
  return names[std::clamp(set, 0, 6)];
}

const Command<void(Rec, int, int, int, int, int), 2> produce_equip("produce_equip", [](Rec model, int count,
                                                                                       int from_pools, int quality,
                                                                                       int growing, int treasure) {
  if (!model || count <= 0) return;
  if (model.number(F::类型) <= 0) return add_equip(model, count);
  if (!room_for(count)) return;
  for (; count > 0; --count) {
    const Rec piece = make_copy(model);
    功能_物品转换(piece, from_pools, quality, growing, treasure);
    const int set = piece[F::套装].whole();
    piece.set(F::名称, set_prefix(set) + piece[F::名称].text());
    const std::string name = piece[F::名称].text();
    const std::string notice = set > 0 ? "得到【[07]" + name + "】" : "得到[07]【" + name + "】";
    constexpr const char* worn[] = {"", "头戴", "手戴", "脚穿", "印记"};
    if (set == 0) notice1(notice);
    else
      notice_with({.kind = "得宝",
                   .picture = piece[F::图片].id(),
                   .frame = frame_of(piece),
                   .beside = worn[piece[F::类型].whole()],
                   .name = name,
                   .text = DB_EVAL(piece[F::描述].text())},
                  notice);
    add_equip(piece, 1);
  }
});

static bool is_worn(Rec piece) {
  const Field slot = slot_of_type(piece[F::类型].whole());
  if (rec(hero[slot]) == piece) return true;
  return std::ranges::any_of(fellows(), [&](Person who) { return rec(who.record()[slot]) == piece; });
}
const Command<void()> 通用_检测装备("通用_检测装备", [] {
  List& entries = storehouse.list(F::装备);
  std::erase_if(entries, [](const Value& e) { return e.entry()[F::数量] == 0 && !is_worn(rec(e.entry()[F::代码])); });
  if (misc[F::套装恢复].has()) return;
  for (const Value& entry : entries)
    if (const Rec piece = rec(entry.entry()[F::代码]); piece[F::套装].number_or(0) > 0 && !piece[F::装备类型].has())
      piece.set(F::装备类型, 4);
  misc.set(F::套装恢复, 1);
});

const Command<void()> 功能_周目套装成就记录("功能_周目套装成就记录", [] {
  const auto tell = [](Rec achievement, int entry) {
    if (complete_entry(achievement, entry)) notice1("恭喜完成[03]" + entry_name(achievement, entry));
  };
  if (misc[F::生存] == 1) tell(强者生存, 1);
  for (int set = 1; set <= 6; ++set)
    if (通用_取得套装({}, set) == 3) tell(配套成龙, set);
  complete_when_all_done(配套成龙, "恭喜完成[03]配套成龙");
  constexpr int lives[] = {3, 10, 16, 30};
  for (int i = 0; i < int(std::size(lives)); ++i)
    if (cycle() == lives[i]) tell(一往无前, i + 1);
  complete_when_all_done(一往无前, "恭喜完成[03]一往无前");
});
