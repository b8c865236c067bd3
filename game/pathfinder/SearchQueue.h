#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <thread>

#include "libs/base/Namespaces.h"

namespace pathfinder {

// Runs searches on a worker thread, and hands their outcomes to the main thread in the order they were asked
// for. Each comes with the very next Drain, which does itself what the worker hasn't begun: so what walkers
// do never depends on how busy the machine is.
class SearchQueue {
 public:
  using Action = std::function<void()>;

  // `work` touches nothing but what it has captured, and raises no error.
  void Add(Action work, Action deliver);
  // An outcome that is known already. Posted during a Drain, it is part of that one.
  void Post(Action deliver);
  void Drain();
  // Drops all outcomes that weren't delivered yet.
  void Clear() { _outcomes.clear(); }

 private:
  struct Task {
    Action work;
    std::once_flag once;
    void Finish() { std::call_once(once, work); }  // waits if the other thread is at it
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
  std::jthread _worker;  // the last member: it uses the three above
};

}  // namespace pathfinder
