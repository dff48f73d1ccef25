#pragma once
#include <memory>
#include <string>

// A page of the web, fetched while the game goes on: over https with a checked certificate, within ten seconds, and not
// beyond 256 KB. Without encryption only from this very machine.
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
