#include "engine/canvas.h"

#include <SDL_image.h>

#include <algorithm>
#include <cmath>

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

Canvas::Canvas(double scale)
    : scale_(scale),
      width_(int(std::lround(view_width * scale))),
      height_(int(std::lround(view_height * scale))),
      pixels_(std::size_t(width_) * std::size_t(height_)) {}

void Canvas::clear() {
  std::fill(pixels_.begin(), pixels_.end(), 0xff000000);
  laid_.clear();
}

void Canvas::push_clip(Clip inner) {
  const Clip now = clip();
  clips_.push_back({std::max(now.left, inner.left), std::max(now.top, inner.top), std::min(now.right, inner.right),
                    std::min(now.bottom, inner.bottom)});
}

static bool straight(const Transform& t) { return t.a == 1 && t.d == 1 && t.b == 0 && t.c == 0; }
static int pixel_at(double place) { return static_cast<int>(std::floor(place + 0.5)); }

// Calls row(canvas pixel, source pixel, count) for each visible row of a source that lies straight on the canvas.
template <typename Row>
void Canvas::draw_rows(int width, int height, const Transform& t, Row row) {
  const Clip c = clip();
  const int x = pixel_at(t.e), y = pixel_at(t.f);
  const int left = std::max(x, c.left), right = std::min(x + width, c.right);
  const int top = std::max(y, c.top), bottom = std::min(y + height, c.bottom);
  if (left >= right) return;
  for (int at = top; at < bottom; ++at)
    row(pixels_.data() + at * width_ + left, (at - y) * width + left - x, right - left);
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

// For what is turned or growing.
template <typename Source>
void Canvas::draw_turned(const Source& source, const Transform& transform) {
  double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
  for (const auto& [cx, cy] :
       {std::pair{0, 0}, {source.width(), 0}, {0, source.height()}, {source.width(), source.height()}}) {
    double x = cx, y = cy;
    transform.apply(x, y);
    left = std::min(left, x), right = std::max(right, x), top = std::min(top, y), bottom = std::max(bottom, y);
  }
  const Clip c = clip();
  const int x0 = std::max(c.left, int(std::floor(left))), x1 = std::min(c.right, int(std::ceil(right)));
  const int y0 = std::max(c.top, int(std::floor(top))), y1 = std::min(c.bottom, int(std::ceil(bottom)));
  const Transform back = transform.inverse();
  for (int y = y0; y < y1; ++y) {
    double sx = x0 + 0.5, sy = y + 0.5;
    back.apply(sx, sy);
    std::int64_t u = fixed(sx - 0.5), v = fixed(sy - 0.5);
    for (int x = x0; x < x1; ++x, u += fixed(back.a), v += fixed(back.b))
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

void Canvas::draw(const PicturePtr& laid, const Transform& t, Colour light, int alpha) {
  const std::uint32_t part = of_256(std::uint32_t(std::clamp(alpha, 0, 255)));
  if (part == 0) return;
  const Picture& picture = *laid;
  if (alpha > 60) laid_.push_back({laid, t.inverse(), light, clip()});  // a faint veil doesn't count
  if (!straight(t)) return draw_turned(LitPicture{picture, light, part}, t);
  draw_rows(picture.width, picture.height, t, [&](std::uint32_t* to, int from, int count) {
    lay_row(to, picture.pixels.data() + from, count, light, part, picture.opaque);
  });
}

// Places on the canvas as they are reckoned with in perspective: those on one ray from the eye are the same.
struct Ray {
  double x, y, far;
  double operator*(const Ray& r) const { return x * r.x + y * r.y + far * r.far; }
  Ray across(const Ray& r) const { return {y * r.far - far * r.y, far * r.x - x * r.far, x * r.y - y * r.x}; }
};

void Canvas::draw(const PicturePtr& laid, const Corners& to, Colour light, int alpha) {
  const LitPicture source{*laid, light, of_256(std::uint32_t(std::clamp(alpha, 0, 255)))};
  const double w = laid->width, h = laid->height;
  const auto& [a, b, c, d] = to;
  const Corner bent{a.x - b.x + c.x - d.x, a.y - b.y + c.y - d.y};
  if (std::abs(bent.x) + std::abs(bent.y) < 0.01)
    return draw_turned(source, {(b.x - a.x) / w, (b.y - a.y) / w, (d.x - a.x) / h, (d.y - a.y) / h, a.x, a.y});

  const Corner right{b.x - c.x, b.y - c.y}, low{d.x - c.x, d.y - c.y};
  const double area = right.x * low.y - low.x * right.y;
  if (std::abs(area) < 1e-6) return;
  const double g = (bent.x * low.y - low.x * bent.y) / area, f = (right.x * bent.y - bent.x * right.y) / area;
  // Along the picture's upper side, down its left one, and where both begin.
  const Ray along{b.x - a.x + g * b.x, b.y - a.y + g * b.y, g}, down{d.x - a.x + f * d.x, d.y - a.y + f * d.y, f},
      begin{a.x, a.y, 1};
  const Ray to_u = down.across(begin), to_v = begin.across(along), to_far = along.across(down);
  const auto [x0, x1] = std::minmax({a.x, b.x, c.x, d.x});
  const auto [y0, y1] = std::minmax({a.y, b.y, c.y, d.y});
  const Clip seen = clip();
  for (int y = std::max(seen.top, int(std::floor(y0))); y < std::min(seen.bottom, int(std::ceil(y1))); ++y)
    for (int x = std::max(seen.left, int(std::floor(x0))); x < std::min(seen.right, int(std::ceil(x1))); ++x) {
      const Ray here{x + 0.5, y + 0.5, 1};
      const double far = to_far * here;
      lay_between(pixels_[std::size_t(y * width_ + x)], source, fixed(to_u * here / far * w - 0.5),
                  fixed(to_v * here / far * h - 0.5));
    }
}

bool Canvas::is_dark(double x, double y) const {
  constexpr std::uint32_t between_wood_and_paper = 155;
  for (auto laid = laid_.rbegin(); laid != laid_.rend(); ++laid) {
    const Clip& seen = laid->within;
    if (x < seen.left || x >= seen.right || y < seen.top || y >= seen.bottom) continue;
    double px = x, py = y;
    laid->to_picture.apply(px, py);
    const Picture& picture = *laid->picture;
    if (px < 0 || py < 0 || px >= picture.width || py >= picture.height) continue;
    const std::uint32_t p = picture.pixels[std::size_t(int(py) * picture.width + int(px))], there = p >> 24;
    if (there < 128) continue;
    const std::uint32_t lit = in_light(p, laid->light);
    return (3 * (lit >> 16 & 255) + 6 * (lit >> 8 & 255) + (lit & 255)) * 255 / (10 * there) < between_wood_and_paper;
  }
  return false;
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

void Canvas::draw(const Stencil& stencil, const Transform& t, Colour colour, int alpha) {
  const std::uint32_t ink = times(0xff000000 | colour.rgb(), of_256(std::uint32_t(std::clamp(alpha, 0, 255))));
  if (!straight(t)) return draw_turned(InkedStencil{stencil, ink}, t);
  draw_rows(stencil.width, stencil.height, t,
            [&](std::uint32_t* to, int from, int count) { ink_row(to, stencil.cover.data() + from, count, ink); });
}

std::string Canvas::write_png(const std::string& path) const {
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(pixels_.data()), width_, height_,
                                                            32, width_ * 4, SDL_PIXELFORMAT_ARGB8888);
  const bool written = surface && IMG_SavePNG(surface, path.c_str()) == 0;
  const std::string why = written ? "" : SDL_GetError();
  SDL_FreeSurface(surface);
  return why;
}
