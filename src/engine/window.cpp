#include "engine/window.h"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>
#include <stdexcept>

static bool has_display() {
  for (const char* name : {"DISPLAY", "WAYLAND_DISPLAY"})
    if (const char* value = std::getenv(name); value && *value) return true;
  return false;
}

Window::Window(const std::string& title) {
  if (!has_display()) throw std::runtime_error("There is no display: the game needs a desktop to open its window on.");
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
  if (SDL_Init(SDL_INIT_VIDEO) != 0)
    throw std::runtime_error("The window can't be opened: " + std::string(SDL_GetError()));
  window_ = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, Canvas::width,
                             Canvas::height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  renderer_ = window_ ? SDL_CreateRenderer(window_, -1, SDL_RENDERER_PRESENTVSYNC) : nullptr;
  if (window_ && !renderer_) renderer_ = SDL_CreateRenderer(window_, -1, SDL_RENDERER_SOFTWARE);
  texture_ = renderer_ ? SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STREAMING,
                                           Canvas::width, Canvas::height)
                       : nullptr;
  if (!texture_) throw std::runtime_error("The window can't be opened: " + std::string(SDL_GetError()));
  SDL_RenderSetLogicalSize(renderer_, Canvas::width, Canvas::height);
  SDL_StopTextInput();
}

Window::~Window() {
  SDL_DestroyTexture(texture_);
  SDL_DestroyRenderer(renderer_);
  SDL_DestroyWindow(window_);
  SDL_Quit();
}

void Window::write_in(const std::optional<Canvas::Clip>& field) {
  if (field == field_) return;
  field_ = field;
  SDL_StopTextInput();
  if (!field) return;
  SDL_Rect place{};
  int right = 0, bottom = 0;
  SDL_RenderLogicalToWindow(renderer_, float(field->left), float(field->top), &place.x, &place.y);
  SDL_RenderLogicalToWindow(renderer_, float(field->right), float(field->bottom), &right, &bottom);
  place.w = right - place.x, place.h = bottom - place.y;
  SDL_SetTextInputRect(&place);
  SDL_StartTextInput();
}

static std::string pasted() {
  char* clipboard = SDL_GetClipboardText();
  const std::string text = clipboard ? clipboard : "";
  SDL_free(clipboard);
  return text;
}

static Input key_input(const SDL_KeyboardEvent& event) {
  const bool paste = event.keysym.sym == SDLK_v && event.keysym.mod & KMOD_CTRL;
  if (paste) return {.kind = Input::Kind::text, .text = pasted()};
  const SDL_Keycode key = event.keysym.sym == SDLK_KP_ENTER ? SDLK_RETURN : event.keysym.sym;
  return {.kind = Input::Kind::key, .text = SDL_GetKeyName(key)};
}

std::vector<Input> Window::input() {
  using Kind = Input::Kind;
  std::vector<Input> all;
  // With a logical size set, SDL gives the mouse's place in pixels of the canvas.
  const auto at = [&](Kind kind, int x, int y) {
    all.push_back({.kind = kind, .x = x + 0.5 - Canvas::width / 2.0, .y = Canvas::height / 2.0 - y - 0.5});
  };
  for (SDL_Event event; SDL_PollEvent(&event);) switch (event.type) {
      case SDL_QUIT:
        open_ = false;
        break;
      case SDL_MOUSEMOTION:
        at(Kind::move, event.motion.x, event.motion.y);
        break;
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP: {
        const bool down = event.type == SDL_MOUSEBUTTONDOWN;
        if (event.button.button == SDL_BUTTON_LEFT)
          at(down ? Kind::press : Kind::release, event.button.x, event.button.y);
        if (event.button.button == SDL_BUTTON_RIGHT)
          at(down ? Kind::right_press : Kind::right_release, event.button.x, event.button.y);
        break;
      }
      case SDL_MOUSEWHEEL:
        all.push_back({.kind = Kind::wheel, .turned = double(event.wheel.y)});
        break;
      case SDL_KEYDOWN:
        all.push_back(key_input(event.key));
        break;
      case SDL_TEXTINPUT:
        all.push_back({.kind = Kind::text, .text = event.text.text});
        break;
      case SDL_TEXTEDITING:
        all.push_back({.kind = Kind::editing, .text = event.edit.text});
        break;
      default:
        break;
    }
  return all;
}

void Window::show(const Canvas& canvas) {
  SDL_UpdateTexture(texture_, nullptr, canvas.pixels(), Canvas::width * 4);
  SDL_SetRenderDrawColor(renderer_, 0, 0, 0, 255);
  SDL_RenderClear(renderer_);
  SDL_RenderCopy(renderer_, texture_, nullptr, nullptr);
  SDL_RenderPresent(renderer_);
}
