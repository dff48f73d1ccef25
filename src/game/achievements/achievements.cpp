#include "game/achievements/achievements.h"

#include "engine/numbers.h"
#include "game/notices/notices.h"
#include "names/fields.h"

static const List& entries_of(Rec achievement) {
  static const List none;
  const Value& entries = achievement[F::进度列表];
  return entries.has() ? entries.list() : none;
}

static bool is_done(const Value& entry) { return entry.entry()[F::完成].number_or(0) != 0; }

bool entry_done(Rec achievement, int entry) {
  const List& entries = entries_of(achievement);
  return entry >= 1 && std::size_t(entry) <= entries.size() && is_done(entries[std::size_t(entry - 1)]);
}

static void mark(Rec achievement, std::size_t index) {
  Entry& entry = achievement.list(F::进度列表)[index].own_entry();
  entry.set(F::完成, 1);
  if (entry[F::当前进度].number_or(0) == 0) entry.set(F::当前进度, 1);
}

bool complete_entry(Rec achievement, int entry) {
  if (entry < 1 || std::size_t(entry) > entries_of(achievement).size() || entry_done(achievement, entry)) return false;
  mark(achievement, std::size_t(entry - 1));
  return true;
}

std::string entry_name(Rec achievement, int entry) {
  return entries_of(achievement).at(std::size_t(entry - 1)).entry()[F::名称].text();
}

void complete_entry_of(Rec achievement, Person who) {
  const List& entries = entries_of(achievement);
  for (std::size_t i = 0; i < entries.size(); ++i)
    if (entries[i].entry()[F::编号] == who.number && !is_done(entries[i])) mark(achievement, i);
}

void count_towards(Rec achievement, int entry, double more) {
  Entry& counted = achievement.list(F::进度列表).at(std::size_t(entry - 1)).own_entry();
  const double now = counted[F::当前进度].number_or(0) + more;
  counted.set(F::当前进度, now);
  if (now >= counted[F::总进度].number()) counted.set(F::完成, 1);
}

void count_deed(Rec achievement, double more, const std::string& told_as) {
  if (achievement[F::完成].number_or(0) != 0) return;
  count_towards(achievement, 1, more);
  complete_when_all_done(achievement, told_as + "【" + achievement[F::名称].text() + "】");
}

void complete_when_all_done(Rec achievement, const std::string& notice, int first) {
  if (achievement[F::完成].number_or(0) != 0) return;
  const List& entries = entries_of(achievement);
  const std::size_t needed = first ? std::size_t(first) : entries.size();
  if (entries.empty() || entries.size() < needed) return;
  for (std::size_t i = 0; i < needed; ++i)
    if (!is_done(entries[i])) return;
  achievement.set(F::完成, 1);
  notice_with({.kind = "成就",
               .picture = 0x56300061,
               .beside = "点数 [05]+" + number_text(points_of({&achievement, 1}).most),
               .name = achievement[F::名称].text(),
               .text = achievement[F::内容].text()},
              notice);
}

Points points_of(std::span<const Rec> achievements) {
  Points all;
  for (const Rec achievement : achievements)
    for (const Value& entry : entries_of(achievement)) {
      const double points = entry.entry()[F::分数].number_or(0);
      all.most += points;
      if (is_done(entry)) all.got += points;
    }
  return all;
}
