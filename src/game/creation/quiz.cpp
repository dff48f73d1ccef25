// Twelve questions that make a hero.
#include "game/creation/quiz.h"

#include <algorithm>
#include <cmath>

#include "game/arts/arts.h"
#include "game/dialogue/story.h"
#include "runtime/random.h"

int quiz_menu(const std::string& question, const std::vector<std::string>& answers) {
  std::vector<std::string> numbered;
  for (const std::string& answer : answers) numbered.push_back(std::to_string(numbered.size() + 1) + "," + answer);
  int chosen = 0;
  while (chosen == 0) chosen = menu("", lead(), question, 1, 1, numbered, 1);
  end_talk();
  return chosen;
}

namespace {
struct Answer {
  const char* text;
  const char* comment;  // the manor owner's, in the first questions
  void (*effect)() = [] {};
};
struct Question {
  const char* text;
  std::vector<Answer> answers;
  const char* before = "";  // what he says first
};
}  // namespace

static void raise(std::initializer_list<std::pair<int, double>> changes) {
  for (const auto& [attribute, change] : changes) add_point(attribute, change);
}
static void raise_all(int first, int last, double change) {
  for (int i = first; i <= last; ++i) add_point(i, change);
}
// A gift for one kind of art: the skill, a first move on the first key, and what it is done with.
static void take_up(int skill, Art first_move, Item thing = {}, int slot = 0, int count = 1) {
  add_point(skill, random(15, 25));
  const Rec learnt_at_home = rec(hotkeys[1]);
  hotkeys.set(1, first_move.record());
  if (learnt_at_home) ::take_up(learnt_at_home);
  if (thing.code == 0) return;
  add_item(thing, count);
  hero.set(slot, thing.record());
}
constexpr int darts = 36;  // each is thrown once: three strings of them last for his first fights
static void halve(int skill) { add_point(skill, -std::floor(hero.number(skill) / 2)); }

static const std::vector<Question>& questions() {
  static const std::vector<Question> all{
      {"一：方才替你开场的说书人，江湖上怎么称呼？",
       {{"半醉先生", "   他只喝茶。醉的是我。"},
        {"半癫先生", "   当面别这么叫。他一生气，要从头说起。"},
        {"全壶先生", "   满的？我替他添过水，没见满过。"},
        {"空壶先生", "   差一点。空的是他的钱袋。"},
        {"半壶先生", "   嗯，你醒着。听他说书，醒到这里的不多。", [] { raise_all(力道, 定力, 2); }}}},
      {"二：那位说书人，本名叫什么？",
       {{"沈砚春", "   一年四季，你偏偏记错这一季。"},
        {"沈砚冬", "   一年四季，你偏偏记错这一季。"},
        {"申砚秋", "   姓错了。不要紧，他也常叫错我。"},
        {"沈砚舟", "   船我这里有一条，漏的。人叫沈砚秋。"},
        {"沈砚秋", "   记性好的客人，走时不落东西。", [] { add_point(悟性, 2); }}}},
      {"三：闯荡江湖，你最看重什么？",
       {{"一段叫人落泪的故事", "   我听过三百个。末了都要问，有没有吃的。"},
        {"一套叫人眼花的招式", "   来过一位。招还没使完，我睡着了。"},
        {"一群摸不透的对手", "   摸不透的，多半自己都没想好。"},
        {"一路好山好水好曲子", "   好兴致。看山不要钱，山贼要。"}}},
      {"四：若能自己挑，你愿生在怎样的人家？",
       {{"家道败落，流落街头", "   街上长大的孩子，铜钱自己会滚到脚边。", [] { add_point(福缘, 20); }},
        {"无名小卒，笨鸟先飞", "   飞那么早做什么。替我看看，天亮了没有。", [] { learnmagic(Art{83}); }},
        {"几亩薄田，粗茶淡饭", "   庄后有块地荒着。不急，坐。",
         [] {
           raise({{灵敏, 15}, {善恶, 15}});
         }},
        {"武林世家，样样懂点", "   那你家一顿饭要吃很久。",
         [] {
           for (int skill = 拳掌; skill <= 舞棍; ++skill) add_point(skill, random(1, 10));
         }},
        {"悬壶人家，闻惯药香", "   好。我这腰，等会儿你看看。", [] { add_point(医疗, random(20, 40)); }},
        {"毒门弟子，百虫为伴", "   你带来的点心，我就不尝了。", [] { add_point(施毒, random(20, 30)); }}}},
      {"五：同样练三天，你哪一门比别人强？",
       {{"拳掌，走到哪里都带着", "", [] { take_up(拳掌, Art{84}); }},
        {"指法，一根就够", "", [] { take_up(弹指, Art{118}); }},
        {"剑，佩着好看", "", [] { take_up(御剑, Art{43}, Item{2}, 武器); }},
        {"刀，砍柴也行", "", [] { take_up(耍刀, Art{14}, Item{30}, 武器); }},
        {"奇门兵器，越怪越好", "", [] { take_up(舞棍, Art{25}, Item{56}, 武器); }},
        {"暗器，何必走近", "", [] { take_up(暗器, Art{4}, Item{63}, 所用暗器, darts); }}}},
      {"六：街坊夸你，夸得最多的是哪一句？",
       {{"这身骨头，摔都摔不坏", "", [] { add_point(根骨, random(1, 10)); }},
        {"一点就透，不点也透", "", [] { add_point(悟性, random(1, 10)); }},
        {"出门总能捡到钱", "", [] { add_point(福缘, random(1, 10)); }},
        {"偷枣从没被逮着过", "", [] { add_point(灵敏, random(1, 10)); }},
        {"房子着火还在喝粥", "", [] { add_point(定力, random(1, 10)); }}}},
      {"七：门外跪了三十个人，师父为何单单收你？",
       {{"我老实，跪得最直", "", [] { add_point(善恶, 50); }},
        {"我骨头好，一看就会", "",
         [] {
           raise({{根骨, 5}, {悟性, 5}});
         }},
        {"我资质最差，他不忍心", "",
         [] {
           raise({{灵敏, -5}, {福缘, 50}});
         }},
        {"他病重了，来不及再挑", "",
         [] {
           raise({{内功, 10}, {基础内力, 200}});
         }}}},
      {"八：有一回师父气得摔了茶碗，为的是什么？",
       {{"我仗着功夫在镇上闹事", "", [] { add_point(善恶, -15); }},
        {"我练功时数了一下午蚂蚁", "", [] { add_point(定力, -10); }},
        {"我偷看了锁着的那本书", "",
         [] {
           raise({{善恶, -30}, {悟性, -3}});
         }},
        {"他怕我明年就打得过他", "",
         [] {
           raise({{善恶, -10}, {悟性, 5}});
         }}},
       "   前头问的，都是你有什么。打这儿起，他多半要[03]拿走[02]一点。挑你舍得的。"},
      {"九：三年了，功夫还是不上不下，毛病出在哪里？",
       {{"贪多，样样都想学", "", [] { add_point(定力, -8); }},
        {"底子薄，马步都没扎稳", "", [] { raise_all(拳掌, 舞棍, -2); }},
        {"天生不是练武的料", "", [] { raise_all(力道, 定力, -2); }},
        {"师父讲的，我只听懂一半", "", [] { add_point(悟性, -6); }}}},
      {"十：下山那天，师父只嘱咐了你一句话——",
       {{"“别走歪路。”", "",
         [] {
           raise({{定力, -5}, {善恶, -5}});
         }},
        {"“别抄近道。”", "", [] { add_point(悟性, -3); }},
        {"“别乱花钱。”", "", [] { add_money(-500); }},
        {"“别信白给的饭。”", "", [] { add_point(福缘, -20); }},
        {"“别忘了吃药。”", "", [] { add_maxhpmp(基础生命, -33); }}}},
      {"十一：桥头有六个人在等人，你盼着谁等的是你？",
       {{"扮成小叫花，眼睛却亮得很的那个", "", [] { add_love(Person{12}, 20); }},
        {"骑白马、剑上系着铃的那个", "", [] { add_love(Person{248}, 20); }},
        {"见面先问你可曾负心的那个", "", [] { add_love(Person{135}, 20), add_love(Person{405}, 20); }},
        {"笑里藏着三个主意的那个", "", [] { add_love(Person{19}, 20); }},
        {"板着脸，剑比话先出鞘的那个", "", [] { add_love(Person{61}, 20), add_love(Person{406}, 20); }},
        {"低头绣花，却说天下没有对手的那个", "", [] { add_love(Person{180}, 20); }}}},
      {"十二：生死只在一线，得丢下一样才能活。你丢什么？",
       {{"满箱金银", "", [] { add_money(-get_money()); }},
        {"共过患难的朋友", "", [] { add_point(善恶, -50); }},
        {"一身的功夫", "",
         [] {
           for (int skill = 拳掌; skill <= 舞棍; ++skill) halve(skill);
         }},
        {"从前的记忆", "", [] { add_point(悟性, -20); }}}},
  };
  return all;
}

void ask_questions() {
  constexpr Person owner{38};  // who doesn't give his name yet
  const auto he = [](const char* line) {
    if (*line) say(owner, line, {.box = 0, .place = 3, .as = "邻座茶客"});
  };
  if (cycle() > 1) he("   又是你。上一世的茶钱，他还记着。");
  for (const Question& question : questions()) {
    he(question.before);
    end_talk();
    std::vector<std::string> answers;
    for (const Answer& answer : question.answers) answers.emplace_back(answer.text);
    const Answer& chosen = question.answers[std::size_t(quiz_menu(question.text, answers) - 1)];
    he(chosen.comment);
    chosen.effect();
    end_talk();
  }
}
