#include "runtime/fiber.h"

#include <boost/context/protected_fixedsize_stack.hpp>
#include <utility>

namespace context = boost::context;

#ifdef SANITIZED
constexpr std::size_t stack_size = 2048 * 1024;
#else
constexpr std::size_t stack_size = 256 * 1024;
#endif

Fiber::Fiber() {
  context::protected_fixedsize_stack stacks(stack_size);
  const auto stack = stacks.allocate();
  // Stacks begin at page borders and would all fight for the same lines of the cache: each starts a little lower.
  static std::size_t made = 0;
  const std::size_t lower = made++ % 32 * 128;
  bottom_ = static_cast<char*>(stack.sp) - stack.size;
  size_ = stack.size;
  fresh(bottom_, size_);
  there_ = context::fiber(std::allocator_arg,
                          context::preallocated(static_cast<char*>(stack.sp) - lower, stack.size - lower, stack),
                          stacks, [this](context::fiber&& main) {
                            back_ = std::move(main);
                            arrived(nullptr, &main_bottom_, &main_size_);
                            while (!ends_) {
                              job_();
                              job_ = nullptr;
                              leave();
                            }
                            leaving(nullptr, main_bottom_, main_size_);
                            return std::move(back_);
                          });
}

// Only without a job: whoever drops a program lets it unwind first.
Fiber::~Fiber() {
  ends_ = true;
  resume();
}

void Fiber::start(std::function<void()> job) {
  job_ = std::move(job);
  resume();
}
