// A login server gives a secret and the address of a gate; with the gate the game then exchanges sealed messages.
// Screens that belong to playing over the net are events of their names, which say first what is asked of them.
#include "tools/online/online.h"

#include <nlohmann/json.hpp>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/foreign.h"
#include "engine/settings.h"
#include "game/notices/notices.h"
#include "game/saves/folder.h"
#include "runtime/as_json.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "tools/online/seals.h"
#include "tools/online/web_socket.h"
#include "tools/tool.h"

using nlohmann::json;

constexpr int net_close_time = 10, login_time = 30;  // seconds

namespace {
// The gate, and what is needed to come back to it.
struct Gate {
  std::optional<WebSocket> socket;
  bool connected = false;
  std::string url, ser_name, subid, player_id;
  int index = 0, session = 0;  // handshakes and requests, through all connections of a run

  bool reconnect = false;
  std::int64_t lost = 0, tried = 0;  // seconds
} gate;

struct Login {
  std::optional<WebSocket> socket;
  std::string url, proto, token;
  bool pending = false;    // until the gate says yes
  std::int64_t since = 0;  // seconds
  int step = 0;
  std::string challenge, key;
} login;
}  // namespace

static std::string secret;  // of the last login

static void log(const std::string& what) { log_row(Level::info, what); }

// Texts from a server, for the log: short and in one line.
static std::string quoted(const std::string& text) {
  return json(text.substr(0, 200)).dump(-1, ' ', true, json::error_handler_t::replace);
}

// ---- The gate

static void show_loading(bool shown) { trig_event("v_common", {"显示加载中", shown}); }

static void open_gate(const std::string& player, const std::string& proto) {
  ++gate.index;
  gate.connected = false;
  gate.socket.emplace(gate.url, proto);
  log("ready connect url:" + gate.url + " proto" + proto);
  const std::string text =
      to_base64(player) + '@' + gate.ser_name + '#' + gate.subid + ':' + std::to_string(gate.index);
  gate.socket->send_text(text + ':' + to_base64(mark(digest(text), secret)));
}

static void serve_online();
const Command<void()> reconnect("reconnect", [] {
  if (gate.url.empty()) throw std::runtime_error("there is no gate to come back to: nobody has logged in");
  login = {};
  open_gate(gate.player_id, "");
  serve_online();
});

const Command<void()> setReconnectState("setReconnectState", [] {
  if (!CONNECT_IN_TOWN || gate.url.empty()) return;
  serve_online();
  gate.tried = game_clock.seconds;
  if (std::exchange(gate.reconnect, true)) return;  // lost again before it was back
  gate.lost = gate.tried;
  show_loading(true);
});

static void end_reconnecting() {
  if (std::exchange(gate.reconnect, false)) show_loading(false);
}

static void keep_reconnecting() {
  const std::int64_t now = game_clock.seconds;
  if (now - gate.lost > net_close_time) {
    end_reconnecting();
    gate.socket.reset();
    trig_event("v_cave_warn", {"setConnectClose"});
  } else if (now > gate.tried) {
    log("reconnecting..." + std::to_string(gate.tried - gate.lost + 1));
    reconnect();
    gate.tried = now;
  }
}

static void welcome() {
  gate.connected = true;
  login = {};
  if (gate.reconnect) {
    netMessage("reconnected");
    return end_reconnecting();
  }
  play_as(gate.player_id);
  set_serverid(gate.url);
  log("set_serverid " + gate.url);
  netMessage("get_player_status");
}

// Whatever a server says goes to this one command; it can't name another.
static void netprocess(const std::string& bytes) {
  const json message = unpacked(bytes), &header = message.at("header");
  netMessage("netProcess", from_json(header.at("protoid")), from_json(header.at("session")),
             from_json(header.at("response")), from_json(message.at("data")));
}

static void hear_gate(const WebSocket::Delivery& said) {
  if (said.what == WebSocket::Delivery::unreachable) return log(gate.url + ": " + said.text);
  if (said.what == WebSocket::Delivery::closed) {
    log(std::string("------------ msg is nil, in town: ") + (CONNECT_IN_TOWN ? "true" : "false"));
    return setReconnectState();
  }
  if (gate.connected) return netprocess(unsealed(said.text, secret));
  if (said.text == "200 OK") return welcome();
  log("[ERROR] connect error");
  net_close();
}

// ---- The login

static void refuse_login() {
  notice("登录失败，请稍后再试");
  net_close();
}

// "200 address server subid player", the first and the last in base64; or another number, and why.
static void read_answer(const std::string& line) {
  const std::string code = line.substr(0, 3), rest = line.size() > 4 ? line.substr(4) : "";
  if (code != "200") {
    log("login faild! " + quoted(code) + ' ' + (code == "406" ? "请输入正确的账号密码来登录游戏" : quoted(rest)));
    return refuse_login();
  }
  std::vector<std::string> fields(1);
  for (const char c : rest)
    if (c == ' ') fields.emplace_back();
    else fields.back() += c;
  if (fields.size() != 4) throw std::runtime_error("an answer without its four fields");
  const std::string player = from_base64(fields[3]);
  if (player.empty() || player.find_first_not_of("0123456789") != std::string::npos)
    throw std::runtime_error("a player without a number");
  // A gate is called as openly, or as secretly, as the login.
  gate.url = login.url.substr(0, login.url.find("//") + 2) + from_base64(fields[0]);
  gate.ser_name = fields[1];
  gate.subid = fields[2];
  gate.player_id = player.substr(std::min(player.find_first_not_of('0'), player.size() - 1));
  open_gate(player, login.proto);
  login.socket.reset();
}

static void answer_login(const std::string& said) {
  const auto answer = [](const std::string& bytes) { login.socket->send_text(to_base64(bytes)); };
  switch (++login.step) {
    case 1:
      login.challenge = from_base64(said);
      login.key = random_key();
      log("start send clientkey time");
      return answer(public_value(login.key));
    case 2:
      secret = shared_secret(from_base64(said), login.key);
      return answer(mark(login.challenge, secret));
    case 3:
      return answer(sealed(std::exchange(login.token, {}), secret));
    case 4:
      return read_answer(said);
  }
}

static void time_out() {
  log("server wait request timeout");
  net_close();
}

static void hear_login(const WebSocket::Delivery& said) {
  switch (said.what) {
    case WebSocket::Delivery::unreachable:
      log(said.text);
      return refuse_login();
    case WebSocket::Delivery::closed:
      return log("server close fd");
    case WebSocket::Delivery::message:
      return said.text == "408" ? time_out() : answer_login(said.text);
  }
}

// ---- The frame

static void listen(std::optional<WebSocket>& socket, void (*hear)(const WebSocket::Delivery&)) {
  for (int most = 8; socket && most > 0; --most) {  // a flood takes several frames
    const auto said = socket->next();
    if (!said) return;
    hear(*said);
  }
}

static bool served = false;
static bool pump() {
  try {
    listen(login.socket, hear_login);
    listen(gate.socket, hear_gate);
    if (gate.reconnect) keep_reconnecting();
    if (login.pending && game_clock.seconds - login.since > login_time) time_out();
  } catch (const std::exception& wrong) {
    log(std::string("the server is left: ") + wrong.what());
    login.pending ? refuse_login() : net_close();
  }
  return served = login.pending || gate.socket || gate.reconnect;
}

static void serve_online() {
  if (!std::exchange(served, true)) each_frame(pump);
}

const Command<void(std::string, std::string, Access)> net_open("net_open", [](std::string url, std::string proto,
                                                                              Access ac_info) {
  serve_online();
  log("ready connect url:" + url + " proto:" + proto);
  login = {};
  login.socket.emplace(url, proto);
  login.socket->send_text("auth");
  login.url = url;
  login.proto = proto;
  login.token =
      to_base64(ac_info.login_type) + '@' + to_base64(ac_info.open_id) + ':' + to_base64(ac_info.access_token);
  login.since = game_clock.seconds;
  login.pending = true;
});

const Command<void()> net_close("net_close", [] {
  set_serverid();
  login = {};
  gate.socket.reset();
  gate.connected = false;
  gate.url.clear();
  play_as("");
  end_reconnecting();
  trig_event("v_login", {"addUI"});
});

const Command<void(int, Value), 1> net_send("net_send", [](int proto, Value message) {
  if (!gate.socket || !gate.connected) return;
  const json header{{"protoid", proto}, {"session", ++gate.session}, {"response", 0}};
  gate.socket->send_binary(sealed(packed({{"header", header}, {"data", to_json(message)}}), secret));
});

// ---- A remembered login

static std::filesystem::path remembered() { return writable_folder() / "save" / "config" / "login"; }
static Access remembered_login() try {
  return from_value<Access>(from_json(unpacked(read_file(remembered(), 1 << 16).value_or(""))));
} catch (const std::exception&) { return {}; }

const Command<void(Access), 0> set_autologin_info("set_autologin_info", [](Access who) {
  if (who.access_token.empty()) return remove_file(remembered());
  const std::string written = packed({who.login_type, who.open_id, who.access_token});
  if (const auto wrong = write_files({{.path = remembered(), .bytes = written, .is_secret = true}}))
    log("the login can't be remembered: " + wrong.message());
});
const Command<Access()> get_autologin_info("get_autologin_info", remembered_login);

static const Tool online{"online", [](const json&) { trig_event("v_login", {"addUI"}); }};
