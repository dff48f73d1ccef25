// Fights battles without a screen and prints how they went: the tool for balance.
//
//   bouts                   whom a usual hero meets in each year, and how he fares
//   bouts year 2 岳不群 ...  a usual hero at the end of his second year against these, alone
//   bouts sects             the same hero, alone, before each gate of the wide world and before its master
//   bouts summit            the bands on the summit, each by itself
//   bouts dreams            the fights that decide the books' dreams, by companions who were taken along
//   bouts survival          the whole way up the summit in one try, by how long the hero's friends were with him
//   bouts challenger        whoever may stand in the hero's way, at each level
//   bouts arts 3            each art that strikes, by the same hero after three years: against one, and against six
//   bouts strangers 1000    teams drawn at random from the whole world: each battle has to end
//
// Before them may stand how hard it is, in which life, and how good the hero's things are: bouts hard=2 life=2 gear=5
// sects.
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <iostream>
#include <map>
#include <vector>

#include "engine/files.h"
#include "game/arts/arts.h"
#include "game/arts/terms.h"
#include "game/battle/battle.h"
#include "game/battle/modes.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/manor/practice.h"
#include "game/manor/summit.h"
#include "game/people/people.h"
#include "game/towns/visit.h"
#include "names/arts.h"
#include "names/items.h"
#include "names/people.h"
#include "runtime/random.h"
#include "runtime/tables.h"

namespace {

// ---- A usual hero

// What a life of so many years leads to: about 170 battles a year, the lessons of a sect in the first one and of
// masters and manuals later, and cultivation points that are spent as they come.
struct Life {
  const char* when;
  int year, level;
  Art art;
  int mastery;  // of this art
  int skill;    // with fists; each level of an art raises it
  Art inner, light;
  int depth;  // of these two
  Item armour;
  int gear = 0;  // how good a cap, gloves and boots he wears
};
constexpr Life lives[] = {
    {"the first days", 1, 1, art::基本拳掌, 2, 30, {}, {}, 0, {}},
    {"three months", 1, 6, art::武当长拳, 10, 50, art::武当心法, {}, 1, {}},
    {"half a year", 1, 14, art::武当长拳, 10, 60, art::武当心法, {}, 5, {}},
    {"one year", 1, 25, art::武当绵掌, 10, 75, art::纯阳无极功, art::捕雀功, 5, item::皮甲, 1},
    {"two years", 2, 38, art::震山铁掌, 10, 100, art::太极心法, art::梯云纵, 5, item::锁子甲, 2},
    {"three years", 3, 52, art::震山铁掌, 10, 100, art::纯阳无极功, art::梯云纵, 5, item::温玉背心, 3},
    {"five years", 5, 75, art::太极拳, 10, 100, art::小无相功, art::神行百变, 5, item::软猬甲, 5},
    {"a whole life", 8, 100, art::降龙十八掌, 10, 100, art::九阳神功, art::凌波微步, 5, item::软猬甲, 6}};

const std::vector<Person> friends{令狐冲, 张无忌, 小龙女, 杨过};

// What the words before the question ask for; 0 for the usual.
std::map<std::string, int> asked{{"hard", 1}, {"life", 0}, {"gear", 0}};

// Whoever strikes with something has a good one.
void arm_for(Art art) {
  constexpr int good = 4;
  const ArtKind kind = kind_of(art.record());
  const bool throws = kind == ArtKind::暗器;
  for (const Rec thing : table("o_item")) {
    const bool fits = throws ? thing[F::类别] == int(ItemKind::暗器)
                             : thing[F::类别] == int(ItemKind::武器) && thing[F::类型] == int(kind) - 1;
    if (fits && thing[F::品级] == good) hero.set(throws ? 所用暗器 : 武器, thing), set_item(Item::of(thing), 999);
  }
}

void live(const Life& life, int number = 1) {
  reset_records();
  hero.set(周目, asked["life"] > 0 ? asked["life"] : number);
  strengthen_the_world();
  hero.set(年, life.year);
  hero.set(等级, life.level);
  summary_of(hero[存档位置].whole()).set(F::难度, asked["hard"]);
  for (int gift = 力道; gift <= 灵敏; ++gift) hero.set(gift, 28);
  for (int skill : {弹指, 拳掌, 御剑, 耍刀, 舞棍, 暗器}) hero.set(skill, life.skill);
  const auto learn = [&](Art art, int slot) {
    if (art.code == 0) return;
    art.record().set(F::等级, 1);
    art.record().set(F::修为等级, life.depth);
    hero.set(slot, art.record());
  };
  learn(life.inner, 所用内功);
  learn(life.light, 所用轻功);
  if (life.armour.code > 0) hero.set(内衣, life.armour.record());
  const int gear = asked["gear"] > 0 ? asked["gear"] : life.gear;
  for (const Rec piece : table("o_equip"))
    if (const int type = piece[F::类型].whole(); piece[F::级别] == gear && type >= 1 && type <= 3)
      hero.set(slot_of_type(type), piece);

  // Five points a level. From the second year on, what the arts leave goes into striking, parrying, dodging and life
  // alike.
  const int points = life.year == 1 ? 0 : 5 * (life.level - 1) - 4 * life.depth;
  for (int skill : {搏击, 拆招, 闪躲}) hero.set(skill, std::min(100, 10 + points / 4));
  const int rest = points - 3 * std::min(90, points / 4);
  for (int most : {基础生命, 基础内力}) hero.set(most, 200 + 50 * rest);

  const Rec art = life.art.record();
  art.set(F::等级, life.mastery);
  set_magicexp(life.art, threshold(art, life.mastery));
  hotkeys.set(1, art);
  arm_for(life.art);
  // His friends had their share of it all.
  for (const Person companion : friends) {
    set_love(companion, 80);
    for (int shares = 10 * (life.year - 1); shares > 0; --shares) add_exp(companion, 10000);
  }
  misc.set(F::自动战斗, 1);
  misc.set(F::自动技能序号, 1);
  指令_存储属性();
}

// ---- A battle

constexpr double too_long = 60 * 60'000;  // milliseconds
struct Endless {};

struct Bout {
  Battle::End end = Battle::End::open;
  double minutes = 0;
  int actions = 0, of_the_hero = 0;
  double hero_left = 0;  // of his life
};

void refresh(const Fighter& fighter) {
  fighter.cure_all();
  fighter.cure(灭绝);
  fighter.add_life(fighter.most_life());
  fighter.add_strength(fighter.most_strength());
}

// Below half of his life the hero eats, as long as he has a dish. Who stands before the first rested place has his
// wounds from the last battle.
Bout fight(Mode mode, double wished, const std::vector<Person>& team, const std::vector<Person>& enemies,
           int dishes = 0, int first_rested = 1) {
  constexpr Field ours[] = {F::team2, F::team3, F::team4, F::team5};
  constexpr Field theirs[] = {F::enemy1, F::enemy2, F::enemy3, F::enemy4, F::enemy5, F::enemy6};
  for (std::size_t i = 0; i < 4; ++i) battle_record.set(ours[i], i < team.size() ? team[i].number : 0);
  for (std::size_t i = 0; i < 6; ++i) battle_record.set(theirs[i], i < enemies.size() ? enemies[i].number : 0);
  battle_record.set(F::模式, int(mode));
  battle_record.set(F::diffty, difficulty_of(mode, wished));
  battle_record.set(F::狙杀, 0);
  for (int place = first_rested; place <= places; ++place)
    if (place == 1 || person_at(place).number > 0) refresh({person_at(place)});

  Battle battle;
  Bout bout;
  double passed = 0;
  set_item(item::松鼠鳜鱼, dishes);
  battle.wait = [&](double milliseconds) {
    if ((passed += milliseconds) > too_long) throw Endless();
    const bool hungry = hero.number(生命值) < hero.number(生命上限) / 2 && get_item(item::松鼠鳜鱼) > 0;
    if (hungry && battle.may_turn_away()) battle.order(item::松鼠鳜鱼);
  };
  battle.show = [&](const Battle::Action& action) {
    ++bout.actions;
    bout.of_the_hero += action.from == 1;
  };
  try {
    bout.end = battle.play();
  } catch (const Endless&) {}
  bout.minutes = passed / 60'000;
  bout.hero_left = hero.number(生命值) / hero.number(生命上限);
  return bout;
}

// ---- Whom he meets

struct Meeting {
  const char* what;
  Mode mode;
  double wished;
  std::vector<Person> enemies, team = {};
  int in_life = 1, dishes = 0;
};

void report(const Life& life, const Meeting& meeting, int times = 100) {
  double won = 0, minutes = 0, actions = 0, left = 0;
  for (int i = 0; i < times; ++i) {
    live(life, meeting.in_life);
    const Bout bout = fight(meeting.mode, meeting.wished, meeting.team, meeting.enemies, meeting.dishes);
    won += bout.end == Battle::End::won;
    minutes += bout.minutes;
    actions += bout.of_the_hero;
    left += bout.hero_left;
  }
  std::printf("%5.0f%% won  %5.1f minutes  %4.0f blows of his  %3.0f%% life left  %s\n", 100 * won / times,
              minutes / times, actions / times, 100 * left / times, meeting.what);
}

const std::vector<Meeting> meetings[] = {
    {{"a bandit in the temple", Mode::alone, 30, {盗匪}},
     {"the raid on the village (one in four loses)", Mode::alone, 30, {盗匪乙, 山贼头目, 盗匪丁}}},
    {{"three bandits for the sect", Mode::alone, 8, {山贼甲, 山贼乙, 山贼丙}},
     {"an elder brother", Mode::alone, 15, {宋青书}},
     {"the contest of spring", Mode::alone, 150, {鹿清笃}},
     {"its second bout", Mode::alone, 190, {鹿清笃}},
     {"another sect's", Mode::alone, 100, {天狼子}},
     {"the sisters of spring, the hardest", Mode::alone, 50, {纪晓芙}},
     {"the beggars' second bag", Mode::alone, 35, {全冠清}},
     {"the beggars' fourth bag", Mode::alone, 42, {持棒长老}},
     {"the head of the arhats (very hard)", Mode::alone, 100, {慧伦}}},
    {{"six disciples of another sect",
      Mode::alone,
      8,
      {嵩山弟子甲, 嵩山弟子乙, 嵩山弟子丙, 嵩山弟子丁, 嵩山弟子戊, 嵩山弟子己}},
     {"six men of wood", Mode::alone, 30, {木人甲, 木人乙, 木人丙, 木人丁, 木人戊, 木人己}},
     {"a teacher", Mode::alone, 15, {赵志敬}},
     {"the contest of summer, its last bout", Mode::alone, 620, {鹿清笃}},
     {"another sect's", Mode::alone, 100, {狮吼子}},
     {"the sisters of summer, the hardest", Mode::alone, 75, {纪晓芙}},
     {"the beggars' sixth bag", Mode::alone, 70, {持棒长老}},
     {"the head of the arhats (hard)", Mode::alone, 100, {慧伦}}},
    {{"the teacher", Mode::alone, 15, {俞岱岩}},
     {"the head of the arhats", Mode::alone, 100, {慧伦}},
     {"the contest of autumn, the teacher", Mode::alone, 130, {赵志敬}},
     {"the contest of autumn, the uncle", Mode::alone, 150, {甄志炳}},
     {"another sect's", Mode::alone, 100, {摘星子}},
     {"the sisters of autumn, the hardest", Mode::alone, 100, {纪晓芙}},
     {"the beggars' ninth bag", Mode::alone, 80, {掌钵长老}},
     {"the beggars' platform", Mode::alone, 40, {杨康, 裘千仞}},
     {"the snow valley's first pupil, in a second life", Mode::alone, 100, {宝象}, {}, 2, 10},
     {"the island's hermit, in a second life", Mode::alone, 56, {周伯通}, {}, 2, 10},
     {"the island's suitor against the hermit (has to lose)", Mode::others_fight, 50, {周伯通}, {欧阳克}, 2},
     {"the island's hardest, in a second life", Mode::with_companions, 70, {欧阳克, 欧阳锋}, {黄蓉}, 2, 10},
     {"the tomb's sister", Mode::with_companions, 50, {李莫愁}, {小龙女}},
     {"six men of bronze", Mode::alone, 80, {木人己, 铜人甲, 铜人乙, 铜人丙, 铜人丁, 铜人戊}},
     {"the head of another sect (hard)", Mode::alone, 100, {丘处机}}},
    {{"a gang", Mode::with_companions, 50, {茅十八, 盗匪乙, 盗匪丙, 山贼甲, 山贼乙, 山贼丙}, {令狐冲}},
     {"a son of a good house", Mode::alone, 100, {霍都}},
     {"four heroes", Mode::with_companions, 100, {陆天抒, 花铁干, 刘乘风, 水岱}, friends},
     {"the eagle", Mode::alone, 130, {神雕}},
     {"a lama (hard)", Mode::alone, 100, {金轮法王}},
     {"the intent of a sword (very hard)", Mode::alone, 250, {独孤求败}}},
    {{"an abbess", Mode::alone, 100, {灭绝师太}},
     {"four villains", Mode::with_companions, 100, {段延庆, 岳老三, 叶二娘, 云中鹤}, friends},
     {"a master of poisons", Mode::alone, 70, {丁春秋}},
     {"a whole sect", Mode::with_companions, 200, {丁春秋, 摘星子, 出尘子, 天狼子, 狮吼子}, friends},
     {"the chief of all beggars (hard)", Mode::alone, 100, {乔峰}}},
    {{"the chief of all beggars", Mode::alone, 100, {乔峰}},
     {"the island's master", Mode::alone, 150, {黄药师}},
     {"who can't be defeated (hard)", Mode::alone, 150, {东方不败}},
     {"four old masters (hard)", Mode::with_companions, 150, {枯荣大师, 风清扬, 王重阳, 穆人清}, friends}},
    {{"who can't be defeated", Mode::alone, 150, {东方不败}},
     {"the last four on the summit (hard)", Mode::with_companions, 150, {达摩, 张三丰, 独孤求败, 黄裳}, friends},
     {"she who never lost (hard)", Mode::alone, 150, {阿青}}}};

static_assert(std::size(lives) == std::size(meetings));

void tell_of_a_life() {
  for (std::size_t i = 0; i < std::size(lives); ++i) {
    live(lives[i]);
    std::printf("After %s, level %d, %.0f life:\n", lives[i].when, lives[i].level, hero.number(生命上限));
    for (const Meeting& meeting : meetings[i]) report(lives[i], meeting);
  }
}

void tell_of_sects() {
  for (const Life& life : lives) {
    if (life.level < 20) continue;
    std::printf("After %s:\n", life.when);
    for (const auto& sects : {great_sects, other_sects})
      for (const Host& host : sects) {
        const Defence defence = defence_of(host.gate);
        report(life, {host.name, Mode::alone, defence.difficulty, defence.people});
        report(life, {"  its master", Mode::alone, host.master.difficulty, host.master.people});
      }
  }
}

// As if each band were fought by itself, with all strength and no food.
void tell_of_the_summit() {
  const double grown = 10 * std::max(0, asked["life"] - 1);
  for (const Life& life : lives) {
    if (life.level < 30) continue;
    std::printf("After %s:\n", life.when);
    for (const auto* bands : {&the_wicked, &the_righteous})
      for (const SummitBand& band : *bands)
        report(life, {name_of(band.leader).c_str(), Mode::with_companions, band.difficulty + grown, band.who, friends});
    report(life, {"the old masters", Mode::with_companions, the_old_masters.difficulty + grown, the_old_masters.who,
                  friends});
  }
}

void tell_of_arts(Life life) {
  const std::vector<Person> six{嵩山弟子甲, 嵩山弟子乙, 嵩山弟子丙, 嵩山弟子丁, 嵩山弟子戊, 嵩山弟子己};
  for (const Rec art : table("o_skill")) {
    if (kind_of(art) > ArtKind::暗器) continue;
    life.art = Art::of(art);
    std::printf("%s, grade %d\n", art[F::名称].text().c_str(), art[F::品级].whole());
    report(life, {"one master", Mode::alone, 100, {左冷禅}});
    report(life, {"six disciples", Mode::alone, 800, six});
  }
}

// Every rival of the hero's level, ten times each.
void tell_of_challengers() {
  for (const Life& life : lives) {
    if (life.level < 50) continue;
    live(life);
    std::printf("Level %d:\n", life.level);
    for (const Person rival : challengers()) report(life, {name_of(rival).c_str(), Mode::alone, 500, {rival}}, 10);
  }
}

// ---- Dreams: the companions fight, the hero looks on

struct Dream {
  const char* what;
  int in_life;  // the first in which it can be dreamt
  std::vector<Person> team;
  double difficulty;
  std::vector<Person> enemies;
};
const std::vector<Dream> dreams{
    {"飞狐 苗人凤居", 2, {胡斐}, 100, {何红药, 盗匪, 盗匪乙, 盗匪丙, 山贼甲, 山贼头目}},
    {"飞狐 福康安府", 2, {胡斐, 袁紫衣}, 200, {田归农, 凤天南}},
    {"雪山 苗人凤，圆满", 3, {胡斐}, 200, {苗人凤}},
    {"雪山 大雪山", 3, {胡斐}, 200, {田归农, 官兵, 官兵甲, 官兵乙, 官兵丙, 官兵丁}},
    {"连城 内室", 4, {狄云}, 150, {凌退思, 壮丁甲, 壮丁乙, 壮丁丙, 壮丁丁, 壮丁戊}},
    {"天龙 四大恶人", 5, {乔峰}, 200, {段延庆, 叶二娘, 岳老三, 云中鹤}},
    {"天龙 少林寺", 5, {乔峰}, 150, {澄观, 玄慈, 空闻, 方证}},
    {"天龙 聚贤庄", 5, {乔峰}, 200, {澄观, 玄慈, 空闻, 方证}},
    {"射雕 铁掌帮，圆满", 6, {黄蓉}, 150, {裘千仞}},
    {"射雕 山路", 6, {郭靖, 黄蓉}, 200, {裘千仞, 杨康, 欧阳锋}},
    {"鹿鼎 皇宫", 8, {韦小宝}, 150, {鳌拜}},
    {"鹿鼎 郑克爽", 8, {韦小宝}, 250, {郑克爽}},
    {"鹿鼎末战", 8, {韦小宝}, 250, {冯锡范, 郑克爽}},
    {"笑傲 嵩山", 9, {令狐冲}, 150, {费彬, 嵩山弟子甲, 嵩山弟子乙, 嵩山弟子丙, 嵩山弟子丁, 嵩山弟子戊}},
    {"笑傲 梅庄", 9, {令狐冲}, 150, {黄钟公, 黑白子, 秃笔翁, 丹青生}},
    {"笑傲 岳不群，圆满", 9, {令狐冲}, 250, {岳不群}},
    {"书剑 部落", 10, {香香公主, 陈家洛, 霍青桐}, 250, {官兵甲, 官兵己, 官兵乙, 官兵丙, 官兵丁, 官兵戊}},
    {"书剑 六和塔，圆满", 10, {霍青桐, 陈家洛}, 250, {玉真子, 田归农, 阎基, 苏荃, 官兵丁, 官兵戊}},
    {"神雕 李莫愁，圆满", 11, {杨过, 程英}, 500, {李莫愁}},
    {"神雕 何足道", 11, {杨过}, 300, {何足道}},
    {"神雕 襄阳", 11, {杨过, 程英}, 400, {金轮法王, 达尔巴}},
    {"侠客 白自在", 12, {石破天}, 200, {白自在}},
    {"侠客 贝海石", 12, {石破天}, 200, {贝海石}},
    {"侠客 张三李四", 12, {石破天}, 400, {张三, 李四}},
    {"侠客，末战，圆满", 12, {石破天}, 300, {龙岛主, 张三, 李四}},
    {"倚天 万安寺", 13, {张无忌}, 400, {鹿杖客, 鹤笔翁}},
    {"碧血 玉真子", 14, {袁承志}, 300, {玉真子}},
    {"碧血 木桑，圆满", 14, {袁承志}, 400, {木桑道人}}};

// Taken along since they came, with pieces of the fifth level, from the fifth life on whole sets.
void bring_up(const std::vector<Person>& team, const Life& life, int number) {
  constexpr int shares_of_a_year = 30;
  for (const Person who : team) {
    set_love(who, 80);
    for (int share = shares_of_a_year * (life.year - 1) + shares_of_a_year / 2; share > 0; --share) add_exp(who, 10000);
    for (int slot = 0; slot < 4; ++slot) set_role(who, person::熟练度 + slot, 999);
    if (who == 石破天) master(who, 2, art::太玄经, 999);  // he reads it on the walls
  }
  for (const Rec piece : table("o_equip"))
    if (number > 2 && piece[F::类型].whole() <= 3 && (number < 5 ? piece[F::级别] == 5 : piece[F::套装] == 1))
      wear(team[0], piece);
}

void tell_of_dreams() {
  constexpr int times = 20;
  for (const Dream& dream : dreams) {
    for (const Life& life : lives) {
      if (life.year < 3) continue;
      double won = 0;
      for (int i = 0; i < times; ++i) {
        live(life, dream.in_life);
        bring_up(dream.team, life, dream.in_life);
        won += fight(Mode::others_fight, dream.difficulty, dream.team, dream.enemies).end == Battle::End::won;
      }
      std::printf("year %d %3.0f%%  ", life.year, 100 * won / times);
    }
    std::printf("%s\n", dream.what);
  }
}

// ---- Survival: whoever falls on the summit has lost that life

// All the way up without a rest, with as much food as ten remedies are worth. Gives who stops him.
std::string climb(const std::vector<SummitBand>& bands) {
  int dishes = 25, first_rested = 1;
  const auto wins = [&](const SummitBand& band, const std::vector<Person>& team) {
    const Mode mode = team.empty() ? Mode::alone : Mode::with_companions;
    const Bout bout = fight(mode, band.difficulty, team, band.who, dishes, first_rested);
    dishes = get_item(item::松鼠鳜鱼), first_rested = first_enemy;
    for (const Person who : team) Fighter{who}.cure_all(), Fighter{who}.add_life(1);  // nobody stays dead
    return bout.end == Battle::End::won;
  };
  const double grown = 10 * (cycle() - 1);
  for (SummitBand band : bands)
    if (band.difficulty += grown; !wins(band, friends)) return name_of(band.leader);
  return wins(wake_the_owner(), {}) ? "won" : name_of(闻人闲);
}

// In a second life, with one of the six sets.
constexpr Life careful{"", 4, 100, art::降龙十五掌, 10, 100, art::太玄经, art::凌波微步, 5, item::软猬甲};

void tell_of_survival() {
  constexpr int times = 60, sets = 6;
  asked["hard"] = 5;
  for (std::vector<SummitBand> bands : {the_wicked, the_righteous}) {
    bands.push_back(the_old_masters);
    for (const Life& life : lives) {
      if (life.year < 3) continue;
      std::map<std::string, int> ends;
      for (int i = 0; i < times; ++i) {
        live(careful, 2);
        bring_up(friends, life, 2);
        for (const Rec piece : table("o_equip"))
          if (piece[F::套装] == i % sets + 1) hero.set(slot_of_type(piece[F::类型].whole()), piece);
        ++ends[climb(bands)];
      }
      std::printf("year %d", life.year);
      for (const auto& [end, often] : ends) std::printf("  %3d%% %s", 100 * often / times, end.c_str());
      std::printf("\n");
    }
  }
}

// ---- Strangers

int fight_strangers(int battles) {
  const std::span<const Rec> people = table("o_role");
  std::map<Battle::End, int> ends;
  double minutes = 0, longest = 0;
  int actions = 0;
  for (int i = 0; i < battles; ++i) {
    live(lives[random(0, int(std::size(lives)) - 1)]);
    std::vector<Person> drawn;
    while (drawn.size() < 10) {
      const Person who = Person::of(people[std::size_t(random(1, int(people.size())) - 1)]);
      if (std::ranges::find(drawn, who) == drawn.end()) drawn.push_back(who);
    }
    constexpr Mode modes[] = {Mode::alone, Mode::with_companions, Mode::others_fight, Mode::others_fight_evenly,
                              Mode::duel};
    const Mode mode = modes[random(0, 4)];
    const bool alone = mode == Mode::alone || mode == Mode::duel;
    const std::vector<Person> team(drawn.begin(), drawn.begin() + (alone ? 0 : random(1, 4))),
        enemies(drawn.begin() + 4, drawn.begin() + 4 + random(1, 6));
    const Bout bout = fight(mode, random(0, 400), team, enemies);
    ++ends[bout.end];
    minutes += bout.minutes;
    longest = std::max(longest, bout.minutes);
    actions += bout.actions;
    if (bout.end != Battle::End::open) continue;
    std::printf("never ended: mode %d, hero's level %d, ", int(mode), hero[等级].whole());
    for (const Person who : team) std::printf("%s ", Fighter{who}.name().c_str());
    std::printf("against ");
    for (const Person who : enemies) std::printf("%s ", Fighter{who}.name().c_str());
    std::printf("\n");
  }
  std::printf("%d battles: %d won, %d lost, %d never ended; %.1f minutes and %d actions each, the longest %.1f\n",
              battles, ends[Battle::End::won], ends[Battle::End::lost], ends[Battle::End::open], minutes / battles,
              actions / battles, longest);
  return ends[Battle::End::open] > 0;
}

// By name or number.
Person called(const std::string& name) {
  for (const Rec person : table("o_role")) {
    std::string own = person[F::姓名].text();
    std::erase(own, ' ');  // short names are set wide
    if (own == name || std::to_string(person.id & 0xffff) == name) return Person::of(person);
  }
  throw std::runtime_error("nobody is called " + name);
}

}  // namespace

int main(int count, char** words) try {
  for (; count > 1 && std::string_view(words[1]).find('=') != std::string_view::npos; --count, ++words) {
    const std::string word = words[1];
    asked.at(word.substr(0, word.find('='))) = std::stoi(word.substr(word.find('=') + 1));
  }
  if (const auto faults = load_tables(data_folder() / "tables"); !faults.empty()) throw std::runtime_error(faults[0]);
  seed_random(1);
  const std::string what = count > 1 ? words[1] : "";
  const int year = count > 2 ? std::atoi(words[2]) : 1;
  const Life& life = std::ranges::upper_bound(lives, std::max(year, 1), {}, &Life::year)[-1];
  if (what == "strangers") return fight_strangers(count > 2 ? std::atoi(words[2]) : 1000);
  if (what == "sects") return tell_of_sects(), 0;
  if (what == "dreams") return tell_of_dreams(), 0;
  if (what == "survival") return tell_of_survival(), 0;
  if (what == "challenger") return tell_of_challengers(), 0;
  if (what == "summit") return tell_of_the_summit(), 0;
  if (what == "arts") return tell_of_arts(life), 0;
  if (what != "year") return tell_of_a_life(), 0;
  Meeting meeting{"", Mode::alone, 100, {}};
  for (int i = 3; i < count; ++i) meeting.enemies.push_back(called(words[i]));
  report(life, meeting);
} catch (const std::exception& wrong) {
  std::cerr << wrong.what() << '\n';
  return 1;
}
