#include <benchmark/benchmark.h>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "game/media/media.h"
#include "runtime/tables.h"

// The ground, panels, icons and buttons, and a hundred texts on them.
static Node& full_screen() {
  if (Node* shown = stage.get("v_full")) return *shown;
  set_painter();
  const auto node = [](Node::Kind kind, std::uint32_t image, double x, double y, double width, double height) {
    auto made = std::make_shared<Node>(kind, "node");
    made->resize(width, height);
    made->place(x, y);
    made->show(image);
    return made;
  };
  using enum Node::Kind;
  auto screen = node(group, 0, 0, 0, 1280, 720);
  screen->name = "v_full";
  screen->add(node(picture, 0x56050058, 0, 0, 853, 480));
  for (int i = 0; i < 100; ++i) {
    Node& panel = screen->add(node(picture, i % 3 ? 0x56160014 : 0x560e0000 + std::uint32_t(i), (i % 10 - 4.5) * 84,
                                   (i / 10 - 4.5) * 47, 80, 42));
    Node& words = panel.add(node(text, 0, 0, 0, 80, 42));
    words.look = {.size = 16, .style = 1 + i % 10, .align = TextLook::Align::centre};
    words.say("江湖夜雨");
  }
  return stage.add(screen);
}

static void draw_frames(benchmark::State& state) {
  Canvas canvas;
  for (auto _ : state) {
    game_clock.now += 1000.0 / 60;
    stage.step();
    stage.draw(canvas);
  }
}

static void map_frame(benchmark::State& state) {
  full_screen();
  draw_frames(state);
}
BENCHMARK(map_frame)->Unit(benchmark::kMillisecond);

static void faded_frame(benchmark::State& state) {
  Node& screen = full_screen();
  screen.colour = Colour::of(0x808080);
  draw_frames(state);
  screen.colour = {};
}
BENCHMARK(faded_frame)->Unit(benchmark::kMillisecond);

static void open_screen(benchmark::State& state) {
  load_tables(data_folder() / "tables");
  for (auto _ : state) {
    stage.add("v_title");
    stage.remove("v_title");
    stage.step();
  }
}
BENCHMARK(open_screen)->Unit(benchmark::kMicrosecond);
