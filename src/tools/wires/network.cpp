#include "tools/wires/network.h"

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cerrno>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <utility>

#include "engine/clock.h"
#include "engine/foreign.h"
#include "runtime/log.h"
#include "tools/tool.h"

using nlohmann::json;

namespace network {

constexpr double SOCKET_TICK_TIME = 200, SOCKET_CONNECT_FAIL_TIMEOUT = 15000;
constexpr std::size_t longest_message = 65535, most_unsent = 1 << 20;

static std::map<std::string, Connection>& connections() {
  static std::map<std::string, Connection> all;
  return all;
}

static void log(const Connection& st, const std::string& what) {
  log_row(Level::info, st.ip + ':' + std::to_string(st.port) + ' ' + what);
}

// ---- Connecting

// Only numbers: to look a name up could take long.
static std::shared_ptr<addrinfo> address_of(const std::string& ip, int port) {
  addrinfo wanted{}, *found = nullptr;
  wanted.ai_flags = AI_NUMERICHOST | AI_NUMERICSERV;
  wanted.ai_socktype = SOCK_STREAM;
  if (::getaddrinfo(ip.c_str(), std::to_string(port).c_str(), &wanted, &found) != 0)
    throw std::runtime_error(ip + ':' + std::to_string(port) + " is no address like 127.0.0.1:7007");
  return {found, ::freeaddrinfo};
}

static void try_to_connect(Connection& st) {
  if (::connect(st.tcp, st.address->ai_addr, st.address->ai_addrlen) == 0 || errno == EISCONN) {
    log(st, "connected!!!");
    st.state = Connection::connected;
    if (st.then) st.then();
  } else if (game_clock.now >= st.patience) {
    log(st, "connect failed !!!!");
    close(st);
  }
}

// ---- Receiving

static void cut_messages(Connection& st) {
  const std::string text = std::exchange(st.last, {});
  std::string_view rest = text;
  while (const auto message = st.unpack(rest)) {
    st.recv(st, *message);
    if (st.state != Connection::connected) return;
  }
  if (rest.size() > longest_message + 2) throw std::runtime_error("a message without end");
  st.last = rest;
}

static void receive(Connection& st) {
  static std::array<char, 1 << 16> bytes;  // as much at a time, however much there is
  const ssize_t count = ::recv(st.tcp, bytes.data(), bytes.size(), 0);
  if (count < 0 && (errno == EAGAIN || errno == EINTR)) return;
  if (count <= 0) {
    log(st, "closed");
    return close(st);
  }
  st.last.append(bytes.data(), std::size_t(count));
  cut_messages(st);
}

// ---- Sending

static void flush(Connection& st) {
  if (st.unsent.empty()) return;
  const ssize_t count = ::send(st.tcp, st.unsent.data(), st.unsent.size(), MSG_NOSIGNAL);
  if (count > 0) st.unsent.erase(0, std::size_t(count));
  if (st.unsent.size() <= most_unsent) return;
  log(st, "doesn't listen");
  close(st);
}

// What is told while it connects waits for that.
static void send_bytes(Connection& st, std::string_view bytes) {
  if (st.state == Connection::off) return log(st, "isn't connected: nothing is sent");
  st.unsent += bytes;
  flush(st);
}

void sendline(Connection& st, const std::string& line) { send_bytes(st, line + '\n'); }

void sendpackage(Connection& st, std::string_view pack, int session) {
  if (pack.size() > longest_message)
    return log(st, std::to_string(session) + " is too long to be sent: " + std::to_string(pack.size()) + " bytes");
  std::string package{char(pack.size() >> 8), char(pack.size())};
  send_bytes(st, package.append(pack));
}

void _send(Connection& st, const std::string& id, const json& arguments, Answer answer) {
  const int number = ++st.session;
  st.cb[number] = std::move(answer);
  log(st, std::to_string(number) + "_req_" + id);
  sendpackage(st, packed({number, id, arguments}), number);
}

// ---- Messages

std::optional<std::string_view> unpack_line(std::string_view& text) {
  const std::size_t end = text.find('\n');
  if (end == std::string_view::npos) return {};
  const std::string_view line = text.substr(0, end);
  text.remove_prefix(end + 1);
  return line;
}

std::optional<std::string_view> unpack_package(std::string_view& text) {
  if (text.size() < 2) return {};
  const std::size_t length = std::size_t(std::uint8_t(text[0])) << 8 | std::uint8_t(text[1]);
  if (text.size() < length + 2) return {};
  const std::string_view package = text.substr(2, length);
  text.remove_prefix(length + 2);
  return package;
}

void recv(Connection& st, std::string_view message) {
  const json answer = unpacked(message);
  const int number = answer.at(0).get<int>();
  const auto asked = st.cb.extract(number);
  if (!asked) throw std::runtime_error("an answer to nothing");
  log(st, std::to_string(number) + "_rev");
  if (asked.mapped()) asked.mapped()(answer.at(1));
}

// ---- The task

static void serve(Connection& st) try {
  if (st.state == Connection::connecting) return try_to_connect(st);
  flush(st);
  if (st.state == Connection::connected) receive(st);
} catch (const std::exception& wrong) {
  log(st, std::string("is left: ") + wrong.what());
  close(st);
}

static bool served = false;

static bool serve_all() {
  static double next = 0;
  if (game_clock.now < next) return true;
  next = game_clock.now + SOCKET_TICK_TIME;
  const auto lives = [](const auto& connection) { return connection.second.state != Connection::off; };
  for (auto& connection : connections())
    if (lives(connection)) serve(connection.second);
  return served = std::ranges::any_of(connections(), lives);
}

Connection& connect(const std::string& ip, int port, std::function<void()> then) {
  const auto address = address_of(ip, port);
  Connection& st = connections()[ip + ':' + std::to_string(port)];
  close(st);
  st.ip = ip;
  st.port = port;
  st.address = address;
  st.then = std::move(then);
  st.patience = game_clock.now + SOCKET_CONNECT_FAIL_TIMEOUT;
  st.tcp = ::socket(address->ai_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
  st.state = Connection::connecting;
  if (!std::exchange(served, true)) each_frame(serve_all);
  return st;
}

void close(Connection& st) {
  if (st.tcp >= 0) ::close(st.tcp);
  st.tcp = -1;
  st.last.clear();
  st.unsent.clear();
  st.state = Connection::off;
}

static Connection* usual = nullptr;
void set_default(Connection& st) { usual = &st; }
void send(const std::string& id, const json& arguments, Answer answer) {
  if (usual) _send(*usual, id, arguments, std::move(answer));
  else log_row(Level::info, id + " isn't sent: no connection is the usual one");
}

}  // namespace network
