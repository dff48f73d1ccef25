#pragma once
#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <string>

// A program on this machine that the game calls.
class Neighbour {
 public:
  Neighbour() : door_(::socket(AF_INET, SOCK_STREAM, 0)) {
    const int little = 4096;  // what it hasn't read yet soon fills the line
    ::setsockopt(door_, SOL_SOCKET, SO_RCVBUF, &little, sizeof little);
    sockaddr_in here{};
    here.sin_family = AF_INET;
    here.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    ::bind(door_, reinterpret_cast<sockaddr*>(&here), sizeof here);
    ::listen(door_, 8);
    socklen_t size = sizeof here;
    ::getsockname(door_, reinterpret_cast<sockaddr*>(&here), &size);
    port = ntohs(here.sin_port);
  }
  ~Neighbour() {
    hang_up();
    ::close(door_);
  }
  void answer_the_call() { line_ = ::accept(door_, nullptr, nullptr); }
  void hang_up() {
    if (line_ >= 0) ::close(std::exchange(line_, -1));
  }
  void say(std::string_view bytes) { ASSERT_EQ(::send(line_, bytes.data(), bytes.size(), 0), ssize_t(bytes.size())); }
  // So many bytes, or fewer before an end.
  std::string hear(std::size_t count) {
    std::string bytes(count, '\0');
    std::size_t heard = 0;
    for (ssize_t more = 1; heard < count && more > 0; heard += std::size_t(std::max(more, ssize_t(0))))
      more = ::recv(line_, bytes.data() + heard, count - heard, 0);
    return bytes.substr(0, heard);
  }
  int port = 0;

 private:
  int door_, line_ = -1;
};
