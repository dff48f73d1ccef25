#include "runtime/fiber.h"

#include <cxxabi.h>

#include <boost/context/protected_fixedsize_stack.hpp>
#include <utility>

namespace __cxxabiv1 {
struct __cxa_eh_globals;
extern "C" __cxa_eh_globals* __cxa_get_globals() noexcept;
}  // namespace __cxxabiv1

#if defined(__SANITIZE_ADDRESS__)
#define SANITIZED 1
#elif defined(__has_feature)
#if __has_feature(address_sanitizer)
#define SANITIZED 1
#endif
#endif

// AddressSanitizer must know on which stack the program stands.
#ifdef SANITIZED
#include <sanitizer/common_interface_defs.h>
static void leaving(void** fake, const void* bottom, std::size_t size) {
  __sanitizer_start_switch_fiber(fake, bottom, size);
}
static void arrived(void* fake, const void** bottom, std::size_t* size) {
  __sanitizer_finish_switch_fiber(fake, bottom, size);
}
constexpr std::size_t stack_size = 2048 * 1024;
#else
static void leaving(void**, const void*, std::size_t) {}
static void arrived(void*, const void**, std::size_t*) {}
constexpr std::size_t stack_size = 256 * 1024;
#endif

namespace context = boost::context;

void Fiber::swap(Handling& other) {
  auto* now = reinterpret_cast<Handling*>(__cxxabiv1::__cxa_get_globals());
  std::swap(now->caught, other.caught);
  std::swap(now->uncaught, other.uncaught);
}

Fiber::Fiber() {
  context::protected_fixedsize_stack stacks(stack_size);
  const auto stack = stacks.allocate();
  bottom_ = static_cast<char*>(stack.sp) - stack.size;
  size_ = stack.size;
  there_ = context::fiber(std::allocator_arg, context::preallocated(stack.sp, stack.size, stack), stacks,
                          [this](context::fiber&& main) {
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

void Fiber::resume() {
  void* fake = nullptr;
  swap(handling_);
  leaving(&fake, bottom_, size_);
  there_ = std::move(there_).resume();
  arrived(fake, nullptr, nullptr);
  swap(handling_);
}

void Fiber::leave() {
  void* fake = nullptr;
  leaving(&fake, main_bottom_, main_size_);
  back_ = std::move(back_).resume();
  arrived(fake, &main_bottom_, &main_size_);
}
