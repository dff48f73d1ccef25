#include "tools/updater/git_queue.h"

#include <curl/curl.h>

#include <algorithm>
#include <deque>
#include <future>

#include "runtime/log.h"
#include "tools/tool.h"
#include "tools/updater/repository.h"

struct Queue {
  std::deque<GitCommand> commands;
  GitProgress progress;
  std::future<void> running;

  // At the game's end curl goes after this, so that a thread can still use it until `running` has waited for that.
  Queue() { curl_global_init(CURL_GLOBAL_DEFAULT); }
  ~Queue() {
    git_gives_up = true;
    // Git asks nobody while it packs what lies in a folder. Whoever closes the game doesn't wait for a huge file, and a
    // fetch that breaks off harms nothing.
    if (running.valid() && running.wait_for(std::chrono::seconds(1)) != std::future_status::ready) std::_Exit(0);
  }
};
static Queue& queue() {
  static Queue one;
  return one;
}

static void run(const GitCommand& command) {
  if (command.cmd != "fetch") throw std::runtime_error("git has no command " + command.cmd + " here");
  git_fetch(command.path, command.param_1, command.param_2, queue().progress);
}

static void start_first() {
  const GitCommand& first = queue().commands.front();
  log_row(Level::info,
          "--== execute cmd " + first.cmd + "\t total cmd count " + std::to_string(queue().commands.size()));
  queue().progress.net = queue().progress.idx = 0;
  queue().progress.bytes = 0;
  queue().running = std::async(std::launch::async, run, first);
}

static GitNews news() {
  const GitProgress& now = queue().progress;
  GitNews news{.net = now.net, .idx = now.idx, .kilobytes = int(now.bytes / 1024)};
  news.over = queue().running.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
  if (news.over) try {
      queue().running.get();
    } catch (const std::exception& wrong) { news.error = wrong.what(); }
  return news;
}

// Once a frame while there are commands. What is told may ask for the next one.
static bool serve() {
  const GitNews told = news();
  const auto cb = queue().commands.front().cb;
  if (told.over) {
    queue().commands.pop_front();
    log_row(Level::info, "--== cmd end");
    log_row(Level::info, queue().commands.empty() ? "--== cmd queue clear" : "--== next cmd");
    if (!queue().commands.empty()) start_first();
  }
  const bool more = !queue().commands.empty();
  cb(told);
  return more;
}

bool is_in_queue(const GitCommand& command) {
  return std::ranges::find(queue().commands, command) != queue().commands.end();
}

void add_cmd(const GitCommand& command) {
  if (is_in_queue(command)) return;
  queue().commands.push_back(command);
  if (queue().commands.size() > 1) return log_row(Level::info, "--== cmd idle");
  start_first();
  each_frame(serve);
}
