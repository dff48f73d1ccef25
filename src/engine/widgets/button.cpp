#include "engine/widgets/button.h"

#include <algorithm>

#include "engine/pictures.h"
#include "engine/sound.h"

const ComponentType<Button> c_button{"c_button"};

void Button::init() { enter(normal); }

Node& Button::part(std::string_view name) const {
  Node* own = node().child(name);
  return own ? *own : node();
}

void Button::show(std::uint32_t image) {
  part("img").show(image);
  if (own_size_ || image == 0) return;
  const PictureSize size = picture_size(image);
  if (size.width > 0) node().resize(size.width, size.height);
}

// The place that takes the click stays where it is.
void Button::sink(double down) {
  for (const auto& child : node().children()) child->place(child->x(), child->y() - down);
}

void Button::enter(State state) {
  if ((state == Button::pressed) != (state_ == Button::pressed)) sink(state == Button::pressed ? 1.5 : -1.5);
  state_ = state;
  const Look &now = looks_[state], &usual = looks_[normal];
  show((now.image ? now.image : usual.image).value_or(0));
  // What a frame shows is its own: the rim around it tells the state.
  part(node().child("rim") ? "rim" : "img").frame(state);
  Node& label = part("text");
  label.frame(state);
  if (Node* overlay = node().child("img_ex")) {
    overlay->visible = now.overlay.has_value();
    if (now.overlay) overlay->show(*now.overlay);
  }
  if (const auto colour = now.colour ? now.colour : usual.colour) label.colour = Colour::of(*colour);
  if (const auto style = now.style ? now.style : usual.style) label.look.style = int(*style);
  if (grows_)
    for (const char* side : {"scale_x", "scale_y"}) {
      using namespace motion;
      if (state == Button::pressed) node().tween(side, {{quick / 2, 0.96, arrive}});
      else node().tween(side, {{quick, state == hover ? 1.1 : 1, answer}});
    }
  if (now.sound) play_sound(*now.sound);
}

void Button::allow(bool allowed) {
  const bool is_so = allowed ? state_ <= pressed : state_ == disabled;
  if (!is_so) enter(allowed ? normal : disabled);
  node().mouse = allowed;
}

void Button::label(const std::string& text) { part("text").say(text); }

void Button::picture(std::uint32_t image) {
  looks_[normal].image = image;
  show(image);
}

void Button::roll_over(Node& target) {
  if (&target == &node() && state_ <= pressed) enter(hover);
}
void Button::roll_out(Node& target) {
  if (&target == &node() && state_ <= pressed) enter(normal);
}
void Button::mouse_down(Node&) {
  if (state_ == hover) enter(pressed);
}
void Button::mouse_up(Node&) {
  if (state_ == pressed) enter(toggles_ ? toggled : hover);
  else if (state_ == toggled && toggles_) enter(hover);
}

bool Button::set(std::string_view name, const std::string& value) {
  if (name == "text") return label(value), true;
  if (name == "image") return looks_[normal].image = to_picture(value), true;
  if (name == "grows") return grows_ = to_truth(value), true;
  if (name == "customsize") return own_size_ = to_truth(value), true;
  if (name == "btn_class") return toggles_ = to_number(value) == 1, true;
  if (name == "img_togEx") return looks_[toggled].overlay = to_picture(value), true;
  if (name == "frameList_press") return looks_[pressed].overlay = to_picture(value), true;
  // The look of a button's text is that of its label.
  constexpr std::string_view looks[] = {"letter", "font", "align", "shadow", "outline", "wrap", "leading"};
  if (std::find(std::begin(looks), std::end(looks), name) != std::end(looks))
    return part("text").set(name, value), true;
  if (name == "style") return looks_[normal].style = std::uint32_t(to_number(value)), true;
  // img_hover, style_press, audio_hover ...: one thing of one state's look
  constexpr std::pair<std::string_view, std::optional<std::uint32_t> Look::*> things[] = {
      {"img_", &Look::image}, {"color_", &Look::colour}, {"style_", &Look::style}, {"audio_", &Look::sound}};
  constexpr std::string_view states[] = {"normal", "hover", "press", "toggle", "disable"};
  for (const auto& [thing, member] : things)
    for (std::size_t state = 0; state < std::size(states); ++state)
      if (name.starts_with(thing) && name.substr(thing.size()) == states[state]) {
        looks_[state].*member = thing == "img_" ? to_picture(value) : std::uint32_t(to_number(value));
        return true;
      }
  return false;
}
