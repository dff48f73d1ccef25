// The notice board of the manor: the month's four tasks, and one that is another each time.
#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "game/calendar/calendar.h"
#include "game/hero/hero.h"
#include "game/moment/piece.h"
#include "game/notices/notices.h"
#include "game/tasks/tasks.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/screens.h"
#include "runtime/tables.h"

constexpr int notices = 5, offered = 4;

// The numbers of the tasks that hang once, or of those that come again and again.
static std::vector<int> tasks_of(std::string_view kind) {
  std::vector<int> tasks;
  for (const Rec task : table("o_Gut"))
    if (task[F::任务类别].text() == kind) tasks.push_back(task[F::任务编号].whole());
  return tasks;
}

// A new month brings new notices, of what isn't done yet.
static void draw_for_the_month() {
  if (hero[每月标记] == get_month()) return;
  std::vector<int> open = tasks_of("特殊事件");
  std::erase_if(open, is_done);
  const bool few = open.size() < std::size_t(offered);
  for (int place = 0; place < offered; ++place) {
    if (open.empty()) {
      hero.set(公告任务 + place, 0);
      continue;
    }
    const auto drawn = open.begin() + (few ? 0 : random(1, int(open.size())) - 1);
    hero.set(公告任务 + place, *drawn);
    open.erase(drawn);
  }
  hero.set(每月标记, get_month());
}

static bool meets_demand(Rec task) {
  const Value& asks = task[F::任务需求属性];
  return !asks.has() || hero.number(asks == "声望" ? 名望 : 医疗) >= task.number(F::需求属性值);
}

class NoticeBoard : public Component {
  void start() override {
    seed_random(seed_of_clock());
    const std::vector<int> others = tasks_of("寻常事件");
    ever_new_ = others[std::size_t(random(1, int(others.size())) - 1)];
    draw_for_the_month();
    node().at("显示/data").say(to_chinese(get_month()) + "月");
    for (int i = 1; i <= notices; ++i) hang(i);
  }

  Rec task(int i) const {
    const int number = i == 1 ? ever_new_ : int(hero.number(公告任务 + i - 2));
    return number > 0 ? task_of(number) : Rec();
  }

  void hang(int i) {
    Node &paper = node().at("按钮").at(number_text(i)), &words = node().at("显示").at(number_text(i));
    paper.visible = words.visible = bool(task(i));
    if (!task(i)) return;
    const bool done = task(i)[F::是否完成] == true;
    const std::string colour = done ? "[09]" : i == 1 ? "[0a]" : "[03]";
    words.say(colour + task(i)[F::任务名称].text() + (done ? "[03]**完成**" : "[01]**未完成**"));
    words.resize(words.width(), words.text_height());  // from the nail down
    node().at("败").at(number_text(i)).visible = task(i)[F::失手] == true;
    paper.as<Button>().allow(!done);
  }

  void read(int i) {
    chosen_ = i;
    for (int other = 1; other <= notices; ++other)
      if (task(other) && task(other)[F::是否完成] != true)
        node().at("按钮").at(number_text(other)).as<Button>().choose(other == i);
    Node& sheet = node().at("说明");
    sheet.visible = true;
    const Rec asked = task(i);
    sheet.at("内容").say(asked[F::任务注释].text());
    sheet.at("条件").look.style = meets_demand(asked) ? 2 : 3;
    sheet.at("条件").say(
        asked[F::任务需求属性].has() ? asked[F::任务需求属性].text() + number_text(asked.number(F::需求属性值)) : "无");
    sheet.at("耗时").say(number_text(asked.number(F::需求天数)) + "天");
  }

  void accept() {
    const Rec task = this->task(chosen_);
    if (!meets_demand(task)) {
      if (task[F::任务需求属性] == "声望") notice_once("声望就是名望：办成公告，收服门派，名字自己会传开");
      return notice(task[F::任务需求属性].text() + "不够");
    }
    trig_event("关闭公告");
    trig_event("聚贤庄任务_" + task[F::任务名称].text());
  }

  void click(Node& target) override {
    const bool closes = target.name == "结束" || target.name == "关闭菜单";
    if (target.data > 0 || closes || target.name == "接受") play_sound(click_sound);
    if (target.data > 0) read(target.data);
    if (target.name == "接受") accept();
    if (closes) trig_event("关闭公告");
  }
  void right_click(Node&) override { trig_event("关闭公告"); }

  int ever_new_ = 0, chosen_ = 0;
};
const ComponentType<NoticeBoard> c_lackes_notice{"c_lackes_notice"};

const Command<void()> call_lakes("call_lakes", [] { in_one_piece([] { ask_screen("v_lakes_notice", "关闭公告"); }); });
