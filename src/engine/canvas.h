#pragma once
#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <variant>
#include <vector>

// A picture in memory: 0xAARRGGBB, the colours already multiplied by their alpha.
struct Picture {
  Picture(int w, int h) : width(w), height(h), pixels(std::size_t(w) * std::size_t(h)) {}
  int width, height;
  std::vector<std::uint32_t> pixels;
  bool opaque = false;
  // Looks for itself whether anything shows through.
  void note_opacity();
};
using PicturePtr = std::shared_ptr<const Picture>;

// The same as a stencil: how much of a colour to lay on.
struct Stencil {
  int width = 0, height = 0;
  std::vector<std::uint8_t> cover;
};

struct Colour {
  std::uint8_t r = 255, g = 255, b = 255;
  bool operator==(const Colour&) const = default;
  static constexpr Colour of(std::uint32_t rgb) {
    return {std::uint8_t(rgb >> 16), std::uint8_t(rgb >> 8), std::uint8_t(rgb)};
  }
  constexpr std::uint32_t rgb() const { return std::uint32_t(r) << 16 | std::uint32_t(g) << 8 | b; }
  // What this colour shows in the light of that one.
  constexpr Colour in(Colour light) const {
    return {std::uint8_t(r * light.r / 255), std::uint8_t(g * light.g / 255), std::uint8_t(b * light.b / 255)};
  }
};

// Turns, scales and moves a point: (a x + c y + e, b x + d y + f).
struct Transform {
  double a = 1, b = 0, c = 0, d = 1, e = 0, f = 0;
  // First that one, then this one.
  Transform operator*(const Transform&) const;
  Transform inverse() const;
  void apply(double& x, double& y) const;
  double scale() const;
  bool upright() const { return b == 0 && c == 0 && a > 0 && d > 0; }
};

// The view that all screens are laid out for, in layout units.
inline constexpr int view_width = 853, view_height = 480;

// What the player sees: the view in memory, with so many pixels for each unit. Letters and pictures are made in the
// size that they have on it. The window shows it, tests write it to a file.
class Canvas {
 public:
  explicit Canvas(double scale = 1);
  double scale() const { return scale_; }
  int width() const { return width_; }
  int height() const { return height_; }
  // Leads from a place on the stage to the canvas. The stage's middle is 0, 0, and there y grows upwards.
  Transform from_stage() const { return {scale_, 0, 0, -scale_, width_ / 2.0, height_ / 2.0}; }

  // Between these two lies a frame. Its end draws what has been laid, where that differs from the frame before.
  void clear();
  void finish();
  // The transform leads from the picture's pixels, counted from its upper left corner, to the canvas.
  void draw(const PicturePtr&, const Transform&, Colour light = {}, int alpha = 255);
  void draw(const Stencil&, const Transform&, Colour, int alpha = 255);
  // Between any four corners, clockwise from its upper left one: as if it stood in a room. Letters don't stand on it.
  struct Corner {
    double x, y;
  };
  using Corners = std::array<Corner, 4>;
  void draw(const PicturePtr&, const Corners&, Colour light = {}, int alpha = 255);

  // Whether the picture that lies there is dark: letters take their colours after what they stand on.
  bool is_dark(double x, double y) const;

  // Nothing is drawn outside of these rectangles, each within the one before.
  struct Clip {
    int left, top, right, bottom;
    bool operator==(const Clip&) const = default;
  };
  void push_clip(Clip);
  void pop_clip() { clips_.pop_back(); }

  const std::uint32_t* pixels() const { return pixels_.data(); }
  // Where the last frame has drawn.
  const std::vector<Clip>& changed() const { return changed_; }
  // Gives each row of a part of the picture as it is in that size.
  using TakeRow = std::function<void(int y, const std::uint32_t* pixels)>;
  void enlarge(int width, int height, const Clip& part, const TakeRow&) const;
  // "" when the file is written, otherwise what went wrong.
  std::string write_png(const std::string& path) const;

 private:
  // A picture or a letter, and how it lies there.
  struct Laid {
    PicturePtr picture;
    const Stencil* letter;
    std::variant<Transform, Corners> to;
    Colour light;
    int alpha;
    Clip seen;
    std::uint64_t mark() const;
    bool hides(const Clip&) const;
  };
  void lay(Laid, const Corners& sides);
  void draw_part(const Clip&);
  void draw_part(const Clip&, const Laid&);
  template <typename Row>
  void draw_rows(const Clip&, int width, const Transform&, Row);
  template <typename Source>
  void draw_turned(const Clip&, const Clip& seen, const Source&, const Transform&);
  void draw_in_room(const Clip&, const Laid&);
  Clip clip() const { return clips_.empty() ? Clip{0, 0, width_, height_} : clips_.back(); }

  double scale_;
  int width_, height_;
  std::vector<std::uint32_t> pixels_;
  std::vector<Clip> clips_, changed_;
  std::vector<Laid> laid_, before_;
  std::vector<std::uint64_t> marks_;  // of each tile: what lies on it
};
