#pragma once
// The tables of pictures: a head that names the columns, then one thing a line. Tabs part the cells, "-" is an empty
// one. What can't be understood is told with its place: "people.tsv:12: eyes: there is no 'almnd', but almond, phoenix,
// ...".
#include <iosfwd>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace atelier {

// The row of a table, or of any list of things that have a `word`.
template <class Table>
const auto& called(std::string_view word, const Table& table) {
  for (const auto& row : table)
    if (word == row.word) return row;
  std::string words;
  for (const auto& row : table) words += (words.empty() ? "" : ", ") + std::string(row.word);
  throw std::invalid_argument("there is no '" + std::string(word) + "', but " + words);
}

class Row {
 public:
  struct Head {
    std::string file;
    std::vector<std::string> columns;
  };
  Row(std::shared_ptr<const Head>, int line, std::vector<std::string> cells);

  // A cell by the name of its column; "" when it is empty.
  const std::string& operator[](std::string_view column) const;
  int whole(std::string_view column) const;
  double number(std::string_view column) const;
  // Words parted by commas.
  std::vector<std::string> list(std::string_view column) const;

  // What a function makes of the cell; when it throws std::invalid_argument, the place is added.
  template <class Read>
  decltype(auto) read(std::string_view column, Read read) const {
    try {
      return read((*this)[column]);
    } catch (const std::invalid_argument& error) { wrong(column, error.what()); }
  }
  // The row of another list that bears the cell's word.
  template <class Table>
  const auto& one_of(std::string_view column, const Table& table) const {
    return read(
        column, [&](const std::string& word) -> const auto& { return called(word, table); });
  }
  // Throws std::runtime_error with the place.
  [[noreturn]] void wrong(std::string_view column, std::string_view what) const;

 private:
  std::shared_ptr<const Head> head_;
  int line_;
  std::vector<std::string> cells_;
};

std::vector<Row> read_table(const std::string& file);
std::vector<Row> read_table(std::istream&, const std::string& name);

// "a, b" becomes "a" and "b".
std::vector<std::string> split(std::string_view text, char by);

}  // namespace atelier
