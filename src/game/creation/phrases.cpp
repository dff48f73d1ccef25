#include "game/creation/phrases.h"

#include <algorithm>

#include "engine/node.h"
#include "engine/sound.h"
#include "game/arts/arts.h"
#include "game/hero/hero.h"
#include "game/party/party.h"
#include "game/pools/pools.h"
#include "names/fields.h"
#include "runtime/random.h"

namespace {
struct Phrase {
  const char* text;
  // The name it brings; with a number, the phrase itself is the name, and so many characters of it the surname.
  const char *surname, *given;
  int split;
  std::uint32_t portrait;
  int sex;  // -1: as chosen
  void (*effect)();
};
}  // namespace

static void raise(int first, int last, double change) {
  for (int i = first; i <= last; ++i) add_point(i, change);
}
void grow_by_waiting() {
  raise(力道, 烹饪, 1);
  add_point(名望, 50);
  add_point(善恶, 10);
}
static void bring_friend();
static void bring_companion();
static void nothing() {}

constexpr const char* knight = "竹影横窗听夜雨";
constexpr const char* wanderer = "云中游子";
constexpr std::uint32_t pale_face = 0x560800e2;

static const Phrase phrases[] = {
    {"秋水长剑", nullptr, nullptr, 2, 0, -1, [] { raise(力道, 灵敏, 10); }},
    {"晨钟暮鼓三千声", "东厂", "厂公", 0, pale_face, 3, [] { hero.set(自宫, 1), learnmagic(Art{140}); }},
    {knight, "神", "雕侠", 0, 0x56089008, 1,
     [] {
       misc.set(F::密令, knight);
       misc.set(F::密令年数, 1);
       grow_by_waiting();
       set_CH("神雕大侠");
     }},
    {"百炼化青锋", nullptr, nullptr, 1, 0x56089006, 1,
     [] {
       for (int i = 力道; i <= 灵敏; ++i) set_point(i, 1);
       for (int i = 拳掌; i <= 舞棍; ++i) set_point(i, 75);
       for (int i = 内功; i <= 烹饪; ++i) set_point(i, i == 轻身 ? 10 : 1);
       learnmagic(Art{190});
     }},
    {wanderer, "云", "中游", 0, 0x5608900a, -1, bring_friend},
    {"三更竹影斜", nullptr, nullptr, 2, 0x56080026, 1, [] { misc.set(F::奇才, 1), raise(力道, 灵敏, 5); }},
    {"秋雨无声落竹林，半窗灯火映寒山", "心猿", "意马", 0, 0x56089004, 1, [] { add_point(施毒, 15); }},
    {"霁云", "南宫", "霁云", 0, 0x56089001, 0, [] { learnmagic(Art{190}); }},
    {"雪狸", "白", "狸", 0, 0x56089005, 0, [] { raise(力道, 灵敏, 5), misc.set(F::太监, 0); }},
    {"鹤鸣松涧", "鹤", "鸣", 0, 0x56089003, -1, [] { add_point(福缘, 30), add_point(修为点, 10); }},
    {"林若溪", nullptr, nullptr, 0, 0x56089002, 0, [] { add_point(拳掌, 20); }},
    {"孤灯照影五更寒", "", "无名", 0, 0, -1, [] { add_point(御剑, 20), add_point(修为点, 10); }},
    {"两袖清风半卷书", nullptr, nullptr, 0, 0, -1, [] { add_money(10000); }},
    {"笔下常存墨里香", nullptr, nullptr, 0, 0, -1, bring_companion},
    {"青禾姐姐真温柔", nullptr, nullptr, 0, 0, -1, nothing},
    {"旧时明月照归人", nullptr, nullptr, 0, 0, -1, nothing},
};

static const Phrase* phrase_called(const std::string& text) {
  const auto at = std::find_if(std::begin(phrases), std::end(phrases), [&](const Phrase& p) { return text == p.text; });
  return at == std::end(phrases) ? nullptr : at;
}

static bool is_woman_wanderer(const Phrase& phrase) { return phrase.text == wanderer && hero[F::性别] != 1; }

struct Name {
  std::string surname, given;
};
static std::optional<Name> name_of(const Phrase& phrase) {
  if (is_woman_wanderer(phrase)) return Name{"云", "中雁"};
  if (phrase.surname) return Name{phrase.surname, phrase.given};
  if (phrase.split == 0) return {};
  const std::u32string whole = characters_of(phrase.text);
  return Name{utf8_of(whole.substr(0, std::size_t(phrase.split))), utf8_of(whole.substr(std::size_t(phrase.split)))};
}
static std::uint32_t portrait_of(const Phrase& phrase) { return phrase.portrait + is_woman_wanderer(phrase); }

void preview_phrase(const std::string& text, Node& screen) {
  const Phrase* phrase = phrase_called(text);
  if (!phrase) return;
  play_sound(sound::success);
  if (const auto name = name_of(*phrase)) {
    screen.at("姓").say(name->surname);
    screen.at("名").say(name->given);
  } else if (text == "林若溪") {
    screen.at("姓").say("林");
    screen.at("名").say("若溪");
  }
  if (phrase->portrait) screen.at("图像").show(portrait_of(*phrase));
}

void apply_phrase(const std::string& text) {
  const Phrase* phrase = phrase_called(text);
  if (!phrase) return;
  const auto name = name_of(*phrase);
  const std::uint32_t portrait = portrait_of(*phrase);
  if (phrase->sex >= 0) hero.set(F::性别, phrase->sex);
  if (name) {
    set_point(姓, name->surname);
    set_point(名, name->given);
  }
  if (phrase->portrait) set_point(头像, portrait);
  phrase->effect();
}

// ---- Those who come along

// One of the first twenty by the pool, unless he is there already: then anybody else of the list.
static void bring_one_of(const std::vector<Person>& all) {
  Person who = all.at(std::size_t(share(20, 通用_取随机()) - 1));
  std::vector<Person> others;
  for (Person other : all)
    if (!in_team(other)) others.push_back(other);
  if (others.empty()) return;
  if (in_team(who)) who = others[std::size_t(random(1, int(others.size())) - 1)];
  join(who, 1);
}

static void bring_friend() {
  constexpr Rec friends{0x1017000f};
  const List& entries = friends[F::进度列表].list();
  std::vector<Person> all;
  for (std::size_t i = 1; i <= std::min<std::size_t>(47, entries.size()); ++i)
    if (i != 31 && i != 37) all.push_back({entries[i - 1].entry()[F::编号].whole()});
  bring_one_of(all);
  hero.set(通用_取随机() > 50 ? 结义次数 : 结婚次数, 2);
}

static void bring_companion() {
  bring_one_of({{1},  {3},  {6},  {8},  {12}, {14}, {15}, {16}, {18},  {19},
                {20}, {22}, {24}, {25}, {26}, {28}, {39}, {40}, {130}, {252}});
}
