// The modifier's screen: eight sections, sheets of rows, and one box in which everything is typed.
#include <cmath>

#include "engine/stage.h"
#include "engine/widgets/button.h"
#include "game/calendar/calendar.h"
#include "game/hero/hero.h"
#include "game/modifier/modifier.h"
#include "game/notices/notices.h"
#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

namespace {

constexpr const char* first_days[] = {"初入武当",   "初入少林",   "初入华山", "初入全真", "初入古墓",
                                      "初入血刀门", "初入桃花岛", "初入丐帮", "初入星宿", "初入峨嵋"};

class Modifier : public Component {
  struct Section {
    const char* name;
    bool restricted;
    void (Modifier::*open)();
  };
  static constexpr int sections = 8;
  static const Section all_sections[sections];

  void start() override {
    constexpr int trusted = 10;
    if (cycle() >= trusted) {
      node().at("按钮/主菜单/说明").say("修改功能仅供测试，请适度使用");
      node().at("修改说明").alpha = 0;
    }
    for (const Section& section : all_sections)
      if (section.restricted && !unlocked()) node().at("按钮/主菜单").at(section.name).as<Button>().disable();
    show_menu();
  }
  static bool unlocked() { return misc[F::作弊菜单] == 1 || (misc[F::测试].has() && !(misc[F::测试] == false)); }

  // ---- What is shown

  void show(const std::string& sheet, const std::string& title) {
    for (const char* each : {"主菜单", "剧情", "主角属性", "NPC属性", "时间", "任务"})
      node().at("按钮").at(each).visible = sheet == each;
    node().at("按钮/返回").visible = sheet != "主菜单";
    node().at("修改说明").visible = sheet == "主菜单";
    node().at("题").say(title);
    sheet_ = sheet;
  }
  void show_menu() {
    show("主菜单", "修  改");
    close_box();
  }
  void show_rows(const std::string& sheet, const std::string& title, std::vector<Row> rows) {
    rows_ = std::move(rows);
    show(sheet, title);
    refresh();
  }
  void refresh() {
    for (std::size_t i = 0; i < rows_.size(); ++i) {
      Node& row = node().at("按钮").at(sheet_).at(std::to_string(i + 1));
      row.as<Button>().label(rows_[i].label);
      row.at("值").say(rows_[i].now());
    }
  }

  void open_stories() { show("剧情", "门派剧情"); }
  void open_hero() { show_rows("主角属性", "主角属性", rows_of_hero()); }
  void open_calendar() { show_rows("时间", "时间调节", rows_of_calendar()); }
  void open_things() {
    ask(what_to_give([this](Question next) { ask(std::move(next)); }));
  }
  void open_arts() {
    ask(what_to_teach([this](Question next) { ask(std::move(next)); }));
  }
  void open_companions() { ask(who_comes_along()); }

  void open_people() {
    const std::string hint = "说明：输入人物代码或者人物姓名(姓名为二字的中间加二个空格)，代码数字为(1~" +
                             records_in("o_role") + ")，输入完成按确定";
    ask({hint, [this](const Typed& typed) {
           const Person who{typed.record_in("o_role", F::姓名)};
           if (who.number == 0) return notice1("请输入有效的整数数字或者姓名"), false;
           node().at("按钮/NPC属性/文本").say("请选择修改【" + who.record()[F::姓名].text() + "】的属性");
           show_rows("NPC属性", "NPC属性", rows_of(who));
           return true;
         }});
  }

  void open_tasks() {
    const std::string numbers = "(1~" + records_in("o_Gut") + ")";
    ask({"说明：输入任务代码或者任务名称，代码为" + numbers +
             "，输入完成按确定[br]特别说明:接受任务无论是否爱完成将会跳转至聚贤庄",
         [=, this](const Typed& typed) {
           const int number = typed.record_in("o_Gut", F::任务名称);
           if (number == 0) return notice1("请输入数字" + numbers + "或者任务名称"), false;
           if (is_done(number))
             return notice1("【" + task_of(number)[F::任务名称].text() + "】已经完成，请输入其他编号"), false;
           show_task(task_of(number));
           return true;
         }});
  }
  void show_task(Rec task) {
    task_ = task;
    const Value asked = task[F::任务需求属性];
    Node& sheet = node().at("按钮/任务");
    sheet.at("文本").say("任务:" + task[F::任务名称].text());
    sheet.at("内容").say(task[F::任务注释].text());
    sheet.at("条件").say(asked.has() ? asked.text() + std::to_string(task[F::需求属性值].whole()) : "无");
    sheet.at("耗时").say(std::to_string(task[F::需求天数].whole()) + "天");
    show("任务", "聚贤庄任务");
  }

  // ---- The box

  void ask(Question question) {
    question_ = std::move(question);
    node().at("secret/说明").say(question_.hint);
    node().at("secret/文本").say("");
    node().at("secret").visible = true;
    stage.focus(&node().at("secret/文本"));
  }
  void close_box() { node().at("secret").visible = false; }

  void confirm() {
    constexpr double most = 1e9;
    Typed typed{node().at("secret/文本").text(), {}};
    const auto number = typed.text.empty() ? 0 : typed_number(typed.text);
    if (number && std::abs(*number) <= most) typed.number = int(std::floor(*number));
    const Question asked = question_;  // the answer may ask the next one
    if (asked.answer(typed)) close_box();
    if (!rows_.empty() && sheet_ != "主菜单" && sheet_ != "任务" && sheet_ != "剧情") refresh();
  }

  // ---- What the player does

  void click(Node& target) override {
    const std::string& name = target.name;
    if (name == "结束" || name == "关闭菜单") return leave();
    if (name == "确定") return confirm();
    if (name == "返回") return go_back();
    if (node().at("secret").visible) return;
    if (name == "接受") return accept();
    if (target.parent() == &node().at("按钮/主菜单")) return choose(name);
    if (target.parent() != &node().at("按钮").at(sheet_)) return;
    const int row = std::atoi(name.c_str());
    if (row < 1) return;
    if (sheet_ == "剧情") begin(first_days[row - 1]);
    else ask(rows_[std::size_t(row) - 1].question);
  }
  void right_click(Node&) override {
    if (node().at("secret").visible || sheet_ != "主菜单") go_back();
    else leave();
  }
  void key_down(const std::string& key) override {
    if (key == "Return" && node().at("secret").visible) confirm();
  }

  void choose(const std::string& name) {
    for (const Section& section : all_sections) {
      if (name != section.name) continue;
      if (section.restricted && !unlocked()) return notice1("暂不开放");
      (this->*section.open)();
    }
  }
  // From somebody's sheet, or a task's, one asks for the next.
  void go_back() {
    if (node().at("secret").visible) return close_box();
    const std::string left = sheet_;
    show_menu();
    if (left == "任务") open_tasks();
    if (left == "NPC属性") open_people();
  }
  static void leave() {
    removeUI("v_secret");
    goto_map(here());
  }

  // The event comes first: what is due on the map would be heard instead.
  static void begin(const char* story) {
    if (get_year() > 1) return notice1("已经出师无法跳转");
    misc.set(F::出师, Value());
    removeUI("v_secret");
    trig_event(story);
    goto_map(here());
  }
  void accept() {
    const Rec task = task_;
    const std::string asked = task[F::任务需求属性].has() ? task[F::任务需求属性].text() : "";
    const int attribute = asked == "医疗" ? 医疗 : 名望;
    if (!asked.empty() && hero.number(attribute) < task.number(F::需求属性值)) return notice(asked + "不够");
    removeUI("v_secret");
    trig_event("聚贤庄任务_" + task[F::任务名称].text());
  }

  std::string sheet_;
  std::vector<Row> rows_;
  Question question_;
  Rec task_;
};
const Modifier::Section Modifier::all_sections[] = {
    {"剧情", true, &Modifier::open_stories},    {"主角属性", false, &Modifier::open_hero},
    {"NPC属性", false, &Modifier::open_people}, {"物品", false, &Modifier::open_things},
    {"主角技能", false, &Modifier::open_arts},  {"时间", true, &Modifier::open_calendar},
    {"队友", true, &Modifier::open_companions}, {"任务", true, &Modifier::open_tasks}};
const ComponentType<Modifier> c_secret{"c_secret"};

}  // namespace
