#include "engine/widgets/pager.h"

#include <algorithm>

#include "engine/widgets/button.h"

const ComponentType<Pager> c_pager{"c_pager"};

void Pager::offer(int pages) {
  pages_ = std::max(1, pages);
  page_ = std::min(page_, pages_);
  node().at("data").say(std::to_string(page_) + " / " + std::to_string(pages_));
  for (const char* arrow : {"left", "right"}) {
    Button& button = node().at(arrow).as<Button>();
    if ((button.state() == Button::disabled) != (pages_ == 1)) button.allow(pages_ > 1);
  }
}

void Pager::click(Node& target) {
  if (target.name != "left" && target.name != "right") return;
  page_ = (page_ - 1 + (target.name == "left" ? pages_ - 1 : 1)) % pages_ + 1;
  offer(pages_);
}
