// Lines to programs on this machine: friendly, slow, rude and gone.
#include <chrono>
#include <fstream>
#include <nlohmann/json.hpp>
#include <sstream>
#include <thread>

#include "engine/clock.h"
#include "engine/foreign.h"
#include "engine/settings.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "tests/tools/neighbour.h"
#include "tests/world.h"
#include "tools/tool.h"
#include "tools/wires/network.h"

using network::Connection;
using nlohmann::json;

namespace {

// Frames pass until it is so.
bool until(const std::function<bool()>& met) {
  using Time = std::chrono::steady_clock;
  // Thirty seconds of real time at most, on a clock that nobody can set back. The short sleep lets
  // the other side's threads run, and met is asked once more at the end so that the last frame
  // counts.
  for (const auto end = Time::now() + std::chrono::seconds(30); !met() && Time::now() < end;) {
    game_clock.step();
    serve_tools();
    run_programs();
    std::this_thread::sleep_for(std::chrono::microseconds(100));
  }
  return met();
}

class Wires : public testing::Test {
 protected:
  // The variable has to be set before the log is opened, or the log would not land in this test's
  // scratch folder.
  void SetUp() override {
    ::setenv("MOSHANG_DATA", scratch_.folder.c_str(), 1);
    open_log();
  }
  // Reads the whole log anew at each call. Static, so that lambdas without a capture can ask it
  // too.
  static std::string logged() {
    std::ifstream file(writable_folder() / "log/game.csv");
    return (std::ostringstream() << file.rdbuf()).str();
  }
  // connect only begins the call; frames must pass before it stands. The neighbour answers
  // afterwards, since the kernel connects a caller before anyone accepts.
  Connection& call(Neighbour& neighbour) {
    Connection& line = network::connect("127.0.0.1", neighbour.port);
    EXPECT_TRUE(until([&] { return line.state == Connection::connected; }));
    neighbour.answer_the_call();
    return line;
  }
  const Scratch scratch_;
};

// Two bytes of length, the high one first, then the bytes: 300 bytes are led by 0x01 0x2C. So
// 65,535 is the longest that fits.
std::string package(const std::string& bytes) {
  return std::string{char(bytes.size() >> 8), char(bytes.size())} + bytes;
}

TEST_F(Wires, CarryRequestsAndTheirAnswers) {
  Neighbour neighbour;
  Connection& line = call(neighbour);
  // send names no line, so it needs a default one.
  set_default(line);
  std::string answers;
  const auto keep = [&](const json& answer) { answers += answer.dump(); };
  network::send("问路", {"牛家村", 2}, keep);
  network::send("问候", "再会", keep);
  const std::string asked = package(packed({1, "问路", {"牛家村", 2}})) + package(packed({2, "问候", "再会"}));
  EXPECT_EQ(neighbour.hear(asked.size()), asked);

  // The answers come in the wrong order, the second request's first, so each must find its
  // callback by its number.
  const std::string told = package(packed({2, "走好"})) + package(packed({1, {"东", 3}}));
  // The last three bytes are held back: the first answer must be given at once while the torn one
  // waits for its end.
  neighbour.say(told.substr(0, told.size() - 3));
  EXPECT_TRUE(until([&] { return !answers.empty(); }));
  neighbour.say(told.substr(told.size() - 3));
  // The first answer alone is 8 bytes long, two quotes and two characters of three bytes; more
  // than 10 means the second has come.
  EXPECT_TRUE(until([&] { return answers.size() > 10; }));
  EXPECT_EQ(answers, R"("走好"["东",3])");
  // The log names the request but keeps quiet about what was in it.
  EXPECT_NE(logged().find("1_req_问路"), std::string::npos);
  EXPECT_EQ(logged().find("牛家村"), std::string::npos);
}

// What the line doesn't take at once goes out later, whole and in order.
TEST_F(Wires, KeepWhatASlowListenerHasntReadYet) {
  Neighbour neighbour;
  Connection& line = call(neighbour);
  std::string sent;
  // Nobody reads yet, so the system's buffers fill and the rest piles up in unsent. Each package
  // has a letter of its own, so a swap or a gap would show.
  for (char letter = 'a'; line.unsent.size() < 200'000; ++letter) {
    const std::string text(60'000, letter);
    network::sendpackage(line, text, 0);
    sent += package(text);
  }
  network::sendpackage(line, std::string(65'536, 'x'), 0);  // too long for a package
  std::string heard;
  // hear waits for all the bytes while frames must pass to send them, so it needs its own thread.
  // heard may be read only after the join.
  std::thread listens([&] { heard = neighbour.hear(sent.size()); });
  EXPECT_TRUE(until([&] { return line.unsent.empty(); }));
  listens.join();
  // Not EXPECT_EQ, which would print hundreds of thousands of letters on a failure.
  EXPECT_TRUE(heard == sent);

  while (line.state == Connection::connected) network::sendpackage(line, std::string(60'000, 'y'), 0);
  EXPECT_NE(logged().find("doesn't listen"), std::string::npos);
}

TEST_F(Wires, EndWithWhoeverIsRudeOrGone) {
  // In turn: gone without a word; nine bytes promised and four given; arrays nested 60,000 deep;
  // an answer to number 77, which was never asked; and a byte that MessagePack never uses. The
  // second gives its size because the text starts with a zero byte.
  const std::pair<std::string, const char*> cases[] = {
      {"", "closed"},
      {std::string("\0\x09half", 6), "closed"},
      {package(std::string(60'000, '\x91')), "too deep"},
      {package(packed({77, "?"})), "an answer to nothing"},
      {package("\xc1"), "not readable"},
  };
  for (const auto& [said, reason] : cases) {
    open_log();
    Neighbour neighbour;
    const Connection& line = call(neighbour);
    neighbour.say(said);
    neighbour.hang_up();
    EXPECT_TRUE(until([&] { return line.state == Connection::off; })) << reason;
    EXPECT_NE(logged().find(reason), std::string::npos) << logged();
  }
}

TEST_F(Wires, TryForFifteenSecondsAndAreMadeAnew) {
  Neighbour neighbour;
  const Connection& line = call(neighbour);
  // A second call to the same address ends the first one. line is still read afterwards, so the
  // Connection must outlive being made anew.
  network::connect("127.0.0.1", neighbour.port);
  EXPECT_EQ(neighbour.hear(1), "");  // the first one has ended
  EXPECT_TRUE(until([&] { return line.state == Connection::connected; }));

  int nobody = 0;
  { nobody = Neighbour().port; }
  const Connection& vain = network::connect("127.0.0.1", nobody);
  // Measured on the game's clock, in milliseconds. The real 30 seconds in until leave room for
  // these 15.
  const double began = game_clock.now;
  EXPECT_TRUE(until([&] { return vain.state == Connection::off; }));
  EXPECT_NEAR(game_clock.now - began, 15'000, 300);
  EXPECT_NE(logged().find("connect failed !!!!"), std::string::npos);
}

// An overlay is told what it follows, and raises what it may.
TEST_F(Wires, TellAndHearEvents) {
  Neighbour overlay;
  // tells lists the events passed on to the overlay, hears those it may raise here.
  keep_setting("wires", {{"overlay", {{"port", overlay.port}, {"tells", {"进入地图事件"}}, {"hears", {"投票"}}}}});
  ::call("wires");
  // Not among those it tells, so it must be missing from what the overlay hears.
  trig_event("等级提升");
  trig_event("进入地图事件", {2, "牛家村"});  // it waits for the line
  std::string votes;
  run_program("counts", [&] {
    for (;;) {
      wait1("投票");
      votes += Value(event_info()).shown();
    }
  });
  EXPECT_TRUE(until([] { return logged().find("connected!!!") != std::string::npos; }));
  overlay.answer_the_call();
  ::call("rpt_event", {"overlay", "天色", true});
  const std::string told = "[\"进入地图事件\",2,\"牛家村\"]\n[\"天色\",true]\n";
  EXPECT_EQ(overlay.hear(told.size()), told);

  // Two votes count, one of them empty. The third line isn't in hears and ends the connection, so
  // the vote after it never arrives and the overlay's last hear gives nothing.
  overlay.say("[\"投票\",3,[\"甲\",null]]\n[\"投票\"]\n[\"返回标题\"]\n[\"投票\"]\n");
  EXPECT_TRUE(until([&] { return logged().find("it may not raise") != std::string::npos; }));
  EXPECT_EQ(votes, "[3, [\"甲\", nil]][]");
  EXPECT_EQ(overlay.hear(1), "") << "the line still stands";
  clear_programs();
}

}  // namespace
