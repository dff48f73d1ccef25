#include "game/notices/herald.h"

#include <algorithm>
#include <deque>

#include "engine/clock.h"
#include "engine/layout.h"
#include "engine/stage.h"

class Herald : public Component {
 public:
  // Of a flood only the last ones are told: nobody reads hundreds, and the next news would come minutes late.
  void tell(const std::string& line) {
    constexpr std::size_t soon_told = 8;
    const std::string last = waiting_.empty() ? "" : waiting_.back();
    if (last.size() > line.size() && last.starts_with(line)) return;  // it said the same, and how many
    waiting_.push_back(line);
    if (waiting_.size() > soon_told) waiting_.pop_front();
  }

 private:
  // Each is there long enough to be read, or to be seen when more are coming.
  void update() override {
    if (!find_room()) return;
    const double shown = game_clock.now - since_, enough = waiting_.empty() ? 1400 : 350;
    if (now_.empty() ? waiting_.empty() : shown < enough) return;
    if (!now_.empty()) put_aside();
    now_ = waiting_.empty() ? "" : waiting_.front();
    if (!waiting_.empty()) waiting_.pop_front();
    since_ = game_clock.now;
    show();
  }

  // A screen with something else at its top says where there is room; what is too long for it begins at the window's
  // edge. Where it hides that place there is none, and the news waits.
  bool find_room() {
    const Node* room = nullptr;
    for (const auto& screen : stage.screens())
      if (const Node* own = screen->visible ? screen->child("告示") : nullptr) room = own;
    constexpr double edge = -412;
    const Node& scroll = node().at("墨");
    node().place(room ? std::max(room->x(), edge + scroll.width() / 2) : 0, room ? room->y() - scroll.y() : 0);
    beside_ = room ? room->width() : 222;
    return node().visible = !room || room->visible;
  }

  void show() {
    Node &scroll = node().at("墨"), &words = node().at("提示");
    scroll.visible = words.visible = !now_.empty();
    constexpr double least_wide = 198;
    Node& earlier = node().at("先前");
    if (now_.empty()) return earlier.place(least_wide / 2 + 10, earlier.y());
    constexpr int usual_size = 18, least_size = 13;
    constexpr double room = 220;  // between the date and whatever stands opposite
    words.look.size = usual_size;
    words.say(now_);
    words.look.size = std::clamp(int(usual_size * room / words.text_width()), least_size, usual_size);
    scroll.resize(std::max(least_wide, words.text_width() + 56), scroll.height());
    earlier.place(scroll.width() / 2 + 10, earlier.y());
    using namespace motion;
    scroll.tween("scale_x", {{0, 0.4}, {quick, 1, arrive}});
    words.tween("alpha", {{0, 0}, {quick, 255, change}});
  }

  // Beside the title, the latest first; those for whom there is no room any more go.
  void put_aside() {
    constexpr double gap = 5;
    Node& earlier = node().at("先前");
    Node& label = earlier.add_one(node().at("先前一句"));
    label.say(now_);
    label.resize(label.text_width() + 14, label.height());
    label.passing = true;
    label.tween("alpha", {{2600, 255}, {3000, 0, motion::leave}});
    double x = 0;
    const auto& all = earlier.children();
    for (auto at = all.rbegin(); at != all.rend(); ++at) {
      (*at)->place(x, 0);
      x += (*at)->width() + gap;
      (*at)->visible = x <= beside_ + gap;
    }
  }

  std::deque<std::string> waiting_;
  std::string now_;
  double since_ = 0, beside_ = 0;  // how much room there is for earlier ones
};
const ComponentType<Herald> c_notices{"c_notices"};

void proclaim(const std::string& line) {
  Node* herald = stage.above().child("v_notices");
  if (!herald) herald = &stage.above().add(build_layout("v_notices"));
  herald->as<Herald>().tell(line);
}
