#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <thread>

#include "libs/base/Namespaces.h"

namespace pathfinder {

// Runs searches on a worker thread, and hands their results to the main thread in the order of the requests.
// Each Drain delivers all results. If the worker hasn't begun a search, Drain runs it itself. So the
// behaviour of walkers never depends on how busy the computer is.
class SearchQueue {
 public:
  using Action = std::function<void()>;

  // `work` touches nothing but what it has captured, and raises no error.
  void Add(Action work, Action deliver);
  // Adds a result that is known already. If it is added during a Drain, the same Drain delivers it.
  void Post(Action deliver);
  void Drain();
  // Drops all results that weren't delivered yet.
  void Clear() { _outcomes.clear(); }

 private:
  struct Task {
    Action work;
    std::once_flag once;
    void Finish() { std::call_once(once, work); }  // waits if the other thread is running it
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
  std::jthread _worker;  // declared last, because it uses the three members above
};

}  // namespace pathfinder
