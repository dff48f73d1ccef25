// 闻人闲, whom everybody in the later years comes to see.
#include "game/achievements/achievements.h"
#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "game/manor/manor.h"
#include "game/party/party.h"
#include "game/saves/saves.h"
#include "game/sects/year.h"
#include "game/storylines/book.h"
#include "game/tasks/tasks.h"
#include "names/fields.h"
#include "names/flags.h"
#include "runtime/program.h"

static void he(const std::string& text) { say(闻人闲, text); }

// ---- Ten days behind a closed door

// Whoever has learnt so much, and from nobody in particular, makes an art of his own.
static void find_an_art_of_his_own() {
  constexpr int enough = 80;
  const bool has_learnt_all = hero.number(拳掌) > enough && hero.number(弹指) > enough && hero.number(御剑) > enough &&
                              hero.number(耍刀) > enough;
  if (hero.number(等级) < 80 || get_story(flag::自创武功) != 0 || !has_learnt_all || get_school() != Sect::无门派)
    return;
  set_story(flag::自创武功, 1);
  say(我, "   拳、指、剑、刀，东家借的西家讨的，夜里总在身子里打架。索性叫它们拜个把子。这路功夫，叫什么好？");
  自创武功();
  learnmagic(art::绝世武功);
}

static void retire_for_ten_days(bool to_his_room) {
  const double gained = experience_of_ten_days();
  if (to_his_room) dark();
  find_an_art_of_his_own();
  be_alone_for_ten_days(gained);
  end_talk();
  back_to_map();
}

// ---- What he only does for friends

static void go_up_the_tower(bool waits_in_survival) {
  constexpr double pause = 60;
  const bool needs_no_rest = cycle() >= 10 || (misc[F::生存] == 1 && !waits_in_survival);
  const double rested = needs_no_rest ? pause : 通用_读取时间差();
  if (rested < pause) return he("还需" + std::to_string(int(pause - rested)) + "分钟才能再次挑战");
  he("请选择无尽模式！");
  const int choice = ask({"单人模式", "组队模式", "没有事情"});
  if (choice == 3) return;
  he("无尽挑战游戏时间每经过60分钟才能完成一次，请小心应对！");
  end_talk();
  通用_存档(hero[存档位置].whole());
  副本_通天塔(choice == 1);
  通用_记录时间();
}

static void turn_the_page(bool at_the_height) {
  he("[兄弟]找我有什么事情吗？");
  const int choice = ask({"幻梦游记(需对应印记)", "无尽挑战", "没有事情"});
  if (choice == 1) 模式_幻梦游记();
  if (choice == 2) go_up_the_tower(at_the_height);
}

// ---- The menu

// The board knows best what has been done.
static void settle_the_tasks() {
  constexpr int tasks = 38;
  for (int task = 1; task <= tasks; ++task)
    if (is_done(task)) complete_entry(任务达人, task);
}

SCENE("聚贤庄-Quillmar") {
  // Between the hundredth level and the highest one of later lives, ten quiet days lead nowhere.
  const bool at_the_height = hero.number(等级) >= 100 && hero.number(等级) < level_cap();
  const bool at_his_side = in_team(闻人闲) && cycle() > 1;
  struct Offer {
    const char* answer;
    bool made;
    std::function<void()> does;
  };
  const Offer offers[] = {{"查看本月公告", true, [] { call_lakes(); }},
                          {"与庄主切磋武功", !at_his_side, try_the_owner},
                          {"修为点转化属性", true, [=] { convert_points(at_his_side); }},
                          {"闭关十天修炼武功", !at_the_height, [=] { retire_for_ten_days(!at_his_side); }},
                          {"猜数字", at_his_side, [] { 猜数字(); }},
                          {"没有事情", true, [] {}},
                          {"下一页", at_his_side, [=] { turn_the_page(at_the_height); }}};
  std::vector<std::string> answers;
  std::vector<const Offer*> made;
  for (const Offer& offer : offers)
    if (offer.made) answers.push_back(offer.answer), made.push_back(&offer);
  remark_on_the_guest();
  he(hero[姓].text() + "[兄弟]找我有什么事情吗？");
  made[std::size_t(ask(answers, {.shuffled = true}) - 1)]->does();
  settle_the_tasks();
}
