// The real program in a real window, and the ways in which somebody may end it without a click.
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>

#include <chrono>
#include <fstream>
#include <functional>
#include <thread>

#include "game/hero/hero.h"
#include "game/saves/snapshot.h"
#include "names/fields.h"
#include "names/maps.h"
#include "tests/tools/neighbour.h"
#include "tests/world.h"

namespace fs = std::filesystem;

namespace {

pid_t begin(std::vector<std::string> words, const std::function<void()>& prepare) {
  const pid_t child = ::fork();
  if (child != 0) return child;
  prepare();
  std::vector<char*> all;
  for (std::string& word : words) all.push_back(word.data());
  all.push_back(nullptr);
  ::execvp(all[0], all.data());
  ::_exit(127);
}

class Display {
 public:
  explicit Display(const fs::path& folder) : picture_(folder / "Xvfb_screen0") {
    int line[2];
    EXPECT_EQ(::pipe(line), 0);
    server_ =
        begin({"Xvfb", "-displayfd", "3", "-screen", "0", "900x600x24", "-fbdir", folder}, [&] { ::dup2(line[1], 3); });
    ::close(line[1]);
    for (char digit; ::read(line[0], &digit, 1) == 1 && digit != '\n';) name += digit;
    ::close(line[0]);
  }
  ~Display() { end(); }
  void end() {
    if (server_ > 0) ::kill(server_, SIGTERM), ::waitpid(std::exchange(server_, 0), nullptr, 0);
  }
  // Of what it shows, in its middle half. A file of xwd has a head of big-endian numbers, the colours, then the rows.
  int black_rows() const {
    std::ifstream file(picture_, std::ios::binary);
    const std::string bytes{std::istreambuf_iterator<char>(file), {}};
    const auto number = [&](std::size_t place) {
      return std::size_t(std::uint8_t(bytes.at(4 * place + 2)) << 8 | std::uint8_t(bytes.at(4 * place + 3)));
    };
    const std::size_t wide = number(12);
    int black = 0;
    for (std::size_t row = number(0) + 12 * number(19); row + wide <= bytes.size(); row += wide)
      black += bytes.find_first_not_of('\0', row + wide / 4) >= row + wide * 3 / 4;
    return black;
  }
  std::string name = ":";

 private:
  const fs::path picture_;
  pid_t server_ = 0;
};

Rec way_to(Map map) {
  for (const Rec place : table("o_citymap_system_city"))
    if (rec(place[F::关联地图]) == map.record() && !place[F::锁定]) return place;
  return {};
}

class Windows : public WorldTest {};

TEST_F(Windows, LoseNothingHoweverTheyAreClosed) {
  enum class End { terminal_closed, display_gone, nobody_reads_errors };
  for (const End end : {End::terminal_closed, End::display_gone, End::nobody_reads_errors}) {
    const Scratch disk;
    Display display(disk.folder);
    Neighbour hand;  // it plays by events
    fs::create_directories(disk.folder / "save/config");
    std::ofstream(disk.folder / "save/config/config.json")
        << R"({"window": {"width": 900, "height": 600}, "wires": {"hand": {"port": )" << hand.port
        << R"(, "tells": ["UI_added", "进入地图事件"], "hears": ["开始结束", "点击城市事件", "休息", "save_over"]}}})";
    const fs::path program = fs::canonical("/proc/self/exe").parent_path() / "moshang";
    const pid_t game = begin({program}, [&] {
      ::setenv("DISPLAY", display.name.c_str(), 1);
      ::setenv("SDL_AUDIODRIVER", "dummy", 1);
      ::setenv("MOSHANG_DATA", disk.folder.c_str(), 1);
      int said[2];  // nobody reads it
      if (::pipe(said) == 0) ::dup2(said[1], 1), ::dup2(said[1], 2), ::close(said[0]), ::close(said[1]);
    });
    hand.answer_the_call();
    const auto wait_for = [&](const std::string& told) {
      for (std::string heard; !heard.ends_with(told);) {
        const std::string more = hand.hear(1);
        ASSERT_FALSE(more.empty()) << heard;
        heard += more;
      }
    };
    const auto go_to = [&](Map map) {
      hand.say("[\"点击城市事件\"," + std::to_string(way_to(map).id) + ",true]\n");
      wait_for("[\"进入地图事件\"");
    };
    wait_for("v_title\"]\n");
    hand.say("[\"开始结束\"]\n");
    go_to(map::牛家村);
    hand.say("[\"休息\"]\n");
    wait_for("v_save\"]\n");
    hand.say("[\"save_over\"]\n");
    wait_for("[\"进入地图事件\"");
    go_to(map::村外树林);
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    EXPECT_EQ(display.black_rows(), 0);  // the picture fills its place, and wood what is left
    if (end == End::nobody_reads_errors) hand.say("[\"点击城市事件\"]\n");
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    if (end == End::display_gone) display.end();
    else ::kill(game, end == End::terminal_closed ? SIGHUP : SIGTERM);
    ::waitpid(game, nullptr, 0);
    const auto saved = read_snapshot(disk.folder / "save/single/272367617/R4.grp");
    ASSERT_TRUE(saved) << int(end);
    EXPECT_EQ(saved->read(hero, 当前地图), Value(map::村外树林.record())) << int(end);
  }
}

}  // namespace
