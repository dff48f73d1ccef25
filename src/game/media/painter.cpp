// Default pictures: what a number looks like until an artist puts a file into media/. This turns numbers and records
// into the words of the painters in src/art.
#include <fontconfig/fontconfig.h>

#include <stdexcept>
#include <unordered_map>

#include "art/moments/moments.h"
#include "art/parts/parts.h"
#include "art/people/people.h"
#include "art/places/places.h"
#include "art/things/things.h"
#include "engine/files.h"
#include "game/media/brush.h"
#include "game/media/media.h"
#include "names/fields.h"
#include "runtime/log.h"
#include "runtime/record.h"

namespace {

namespace parts = atelier::parts;
using parts::Box;

// Everything that has a row, read once: a misspelt word stops the game at its start.
struct Gallery {
  static std::string table(const char* name) { return data_folder() / "art" / name; }
  static std::vector<atelier::things::Thing> of(std::string_view kind) {
    std::vector<atelier::things::Thing> things = atelier::things::read_things(table("things.tsv"));
    std::erase_if(things, [&](const auto& thing) { return thing.table != kind; });
    return things;
  }

  std::vector<atelier::people::Person> people = atelier::people::read_people(table("people.tsv")),
                                       heroes = atelier::people::read_people(table("heroes.tsv"));
  std::vector<atelier::places::Place> places = atelier::places::read_places(table("places.tsv"));
  std::vector<atelier::moments::Moment> moments = atelier::moments::read_moments(table("moments.tsv"));
  std::vector<atelier::things::Thing> items = of("item"), equipment = of("equip");
  std::vector<atelier::things::Art> arts = atelier::things::read_arts(table("arts.tsv"));
};
const Gallery& gallery() {
  static const Gallery all;
  return all;
}

// The painters ask for their font by its name. Only these files are looked through: to list all that a machine has
// takes longer than the title may.
struct Letters {
  Letters() {
    FcConfig* fonts = FcConfigCreate();
    FcConfigSetCurrent(fonts);
    FcConfigDestroy(fonts);  // it is kept by being the current one
    for (const char* file : {"/usr/share/fonts/truetype/lxgw-wenkai/LXGWWenKai-Regular.ttf",
                             "/usr/share/fonts/truetype/lxgw-wenkai/LXGWWenKai-Bold.ttf"})
      if (!FcConfigAppFontAddFile(nullptr, reinterpret_cast<const FcChar8*>(file)))
        log_row(Level::error, "The pictures have no letters: install fonts-lxgw-wenkai");
  }
  ~Letters() {
    cairo_debug_reset_static_data();
    FcFini();
  }
};

template <class Row>
const Row& numbered(const std::vector<Row>& rows, unsigned number) {
  const auto row = std::find_if(rows.begin(), rows.end(), [&](const Row& r) { return unsigned(r.number) == number; });
  return row != rows.end() ? *row : rows.front();
}

// The painters have units of their own: so many pixels each.
atelier::Brush hand(const Brush& brush, double scale = 1) {
  cairo_scale(brush.cr, scale, scale);
  return atelier::Brush(brush.cr, brush.id);
}

// 0x5605000a is place 10, 0x5615000a place 1010.
void place(Brush& brush, double w, double h) {
  const unsigned number = (brush.id & 0xffff) + (brush.id >> 16 == 0x5615 ? 1000 : 0);
  atelier::Brush b = hand(brush, h / 480);
  atelier::places::paint(b, numbered(gallery().places, number), atelier::places::For::map, w * 480 / h);
}

// Behind the title a young hero waits for his first morning.
void title(Brush& brush, double, double h) {
  atelier::Brush b = hand(brush, h / 480);
  atelier::moments::paint(b, gallery().moments.front(), gallery().heroes.front().looks);
}

// 0x56080001 is person 1, 0x56081001 the first young man, 0x56082001 the first young woman.
const atelier::people::Looks& looks(std::uint32_t id) {
  const unsigned number = id & 0xfff, kind = id >> 12 & 15;
  return kind == 1 || kind == 2 ? numbered(gallery().heroes, number + (kind - 1) * 16).looks
                                : numbered(gallery().people, number).looks;
}

void portrait(Brush& brush, double w, double h) {
  atelier::Brush b = hand(brush);
  parts::portrait(b, {w / 2, h / 2, w - 8, h - 8}, [&](atelier::Brush& inside) {
    inside.placed({4 - w / 2, 4 - h / 2}, (w - 8) / 100,
                  [&] { atelier::people::portrait(inside, looks(brush.id), 100 * (h - 8) / (w - 8)); });
  });
}

// On the map: 0x56063001 is person 1.
void medal(Brush& brush, double w, double h) {
  atelier::Brush b = hand(brush);
  parts::medal(b, {w / 2, h / 2, w - 8, h - 8}, [&](atelier::Brush& inside) {
    inside.placed({4 - w / 2, 4 - h / 2}, (w - 8) / 100,
                  [&] { atelier::people::portrait(inside, numbered(gallery().people, brush.id & 0xfff).looks); });
  });
}

int grade(std::uint32_t table, std::uint32_t id) { return int(Rec{table | (id & 0xffff)}[F::品级].number_or(0)); }

// The frame's colour is the record's grade: 0x560e0001 shows item 1.
void item(Brush& brush, double w, double) {
  atelier::Brush b = hand(brush, w / 100);
  atelier::things::paint(b, numbered(gallery().items, brush.id & 0xffff), grade(0x100b0000, brush.id));
}
// A piece's quality is its own: frame n of its picture is quality n.
void equipment(Brush& brush, double w, double) {
  atelier::Brush b = hand(brush, w / 100);
  atelier::things::paint(b, numbered(gallery().equipment, brush.id & 0xffff), brush.frame + 1);
}

void martial_art(Brush& brush, double w, double) {
  atelier::Brush b = hand(brush, w / 100);
  atelier::things::paint(b, numbered(gallery().arts, brush.id & 0xffff), grade(0x10050000, brush.id));
}

// What lies around a part of a screen, its shadow above all, lies within the picture too.
template <void (*paint)(atelier::Brush&, const Box&), int margin>
void part(Brush& brush, double w, double h) {
  atelier::Brush b = hand(brush);
  const double around = std::min({double(margin), w / 12, h / 12});
  paint(b, {w / 2, h / 2, w - 2 * around, h - 2 * around});
}
constexpr auto sheet = part<parts::sheet, 8>, painted_sheet = part<parts::painted_sheet, 8>,
               slate = part<parts::slate, 6>;
void entry(Brush& brush, double w, double h) {
  atelier::Brush b = hand(brush);
  parts::slot(b, {w / 2, h / 2, w, h});
}
// Its frames are the states of a button.
void board(Brush& brush, double w, double h) {
  using enum parts::Is;
  constexpr parts::Is states[] = {usual, hovered, pressed, chosen, off};
  atelier::Brush b = hand(brush);
  parts::board(b, {w / 2, h / 2 - 1, w - 2, h - 4}, "", 16, states[brush.frame]);
}

// Click to go on. It blinks.
constexpr FrameList blinking{2, 450};
void marker(Brush& brush, double w, double h) {
  cairo_move_to(brush.cr, w * 0.1, h * 0.2);
  cairo_line_to(brush.cr, w * 0.9, h * 0.2);
  cairo_line_to(brush.cr, w * 0.5, h * 0.9);
  cairo_close_path(brush.cr);
  brush.colour(red, brush.frame == 0 ? 1 : 0.25);
  cairo_fill(brush.cr);
}

// A stroke of ink on which white letters stand, whatever lies below.
void ink_stroke(Brush& brush, double w, double) {
  brush.shade(cairo_pattern_create_linear(0, 0, w, 0),
              {{0, ink, 0}, {0.11, ink, 0.85}, {0.89, ink, 0.85}, {1, ink, 0}});
}

// Behind the names on a map.
void plate(Brush& brush, double w, double h) {
  brush.sheet(0, 0, w, h, h / 3);
  brush.colour(ink, 0.8);
  cairo_fill(brush.cr);
}

// How fond somebody is of the hero.
void heart(Brush& brush, double w, double h) {
  cairo_move_to(brush.cr, w / 2, h * 0.95);
  cairo_curve_to(brush.cr, -w * 0.3, h * 0.4, w * 0.2, -h * 0.25, w / 2, h * 0.3);
  cairo_curve_to(brush.cr, w * 0.8, -h * 0.25, w * 1.3, h * 0.4, w / 2, h * 0.95);
  brush.colour(red, 0.9);
  cairo_fill(brush.cr);
}

// What is left of life, inner strength and rage.
template <std::uint32_t rgb>
void bar(Brush& brush, double w, double h) {
  brush.sheet(0, 0, w, h, std::min(w, h) / 2);
  brush.colour(rgb, 0.9);
  cairo_fill(brush.cr);
}

// The kinds of pictures by their folder, or by more digits of the number: how large, and how painted.
struct Kind {
  std::uint32_t digits;
  PictureSize size;
  void (*paint)(Brush&, double w, double h);
};
const Kind kinds[] = {
    {0x56050029, {640, 480}, place},
    {0x56061, {48, 40}, place_sign},
    {0x56062, {86, 34}, board},
    {0x56063, {56, 56}, medal},
    {0x560b0016, {64, 64}, story_mark},
    {0x56060004, {22, 24}, padlock},
    {0x5616008b, {420, 34}, ink_stroke},
    {0x560a0014, {60, 18}, plate},
    {0x560a0004, {86, 34}, board},
    {0x560a003b, {380, 170}, slate},
    {0x560a003e, {372, 26}, slate},
    {0x56160065, {300, 34}, slate},
    {0x5616008a, {16, 16}, heart},
    {0x560a0015, {111, 10}, bar<red>},
    {0x560a0016, {111, 10}, bar<0x3f6d86>},
    {0x560a0017, {111, 10}, bar<0xc58a3a>},
    {0x56160020, {640, 380}, painted_sheet},
    {0x56160043, {720, 420}, painted_sheet},
    {0x5616001d, {640, 380}, painted_sheet},
    {0x56160047, {640, 172}, sheet},
    {0x56160041, {720, 220}, sheet},
    {0x56160045, {400, 100}, sheet},
    {0x56160025, {640, 172}, sheet},
    {0x56160048, {400, 100}, sheet},
    {0x56160074, {400, 100}, sheet},
    {0x56160049, {196, 250}, entry},
    {0x56044004, {853, 480}, title},
    {0x5605, {853, 480}, place},
    {0x5615, {853, 480}, place},
    {0x560b, {430, 293}, place},
    {0x5608, {100, 100}, portrait},
    {0x5609, {160, 240}, portrait},
    {0x560e, {60, 60}, item},
    {0x560c, {60, 60}, martial_art},
    {0x560f, {60, 60}, equipment},
    {0x5606, {70, 60}, sheet},
    {0x5604, {124, 46}, board},
    {0x560a01, {46, 50}, board},
    {0x560a, {320, 160}, sheet},
    {0x5603, {200, 40}, entry},
    {0x5614, {200, 20}, sheet},
    {0x3301, {14, 14}, marker},
    {0x5616, {120, 40}, board},
};

std::unordered_map<std::uint32_t, const Painted*>& by_digits() {
  static std::unordered_map<std::uint32_t, const Painted*> all;
  return all;
}
const Painted* painted_as(std::uint32_t id) {
  for (const int fewer : {0, 12, 16})
    if (const auto at = by_digits().find(id >> fewer); at != by_digits().end()) return at->second;
  return nullptr;
}

// Some panels are larger than their folder's usual button.
const Kind& kind_of(std::uint32_t id) {
  for (const Kind& kind : kinds)
    if (kind.digits == id >> 16 || kind.digits == id >> 8 || kind.digits == id >> 12 || kind.digits == id) return kind;
  return kinds[std::size(kinds) - 1];
}

}  // namespace

Painted::Painted(std::uint32_t digits, PictureSize size, void (*paint)(Brush&, double, double), FrameList frames)
    : size(size), paint(paint), frames(frames) {
  if (!by_digits().emplace(digits, this).second) throw std::logic_error("two pictures have one number");
}

void set_painter() {
  static const Letters letters;
  gallery();
  painter.size = [](std::uint32_t id) {
    const Painted* own = painted_as(id);
    return own ? own->size : kind_of(id).size;
  };
  painter.frames = [](std::uint32_t id) {
    if (const Painted* own = painted_as(id)) return own->frames;
    return kind_of(id).paint == marker ? blinking : FrameList{};
  };
  painter.paint = [](Picture& picture, std::uint32_t id, double width, double height, int frame) {
    Brush brush(picture, id, frame);
    cairo_scale(brush.cr, picture.width / width, picture.height / height);
    const Painted* own = painted_as(id);
    (own ? own->paint : kind_of(id).paint)(brush, width, height);
  };
}
