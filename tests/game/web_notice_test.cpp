// The makers' page is fetched from a server on this machine, whole, slow or gone.
#include "game/notices/web_notice.h"

#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <thread>

#include "engine/download.h"

namespace {

// Answers one caller with these bytes, and hangs up.
class OneCall {
 public:
  explicit OneCall(std::string answer) : line_(::socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in here{};
    here.sin_family = AF_INET;
    here.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    ::bind(line_, reinterpret_cast<sockaddr*>(&here), sizeof here);
    ::listen(line_, 1);
    socklen_t size = sizeof here;
    ::getsockname(line_, reinterpret_cast<sockaddr*>(&here), &size);
    address = "http://127.0.0.1:" + std::to_string(ntohs(here.sin_port)) + "/";
    answers_ = std::thread([this, answer = std::move(answer)] {
      const int caller = ::accept(line_, nullptr, nullptr);
      char asked[4096];
      if (::read(caller, asked, sizeof asked) > 0 && ::send(caller, answer.data(), answer.size(), MSG_NOSIGNAL) < 0)
        return;
      ::close(caller);
    });
  }
  ~OneCall() {
    answers_.join();
    ::close(line_);
  }
  std::string address;

 private:
  int line_;
  std::thread answers_;
};

// The page, or "failed".
std::string fetched(const std::string& address) {
  Download page(address);
  while (!page.ended()) std::this_thread::sleep_for(std::chrono::milliseconds(2));
  return page.failed() ? "failed" : page.page();
}

TEST(WebNotice, ComesWholeOrNotAtAll) {
  const std::string head = "HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: ";
  const OneCall whole(head + "11\r\n\r\n<h1>hi</h1>");
  EXPECT_EQ(fetched(whole.address), "<h1>hi</h1>");
  const OneCall cut_off(head + "1000\r\n\r\nonly so much");
  EXPECT_EQ(fetched(cut_off.address), "failed");
  const OneCall endless(head + "600000\r\n\r\n" + std::string(600'000, 'x'));
  EXPECT_EQ(fetched(endless.address), "failed");
  EXPECT_EQ(fetched("http://192.0.2.1/"), "failed");  // not encrypted, and not from here
  EXPECT_EQ(fetched("file:///etc/passwd"), "failed");
}

TEST(WebNotice, IsReadAsWords) {
  EXPECT_EQ(
      words_on_page(
          "<head><title>t</title></head><h1>新 版</h1>\n<p>修了 <b>三</b>处&amp;一处</p><script>x<1</script><p>[03]"),
      "[08]新 版[02][br]修了 三处&一处[br](03)");
  EXPECT_EQ(words_on_page("<p>开着的标签 <"), "开着的标签 ");
}

}  // namespace
