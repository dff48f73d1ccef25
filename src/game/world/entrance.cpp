#include "game/world/entrance.h"

#include "engine/layout.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "game/dialogue/dialogue.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/towns/visit.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

// A place may have several records of one name: its entrance goes by all of them.
template <typename Do>
static void each_called(const std::string& name, Do act) {
  for (const Rec place : table("o_citymap_system_city"))
    if (place[F::名称] == name) act(place);
}
static bool starts_story(Rec place) { return rec(place[F::关联事件]) && !rec(place[F::关联地图]); }

constexpr Rec land{0x10060001};

std::uint32_t sign_of(Rec place, Rec map) {
  const std::uint32_t own = place[F::图标].id();
  const Rec beyond = rec(place[F::关联地图]);
  const bool landmark = own >> 12 == 0x56061;
  return landmark && beyond && map != land ? 0x56064000 | (beyond[F::地图背景].id() & 0xfff) : own;
}

class Entrance : public Component {
 public:
  void show(Rec place, Rec map) {
    place_ = place;
    const std::string& name = place[F::名称].text();
    const bool locked = bool(place[F::锁定]);
    node().at("名称").say(name);
    on_land_ = map == land;
    const bool owes = on_land_ && place[F::事件记录].has() && owes_tribute(place[F::事件记录].whole());
    node().at("闪名").say((owes ? "[05]" : "") + name);
    Node& button = node().at("按钮");
    button.as<Button>().picture(sign_of(place, map));
    button.colour = Colour::of(locked ? 0x9a9a9a : 0xffffff);
    node().at("锁").visible = locked;
    Node &caption = node().at("闪名"), &plate = node().at("闪名框");
    button.at("rim").show(rim_of(button.at("img").image()));
    node().at("来处").visible = on_land_ && rec(misc[F::来处]) == place;
    caption.place(0, button.y() - button.height() / 2 - 12);
    plate.place(0, caption.y());
    plate.resize(caption.text_width() + 14, plate.height());
    bool story = false, captioned = false;
    each_called(name, [&](Rec other) {
      story |= starts_story(other);
      captioned |= !other[F::显示名称].has();
    });
    node().at("方框").visible = story;
    caption.visible = plate.visible = captioned && name != "华山之巅";
  }

 private:
  // Landmarks have none.
  static std::uint32_t rim_of(std::uint32_t picture) {
    constexpr std::uint32_t medal = 0x56063, view = 0x56064, of_medals = 0x56300033, of_views = 0x56300032;
    return picture >> 12 == medal ? of_medals : picture >> 12 == view ? of_views : 0;
  }

  // People don't stand in the way of a talk.
  void update() override { node().visible = !somebody_speaks(); }

  void roll_over(Node&) override {
    node().at("闪名框").frame(Button::hover);
    if (const Rec map = rec(place_[F::关联地图])) expect_map(map);
  }
  void roll_out(Node&) override { node().at("闪名框").frame(Button::normal); }

  void click(Node&) override {
    if (on_land_) misc.set(F::来处, place_);
    trig_event("点击城市事件", {place_, true});
    each_called(node().at("名称").text(), [](Rec place) {
      if (starts_story(place)) begin_story(rec(place[F::关联事件])[F::名称].text());
      else if (place[F::事件记录].has()) hero.set(山门, place[F::事件记录]);
      else if (rec(place[F::关联地图]) && !place[F::锁定]) play_sound(sound::success);
    });
  }

  static void begin_story(const std::string& event) {
    if (is_written(event)) trig_event(event);
  }

  Rec place_;
  bool on_land_ = false;
};
const ComponentType<Entrance> c_citymap_system_city{"c_citymap_system_city"};

std::shared_ptr<Node> entrance_button(const std::string& name, Rec place, Rec map, double x, double y) {
  auto button = build_layout("v_citymap_system_city");
  button->name = name;
  const double half = button->width() / 2;
  button->hang({0, 0, 0, 0}, {x - half, x + half, y - half, y + half});
  button->as<Entrance>().show(place, map);
  return button;
}
