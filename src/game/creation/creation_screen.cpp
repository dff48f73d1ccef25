// A name, a face, and 140 points of talent.
#include <algorithm>
#include <array>
#include <numeric>

#include "engine/sound.h"
#include "engine/stage.h"
#include "engine/widgets/bar.h"
#include "engine/widgets/button.h"
#include "engine/widgets/held.h"
#include "game/creation/phrases.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/random.h"

constexpr int budget = 140, most = 70, portraits = 16;
constexpr std::size_t longest_surname = 6, longest_name = 12;  // bytes: two and four characters

constexpr struct {
  const char *name, *meaning;
  int rolled, attribute;
} gifts[] = {{"力道", "打得重", 101, 力道},
             {"根骨", "活得久", 102, 根骨},
             {"悟性", "学得快", 103, 悟性},
             {"灵敏", "躲得开", 104, 灵敏},
             {"福缘", "运气好", 105, 福缘}};

class CreationScreen : public Component {
  // A row for each gift.
  void init() override {
    double y = 158;
    for (const auto& gift : gifts) {
      Node& row = node().add_one(node().at("行"));
      row.name = gift.name;
      row.place(0, y);
      row.at("名").say(gift.name);
      row.at("说").say(gift.meaning);
      y -= 50;
    }
    node().at("secret").raise();
  }

  void start() override {
    if (cycle() > 1) node().at("题").say("再入江湖");
    node().at("姓").say(hero[姓].text());
    node().at("名").say(hero[名].text());
    if (!hero[F::性别].has()) hero.set(F::性别, 1);
    roll();
    refresh();
    show_portrait();
  }

  // ---- Looks

  std::uint32_t portrait() const { return (hero[F::性别] == 1 ? 0x56081000u : 0x56082000u) + std::uint32_t(portrait_); }
  void show_portrait() {
    node().at("图像").show(portrait());
    node().at("序号").say(std::to_string(portrait_));
  }
  void refresh() {
    for (std::size_t i = 0; i < gifts_.size(); ++i) {
      const int born = hero[gifts[i].rolled].whole();
      const Node& row = node().at(gifts[i].name);
      row.at("值").say(std::to_string(gifts_[i]));
      row.at("条").as<Bar>().show(gifts_[i], most);
      row.at("生来").as<Bar>().show(born, most);
      dim(row.at("left"), gifts_[i] <= born);
      dim(row.at("right"), gifts_[i] >= most || points_left() == 0);
    }
    node().at("余点").say(std::to_string(points_left()));
    const bool man = hero[F::性别] == 1;
    node().at("男").as<Button>().choose(man);
    node().at("女").as<Button>().choose(!man);
  }
  // A grey arrow still says why it doesn't move.
  static void dim(const Node& arrow, bool dimmed) {
    if (dimmed) arrow.as<Button>().disable();
    else arrow.as<Button>().enable();
  }

  // ---- Talent

  int points_left() const { return std::max(0, budget - std::accumulate(gifts_.begin(), gifts_.end(), 0)); }
  void roll() {
    for (std::size_t i = 0; i < gifts_.size(); ++i) {
      gifts_[i] = random(5, 28);
      hero.set(gifts[i].rolled, gifts_[i]);
    }
  }
  void change(std::size_t i, int step) {
    const int least = hero[gifts[i].rolled].whole();
    play_sound(click_sound);
    if (step < 0 && gifts_[i] <= least) notice1(gifts[i].name + std::string("不能低于") + std::to_string(least));
    else if (step > 0 && gifts_[i] >= most) notice1(gifts[i].name + std::string("不能高于") + std::to_string(most));
    else if (step < 0 || points_left() > 0) gifts_[i] += step;
  }

  // ---- Arrows

  void mouse_down(Node& target) override {
    if (target.name == "left" || target.name == "right") held_.press(target);
  }
  void mouse_up(Node&) override { held_.let_go(); }
  void roll_out(Node&) override { held_.let_go(); }
  void update() override {
    const Node* arrow = held_.again();
    if (!arrow) return;
    const auto before = gifts_;
    step_by(*arrow);
    if (gifts_ == before) held_.let_go();
    refresh();
  }
  void step_by(const Node& arrow) {
    for (std::size_t i = 0; i < gifts_.size(); ++i)
      if (arrow.parent() && arrow.parent()->name == gifts[i].name) change(i, arrow.name == "left" ? -1 : 1);
  }

  // ---- Clicks

  void click(Node& target) override {
    if (confirmed_) return;
    const std::string& name = target.name;
    if (name == "男" || name == "女") hero.set(F::性别, name == "男" ? 1 : 0);
    if (name == "secret_order") open_phrase(true);
    if (name == "重选") play_sound(click_sound), roll();
    if (name == "左") portrait_ = portrait_ == 1 ? portraits : portrait_ - 1;
    if (name == "右") portrait_ = portrait_ == portraits ? 1 : portrait_ + 1;
    show_portrait();
    if (!held_.counted()) step_by(target);
    if (name == "确定" && target.parent() == &node()) confirm();
    else if (name == "确定") accept_phrase();
    refresh();
  }
  void right_click(Node&) override { open_phrase(false); }
  void key_down(const std::string& key) override {
    if (key == "Return" && node().at("secret").visible) accept_phrase();
  }

  void open_phrase(bool open) {
    node().at("secret").visible = open;
    node().at("secret_order").visible = !open;
    stage.focus(open ? &node().at("secret/文本") : nullptr);
  }
  void accept_phrase() {
    node().at("密令").say(node().at("secret/文本").text());
    open_phrase(false);
    preview_phrase(node().at("密令").text(), node());
  }

  void confirm() {
    const std::string surname = typed_name(node().at("姓").text()), given = typed_name(node().at("名").text());
    if (surname.size() > longest_surname) return notice("姓超过字符长度");
    if (given.size() > longest_name) return notice("名超过字符长度");
    confirmed_ = true;
    play_sound(sound::success);
    const int left = points_left(), each = left / 5, more = left % 5;
    for (std::size_t i = 0; i < gifts_.size(); ++i) {
      hero.set(gifts[i].rolled, 0);
      add_point(gifts[i].attribute, gifts_[i] + each + (int(i) < more ? 1 : 0));
      set_point(gifts[i].attribute, std::min(hero.number(gifts[i].attribute), double(most)));
    }
    set_point(头像, portrait());
    set_point(姓, surname);
    set_point(名, given);
    apply_phrase(node().at("密令").text());
    set_point(全名, full_name());
    trig_event("建立角色结束");
  }

  std::array<int, 5> gifts_{};
  int portrait_ = 1;
  Held held_;
  bool confirmed_ = false;
};
const ComponentType<CreationScreen> c_addpoint{"c_addpoint"};
