// Default pictures: what a number looks like until an artist puts a file into media/.
#include <fontconfig/fontconfig.h>
#include <malloc.h>

#include <mutex>
#include <stdexcept>
#include <unordered_map>

#include "engine/files.h"
#include "engine/node.h"
#include "game/media/media.h"
#include "game/media/pictures.h"
#include "runtime/log.h"

static std::unordered_map<std::uint32_t, const Painted*>& by_digits() {
  static std::unordered_map<std::uint32_t, const Painted*> all;
  return all;
}

Painted::Painted(std::uint32_t digits, PictureSize size, Paint paint, double around)
    : Painted(digits, size, FrameList(), paint) {
  margin = around;
}
Painted::Painted(std::uint32_t digits, PictureSize size, Frame looked_up, Paint paint)
    : Painted(digits, size, FrameList(), paint) {
  frame = looked_up;
}
Painted::Painted(std::uint32_t digits, PictureSize size, FrameList frames, Paint paint)
    : size(size), paint(paint), frames(frames) {
  if (!by_digits().emplace(digits, this).second) throw std::logic_error("two pictures have one number");
}

static const Painted& painted_as(std::uint32_t id) {
  for (const int fewer : {0, 8, 12, 16})
    if (const auto at = by_digits().find(id >> fewer); at != by_digits().end()) return *at->second;
  return *by_digits().at(0x5616);
}

void paint_anew(Node& node, std::function<void(atelier::Brush&)> paint) {
  node.paints = [&node, paint = std::move(paint)](Picture& picture) {
    const atelier::Paper paper(picture.width, picture.height, picture.pixels.data());
    const double scale = picture.width / node.width();
    cairo_scale(paper.cr, scale, scale);
    cairo_translate(paper.cr, node.width() / 2 - node.x(), node.height() / 2 + node.y());
    atelier::Brush brush(paper.cr);
    paint(brush);
  };
}

static std::vector<AnyArtTable*>& art_tables() {
  static std::vector<AnyArtTable*> all;
  return all;
}
AnyArtTable::AnyArtTable(const char* name) : name_(name) { art_tables().push_back(this); }
std::string AnyArtTable::file() const { return data_folder() / "art" / name_; }
void AnyArtTable::note_missing(unsigned number) const {
  static std::mutex one_by_one;
  const std::scoped_lock lock(one_by_one);
  if (missing_.insert(number).second)
    log_row(Level::error, std::string(name_) + " has no row " + std::to_string(number));
}

// The painters ask for their font by its name. Only these files are looked through: to list all that a machine has
// takes longer than the title may.
struct Letters {
  Letters() {
    FcConfig* fonts = FcConfigCreate();
    FcConfigSetCurrent(fonts);
    FcConfigDestroy(fonts);  // it is kept by being the current one
    int found = 0;
    for (const std::string weight : {"Regular", "Bold", "Medium"}) {  // newer packages have no bold one
      const std::string file = "/usr/share/fonts/truetype/lxgw-wenkai/LXGWWenKai-" + weight + ".ttf";
      found += FcConfigAppFontAddFile(nullptr, reinterpret_cast<const FcChar8*>(file.c_str()));
    }
    if (found < 2) log_row(Level::error, "The pictures have no letters: install fonts-lxgw-wenkai");
  }
  ~Letters() {
    cairo_debug_reset_static_data();
    FcFini();
  }
};

void set_painter() {
  static const Letters letters;
  mallopt(M_ARENA_MAX, 1);  // or each thread keeps the memory of what it painted for itself
  for (AnyArtTable* table : art_tables()) table->read();
  painter.size = [](std::uint32_t id) { return painted_as(id).size; };
  painter.margin = [](std::uint32_t id) { return painted_as(id).margin; };
  painter.frames = [](std::uint32_t id) { return painted_as(id).frames; };
  painter.paint = [](Asked asked) {
    const Painted& painted = painted_as(asked.id);
    if (painted.frame) asked.frame = painted.frame(asked);
    return [asked, &painted](Picture& picture) {
      atelier::Paper paper(picture.width, picture.height, picture.pixels.data());
      const double around = painted.margin;
      cairo_scale(paper.cr, picture.width / (asked.width + 2 * around), picture.height / (asked.height + 2 * around));
      cairo_translate(paper.cr, around, around);
      atelier::Brush brush(paper.cr, asked.id);
      painted.paint(brush, asked);
    };
  };
}
