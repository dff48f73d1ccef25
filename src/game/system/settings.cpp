// What the player can set. Speed and sparring belong to his hero, the volume to his machine.
#include "engine/settings.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "engine/widgets/slider.h"
#include "game/hero/hero.h"
#include "game/system/menu.h"
#include "names/fields.h"
#include "runtime/screens.h"

namespace {

constexpr int of_full_volume = 20;  // percent in a step

struct Dial {
  const char *less, *value, *more, *steps;
  int least, most;
  bool of_a_hero;
  int (*read)();
  void (*write)(int);
};
constexpr Dial dials[] = {{"left", "data", "right", "档", 1, 10, true, [] { return int(hero.number(战斗步长) / 10); },
                           [](int step) { hero.set(战斗步长, 10 * step); }},
                          {"left1", "data1", "right1", "档1", 0, 5, false, [] { return volume() / of_full_volume; },
                           [](int step) {
                             set_volume(step * of_full_volume);
                             keep_setting("volume", step * of_full_volume);
                           }},
                          {"left2", "data2", "right2", "档2", 0, 1, true, [] { return int(misc[F::切磋开关] == 1); },
                           [](int on) { misc.set(F::切磋开关, on); }}};

int now(const Dial& dial) { return std::clamp(dial.read(), dial.least, dial.most); }

}  // namespace

void show_settings(Node& page) {
  const bool has_hero = !getUI("v_title");
  for (const Dial& dial : dials) {
    const bool offered = has_hero || !dial.of_a_hero;
    for (const char* arrow : {dial.less, dial.more}) page.at(arrow).as<Button>().allow(offered);
    Node &value = page.at(dial.value), &steps = page.at(dial.steps);
    value.say(std::to_string(now(dial)));
    value.alpha = steps.alpha = offered ? 255 : 90;
    steps.mouse = offered;
    steps.as<Slider>().show(100 * now(dial) / dial.most);
  }
  page.at("开关").say(now(dials[2]) ? "[03]开" : "关");
}

void change_setting(Node& page, const Node& target) {
  for (const Dial& dial : dials) {
    const int count = dial.most - dial.least + 1, from_least = now(dial) - dial.least;
    int wanted = now(dial);
    if (target.name == dial.less) wanted = dial.least + (from_least + count - 1) % count;
    else if (target.name == dial.more) wanted = dial.least + (from_least + 1) % count;
    else if (target.name == dial.steps)
      wanted = std::max(dial.least, (page.at(dial.steps).as<Slider>().percent() * dial.most + 99) / 100);
    else continue;
    dial.write(wanted);
    play_sound(click_sound);
  }
  show_settings(page);
}
