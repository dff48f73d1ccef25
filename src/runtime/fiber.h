#pragma once
#include <boost/context/fiber.hpp>
#include <functional>
#include <memory>

// A stack of its own, on which one job after another runs and may be left and taken up again at any depth.
class Fiber {
 public:
  Fiber();
  ~Fiber();
  Fiber(const Fiber&) = delete;

  // Runs the job until it leaves or ends. The job must let no exception out.
  void start(std::function<void()> job);
  void resume();
  // Called on the fiber: back to whoever resumed it.
  void leave();
  bool done() const { return !job_; }

 private:
  // Exceptions being handled belong to the stack that handles them.
  struct Handling {
    void* caught = nullptr;
    unsigned uncaught = 0;
  };
  static void swap(Handling&);

  boost::context::fiber there_, back_;
  std::function<void()> job_;
  Handling handling_;
  bool ends_ = false;
  const void* bottom_ = nullptr;
  std::size_t size_ = 0;
  const void* main_bottom_ = nullptr;
  std::size_t main_size_ = 0;
};
