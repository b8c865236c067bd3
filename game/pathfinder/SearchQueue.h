#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <thread>

#include "libs/base/Namespaces.h"

namespace pathfinder {

// Runs searches on a worker thread. Drain delivers all results on the main thread, in the order of Add. Drain
// itself runs searches that the worker hasn't begun.
class SearchQueue {
 public:
  using Action = std::function<void()>;

  // The search `work` may run on either thread, so it must use only data that it has captured, and raise no
  // error. Then Drain calls `deliver` on the main thread.
  void Add(Action work, Action deliver);
  // Adds a callback that needs no search. If Post is called during a Drain, the same Drain calls `deliver`.
  void Post(Action deliver);
  void Drain();
  // Drops all results that Drain hasn't delivered yet.
  void Clear() { _outcomes.clear(); }

 private:
  struct Task {
    Action work;
    std::once_flag once;
    // Runs `work`, or waits for its end if another thread is running it.
    void Finish() { std::call_once(once, work); }
  };
  struct Outcome {
    std::shared_ptr<Task> task;
    Action deliver;
    uint64_t askedInDrain = 0;
  };
  void Work(std::stop_token stop);

  std::deque<Outcome> _outcomes;
  uint64_t _drain = 0;

  std::mutex _lock;
  std::condition_variable_any _wake;
  std::deque<std::weak_ptr<Task>> _waiting;
  std::jthread _worker;  // declared last, to end before the members above are destroyed
};

}  // namespace pathfinder
