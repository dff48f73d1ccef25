#include "game/achievements/steps.h"

#include <algorithm>

#include "engine/node.h"
#include "engine/numbers.h"
#include "game/achievements/achievements.h"
#include "game/storylines/book.h"
#include "names/fields.h"

constexpr Spread broad{3, 4, 244, 76, 20}, books{4, 4, 186, 76, 19}, narrow{4, 6, 186, 46, 17};

constexpr Item catches[] = {item::河蚌, item::海螺, item::螃蟹,   item::鳖,
                            item::草鱼, item::鲤鱼, item::娃娃鱼, item::黄金鱼},
               ores[] = {item::铜矿,   item::铁矿,   item::红晶矿, item::蓝晶矿,
                         item::白晶矿, item::玄铁矿, item::蓝宝石, item::红宝石};

constexpr int dreams = 23;
static constexpr StepList lists[] = {
    {3, broad, catches},
    {6, broad, ores},
    {12, narrow},
    {13, narrow},
    {14, broad, {}, "", "", "宗师"},
    {15, broad, {}, "同行过", "未同行"},
    {16, broad, {}, "娶过", "未娶"},
    {18, broad},
    {19, narrow},
    {22, broad, {}, "结拜过", "未结拜"},
    {dreams, books},
    {24, broad},
    {25, broad},
    {26, broad, {}, "嫁过", "未嫁"},
    {27, broad, {}, "结拜过", "未结拜"},
    {28, broad},
    {29, broad},
};

const StepList* steps_of(Rec achievement) {
  const auto list = std::ranges::find(lists, int(achievement.id & 0xffff), &StepList::achievement);
  return list == std::end(lists) ? nullptr : &*list;
}

static const List& steps_in(const StepList& list) {
  return Rec{0x10170000u + std::uint32_t(list.achievement)}[F::进度列表].list();
}

int shown_steps(const StepList& list) {
  const int all = int(steps_in(list).size());
  return list.achievement == dreams && perfect_dreams() < all - 1 ? all - 1 : all;
}

static std::uint32_t picture_of(const StepList& list, const Entry& step, int number) {
  if (const int person = int(step[F::编号].number_or(0))) return 0x56080000u + std::uint32_t(person);
  if (!list.things.empty()) return list.things[std::size_t(number - 1)].record()[F::图标].id();
  return list.achievement == dreams ? 0x560f1000u + std::uint32_t(number) : 0;
}

// Somebody who came along, a sect left as a master of its arts, a book dreamt to its best end.
static bool sparkles(const StepList& list, const Entry& step, int number) {
  if (list.achievement == dreams) return Rec{0x101e0000u + std::uint32_t(number)}[F::完美] == 1;
  return step[F::编号].has() ? step[F::完成] == 1 : step[F::完美] == true;
}

// How far it has come, where steps take many deeds.
static std::string progress_of(const StepList& list, const List& steps, const Entry& step) {
  const bool counted = std::ranges::any_of(steps, [](const Value& s) { return s.entry()[F::总进度].number() > 1; });
  if (counted) return number_text(step[F::当前进度].number_or(0)) + "/" + number_text(step[F::总进度].number());
  return step[F::完成] == 1 ? list.done : list.to_do;
}

static void lay_down(Node& card, const Spread& spread, int place) {
  constexpr double between = 10, first_row = 154;
  const int column = (place - 1) % spread.across, row = (place - 1) / spread.across;
  const double wide = spread.width + (spread.across == 3 ? 12 : 7);
  card.resize(spread.width, spread.height);
  card.place((column - (spread.across - 1) / 2.0) * wide,
             first_row - spread.height / 2 - row * (spread.height + between));
}

void show_step(Node& card, const StepList& list, int place, int number) {
  const List& steps = steps_in(list);
  const Entry& step = steps[std::size_t(number - 1)].entry();
  const bool done = step[F::完成] == 1;
  const std::uint32_t picture = picture_of(list, step, number);
  const std::string progress = progress_of(list, steps, step);
  lay_down(card, list.spread, place);
  card.show(done ? 0x5630000f : 0x5630000e);
  card.at("图片").visible = picture != 0;
  if (picture) card.at("图片").show(picture);
  card.at("图片").alpha = done ? 255 : 140;
  card.at("闪光").visible = sparkles(list, step, number);
  card.at("完成").show(done ? 0x56160072 : 0x56160073);
  card.at("进度").say(progress);

  // The mark stands before the name, or under it with what is said there.
  const bool two_lines = picture != 0 || !progress.empty();
  const double left = picture ? 78 : 12, beside_mark = left + 30, edge = 6;
  const double name = two_lines ? left : beside_mark, up = two_lines ? 14 : 0, under = two_lines ? -16 : 0;
  card.at("完成").place(left, under);
  card.at("闪光").place(card.at("闪光").x(), under);
  card.at("进度").place(beside_mark, under);
  card.at("名称").place(name, up);
  card.at("名称").look.style = done ? 5 : 10;
  card.at("名称").look.size = list.spread.letters;
  card.at("名称").say(step[F::名称].text() + list.after);
  card.at("名称").squeeze(list.spread.width - name - edge);
}
