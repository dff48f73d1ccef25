#include "engine/fonts.h"

#include <SDL_ttf.h>
#include <fcntl.h>
#include <sys/mman.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <numbers>
#include <stdexcept>
#include <tuple>
#include <unordered_map>

#include "engine/files.h"

// A font's file lies in memory, as much of it as is read: each character is looked up in many places of it.
struct FontFile {
  void* bytes;
  int size, face;
};
static FontFile open_file(const std::string& path, int face) {
  const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
  const int size = int(std::filesystem::file_size(path));
  void* bytes = ::mmap(nullptr, std::size_t(size), PROT_READ, MAP_PRIVATE, file, 0);
  ::close(file);
  if (bytes == MAP_FAILED) throw std::runtime_error("can't read " + path);
  return {bytes, size, face};
}

static std::vector<FontFile> find_fonts() {
  if (!TTF_WasInit() && TTF_Init() != 0) throw std::runtime_error(TTF_GetError());
  std::ifstream in(data_folder() / "fonts.json");
  std::vector<FontFile> fonts;
  for (const auto& font : nlohmann::json::parse(in, nullptr, true, true)) {
    std::string found;
    for (const std::string file : font.at("files"))
      if (found.empty() && std::filesystem::exists(file)) found = file;
    if (found.empty()) throw std::runtime_error("the fonts are missing: install fonts-noto-cjk and fonts-lxgw-wenkai");
    fonts.push_back(open_file(found, font.at("face")));
  }
  return fonts;
}

struct CloseFont {
  void operator()(TTF_Font* font) const { TTF_CloseFont(font); }
};

static TTF_Font* font_of(int number, int size) {
  static const std::vector<FontFile> files = find_fonts();
  static std::map<std::pair<int, int>, std::unique_ptr<TTF_Font, CloseFont>> open;
  auto& font = open[{number, size}];
  if (!font) {
    const FontFile& file = files.at(std::size_t(number) % files.size());
    font.reset(TTF_OpenFontIndexRW(SDL_RWFromConstMem(file.bytes, file.size), 1, size, file.face));
    if (!font) throw std::runtime_error(TTF_GetError());
    TTF_SetFontHinting(font.get(), TTF_HINTING_LIGHT);
  }
  return font.get();
}

static TTF_Font* font_with(char32_t code, int number, int size) {
  TTF_Font* font = font_of(number, size);
  return TTF_GlyphIsProvided32(font, code) ? font : font_of(0, size);
}

struct Metrics {
  int left = 0, right = 0, bottom = 0, top = 0, advance = 0;
};
static Metrics metrics_of(TTF_Font* font, char32_t code) {
  Metrics m;
  TTF_GlyphMetrics32(font, code, &m.left, &m.right, &m.bottom, &m.top, &m.advance);
  return m;
}

static Glyph draw_glyph(int number, int size, char32_t code) {
  TTF_Font* font = font_with(code, number, size);
  Glyph glyph;
  SDL_Surface* surface = TTF_RenderGlyph32_Blended(font, code, {255, 255, 255, 255});
  if (!surface) return glyph;
  glyph.stencil = {surface->w, surface->h, {}};
  glyph.stencil.cover.reserve(std::size_t(surface->w) * std::size_t(surface->h));
  for (int y = 0; y < surface->h; ++y)
    for (int x = 0; x < surface->w; ++x) {
      const auto* row = static_cast<const std::uint8_t*>(surface->pixels) + y * surface->pitch;
      glyph.stencil.cover.push_back(std::uint8_t(reinterpret_cast<const std::uint32_t*>(row)[x] >> 24));
    }
  SDL_FreeSurface(surface);
  // Fonts leave more or less air above; the square of the size stands in the middle of their line.
  glyph.top = (size - TTF_FontHeight(font)) / 2.0;
  glyph.left = std::min(metrics_of(font, code).left, 0);
  return glyph;
}

// What is known of a character at one size, found out once.
template <typename Known, Known (*find_out)(int, int, char32_t)>
static const Known& kept(int font, int size, char32_t code) {
  static std::unordered_map<std::uint64_t, Known> all;
  const std::uint64_t key = std::uint64_t(font) << 48 | std::uint64_t(size) << 32 | code;
  const auto at = all.find(key);
  return at != all.end() ? at->second : all.emplace(key, find_out(font, size, code)).first->second;
}

static double measure(int font, int size, char32_t code) {
  return metrics_of(font_with(code, font, size), code).advance;
}
double advance(int font, int size, char32_t code) { return kept<double, measure>(font, size, code); }
const Glyph& glyph(int font, int size, char32_t code) { return kept<Glyph, draw_glyph>(font, size, code); }

static Glyph draw_ringed(const Glyph& letter, const Ring& ring) {
  const int around = int(std::ceil(ring.far)), width = letter.stencil.width, height = letter.stencil.height;
  Glyph all{{width + 2 * around, height + 2 * around, {}}, letter.left - around, letter.top - around};
  std::vector<float> uncovered(std::size_t(all.stencil.width) * std::size_t(all.stencil.height), 255);
  for (int i = 0; i < ring.times; ++i) {
    const double turn = 2 * std::numbers::pi * i / ring.times;
    const int right = around + int(std::lround(ring.far * std::cos(turn))),
              down = around + int(std::lround(ring.far * std::sin(turn)));
    for (int y = 0; y < height; ++y)
      for (int x = 0; x < width; ++x)
        uncovered[std::size_t((y + down) * all.stencil.width + x + right)] *=
            1 - float(ring.strength) * float(letter.stencil.cover[std::size_t(y * width + x)]) / 255;
  }
  for (const float part : uncovered) all.stencil.cover.push_back(std::uint8_t(std::lround(255 - part)));
  return all;
}

const Glyph& ringed(int font, int size, char32_t code, const Ring& ring) {
  static std::map<std::tuple<int, int, char32_t, Ring>, Glyph> all;
  const auto [at, is_new] = all.try_emplace({font, size, code, ring});
  if (is_new) at->second = draw_ringed(glyph(font, size, code), ring);
  return at->second;
}
