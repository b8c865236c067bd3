#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <thread>

#include "libs/base/Namespaces.h"

namespace pathfinder {

// Runs searches on a worker thread. Drain delivers their results on the main thread, in the order in which
// the searches were added. Drain waits for a search that the worker thread has begun, and runs the others
// itself. So each result comes with the next Drain, however slow the worker thread is.
class SearchQueue {
 public:
  using Action = std::function<void()>;

  // `work` is the search. It runs on the worker thread or on the main thread, so it must use only data that
  // it has captured. It must raise no error. After the search, Drain calls `deliver` on the main thread.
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
    // Runs `work` if no thread has begun it. If another thread is running `work`, waits until `work` ends.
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
  std::jthread _worker;  // declared last, so that it ends before the members above are destroyed
};

}  // namespace pathfinder
