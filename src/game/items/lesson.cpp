#include "game/items/lesson.h"

#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "game/arts/arts.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/items/uses.h"
#include "game/party/party.h"
#include "game/people/people.h"
#include "game/sheets/sheets.h"
#include "names/fields.h"
#include "runtime/program.h"

namespace {
class Lesson : public Component {
  void start() override {
    misc.set(F::队员编号, 0);
    home_ = node().at("属性").x();
    for (int slot = 1; slot <= most_companions; ++slot) {
      const Rec companion = rec(party[slot]);
      Node& portrait = node().at("队友").at(std::to_string(slot));
      portrait.visible = node().at("按钮").at(std::to_string(slot)).visible = companion.exists();
      if (companion) portrait.show(portrait_of(Person::of(companion)));
    }
  }

  static Item manual() { return Item::of(rec(hero[选中物品])); }
  static Rec pupil() { return rec(party[int(misc[F::队员编号].number_or(0))]); }
  static bool has_room(Rec companion) { return companion && !rec(companion[F::技能4]); }

  void refresh() {
    const int slot = int(misc[F::队员编号].number_or(0));
    Node& sheet = node().at("属性");
    sheet.visible = pupil().exists();
    asked_ &= sheet.visible;
    if (sheet.visible) describe_person(sheet, Person::of(pupil()));
    // Below his portrait.
    const int aside = slot <= 2 ? 0 : slot == 6 ? 220 : slot >= 11 ? -50 : 190;
    sheet.place(home_ + aside, sheet.y());
    for (int i = 1; i <= most_companions; ++i)
      node().at("按钮").at(std::to_string(i)).as<Button>().choose(i == slot && asked_);
    node().at("副按钮").visible = asked_ && has_room(pupil());
    node().at("输入框").visible = true;
    node().at("输入框/文本").say(question());
  }

  std::string question() const {
    if (companions() == 0) return "无队友可传研";
    const std::string name = asked_ ? "【[03]" + pupil()[F::姓名].text() + "[08]】" : "";
    if (asked_ && !has_room(pupil())) return name + "已经传研过！";
    const std::string passes_on = "要将【[03]" + manual().record()[F::名称].text() + "[08]】传研给";
    return passes_on + (asked_ ? name + "吗?" : "谁？");
  }

  void click(Node& target) override {
    if (target.name == "离开" || target.name == "关闭菜单") return close();
    if (target.name == "是") return teach();
    if (target.name == "否") asked_ = false;
    if (target.parent() == node().find("按钮")) {
      misc.set(F::队员编号, target.data);
      asked_ = true;
    }
    refresh();
  }

  void close() {
    play_sound(click_sound);
    node().visible = false;
  }

  void teach() {
    constexpr Person owner_of_the_manor{38};
    const Rec art = taught_by(manual());
    if (!art || get_item(manual()) < 1 || !has_room(pupil())) return refresh();
    const Person who = Person::of(pupil());
    const bool asks_for_a_price = manual().record()[F::自宫].number_or(0) > 0;
    if (asks_for_a_price && pupil()[F::性别] == 1 && who != owner_of_the_manor) return trig_event("队友自宫");
    add_item(manual(), -1);
    set_friend_skill(who, 4, Art::of(art).code, 1);
    node().visible = false;
  }

 public:
  void open() {
    play_sound(click_sound);
    asked_ = false;
    node().visible = true;
    refresh();
  }

 private:
  double home_ = 0;
  bool asked_ = false;  // whether he shall learn it
};
}  // namespace
const ComponentType<Lesson> c_lesson{"c_lesson"};

void open_lesson(Node& panel) { panel.as<Lesson>().open(); }
