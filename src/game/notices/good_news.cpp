// A treasure, a new level, an achievement.
#include <algorithm>
#include <deque>

#include "engine/clock.h"
#include "engine/layout.h"
#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/stage.h"
#include "game/dialogue/dialogue.h"
#include "game/hero/hero.h"
#include "game/media/pictures.h"
#include "game/notices/herald.h"
#include "runtime/screens.h"

class GoodNews : public Component {
 public:
  void tell(const News& news) {
    const bool more = !waiting_.empty() && news.points > 0 && waiting_.back().points > 0;
    const double before = more ? waiting_.back().points : 0;
    if (more) waiting_.pop_back();
    waiting_.push_back(news);
    waiting_.back().points += before;
  }

 private:
  static bool can_be_seen() {
    const auto& screens = stage.screens();
    return !screens.empty() && screens.back()->name == "v_citymap_system_map" && !somebody_speaks();
  }

  // Between two scenes the map may show for a moment, and no fight is fought behind a scroll.
  void update() override {
    node().visible = !getUI("v_battle");
    if (!can_be_seen()) free_from_ = std::max(free_from_, game_clock.now + motion::usual);
    if (waiting_.empty() || game_clock.now < free_from_) return;
    const News news = waiting_.front();
    waiting_.pop_front();
    free_from_ = game_clock.now + lasts + motion::usual;
    show(news);
  }

  void show(const News& news) {
    if (news.points == 0) play_sound(sound::news);  // a new level was heard when it was gained
    Node& panel = node().add_one(node().at("报喜"));
    panel.at("图").show(news.picture);
    panel.at("图").frame(news.frame);
    panel.at("标").say(news.kind);
    panel.at("旁").say(news.beside);
    panel.at("名称").say(news.name);
    panel.at("说明").say(news.points > 0 ? "修为点 [05]+" + number_text(news.points) + "[02]，共 [05]" +
                                               number_text(hero.number(修为点))
                                         : news.text);
    panel.at("名称").squeeze(276);
    panel.at("说明").squeeze(262);
    // The scroll opens, then one sees what it tells.
    using namespace motion;
    panel.passing = true;
    panel.tween("alpha", {{lasts, 255}, {lasts + usual, 0, leave}});
    panel.at("卷").tween("scale_x", {{0, 0.05}, {usual, 1, arrive}});
    for (const auto& part : panel.children())
      if (part->name != "卷") part->tween("alpha", {{0, 0}, {usual, 0}, {2 * usual, 255, change}});
    for (const char* side : {"scale_x", "scale_y"})
      panel.at("图").tween(side, {{0, 0}, {usual, 0}, {2 * usual, 1, answer}});
    scatter();
    panel.raise();
  }

  // Scraps of red and golden paper fall from it.
  void scatter() {
    constexpr int scraps = 26;
    constexpr std::uint32_t colours[] = {0xc8402e, 0xe0a53a};
    for (int i = 0; i < scraps; ++i) {
      Node& scrap = node().add_one(node().at("纸屑"));
      const double x = -230 + i * 460.0 / scraps, falls = 900 + i * 37 % 11 * 90;
      scrap.passing = true;
      scrap.colour = Colour::of(colours[i % 2]);
      scrap.tween("x", {{0, x}, {falls, x + (i * 53 % 9 - 4) * 9.0}});
      scrap.tween("y", {{0, 186.0 - i * 29 % 7 * 3}, {falls, 30.0 - i * 41 % 13 * 4, motion::leave}});
      scrap.tween("rotation", {{0, i * 40.0}, {falls, i * 40.0 + 300}});
      scrap.tween("alpha", {{falls * 0.7, 255}, {falls, 0}});
    }
  }

  static constexpr double lasts = 2200;
  std::deque<News> waiting_;
  double free_from_ = 0;
};
const ComponentType<GoodNews> c_good_news{"c_good_news"};

void celebrate(const News& news) {
  Node* herald = stage.above().child("v_good_news");
  if (!herald) herald = &stage.above().add(build_layout("v_good_news"));
  herald->as<GoodNews>().tell(news);
}

const Painted scrap(0x56300060, {6, 4}, [](atelier::Brush& brush, const Asked& asked) {
  brush.pane({asked.width / 2, asked.height / 2}, asked.width, asked.height);
  brush.fill(atelier::white);
});
const Painted achieved(0x56300061, {70, 70}, [](atelier::Brush& brush, const Asked& asked) {
  const double w = asked.width;
  brush.pane({w / 2, w / 2}, w, w, w / 20);
  brush.fill_edged(atelier::rgb(0xa63b2b), 1.4, 1, atelier::gold);
  brush.curve({{w * 0.24, w * 0.52}, {w * 0.42, w * 0.72}, {w * 0.78, w * 0.28}}, w / 8, atelier::cream);
});
