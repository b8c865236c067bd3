// Measures how many tasks with one continuation are completed in a second, compared with plain coroutines.
#include <coroutine>
#include <cstdio>

#include "bench/Timing.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"

using namespace tasks;

namespace {

// The coroutine is created suspended, and it suspends again at its end instead of freeing its
// frame. `Bare` has no destructor that would do this, so whoever holds the handle must resume it
// and then destroy it exactly once.
struct Bare {
  struct promise_type {
    Bare get_return_object() { return {std::coroutine_handle<promise_type>::from_promise(*this)}; }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() {}
  };
  std::coroutine_handle<promise_type> frame;
};

// Adds up values from all three measurements, so that their work has a result. Three million
// rounds alone add about 4.5 trillion, too much for 32 bits.
int64_t sum = 0;

// If inlined, this function would no longer allocate the coroutine's frame, which is measured, too.
[[gnu::noinline]] Bare MakeBare(int value) {
  sum += value;
  co_return;
}

IBrambleTask<int> Awaiting(IBrambleTask<int> task) {
  int value = co_await task;
  co_return value;
}

// Runs a tenth of the rounds unmeasured first. Returns the seconds for all measured rounds, and
// since their number is the same each time, two results can be divided directly.
template <class Work>
double Measure(const char* what, Work work) {
  constexpr int rounds = 3'000'000;
  for (int i = 0; i < rounds / 10; ++i) work(i);
  Stopwatch watch;
  for (int i = 0; i < rounds; ++i) work(i);
  double seconds = watch.seconds();
  std::printf("%-28s %6.1f million a second\n", what, rounds / seconds / 1e6);
  return seconds;
}

}  // namespace

int main() {
  double bare = Measure("bare coroutine", [](int i) {
    Bare coroutine = MakeBare(i);
    coroutine.frame.resume();
    coroutine.frame.destroy();
  });
  double chained = Measure("task, chained and settled", [](int i) {
    BrambleTaskCompletionSource<int> source;
    // The continuation is added before the value exists, so the task has to store it and run it
    // when the value is set.
    source.ResultTask().Then([](int value) { sum += value; });
    source.SetValue(i);
  });
  double awaited = Measure("task, awaited and settled", [](int i) {
    BrambleTaskCompletionSource<int> source;
    // The value is set only after this call, so the coroutine awaits a task that isn't completed
    // yet.
    Awaiting(source.ResultTask());
    source.SetValue(i);
  });
  std::printf("A chained task costs %.1f bare coroutines, an awaited one %.1f.\n", chained / bare,
              awaited / bare);
  // Using the sum here keeps it needed. It isn't zero after the measurements, so the program
  // returns 0, which means success.
  return sum == 0;
}
