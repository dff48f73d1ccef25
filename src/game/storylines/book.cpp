#include "game/storylines/book.h"

#include <stdexcept>

#include "game/achievements/achievements.h"
#include "game/calendar/calendar.h"
#include "game/dialogue/lead.h"
#include "game/equipment/equipment.h"
#include "names/fields.h"

// The book that is being dreamt, and what the hero will hear of it once he is awake.
struct Dream {
  const Book& book;
  std::vector<std::string> news = {};
  bool lost = false;  // a fight

  Rec record() const { return {0x101c0000u + std::uint32_t(book.number)}; }
};
static Dream* dreamt = nullptr;

// Ends with the story, however that ends.
struct Asleep {
  const InHerosPlace lead;
  explicit Asleep(Dream& dream) : lead(dream.book.lead) {
    if (std::exchange(dreamt, &dream)) throw std::logic_error("two books are dreamt at once");
  }
  ~Asleep() { dreamt = nullptr; }
};

// ---- What a chapter says

void next(int chapter) { dreamt->record().set(F::流程, chapter); }

static void tell_when_awake(bool news, const std::string& text) {
  if (news) dreamt->news.push_back(text);
}

void wake(Ending ending) {
  constexpr int dreaming_in_survival = 4;
  const int number = dreamt->book.number;
  const Rec book = dreamt->record(), in_all_lives{0x101e0000u + std::uint32_t(number)};
  book.set(F::完成, 1);
  if (ending == Ending::perfect) {
    book.set(F::完美, 1);
    in_all_lives.set(F::完美, 1);
  }
  通用_印记状态();
  tell_when_awake(complete_entry(幻梦游记, number), "完成成就【" + entry_name(幻梦游记, number) + "】！");
  if (misc[F::生存] == 1)
    tell_when_awake(complete_entry(强者生存, dreaming_in_survival),
                    "恭喜完成[03]" + entry_name(强者生存, dreaming_in_survival));
}

bool clash(Fight what, Place at) {
  if (what.allies.empty()) what.allies = {lead()};
  what.mode = Mode::others_fight;
  what.may_flee = true;
  const bool won = fight(what, at);
  dreamt->lost |= !won;
  return won;
}

void grasp(Person who, int slot, Art art, double proficiency) {
  if (get_npcskill(who, art.record()) == 0) set_friend_skill(who, slot, art.code, proficiency);
}

// ---- One visit

// His first name in this world, without its blanks: a chapter may give him another.
static std::string plain_name(Person who) {
  std::string name = Rec{0x10230000u | std::uint32_t(who.number)}[F::姓名].text();
  std::erase(name, ' ');
  return name;
}

static std::string what_is_missing(const Book& book, Needs needs) {
  if (needs == Needs::lead && !in_team(book.lead)) return "   本故事没有" + plain_name(book.lead) + "是无法进行的！";
  if (needs == Needs::room && team_full()) return "   请保持队伍空出一位再来！";
  return "";
}

// Some can be met again after they were sent away. All others take their book with them.
static bool may_come_back(Person lead) { return lead == 胡斐 || lead == 张无忌 || lead == 乔峰; }

static void refuse(const Book& book, Needs needs, const std::string& refusal) {
  say(闻人闲, refusal);
  if (needs == Needs::lead && !may_come_back(book.lead))
    say(闻人闲, "   缘分没到，不急。缘分若尽了，那一位不会再来，这本书[03]这辈子合上了[02]。");
  end_talk();
}

void dream(const Book& book) {
  Dream dream{book};
  const auto number = std::size_t(dream.record().number(F::流程));
  const Chapter chapter = number < book.chapters.size() ? book.chapters[number] : Chapter{nullptr};
  if (const std::string refusal = what_is_missing(book, chapter.needs); !refusal.empty())
    return refuse(book, chapter.needs, refusal);
  if (chapter.story) {
    const Asleep asleep(dream);
    chapter.story();
  }
  end_talk();
  add_time(2);
  back_to_map(map::聚贤庄);
  for (const std::string& news : dream.news) notice1(news);
  if (dream.record()[F::完成] == 1) return;
  if (dream.record().number(F::流程) != double(number)) return notice1("梦还没有完，下回翻开[03]接着做[01]");
  if (!dream.lost || !is_first_time("梦里输了")) return;
  say(闻人闲, "   输了？" + plain_name(book.lead) +
                  "醒着几斤几两，梦里便是几斤几两。[03]多并肩打几仗，处熟些，换身好行头[02]，再睡。");
  end_talk();
}
