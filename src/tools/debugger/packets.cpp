#include "tools/debugger/packets.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <array>
#include <cerrno>
#include <cstring>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "engine/foreign.h"

using nlohmann::json;

constexpr std::size_t head = 4, largest = 16 << 20;
constexpr std::chrono::seconds patience{5};

static sockaddr_in here(int port) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_port = htons(std::uint16_t(port));
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  return address;
}

[[noreturn]] static void fail(int socket, const std::string& what) {
  const std::string why = std::strerror(errno);
  ::close(socket);
  throw std::runtime_error(what + ": " + why);
}

static int new_socket() { return ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0); }

Packets::Packets(int port) : socket_(new_socket()) {
  const sockaddr_in address = here(port);
  if (::connect(socket_, reinterpret_cast<const sockaddr*>(&address), sizeof address) != 0 && errno != EINPROGRESS)
    fail(socket_, "port " + std::to_string(port));
  const int at_once = 1;
  ::setsockopt(socket_, IPPROTO_TCP, TCP_NODELAY, &at_once, sizeof at_once);
}

Packets::Packets(Accepted accepted) : socket_(accepted.socket) {}
Packets::~Packets() { ::close(socket_); }

int listen_here(int port) {
  const int socket = new_socket(), again = 1;
  ::setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &again, sizeof again);
  const sockaddr_in address = here(port);
  if (::bind(socket, reinterpret_cast<const sockaddr*>(&address), sizeof address) != 0 || ::listen(socket, 1) != 0)
    fail(socket, "port " + std::to_string(port));
  return socket;
}

int port_of(int socket) {
  sockaddr_in address{};
  socklen_t size = sizeof address;
  ::getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size);
  return ntohs(address.sin_port);
}

void Packets::send(const json& command) {
  const std::string payload = packed(command);
  if (out_.empty()) moved_out_ = std::chrono::steady_clock::now();
  for (std::size_t i = 0; i < head; ++i) out_ += char(payload.size() >> (8 * i) & 0xff);
  out_ += payload;
}

// Both say whether they got further.
bool Packets::send_some() {
  if (out_.empty()) return false;
  const ssize_t sent = ::send(socket_, out_.data(), out_.size(), MSG_NOSIGNAL);
  if (sent > 0) out_.erase(0, std::size_t(sent));
  else if (errno != EAGAIN && errno != EINTR) throw std::runtime_error(std::strerror(errno));
  return sent > 0;
}
bool Packets::receive_some() {
  static std::array<char, 1 << 16> some;
  const ssize_t got = ::recv(socket_, some.data(), some.size(), 0);
  if (got == 0) throw std::runtime_error("remote closed");
  if (got > 0) in_.append(some.data(), std::size_t(got));
  else if (errno != EAGAIN && errno != EINTR) throw std::runtime_error(std::strerror(errno));
  return got > 0;
}

std::vector<json> Packets::take_commands() {
  std::vector<json> commands;
  std::size_t at = 0;
  while (in_.size() - at > head) {
    std::size_t length = 0;
    for (std::size_t i = 0; i < head; ++i) length |= std::size_t(std::uint8_t(in_[at + i])) << (8 * i);
    if (length > largest) throw std::runtime_error("a packet of " + std::to_string(length) + " bytes");
    if (in_.size() - at - head < length) break;
    json command = unpacked(std::string_view(in_).substr(at + head, length));
    if (!command.is_array() || command.empty() || !command[0].is_string()) throw std::runtime_error("no command");
    commands.push_back(std::move(command));
    at += head + length;
  }
  in_.erase(0, at);
  return commands;
}

std::vector<json> Packets::serve(Time now) {
  if (send_some()) moved_out_ = now;
  if (receive_some() || in_.empty()) moved_in_ = now;
  if (!out_.empty() && now - moved_out_ > patience) throw std::runtime_error("it takes nothing any more");
  if (!in_.empty() && now - moved_in_ > patience) throw std::runtime_error("the rest of a packet doesn't come");
  return take_commands();
}

void Packets::rest(int milliseconds) const {
  pollfd one{socket_, short(out_.empty() ? POLLIN : POLLIN | POLLOUT), 0};
  ::poll(&one, 1, milliseconds);
}
