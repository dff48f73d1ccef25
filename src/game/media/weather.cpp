// Snow and rain: they fall in front of a place that has such weather.
#include "engine/effects.h"
#include "game/media/pictures.h"
#include "game/media/places.h"

using atelier::rgb;

const Painted snowflake(0x54000001, {10, 10}, [](atelier::Brush& b, const Asked& asked) {
  const atelier::Point middle{asked.width / 2, asked.height / 2};
  b.wash(middle, 4.8, 4.8, rgb(0x9fb4c0), 0.55);
  b.dot(middle, 2.7, atelier::white, 0.95);
});
const Painted raindrop(0x54000002, {8, 26}, [](atelier::Brush& b, const Asked& asked) {
  b.taper({{asked.width - 1, 0}, {asked.width / 2, asked.height / 2}, {1, asked.height}}, 1.5, rgb(0x5f6c74));
});

static const Particles* falling(const std::string& weather) {
  static constexpr Particles snow{0x54000001, 150, 46, 0.35, -0.22, 9}, rain{0x54000002, 120, 620, 0.5, -0.28};
  return weather == "snow" ? &snow : weather == "rain" ? &rain : nullptr;
}

class Weather : public Component {
  void start() override { update(); }
  void update() override {
    const std::uint32_t place = node().parent()->at("背景").image();
    if (std::exchange(place_, place) == place) return;
    const Particles* particles = falling(weather_of(place));
    if (particles) emit(node(), *particles);
    else node().draws = nullptr;
  }
  std::uint32_t place_ = 0;
};
const ComponentType<Weather> c_weather{"c_weather"};
