#include "engine/fonts.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <fstream>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <unordered_map>

#include "engine/files.h"

struct FontFile {
  std::string path;
  int face;
};

static std::vector<FontFile> find_fonts() {
  if (!TTF_WasInit() && TTF_Init() != 0) throw std::runtime_error(TTF_GetError());
  std::ifstream in(data_folder() / "fonts.json");
  std::vector<FontFile> fonts;
  for (const auto& font : nlohmann::json::parse(in, nullptr, true, true)) {
    std::string found;
    for (const std::string file : font.at("files"))
      if (found.empty() && std::filesystem::exists(file)) found = file;
    if (found.empty()) throw std::runtime_error("the fonts are missing: install fonts-noto-cjk and fonts-lxgw-wenkai");
    fonts.push_back({found, font.at("face")});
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
    font.reset(TTF_OpenFontIndex(file.path.c_str(), size, file.face));
    if (!font) throw std::runtime_error(TTF_GetError());
    TTF_SetFontHinting(font.get(), TTF_HINTING_LIGHT);
  }
  return font.get();
}

static Glyph draw_glyph(int number, int size, char32_t code) {
  TTF_Font* font = font_of(number, size);
  if (!TTF_GlyphIsProvided32(font, code)) font = font_of(0, size);
  int left = 0, right = 0, bottom = 0, top = 0, advance = 0;
  TTF_GlyphMetrics32(font, code, &left, &right, &bottom, &top, &advance);
  Glyph glyph;
  glyph.advance = advance;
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
  glyph.left = std::min(left, 0);
  return glyph;
}

const Glyph& glyph(int font, int size, char32_t code) {
  static std::unordered_map<std::uint64_t, Glyph> all;
  const std::uint64_t key = std::uint64_t(font) << 48 | std::uint64_t(size) << 32 | code;
  const auto at = all.find(key);
  return at != all.end() ? at->second : all.emplace(key, draw_glyph(font, size, code)).first->second;
}
