// The seals of the fifteen fantasy storylines, and the way into them.
#include "game/achievements/achievements.h"
#include "game/dialogue/dialogue.h"
#include "game/equipment/equipment.h"
#include "game/notices/notices.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

struct Storyline {
  const char *seal, *title;
};
constexpr Storyline storylines[] = {{"飞", "飞狐外传"},   {"雪", "雪山飞狐"},   {"连", "连城诀"}, {"天", "天龙八部"},
                                    {"射", "射雕英雄传"}, {"白", "白马啸西风"}, {"鹿", "鹿鼎记"}, {"笑", "笑傲江湖"},
                                    {"书", "书剑恩仇录"}, {"神", "神雕侠侣"},   {"侠", "侠客行"}, {"倚", "倚天屠龙记"},
                                    {"碧", "碧血剑"},     {"鸳", "鸳鸯刀"},     {"越", "越女剑"}};

static Rec stored_seal(int storyline) {
  constexpr int seal = 4;
  if (storyline < 1 || storyline > int(std::size(storylines))) return {};
  for (const Value& entry : storehouse[F::装备].list()) {
    const Rec piece = rec(entry.entry()[F::代码]);
    if (piece[F::类型] == seal && piece[F::名称] == storylines[storyline - 1].seal) return piece;
  }
  return {};
}

const Command<bool(int)> 通用_拥有印记("通用_拥有印记", [](int storyline) { return stored_seal(storyline).exists(); });

const Command<void()> 通用_印记状态("通用_印记状态", [] {
  for (const Rec carried : table("o_book_story_list"))
    if (carried[F::完美] == 1)
      if (const Rec seal = stored_seal(int(carried.id & 0xffff))) seal.set(F::转换次数, 2);
});

static int chosen_storyline() {
  ask_screen("v_heaven_book", "选择天书结束");
  return int(misc[F::book].number_or(0));
}

static void play_phase(int number, const std::string& title) {
  const Rec now{0x101c0000u + std::uint32_t(number)}, carried{0x101e0000u + std::uint32_t(number)};
  call("天书_" + title);
  if (now[F::完美] == 1) carried.set(F::完美, 1);
  if (now[F::完成] == 1) {
    if (complete_entry(幻梦游记, number)) notice1("完成成就【" + title + "】！");
    if (misc[F::生存] == 1 && complete_entry(强者生存, 4))
      notice1("恭喜完成[03]" + 强者生存[F::进度列表].list()[3].entry()[F::名称].text());
  }
  通用_印记状态();
}

const Command<void()> 模式_幻梦游记("模式_幻梦游记", [] {
  constexpr Person owner{38};
  const int number = chosen_storyline();
  if (number < 1 || number > int(std::size(storylines))) return;
  const std::string title = storylines[number - 1].title;
  if (!通用_拥有印记(number)) talk("", owner, "   你还没有【" + title + "】的印记无法发展此模式！", 2, 1);
  else if (Rec{0x101c0000u + std::uint32_t(number)}[F::完成] == 1)
    talk("", owner, "   你已经完成【" + title + "】！", 2, 1);
  else play_phase(number, title);
  all_over();
  complete_when_all_done(幻梦游记, "完成成就【幻梦游记】！");
});
