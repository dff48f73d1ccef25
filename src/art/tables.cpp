#include "art/tables.h"

#include <algorithm>
#include <charconv>
#include <fstream>

namespace atelier {

namespace {

template <class Number>
Number parsed(const std::string& text) {
  Number n{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), n);
  if (error != std::errc() || end != text.data() + text.size())
    throw std::invalid_argument("'" + text + "' is no number");
  return n;
}

std::string trimmed(std::string_view text) {
  const auto first = text.find_first_not_of(' ');
  return first == text.npos ? "" : std::string(text.substr(first, text.find_last_not_of(' ') - first + 1));
}

}  // namespace

Row::Row(std::shared_ptr<const Head> head, int line, std::vector<std::string> cells)
    : head_(std::move(head)), line_(line), cells_(std::move(cells)) {
  if (cells_.size() != head_->columns.size())
    wrong("", std::to_string(cells_.size()) + " cells for " + std::to_string(head_->columns.size()) + " columns");
}

const std::string& Row::operator[](std::string_view column) const {
  const auto found = std::find(head_->columns.begin(), head_->columns.end(), column);
  if (found == head_->columns.end()) wrong(column, "there is no such column");
  return cells_[std::size_t(found - head_->columns.begin())];
}

int Row::whole(std::string_view column) const { return read(column, parsed<int>); }

double Row::number(std::string_view column) const { return read(column, parsed<double>); }

std::vector<std::string> Row::list(std::string_view column) const {
  const std::string& cell = (*this)[column];
  return cell.empty() ? std::vector<std::string>{} : split(cell, ',');
}

void Row::wrong(std::string_view column, std::string_view what) const {
  throw std::runtime_error(head_->file + ":" + std::to_string(line_) + ": " + std::string(column) +
                           (column.empty() ? "" : ": ") + std::string(what));
}

std::vector<std::string> split(std::string_view text, char by) {
  std::vector<std::string> parts;
  for (std::size_t from = 0, to = 0; to != text.npos; from = to + 1) {
    to = text.find(by, from);
    parts.push_back(trimmed(text.substr(from, to == text.npos ? to : to - from)));
  }
  return parts;
}

std::vector<Row> read_table(std::istream& in, const std::string& name) {
  std::string text;
  std::getline(in, text);
  const auto head = std::make_shared<const Row::Head>(Row::Head{name, split(text, '\t')});
  std::vector<Row> rows;
  for (int line = 2; std::getline(in, text); ++line) {
    std::vector<std::string> cells = split(text, '\t');
    std::replace(cells.begin(), cells.end(), std::string("-"), std::string());
    rows.emplace_back(head, line, std::move(cells));
  }
  return rows;
}

std::vector<Row> read_table(const std::string& file) {
  std::ifstream in(file);
  if (!in) throw std::runtime_error(file + ": can't be read");
  return read_table(in, file);
}

}  // namespace atelier
