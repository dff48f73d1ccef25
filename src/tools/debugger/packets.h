#pragma once
#include <chrono>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

// The line between the game and a debugger's front end, the same at both ends. A packet is the length of what follows,
// in four bytes, the lowest first, and a command in MessagePack: ["message", {"method": …, "params": …}].
//
// It never waits for the other end: whoever holds it calls `serve` over and over.
constexpr int default_port = 7010;

class Packets {
 public:
  // To a port of this machine, never to another one.
  explicit Packets(int port);
  // One that came in.
  struct Accepted {
    int socket;
  };
  explicit Packets(Accepted);
  ~Packets();
  Packets(const Packets&) = delete;

  void send(const nlohmann::json& command);

  // Sends what waits and gives the commands that have come. Throws when the other end is gone, sends rubbish or a
  // packet above 16 MB, or gets nowhere with a packet for five seconds.
  using Time = std::chrono::steady_clock::time_point;
  std::vector<nlohmann::json> serve(Time now = std::chrono::steady_clock::now());

  // Returns when something has come, after so many milliseconds at the latest.
  void rest(int milliseconds) const;
  int socket() const { return socket_; }

 private:
  bool send_some();
  bool receive_some();
  std::vector<nlohmann::json> take_commands();

  int socket_;
  std::string out_, in_;
  Time moved_out_, moved_in_;  // when a packet under way last got further
};

// Listens on a port of this machine for the game to come; 0 takes any that is free. Gives the socket. Throws when the
// port is taken.
int listen_here(int port);
int port_of(int socket);
