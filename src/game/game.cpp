#include "game/game.h"

#include <nlohmann/json.hpp>
#include <stdexcept>

#include "engine/files.h"
#include "engine/layout.h"
#include "engine/settings.h"
#include "engine/sound.h"
#include "engine/stage.h"
#include "game/console/console.h"
#include "game/media/media.h"
#include "game/moment/journal.h"
#include "game/moment/moments.h"
#include "game/saves/saves.h"
#include "game/world/world.h"
#include "runtime/log.h"
#include "runtime/markup.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/tables.h"

static void check(const std::vector<std::string>& complaints) {
  if (complaints.empty()) return;
  std::string all = "The game's data has faults:";
  for (const std::string& complaint : complaints) all += '\n' + complaint;
  throw std::runtime_error(all);
}

static std::vector<std::string> faulty_layouts() {
  std::vector<std::string> complaints;
  for (const std::string& name : layout_names()) try {
      build_layout(name);
    } catch (const std::exception& wrong) { complaints.emplace_back(wrong.what()); }
  return complaints;
}

// The one place where it stands: the screens and the log ask for it.
static const Command<std::string()> getGameVersion("getGameVersion", [] { return std::string("1.0.0"); });

// What layouts write in brackets.
static std::string read_words(std::string text) {
  return text == "[version]" ? "ver" + getGameVersion() : DB_EVAL(std::move(text));
}

Game::Game() {
  open_log();
  log_row(Level::info, "墨上江湖 " + getGameVersion());
  set_painter();
  set_voices();
  stage.on_error = report_error;
  before_story = remember_play;
  after_broken_story = note_broken_story;
  read_out = read_words;
  stage.lie_on(0x56050054);
  check(load_tables(data_folder() / "tables"));
  check(faulty_layouts());
  seed_random(seed_of_clock());
  keep_journal(setting("journal") == true);
}

Game::~Game() {
  guard(save_on_leaving);
  keep_journal(false);
  clear_programs();
  stage.clear();
}

void Game::start() { start_program("init"); }

void Game::take(const Input& input) {
  if (input.kind == Input::Kind::key && input.text == "F12") return toggle_console();
  stage.take(input);
}

void Game::step() {
  run_programs();
  guard(save_when_stories_rest);
  guard(serve_moments);
  stage.step();
  update_sound();
}

const Canvas& Game::draw(double scale) {
  if (canvas_.scale() != scale) canvas_ = Canvas(scale);
  stage.draw(canvas_);
  return canvas_;
}
