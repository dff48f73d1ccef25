#include <benchmark/benchmark.h>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "game/game.h"
#include "game/media/media.h"
#include "game/world/world.h"
#include "runtime/command.h"
#include "runtime/program.h"
#include "runtime/tables.h"

static Node& add(Node& screen, Node::Kind kind, std::uint32_t image, double x, double y, double width, double height) {
  auto made = std::make_shared<Node>(kind, "node");
  made->resize(width, height);
  made->place(x, y);
  made->show(image);
  return screen.add(made);
}
using enum Node::Kind;

// Panels, icons and buttons, and a hundred texts on them.
static void map(Node& screen) {
  for (int i = 0; i < 100; ++i) {
    Node& panel = add(screen, picture, i % 3 ? 0x56160014 : 0x560e0000 + std::uint32_t(i), (i % 10 - 4.5) * 84,
                      (i / 10 - 4.5) * 47, 80, 42);
    Node& words = add(panel, text, 0, 0, 0, 80, 42);
    words.look = {.size = 16, .style = 1 + i % 10, .align = TextLook::Align::centre};
    words.say("江湖夜雨");
  }
}

static void faded(Node& screen) {
  map(screen);
  screen.colour = Colour::of(0x808080);
}

static void veil(Node& screen) { add(screen, picture, 0x56050059, 0, 0, 853, 480).alpha = 128; }

static void letters(Node& screen) {
  Node& page = add(screen, text, 0, 0, 0, 840, 470);
  page.look = {.size = 16, .wrap = 1};
  std::string words;
  for (int i = 0; i < 280; ++i) words += "江湖夜雨";
  page.say(words);
}

// Fifty fighters on the move, ten of them turning.
static void figures(Node& screen) {
  for (int i = 0; i < 50; ++i) {
    Node& figure = add(screen, picture, 0x56090000 + std::uint32_t(i), (i % 10 - 4.5) * 84, (i / 10 - 2) * 80, 80, 120);
    figure.tween("y", 1e6, 0);
    if (i % 5 == 0) figure.tween("rotation", 1e6, 3600);
  }
}

static void frame(benchmark::State& state, void (*fill)(Node&)) {
  set_painter();
  const auto screen = std::make_shared<Node>(group, "v_full");
  add(*screen, picture, 0x56050058, 0, 0, 853, 480);
  fill(*screen);
  stage.add(screen);
  Canvas canvas(double(state.range(0)));
  for (auto _ : state) {
    game_clock.now += 1000.0 / 60;
    stage.step();
    stage.draw(canvas);
  }
  screen->remove();
}

// Each in a window of the view's size, of twice and of three times that size.
#define FRAME(fill) BENCHMARK_CAPTURE(frame, fill, fill)->DenseRange(1, 3)->Unit(benchmark::kMillisecond)
FRAME(map);
FRAME(faded);
FRAME(veil);
FRAME(letters);
FRAME(figures);

// The hero stands there and does nothing.
static void village(benchmark::State& state) {
  Game game;
  watches.emplace_back("call_title", Watch{}).second.answer = true;
  game.start();
  const auto frame = [&] {
    game_clock.now += 1000.0 / 60;
    game.step();
    game.draw(double(state.range(0)));
  };
  frame();
  run_program("journey", [] { goto_map(Map{2}); });
  for (int i = 0; i < 600; ++i) frame();
  for (auto _ : state) frame();
  watches.clear();
}
BENCHMARK(village)->DenseRange(1, 3)->Unit(benchmark::kMillisecond);

// What a frame can't do without when all of it changes.
static void copy(benchmark::State& state) {
  const Canvas canvas(double(state.range(0)));
  std::vector<std::uint32_t> to(std::size_t(canvas.width()) * std::size_t(canvas.height()));
  for (auto _ : state) {
    std::copy_n(canvas.pixels(), to.size(), to.data());
    benchmark::ClobberMemory();
  }
}
BENCHMARK(copy)->DenseRange(1, 3)->Unit(benchmark::kMillisecond);

static void open_screen(benchmark::State& state) {
  load_tables(data_folder() / "tables");
  for (auto _ : state) {
    stage.add("v_title");
    stage.remove("v_title");
    stage.step();
  }
}
BENCHMARK(open_screen)->Unit(benchmark::kMicrosecond);
