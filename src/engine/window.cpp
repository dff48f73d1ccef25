#include "engine/window.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <csignal>
#include <cstdlib>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <string_view>
#include <thread>
#include <utility>

#include "engine/pictures.h"
#include "engine/settings.h"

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

static int whole(const nlohmann::json& object, const char* name) {
  const nlohmann::json number = object.value(name, nlohmann::json());
  return number.is_number() ? int(std::clamp(number.get<double>(), 0.0, 1e6)) : 0;
}

Window::Size Window::first_size() {
  SDL_Rect desktop{0, 0, view_width, view_height};
  SDL_GetDisplayUsableBounds(0, &desktop);
  if (const nlohmann::json left = setting("window"); left.is_object()) {
    const Size size{whole(left, "width"), whole(left, "height"), left.value("full", nlohmann::json()) == true};
    if (size.width >= 200 && size.width <= desktop.w && size.height >= 100 && size.height <= desktop.h) return size;
  }
  constexpr int title_bar = 48;
  const double scale = std::clamp(room_in(desktop.w, desktop.h - title_bar), 1.0, largest_scale);
  return {int(view_width * scale), int(view_height * scale), false};
}

static const Window* shown = nullptr;

// When the display goes away, its library ends the program from within a frame. To take the game apart there would only
// fail.
void Window::end_without_display() {
  if (!shown) return;
  shown->remember_size();
  if (shown->on_loss) shown->on_loss();
  std::_Exit(0);
}

Window::Window(const std::string& title) {
  if (!has_display()) throw std::runtime_error("There is no display: the game needs a desktop to open its window on.");
  if (SDL_Init(SDL_INIT_VIDEO) != 0)
    throw std::runtime_error("The window can't be opened: " + std::string(SDL_GetError()));
  // Whoever closes the terminal closes the window, as who asks the program to end; and nobody has to read what it says.
  std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
  std::signal(SIGPIPE, SIG_IGN);
  // The canvas is ready to be shown. A graphics card would take it over no faster, and its driver needs more memory
  // than the game.
  if (SDL_GetCurrentVideoDriver() == std::string_view("x11")) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
  size_ = first_size();
  window_ = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size_.width, size_.height,
                             SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!window_ || !SDL_GetWindowSurface(window_))
    throw std::runtime_error("The window can't be opened: " + std::string(SDL_GetError()));
  fill_screen(size_.full);
  SDL_StopTextInput();
  shown = this;
  std::atexit(end_without_display);
}

Window::~Window() {
  remember_size();
  SDL_DestroyWindow(window_);
  SDL_Quit();
  shown = nullptr;
}

void Window::remember_size() const {
  keep_setting("window", {{"width", size_.width}, {"height", size_.height}, {"full", size_.full}});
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
  const bool with_ctrl = event.keysym.mod & KMOD_CTRL && (key == SDLK_a || (key >= SDLK_RIGHT && key <= SDLK_UP));
  return {.kind = Input::Kind::key,
          .text = std::string(with_ctrl ? "Ctrl+" : "") + SDL_GetKeyName(key),
          .held = event.repeat != 0};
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
        whole_ = false;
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
  SDL_GetWindowSizeInPixels(window_, &width, &height);
  const double fitting = std::clamp(room_in(width, height), 1.0, largest_scale);
  if (std::exchange(fitting_, fitting) != fitting) resized_ = SDL_GetTicks();
  if (scale_ == 0 || SDL_GetTicks() - resized_ > 200) scale_ = fitting;
  return scale_;
}

bool Window::hidden() const { return SDL_GetWindowFlags(window_) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED); }

// Many rows are worked on by several processors, each from one row to another.
template <typename Work>
static void in_strips(int top, int bottom, int width, Work work) {
  constexpr int worth_a_thread = 200'000, most = 4;  // pixels, threads
  const int rows = bottom - top, strips = std::clamp(rows * width / worth_a_thread, 1, most);
  std::vector<std::jthread> others;
  for (int i = 1; i < strips; ++i) others.emplace_back(work, top + rows * i / strips, top + rows * (i + 1) / strips);
  work(top, top + rows / strips);
}

static SDL_Rect view_in(const SDL_Surface& window) {
  const double room = room_in(window.w, window.h);
  const int across = int(std::lround(view_width * room)), down = int(std::lround(view_height * room));
  return {(window.w - across) / 2, (window.h - down) / 2, across, down};
}

// Puts a part of the canvas where it belongs in the window, and tells where that is.
static SDL_Rect put(const Canvas& canvas, const Canvas::Clip& part, SDL_Surface& window) {
  const auto [x, y, across, down] = view_in(window);
  const double larger = room_in(window.w, window.h) / canvas.scale();
  const bool fits = across == canvas.width() && down == canvas.height();
  // The pixels around it are mixed with it.
  const int around = fits ? 0 : 2;
  const int left = std::max(0, int((part.left - around) * larger)),
            top = std::max(0, int((part.top - around) * larger));
  const int right = std::min(across, int((part.right + around) * larger) + around),
            bottom = std::min(down, int((part.bottom + around) * larger) + around);
  const SDL_Rect place{x + left, y + top, right - left, bottom - top};
  in_strips(top, bottom, place.w, [&](int from, int to) {
    canvas.enlarge(across, down, {left, from, right, to}, [&](int line, const std::uint32_t* row) {
      auto* there = static_cast<std::uint8_t*>(window.pixels) + (place.y + line - top) * window.pitch +
                    place.x * window.format->BytesPerPixel;
      SDL_ConvertPixels(place.w, 1, SDL_PIXELFORMAT_RGB888, row, place.w * 4, window.format->format, there,
                        window.pitch);
    });
  });
  return place;
}

// A window of another shape than the view has wood on two sides.
static void frame_view(double scale, SDL_Surface& window) {
  constexpr std::uint32_t wood = 0x56300018;
  const auto [x, y, across, down] = view_in(window);
  const int right = x + across, bottom = y + down;
  SDL_Rect sides[] = {{0, 0, window.w, y},
                      {right, 0, window.w - right, window.h},
                      {0, bottom, window.w, window.h - bottom},
                      {0, 0, x, window.h}};
  for (int side = 0; side < 4; ++side) {
    SDL_Rect& place = sides[side];
    const PicturePtr painted = picture({wood, place.w / scale, place.h / scale, side}, scale);
    if (!painted) continue;
    SDL_Surface* surface =
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(painted->pixels.data()), painted->width,
                                           painted->height, 32, painted->width * 4, SDL_PIXELFORMAT_RGB888);
    SDL_BlitSurface(surface, nullptr, &window, &place);
    SDL_FreeSurface(surface);
  }
}

void Window::show(const Canvas& canvas) {
  const bool was_whole = std::exchange(whole_, false);
  SDL_Surface* window = SDL_GetWindowSurface(window_);
  if (!window) return;
  if (was_whole) {
    std::vector<SDL_Rect> places;
    for (const Canvas::Clip& part : canvas.changed()) places.push_back(put(canvas, part, *window));
    whole_ = places.empty() || SDL_UpdateWindowSurfaceRects(window_, places.data(), int(places.size())) == 0;
  } else {
    SDL_FillRect(window, nullptr, 0);
    frame_view(canvas.scale(), *window);
    put(canvas, {0, 0, canvas.width(), canvas.height()}, *window);
    whole_ = SDL_UpdateWindowSurface(window_) == 0;
  }
}
