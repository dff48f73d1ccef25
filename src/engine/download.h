#pragma once
#include <memory>
#include <string>

// What every line of the game to the web keeps to: https with a checked certificate, and without encryption only to
// this very machine. Takes curl's own handle.
void keep_to_the_rules(void* curl, const std::string& address);

// A page of the web, fetched while the game goes on: within ten seconds, and not beyond 256 KB.
class Download {
 public:
  explicit Download(const std::string& address);
  ~Download();

  // Once a frame: true when it has ended, well or not.
  bool ended();
  bool failed() const { return failed_; }
  const std::string& page() const { return page_; }

 private:
  struct Line;
  std::unique_ptr<Line> line_;
  std::string page_;
  bool ended_ = false, failed_ = false;
};
