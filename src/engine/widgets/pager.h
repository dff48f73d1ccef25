#pragma once
#include "engine/node.h"

// Turns pages, from the last one back to the first. The screen's own `click` comes after it and shows what is there.
class Pager : public Component {
 public:
  int page() const { return page_; }
  // There are so many now.
  void offer(int pages);

 private:
  void start() override { offer(pages_); }
  void click(Node& target) override;
  int page_ = 1, pages_ = 1;
};
