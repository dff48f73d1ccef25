// A city that doesn't fall, a birthday on the road there, and three rogues.
#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "game/party/party.h"
#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "names/arts.h"

static std::string surname() { return hero[姓].text(); }

// ---- The city

// Whoever leaves the wall leaves it with all that he has.
static void join_from_the_wall() {
  if (!comes_along(郭靖)) return;
  for (const auto& [field, more] :
       {std::pair{person::生命上限, 6500}, {person::内力上限, 6500}, {person::搏击, 30}, {person::攻击, 35}})
    add_role(郭靖, field, more);
  for (const auto& [slot, art] : {std::pair{1, art::空明拳}, {2, art::降龙十八掌}}) { master(郭靖, slot, art, 500); }
  restore(郭靖);
}

TASK("死守襄阳城") {
  constexpr int tower = 14, road = 19;
  scene("襄阳城", 54, 12);
  photo0(tower);
  task_done();
  say(金轮法王, "   郭大侠，令爱在塔上。城门一刻不开，塔下便多添一捆柴。老衲待客，向来先说清楚。");
  say(郭襄, "   爹，柴是湿的！他们烧了三回都没着。");
  say(郭靖, "   襄儿，别怕。城，不能开。你，爹也要。我没想好怎么办。没想好，就先守着。");
  say(金轮法王, "   城里十万人，塔上一个人。郭大侠，这不难数。");
  say(郭靖, "   我数不来。都是人。");
  say(郭襄, "   塔有七层，我在第四层，底下没人守！");
  say(我, "   郭大侠守城，我去数那三层。");
  say(金轮法王, "   好。城头上总算有个人下来了。");
  if (!fight_there(road, {金轮法王})) return say(我, "   第一层都没上去……城上有人放绳子，快走，别叫他们为我开门。");
  say(金轮法王, "   塔还你们。柴……也还你们，冬天用得着。");
  scene("？？？？", 46, 50);
  add_point(名望, 300);
  add_point(善恶, 20);
  add_love(郭襄, 100);
  set_note("襄阳守住了。城门没开，塔也没烧。郭大侠下城时，手里还攥着半截箭。");
  say(郭靖, "   " + surname() + "[兄弟]，多谢。我不会说话。多谢。");
  if (team_full()) return say(郭靖, "   城墙塌了三处，我留下来垒。你那里人够了。人够了，我就放心。");
  say(郭靖, "   城里有人接手了，我能走一阵。你往哪儿去，我跟着守。");
  join_from_the_wall();
}

// ---- Three gifts

constexpr Manner rider{.as = "骑雕客"};
constexpr int autumn_road = 20;

static bool gather_the_gifts() {
  const bool vanguard = fight_there(autumn_road, {多隆, 官兵甲, 官兵乙, 官兵丙, 官兵丁, 官兵戊}) &&
                        fight_there(autumn_road, {官兵己, 官兵甲, 官兵乙, 官兵丙, 官兵丁, 官兵戊}, 150);
  if (vanguard) say(神雕侠, "   头一件有了。第二件在山坳里，火折子你带着罢？我只有一只手。", rider);
  if (!vanguard || !fight_there(autumn_road, {达尔巴, 官兵甲, 官兵乙, 官兵丙, 官兵丁, 官兵戊}))
    return say(我, "   人比礼单上写的多。这份礼，我送不起。"), false;
  say(神雕侠, "   粮草烧得好看，她在城头上也瞧得见。还差一件，偷棒子的人来了。", rider);
  if (fight({.enemies = {霍都}, .background = autumn_road, .may_flee = true})) return true;
  return say(我, "   棒子又叫他带走了。两件半的礼，算不算礼？"), false;
}

TASK("三件礼物") {
  constexpr int on_the_condor = 15;
  scene("？？？？", 55, 33);
  photo0(on_the_condor);
  task_done();
  say(神雕侠, "   我答应过一个小姑娘，她生辰，我来。空着手来，不像样。", rider);
  say(神雕侠, "   头一件，敌军的先锋。第二件，敌军的粮。第三件，丐帮丢了的那根棒子。一夜办完。", rider);
  say(我, "   旁人送胭脂，送风筝。");
  say(神雕侠, "   她不爱胭脂。风筝……风筝明年送。走。", rider);
  if (!gather_the_gifts()) return;
  play_track(33);
  say(神雕侠, "   " + surname() + "[兄弟]，天亮前正好。棒子在你手上，你说，怎么办？", rider);
  if (ask({"丐帮的东西，送还丐帮", "这棒子拿着顺手"}) == 2) {
    say(我, "   礼到了两件半。那半件……我替她收着。");
    add_point(善恶, -50);
    return give_if_none(item::打狗棒);
  }
  scene("？？？？", 4, 33);
  say(掌钵长老, "   娃儿，你晓得我们找了它好多年？来，坐，把这半个饼吃了，你吃了我们才好意思谢你。",
      {.as = "丐帮长老"});
  add_schoollove(Affection::丐帮, 50);
  add_point(名望, 99);
  add_point(善恶, 10);
  if (get_love(郭襄) <= 70 || team_full()) return;
  say(郭襄, "   他人呢？……又走了。那我跟你走，你总不会飞罢？路上你把那天夜里的事，从头讲一遍。");
  join(郭襄);
}

// ---- Three rogues

struct Rogue {
  Person who;
  std::vector<Person> others;
  int honour;
  Art art;
  const char *won, *joins;
};

static bool take_his_side(const Rogue& rogue) {
  if (!fight({.enemies = rogue.others, .background = 19, .may_flee = true})) return false;
  play_track(33);
  say(rogue.who, rogue.won);
  add_point(善恶, rogue.honour);
  teach_once(rogue.art);
  if (team_full()) return true;
  if (*rogue.joins) say(rogue.who, rogue.joins);
  join(rogue.who);
  return true;
}

TASK("四大淫贼") {
  constexpr int gifts = 18;
  static const Rogue rogues[] = {
      {田伯光,
       {欧阳克, 霍都},
       -5,
       art::狂风刀法,
       "   痛快！轿子叫他们抬回去，那姑娘晕轿，再绕下去要吐了。这路快刀给你，我留着还有别的用处。",
       ""},
      {欧阳克,
       {田伯光, 霍都},
       -15,
       art::蛤蟆功,
       "   阁下识货。这门功夫练起来不大雅，你挑没人的地方练。",
       "   独行无趣。你那里，可有干净的茶具？"},
      {霍都,
       {欧阳克, 田伯光},
       -15,
       art::龙象般若功,
       "   小王的排位，本不必打。你既打了，这部功法赏你。",
       "   小王正好也要出门散心。你在前头开路。"}};
  if (!is_done(gifts)) return say(我, "需先完成任务-三件礼物");
  add_day(1);
  scene("？？？？", 19, 33);
  task_done();
  say(田伯光, "   论轻功我第一，论名声我也第一。你们两个争第二罢，快些，轿子等着呢。");
  say(欧阳克, "   名声？你那是悬赏。本公子走到哪里，门是自己开的。");
  say(霍都, "   小王府上的门有三丈高。那顶轿子里，究竟坐的是谁家姑娘？你们问过没有？");
  const int choice = ask({"田兄，轿子放下我就帮你", "欧阳公子，你茶具借我使", "王爷，你出多少"});
  const auto lost = [] { say(我, "   轿夫早抬着人跑了，幸好只有我挨了这一顿。"); };
  if (!take_his_side(rogues[choice - 1])) return lost();
  say(公孙止, "   三位吵了半日，把老夫算漏了。那顶轿子进过我的谷，便是我谷里的。");
  if (!fight({.enemies = {公孙止}, .difficulty = 120, .background = 19, .may_flee = true})) return lost();
  say(公孙止, "   这个排位……老夫不争了。别说出去。");
}
