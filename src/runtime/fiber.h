#pragma once
#include <cxxabi.h>

#include <boost/context/fiber.hpp>
#include <functional>
#include <memory>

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
#include <sanitizer/asan_interface.h>
inline void leaving(void** fake, const void* bottom, std::size_t size) {
  __sanitizer_start_switch_fiber(fake, bottom, size);
}
inline void arrived(void* fake, const void** bottom, std::size_t* size) {
  __sanitizer_finish_switch_fiber(fake, bottom, size);
}
// Where it lies an older stack may have left its marks.
inline void fresh(const void* bottom, std::size_t size) { __asan_unpoison_memory_region(bottom, size); }
#else
inline void fresh(const void*, std::size_t) {}
inline void leaving(void**, const void*, std::size_t) {}
inline void arrived(void*, const void**, std::size_t*) {}
#endif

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
  // Calls shall not reach below this: what remains is for telling of it.
  const char* deepest_call() const { return static_cast<const char*>(bottom_) + size_ / 4; }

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

// Inline, all of it: after a switch the processor mispredicts every return on the way out.
inline void Fiber::swap(Handling& other) {
  auto* now = reinterpret_cast<Handling*>(__cxxabiv1::__cxa_get_globals());
  std::swap(now->caught, other.caught);
  std::swap(now->uncaught, other.uncaught);
}

inline void Fiber::resume() {
  void* fake = nullptr;
  swap(handling_);
  leaving(&fake, bottom_, size_);
  there_ = std::move(there_).resume();
  arrived(fake, nullptr, nullptr);
  swap(handling_);
}

inline void Fiber::leave() {
  void* fake = nullptr;
  leaving(&fake, main_bottom_, main_size_);
  back_ = std::move(back_).resume();
  arrived(fake, &main_bottom_, &main_size_);
}
