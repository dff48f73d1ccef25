// What a server's news can be handed to.
#include <cmath>

#include "engine/clock.h"
#include "engine/numbers.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "tools/online/online.h"
#include "tools/tool.h"

const Command<void(std::string, Value, Value, Value, Value), 1> netMessage("netMessage", [](std::string name, Value a,
                                                                                            Value b, Value c, Value d) {
  const AnyCommand* command = AnyCommand::called(name);
  if (!command) return;
  command->call(given({a, b, c, d}), {});
});

static Value server;
const Command<void(Value), 0> set_serverid("set_serverid", [](Value address) { server = address; });
static const Command<bool()> get_isconnect("get_isconnect", [] { return server.has(); });

static const Command<void(Value)> netmsg_login("netmsg_login", [](Value msg) {
  trig_event("v_login", {"login", msg});
});
static const Command<void(Value)> netmsg_chat("netmsg_chat", [](Value msg) {
  trig_event("v_chat_box", {"chat", msg});
});
static const Command<void(Value, Value)> noti_newsave("noti_newsave", [](Value id, Value seed) {
  trig_event("save_new", {id, seed});
});
static const Command<void()> coon_timeout_close("coon_timeout_close", [] {
  log_row(Level::info, "reconnect time out, back to login opration");
  net_close();
});

static const Command<double(Value)> toint("toint", [](Value number) {
  return std::floor(number.kind() == Value::Kind::text ? number_in(number.text()).value() : number.number());
});

// ---- The server's clock

static std::int64_t ahead = 0;  // seconds
static const Command<void(std::int64_t)> setSvTime("setSvTime",
                                                   [](std::int64_t now) { ahead = now - game_clock.seconds; });
static const Command<std::int64_t()> getSvTime("getSvTime", [] { return game_clock.seconds + ahead; });

// The two largest parts of a duration.
static const Command<std::string(int)> timeStr("timeStr", [](int seconds) {
  const auto part = [](int count, const char* unit) { return std::to_string(count) + unit; };
  const int minutes = seconds / 60;
  if (seconds > 3600) return part(minutes / 60, "小时") + part(minutes % 60, "分");
  if (seconds > 60) return part(minutes, "分") + part(seconds % 60, "秒");
  return part(seconds, "秒");
});
