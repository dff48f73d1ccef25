#include "engine/download.h"

#include <curl/curl.h>

struct Download::Line {
  CURLM* all = curl_multi_init();
  CURL* one = curl_easy_init();
  ~Line() {
    curl_multi_remove_handle(all, one);
    curl_easy_cleanup(one);
    curl_multi_cleanup(all);
  }
};

static bool is_here(const std::string& address) {
  for (const char* local : {"http://127.0.0.1:", "http://127.0.0.1/", "http://localhost:", "http://localhost/"})
    if (address.starts_with(local)) return true;
  return false;
}

static std::size_t take(const char* bytes, std::size_t, std::size_t count, void* page) {
  constexpr std::size_t most = 256 * 1024;
  auto& text = *static_cast<std::string*>(page);
  if (text.size() + count > most) return 0;  // ends it as a failure
  text.append(bytes, count);
  return count;
}

void keep_to_the_rules(void* curl, const std::string& address) {
  curl_easy_setopt(curl, CURLOPT_URL, address.c_str());
  curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, is_here(address) ? "http" : "https");
  curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "https");
  curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 3L);
  curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(curl, CURLOPT_FAILONERROR, 1L);
}

Download::Download(const std::string& address) : line_(std::make_unique<Line>()) {
  CURL* one = line_->one;
  keep_to_the_rules(one, address);
  curl_easy_setopt(one, CURLOPT_TIMEOUT, 10L);
  curl_easy_setopt(one, CURLOPT_WRITEFUNCTION, take);
  curl_easy_setopt(one, CURLOPT_WRITEDATA, &page_);
  curl_multi_add_handle(line_->all, one);
}
Download::~Download() = default;

bool Download::ended() {
  if (ended_) return true;
  int running = 0, left = 0;
  curl_multi_perform(line_->all, &running);
  while (const CURLMsg* told = curl_multi_info_read(line_->all, &left))
    if (told->msg == CURLMSG_DONE) ended_ = true, failed_ = told->data.result != CURLE_OK;
  return ended_;
}
