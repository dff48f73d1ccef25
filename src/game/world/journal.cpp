// The journal's panel on the map screen: six entries a page, the oldest first.
#include "engine/node.h"
#include "engine/sound.h"
#include "names/fields.h"
#include "runtime/record.h"

class Journal : public Component {
  static constexpr int rows = 6;

  Node& label(const char* name) const { return node().at(name); }
  int number(const char* name) const { return std::stoi(label(name).text()); }

  void start() override {
    for (int i = 0; i < rows; ++i) {
      const auto row = label("note").clone();
      row->name = "第" + std::to_string(i + 1) + "行";
      row->place(row->x(), row->y() - 44 * i);
      node().add(row);
    }
    update();
  }

  void update() override {
    std::vector<Rec> filled;
    for (const Rec note : table("o_note"))
      if (note[F::时间].has() && note[F::记事].has()) filled.push_back(note);
    const int pages = (int(filled.size()) + rows - 1) / rows;
    // A load may bring a thinner journal than the one that lay open.
    const int page = std::clamp(number("页数"), 1, std::max(1, pages));
    label("页数").say(std::to_string(page));
    label("总页数").say(std::to_string(pages));
    label("总个数").say(std::to_string(filled.size()));
    for (int i = 0; i < rows; ++i) {
      const std::size_t at = std::size_t((page - 1) * rows + i);
      Node& row = label(("第" + std::to_string(i + 1) + "行").c_str());
      row.visible = at < filled.size();
      if (!row.visible) continue;
      row.at("data").say(filled[at][F::时间].text());
      row.at("story").say(filled[at][F::记事].text());
    }
  }

  void click(Node& target) override {
    const int page = number("页数"), pages = number("总页数");
    const bool turns = pages > 1 && (target.name == "left" || target.name == "right");
    const bool closes = target.name == "结束" || target.name == "关闭菜单";
    if (turns || closes) play_sound(click_sound);
    if (closes) node().visible = false;
    if (turns) label("页数").say(std::to_string((page - 1 + (target.name == "left" ? pages - 1 : 1)) % pages + 1));
  }
};
const ComponentType<Journal> c_note{"c_note"};
