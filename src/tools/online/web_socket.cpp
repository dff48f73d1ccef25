#include "tools/online/web_socket.h"

#include <utility>  // Beast forgets it
//
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/ssl.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <deque>
#include <functional>
#include <regex>
#include <stdexcept>

namespace asio = boost::asio;
namespace beast = boost::beast;
using asio::use_awaitable;
using asio::ip::tcp;

// Never taken down: while a name is looked up, that would take as long as the answer.
static asio::io_context& io() {
  static auto& context = *new asio::io_context(1);
  return context;
}

constexpr std::size_t longest_message = 1 << 16, most_unsent = 1000, most_unread = 8;
constexpr int most_steps = 100;  // at a time, however much comes
constexpr auto patience = std::chrono::seconds(10);

namespace {
struct Address {
  bool sealed;
  std::string host, port, path;
};
}  // namespace

static Address address_in(const std::string& url) {
  static const std::regex form("(wss?)://([A-Za-z0-9.-]+)(:([0-9]+))?(/[!-~]*)?");
  constexpr std::size_t longest = 250;  // the match calls itself for each letter, and a server names addresses, too
  std::smatch part;
  if (url.size() > longest || !std::regex_match(url, part, form))
    throw std::runtime_error("no address of a web socket");
  const Address address{part[1] == "wss", part[2],
                        part[4].matched    ? part[4].str()
                        : part[1] == "wss" ? "443"
                                           : "80",
                        part[5].matched ? part[5].str() : "/"};
  if (!address.sealed && address.host != "127.0.0.1" && address.host != "localhost")
    throw std::runtime_error("beyond this machine only wss:// is spoken");
  return address;
}

// What the two ends of a call share: whoever made it may hang up at any time, and its tasks end a little later.
struct WebCall {
  std::deque<WebSocket::Delivery> come;
  std::deque<std::pair<bool, std::string>> unsent;  // binary or not
  bool over = false;
  std::function<void()> write = [] {}, close = [] {};

  void send(bool binary, const std::string& message) {
    if (over) return;
    if (unsent.size() == most_unsent) return close();  // nobody listens
    unsent.emplace_back(binary, message);
    if (unsent.size() == 1) write();
  }
};
using Calling = std::shared_ptr<WebCall>;
template <typename Line>
using Socket = std::shared_ptr<beast::websocket::stream<Line>>;

static asio::awaitable<void> secure(beast::tcp_stream&, const std::string&) { co_return; }
static asio::awaitable<void> secure(beast::ssl_stream<beast::tcp_stream>& line, const std::string& host) {
  line.set_verify_callback(asio::ssl::host_name_verification(host));
  SSL_set_tlsext_host_name(line.native_handle(), host.c_str());
  co_await line.async_handshake(asio::ssl::stream_base::client, use_awaitable);
}

template <typename Line>
static asio::awaitable<void> connect(Calling call, Socket<Line> socket, Address to, std::string protocol) {
  tcp::resolver resolver(io());
  const auto places = co_await resolver.async_resolve(to.host, to.port, use_awaitable);
  if (call->over) throw std::runtime_error("hung up");
  auto& line = beast::get_lowest_layer(*socket);
  line.expires_after(patience);
  co_await line.async_connect(places, use_awaitable);
  co_await secure(socket->next_layer(), to.host);
  line.expires_never();
  socket->set_option(beast::websocket::stream_base::timeout{patience, beast::websocket::stream_base::none(), false});
  socket->set_option(beast::websocket::stream_base::decorator([protocol](beast::websocket::request_type& request) {
    if (!protocol.empty()) request.set(beast::http::field::sec_websocket_protocol, protocol);
  }));
  socket->read_message_max(longest_message);
  const std::string host = to.host + ':' + to.port;
  co_await socket->async_handshake(host, to.path, use_awaitable);
}

template <typename Line>
static asio::awaitable<void> write_all(Calling call, Socket<Line> socket) {
  for (; !call->unsent.empty(); call->unsent.pop_front()) {
    socket->binary(call->unsent.front().first);
    co_await socket->async_write(asio::buffer(call->unsent.front().second), use_awaitable);
  }
}

// Whoever sends faster than frames take it waits his turn.
static asio::awaitable<void> room(Calling call) {
  asio::steady_timer timer(io());
  while (call->come.size() >= most_unread && !call->over) {
    timer.expires_after(std::chrono::milliseconds(5));
    co_await timer.async_wait(use_awaitable);
  }
}

template <typename Line>
static asio::awaitable<void> talk(Calling call, Socket<Line> socket, Address to, std::string protocol) {
  auto end = WebSocket::Delivery::unreachable;
  try {
    call->close = [socket] { beast::get_lowest_layer(*socket).close(); };
    co_await connect(call, socket, to, protocol);
    end = WebSocket::Delivery::closed;
    call->write = [socket, self = std::weak_ptr(call)] {
      asio::co_spawn(io(), write_all(self.lock(), socket), asio::detached);
    };
    if (!call->unsent.empty()) call->write();
    for (beast::flat_buffer message;; message.clear()) {
      co_await socket->async_read(message, use_awaitable);
      call->come.push_back({WebSocket::Delivery::message, beast::buffers_to_string(message.data())});
      co_await room(call);
    }
  } catch (const std::exception& why) {
    call->over = true;
    call->come.push_back({end, why.what()});
  }
}

template <typename Line, typename... Sealed>
static void begin(const Calling& call, const Address& to, const std::string& protocol, Sealed&... sealed) {
  const auto socket = std::make_shared<beast::websocket::stream<Line>>(io(), sealed...);
  asio::co_spawn(io(), talk(call, socket, to, protocol), asio::detached);
}

static asio::ssl::context& certificates() {
  static asio::ssl::context all = [] {
    asio::ssl::context trusted(asio::ssl::context::tls_client);
    trusted.set_default_verify_paths();
    trusted.set_verify_mode(asio::ssl::verify_peer);
    return trusted;
  }();
  return all;
}

WebSocket::WebSocket(const std::string& url, const std::string& protocol) : call_(std::make_shared<WebCall>()) {
  const Address to = address_in(url);
  if (to.sealed) begin<beast::ssl_stream<beast::tcp_stream>>(call_, to, protocol, certificates());
  else begin<beast::tcp_stream>(call_, to, protocol);
}
WebSocket::~WebSocket() {
  call_->over = true;
  call_->close();
}

void WebSocket::send_text(const std::string& message) { call_->send(false, message); }
void WebSocket::send_binary(const std::string& message) { call_->send(true, message); }

std::optional<WebSocket::Delivery> WebSocket::next() {
  io().restart();  // it stops whenever nobody talks
  for (int steps = 0; steps < most_steps && io().poll_one() > 0;) ++steps;
  if (call_->come.empty()) return {};
  Delivery first = std::move(call_->come.front());
  call_->come.pop_front();
  return first;
}
