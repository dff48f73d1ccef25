// Each of git's questions is a page of the web, and its answer is read while it comes. Git's own line would wait for a
// silent server without end.
#include "tools/updater/web_line.h"

#include <curl/curl.h>
#include <git2.h>
#include <git2/sys/transport.h>

#include <string>

#include "engine/download.h"
#include "tools/updater/intake.h"
#include "tools/updater/repository.h"

namespace {
class Question : public git_smart_subtransport_stream {
 public:
  Question(git_smart_subtransport* line, const std::string& address)
      : git_smart_subtransport_stream{line, read, write, free} {
    keep_to_the_rules(one_, address);
    curl_easy_setopt(one_, CURLOPT_CONNECTTIMEOUT, 10L);
    curl_easy_setopt(one_, CURLOPT_LOW_SPEED_LIMIT, 100L);
    curl_easy_setopt(one_, CURLOPT_LOW_SPEED_TIME, 15L);
    curl_easy_setopt(one_, CURLOPT_POSTREDIR, CURL_REDIR_POST_ALL);
    curl_easy_setopt(one_, CURLOPT_USERAGENT, "git/2");  // some servers show others a page for people
    curl_easy_setopt(one_, CURLOPT_WRITEFUNCTION, take);
    curl_easy_setopt(one_, CURLOPT_WRITEDATA, this);
  }
  ~Question() {
    curl_multi_remove_handle(all_, one_);
    curl_easy_cleanup(one_);
    curl_multi_cleanup(all_);
    curl_slist_free_all(kind_);
  }

 private:
  static Question& of(git_smart_subtransport_stream* stream) { return *static_cast<Question*>(stream); }

  static int write(git_smart_subtransport_stream* stream, const char* bytes, std::size_t size) {
    of(stream).asked_.append(bytes, size);
    return 0;
  }
  static int read(git_smart_subtransport_stream* stream, char* into, std::size_t size, std::size_t* read) {
    Question& question = of(stream);
    if (!question.wait_for_more()) return -1;
    *read = question.answer_.copy(into, size);
    question.answer_.erase(0, *read);
    return 0;
  }
  static void free(git_smart_subtransport_stream* stream) { delete &of(stream); }
  static std::size_t take(const char* bytes, std::size_t, std::size_t count, void* asked) {
    auto& question = *static_cast<Question*>(asked);
    question.answer_.append(bytes, count);
    question.taken_ += count;
    return question.taken_ > Intake::most ? 0 : count;  // 0 ends it as a failure
  }

  void ask() {
    if (!asked_.empty()) {
      kind_ = curl_slist_append(nullptr, "Content-Type: application/x-git-upload-pack-request");
      curl_easy_setopt(one_, CURLOPT_HTTPHEADER, kind_);
      curl_easy_setopt(one_, CURLOPT_POSTFIELDSIZE, long(asked_.size()));
      curl_easy_setopt(one_, CURLOPT_POSTFIELDS, asked_.data());
    }
    curl_multi_add_handle(all_, one_);
    running_ = 1;
  }

  // False when the answer broke off. At its end there is no more, and that is well.
  bool wait_for_more() {
    if (!running_ && !ended_) ask();
    while (answer_.empty() && !ended_) {
      if (git_gives_up) return false;
      curl_multi_perform(all_, &running_);
      ended_ = !running_;
      if (!ended_ && answer_.empty()) curl_multi_poll(all_, nullptr, 0, 200, nullptr);
    }
    int left = 0;
    const CURLMsg* told = ended_ ? curl_multi_info_read(all_, &left) : nullptr;
    if (!told || told->data.result == CURLE_OK) return true;
    git_error_set_str(GIT_ERROR_NET, curl_easy_strerror(told->data.result));
    return false;
  }

  CURLM* all_ = curl_multi_init();
  CURL* one_ = curl_easy_init();
  curl_slist* kind_ = nullptr;
  std::string asked_, answer_;
  std::size_t taken_ = 0;
  int running_ = 0;
  bool ended_ = false;
};
}  // namespace

static int ask(git_smart_subtransport_stream** question, git_smart_subtransport* line, const char* address,
               git_smart_service_t what) {
  const bool first = what == GIT_SERVICE_UPLOADPACK_LS;
  *question =
      new Question(line, std::string(address) + (first ? "/info/refs?service=git-upload-pack" : "/git-upload-pack"));
  return 0;
}

static int open_line(git_smart_subtransport** line, git_transport*, void*) {
  static git_smart_subtransport web{ask, [](git_smart_subtransport*) { return 0; }, [](git_smart_subtransport*) {}};
  *line = &web;
  return 0;
}

int open_web_line(git_transport** line, git_remote* remote) {
  static git_smart_subtransport_definition web{open_line, 1, nullptr};
  return git_transport_smart(line, remote, &web);
}
