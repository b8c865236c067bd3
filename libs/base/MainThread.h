#pragma once

#include <functional>
#include <mutex>
#include <thread>
#include <vector>

#include "libs/base/Namespaces.h"

namespace base {

// Functions to call later, in the order of posting. Any thread may post one. Run calls only those that were
// posted before it began, so a function that posts itself again is called once in each Run.
class WorkQueue {
 public:
  void Post(std::function<void()> work);
  // If a function raises an error, the error is logged, and the next function is called. `what` names the
  // queue in the log.
  void Run(const char* what);
  void Clear();
  bool empty() const;

 private:
  mutable std::mutex _lock;
  std::vector<std::function<void()>> _waiting;
};

// The thread that runs the game. Game code runs only there; sockets, downloads and searches post their
// results to it.
class MainThread {
 public:
  // Calls `work` later on the main thread, never inside this call.
  static void Post(std::function<void()> work);
  static bool IsCurrent();

  // Calls the functions that were posted so far. The main loop does this once a frame.
  static void RunPosted();
};

}  // namespace base
