#pragma once
#include "engine/widgets/button.h"
#include "engine/widgets/pager.h"
#include "runtime/record.h"

// Things in the cells of a screen, page by page. One is chosen: a place on the page, whatever lies there now.
class Shelf {
 public:
  explicit Shelf(int places, Pages::Way way = Pages::round) : pages(places, way) {}

  Pages pages;
  int place = 1;  // 0 when none is chosen

  // True when the open page had to be left: it is empty now.
  bool fill(std::vector<Rec> things) {
    things_ = std::move(things);
    return pages.offer(int(things_.size()));
  }
  bool empty() const { return things_.empty(); }
  Rec at(int where) const {
    return where > 0 && where <= pages.filled() ? things_[std::size_t(pages.thing(where)) - 1] : Rec{};
  }
  Rec chosen() const { return at(place); }

  // Its cells are the children of that name; `look` dresses one.
  template <typename Look>
  void show(const Node& around, std::string_view name, Look look) const {
    for (const auto& cell : around.children()) {
      if (cell->name != name) continue;
      const Rec thing = at(cell->data);
      cell->visible = thing.exists();
      if (!thing) continue;
      look(*cell, thing);
      cell->as<Button>().choose(cell->data == place);
    }
  }

 private:
  std::vector<Rec> things_;
};
