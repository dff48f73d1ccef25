// Hands against hands, for practice: at first three arts that break each other in a circle, later whole bouts. Each win
// doubles what the streak is worth, and only who stops in time takes it home.
#include <algorithm>
#include <cmath>

#include "engine/clock.h"
#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/bar.h"
#include "game/achievements/achievements.h"
#include "game/arts/arts.h"
#include "game/dialogue/story.h"
#include "game/equipment/equipment.h"
#include "game/media/figures.h"
#include "game/minigames/games.h"
#include "names/arts.h"
#include "runtime/random.h"

using namespace atelier::people;

namespace {

constexpr Manner stranger{.as = "？？？？"};
void she(const std::string& text) { say(花三拳, "   " + text, stranger); }

// ---- What a streak is worth

constexpr int wins_for_a_gift = 7, wins_for_a_balm = 11;
constexpr double most_practice = 1e15;  // single steps still count there

double worth(int wins, int first_win) { return std::min(std::ldexp(first_win, wins - 1), most_practice); }

std::string prize(int wins, int first_win) {
  if (wins == 0) return "两手空空";
  const char* gifts = wins >= wins_for_a_balm ? "，厚赏" : wins >= wins_for_a_gift ? "，有赏" : "";
  return "熟练" + number_text(worth(wins, first_win)) + gifts;
}

void take_home(int wins, int first_win) {
  if (wins == 0) return she("哈哈，还没比就怂了啊！");
  count_deed(野球无敌, wins, "恭喜完成成就");
  she("见好就收也不失为一种胜利！");
  set_magicexp(art::野球拳, std::min(get_magicexp(art::野球拳) + worth(wins, first_win), most_practice));
  if (wins >= wins_for_a_gift) {
    she("表现不错，给你点奖励吧！");
    通用_抽礼物(9, 0);
  }
  if (wins >= wins_for_a_balm) add_item(item::黑玉断续膏, 1);
}

// ---- Five moves, and what each brings against each

enum Move { gather, weak_attack, weak_defence, strong_defence, strong_attack, moves };

struct Side {
  int life = 100, rage = 0;
};
struct Hand {
  const char *answer, *name, *promise;
  int he_pays, she_pays;
  double strike;  // how the body goes
  const char* told;
};
constexpr Hand hands[moves] = {{"聚气", "聚气", "怒气加10", 0, 0, -1, "你执行聚气获得了[03]10[02]点怒气值[br]"},
                               {"弱攻击", "弱攻击", "伤10，可防", 0, 0, 0.7, "你执行弱攻击"},
                               {"弱防御", "弱防御", "挡弱攻，减强攻", 0, 0, -0.5, "你执行弱防御，"},
                               {"强防御(消耗5怒气)", "强防御", "耗5，全挡住", 5, 10, -0.5, "你执行强防御，"},
                               {"强攻击(消耗10怒气)", "强攻击", "耗10，伤20", 10, 5, 1, "你执行强攻击，"}};

struct Turn {
  Side he, she;  // how they change, all costs paid
  const char* told;
};
// His move, then hers.
constexpr Turn turns[moves][moves] = {
    {{{0, 10}, {0, 10}, "对方执行聚气获得了[03]10[02]点怒气值"},
     {{-10, 10}, {0, 5}, "对方执行弱攻击击中了你，你的体力减少[03]10[02]点，对方获得[03]5[02]点怒气值"},
     {{0, 10}, {0, 0}, "对方执行弱防御，并没有什么发生"},
     {{0, 10}, {0, 0}, "对方执行强防御，并没有什么发生"},
     {{-20, 10}, {0, 5}, "对方执行强攻击击中了你，你的体力减少[03]20[02]点，对方获得[03]5[02]点怒气值"}},
    {{{0, 5},
      {-10, 10},
      "击中了对方，对方体力减少[03]10点[02]，你获得了[03]5[02]点怒气值[br]对方执行聚气，对方获得[03]10[02]点怒气值"},
     {{-10, 0}, {-10, 0}, "击中了对方，对方体力减少[03]10[02]点[br]对方执行弱攻击击中了你，你的体力减少[03]10[02]点"},
     {{0, 0}, {0, 5}, "被对方巧妙的躲避过去，对方获得[03]5[02]点怒气值"},
     {{0, 0}, {0, 5}, "被对方巧妙的躲避过去，对方获得[03]5[02]点怒气值"},
     {{-20, 0}, {-10, 0}, "击中了对方，对方体力减少[03]10[02]点[br]对方执行强攻击击中了你，你的体力减少[03]20[02]点"}},
    {{{0, 0}, {0, 10}, "对方执行聚气获得了[03]10[02]点怒气值"},
     {{0, 5}, {0, 0}, "巧妙地躲避了对方的攻击，你获得[03]5[02]点怒气值"},
     {{0, 0}, {0, 0}, "对方执行弱防御，并没有什么发生"},
     {{0, 0}, {0, 0}, "对方执行强防御，并没有什么发生"},
     {{-10, 0}, {0, 0}, "对方执行强攻击被你躲避了部分伤害，你的体力减少[03]10[02]点"}},
    {{{0, 0}, {0, 10}, "对方执行聚气获得了[03]10[02]点怒气值"},
     {{0, 5}, {0, 0}, "巧妙地躲避了对方的攻击，你获得[03]5[02]点怒气值"},
     {{0, 0}, {0, 0}, "对方执行弱防御，并没有什么发生"},
     {{0, 0}, {0, 0}, "对方执行强防御，并没有什么发生"},
     {{0, 5}, {0, 0}, "巧妙地躲避了对方的攻击，你获得[03]5[02]点怒气值"}},
    {{{0, 5},
      {-20, 10},
      "击中了对方，对方体力减少[03]20点[02]，你获得了[03]5[02]点怒气值[br]对方执行聚气，对方获得[03]10[02]点怒气值"},
     {{-10, 0}, {-20, 0}, "击中了对方，对方体力减少[03]20[02]点[br]对方执行弱攻击击中了你，你的体力减少[03]10[02]点"},
     {{0, 0}, {-10, 0}, "被对方巧妙的躲避了部分攻击，对方体力减少[03]10点"},
     {{0, 0}, {0, 5}, "被对方巧妙的躲避过去，对方获得[03]5[02]点怒气值"},
     {{-20, 0}, {-20, 0}, "击中了对方，对方体力减少[03]20[02]点[br]对方执行强攻击击中了，你的体力减少[03]20[02]点"}}};

// ---- What is seen

constexpr double hits = 180, lasts = 760;
constexpr int hot_temper = 10;  // above it she knows only strong moves

class Ring : public Component {
 public:
  void promise(int row, const char* name, const std::string& use, bool can = true) {
    for (const auto& [column, text] : {std::pair<const char*, std::string>{"名", name}, {"用", use}}) {
      Node& cell = node().at("谱").at(column + number_text(row));
      cell.say(text);
      cell.alpha = can ? 255 : 90;
    }
  }
  void tell_worth(int wins, int first_win) {
    const Node& sheet = node().at("谱");
    sheet.at("名6").say(wins ? "收手（" + number_text(wins) + "胜）" : "收手");
    sheet.at("用6").say(prize(wins, first_win));
    sheet.at("用7").say(prize(wins + 1, first_win));
  }
  void begin_bout() {
    node().at("牌").visible = true;
    stand_ = {at_rest, at_rest};
    show({}, {});
  }
  void end_bout(bool he_wins) {
    stand_ = {he_wins ? victorious : beaten, he_wins ? beaten : victorious};
    play_sound(he_wins ? sound::success : sound::failure);
  }
  // Both move at once; what they say hangs over their heads.
  void clash(double his_strike, bool he_is_hit, double her_strike, bool she_is_hit) {
    began_ = game_clock.now;
    bodies_ = {Body{his_strike, he_is_hit}, Body{her_strike, she_is_hit}};
    wait_time(hits);
    play_sound(he_is_hit || she_is_hit ? sound::palm : sound::parry);
  }
  void rest() { wait_time(lasts - hits); }
  void show(const Side& he, const Side& she) {
    for (const auto& [side, number] : {std::pair{&he, "一"}, {&she, "二"}}) {
      const Node& plate = node().at("牌");
      plate.at(std::string("体力") + number).say(number_text(side->life));
      plate.at(std::string("怒气") + number).say(number_text(side->rage));
      plate.at(std::string("血条") + number).as<Bar>().show(std::max(0, side->life), 100);
      plate.at(std::string("怒条") + number).as<Bar>().show(std::clamp(side->rage, 0, 50), 50);
    }
    node().at("牌/怒气二").look.style = she.rage > hot_temper ? 3 : 5;
  }
  void tell_wounds(int his, int hers) {
    if (his) leap(node().at("伤一"), number_text(his));
    if (hers) leap(node().at("伤二"), number_text(hers));
  }
  void talk(const char* who, const std::string& words) {
    Node& bubble = node().at(who);
    bubble.say(words);
    bubble.visible = !words.empty();
  }

 private:
  struct Body {
    double strike = 0;
    bool is_hit = false;
  };
  void start() override {
    show_battleground(node().at("地"), 10);
    stand(node().at("一"), figure_of(hero[头像].id()), 1);
    stand(node().at("二"), figure_of(portrait_of(花三拳)), 1);
    node().at("牌/头像二").show(portrait_of(花三拳));
    node().at("牌").visible = false;
    update();
  }
  void update() override {
    const double age = game_clock.now - began_;
    const double goes = motion::leave(age, 0, hits) * (1 - motion::change(age, hits + 200, lasts));
    const double reels = motion::arrive(age, hits, hits + 60) * (1 - motion::change(age, hits + 240, lasts));
    for (int i = 0; i < 2; ++i) {
      const Body& body = bodies_[std::size_t(i)];
      const double side = i == 0 ? 1 : -1;
      const bool falls_back = body.is_hit && age >= hits;
      Bearing does = stand_[std::size_t(i)];
      if (falls_back && age < lasts) does = {0, reels};
      else does.strike += body.strike * goes + breathing(game_clock.now + 400 * i).strike;
      Node& figure = node().at(i == 0 ? "一" : "二");
      figure.frame(figure_frame(does, i == 0 ? Facing::left : Facing::right, Armed::palm));
      figure.place(side * (84 - 26 * body.strike * goes + (falls_back ? 16 * reels : 0)), figure.y());
    }
  }

  std::array<Body, 2> bodies_{};  // his and hers
  std::array<Bearing, 2> stand_{at_rest, at_rest};
  double began_ = -1e9;
};
const ComponentType<Ring> c_yeqiuquan{"c_yeqiuquan"};

// ---- Three hands

constexpr const char* arts[] = {"六脉神剑", "空明拳", "降龙十八掌"};  // each breaks the one before it
enum Result { draw, win, loss };
constexpr const char* results[] = {"平手，再来！", "你赢了，再来！", "你输了，下次再来！"};

void play_hands() {
  say(我, "   转着圈管？这不就是村口猜拳，输了脱鞋的那个？");
  she("识货！三样随你出。鞋你留着，上回赢的我还没穿完。");
  const int first_win = 5 + int(hero.number(悟性)) / 10;
  const Played<Ring> ring("v_yeqiuquan");
  for (int i = 0; i < 3; ++i) ring->promise(i + 2, arts[i], std::string("破") + arts[(i + 2) % 3]);
  for (int wins = 0;;) {
    const int hers = random(1, 3);
    ring->tell_worth(wins, first_win);
    ring->talk("我说", "");
    ring->talk("她说", wins ? "你已经连续胜利了" + number_text(wins) + "次!" : "");
    const int his =
        ask({arts[0], arts[1], arts[2], wins ? "见好就收" : "不玩了"}, {.line = "我要出什么呢？", .shuffled = true});
    if (his == 4) return take_home(wins, first_win);
    const auto result = Result((his - hers + 3) % 3);
    ring->talk("我说", std::string("我出【") + arts[his - 1] + "】" + (result == win ? "" : "！"));
    ring->talk("她说", std::string("我出【") + arts[hers - 1] + "】");
    ring->clash(1, result == loss, 1, result == win);
    ring->rest();
    if (result != draw) play_sound(result == win ? sound::success : sound::failure);
    she(std::string("我出【") + arts[hers - 1] + "】" + results[result]);
    if (result == loss) return;
    wins += result == win;
  }
}

// ---- Bouts

// Of a hundred she gathers so often, then up to 75 does the one and after that the other.
struct Habit {
  int gathers;
  bool rather_attacks;
};
constexpr Habit habits[moves] = {{25, true}, {25, false}, {50, true}, {50, true}, {25, false}};

Move answer_to(Move his, int rage) {
  const auto by_chance = [] { return random(1, 100) > 50; };
  if (rage > hot_temper) return by_chance() ? strong_attack : strong_defence;
  const int drawn = random(1, 100);
  if (drawn <= habits[his].gathers) return gather;
  const bool as_rather = drawn <= 75, strong = rage >= (as_rather ? 10 : 5) && by_chance();
  if (as_rather == habits[his].rather_attacks) return strong ? strong_attack : weak_attack;
  return strong ? strong_defence : weak_defence;
}

Move choose(Ring& ring, int rage) {
  std::vector<std::string> answers;
  for (int move = 0; move < moves; ++move) {
    const Hand& hand = hands[move];
    const bool can = rage >= hand.he_pays;
    ring.promise(move + 1, hand.name, hand.promise, can);
    if (can) answers.push_back(hand.answer);
  }
  return Move(ask(answers, {.shuffled = true}) - 1);
}

void change(Side& side, int pays, const Side& by) {
  side.life += by.life;
  side.rage += by.rage - pays;
}

bool wins_bout(Ring& ring) {
  Side he, she;
  ring.begin_bout();
  while (he.life > 0 && she.life > 0) {
    ring.talk("她说", "做出你的选择吧！");
    const Move his = choose(ring, he.rage), hers = answer_to(his, she.rage);
    const Turn& turn = turns[his][hers];
    ring.talk("她说", hands[hers].name);
    ring.talk("我说", hands[his].name);
    ring.clash(hands[his].strike, turn.he.life < 0, hands[hers].strike, turn.she.life < 0);
    change(he, hands[his].he_pays, turn.he);
    change(she, hands[hers].she_pays, turn.she);
    ring.show(he, she);
    ring.tell_wounds(turn.he.life, turn.she.life);
    ring.rest();
    if (he.life <= 0 || she.life <= 0) ring.end_bout(he.life > 0);
    say(闻人闲, std::string("   ") + hands[his].told + turn.told, stranger);
    ring.talk("我说", "");
    end_talk();
  }
  return he.life > 0;
}

void play_bouts() {
  she("猜拳委屈你了，来真的，边上那位闲人替咱们数数。我火气一过十，手里就只剩[03]重招[02]。");
  const int first_win = 25 + int(hero.number(悟性)) / 4;
  const Played<Ring> ring("v_yeqiuquan");
  ring->tell_worth(0, first_win);
  for (int wins = 1; wins_bout(*ring); ++wins) {
    ring->tell_worth(wins, first_win);
    ring->talk("她说", "");
    she("你赢了，你已经连续胜利了" + number_text(wins) + "次，还需要继续吗？");
    if (ask({"乘风破浪", "见好就收"}, {.line = "我该怎么抉择？", .shuffled = true}) == 2)
      return take_home(wins, first_win);
  }
  she("还需要多加努力才是！");
}

}  // namespace

SCENE("小游戏-野球拳") {
  play_music(music::contest);
  she("华山那回，我使剑，那人拿掌拍；我换掌，那人拿拳缠。末了我蹲在地上数：一样管着一样，转着圈的。");
  if (get_magic(art::野球拳) == 0)
    return say(我, "   野球拳？那是[03]无名小卒[02]家的孩子打小练的。……下辈子我投那样的胎，再来听下半段。");
  if (get_magicexp(art::野球拳) >= 7000) play_bouts();
  else play_hands();
}
