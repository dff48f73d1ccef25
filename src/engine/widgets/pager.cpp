#include "engine/widgets/pager.h"

#include <algorithm>

#include "engine/widgets/button.h"

bool Pages::offer(int things) {
  things_ = things;
  all_ = (things + places_ - 1) / places_;
  const bool left = open_ > all_;
  open_ = std::clamp(open_, std::min(1, all_), all_);
  return left;
}

void Pages::turn(int by) {
  if (all_ == 0) return;
  open_ = way_ == round ? (open_ - 1 + by + all_) % all_ + 1 : std::clamp(open_ + by, 1, all_);
}

int Pages::filled() const { return open_ == 0 ? 0 : std::min(places_, things_ - (open_ - 1) * places_); }

void Pages::show(Node& back, Node& number, Node& on) const {
  number.say(std::to_string(std::max(1, open_)));
  back.as<Button>().allow(all_ > 1 && (way_ == round || open_ > 1));
  on.as<Button>().allow(all_ > 1 && (way_ == round || open_ < all_));
}
