#pragma once

#include <functional>
#include <mutex>
#include <thread>
#include <vector>

#include "libs/base/Namespaces.h"

namespace base {

// Work that waits to be run, oldest first. Any thread may post work. Work that is posted while the queue runs
// waits for the next run, so that work which posts itself again can't hold up a frame.
class WorkQueue {
 public:
  void Post(std::function<void()> work);
  // If a piece of work fails, its error is logged, and the others still run. `what` names the queue in the
  // log.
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
  // Runs `work` on the main thread in its next frame: later, never inside this call.
  static void Post(std::function<void()> work);
  static bool IsCurrent();

  // Runs what was posted so far. The main loop calls it once a frame.
  static void RunPosted();
};

}  // namespace base
