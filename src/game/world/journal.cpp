// The journal's panel on the map screen: six entries a page, the oldest first.
#include "engine/node.h"
#include "engine/sound.h"
#include "engine/widgets/pager.h"
#include "game/codes.h"
#include "game/hero/hero.h"
#include "game/media/pictures.h"
#include "names/fields.h"
#include "runtime/record.h"

class Journal : public Component {
  static constexpr int rows = 6;

  Node& label(const char* name) const { return node().at(name); }

  void start() override {
    for (int i = 0; i < rows; ++i) {
      const auto row = label("note").clone();
      row->name = "第" + std::to_string(i + 1) + "行";
      row->place(row->x(), row->y() - 58 * i);
      node().add(row);
    }
    update();
  }

  void update() override {
    std::vector<Rec> filled;
    for (const Rec note : table("o_note"))
      if (note[F::时间].has() && note[F::记事].has()) filled.push_back(note);
    pages_.offer(int(filled.size()));
    pages_.show(label("left"), label("页数"), label("right"));
    label("总页数").say(std::to_string(pages_.all()));
    label("总个数").say(std::to_string(filled.size()));
    const bool none = filled.empty();
    for (int i = 1; i <= rows; ++i) {
      Node& row = label(("第" + std::to_string(i) + "行").c_str());
      row.visible = i <= std::max(1, pages_.filled());
      if (!row.visible) continue;
      const Rec note = none ? Rec{} : filled[std::size_t(pages_.thing(i)) - 1];
      const bool last = none || note == filled.back();
      row.at("结").frame(last);
      row.at("隔").visible = !last;
      row.at("data").say(none ? "" : note[F::时间].text());
      row.at("story").say(none ? "路还长，第一笔还没落下。" : note[F::记事].text());
      row.at("story").look.font = last;
    }
    label("画").frame(int(hero[头像].id() & 0xffff));  // he is on his way
  }

  void click(Node& target) override {
    const bool turns = target.name == "left" || target.name == "right";
    const bool closes = target.name == "结束" || target.name == "关闭菜单";
    if (turns || closes) play_sound(click_sound);
    if (closes) node().visible = false;
    if (turns) pages_.turn(target.name == "left" ? -1 : 1);
  }

  Pages pages_{rows};
};
const ComponentType<Journal> c_note{"c_note"};

// ---- Its thread, and the knots on it

const Painted thread(0x560a0201, {18, 326}, [](atelier::Brush& brush, const Asked& asked) {
  brush.pane({asked.width / 2, asked.height / 2}, 2, asked.height);
  brush.fade({0, asked.height * 0.7}, atelier::cinnabar, 0.8, {0, asked.height}, atelier::cinnabar, 0);
});
const Painted knot(0x560a0202, {16, 16}, [](atelier::Brush& brush, const Asked& asked) {
  const atelier::Point middle{asked.width / 2, asked.height / 2};
  const bool last = asked.frame == 1;
  brush.oval(middle, last ? 7 : 5, last ? 7 : 5);
  brush.fill_edged(last ? atelier::cinnabar : atelier::cream, 2, 1, atelier::cinnabar);
});
