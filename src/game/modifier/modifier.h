#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/codes.h"

// Whoever has found the words for it may change the world while it runs.

// What the player has typed. A name wins over a number.
struct Typed {
  std::string text;
  std::optional<int> number;  // rounded down; an empty field is 0
  // The number of the record that is meant, from 1 on; 0 for none.
  int record_in(const char* table, Field name) const;
};

// Asked in the box. The answer is false when the box stays open: it has said why, or asks for more.
struct Question {
  std::string hint;
  std::function<bool(const Typed&)> answer;
};

// Something that can be changed, with what it is now.
struct Row {
  std::string label;
  std::function<std::string()> now;
  Question question;
};
std::vector<Row> rows_of_hero();
std::vector<Row> rows_of(Person);
std::vector<Row> rows_of_calendar();

// What is asked for without a sheet of rows. Two of them go on to ask how much.
using Ask = std::function<void(Question)>;
Question what_to_give(const Ask&);
Question what_to_teach(const Ask&);
Question who_comes_along();
std::string records_in(const char* table);
