#include "game/media/puppets.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/clock.h"
#include "engine/node.h"
#include "runtime/actions.h"
#include "runtime/command.h"

using namespace atelier::people;
using motion::arrive, motion::change, motion::leave;

// ---- Movements

struct Known {
  std::string_view name;
  double lasts;
  Bearing (*at)(double part);
  double hits = 2;  // at which part of it; never
};
constexpr Known movements[] = {
    {"prepare", breath_lasts, [](double t) { return breathing(t * breath_lasts); }},
    {"strike", 500,
     [](double t) { return Bearing{(2 * leave(t, 0.18, 0.28) - arrive(t, 0, 0.18)) * (1 - change(t, 0.6, 1))}; }, 0.28},
    {"struck", motion::slow,
     [](double t) {
       return Bearing{0, arrive(t, 0, 0.3) * (1 - change(t, 0.5, 1))};
     }},
    {"beaten", motion::slow,
     [](double t) {
       return Bearing{0, 1, change(t)};
     }},
    {"victory", motion::slow,
     [](double t) {
       return Bearing{0, 0, 0, change(t)};
     }},
    {"rest", breath_lasts,
     [](double t) { return Bearing{.strike = breathing(t * breath_lasts).strike, .at_ease = true}; }}};

// "strike003" is strike and 3; without digits the number is -1.
static std::pair<std::string_view, int> split(std::string_view name) {
  constexpr std::size_t digits = 3;
  int number = -1;
  if (name.size() <= digits) return {name, number};
  const char* const end = name.data() + name.size();
  if (std::from_chars(end - digits, end, number).ptr != end || !std::isdigit(end[-3])) return {name, -1};
  return {name.substr(0, name.size() - digits), number};
}
static const Known* known(std::string_view movement) {
  const auto [name, number] = split(movement);
  const auto found = std::ranges::find(movements, name, &Known::name);
  return found == std::end(movements) || number >= int(Armed::count) ? nullptr : found;
}
// Names may have the number of a picture before them.
static std::string_view without_id(std::string_view name) { return name.starts_with("0x") ? name.substr(10) : name; }

std::string findSpineBestAnim(const Node& figure, std::string_view movement) {
  const auto [name, number] = split(movement);
  if (!is_figure(figure.image()) || known(movement)) return std::string(movement);
  for (int variant = number / 100; number >= 0 && variant >= 0; --variant)
    for (int i = number % 100; i >= 0; --i) {
      const std::string digits = std::to_string(1000 + variant * 100 + i), tried = std::string(name) + digits.substr(1);
      if (known(tried)) return tried;
    }
  return std::string(movements[0].name);
}

// ---- Who moves, and what he carries

class Puppet : public Component {
 public:
  static Puppet& of(Node& figure) {
    if (!figure.component()) figure.attach(AnyComponentType::called("c_figure")->make());
    return figure.as<Puppet>();
  }
  void play(std::string_view name, bool again, double from) {
    if (again && again_ && name_ == name) return;
    playing_ = known(name);
    name_ = name;
    again_ = again;
    began_ = game_clock.now - from;
    seen_ = 0;
    update();
  }
  void listen(std::string_view event, std::string_view movement, std::string_view action) {
    std::erase_if(told_, [&](const Told& t) { return t.event == event; });
    told_.push_back({std::string(event), std::string(movement), std::string(action)});
  }
  void carry(Node& effect, Hold on) { carried_.push_back({effect.weak_from_this(), on, effect.x(), effect.y()}); }

  void update() override {
    if (playing_) move();
    const double middle = (0.5 - node().pivot_y) * node().height();
    for (const Carried& c : carried_)
      if (const auto effect = c.effect.lock()) {
        const atelier::Point at = place_on(node(), c.on);
        effect->place(at.x - node().x() + c.x, at.y - node().y() - middle + c.y);
      }
  }

 private:
  struct Told {
    std::string event, movement, action;
  };
  struct Carried {
    std::weak_ptr<Node> effect;
    Hold on;
    double x, y;
  };

  void move() {
    const Known now = *playing_;
    const double part = (game_clock.now - began_ + Clock::tolerance) / now.lasts;
    const auto [name, armed] = split(name_);
    node().frame(posed(node().frame(), now.at(again_ ? std::fmod(part, 1) : std::min(part, 1.0)), armed));
    const double before = std::exchange(seen_, part);
    if (before < now.hits && part >= now.hits) tell([](const Told& t) { return t.event == "hit"; }, {});
    if (part < 1) return;
    if (again_) began_ += now.lasts * std::floor(part), seen_ = 0;
    else playing_ = nullptr;
    tell([](const Told&) { return true; }, {name_});
  }
  void tell(auto concerns, const List& arguments) {
    for (const Told& told : std::vector(told_)) {
      if (told.movement != name_ || !concerns(told)) continue;
      std::erase_if(told_, [&](const Told& t) { return t.event == told.event; });
      RunAction(told.action, arguments);
    }
  }

  const Known* playing_ = nullptr;
  std::string name_;
  bool again_ = false;
  double began_ = 0, seen_ = 0;  // how much of the movement
  std::vector<Told> told_;
  std::vector<Carried> carried_;
};
const ComponentType<Puppet> c_figure{"c_figure"};

bool PlayAnim(Node& figure, std::string_view movement, bool again, double milliseconds) {
  movement = without_id(movement);
  if (!is_figure(figure.image()) || !known(movement)) return false;
  Puppet::of(figure).play(movement, again, milliseconds);
  return true;
}
void RegAnimCB(Node& figure, std::string_view event, std::string_view movement, std::string_view action) {
  if (is_figure(figure.image())) Puppet::of(figure).listen(without_id(event), without_id(movement), action);
}

// ---- What hangs on a figure

struct Slot {
  std::string_view place, slot;
};
constexpr Slot slots[] = {{"原点", "ref_origin"},
                          {"头顶", "ref_overhead"},
                          {"头部", "ref_head"},
                          {"背部", "ref_back"},
                          {"胸部", "ref_chest"},
                          {"腰部", "ref_waist"},
                          {"腰部饰品挂点1", "ref_waist_dec01"},
                          {"腰部饰品挂点2", "ref_waist_dec02"},
                          {"胯部", "ref_crotch"},
                          {"右手挂点", "ref_hand_right"},
                          {"左手挂点", "ref_hand_left"},
                          {"右脚挂点", "ref_foot_right"},
                          {"左脚挂点", "ref_foot_left"},
                          {"武器右手挂点", "ref_weapon_right"},
                          {"武器左手挂点", "ref_weapon_left"},
                          {"武器双持挂点", "ref_weapon_center"},
                          {"武器闲置挂点", "ref_weapon_idle"}};  // in the order of Hold
static_assert(std::size(slots) == std::size_t(Hold::count));

const Command<std::string(std::string)> slot_enum_to_name("slot_enum_to_name", [](std::string name) {
  const auto found = std::ranges::find(slots, name, &Slot::place);
  return found == std::end(slots) ? name : std::string(found->slot);
});

Node& CreateEffectObj(double x, double y, std::shared_ptr<Node> made, double size, Node& target, std::string_view place,
                      bool fullscreen) {
  constexpr double smaller = 0.6;
  Node& effect = target.add(std::move(made));
  effect.place(x, y);
  const auto slot = std::ranges::find(slots, slot_enum_to_name(std::string(place)), &Slot::slot);
  if (slot != std::end(slots) && is_figure(target.image())) Puppet::of(target).carry(effect, Hold(slot - slots));
  if (place.empty() && !fullscreen) effect.scale_x = effect.scale_y = size * smaller;
  effect.alpha = 255;
  effect.visible = false;
  if (fullscreen) effect.hang({0, 1, 0, 1}, {});
  return effect;
}

Node& CreateSpineObj(double x, double y, std::uint64_t figure, double size, Node& target, std::string_view place,
                     bool fullscreen) {
  auto made = std::make_shared<Node>(Node::Kind::picture, "");
  stand(*made, std::uint32_t(figure), 1);
  made->frame(
      figure_frame(at_rest, Facing::right, Armed(std::min<std::uint64_t>(figure >> 32, int(Armed::count) - 1))));
  return CreateEffectObj(x, y, std::move(made), size, target, place, fullscreen);
}
