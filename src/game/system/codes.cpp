// Words that change the world. They are the player's own game: whoever knows them may play as he likes.
#include <algorithm>

#include "game/achievements/achievements.h"
#include "game/arts/arts.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/notices/notices.h"
#include "game/system/menu.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"
#include "runtime/tables.h"

static void open_the_modifier() {
  addUI("v_secret");
  removeUI("v_system");
}

static void leave_for(const char* event) {
  close_system_menu();
  trig_event(event);
}

// ---- 点石成金: everything there is

static void every_seal() {
  constexpr std::uint32_t first_seal = 0x10180028;
  for (const Rec book : table("o_book_story_list")) {
    const int number = int(book.id & 0xffff);
    if (通用_拥有印记(number)) continue;
    if (!room_for(1)) return;
    book.set(F::完美, 1);
    add_equip(Rec{first_seal + std::uint32_t(number)}, 1);
  }
}

static void turn_stone_to_gold() {
  every_seal();
  for (const Rec item : table("o_item")) add_item(Item::of(item), 1);
  add_point(修为点, 500);
  add_money(9999);
  for (const Rec art : table("o_skill")) {
    add_magicexp(Art::of(art), 999);
    art.set(F::修为等级, 5);
  }
  通用_印记状态();
}

// ---- The words

static void ask_the_moon() {
  constexpr Rec riddles{0x10170012};
  constexpr Art reward{134};
  const List& steps = riddles[F::进度列表].list();
  if (std::ranges::none_of(steps, [](const Value& step) { return step.entry()[F::完成].number_or(0) > 0; }))
    return notice1("必须先完成一个【数字疑云】成就");
  if (get_magicexp(reward) == 0) learnmagic(reward);
}

static void take_the_gift() {
  if (cycle() > 1) 通用_发放礼包();
  else notice1("必须二周目后才可以领取！");
}

struct Code {
  const char* words;
  void (*works)();
  bool (*counts)() = [] { return true; };
};
constexpr Code codes[] = {{"山高水长远，云卷云舒皆自在", open_the_modifier},
                          {"rvm6.30274 ", [] { misc.set(F::作弊菜单, 1); }, [] { return misc[F::开启] == 1; }},
                          {"点石成金", turn_stone_to_gold, [] { return misc[F::作弊菜单] == 1; }},
                          {"明月何时照我还", ask_the_moon},
                          {"3.90517", [] { leave_for("测试"); }},
                          {"6093827 ", [] { leave_for("系统测试"); }},
                          {"云卷云舒皆自在",
                           [] {
                             close_system_menu();
                             notice1("开启梦幻专用测试通道");
                             misc.set(F::梦幻测试, 1);
                           }},
                          {"校验专属入口3.90517",
                           [] {
                             leave_for("内部测试");
                             notice1("专用测试通道，限一周目使用");
                           },
                           [] { return cycle() == 1; }},
                          {"6093827", [] {}, [] { return cycle() > 1; }},
                          {"sunny old road", take_the_gift}};

void enter_code(const std::string& words) {
  if (cycle() >= 10) misc.set(F::作弊菜单, 1);
  // The tower tells one of its own to whoever has dreamt all books.
  if (misc[F::密令序号].has() && !words.empty() && misc[F::密令序号].text() == words) return open_the_modifier();
  const auto code = std::ranges::find_if(codes, [&](const Code& c) { return words == c.words && c.counts(); });
  if (code == std::end(codes)) return notice1("密码错误");
  code->works();
}
