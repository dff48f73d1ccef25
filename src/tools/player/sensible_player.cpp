/*
 * Plays a hero through a whole life of the game, mostly by pressing what the screens show, and
 * sums up how that life went. live() repeats do_something(), which picks one deed; a deed visits
 * or presses something and hands over to go_on(), which answers the screens that come up until the
 * hero stands idle on a map. wishes_ carries into those screens the words a deed hopes to find
 * among the answers. What he hears, tries, wins and loses collects in Days, which steers later
 * choices and feeds the report. begin_the_next() presses a button of v_gameout, so it belongs
 * after a life that ended there.
 */
#include "tools/player/sensible_player.h"

#include <map>
#include <numeric>
#include <set>

#include "engine/numbers.h"
#include "game/equipment/equipment.h"
#include "game/manor/manor.h"
#include "game/party/party.h"
#include "game/people/people.h"
#include "game/saves/summary.h"
#include "game/tasks/tasks.h"
#include "game/towns/visit.h"
#include "game/world/world.h"
#include "names/flags.h"
#include "names/maps.h"
#include "names/people.h"
#include "tools/player/player.h"

namespace {

using play::in_battle, play::on_map;

bool holds_all(std::initializer_list<Item> items) { return std::ranges::all_of(items, holds); }
// With true it looks for a companion of the hero's own sex, with false for one of the other: the
// comparison of the two sexes must come out equal to the argument.
bool has_friend(bool of_his_sex) {
  return std::ranges::any_of(fellows(),
                             [=](Person who) { return (who.record()[F::性别] == hero[F::性别]) == of_his_sex; });
}

// What a notice asks for, as he understands it, and what he means to say there and on the way to it.
struct Errand {
  int task;
  // Asked anew each time, because what he holds, wears or has finished changes during a life.
  bool (*ready)();
  // The words in there become wishes_ as soon as the notice is accepted; those in on_the_way go
  // along with the visits that run_errands() makes while ready() is still false.
  std::vector<std::string> there = {}, on_the_way = {};
};
// A task without a row here is accepted unconditionally and without wishes, and nobody goes
// looking for it, since unanswered() lists only tasks with a row.
const Errand errands[] = {
    {1,
     [] {
       return holds_all({item::经书正黄, item::经书镶黄, item::经书正白, item::经书镶白, item::经书正红, item::经书镶红,
                         item::经书正蓝, item::经书镶蓝});
     },
     {},
     {"打"}},
    {2, [] { return holds(item::闯王藏宝图); }, {}, {"帮助【苗人凤】"}},
    {3, [] { return holds(item::唐诗选辑); }},
    {4, [] { return true; }, {"四位让开"}},
    {6, [] { return hero[外衣] == Value(item::棉袍.record()); }},
    {8, [] { return true; }, {"公子留步"}},
    {9,
     [] {
       return holds_all({item::夜光杯, item::犀角杯, item::古藤杯, item::翡翠杯});
     },
     {},
     {"看看有什么"}},
    {10, [] { return true; }, {"坐着"}},
    {11, [] { return holds(item::断肠草); }},
    {15, [] { return get_story(flag::庄家之仇) == 1; }, {}, {"打"}},
    {16, [] { return get_story(flag::梅庄救人) == 1 && !team_full(); }},
    {19, [] { return is_done(18); }},
    {20, [] { return in_team(胡斐); }},
    {26, [] { return in_team(游坦之); }},
    {33, [] { return true; }, {"向兄"}},
    {38, [] { return has_friend(false); }, {"当然在", "果然", "已经决定"}},
    {39, [] { return has_friend(true); }, {"当然在", "果然", "已经决定"}},
};
// Null means that the table has no row for the task, which is also the answer for 0, the value of
// about_ when he has no task in mind.
const Errand* errand_of(int task) {
  const auto* found = std::ranges::find(errands, task, &Errand::task);
  return found == std::end(errands) ? nullptr : found;
}
bool speaks_of(const std::string& text, const std::string& what) { return text.find(what) != text.npos; }

// Whoever beats the pupils at the gate and still stands firmly may try the master; whoever lost comes back later.
struct Rivals {
  // Below this level try_a_sect() passes the gate by.
  int from_level = 0;
  // beaten lasts for one further attempt, the one against the master. at_peace is also set when a
  // challenge led to no fight at all.
  bool beaten = false, at_peace = false;  // conquered, or his own: nobody fights him there
};

// What he remembers of a life.
struct Days {
  std::vector<std::string> wishes_;
  // heard_ is the last page listened to, so a page that stays up is taken in once; chosen_ is the
  // last answer given, which visit_somebody() marks down after a defeat.
  std::string heard_, chosen_;
  // Both are weights rather than plain counts: defeats and wasted time add several at once, which
  // puts off the next try.
  std::map<std::string, int> tried_, visits_;
  std::map<std::string, Rivals> gates_;
  // Tasks already tried this month; follow_his_plans() empties the set when the month changes.
  std::set<int> taken_;
  std::map<int, SensiblePlayer::Notices> notices_;
  // By task, the text of its notice followed by whatever was said while about_ held that task.
  // run_errands() searches it for names of places and people.
  std::map<int, std::string> told_;
  std::map<std::string, int> sought_;
  int about_ = 0, year_taken_ = 0;  // the task that he has in mind, and when he took its notice
  std::vector<double> summit_battles_;
  // month_ and climbed_in_ count months as year * 12 + month, so they can be subtracted across
  // years. plan_ is the step within the month, next_climb_ a hero level.
  int visits_today_ = 0, month_ = 0, plan_ = 0, next_climb_ = 30, climbed_in_ = 0, summits_lost_ = 0;
  int fought_ = 0, won_ = 0;
  // These are hours, except after_a_year_, which is the hero's greatest life when the second year
  // was first noticed; 0 there means not yet.
  double began_ = 0, at_the_wood_ = 0, in_company_ = 0, rests_from_ = 0, after_a_year_ = 0;
  bool beaten_ = false, wood_fells_him_ = false, knows_a_phrase_ = false, knows_the_pedlar_ = false,
       has_been_up_ = false;
};

}  // namespace

// Days is a base of its own so that one assignment can wipe a life's memory while the player
// beneath and his_ stay as they are.
class SensiblePlayer::Self : public play::Pupil, private Days {
 public:
  // The base is built before his_, so the seed is read before wishes is moved from.
  explicit Self(Wishes wishes) : Pupil(wishes.seed), his_(std::move(wishes)) {
    press("v_bulletin", "关闭");
    press("v_title", "开始游戏");
    create_himself();
  }
  void begin_the_next() {
    frames(90);
    press("v_gameout", "按钮");
    load("框/save1");
    static_cast<Days&>(*this) = {};
    // Must follow the reset, which puts began_ back to 0; the limit and the shares in live() are
    // measured from here.
    began_ = hours();
    create_himself();
  }
  Life live(double most) {
    latest_ = hours() + 2 * most;
    // The limit is looked at between deeds only, so a life may overrun it by the length of its
    // last deed.
    while (!screen("v_gameout") && hours() - began_ < most) {
      const double before = hours();
      do_something();
      // A deed that found nowhere to go may leave hours() unchanged, and then the limit of the
      // loop would come no nearer; reading a line comes between it and the next attempt.
      if (hours() == before) read("nothing to be done: what now?");
    }
    // Keeps the four longest battles, and resize() fills up with zeros when there were fewer.
    // Battles of 6 and 2 minutes give (6 + 2 + 0 + 0) / 4 = 2.
    std::ranges::sort(summit_battles_, std::greater());
    summit_battles_.resize(4);
    const auto called = [](Rec art) { return art ? art[F::名称].text() : "-"; };
    return {.cleared = screen("v_gameout") != nullptr,
            .hours = hours() - began_,
            .year = int(get_year()),
            .level = hero[等级].whole(),
            .summits_lost = summits_lost_,
            .at_the_wood = at_the_wood_ / (hours() - began_),
            .summit_battles = std::accumulate(summit_battles_.begin(), summit_battles_.end(), 0.0) / 4,
            .after_a_year = after_a_year_,
            .notices = notices_,
            .art = called(rec(hotkeys[1])),
            .breath = called(rec(hero[所用内功]))};
  }

 private:
  void create_himself() {
    wait_for("v_addpoint");
    press("v_addpoint", "确定");
    // One list serves all the pages of the creation: on each list of answers, whichever holds one
    // of these words scores 1000 in likes().
    go_on({"存档一", his_.hardness, "换取一件装备", "一个", "半壶先生", "沈砚秋", "几亩薄田", "一点就透", "我老实",
           "他怕我明年", "底子薄", "别抄近道", "从前的记忆", "无限制"});
    if (his_.sect.empty()) return;
    // Moves the story on by itself: fame, five days, then the scene in which the chosen sect is
    // entered, or the one for 无门派. An empty sect has returned above and plays on from the start.
    run_program("journey", [sect = his_.sect] {
      if (sect == "古墓") hero.set(福缘, std::max(75.0, hero.number(福缘)));  // or nobody opens
      add_point(名望, 100);
      add_day(5);
      call(sect == "无门派" ? "途径牛家村-超时" : "初入" + sect);
    });
    frames(30);
    go_on({"今日我就死在这里"});
  }

  // ---- Talk

  static const char* page_on_top() {
    // Each kind of page keeps its words under another path. Only the topmost screen is compared,
    // so a page covered by another screen isn't listened to.
    constexpr std::pair<const char*, const char*> pages[] = {{"v_dialogue_system_story", "移动/文字"},
                                                             {"v_dialogue_system_story1", "移动/文字"},
                                                             {"v_dialogue_system_story3", "移动/对话框/文字"},
                                                             {"v_talk", "移动/文字"},
                                                             {"v_story", "文本"}};
    for (const auto& [name, text] : pages)
      if (top() && top()->name == name) return text;
    return nullptr;
  }
  static const Node* top() {
    // Later screens in the list count as lying above earlier ones, so the last visible one wins.
    // Prompts are passed over, as they would hide the screen that waits for an answer. Null when
    // nothing is visible.
    const Node* found = nullptr;
    for (const auto& shown : stage.screens())
      if (shown->visible && !shown->name.starts_with("v_prompt1")) found = shown.get();
    return found;
  }
  static bool talk_is_awaited() {
    // A page may be on show while no story waits for it; a click counts as an answer only when one
    // of these events is awaited.
    constexpr const char* ends[] = {"对话1结束", "对话2结束", "对话3结束", "talkover", "叙事结束"};
    return std::ranges::any_of(ends, [](const char* event) { return is_awaited(event); });
  }
  static const Node* answers() {
    // A list that is on show but not awaited yet, or no longer, is ignored, so that he doesn't
    // choose twice.
    for (const char* list : {"v_dialogue_system_select", "v_dialogue_system_select1"})
      if (screen(list) && (is_awaited("选择1结束") || is_awaited("选择2结束"))) return screen(list);
    return nullptr;
  }

  // What he came for; else what he likes and hasn't tried too often.
  double likes(const std::string& answer) {
    const auto offers = [&](const std::vector<std::string>& words) {
      return std::ranges::any_of(words, [&](const std::string& word) { return speaks_of(answer, word); });
    };
    // Comes before the wishes, so that among conversions his need decides and not a word that
    // happens to match.
    if (offers({"转化成", "转化为", "转化生命"})) return need_of(answer);
    // With ten stones this outdoes even a wish, which scores 1000; with fewer it loses to nearly
    // everything.
    if (offers({"打造神奇装备"})) return get_item(item::神奇宝石) >= 10 ? 2000 : -100;
    if (offers(wishes_)) return 1000;
    // The first match counts, so the order matters: an answer with both 改日 and 请教 is a refusal at
    // -3, not a lesson at 4.
    const double liked = offers({"征服"})                                                   ? -50
                         : offers({"没有事情", "没什么", "改日", "再想想", "下次", "路过"}) ? -3
                         : offers({"传授", "请教", "教我", "学"})                           ? 4
                         : offers({"切磋", "帮", "愿意", "修炼", "十天", "十五天"})         ? 2
                                                                                            : 0;
    // Each earlier try costs 1.5, so a lesson at 4 has sunk to -0.5 after three tries, below an
    // untried answer at 0, leaving the up_to() part aside. Wishes returned earlier and don't wear
    // out.
    return liked - 1.5 * tried_[answer] + 0.1 * up_to(10);
  }
  void choose(const Node& list) {
    frames(20);
    const Node* best = nullptr;
    std::string chosen;
    double most = 0;
    for (const auto& row : list.at("选项/mask/content").children()) {
      const std::string answer = row->at("答").text();
      read(answer);
      // The first row is taken whatever its score, so something is chosen even when he dislikes
      // all of them; on a tie the earlier row stays.
      if (const double liked = likes(answer); !best || liked > most) most = liked, best = row.get(), chosen = answer;
    }
    ++tried_[chosen_ = chosen];
    if (best) click(*best);
  }
  // Of what his points buy: enough life to stand a few blows, then what he is worst at.
  static double need_of(const std::string& answer) {
    // The greatest worthwhile skill by difficulty, the last value serving for 3 and above; each
    // further cycle adds 1.
    constexpr double most[] = {100, 100, 120, 150}, life_a_level = 150;
    if (hero.number(修为点) < 2) return -100;  // what a sect asks for
    // At level 10 he wants 1500 life: with 1400 this scores 900, ahead of any skill. From 1500 on
    // it scores 100, so a skill of 60, at 500 - 60 = 440, goes first, and life takes the points
    // again once the skills are sufficient.
    if (speaks_of(answer, "生命")) return hero.number(生命上限) < life_a_level * hero.number(等级) ? 900 : 100;
    const int skill = speaks_of(answer, "搏击") ? 搏击 : speaks_of(answer, "闪躲") ? 闪躲 : 拆招;
    const bool enough = hero.number(skill) >= most[std::min(difficulty(), 3)] + cycle() - 1;
    return enough ? -100 : 500 - hero.number(skill);
  }

  // ---- Battles: he lets the hero fight by himself, once the friends whom he wants stand beside him

  static std::vector<int> best_friends() {
    std::vector<std::pair<double, int>> best;
    for (int slot = 1; slot <= companions(); ++slot) {
      // Life times striking power: 1000 life with 攻击 100 and 搏击 50 gives 1000 * 200 = 200000 and
      // beats 2000 life with 20 and 20, 2000 * 90 = 180000. The 50 lets life count even for those
      // who hardly strike.
      const Rec who = rec(party[slot]);
      best.push_back({who.number(person::生命上限) * (who.number(person::攻击) + who.number(person::搏击) + 50), slot});
    }
    std::ranges::sort(best, std::greater());
    // Only ever shortens; a plain resize(4) would add slot 0, which is no companion's, when there
    // are fewer than four.
    best.resize(std::min<std::size_t>(best.size(), 4));
    std::vector<int> slots;
    for (const auto& friend_of_his : best) slots.push_back(friend_of_his.second);
    return slots;
  }
  static bool wants_other_friends() {
    if (!misc[F::默认队伍].has()) return false;
    const List& team = misc[F::默认队伍].list();
    // The team list holds numbers of persons and not slots, so each slot is turned into its person
    // before the search.
    return std::ranges::any_of(best_friends(), [&](int slot) {
      return std::ranges::find(team, Value(Person::of(rec(party[slot])).number)) == team.end();
    });
  }
  void pick_friends() {
    const std::vector<int> best = best_friends();
    // Two rounds: the first unticks whom he doesn't want, the second ticks whom he wants, so that
    // places are free before anybody new is added. A name is pressed only when its tick is wrong,
    // since a press turns it over.
    for (const bool comes : {false, true})
      for (int slot = 1; slot <= companions() && screen("v_select"); ++slot) {
        const std::string name = std::to_string(slot);
        const bool wanted = std::ranges::find(best, slot) != best.end();
        if (wanted == comes && screen("v_select")->at(name).at("是").visible != wanted) press("v_select", name);
      }
    press("v_select", "确定");
  }

  // Goes through the menu of the battle, so fight() calls it only when the setting differs from
  // what he wants.
  void let_him_fight(bool by_himself) {
    press(in_battle, "主菜单/菜单/6");
    frames(16);
    press(in_battle, by_himself ? "设置/按钮/自动开" : "设置/按钮/自动关");
    press(in_battle, "设置/按钮/关闭");
  }
  void fight() {
    const double since = game_clock.now;
    const bool on_the_summit = here() == map::华山之巅;
    // Cleared first, so that a 1 found afterwards is a victory in this battle and not left from
    // the one before.
    hero.set(战斗结果, 0);
    frames(60);
    while (screen(in_battle)) {
      const bool lasts = hero.number(生命值) > 0 && !screen(in_battle)->at("胜利").visible;
      // At the practice post the battle has no other goal than the blow on the first key; at 10 he
      // flees, which ends the loop.
      const bool practises = misc[F::木桩] == 1, has_learnt = practises && get_magic(Art::of(rec(hotkeys[1]))) >= 10;
      // The twelfth key goes before the eleventh; with both empty there is no remedy and low life
      // changes nothing.
      const char* remedy = rec(hotkeys[12]) ? "W" : rec(hotkeys[11]) ? "Q" : nullptr;
      const bool needs_help = remedy && hero.number(生命值) < 0.55 * hero.number(生命上限);
      // He takes over by hand for three reasons: the blow is learnt, life is under 55 percent and
      // a remedy is at hand, or better friends than the present team are there.
      const bool by_himself = !has_learnt && !needs_help && !wants_other_friends();
      if (lasts && (misc[F::自动战斗].number_or(0) == 1) != by_himself) let_him_fight(by_himself);
      if (has_learnt) press(in_battle, "逃跑");
      else if (!by_himself) type(needs_help ? remedy : "1");
      frames(12);
    }
    ++fought_;
    won_ += hero[战斗结果] == 1;
    beaten_ = hero[战斗结果] != 1;
    if (on_the_summit) {
      // The clock runs in milliseconds: 90000 are 1.5 minutes.
      summit_battles_.push_back((game_clock.now - since) / 60'000);
      tell((beaten_ ? "falls to " : "beats ") + name_of(Person{battle_record[F::enemy1].whole()}) + " in " +
           std::to_string(summit_battles_.back()).substr(0, 3) + " minutes");
    }
    // A battle may outlast the two minutes that go_on() allows without a deed; without this line
    // it would throw right after a long one.
    last_deed_ = game_clock.now;
  }

  // ---- Whatever asks for him, until he stands on a map again

  void go_on(std::vector<std::string> wishes) {
    wishes_ = std::move(wishes);
    last_deed_ = game_clock.now;
    // Three calm frames in a row are needed, because the map may show for a moment between two
    // parts of a story. Anything else on top sets the count back to 0.
    for (int calm = 0; calm < 3 && !screen("v_gameout"); frames(1)) {
      calm = top() && top()->name == on_map && stories_rest() ? calm + 1 : 0;
      if (calm == 0) answer();
      // Two minutes of game time without a deed mean that no branch of answer() gets ahead; the
      // exception ends the run instead of looping forever.
      if (game_clock.now - last_deed_ > 120'000) throw std::runtime_error("nothing moves on " + top()->name);
    }
    wishes_.clear();
    // Comes last, when the stories have settled whether the task is done.
    look_back_on_the_notice();
  }
  void answer() {
    // One thing a call, the first that applies, so the order of the branches is their rank. A
    // screen that none of them knows is left only after three seconds without a deed, which gives
    // it time to go by itself.
    const char* page = page_on_top();
    if (const Node* list = answers()) choose(*list);
    else if (page && talk_is_awaited()) listen(top()->at(page).text());
    else if (screen(in_battle)) fight();
    else if (screen("v_select")) pick_friends();
    else if (screen("v_save")) save();
    else if (screen("v_gameover")) begin_again();
    else if (screen("v_lakes_notice")) take_a_notice();
    else if (screen("v_shop")) go_shopping();
    else if (screen("v_mystery_store")) deal_with_the_pedlar();
    else if (top() && top()->name != on_map && game_clock.now - last_deed_ > 3000) leave(top()->name);
  }
  void listen(const std::string& said) {
    // Without a task in mind nothing is added; the empty entry this makes under 0 does no harm, as
    // 0 has no errand.
    if (std::exchange(heard_, said) != said) read(said), told_[about_] += about_ ? said : "";
    knows_a_phrase_ |= speaks_of(said, phrase);
    // Both names must fall in the same speech. Once known, the pedlar stays known for this life.
    knows_the_pedlar_ |= speaks_of(said, "小还丹") && speaks_of(said, pedlar);
    frames(15);
    click_at(0, 100);
  }
  // Games, shops and pages that he has no use for.
  void leave(std::string name) {
    // Tried in this order until one can be pressed. The name is passed as a copy because the
    // screen it was read from may vanish with the press.
    constexpr const char* ways[] = {"确定", "接受", "结束", "按钮/结束", "按钮/退", "关闭菜单", "离开", "完成", "按钮"};
    if (std::ranges::none_of(ways, [&](const char* way) { return press(name.c_str(), way); })) click_at(0, 0);
    frames(5);
    if (screen(name)) go_back();
  }

  void save() {
    frames(20);
    // The same record that begin_the_next() loads.
    press("v_save", "框/save1");
    frames(20);
    press("v_save", "确认/是");
    frames(60);
  }
  // Works from the title only, so callers first press the button that leads there.
  void load(const char* record) {
    wait_for("v_title");
    press("v_title", "继续游戏");
    wait_for("v_load");
    press("v_load", record);
    frames(60);
  }
  void begin_again() {
    tell("game over at " + here().record()[F::名称].text());
    // Must come before load(), after which here() is another place. Days isn't set back with the
    // record: tries, visits and words heard from the lost stretch still count.
    summits_lost_ += here() == map::华山之巅;
    frames(120);
    press("v_gameover", "按钮");
    load("框/save4");  // as he stood before that story
  }

  // ---- The board, and what it asks for

  // Whom the notices send him to when something is to be had nowhere else.
  static constexpr const char* pedlar = "挑担子的";

  // What he has read and heard of notices that he can't answer yet.
  std::vector<int> unanswered() const {
    std::vector<int> tasks;
    // Tasks leave this list when they are done or when ready() holds; in the latter case
    // take_a_notice() may accept them.
    for (const auto& [task, told] : told_)
      if (const Errand* errand = errand_of(task); errand && !is_done(task) && !errand->ready()) tasks.push_back(task);
    return tasks;
  }
  bool is_told_of(const std::string& what) const {
    return std::ranges::any_of(unanswered(), [&](int task) { return speaks_of(told_.at(task), what); });
  }
  // Notices write 夜光 for 夜光杯.
  bool looks_for(const std::string& ware) const {
    // A Chinese character takes three bytes in UTF-8, so six bytes cut 夜光杯 to 夜光.
    constexpr std::size_t two_characters = 6;
    // Counts only wares of which he has none, so he doesn't buy a second piece for the same
    // notice.
    const auto lacks = [&](Rec item) { return item[F::名称] == ware && item[F::数量].number_or(0) == 0; };
    return std::ranges::any_of(table("o_item"), lacks) && is_told_of(ware.substr(0, two_characters));
  }

  std::string read_notice(int place) {
    press("v_lakes_notice", "按钮/" + std::to_string(place));
    const std::string notice = screen("v_lakes_notice")->at("说明/内容").text();
    read(notice);
    return notice;
  }
  bool accept(int task) {
    press("v_lakes_notice", "说明/接受");
    frames(5);
    read_notices();
    // The board still being open means that the notice was not given; about_ and wishes_ then stay
    // untouched.
    if (screen("v_lakes_notice")) return false;
    about_ = task, year_taken_ = get_year();
    if (const Errand* errand = errand_of(task)) wishes_ = errand->there;
    return true;
  }
  // What he couldn't bring yet he leaves there, unless nobody has told him where it is.
  void take_a_notice() {
    // This one is accepted once before it is ready, when first read: what is said there goes into
    // told_ and gives run_errands() its places.
    constexpr int only_told_there = 26;
    frames(20);
    constexpr int few = 10;
    const bool lacks_remedies = knows_the_pedlar_ && get_item(item::小还丹) < few && get_money() > 3000;
    // The notice is opened only if he has a reason to, and accepted only if it names the pedlar;
    // accept() has to stay last in the chain.
    if ((lacks_remedies || is_told_of(pedlar)) && speaks_of(read_notice(1), pedlar) && accept(0)) return;
    for (int place = 5; place > 1; --place) {
      // The tasks lie in consecutive fields: place 2 reads 公告任务 itself, place 5 the field three
      // further on. Place 1 has no task number and goes as 0.
      const int task = int(hero.number(公告任务 + place - 2));
      if (task == 0 || is_done(task) || taken_.contains(task)) continue;
      const std::string notice = read_notice(place);
      // emplace() leaves an older entry alone, so words heard since the first reading aren't
      // overwritten by the notice.
      const bool is_new = told_.emplace(task, notice).second;
      const Errand* errand = errand_of(task);
      if (errand && !errand->ready() && !(is_new && task == only_told_there)) continue;
      // Before accept(), so that a notice refused by the board isn't tried again this month.
      taken_.insert(task);
      if (accept(task)) return;
    }
    read_notice(1);
    if (!accept(0)) press("v_lakes_notice", "结束");
  }
  void look_back_on_the_notice() {
    const int task = std::exchange(about_, 0);
    const int year = std::exchange(year_taken_, 0);
    // run_errands() sets about_ without a year, so its visits gather words but aren't counted as
    // notices taken.
    if (task == 0 || year == 0) return;
    ++notices_[year].taken;
    notices_[year].finished += is_done(task);
    tell((is_done(task) ? "finished " : "gave up ") + task_of(task)[F::任务名称].text());
  }

  // To each place and person of whom he has heard, as long as that seems worth the way.
  void run_errands() {
    constexpr int patience = 10;
    for (const int task : unanswered()) {
      // Never null, since unanswered() has left out tasks without a row.
      const Errand& errand = *errand_of(task);
      if (!travel(map::大地图)) return;
      // Copied first, because the visits below change the screen whose nodes hold these names.
      std::vector<std::string> names;
      for (const auto& place : screen(on_map)->at("城市").children()) names.push_back(place->at("名称").text());
      for (const std::string& name : names) {
        const bool is_sect = std::ranges::find(sects, name) != std::end(sects);
        for (int n = 0; n < 3 && !is_sect && !errand.ready() && speaks_of(told_[task], name); ++n) {
          // Ten journeys to a place are the limit for a whole life, over all tasks together.
          if (++sought_[name] > patience || !travel(map::大地图)) break;
          // Set before each visit, as go_on() clears it at the end; otherwise the words heard
          // there would belong to no task.
          about_ = task;
          visit(name, errand.on_the_way);
          std::map<int, std::string> ways;
          for (const Somebody& who : look_around(ways, false))
            if (here() != map::大地图 && who.name != summit && speaks_of(told_[task], who.name) && travel(who.map))
              about_ = task, visit(who.name, errand.on_the_way);
        }
      }
    }
    // The task with this coat is ready only while he wears it, so owning it isn't enough.
    const Rec coat = item::棉袍.record();
    if (coat[F::数量].number_or(0) > 0 && rec(hero[外衣]) != coat) take_out(coat, {"按钮/指令"});
  }

  // ---- Shops

  // The fifth thing on the healer's wall, and what notices ask for.
  static constexpr double a_remedy_costs = 500;
  void go_shopping() {
    frames(20);
    double left = get_money();
    // left is his own reckoning at one price for every ware, because the money goes only at the
    // till.
    const auto take = [&](int place) { press("v_shop", "按钮/" + std::to_string(place)), left -= a_remedy_costs; };
    for (int place = 1; place <= 8; ++place)
      if (left > a_remedy_costs && looks_for(screen("v_shop")->at("显示/" + std::to_string(place) + "/名称").text()))
        take(place);
    // Only the wish with which climb() sends him buys remedies: from 2600 he takes four, down to
    // 600. The new wishes make him decline in the talk that follows instead of opening the shop
    // again.
    if (std::exchange(wishes_, {"没什么好买", "不打扰"}) == std::vector<std::string>{"有什么好买"})
      while (left > 2 * a_remedy_costs) take(5);
    if (left < get_money()) press("v_shop", "按钮/结账");
    press("v_shop", "按钮/退");
  }
  // A number of pieces: 20, or else 1 or 0 from the truth of the condition.
  int wishes_for(const std::string& ware) const {
    if (knows_the_pedlar_ && ware == "小还丹") return 20;
    return looks_for(ware) || (knows_the_pedlar_ && ware == "乌蚕衣" && !rec(hero[内衣]));
  }
  void deal_with_the_pedlar() {
    constexpr const char* list = "v_mystery_store";
    constexpr int pages = 3, rows = 10;
    frames(20);
    double left = get_money();
    for (int page = 1; page <= pages; ++page, press(list, "按钮/下"), frames(5))
      for (int row = 1; row <= rows; ++row) {
        const std::string ware = "显示/标本#" + std::to_string(row);
        if (!screen(list)->at(ware).visible) continue;
        const double price = std::stod(screen(list)->at(ware + "/单价").text());
        // Takes pieces while the next costs less than what is left: at 300 each, 1000 buys three
        // and leaves 100. The bill comes after the last page, so left must be counted here.
        for (int n = wishes_for(screen(list)->at(ware + "/名称").text()); n > 0 && price < left; --n, left -= price)
          press(list, ware + "/加");
      }
    press(list, "按钮/结算");
    frames(20);
    press(list, "按钮/离开");
  }

  // ---- Ways

  struct Somebody {
    std::string name;
    Map map;
  };
  // Everybody whom one reaches from here, and the first step toward each map. The wide world is another matter.
  std::vector<Somebody> look_around(std::map<int, std::string>& first_steps, bool through_the_world) const {
    std::vector<Somebody> people;
    // A breadth-first search that grows this list while walking it, hence the index. Maps are
    // found by the fewest steps.
    std::vector<int> maps{here().code};
    first_steps[here().code] = "";
    for (std::size_t i = 0; i < maps.size(); ++i) {
      const Rec map = Map{maps[i]}.record();
      // Map 1 is searched beyond itself only when he starts there or may pass through it;
      // otherwise it is known as a goal but leads no further.
      if (!map[F::城市列表].has() || (maps[i] == 1 && i > 0 && !through_the_world)) continue;
      for (const Value& entry : map[F::城市列表].list()) {
        const Rec place = rec(entry.entry()[F::城市]);
        if (!place || entry.entry()[F::隐藏] == 1 || place[F::锁定]) continue;
        const std::string& name = place[F::名称].text();
        const int to = Map::of(rec(place[F::关联地图])).code;
        // A place that leads to no map is somebody to visit. For a map, the step is inherited: if
        // p leads from here to B and q from B to C, the step toward C is p. emplace() queues each
        // map once.
        if (to == 0) people.push_back({name, {maps[i]}});
        else if (first_steps.emplace(to, i == 0 ? name : first_steps[maps[i]]).second) maps.push_back(to);
      }
    }
    return people;
  }
  void visit(const std::string& name, std::vector<std::string> wishes = {}) {
    for (const auto& place : screen(on_map)->at("城市").children())
      if (place->at("名称").text() == name) {
        click(place->at("按钮"));
        // Leaves the loop at once, since the click may replace the nodes it walks. Without a place
        // of that name nothing happens and the wishes are dropped.
        return go_on(std::move(wishes));
      }
  }
  bool travel(Map goal) {
    // The way is sought anew after each step, because a story may have carried him elsewhere. With
    // no way the step is empty and visit() does nothing, so callers must look at the result.
    for (int steps = 0; steps < 8 && here() != goal && !screen("v_gameout"); ++steps) {
      std::map<int, std::string> first_steps;
      look_around(first_steps, true);
      visit(first_steps[goal.code]);
    }
    return here() == goal && !screen("v_gameout");
  }
  void sleep() {
    if (press(on_map, "休息")) return go_on({});
    std::map<int, std::string> reached;
    // A pupil looks for a bed without crossing the world; later only map 4 will do. The first
    // suitable map by number is taken, not the nearest.
    look_around(reached, misc[F::出师].has());
    for (const auto& [map, step] : reached)
      if (Map{map}.record()[F::显示休息] == 1 && (map == 4 || !misc[F::出师].has()) && travel({map})) break;
    if (press(on_map, "休息")) go_on({});
  }

  // ---- His days

  void do_something() {
    if (after_a_year_ == 0 && get_year() > 1) after_a_year_ = hero.number(生命上限);
    if (std::exchange(knows_a_phrase_, false)) say_the_phrase();
    wear_the_best();
    unpack();
    const bool is_pupil = !misc[F::出师].has();
    // Equipment comes first, then the blow, then the deed, so that a fight finds him prepared.
    ready(is_pupil ? blow_of_a_pupil() : best_blow(false));
    cultivate();
    open_meridians();
    const bool tired =
        hero.number(生命值) < 0.6 * hero.number(生命上限) || hero.number(内力值) < 0.3 * hero.number(内力上限);
    // A pupil makes six visits and sleeps instead of the seventh; sleeping from weariness starts
    // the count again as well.
    if (tired || (is_pupil && ++visits_today_ > 6)) visits_today_ = 0, sleep();
    else if (is_pupil) visit_somebody();
    else follow_his_plans();
  }
  void say_the_phrase() {
    if (!open("6", "v_system")) return;
    press("v_system", "按钮/密令");
    press("v_system", "文本/secret/文本");
    write(phrase);
    press("v_system", "文本/secret/确定");
    for (int n = 0; n < 20; ++n) read_notices(), frames(10);
    while (screen("v_system")) go_back(), frames(20);
  }
  // One look into the chest a day would take him no longer than a command.
  static double worth_of(Rec piece) {
    // Grade 3 and quality 2 give 40, and as part of a set 50, as much as grade 4 and quality 2
    // without one. Nothing worn is -1, so any piece beats an empty slot.
    return piece ? piece.number(F::级别) * 10 + piece.number(F::品质) * 5 + (piece[F::套装].number_or(0) > 0) * 10 : -1;
  }
  void wear_the_best() {
    if (!storehouse[F::装备].has()) return;
    // Walks a copy, because wearing a piece changes the storehouse. The slot is read anew for each
    // piece, so a later one competes with what was just put on.
    for (const Value& entry : List(storehouse.list(F::装备))) {
      const Rec piece = rec(entry.entry()[F::代码]);
      const int type = piece ? piece[F::类型].whole() : 0;
      if (type < 1 || type > 4 || entry.entry()[F::数量].number_or(0) < 1 ||
          (piece[F::需求性别] == 0 && hero[F::性别] == 1) || worth_of(piece) <= worth_of(rec(hero[slot_of_type(type)])))
        continue;
      run_program("dress", [piece] { wear(Person{0}, piece); });
      frames(3);
      read_notices();
    }
  }
  void visit_somebody() {
    std::map<int, std::string> ways;
    const std::vector<Somebody> people = look_around(ways, false);
    const auto often = [&](const Somebody& who) { return visits_[who.name]; };
    // Among equally seldom visited people the first found is taken.
    const auto next = std::ranges::min_element(people, {}, often);
    if (next == people.end()) return sleep();
    const Somebody who = *next;
    const double since = hours(), level = hero.number(等级), experience = hero.number(经验);
    // Counted even if the way fails, or somebody out of reach would be chosen again and again.
    ++visits_[who.name];
    beaten_ = false;
    if (travel(who.map)) visit(who.name);
    // A level, more than 50 experience or the end of his schooling made the visit worthwhile,
    // whatever it cost.
    if (misc[F::出师].has() || hero.number(等级) > level || hero.number(经验) > experience + 50) return;
    // Who costs much time and teaches nothing is asked less often, and whoever beats him is left alone for a while.
    if (hours() - since > 0.04) visits_[who.name] += 5;
    // Four tries lower the answer that led to the defeat by 4 * 1.5 = 6 in likes().
    if (beaten_) tried_[chosen_] += 4;
  }

  // Each month the same: the board, a few places, a few sects, the wooden man; then ten quiet days.
  void follow_his_plans() {
    if (const int month = get_year() * 12 + get_month(); std::exchange(month_, month) != month)
      plan_ = 0, taken_.clear();
    const bool has_grown = hero[等级].whole() >= next_climb_;
    const int patience = hero[等级].whole() < level_cap() ? 9 : 2;
    // The first climb waits for level 30. Afterwards either eight more levels or enough months are
    // needed: nine, or two at the level cap, where he can't grow any more.
    if (get_story(flag::华山之巅) == 1 && (has_grown || (has_been_up_ && month_ >= climbed_in_ + patience)))
      return climb();
    if (hero.number(修为点) >= 15) return spend_his_points();
    const Rec promising = best_blow(true);
    if (promising && get_magic(Art::of(promising)) < 10) return practise(promising);
    constexpr int ready_for_the_world = 25;
    if (hero[等级].whole() < ready_for_the_world && !wood_fells_him_) return hit_the_wooden_man("经验木桩");
    // Steps 0 to 3 go to the board, 4 to errands, 5 to 7 into the world, 8 and 9 to sects; from 10
    // on he trains and then rests. The deeds above return before plan_ moves, so they use up no
    // step.
    constexpr int notices = 4, errands = notices + 1, places = errands + 3, gates = places + 2;
    const int now = plan_++;
    if (now == 0 && cycle() > 1) return get_item(item::神奇宝石) >= 10 ? have_a_piece_forged() : climb_the_tower();
    // Set anew up to step 10, so the training time runs from there: 0.15 hours are nine minutes,
    // 0.03 not quite two.
    if (now <= gates) rests_from_ = hours() + (summits_lost_ > 0 && hero[等级].whole() < level_cap() ? 0.15 : 0.03);
    if (now == gates && get_money() < 2500) return collect_tribute();
    if (now < notices) visit_the_owner("查看本月公告");
    else if (now < errands) run_errands();
    else if (now < places) see_the_world();
    else if (now < gates) try_a_sect();
    else if (hours() < rests_from_) train();
    else visit_the_owner("闭关十天");
  }
  void visit_the_owner(const char* wish) {
    if (travel(map::聚贤庄)) visit("闻人闲", {wish});
  }
  // His own sect gives more for them than the owner.
  void spend_his_points() {
    const auto home = std::ranges::find_if(sects, is_home);
    if (home != std::end(sects) && travel(map::大地图)) visit(*home, {"兑换"});
    // What the sect didn't take, or all of it without a home sect, goes to the owner; under 2
    // points need_of() turns down every conversion.
    if (hero.number(修为点) >= 2) visit_the_owner("修为点转化");
  }
  // Where he grew up, as long as he hasn't conquered it.
  static bool is_home(std::string_view sect) {
    // Sects bear longer names on the map than hosts may have, so only the beginning is compared.
    return std::ranges::any_of(great_sects, [sect](const Host& host) {
      return host.home.sect == get_school() && sect.starts_with(host.name) && get_story(host.conquered) != 1;
    });
  }
  void hit_the_wooden_man(const char* wish) {
    const double since = hours();
    if (travel(map::聚贤庄) && press(on_map, "木桩")) go_on({wish});
    wood_fells_him_ = beaten_;
    at_the_wood_ += hours() - since;
  }
  // Once the summit has sent them home his friends need it, too. He likes company better than wood.
  void train() {
    // Keeps company at about twice the time of the wood: after 1 hour of wood he seeks company
    // until that passes 2 hours.
    if (summits_lost_ == 0 || 2 * at_the_wood_ < in_company_) return hit_the_wooden_man("经验木桩");
    const double since = hours();
    const auto open = std::ranges::find_if(sects, [this](const char* sect) { return !gates_[sect].at_peace; });
    if (open == std::end(sects)) climb_the_tower();
    else if (travel(map::大地图)) challenge(*open, "切磋武功");
    in_company_ += hours() - since;
  }
  // The owner's own friends only: until then he tries his strength with him.
  void climb_the_tower() {
    if (!in_team(闻人闲)) return visit_the_owner("与庄主切磋武功");
    if (travel(map::聚贤庄)) visit("闻人闲", {"下一页", "无尽挑战", "组队模式"});
  }
  void have_a_piece_forged() {
    std::map<int, std::string> ways;
    for (const Somebody& who : look_around(ways, true))
      if (who.name == "铁匠") {
        if (travel(who.map)) visit(who.name, {"还是锻造吧"});
        return;
      }
  }
  void practise(Rec blow) {
    ready(blow);
    hit_the_wooden_man("练功木桩");
    // Fleeing leaves no victory behind, so fight() noted a defeat, which would keep
    // follow_his_plans() away from the wood.
    wood_fells_him_ = false;  // he left that one himself
    tell("has learnt " + blow[F::名称].text());
  }
  void climb() {
    // Only this exact wish makes go_shopping() stock up on remedies.
    if (get_money() > 2 * a_remedy_costs && travel(map::大地图)) visit("蝴蝶谷", {"有什么好买"});
    if (travel(map::聚贤庄)) sleep();
    std::string friends;
    for (const int slot : best_friends())
      friends += " " + rec(party[slot])[F::姓名].text() + " " + number_text(rec(party[slot]).number(person::生命上限));
    tell("climbs the summit with " + number_text(hero.number(生命上限)) + " life, " + rec(hotkeys[1])[F::名称].text() +
         " and" + friends);
    // Written before the visit: after climbing at 30 he waits for level 38 or for the months to
    // pass, even if the climb ends in a loaded record.
    next_climb_ = hero[等级].whole() + 8;
    climbed_in_ = month_, has_been_up_ = true;
    if (travel(map::华山)) visit(summit);
  }
  // A place on the world's map leads to a gate or to a story; whoever is there afterwards is visited too.
  void see_the_world() {
    if (!travel(map::大地图)) return;
    std::string next;
    for (const auto& place : screen(on_map)->at("城市").children()) {
      const std::string& name = place->at("名称").text();
      const bool is_sect = std::ranges::find(sects, name) != std::end(sects);
      if (!is_sect && name != "聚贤庄" && name != "华山" && (next.empty() || visits_[name] < visits_[next]))
        next = name;
    }
    ++visits_[next];
    beaten_ = false;
    visit(next);
    if (beaten_) visits_[next] += 2;  // whoever beat him there can wait
    // At most three people, and none once the story has put him back on the world's map or at
    // home.
    for (int i = 0; i < 3 && here() != map::大地图 && here() != map::聚贤庄; ++i) visit_somebody();
  }

  void challenge(const char* sect, const char* wish) {
    const int fought = fought_;
    visit(sect, {wish});
    // No fight after a challenge is taken to mean that there is nobody left to fight.
    gates_[sect].at_peace = fought_ == fought;
  }
  void try_a_sect() {
    const int level = hero[等级].whole();
    for (const char* sect : sects) {
      // The reference stays good while challenge() writes to gates_, since a map doesn't move its
      // entries.
      Rivals& gate = gates_[sect];
      if (gate.at_peace || level < gate.from_level) continue;
      if (gate.beaten && travel(map::聚贤庄)) sleep();
      if (!travel(map::大地图)) return;
      const double fame = hero.number(名望);
      const int won = won_;
      challenge(sect, gate.beaten ? "我要【征服】" : "切磋武功");
      // Fame rising after a conquest is the sign that it succeeded; at his home sect a victory
      // over the pupils is enough.
      gate.at_peace |= (gate.beaten && hero.number(名望) > fame) || (is_home(sect) && won_ > won);
      // Always false after a try at the master, so a failed one begins again with the pupils. At
      // level 20, a victory with 70 percent life lets him return at once; a defeat, or a victory
      // at 50 percent, sends him off until level 24.
      gate.beaten = !gate.beaten && won_ > won && hero.number(生命值) > 0.6 * hero.number(生命上限);
      gate.from_level = gate.beaten ? level : level + 4;
      return;
    }
  }

  void collect_tribute() {
    for (const auto& [sect, gate] : gates_)
      if (gate.at_peace && travel(map::大地图)) visit(sect);
  }

  // Compared whole with the names on the world's map; train() and try_a_sect() go through them in
  // this order.
  static constexpr const char* sects[] = {"青城派", "丐帮总舵", "峨嵋派", "全真教", "恒山派", "衡山派", "泰山派",
                                          "崆峒派", "昆仑派",   "嵩山派", "华山派", "铁掌帮", "天龙寺", "神龙教",
                                          "星宿派", "日月神教", "明教",   "灵鹫宫", "武当派", "少林寺", "血刀门"};
  static constexpr const char* phrase = "sunny old road";
  static constexpr const char* summit = "华山之巅";  // nobody goes there on an errand
  // Outside Days, so the same wishes serve the next life too.
  const Wishes his_;
};

SensiblePlayer::SensiblePlayer(Wishes wishes) : self_(std::make_unique<Self>(std::move(wishes))) {}
// Defined here, where Self is complete, as unique_ptr needs that to delete it.
SensiblePlayer::~SensiblePlayer() = default;
SensiblePlayer::Life SensiblePlayer::live(double most_hours) { return self_->live(most_hours); }
void SensiblePlayer::begin_the_next() { self_->begin_the_next(); }
