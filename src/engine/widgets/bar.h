#pragma once
#include "engine/node.h"

// What is left of something, with its numbers if somebody says them.
class Bar : public Component {
 public:
  void show(double now, double most, const std::string& says = "");
  int percent() const override { return percent_; }
  void fill_to(int percent) override;

 private:
  bool set(std::string_view name, const std::string& value) override;
  int percent_ = 0;
};
