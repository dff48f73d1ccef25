// A login server and a gate on this machine, as they should be and as they shouldn't.
#include "tools/online/online.h"

#include <arpa/inet.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <future>
#include <nlohmann/json.hpp>

#include "engine/clock.h"
#include "engine/foreign.h"
#include "game/saves/folder.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "tests/world.h"
#include "tools/online/seals.h"
#include "tools/online/web_socket.h"
#include "tools/tool.h"

using namespace std::chrono_literals;

namespace {

// ---- The other end of a web socket

class Server {
 public:
  explicit Server(SSL_CTX* certificate = nullptr)
      : certificate_(certificate), door_(::socket(AF_INET, SOCK_STREAM, 0)) {
    std::signal(SIGPIPE, SIG_IGN);
    sockaddr_in here{};
    here.sin_family = AF_INET;
    here.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    const timeval patience{.tv_sec = 5, .tv_usec = 0};
    ::setsockopt(door_, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    ::bind(door_, reinterpret_cast<sockaddr*>(&here), sizeof here);
    ::listen(door_, 8);
    socklen_t size = sizeof here;
    ::getsockname(door_, reinterpret_cast<sockaddr*>(&here), &size);
    port = std::to_string(ntohs(here.sin_port));
  }
  ~Server() {
    hang_up();
    ::close(door_);
  }

  // Gives what the caller said first: his request.
  std::string answer_the_call() {
    const int caller = ::accept(door_, nullptr, nullptr);
    const timeval patience{.tv_sec = 5, .tv_usec = 0};
    ::setsockopt(caller, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    hang_up();
    line_ = BIO_new_socket(caller, BIO_CLOSE);
    if (certificate_) {
      BIO* secret = BIO_new_ssl(certificate_, 0);
      line_ = BIO_push(secret, line_);
    }
    std::string request;
    while (!request.ends_with("\r\n\r\n")) {
      const std::string next = read(1);
      if (next.empty()) return "";
      request += next;
    }
    const std::size_t key = request.find("Sec-WebSocket-Key: ") + 19;
    const std::string proof =
        request.substr(key, request.find('\r', key) - key) + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
    std::string hash(20, '\0');
    EVP_Digest(proof.data(), proof.size(), reinterpret_cast<unsigned char*>(hash.data()), nullptr, EVP_sha1(), nullptr);
    write("HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: " +
          to_base64(hash) + "\r\n\r\n");
    return request;
  }
  void hang_up() { BIO_free_all(std::exchange(line_, nullptr)); }

  void say(const std::string& message) {
    const auto size = message.size();
    write(size < 126 ? std::string{'\x82', char(size)} : std::string{'\x82', 126, char(size >> 8), char(size)});
    write(message);
  }
  std::string hear() {
    std::string size = read(2);
    if (size.size() < 2) return "";
    size = size[1] == char(0x80 | 126) ? read(2) : std::string{0, char(size[1] & 127)};
    const std::string mask = read(4);
    std::string message = read(std::size_t(std::uint8_t(size[0]) << 8 | std::uint8_t(size[1])));
    for (std::size_t i = 0; i < message.size(); ++i) message[i] = char(message[i] ^ mask[i % 4]);
    return message;
  }
  void write(const std::string& bytes) { BIO_write(line_, bytes.data(), int(bytes.size())); }

  std::string port;

 private:
  std::string read(std::size_t count) {
    std::string bytes;
    for (char next = 0; bytes.size() < count && BIO_read(line_, &next, 1) == 1;) bytes += next;
    return bytes;
  }
  SSL_CTX* certificate_;
  int door_;
  BIO* line_ = nullptr;
};

// ---- The game's end

std::string news;
const Command<void(int, int, int, Value)> netProcess("netProcess",
                                                     [](int protoid, int session, int response, Value data) {
                                                       news += Value(List{protoid, session, response, data}).shown();
                                                     });
const Command<void()> get_player_status("get_player_status", [] { news += "status "; });
const Command<void()> come_back("reconnected", [] { news += "reconnected "; });

void frame() {
  game_clock.step();
  serve_tools();
  run_programs();
  std::this_thread::sleep_for(100us);
}

class Online : public testing::Test {
 protected:
  void SetUp() override {
    ::setenv("MOSHANG_DATA", scratch_.folder.c_str(), 1);
    open_log();
    news.clear();
    screens_.clear();
    on_event = [this](const std::string& name, const List& arguments) {
      if (name.starts_with("v_")) screens_ += name + Value(arguments).shown();
    };
  }
  void TearDown() override {
    net_close();
    on_event = {};
  }
  static std::string logged() { return read_file(writable_folder() / "log/game.csv").value_or(""); }

  // Frames pass while a server does its part.
  template <typename Part>
  static auto meanwhile(Part part) {
    auto done = std::async(std::launch::async, part);
    while (done.wait_for(0s) != std::future_status::ready) frame();
    return done.get();
  }
  static bool until(const std::function<bool()>& met) {
    for (const auto end = std::chrono::steady_clock::now() + 30s; !met() && std::chrono::steady_clock::now() < end;)
      frame();
    return met();
  }

  void ask_for_login(const Server& server) {
    net_open("ws://127.0.0.1:" + server.port, "jianghu", {"guest", "张三", "芝麻开门"});
  }
  // Gives the secret.
  static std::string admit(Server& server, const std::string& answer) {
    EXPECT_NE(server.answer_the_call().find("Sec-WebSocket-Protocol: jianghu\r\n"), std::string::npos);
    EXPECT_EQ(server.hear(), "auth");
    const std::string challenge = random_key(), key = random_key();
    server.say(to_base64(challenge));
    const std::string secret = shared_secret(from_base64(server.hear()), key);
    server.say(to_base64(public_value(key)));
    EXPECT_EQ(from_base64(server.hear()), mark(challenge, secret));
    server.say("who are you?");
    EXPECT_EQ(unsealed(from_base64(server.hear()), secret),
              to_base64("guest") + '@' + to_base64("张三") + ':' + to_base64("芝麻开门"));
    server.say(answer);
    return secret;
  }
  static std::string greeting(const std::string& player, int index, const std::string& secret) {
    const std::string text = to_base64(player) + "@华山#7:" + std::to_string(index);
    return text + ':' + to_base64(mark(digest(text), secret));
  }

  const Scratch scratch_;
  std::string screens_;
};

TEST_F(Online, LogsInTalksAndComesBackAfterALoss) {
  Server login, gate;
  ask_for_login(login);
  const std::string secret = meanwhile([&] {
    const std::string shared =
        admit(login, "200 " + to_base64("127.0.0.1:" + gate.port) + " 华山 7 " + to_base64("0012"));
    gate.answer_the_call();
    EXPECT_EQ(gate.hear(), greeting("0012", 1, shared));
    gate.say("200 OK");
    return shared;
  });
  EXPECT_TRUE(until([] { return !news.empty(); }));
  net_send(5, List{"剑", 2});
  meanwhile([&] {
    EXPECT_EQ(unpacked(unsealed(gate.hear(), secret)),
              R"({"header": {"protoid": 5, "session": 1, "response": 0}, "data": ["剑", 2]})"_json);
    gate.say(sealed(packed(R"({"header": {"protoid": 6, "session": 1, "response": 1}, "data": "收下"})"_json), secret));
  });
  EXPECT_TRUE(until([] { return news.size() > 10; }));
  EXPECT_EQ(news, "status [6, 1, 1, \"收下\"]");
  EXPECT_EQ(call("get_isconnect"), true);
  const auto saves_lie_in = [](const char* folder) {
    choose_saves();  // as the title does
    return call("GetSavePath", {"R1.grp"}).text().find(folder) != std::string::npos;
  };
  EXPECT_TRUE(saves_lie_in("save/netplay/12/272367617/"));

  gate.hang_up();
  EXPECT_TRUE(until([&] { return !screens_.empty(); }));
  ++game_clock.seconds;
  meanwhile([&] {
    EXPECT_EQ(gate.answer_the_call().find("Sec-WebSocket-Protocol"), std::string::npos);
    EXPECT_EQ(gate.hear(), greeting("12", 2, secret));
    gate.say("200 OK");
  });
  EXPECT_TRUE(until([] { return news.ends_with("reconnected "); }));
  EXPECT_EQ(screens_, "v_common[\"显示加载中\", true]v_common[\"显示加载中\", false]");

  // Whoever runs the server may ask for the same.
  news.clear();
  setReconnectState();
  reconnect();
  meanwhile([&] {
    gate.answer_the_call();
    EXPECT_EQ(gate.hear(), greeting("12", 3, secret));
    gate.say("200 OK");
  });
  EXPECT_TRUE(until([] { return news == "reconnected "; }));
  net_close();
  EXPECT_EQ(call("get_isconnect"), false);
  EXPECT_TRUE(saves_lie_in("save/single/272367617/"));
  EXPECT_EQ(logged().find("芝麻开门"), std::string::npos);
  EXPECT_EQ(logged().find(to_base64("芝麻开门")), std::string::npos);
}

TEST_F(Online, RemembersALoginForThePlayerAlone) {
  using std::filesystem::perms;
  const std::filesystem::path file = writable_folder() / "save/config/login";
  set_autologin_info({"guest", "张三", "芝麻开门"});
  EXPECT_EQ(status(file).permissions(), perms::owner_read | perms::owner_write);
  EXPECT_EQ(get_autologin_info().access_token, "芝麻开门");
  EXPECT_EQ(call("get_autologin_info"), "***");
  set_autologin_info();
  EXPECT_EQ(get_autologin_info().access_token, "");
  EXPECT_FALSE(exists(file));
  EXPECT_THROW(reconnect(), std::runtime_error) << "nobody has logged in";
}

TEST_F(Online, GivesALostGateUpAfterTenSeconds) {
  Server login;
  auto gate = std::make_unique<Server>();
  ask_for_login(login);
  meanwhile([&] {
    admit(login, "200 " + to_base64("127.0.0.1:" + gate->port) + " 华山 7 " + to_base64("12"));
    gate->answer_the_call();
    gate->hear();
    gate->say("200 OK");
  });
  EXPECT_TRUE(until([] { return !news.empty(); }));
  gate.reset();
  EXPECT_TRUE(until([&] { return !screens_.empty(); }));
  for (int second = 1; second <= 11; ++second) {
    EXPECT_EQ(screens_.find("v_cave_warn"), std::string::npos) << second;
    ++game_clock.seconds;
    for (int frames = 0; frames < 20; ++frames) frame();
  }
  EXPECT_TRUE(screens_.ends_with("v_common[\"显示加载中\", false]v_cave_warn[\"setConnectClose\"]")) << screens_;
  EXPECT_NE(logged().find("reconnecting...10 "), std::string::npos);
  EXPECT_EQ(logged().find("reconnecting...11"), std::string::npos);
}

// Whatever a server does, the player is back at the login sooner or later, and the log says why.
TEST_F(Online, ComesBackToTheLoginFromBadServers) {
  const std::string patience_ends = "server wait request timeout";
  const std::pair<std::function<void(Server&)>, std::string> cases[] = {
      {[](Server& server) { admit(server, "406 no"); }, "请输入正确的账号密码来登录游戏"},
      {[](Server& server) { admit(server, "500 \"closed\"\n"); }, R"("500" "\"closed\"\n")"},
      {[](Server& server) { admit(server, "200 only this"); }, "without its four fields"},
      {[](Server& server) { admit(server, "200 " + to_base64("192.0.2.1:80") + " 华山 7 " + to_base64("12")); },
       "only wss://"},
      {[](Server& server) { server.answer_the_call(), server.say("408"); }, patience_ends},
      {[](Server& server) { server.answer_the_call(), server.say("?"); }, "not in base64"},
      {[](Server& server) { server.answer_the_call(), server.write("rubbish"); }, patience_ends},
      {[](Server& server) { server.answer_the_call(), server.hang_up(); }, "server close fd"},
      {[](Server& server) { server.answer_the_call(); }, patience_ends},  // and says nothing more
      {[](Server& server) {
         admit(server, "200 " + to_base64("127.0.0.1:" + Server().port) + " 华山 7 " + to_base64("12"));
       },
       "refused"},
  };
  for (const auto& [does, reason] : cases) {
    open_log();
    screens_.clear();
    Server server;
    ask_for_login(server);
    meanwhile([&] { does(server); });
    const auto is_logged = [&] { return logged().find(reason) != std::string::npos; };
    if (reason != patience_ends) until(is_logged);
    game_clock.seconds += 31;
    EXPECT_TRUE(until([&] { return screens_ == "v_login[\"addUI\"]"; })) << reason << screens_;
    EXPECT_TRUE(is_logged()) << reason << '\n' << logged();
  }
}

// ---- Certificates

struct Certificate {
  explicit Certificate(const std::string& file) {
    EVP_PKEY* key = EVP_EC_gen("P-256");
    X509* paper = X509_new();
    X509_set_version(paper, 2);
    X509_gmtime_adj(X509_getm_notBefore(paper), -60);
    X509_gmtime_adj(X509_getm_notAfter(paper), 3600);
    X509_set_pubkey(paper, key);
    X509_NAME_add_entry_by_txt(X509_get_subject_name(paper), "CN", MBSTRING_ASC,
                               reinterpret_cast<const unsigned char*>("localhost"), -1, -1, 0);
    X509_set_issuer_name(paper, X509_get_subject_name(paper));
    X509_EXTENSION* name = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "DNS:localhost");
    X509_add_ext(paper, name, -1);
    X509_sign(paper, key, EVP_sha256());
    std::FILE* out = std::fopen(file.c_str(), "w");
    PEM_write_X509(out, paper);
    std::fclose(out);
    SSL_CTX_use_certificate(context, paper);
    SSL_CTX_use_PrivateKey(context, key);
    X509_EXTENSION_free(name);
    X509_free(paper);
    EVP_PKEY_free(key);
  }
  ~Certificate() { SSL_CTX_free(context); }
  SSL_CTX* context = SSL_CTX_new(TLS_server_method());
};

TEST_F(Online, TrustsOnlyWhoBearsACertificate) {
  const Certificate known(scratch_.folder / "known"), stranger(scratch_.folder / "stranger");
  ::setenv("SSL_CERT_FILE", (scratch_.folder / "known").c_str(), 1);
  struct {
    const Certificate& shown;
    const char* host;
    bool trusted;
  } cases[] = {{known, "localhost", true}, {known, "127.0.0.1", false}, {stranger, "localhost", false}};
  for (const auto& [shown, host, trusted] : cases) {
    Server server(shown.context);
    WebSocket socket(std::string("wss://") + host + ':' + server.port, "");
    auto served = std::async(std::launch::async, [&] {
      if (!server.answer_the_call().empty()) server.say("进来");
    });
    std::optional<WebSocket::Delivery> said;
    EXPECT_TRUE(until([&] { return said || (said = socket.next()); }));
    EXPECT_EQ(said->what == WebSocket::Delivery::message, trusted) << host << ' ' << said->text;
  }
  const std::string endless = "ws://localhost/" + std::string(100'000, 'x');
  for (const std::string& url : std::initializer_list<std::string>{
           "ws://example.com", "ws://192.0.2.1:80/", "http://localhost", "ws://localhost@example.com", "", endless})
    EXPECT_THROW(WebSocket(url, ""), std::runtime_error) << url;
}

}  // namespace
