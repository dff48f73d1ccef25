#pragma once
#include <memory>
#include <optional>
#include <string>

// A web socket that no frame waits for. Beyond this machine it speaks wss:// only, to whoever bears a certificate for
// that name. Letting it go hangs up.
class WebSocket {
 public:
  // Throws when no such address may be called.
  WebSocket(const std::string& url, const std::string& protocol);
  ~WebSocket();

  // What is sent before the line stands goes out as soon as it does.
  void send_text(const std::string&);
  void send_binary(const std::string&);

  // What came next, if anything did. After an end nothing comes any more.
  struct Delivery {
    enum { message, closed, unreachable } what;
    std::string text;  // the message, or why
  };
  std::optional<Delivery> next();

 private:
  std::shared_ptr<struct WebCall> call_;
};
