#include "engine/pictures.h"

#include <SDL_image.h>
#include <cairo.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <future>
#include <map>
#include <tuple>
#include <unordered_map>
#include <utility>

#include "engine/files.h"

// The folders of media/ by the digits that name them.
static std::unordered_map<std::uint32_t, std::string> media_folders() {
  std::unordered_map<std::uint32_t, std::string> folders{
      {0x02000000, "fonts"},
      {0x03000000, "framelist"},
      {0x03010000, "framelist/effect"},
      {0x03020000, "framelist/hunting"},
      {0x03030000, "framelist/body"},
      {0x03060000, "framelist/enemy"},
      {0x03070000, "framelist/friendly"},
      {0x04000000, "particle"},
      {0x05000000, "spine"},
      {0x06000000, "image"},
      {0x06010000, "image/2"},
      {0x06020000, "image/1"},
      {0x06030000, "image/03"},
      {0x06040000, "image/title"},
      {0x06050000, "image/bjmap"},
      {0x06060000, "image/worldmap"},
      {0x06070000, "image/dump"},
      {0x06080000, "image/head"},
      {0x06090000, "image/standmap"},
      {0x060a0000, "image/list"},
      {0x060b0000, "image/eventmap"},
      {0x060c0000, "image/skillmap"},
      {0x060d0000, "image/frame"},
      {0x060e0000, "image/item"},
      {0x060f0000, "image/10"},
      {0x06100000, "image/samllgame"},
      {0x06110000, "image/frameshunting"},
      {0x06120000, "image/bodyframe"},
      {0x06130000, "image/body"},
      {0x06160000, "image/UI"},
      {0x06180000, "image/skill"},
      {0x06190000, "image/framelist"},
      {0x06300000, "image/parts"},
      {0x06ff0000, "image/editor"},
      {0x08000000, "shader"},
      {0x09000000, "audio"},
      {0x09010000, "audio/01"},
      {0x09020000, "audio/02"},
      {0x0a000000, "video"},
  };
  // Some people have folders of their own, a few with two more in them.
  std::uint32_t next = 0x02010000;
  const auto add = [&](const std::string& folder) { folders[next] = folder, next += 0x10000; };
  add("fonts/role");
  for (const int person :
       {1,   10,  100, 102, 104, 105, 106, 107, 108, 109, 111, 112, 115, 116, 12, 123, 126, 128, 13,  137, 138, 14, 140,
        143, 145, 146, 147, 148, 149, 15,  150, 151, 152, 153, 154, 158, 159, 16, 160, 164, 165, 166, 167, 169, 17}) {
    const std::string folder = "fonts/role/" + std::to_string(person);
    add(folder);
    constexpr std::array with_two{1, 10, 12, 13, 14, 143, 15, 16};
    if (std::find(with_two.begin(), with_two.end(), person) == with_two.end()) continue;
    add(folder + "/1");
    add(folder + "/2");
  }
  return folders;
}

std::string media_path(std::uint32_t id) {
  static const auto folders = media_folders();
  const auto hex = [](std::uint32_t number, int digits) {
    std::array<char, 12> text{};
    std::snprintf(text.data(), text.size(), "/%0*x", digits, number);
    return std::string(text.data());
  };
  const std::string file = hex(id & 0xffff, 4);
  if (const auto folder = folders.find(id & 0x0fff0000); folder != folders.end()) return folder->second + file;
  const auto top = folders.find(id & 0x0f000000);
  return (top != folders.end() ? top->second : "other") + hex(id >> 16 & 0xff, 2) + file;
}

static std::string picture_file(std::uint32_t id) {
  return (data_folder().parent_path() / "media" / (media_path(id) + ".png")).string();
}

static PicturePtr load(const std::string& file) {
  SDL_Surface* loaded = IMG_Load(file.c_str());
  if (!loaded) return nullptr;
  SDL_Surface* surface = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_ARGB8888, 0);
  SDL_FreeSurface(loaded);
  if (!surface) return nullptr;
  auto made = std::make_shared<Picture>(surface->w, surface->h);
  for (int y = 0; y < surface->h; ++y) {
    const auto* row =
        reinterpret_cast<const std::uint32_t*>(static_cast<const std::uint8_t*>(surface->pixels) + y * surface->pitch);
    for (int x = 0; x < surface->w; ++x) {
      const std::uint32_t p = row[x], alpha = p >> 24;
      made->pixels[std::size_t(y * surface->w + x)] = alpha << 24 | (p >> 16 & 255) * alpha / 255 << 16 |
                                                      (p >> 8 & 255) * alpha / 255 << 8 | (p & 255) * alpha / 255;
    }
  }
  SDL_FreeSurface(surface);
  made->note_opacity();
  return made;
}

using Key = std::tuple<std::uint32_t, int, int, int>;  // number, width and height in pixels, frame

// Made once, until there are too many: then those go that nobody has asked for since the last time there were.
template <typename Make>
static PicturePtr kept(const Key& key, Make make) {
  constexpr std::size_t most = 40'000'000;  // pixels, 160 MB
  static std::map<Key, PicturePtr> recent, older;
  static std::size_t pixels = 0;
  if (const auto at = recent.find(key); at != recent.end()) return at->second;
  const auto at = older.find(key);
  const PicturePtr picture = at != older.end() ? at->second : make();
  if (pixels > most) older = std::exchange(recent, {}), pixels = 0;
  if (picture) pixels += picture->pixels.size();
  return recent[key] = picture;
}

static PicturePtr file_of(std::uint32_t id) {
  return kept({id, 0, 0, 0}, [&] { return load(picture_file(id)); });
}

static cairo_surface_t* surface_of(const Picture& picture) {
  auto* bytes = reinterpret_cast<unsigned char*>(const_cast<std::uint32_t*>(picture.pixels.data()));
  return cairo_image_surface_create_for_data(bytes, CAIRO_FORMAT_ARGB32, picture.width, picture.height,
                                             picture.width * 4);
}

static PicturePtr scaled(const PicturePtr& from, PictureSize size) {
  if (from->width == size.width && from->height == size.height) return from;
  auto made = std::make_shared<Picture>(size.width, size.height);
  cairo_surface_t *source = surface_of(*from), *target = surface_of(*made);
  cairo_t* cr = cairo_create(target);
  cairo_scale(cr, double(size.width) / from->width, double(size.height) / from->height);
  cairo_set_source_surface(cr, source, 0, 0);
  cairo_pattern_set_extend(cairo_get_source(cr), CAIRO_EXTEND_PAD);
  cairo_paint(cr);
  cairo_destroy(cr);
  cairo_surface_destroy(target);
  cairo_surface_destroy(source);
  made->note_opacity();
  return made;
}

PictureSize picture_size(std::uint32_t id) {
  if (const PicturePtr file = file_of(id)) return {file->width, file->height};
  return painter.size ? painter.size(id) : PictureSize{100, 100};
}

double picture_margin(std::uint32_t id) { return painter.margin && !file_of(id) ? painter.margin(id) : 0; }

static PictureSize in_pixels(double width, double height, double scale) {
  if (width > 4096 || height > 4096) return {};
  return {int(std::lround(width * scale)), int(std::lround(height * scale))};
}

static PicturePtr paint(std::uint32_t id, PictureSize size, double width, double height, int frame) {
  auto painted = std::make_shared<Picture>(size.width, size.height);
  painter.paint(*painted, id, width, height, frame);
  painted->note_opacity();
  return painted;
}

static std::map<Key, std::future<PicturePtr>> coming;

void paint_ahead(std::uint32_t id, double width, double height, double scale) {
  const double around = 2 * picture_margin(id);
  const PictureSize size = in_pixels(width + around, height + around, scale);
  if (file_of(id) || !painter.paint) return;
  auto& soon = coming[{id, size.width, size.height, 0}];
  if (!soon.valid()) soon = std::async(std::launch::async, paint, id, size, width, height, 0);
}

PicturePtr picture(std::uint32_t id, double width, double height, double scale, int frame) {
  if (width <= 0 || height <= 0) return nullptr;
  const double around = 2 * picture_margin(id);
  const PictureSize size = in_pixels(width + around, height + around, scale);
  if (size.width <= 0 || size.height <= 0) return nullptr;
  return kept({id, size.width, size.height, frame}, [&]() -> PicturePtr {
    if (const PicturePtr file = file_of(id)) return scaled(file, size);
    if (!painter.paint) return nullptr;
    if (auto soon = coming.extract({id, size.width, size.height, frame})) return soon.mapped().get();
    return paint(id, size, width, height, frame);
  });
}

PicturePtr panel_picture(std::uint32_t id, double width, double height, double scale) {
  const auto [across, down] = in_pixels(width, height, scale);
  const PicturePtr file = file_of(id), whole = file ? picture(id, file->width, file->height, scale) : nullptr;
  if (!whole || across <= 0 || down <= 0 || across > 2 * whole->width || down > 2 * whole->height)
    return picture(id, width, height, scale);
  return kept({id, across, down, -1}, [&] {
    auto panel = std::make_shared<Picture>(across, down);
    for (int y = 0; y < down; ++y)
      for (int x = 0; x < across; ++x) {
        const int from_x = x < across / 2 ? x : x - across + whole->width;
        const int from_y = y < down / 2 ? y : y - down + whole->height;
        panel->pixels[std::size_t(y * across + x)] = whole->pixels[std::size_t(from_y * whole->width + from_x)];
      }
    panel->note_opacity();
    return panel;
  });
}

FrameList frame_list(std::uint32_t id) { return painter.frames ? painter.frames(id) : FrameList{}; }
