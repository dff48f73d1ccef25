#pragma once
#include <string>

#include "game/achievements/achievements.h"
#include "game/codes.h"
#include "game/equipment/equipment.h"
#include "game/hero/attributes.h"
#include "game/party/party.h"
#include "game/people/fields.h"
#include "game/pools/pools.h"
#include "names/fields.h"

// The tenth life of a hero who has met everybody, kept everything and noted it all down: as much as a save ever holds.
inline void live_ten_lives() {
  hero.set(周目, 10);
  hero.set(等级, 90);
  hero.set(年, 4);
  for (int n = 拳掌; n <= 基础内力; ++n) hero.set(n, 100 + n * 7);
  const List friends = 高朋满座[F::进度列表].list();
  for (int i = 0; i < most_companions; ++i) join(Person{friends[std::size_t(i)].entry()[F::编号].whole()});
  int n = 0;
  for (const Rec person : table("o_role")) {
    for (int field = 1; field <= 8; ++field) person.set(field, person[field].number_or(0) + ++n % 97);
    for (int field = 9; field <= 13; ++field) person.set(field, ++n % 101);
    for (int state = 81; state <= 100; ++state) person.set(state, 0);
    person.set(F::是否结交, 1);
  }
  for (const Rec item : table("o_item")) item.set(F::数量, ++n % 99 + 1);
  for (const Rec art : table("o_skill")) {
    art.set(F::等级, 10);
    art.set(F::当前熟练度, ++n % 1000);
  }
  const auto models = table("o_equip");
  for (int i = 0; i < 180; ++i) {
    const Rec piece = make_copy(models[std::size_t(i) % models.size()]);
    piece.set(F::名称, "傳奇之" + piece[F::名称].text());
    for (Field field : {F::生命, F::内力, F::拆招, F::搏击, F::闪躲, F::内功, F::轻身})
      piece.set(field, n = n * 31 % 977);
    add_equip(piece, 1);
  }
  for (const Rec note : table("o_note")) {
    note.set(F::记事, "与第" + std::to_string(++n) + "位故人在牛家村外重逢，约定来年再上华山论剑");
    note.set(F::时间, "三年十二月初" + std::to_string(n % 30) + "日");
  }
  for (int story = 0; story <= 99; ++story) Rec{0x10090001}.set(story, story % 7);
  for (const Rec achievement : table("o_achieve"))
    for (Value& entry : achievement.list(F::进度列表)) entry.own_entry().set(F::完成, 1);
  for (const Rec map : table("o_citymap_system_map"))
    if (map[F::城市列表].has())
      for (Value& place : map.list(F::城市列表)) place.own_entry().set(F::隐藏, ++n % 2);
  for (const Command<void()>* fill : {&通用_随机种子, &通用_宝物随机种子, &通用_大随机种子}) (*fill)();
  call("通用_卡片入库");
  call("通用_备份人物属性");
}
