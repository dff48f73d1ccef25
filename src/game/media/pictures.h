#pragma once
// What stands under a number that has no file in media/: the painters of src/art paint it, from the words of data/art.
#include <algorithm>
#include <functional>
#include <set>
#include <vector>

#include "art/brush.h"
#include "engine/pictures.h"

class Node;

// A picture, or all whose numbers begin with these digits; the longest that fit are taken.
//   const Painted pond(0x5610000f, {640, 480}, [](atelier::Brush& b, const Asked& asked) { ... });
struct Painted {
  // Painters work in any thread, so they read no records. What they need of them is looked up before, as the frame.
  using Paint = void (*)(atelier::Brush&, const Asked&);
  using Frame = int (*)(const Asked&);
  // Its shadow and its frame may reach so far beyond it.
  Painted(std::uint32_t digits, PictureSize, Paint, double margin = 0);
  Painted(std::uint32_t digits, PictureSize, Frame, Paint);
  Painted(std::uint32_t digits, PictureSize, FrameList, Paint);
  PictureSize size;
  Paint paint;
  FrameList frames;
  double margin = 0;
  Frame frame = nullptr;
};

// What moves too much for a picture is painted anew for each frame, counted from the middle of what the node lies on.
void paint_anew(Node&, std::function<void(atelier::Brush&)>);

// A table of data/art. All are read at the game's start, which a misspelt word stops there.
class AnyArtTable {
 public:
  explicit AnyArtTable(const char* name);
  virtual void read() = 0;

 protected:
  ~AnyArtTable() = default;
  std::string file() const;
  void note_missing(unsigned number) const;
  const char* name_;

 private:
  mutable std::set<unsigned> missing_;
};
template <class Row>
class ArtTable final : public AnyArtTable {
 public:
  ArtTable(const char* name, std::vector<Row> (*reader)(const std::string&)) : AnyArtTable(name), reader_(reader) {}
  // Once: when a game begins anew, somebody may still be painting with them.
  void read() override {
    if (rows_.empty()) rows_ = reader_(file());
  }
  // The first one for a number without a row, with a word in the log.
  const Row& operator[](unsigned number) const {
    static const Row nothing{};
    if (rows_.empty()) return nothing;  // nobody paints
    const auto row = std::ranges::find(rows_, int(number), &Row::number);
    if (row != rows_.end()) return *row;
    note_missing(number);
    return rows_.front();
  }

 private:
  std::vector<Row> (*reader_)(const std::string&);
  std::vector<Row> rows_;
};
