// How the hero's attributes change.
#include <algorithm>
#include <cmath>

#include "engine/sound.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/pools/pools.h"
#include "game/saves/saves.h"
#include "names/fields.h"
#include "runtime/log.h"
#include "runtime/program.h"

const Command<Value(Attribute)> get_point("get_point", [](Attribute index) { return hero[index]; });

const Command<void(Attribute, Value)> set_point("set_point", [](Attribute index, Value value) {
  if (value.kind() == Value::Kind::number) {
    if (index == 门派武功 || index == 名望) value = std::min(value.number(), 9999.0);
    if (index == 善恶) value = std::clamp(value.number(), -100.0, 100.0);
  }
  hero.set(index, std::move(value));
});

int difficulty() { return static_cast<int>(summary_of(hero[存档位置].whole())[F::难度].number_or(0)); }
int cycle() { return hero[周目].whole(); }
int level_cap() { return 100 + 5 * ((cycle() - 1) / 5); }
int life_cap() { return 50000 + 500 * (cycle() - 1); }
int skill_cap(int hardness) { return hardness == 0 ? 100 : 50 * (std::min(hardness, 3) + 1) + cycle() - 1; }

// ---- Limits: what an attribute can be, whatever is added

struct Limit {
  int first, last;
  double low;
  double (*high)();
};
template <int n>
double at_most() {
  return n;
}
static double unlimited() { return 1e300; }
static double life_now() { return hero.number(生命上限); }
static double strength_now() { return hero.number(内力上限); }
constexpr Limit limits[] = {
    {等级, 等级, -1e300, [] { return double(level_cap()); }},
    {时序, 100, 0, unlimited},
    {怒气, 怒气, 0, at_most<100>},
    {北冥内力, 北冥内力, 0, at_most<10000>},
    {修为点, 修为点, 0, unlimited},
    {门派武功, 门派武功, -1e300, at_most<9999>},
    {名望, 名望, -1e300, at_most<9999>},
    {善恶, 善恶, -100, at_most<100>},
    {基础生命, 基础生命, 0, [] { return double(life_cap()); }},
    {基础内力, 基础内力, 0, [] { return double(life_cap()); }},
    {201, 内力上限, -1e300, at_most<99999>},
    {生命值, 生命值, 0, life_now},
    {内力值, 内力值, 0, strength_now},
    {力道, 定力, 0, at_most<100>},
    {拳掌, 烹饪, 0, [] { return double(skill_cap()); }},
};

static void add_within_limits(int index, double change) {
  double now = hero.number(index) + change;
  for (const Limit& limit : limits)
    if (index >= limit.first && index <= limit.last) {
      now = std::max(limit.low, std::min(now, limit.high()));
      break;
    }
  hero.set(index, now);
}

// ---- Experience

double experience_needed() {
  const double level = hero.number(等级);
  return std::floor(15 * level * (level + 1) * (difficulty() + 1) / 2);
}

static void rise_a_level() {
  constexpr int talent = 16, scholar = 2;
  add_point(等级, 1);
  double points = std::floor(通用_取宝物随机() / 100.0 * hero.number(悟性) / 20 + 0.5) + 4;
  const bool gifted = 通用_取得人物特效({}, talent) || 通用_取得套装({}, scholar) == 3;
  if (hero[等级].whole() % 2 == 0 && gifted) ++points;
  add_point(修为点, points);
  hero.add(累计修为点, points);
  hero.set(经验, 0);
  play_sound(sound::success);
  celebrate({.kind = "升级",
             .picture = hero[头像].id(),
             .beside = hero[全名].text(),
             .name = to_chinese(hero.number(等级)) + "级",
             .text = "",
             .points = points});
  trig_event("等级提升");
}

static void gain_experience(double change) {
  const double needed = experience_needed();
  hero.add(经验, change);
  if (hero.number(经验) >= needed && needed > 0 && hero.number(等级) < level_cap()) rise_a_level();
}

// ---- Training: a hundred steps raise a gift

static void train(int index, double change) {
  struct Gift {
    int attribute;
    const char* name;
  };
  constexpr Gift gifts[] = {{力道, "力道"}, {根骨, "根骨"}, {灵敏, "灵敏"},
                            {悟性, "悟性"}, {福缘, "福缘"}, {定力, "定力"}};
  const double now = std::max(0.0, hero.number(index) + change);
  hero.set(index, std::fmod(now, 100));
  if (now < 100) return;
  const Gift& gift = gifts[index - 力道历练];
  notice1(std::string(gift.name) + "提升");
  add_point(gift.attribute, std::floor(now / 100));
}

// ---- The sect's own skill

struct SectSkill {
  const char *name, *notice;
  std::pair<int, double> raises[3];
};
constexpr SectSkill sect_skills[] = {
    {"", "", {}},
    {"【侠义】技能", "【侠义】技能提升", {}},
    {"【佛法】修为", "【佛法】修为提升，【定力】提升", {{定力, 5}}},
    {"【儒风】技能", "【儒风】技能提升，【悟性】提升", {{悟性, 2}}},
    {"【养生】技能", "【养生】技能提升，【根骨】提升", {{根骨, 5}}},
    {"【寡欲】技能", "【寡欲】技能提升，【生命内力】提升", {{基础生命, 500}, {基础内力, 500}}},
    {"", "", {}},
    {"【软言】技能", "【软言】技能提升，【侠义】降低", {{善恶, -5}}},
    {"【怪才】技能", "【怪才】技能提升，【医疗】【烹饪】【交易】提升", {{医疗, 5}, {交易, 5}, {烹饪, 5}}},
    {"【乞讨】技能", "【乞讨】技能提升，【福缘】提升", {{福缘, 5}}},
    {"【谄媚】技能", "【谄媚】技能提升，【施毒】提升", {{施毒, 5}}},
    {"【慈航】修为", "【慈航】修为提升，【定力】提升", {{定力, 5}}},
};

static void practise_in_sect(double change) {
  const int sect = hero[门派].whole();
  if (sect <= 0 || sect >= int(std::size(sect_skills))) return;
  const SectSkill& skill = sect_skills[sect];
  const double now = hero.number(门派经验) + change;
  hero.set(门派经验, now);
  if (now < 100) return;
  if (hero.number(门派武功) >= 10) {
    hero.set(门派经验, 100);
    notice1(std::string(skill.name) + "已经升到顶级");
    return;
  }
  hero.set(门派武功, std::min(10.0, hero.number(门派武功) + std::floor(now / 100)));
  hero.set(门派经验, std::fmod(now, 100));
  if (*skill.notice) notice1(skill.notice);
  for (const auto& [attribute, raise] : skill.raises)
    if (raise != 0) add_point(attribute, raise);
}

// Most of what a battle or a story changes says nothing about what the hero comes to.
static bool is_for_itself(int index) {
  return index == 生命值 || index == 内力值 || index == 银两 || index == 名望 || index == 善恶;
}

const Command<void(Attribute, double)> add_point("add_point", [](Attribute index, double change) {
  if ((index == 生命值 || index == 内力值) && change == 0) return;
  if (hero[index].kind() != Value::Kind::number) {
    log_row(Level::debug, "add_point: attribute " + std::to_string(index) + " held " + hero[index].shown());
    hero.set(index, 0);
  }
  if (change < 0 && index != 善恶) change = std::max(change, -hero.number(index));
  if (index == 经验) gain_experience(change);
  else if (index == 门派经验) practise_in_sect(change);
  else if (index >= 力道历练 && index <= 定力历练) train(index, change);
  else add_within_limits(index, change);
  if (is_for_itself(index)) return;
  指令_存储属性();
  count_play();
});
