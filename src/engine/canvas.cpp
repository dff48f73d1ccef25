#include "engine/canvas.h"

#include <SDL_image.h>

#include <algorithm>
#include <bit>
#include <cmath>
#include <utility>

void Picture::note_opacity() {
  opaque = std::all_of(pixels.begin(), pixels.end(), [](std::uint32_t p) { return p >> 24 == 0xff; });
}

Transform Transform::operator*(const Transform& t) const {
  return {a * t.a + c * t.b, b * t.a + d * t.b,     a * t.c + c * t.d,
          b * t.c + d * t.d, a * t.e + c * t.f + e, b * t.e + d * t.f + f};
}
Transform Transform::inverse() const {
  const double det = a * d - b * c;
  if (det == 0) return {0, 0, 0, 0, 1e9, 1e9};
  return {d / det, -b / det, -c / det, a / det, (c * f - d * e) / det, (b * e - a * f) / det};
}
void Transform::apply(double& x, double& y) const {
  const double px = x;
  x = a * px + c * y + e;
  y = b * px + d * y + f;
}
double Transform::scale() const { return std::sqrt(std::abs(a * d - b * c)); }

// An alpha, 0 to 255, as part of 256, so that 255 is all.
static inline std::uint32_t of_256(std::uint32_t alpha) { return alpha + (alpha >> 7); }

// Two channels at once: red and blue in one number, alpha and green in the other.
static inline std::uint32_t times(std::uint32_t pixel, std::uint32_t part) {  // part of 256
  const std::uint32_t rb = ((pixel & 0xff00ff) * part >> 8) & 0xff00ff;
  const std::uint32_t ag = ((pixel >> 8 & 0xff00ff) * part) & 0xff00ff00;
  return rb | ag;
}
static inline std::uint32_t over(std::uint32_t below, std::uint32_t pixel) {
  return pixel + times(below, 256 - of_256(pixel >> 24));
}
// All four channels side by side, each with room to be multiplied by a part of 256; and back, of 256 parts.
static inline std::uint64_t apart(std::uint32_t p) { return (p & 0xff00ff) | std::uint64_t(p & 0xff00ff00) << 24; }
static inline std::uint32_t together(std::uint64_t p) {
  return std::uint32_t(p >> 8 & 0xff00ff) | std::uint32_t(p >> 32 & 0xff00ff00);
}
static inline std::uint32_t in_light(std::uint32_t p, Colour light) {
  return (p & 0xff000000) | ((p >> 16 & 255) * (light.r + 1u) >> 8) << 16 |
         ((p >> 8 & 255) * (light.g + 1u) >> 8) << 8 | ((p & 255) * (light.b + 1u) >> 8);
}

// ---- What lies there

constexpr int tile = 64;  // pixels
static int tiles(int pixels) { return (pixels + tile - 1) / tile; }

Canvas::Canvas(double scale)
    : scale_(scale),
      width_(int(std::lround(view_width * scale))),
      height_(int(std::lround(view_height * scale))),
      pixels_(std::size_t(width_) * std::size_t(height_)),
      marks_(std::size_t(tiles(width_) * tiles(height_)), 1) {}

static Canvas::Clip common(const Canvas::Clip& a, const Canvas::Clip& b) {
  return {std::max(a.left, b.left), std::max(a.top, b.top), std::min(a.right, b.right), std::min(a.bottom, b.bottom)};
}
static bool is_empty(const Canvas::Clip& c) { return c.left >= c.right || c.top >= c.bottom; }

void Canvas::push_clip(Clip inner) { clips_.push_back(common(clip(), inner)); }

void Canvas::clear() {
  std::swap(before_, laid_);  // as long as those live no other picture has their addresses
  laid_.clear();
}

void Canvas::lay(Laid laid, const Corners& sides) {
  const auto& [a, b, c, d] = sides;
  const auto [left, right] = std::minmax({a.x, b.x, c.x, d.x});
  const auto [top, bottom] = std::minmax({a.y, b.y, c.y, d.y});
  laid.seen =
      common(clip(), {int(std::floor(left)), int(std::floor(top)), int(std::ceil(right)), int(std::ceil(bottom))});
  laid.alpha = std::min(laid.alpha, 255);
  if (laid.alpha > 0 && !is_empty(laid.seen)) laid_.push_back(std::move(laid));
}

static bool straight(const Transform& t) { return t.a == 1 && t.d == 1 && t.b == 0 && t.c == 0; }
// What isn't stretched lies on whole pixels.
static Transform settled(Transform t) {
  if (straight(t)) t.e = std::floor(t.e + 0.5), t.f = std::floor(t.f + 0.5);
  return t;
}
static Canvas::Corners corners_of(int width, int height, const Transform& t) {
  Canvas::Corners corners{{{0, 0}, {double(width), 0}, {double(width), double(height)}, {0, double(height)}}};
  for (auto& corner : corners) t.apply(corner.x, corner.y);
  return corners;
}

void Canvas::draw(const PicturePtr& picture, const Transform& transform, Colour light, int alpha) {
  const Transform t = settled(transform);
  lay({picture, nullptr, t, light, alpha, {}}, corners_of(picture->width, picture->height, t));
}
void Canvas::draw(const Stencil& letter, const Transform& transform, Colour colour, int alpha) {
  const Transform t = settled(transform);
  lay({nullptr, &letter, t, colour, alpha, {}}, corners_of(letter.width, letter.height, t));
}
void Canvas::draw(const PicturePtr& picture, const Corners& to, Colour light, int alpha) {
  lay({picture, nullptr, to, light, alpha, {}}, to);
}

bool Canvas::is_dark(double x, double y) const {
  constexpr std::uint32_t between_wood_and_paper = 155;
  constexpr int faint = 60;  // such a veil doesn't count
  for (auto laid = laid_.rbegin(); laid != laid_.rend(); ++laid) {
    const Clip& seen = laid->seen;
    if (!laid->picture || laid->alpha <= faint || !std::holds_alternative<Transform>(laid->to)) continue;
    if (x < seen.left || x >= seen.right || y < seen.top || y >= seen.bottom) continue;
    double px = x, py = y;
    std::get<Transform>(laid->to).inverse().apply(px, py);
    const Picture& picture = *laid->picture;
    if (px < 0 || py < 0 || px >= picture.width || py >= picture.height) continue;
    const std::uint32_t p = picture.pixels[std::size_t(int(py) * picture.width + int(px))], there = p >> 24;
    if (there < 128) continue;
    const std::uint32_t lit = in_light(p, laid->light);
    return (3 * (lit >> 16 & 255) + 6 * (lit >> 8 & 255) + (lit & 255)) * 255 / (10 * there) < between_wood_and_paper;
  }
  return false;
}

// ---- What has changed

static void add_to(std::uint64_t& mark, std::uint64_t number) {
  mark = (mark ^ number) * 0x9e3779b97f4a7c15;
  mark ^= mark >> 32;
}

std::uint64_t Canvas::Laid::mark() const {
  std::uint64_t all = 0;
  for (const std::uint64_t number :
       {std::uint64_t(std::uintptr_t(picture.get())), std::uint64_t(std::uintptr_t(letter)),
        std::uint64_t(light.rgb()) << 8 | std::uint64_t(alpha),
        std::uint64_t(seen.left) << 32 | std::uint64_t(seen.top),
        std::uint64_t(seen.right) << 32 | std::uint64_t(seen.bottom)})
    add_to(all, number);
  const auto add_each = [&](const auto& numbers) {
    for (const double number : numbers) add_to(all, std::bit_cast<std::uint64_t>(number));
  };
  if (const auto* t = std::get_if<Transform>(&to)) add_each(std::array{t->a, t->b, t->c, t->d, t->e, t->f});
  else
    for (const Corner& corner : std::get<Corners>(to)) add_each(std::array{corner.x, corner.y});
  return all;
}

// A tile's mark follows from all that lies on it, in its order: where it is the same as before, the pixels are, too.
void Canvas::finish() {
  const int across = tiles(width_);
  std::vector<std::uint64_t> marks(marks_.size());
  for (const Laid& one : laid_) {
    const std::uint64_t mark = one.mark();
    for (int y = one.seen.top / tile; y < tiles(one.seen.bottom); ++y)
      for (int x = one.seen.left / tile; x < tiles(one.seen.right); ++x)
        add_to(marks[std::size_t(y * across + x)], mark);
  }
  std::swap(marks, marks_);
  changed_.clear();
  for (int y = 0; y < tiles(height_); ++y)
    for (int x = 0; x < across; ++x) {
      const auto differs = [&] {
        return x < across && marks[std::size_t(y * across + x)] != marks_[std::size_t(y * across + x)];
      };
      if (!differs()) continue;
      Clip row{x * tile, y * tile, 0, std::min((y + 1) * tile, height_)};
      while (differs()) ++x;
      row.right = std::min(x * tile, width_);
      const auto above = std::ranges::find_if(
          changed_, [&](const Clip& c) { return c.bottom == row.top && c.left == row.left && c.right == row.right; });
      if (above != changed_.end()) above->bottom = row.bottom;
      else changed_.push_back(row);
    }
  for (const Clip& part : changed_) draw_part(part);
  before_.clear();
}

// ---- Drawing

bool Canvas::Laid::hides(const Clip& part) const {
  return picture && picture->opaque && alpha == 255 && std::holds_alternative<Transform>(to) &&
         straight(std::get<Transform>(to)) && common(seen, part) == part;
}

void Canvas::draw_part(const Clip& part) {
  const auto ground = std::find_if(laid_.rbegin(), laid_.rend(), [&](const Laid& one) { return one.hides(part); });
  if (ground == laid_.rend())
    for (int y = part.top; y < part.bottom; ++y)
      std::fill_n(pixels_.data() + y * width_ + part.left, part.right - part.left, 0xff000000);
  for (auto one = ground == laid_.rend() ? laid_.begin() : ground.base() - 1; one != laid_.end(); ++one)
    if (const Clip here = common(part, one->seen); !is_empty(here)) draw_part(here, *one);
}

// Calls row(canvas pixel, source pixel, count) for each row of a source that lies straight on the canvas.
template <typename Row>
void Canvas::draw_rows(const Clip& part, int width, const Transform& t, Row row) {
  for (int y = part.top; y < part.bottom; ++y)
    row(pixels_.data() + y * width_ + part.left, (y - int(t.f)) * width + part.left - int(t.e), part.right - part.left);
}

// The four nearest source pixels make one. Places are 65536 times as large.
template <typename Source>
static inline void lay_between(std::uint32_t& pixel, const Source& source, std::int64_t u, std::int64_t v) {
  const int ix = int(u >> 16), iy = int(v >> 16);
  if (ix < -1 || iy < -1 || ix >= source.width() || iy >= source.height()) return;
  const std::uint64_t right = u >> 8 & 255, down = v >> 8 & 255, both = right * down >> 8;
  const std::uint64_t mixed = apart(source.at(ix, iy)) * (256 - right - down + both) +
                              apart(source.at(ix + 1, iy)) * (right - both) +
                              apart(source.at(ix, iy + 1)) * (down - both) + apart(source.at(ix + 1, iy + 1)) * both;
  pixel = over(pixel, source.shown(together(mixed)));
}
static std::int64_t fixed(double place) { return static_cast<std::int64_t>(place * 65536); }

// For what is turned or growing. Each pixel is the same whatever part is drawn.
template <typename Source>
void Canvas::draw_turned(const Clip& part, const Clip& seen, const Source& source, const Transform& transform) {
  const Transform back = transform.inverse();
  const std::int64_t right = fixed(back.a), down = fixed(back.b), skipped = part.left - seen.left;
  for (int y = part.top; y < part.bottom; ++y) {
    double sx = seen.left + 0.5, sy = y + 0.5;
    back.apply(sx, sy);
    std::int64_t u = fixed(sx - 0.5) + skipped * right, v = fixed(sy - 0.5) + skipped * down;
    for (int x = part.left; x < part.right; ++x, u += right, v += down)
      lay_between(pixels_[std::size_t(y * width_ + x)], source, u, v);
  }
}

struct LitPicture {
  const Picture& picture;
  Colour light;
  std::uint32_t alpha;
  int width() const { return picture.width; }
  int height() const { return picture.height; }
  std::uint32_t at(int x, int y) const {
    if (x < 0 || y < 0 || x >= picture.width || y >= picture.height) return 0;
    return picture.pixels[std::size_t(y * picture.width + x)];
  }
  std::uint32_t shown(std::uint32_t p) const { return times(light == Colour{} ? p : in_light(p, light), alpha); }
};

// Rows of pixels are most of a frame's work: newer processors take eight at once. The thread sanitizer can't start a
// program that chooses so.
#if defined(__x86_64__) && !defined(__SANITIZE_THREAD__)
#define FAST [[gnu::target_clones("avx2", "default")]]
#else
#define FAST
#endif

FAST static void lay_row(std::uint32_t* to, const std::uint32_t* from, int count, Colour light, std::uint32_t alpha,
                         bool opaque) {
  const bool lit = light != Colour{};
  if (opaque && alpha == 256 && !lit) std::copy_n(from, count, to);
  else if (opaque && alpha == 256)
    for (int i = 0; i < count; ++i) to[i] = in_light(from[i], light);
  else if (lit)
    for (int i = 0; i < count; ++i) to[i] = over(to[i], times(in_light(from[i], light), alpha));
  else
    for (int i = 0; i < count; ++i) to[i] = over(to[i], times(from[i], alpha));
}

// Places on the canvas as they are reckoned with in perspective: those on one ray from the eye are the same.
struct Ray {
  double x, y, far;
  double operator*(const Ray& r) const { return x * r.x + y * r.y + far * r.far; }
  Ray across(const Ray& r) const { return {y * r.far - far * r.y, far * r.x - x * r.far, x * r.y - y * r.x}; }
};

void Canvas::draw_in_room(const Clip& part, const Laid& laid) {
  const LitPicture source{*laid.picture, laid.light, of_256(std::uint32_t(laid.alpha))};
  const double w = source.width(), h = source.height();
  const auto& [a, b, c, d] = std::get<Corners>(laid.to);
  const Corner bent{a.x - b.x + c.x - d.x, a.y - b.y + c.y - d.y};
  if (std::abs(bent.x) + std::abs(bent.y) < 0.01)
    return draw_turned(part, laid.seen, source,
                       {(b.x - a.x) / w, (b.y - a.y) / w, (d.x - a.x) / h, (d.y - a.y) / h, a.x, a.y});

  const Corner right{b.x - c.x, b.y - c.y}, low{d.x - c.x, d.y - c.y};
  const double area = right.x * low.y - low.x * right.y;
  if (std::abs(area) < 1e-6) return;
  const double g = (bent.x * low.y - low.x * bent.y) / area, f = (right.x * bent.y - bent.x * right.y) / area;
  // Along the picture's upper side, down its left one, and where both begin.
  const Ray along{b.x - a.x + g * b.x, b.y - a.y + g * b.y, g}, down{d.x - a.x + f * d.x, d.y - a.y + f * d.y, f},
      begin{a.x, a.y, 1};
  const Ray to_u = down.across(begin), to_v = begin.across(along), to_far = along.across(down);
  for (int y = part.top; y < part.bottom; ++y)
    for (int x = part.left; x < part.right; ++x) {
      const Ray here{x + 0.5, y + 0.5, 1};
      const double far = to_far * here;
      lay_between(pixels_[std::size_t(y * width_ + x)], source, fixed(to_u * here / far * w - 0.5),
                  fixed(to_v * here / far * h - 0.5));
    }
}

struct InkedStencil {
  const Stencil& stencil;
  std::uint32_t ink;
  int width() const { return stencil.width; }
  int height() const { return stencil.height; }
  std::uint32_t at(int x, int y) const {
    if (x < 0 || y < 0 || x >= stencil.width || y >= stencil.height) return 0;
    return stencil.cover[std::size_t(y * stencil.width + x)];
  }
  std::uint32_t shown(std::uint32_t cover) const { return times(ink, of_256(cover)); }
};

FAST static void ink_row(std::uint32_t* to, const std::uint8_t* cover, int count, std::uint32_t ink) {
  for (int i = 0; i < count; ++i) to[i] = over(to[i], times(ink, of_256(cover[i])));
}

void Canvas::draw_part(const Clip& part, const Laid& laid) {
  const std::uint32_t alpha = of_256(std::uint32_t(laid.alpha));
  const auto* to = std::get_if<Transform>(&laid.to);
  if (laid.letter) {
    const std::uint32_t ink = times(0xff000000 | laid.light.rgb(), alpha);
    if (!straight(*to)) return draw_turned(part, laid.seen, InkedStencil{*laid.letter, ink}, *to);
    return draw_rows(part, laid.letter->width, *to, [&](std::uint32_t* row, int from, int count) {
      ink_row(row, laid.letter->cover.data() + from, count, ink);
    });
  }
  if (!to) return draw_in_room(part, laid);
  const Picture& picture = *laid.picture;
  if (!straight(*to)) return draw_turned(part, laid.seen, LitPicture{picture, laid.light, alpha}, *to);
  draw_rows(part, picture.width, *to, [&](std::uint32_t* row, int from, int count) {
    lay_row(row, picture.pixels.data() + from, count, laid.light, alpha, picture.opaque);
  });
}

// ---- In another size

// Of 256 parts, so many of the second.
static inline std::uint32_t mixed(std::uint32_t a, std::uint32_t b, std::uint32_t part) {
  const std::uint32_t rb = ((a & 0xff00ff) * (256 - part) + (b & 0xff00ff) * part) >> 8 & 0xff00ff;
  const std::uint32_t g = ((a & 0xff00) * (256 - part) + (b & 0xff00) * part) >> 8 & 0xff00;
  return rb | g;
}

// Where a pixel of one size lies in the other, 65536 times as large; there is always a next one to mix it with.
struct Enlarged {
  int step, last;
  Enlarged(int from, int to) : step(int(std::int64_t(from) * 65536 / to)), last((from - 1) * 65536 - 1) {}
  int at(int pixel) const { return std::clamp(pixel * step + (step - 65536) / 2, 0, last); }
};

static void widen_row(std::uint32_t* to, std::size_t count, const std::uint32_t* from, Enlarged across, int x) {
  for (std::size_t i = 0; i < count; ++i) {
    const int at = across.at(x + int(i));
    to[i] = mixed(from[at >> 16], from[(at >> 16) + 1], std::uint32_t(at >> 8 & 255));
  }
}
FAST static void mix_rows(std::uint32_t* to, const std::uint32_t* above, const std::uint32_t* below,
                          std::size_t count, std::uint32_t down) {
  for (std::size_t i = 0; i < count; ++i) to[i] = mixed(above[i], below[i], down);
}

void Canvas::enlarge(int width, int height, const Clip& part, const TakeRow& take) const {
  if (width == width_ && height == height_) {
    for (int y = part.top; y < part.bottom; ++y) take(y, pixels_.data() + y * width_ + part.left);
    return;
  }
  const Enlarged across(width_, width), down(height_, height);
  const auto count = std::size_t(part.right - part.left);
  // Each row is widened once, though several lie between it and the next.
  struct Widened {
    int y = -1;
    std::vector<std::uint32_t> pixels;
  } rows[2];
  const auto widened = [&](int y) {
    Widened& row = rows[y % 2];
    row.pixels.resize(count);
    if (std::exchange(row.y, y) != y)
      widen_row(row.pixels.data(), count, pixels_.data() + y * width_, across, part.left);
    return row.pixels.data();
  };
  std::vector<std::uint32_t> between(count);
  for (int y = part.top; y < part.bottom; ++y) {
    const int at = down.at(y);
    mix_rows(between.data(), widened(at >> 16), widened((at >> 16) + 1), count, std::uint32_t(at >> 8 & 255));
    take(y, between.data());
  }
}

std::string Canvas::write_png(const std::string& path) const {
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(pixels_.data()), width_, height_,
                                                            32, width_ * 4, SDL_PIXELFORMAT_ARGB8888);
  const bool written = surface && IMG_SavePNG(surface, path.c_str()) == 0;
  const std::string why = written ? "" : SDL_GetError();
  SDL_FreeSurface(surface);
  return why;
}
