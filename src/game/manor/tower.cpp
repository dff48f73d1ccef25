// The tower behind the manor: a hundred floors, each a battle, and no way out between them but defeat.
#include <algorithm>
#include <cmath>
#include <span>

#include "engine/sound.h"
#include "game/achievements/achievements.h"
#include "game/cards/cards.h"
#include "game/dialogue/story.h"
#include "game/equipment/chest.h"
#include "game/equipment/equipment.h"
#include "game/manor/manor.h"
#include "game/manor/practice.h"
#include "game/moment/piece.h"
#include "game/pools/pools.h"
#include "names/fields.h"
#include "runtime/program.h"

static void he(const std::string& text) { say(闻人闲, text); }

constexpr int top = 100, platform = 80;

// ---- Who waits on a floor

using Team = std::vector<Person>;

// Six of them at a time, for twenty floors each; on the last ones men or women.
static const Team crowds[] = {{巨蟒, 朱睛冰蟾, 金蛇, 神雕, 猛虎, 黑熊, 木人, 铜人},
                              {太监, 官兵, 家丁, 盗匪, 山贼头目, 武士, 嵩山弟子, 华山弟子, 恒山弟子, 泰山弟子, 门派弟子,
                               丐帮弟子, 日月教徒, 少林武僧, 星宿弟子},
                              {胖头陀, 李捕头, 瘦头陀, 上官云, 多隆, 康熙, 彭连虎, 沙通天, 费彬, 谢烟客, 木高峰},
                              {鳌拜, 冯锡范, 陈近南, 李自成, 封不平, 归辛树, 成昆, 关能, 海大富, 血刀老祖, 神秘商人},
                              {左冷禅, 莫大先生, 岳不群, 天门道人, 定闲师太, 丘处机, 掌钵长老, 方证, 余沧海},
                              {灭绝师太, 瑛姑, 梅超风, 何红药, 班淑娴, 静玄师太, 宁中则, 毛东珠, 李莫愁, 黄衫女子}};

// On every fifth floor one of four, stronger every twenty-five. The last of them guard the top.
static const Team guards[4][4] = {{{苗人凤, 田归农, 阎基},
                                   {黄钟公, 黑白子, 秃笔翁, 丹青生},
                                   {段延庆, 叶二娘, 岳老三, 云中鹤},
                                   {阿大, 阿二, 鹿杖客, 鹤笔翁, 王保保}},
                                  {{达尔巴, 金轮法王, 鸠摩智},
                                   {龙岛主, 张三, 李四},
                                   {丘处机, 赵志敬, 甄志炳, 鹿清笃},
                                   {宋远桥, 俞莲舟, 俞岱岩, 殷梨亭, 宋青书}},
                                  {{李秋水, 天山童姥, 丁春秋},
                                   {本因, 枯荣大师, 澄观, 玄慈, 空闻},
                                   {渡厄, 渡劫, 渡难},
                                   {杨逍, 范遥, 韦一笑, 谢逊, 黛绮丝, 殷天正}},
                                  {{流云使, 妙风使, 辉月使},
                                   {欧阳锋, 黄药师, 洪七公, 一灯大师, 周伯通, 王重阳},
                                   {穆人清, 无名老僧, 东方不败, 南海神尼, 蒙面侠, 风清扬},
                                   {达摩, 独孤求败, 张三丰, 黄裳}}};

static bool is_guarded(int floor) { return floor % 5 == 0; }

static Team team_on(int floor) {
  if (is_guarded(floor)) return guards[(floor - 5) / 25][floor == top ? 3 : random(0, 3)];
  const int twenties = floor / 20;
  return draw_some(crowds[twenties < 4 ? twenties : random(4, 5)], 6);
}

// Whoever has no trait of his own in a place gets one; from the sixtieth floor on there are more of them.
static void lend_traits(const Team& team, int floor) {
  const int count = std::max(1, (floor - 1) / 10 - 4);
  for (const Person who : team) {
    const std::vector<int> traits = draw_some(lendable_traits(25), count);
    for (int number = 1; number <= count; ++number)
      if (const Field slot = LentTraits::slot(number); who.record()[slot].number_or(0) == 0)
        who.record().set(slot, traits[std::size_t(number - 1)]);
  }
}

// ---- The climb

static bool win_floor(int floor, bool alone) {
  Team team = team_on(floor);
  const LentTraits lent(team);
  if (!alone) lend_traits(team, floor);
  he("下面是第" + std::to_string(floor) + (is_guarded(floor) ? "层，强力对手在等着你！" : "层，请小心应对！"));
  std::swap(team[0], team[1]);  // the first of them in the middle
  return fight({.enemies = team,
                .difficulty = 50.0 + 5 * floor,
                .background = platform,
                .mode = alone ? Mode::alone : Mode::with_companions,
                .no_potions = true});
}

static void take_breath(bool alone) {
  he("不错，先回复一下吧！");
  play_sound(sound::done);
  const double part = alone ? 1 : 0.5;
  add_point(生命值, std::floor(hero.number(生命上限) * part));
  add_point(内力值, std::floor(hero.number(内力上限) * part));
}

static void find_a_piece(int floor, bool alone) {
  const int kind = alone ? 3 : 2;
  if (floor >= 80 && (is_guarded(floor) || random(1, 100) > 20)) 通用_抽礼物(kind, 0);
  if (floor == top) 通用_抽礼物(kind, 0, 1, 0, 1);
}

// Gives the floor that he didn't win; above the top there is one more.
static int climb(bool alone) {
  constexpr int thin_air = 1;
  const Practice practice(F::通天塔);
  scene("通天塔", platform, thin_air);
  if (is_first_time("通天塔"))
    he("   塔里[03]不许用药[02]，打过十层，才歇得一口气。" + std::string(alone ? "" : "你一倒便算输，旁人站着也不作数。"));
  for (int floor = 1;; ++floor) {
    misc.set(F::通天塔层数, floor);
    if (floor > top || !win_floor(floor, alone)) return floor;
    find_a_piece(floor, alone);
    if (floor < top && floor % 10 == 0) take_breath(alone);
  }
}

// ---- What it brings, once in a life

namespace {
struct Gift {
  Item item;
  int count;
};
struct Milestone {
  int floor;
  Field taken;
  std::vector<Gift> first, then;  // before he has said it, and after
};
}  // namespace
static const Milestone together[] = {
    {20, F::通天塔奖励_1, {{item::大还丹, 1}, {item::神奇宝石, 10}}, {}},
    {40, F::通天塔奖励_2, {{item::大还丹, 2}, {item::神奇宝石, 20}}, {}},
    {60, F::通天塔奖励_3, {{item::大还丹, 3}, {item::神奇宝石, 30}}, {}},
    {80, F::通天塔奖励_4, {{item::大还丹, 4}, {item::神奇宝石, 40}}, {}},
    {top, F::通天塔奖励_5, {{item::大还丹, 5}, {item::补天石, 1}}, {{item::神奇宝石, 50}}}};
static const Milestone by_himself[] = {
    {25, F::通天塔单人奖励_1, {{item::腊八粥, 1}}, {{item::神奇宝石, 25}}},
    {50, F::通天塔单人奖励_2, {{item::腊八粥, 2}}, {{item::神奇宝石, 50}}},
    {75, F::通天塔单人奖励_3, {{item::腊八粥, 3}}, {{item::神奇宝石, 100}}},
    {top, F::通天塔单人奖励_4, {{item::补天石, 1}}, {{item::腊八粥, 5}, {item::神奇宝石, 200}}}};

static void survive(int entry) {
  if (misc[F::生存] == 1 && complete_entry(强者生存, entry)) notice1("恭喜完成[03]" + entry_name(强者生存, entry));
}

// Nobody should climb all that again for want of a shelf: he may break something down first.
static bool makes_room(int pieces) {
  if (room_for(pieces)) return true;
  he("   赏的东西，你库里搁不下。拆旧的，腾出[03]" + how_many(pieces) + "格[02]来，我躺着等。");
  end_talk();
  in_one_piece([] {
    open_chest(ChestFor::melting);
    wait1("锻造装备结束");
  });
  return room_for(pieces);
}

// The first three levels of difficulty have entries of their own; survival counts for the lowest milestone only.
static void note_the_climb(int floor, int milestone, bool alone) {
  constexpr const char* levels[] = {"初级", "中级", "高级级"};
  const int level = std::min(difficulty(), 3);
  if (!alone && (level == 0 || (difficulty() == 5 && milestone > 1))) return;
  const int entry = alone ? 15 + milestone : (level - 1) * 5 + milestone;
  if (complete_entry(无尽挑战, entry))
    notice1("恭喜完成" + std::string(alone ? "单人" : levels[level - 1]) + "无尽" + std::to_string(floor) + "层");
}

// The seal of a storyline that the hero can't enter yet; for whoever has dreamt them all perfectly, the last one.
static void give_seals() {
  constexpr int last = 15;
  constexpr auto seal = [](int storyline) { return Rec{0x10180028u + std::uint32_t(storyline)}; };
  if (misc[F::获取印记].has()) return;
  std::vector<int> missing;
  int perfect = 0;
  for (int storyline = 1; storyline < last; ++storyline) {
    if (!通用_拥有印记(storyline)) missing.push_back(storyline);
    perfect += Rec{0x101e0000u + std::uint32_t(storyline)}[F::完美] == 1;
  }
  const bool reborn = misc[F::重生].number_or(0) != 0;
  if (perfect == last - 1 && !通用_拥有印记(last) && misc[F::获取剑神].number_or(0) == 0 && !reborn) {
    misc.set(F::获取剑神, 1);
    add_equip(seal(last), 1);
  }
  if (!missing.empty() && (!reborn || misc[F::生存] == 1)) add_equip(seal(draw_some(missing, 1)[0]), 1);
  misc.set(F::获取印记, 1);
}

// Whoever has dreamt all storylines to their end and stands up there alone may change the world: the code box knows
// this number.
static void tell_the_lucky_number() {
  if (misc[F::梦幻完成] != 1) return;
  const std::string number = std::to_string(random(1, 999'999));
  misc.set(F::密令序号, number);
  he("恭喜突破100层，这是给你的奖励！恭喜完成全部梦幻剧情，你的幸运密令为[03]" + number);
  survive(5);
  if (misc[F::死亡次数].number_or(0) == 0) survive(6);
}

static void pay(const Milestone& reached, int milestone, bool alone) {
  const bool at_the_top = reached.floor == top;
  if (at_the_top && !makes_room(alone ? 1 : 3)) return;
  misc.set(reached.taken, 1);
  for (const auto& [item, count] : reached.first) add_item(item, count);
  he("恭喜突破" + std::to_string(reached.floor) + "层，这是给你的奖励！");
  for (const auto& [item, count] : reached.then) add_item(item, count);
  if (at_the_top) {
    通用_抽礼物(9, 1, alone ? 2 : 1, 2, 1);
    通用_无尽抽卡(alone);
    survive(alone ? 3 : 2);
  }
  note_the_climb(reached.floor, milestone, alone);
  if (at_the_top && alone) tell_the_lucky_number();
  if (at_the_top && !alone) give_seals();
}

// One a climb, the lowest first. Whoever fell below it hears how far it is, whoever has earned another one, too.
static void reward(int reached, bool alone) {
  int number = 0;
  bool paid = false;
  for (const Milestone& milestone : alone ? std::span<const Milestone>(by_himself) : together) {
    ++number;
    if (misc[milestone.taken].number_or(0) != 0) continue;
    const std::string floor = "第[03]" + to_chinese(milestone.floor) + "[02]层";
    if (reached <= milestone.floor) {
      if (!paid) he("   你摔在第" + to_chinese(reached) + "层，我接着了。" + floor + "搁着东西，等你去拿。");
      return;
    }
    if (paid) return he("   一趟只领一份。" + floor + "那份，下趟再打上来拿。");
    pay(milestone, number, alone);
    paid = true;
  }
}

const Command<void(int)> 副本_通天塔("副本_通天塔", [](int alone) {
  reward(climb(alone == 1), alone == 1);
  complete_when_all_done(无尽挑战, "恭喜完成【无尽挑战】");
  complete_when_all_done(强者生存, "恭喜完成[03]强者生存");
});
