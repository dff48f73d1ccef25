#include "engine/pictures.h"

#include <SDL_image.h>
#include <cairo.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <functional>
#include <future>
#include <map>
#include <thread>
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
      {0x06310000, "image/cards"},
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

static std::filesystem::path file_in_media(const std::string& name) {
  return data_folder().parent_path() / "media" / (name + ".png");
}

// So many frames have pictures of their own, in a folder of the number's name: 0.png, 1.png ...
static int frames_in_folder(std::uint32_t id) {
  static std::unordered_map<std::uint32_t, int> known;
  const auto [at, is_new] = known.try_emplace(id);
  if (is_new)
    while (std::filesystem::exists(file_in_media(media_path(id) + '/' + std::to_string(at->second)))) ++at->second;
  return at->second;
}

static PicturePtr load(const std::filesystem::path& file) {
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

// Number, width and height in pixels, frame, and the canvas's scale: a small thing on a large canvas has broader lines
// than a large one on a small canvas.
using Key = std::tuple<std::uint32_t, int, int, int, double>;

struct Kept {
  PicturePtr picture;  // none: there is no such file
  unsigned seen;       // in which frame
};
static std::map<Key, Kept> all;
static std::size_t pixels = 0;
static unsigned this_frame = 0;

static bool is_kept(const Key& key) { return all.contains(key); }

static PicturePtr keep(const Key& key, PicturePtr picture) {
  if (picture) pixels += picture->pixels.size();
  return all.insert_or_assign(key, Kept{picture, this_frame}).first->second.picture;
}

template <typename Make>
static PicturePtr kept(const Key& key, Make make) {
  const auto at = all.find(key);
  if (at == all.end()) return keep(key, make());
  at->second.seen = this_frame;
  return at->second.picture;
}

static PicturePtr file_of(std::uint32_t id, int frame = 0) {
  const int frames = frames_in_folder(id), one = std::clamp(frame, 0, std::max(frames - 1, 0));
  const std::string name = media_path(id) + (frames ? '/' + std::to_string(one) : "");
  return kept({id, 0, 0, one, 0}, [&] { return load(file_in_media(name)); });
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
  if (width <= 0 || height <= 0 || width > 4096 || height > 4096) return {};
  return {int(std::lround(width * scale)), int(std::lround(height * scale))};
}

// ---- Painting

static Key key_of(const Asked& asked, double scale) {
  const double around = asked.width > 0 && asked.height > 0 ? 2 * picture_margin(asked.id) : 0;
  const auto [width, height] = in_pixels(asked.width + around, asked.height + around, scale);
  return {asked.id, width, height, asked.frame, scale};
}
static PictureSize size_in(const Key& key) { return {std::get<1>(key), std::get<2>(key)}; }

struct Painting {
  Key key;
  std::function<void(Picture&)> paint;
  PicturePtr picture = {};
  PicturePtr done() const {
    const auto made = std::make_shared<Picture>(size_in(key).width, size_in(key).height);
    paint(*made);
    made->note_opacity();
    return made;
  }
};

// Those that are painted ahead. It is made after the painter, so at the end it waits for them while he is still there.
static std::map<Key, std::future<PicturePtr>>& coming() {
  static std::map<Key, std::future<PicturePtr>> all_coming;
  return all_coming;
}

static bool must_be_painted(const Key& key) {
  return size_in(key).width > 0 && size_in(key).height > 0 && !is_kept(key) && !coming().contains(key) &&
         !file_of(std::get<0>(key)) && painter.paint;
}

static double last_scale = 0;

void paint_ahead(const Asked& asked) {
  constexpr std::size_t at_once = 3;
  const Key key = key_of(asked, last_scale);
  if (last_scale == 0 || coming().size() >= at_once || !must_be_painted(key)) return;
  coming()[key] = std::async(std::launch::async, [painting = Painting{key, painter.paint(asked)}] {  //
    return painting.done();
  });
}

void paint_together(const std::vector<Asked>& wanted, double scale) {
  std::vector<Painting> paintings;
  for (const Asked& asked : wanted)
    if (const Key key = key_of(asked, scale);
        must_be_painted(key) && std::ranges::find(paintings, key, &Painting::key) == paintings.end())
      paintings.push_back({key, painter.paint(asked)});
  // The largest first, so that all hands end together.
  std::ranges::sort(paintings, std::greater(),
                    [](const Painting& p) { return size_in(p.key).width * size_in(p.key).height; });
  std::atomic<std::size_t> next = 0;
  const auto work = [&] {
    for (std::size_t i; (i = next++) < paintings.size();) paintings[i].picture = paintings[i].done();
  };
  {
    std::vector<std::future<void>> hands;
    while (hands.size() + 1 < std::min<std::size_t>(paintings.size(), std::thread::hardware_concurrency()))
      hands.push_back(std::async(std::launch::async, work));
    work();
  }
  for (Painting& painting : paintings) keep(painting.key, std::move(painting.picture));
}

PicturePtr picture(const Asked& asked, double scale) {
  last_scale = scale;
  const Key key = key_of(asked, scale);
  if (size_in(key).width <= 0 || size_in(key).height <= 0) return nullptr;
  return kept(key, [&]() -> PicturePtr {
    if (const PicturePtr file = file_of(asked.id, asked.frame)) return scaled(file, size_in(key));
    if (!painter.paint) return nullptr;
    if (auto soon = coming().extract(key)) return soon.mapped().get();
    return Painting{key, painter.paint(asked)}.done();
  });
}

PicturePtr panel_picture(const Asked& asked, double scale) {
  const auto [across, down] = in_pixels(asked.width, asked.height, scale);
  const PicturePtr file = file_of(asked.id),
                   whole = file ? picture({asked.id, double(file->width), double(file->height)}, scale) : nullptr;
  if (!whole || across <= 0 || down <= 0 || across > 2 * whole->width || down > 2 * whole->height)
    return picture(asked, scale);
  return kept({asked.id, across, down, -1, scale}, [&, across = across, down = down] {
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

// ---- Forgetting

static bool is_done(const std::future<PicturePtr>& soon) {
  return soon.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

void forget_pictures() {
  constexpr double views = 6;  // as many pixels as these have: 50 MB at 1920×1080
  const auto most = std::size_t(views * view_width * view_height * last_scale * last_scale);
  for (auto at = coming().begin(); at != coming().end();) {
    if (is_done(at->second)) keep(at->first, at->second.get()), at = coming().erase(at);
    else ++at;
  }
  if (pixels > most) {
    std::vector<std::map<Key, Kept>::iterator> by_age;
    for (auto at = all.begin(); at != all.end(); ++at)
      if (at->second.picture) by_age.push_back(at);
    const auto seen = [](const auto& at) { return at->second.seen; };
    std::ranges::sort(by_age, {}, seen);
    for (const auto& at : by_age) {
      if (pixels <= most || seen(at) == this_frame) break;
      pixels -= at->second.picture->pixels.size();
      all.erase(at);
    }
  }
  ++this_frame;
}

FrameList frame_list(std::uint32_t id) {
  FrameList list = painter.frames ? painter.frames(id) : FrameList{};
  if (const int frames = frames_in_folder(id)) list.frames = frames;
  return list;
}
