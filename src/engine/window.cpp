#include "engine/window.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <sstream>
#include <stdexcept>
#include <utility>

#include "engine/files.h"

// Beyond it the canvas is enlarged: on screens that large single pixels can't be seen any more.
constexpr double largest_scale = 3;

static bool has_display() {
  for (const char* name : {"DISPLAY", "WAYLAND_DISPLAY"})
    if (const char* value = std::getenv(name); value && *value) return true;
  return false;
}

// How many times as large the view can be there. It lies in the middle.
static double room_in(int width, int height) {
  return std::min(double(width) / view_width, double(height) / view_height);
}

static std::filesystem::path size_file() { return writable_folder() / "window"; }

Window::Size Window::first_size() {
  SDL_Rect desktop{0, 0, view_width, view_height};
  SDL_GetDisplayUsableBounds(0, &desktop);
  Size size;
  std::istringstream left(read_file(size_file()).value_or(""));
  if (left >> size.width >> size.height >> size.full && size.width >= 200 && size.width <= desktop.w &&
      size.height >= 100 && size.height <= desktop.h)
    return size;
  constexpr int title_bar = 48;
  const double scale = std::clamp(room_in(desktop.w, desktop.h - title_bar), 1.0, largest_scale);
  return {int(view_width * scale), int(view_height * scale), false};
}

Window::Window(const std::string& title) {
  if (!has_display()) throw std::runtime_error("There is no display: the game needs a desktop to open its window on.");
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
  if (SDL_Init(SDL_INIT_VIDEO) != 0)
    throw std::runtime_error("The window can't be opened: " + std::string(SDL_GetError()));
  size_ = first_size();
  window_ = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size_.width, size_.height,
                             SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  renderer_ = window_ ? SDL_CreateRenderer(window_, -1, SDL_RENDERER_PRESENTVSYNC) : nullptr;
  if (window_ && !renderer_) renderer_ = SDL_CreateRenderer(window_, -1, SDL_RENDERER_SOFTWARE);
  if (!renderer_) throw std::runtime_error("The window can't be opened: " + std::string(SDL_GetError()));
  fill_screen(size_.full);
  SDL_StopTextInput();
}

Window::~Window() {
  std::ostringstream size;
  size << size_.width << ' ' << size_.height << ' ' << size_.full << '\n';
  write_file(size_file(), size.str());
  SDL_DestroyTexture(texture_);
  SDL_DestroyRenderer(renderer_);
  SDL_DestroyWindow(window_);
  SDL_Quit();
}

void Window::fill_screen(bool full) {
  size_.full = full;
  SDL_SetWindowFullscreen(window_, full ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

void Window::write_in(const Node* field) {
  const auto sides = field ? std::optional(field->sides_on_stage()) : std::nullopt;
  if (sides == field_) return;
  field_ = sides;
  SDL_StopTextInput();
  if (!sides) return;
  int width = 0, height = 0;
  SDL_GetWindowSize(window_, &width, &height);
  const double room = room_in(width, height);
  const SDL_Rect place{int(width / 2.0 + sides->left * room), int(height / 2.0 - sides->top * room),
                       int((sides->right - sides->left) * room), int((sides->top - sides->bottom) * room)};
  SDL_SetTextInputRect(&place);
  SDL_StartTextInput();
}

static std::string pasted() {
  char* clipboard = SDL_GetClipboardText();
  const std::string text = clipboard ? clipboard : "";
  SDL_free(clipboard);
  return text;
}

static bool fills_screen(const SDL_KeyboardEvent& event) {
  return event.keysym.sym == SDLK_F11 || (event.keysym.sym == SDLK_RETURN && event.keysym.mod & KMOD_ALT);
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
  int width = 0, height = 0;
  SDL_GetWindowSize(window_, &width, &height);
  const double room = room_in(width, height);
  const auto at = [&](Kind kind, int x, int y) {
    all.push_back({.kind = kind, .x = (x + 0.5 - width / 2.0) / room, .y = (height / 2.0 - y - 0.5) / room});
  };
  for (SDL_Event event; SDL_PollEvent(&event);) switch (event.type) {
      case SDL_QUIT:
        open_ = false;
        break;
      case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED && !size_.full)
          size_.width = event.window.data1, size_.height = event.window.data2;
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
        if (!fills_screen(event.key)) all.push_back(key_input(event.key));
        else if (!event.key.repeat) fill_screen(!size_.full);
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

// For another scale all pictures are painted anew: not before the hand that pulls at the window's edge rests.
double Window::scale() {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(renderer_, &width, &height);
  const double fitting = std::clamp(room_in(width, height), 1.0, largest_scale);
  if (std::exchange(fitting_, fitting) != fitting) resized_ = SDL_GetTicks();
  if (scale_ == 0 || SDL_GetTicks() - resized_ > 200) scale_ = fitting;
  return scale_;
}

void Window::show(const Canvas& canvas) {
  int width = 0, height = 0;
  if (texture_) SDL_QueryTexture(texture_, nullptr, nullptr, &width, &height);
  if (width != canvas.width() || height != canvas.height()) {
    if (texture_) SDL_DestroyTexture(texture_);
    texture_ = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STREAMING, canvas.width(),
                                 canvas.height());
  }
  SDL_UpdateTexture(texture_, nullptr, canvas.pixels(), canvas.width() * 4);
  SDL_GetRendererOutputSize(renderer_, &width, &height);
  const double room = room_in(width, height);
  const int across = int(std::lround(view_width * room)), down = int(std::lround(view_height * room));
  const SDL_Rect place{(width - across) / 2, (height - down) / 2, across, down};
  SDL_SetRenderDrawColor(renderer_, 0, 0, 0, 255);
  SDL_RenderClear(renderer_);
  SDL_RenderCopy(renderer_, texture_, nullptr, &place);
  SDL_RenderPresent(renderer_);
}
