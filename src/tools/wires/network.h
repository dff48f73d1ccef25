#pragma once
#include <functional>
#include <map>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>

// Lines to other programs over TCP. Five times a second the game looks what has come, and it waits for nobody.
struct addrinfo;

namespace network {

struct Connection;
using Answer = std::function<void(const nlohmann::json& result)>;

// The first message of the text, or nothing while it isn't whole; the text is what follows it.
std::optional<std::string_view> unpack_line(std::string_view& text);
std::optional<std::string_view> unpack_package(std::string_view& text);  // its length before it, in two bytes

// Takes the answer to a request: [number, result].
void recv(Connection&, std::string_view message);

struct Connection {
  std::string ip;
  int port = 0;
  enum State { off, connecting, connected } state = off;
  // How messages are cut from what comes, and who takes them. Whatever he throws ends the connection.
  std::optional<std::string_view> (*unpack)(std::string_view& text) = unpack_package;
  std::function<void(Connection&, std::string_view message)> recv = network::recv;

  std::string last;          // received, but no whole message yet
  std::string unsent;        // until the other one takes it
  int session = 0;           // the number of the last request
  std::map<int, Answer> cb;  // who waits for the answer to which request

  std::function<void()> then;  // once it is connected
  std::shared_ptr<addrinfo> address;
  int tcp = -1;
  double patience = 0;  // until then it tries to connect
};

// Tries for 15 seconds. An earlier connection to the same place ends; whoever waits there for an answer still does.
Connection& connect(const std::string& ip, int port, std::function<void()> then = {});
void close(Connection&);

void sendline(Connection&, const std::string& line);
void sendpackage(Connection&, std::string_view pack, int session);
// Asks for something by name: [number, name, arguments].
void _send(Connection&, const std::string& id, const nlohmann::json& arguments, Answer = {});

// The same, by the connection that was made the usual one.
void set_default(Connection&);
void send(const std::string& id, const nlohmann::json& arguments, Answer = {});

}  // namespace network
