#include <fcntl.h>
#include <gtest/gtest.h>
#include <poll.h>
#include <signal.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <array>
#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/foreign.h"
#include "names/people.h"
#include "runtime/log.h"
#include "tests/world.h"
#include "tools/debugger/expression.h"
#include "tools/debugger/session.h"

using nlohmann::json;

namespace {
// Another program of this build, and the talk with it.
class Talk {
 public:
  Talk(const std::string& program, const std::vector<std::string>& settings = {}) {
    std::array<int, 2> in{}, out{};
    if (::pipe2(in.data(), O_CLOEXEC) != 0 || ::pipe2(out.data(), O_CLOEXEC) != 0) throw std::runtime_error("no pipe");
    const std::string path = std::filesystem::canonical("/proc/self/exe").parent_path() / program;
    child_ = ::fork();
    if (child_ == 0) {
      ::dup2(in[0], STDIN_FILENO);
      ::dup2(out[1], STDOUT_FILENO);
      for (const std::string& setting : settings) ::putenv(const_cast<char*>(setting.c_str()));
      if (program == "debug") ::execl(path.c_str(), path.c_str(), "0", nullptr);
      ::execl(path.c_str(), path.c_str(), nullptr);
      ::_exit(1);
    }
    ::close(in[0]);
    ::close(out[1]);
    to_ = in[1];
    from_ = out[0];
  }
  ~Talk() {
    ::close(to_);
    ::close(from_);
    ::kill(child_, SIGKILL);
    ::waitpid(child_, nullptr, 0);
  }

  void type(const std::string& line) { EXPECT_GT(::write(to_, (line + '\n').c_str(), line.size() + 1), 0); }
  // What it says until it has said this, too.
  std::string until(const std::string& wanted) {
    while (said_.find(wanted) == std::string::npos) {
      std::array<char, 4096> some;
      pollfd one{from_, POLLIN, 0};
      const ssize_t got = ::poll(&one, 1, 20000) == 1 ? ::read(from_, some.data(), some.size()) : 0;
      if (got <= 0) throw std::runtime_error("\"" + wanted + "\" didn't come, but: " + said_);
      said_.append(some.data(), std::size_t(got));
    }
    const std::size_t end = said_.find(wanted) + wanted.size();
    const std::string heard = said_.substr(0, end);
    said_.erase(0, end);
    return heard;
  }
  std::string ask(const std::string& line, const std::string& answer) { return type(line), until(answer); }

 private:
  pid_t child_;
  int to_, from_;
  std::string said_;
};
}  // namespace

// A fortune teller's customer is held, looked into and let go; he pays what he would have paid.
TEST(Debugger, HoldsAStoryAndLetsItGo) {
  Talk developer("debug");
  developer.until("Waiting on port ");
  const int port = std::stoi(developer.until("."));
  const Scratch disk;
  std::filesystem::create_directories(disk.folder / "save/config");
  std::ofstream(disk.folder / "save/config/config.json") << json{{"debugger", {{"iostream", {{"port", port}}}}}};
  Talk game("drive", {"MOSHANG_DRIVE_FROM=0 1700000000 0", "MOSHANG_DATA=" + disk.folder.string()});
  game.ask("bare", "\n");
  game.ask("call goto_map 2", "\n");
  const int money = std::stoi(game.ask("call get_money", "\n"));
  developer.type("watch _1.姓名");
  developer.ask("break 算命 if hero[110] > 3", "SCENE(");
  while (game.ask("call debugger_print_behavior", "nil\n").find("cond=") == std::string::npos) ::usleep(1000);

  const auto held_at = [&](const std::string& place, const std::string& line) {
    developer.until("held in ");
    const std::string told = developer.until("\n");
    EXPECT_PRED_FORMAT2(testing::IsSubstring, place, told);
    EXPECT_PRED_FORMAT2(testing::IsSubstring, line, told);
  };
  const std::string story = "途径牛家村-算命先生, storytellers.cpp:";
  game.type("start 途径牛家村-算命先生");
  held_at(story, "SCENE(");
  developer.type("over");
  held_at(story, "say(fortune_teller, greeting);");
  developer.type("into");
  held_at("say, story.cpp:", "talk(");
  developer.until("_1.姓名 = \"算命先生\"");
  developer.ask("where", "  2  途径牛家村-算命先生  storytellers.cpp:");
  developer.type("out");
  game.until("nil\n");  // the customer is being greeted
  game.type("read");
  held_at(story, "if (ask(");
  developer.ask("what hero[110] - 1", '\n' + std::to_string(money - 1) + '\n');
  developer.type("go");
  game.until("一文钱一卦");
  game.ask("choose 替我算", "nil\n");
  game.ask("read", "]\n");
  game.ask("choose 别泄", "nil\n");
  EXPECT_EQ(game.ask("call get_money", "\n"), std::to_string(money - 1) + '\n');

  // What it is told, without holding.
  developer.type("forget");
  developer.ask("break 途径牛家村-算命先生 if print(\"银两\", hero.银两)", "SCENE(");
  while (game.ask("call debugger_print_behavior", "nil\n").find("print") == std::string::npos) ::usleep(1000);
  game.ask("start 途径牛家村-算命先生", "nil\n");
  developer.until("log: \"银两\" " + std::to_string(money - 1) + '\n');
  game.ask("call console.group 账目", "nil\n");
  game.ask("call console.warn 欠 3", "nil\n");
  game.ask("call console.group_end", "nil\n");
  game.ask("call debugger_setopt pretty_print [[mute, true]]", "nil\n");
  game.ask("call Log INFO 没人听见", "nil\n");
  game.ask("call console.log 完", "nil\n");
  developer.until("\"账目\"\n  warning: \"欠\" 3\nlog: \"完\"\n");
}

// A front end that listens, and says these bytes to whoever comes.
struct Peer {
  int door = listen_here(0), socket = -1;
  ~Peer() { ::close(door), hang_up(); }
  void answer(const std::string& bytes) {
    pollfd one{door, POLLIN, 0};
    ASSERT_EQ(::poll(&one, 1, 10000), 1);
    socket = ::accept(door, nullptr, nullptr);
    ASSERT_EQ(::send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL), ssize_t(bytes.size()));
  }
  void hang_up() {
    if (socket >= 0) ::close(std::exchange(socket, -1));
  }
};

static std::string packet(const std::string& payload, std::size_t length) {
  std::string head;
  for (int byte = 0; byte < 4; ++byte) head += char(length >> (8 * byte));
  return head + payload;
}
static std::string packet(const json& command) { return packet(packed(command), packed(command).size()); }

TEST(Debugger, APeerThatMisbehavesIsLeft) {
  const std::string shakes = packet(json::array({"handshaked"}));
  const auto message = [](const char* method, const json& params) {
    return packet(json::array({"message", {{"method", method}, {"params", params}}}));
  };
  const struct {
    std::string says;
    bool hangs_up;
    int seconds;
    std::string reason;
  } peers[] = {
      {"", false, 9, ""},
      {"", false, 11, "doesn't shake hands"},
      {shakes, false, 11, "doesn't shake hands"},
      {"GET / HTTP/1.1\r\n\r\n", false, 0, "a packet of 542393671 bytes"},
      {packet(std::string(100, '\x91'), 100), false, 0, "too deep"},
      {packet(json{{"not", "a command"}}), false, 0, "no command"},
      {shakes.substr(0, 7), false, 4, ""},
      {shakes.substr(0, 7), false, 6, "the rest of a packet doesn't come"},
      {shakes.substr(0, 7), true, 0, "remote closed"},
      {message("session.prepareInfo", {{"breakpoints", {{{"line", "three"}}}}}), false, 0, "must be number"},
      {message("behavior.queryRepl", 5), false, 0, ""},
  };
  for (const auto& peer : peers) {
    Peer door;
    Session session;
    std::string told;
    tell_of_rows([&](Level, std::string_view text) { told += text; });
    session.start({{"iostream", {{"port", port_of(door.door)}}}});
    door.answer(peer.says);
    if (peer.hangs_up) door.hang_up();
    const auto begin = std::chrono::steady_clock::now();
    for (int frame = 0; frame < 3; ++frame) session.idle(begin);
    session.idle(begin + std::chrono::seconds(peer.seconds));
    EXPECT_EQ(session.is_open(), peer.reason.empty()) << peer.says << told;
    EXPECT_NE(told.find(peer.reason), std::string::npos) << told;
    tell_of_rows({});
  }

  const Peer deaf;
  Packets line(port_of(deaf.door));
  line.send(std::string(10'000'000, 'x'));
  const auto begin = std::chrono::steady_clock::now();
  for (int frame = 0; frame < 100; ++frame) line.serve(begin);
  EXPECT_NO_THROW(line.serve(begin + std::chrono::seconds(4)));
  EXPECT_THROW(line.serve(begin + std::chrono::seconds(6)), std::runtime_error);
}

class DebuggerLooks : public WorldTest {};
TEST_F(DebuggerLooks, IntoWhatTheDeveloperWrites) {
  const Rec somebody = 洪七公.record();
  const Names names{{"_1", somebody}, {"_2", List{5, "酒"}}, {"misc", misc}};
  const struct {
    std::string code;
    Value value;
  } expressions[] = {
      {"1 + 2 * 3 - 4 / 2", 5},
      {"-(1 - 3) % 2 == 0 and not false", true},
      {"_1.姓名 == \"洪七公\"", true},
      {"_2[1] + 1", 6},
      {"_2[3]", {}},
      {"_2[3] and _2[3].姓名 == \"酒\"", {}},
      {"nil or \"酒\" < \"茶\"", std::string("酒") < std::string("茶")},
      {"0x10 >= 16", true},
      {"#_2 + #\"酒楼\"", 4},
      {"_2[2] .. 1 + 1 .. _1.姓名 == \"酒2洪七公\"", true},
      {"_2[1] > 3 and print(_2[2], #_2)", {}},
      {"_2[1] > 9 and print(\"没有\")", false},
  };
  List told;
  for (const auto& [code, value] : expressions)
    EXPECT_EQ(evaluate(code, names, [&](const List& values) { told.emplace_back(values); }), value) << code;
  EXPECT_EQ(told, (List{List{"酒", 2}}));
  for (const std::string& code :
       {std::string("_3"), std::string("1 +"), std::string("_1.名"), std::string("_2 + 1"), std::string("1 2"),
        std::string("(1"), std::string(100000, '('), std::string("\"酒"), std::string()})
    EXPECT_THROW(evaluate(code, names), std::exception) << code.substr(0, 20);
}

// What one finds at a line: rules in the front end's words, and whether they hold the game there.
TEST(Debugger, RulesHoldWhereTheyShould) {
  const GameStep line{.event = "line", .file = "src/inn.cpp", .line = 7, .func = "客栈", .depth = 2, .program = 3};
  GameStep deeper = line, error = line, elsewhere = line;
  deeper.depth = 3;
  error.event = "return", error.func = "__error", error.native = true;
  elsewhere.program = 4;
  const json here = {{"event", "line"}, {"file", R"(@.\src//inn.cpp)"}, {"line", 7}};
  json doubtful = here;
  doubtful["cond"] = "no";
  const struct {
    json breakpoints, blackboxes, trapper, pace;
    const GameStep& step;
    bool held;
  } cases[] = {
      {json::array({here}), {}, {}, {}, line, true},
      {json::array({doubtful, here}), {}, {}, {}, line, false},
      {json::array({here}), {{{"file", "@src/inn.cpp"}, {"end_line", 7}}}, {}, {}, line, false},
      {json::array({here}), {{{"file", "@src/inn.cpp"}, {"start_line", 8}}}, {}, {}, line, true},
      {{}, {}, {{"state", "all"}}, {}, error, true},
      {{}, {}, {}, {{"step_type", "over"}}, line, true},
      {{}, {}, {}, {{"step_type", "over"}}, deeper, false},
      {{}, {}, {}, {{"step_type", "into"}}, deeper, true},
      {{}, {}, {}, {{"step_type", "into"}}, elsewhere, false},
      {{}, {}, {}, {{"step_type", "out"}}, line, false},
  };
  for (const auto& one : cases) {
    Behavior rules;
    rules.set_pause_breakpoints(one.breakpoints);
    rules.set_skip_blackboxes(one.blackboxes);
    rules.set_pause_trapper(one.trapper);
    rules.set_pause_pace(one.pace, &line);
    EXPECT_EQ(rules.pauses(one.step, [](const std::string&) { return false; }), one.held) << rules.to_string();
  }
}
