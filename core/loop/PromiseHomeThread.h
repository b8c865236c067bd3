#pragma once

#include <functional>

#include "libs/base/Routine.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

// Wraps a routine of the main loop in a task, for code that waits for tasks.
class PromiseHomeThread {
 public:
  explicit PromiseHomeThread(Routine enumerator) : _enumerator(std::move(enumerator)) {}

  // Starts the routine at the first call. The task succeeds when the routine has ended or was cancelled, and
  // is rejected if the routine fails.
  const IBrambleTask<>& startTask();
  // Returns startTask as a function, for callers that start the task later. This object must outlive that
  // function.
  std::function<IBrambleTask<>()> startTaskFunc() {
    return [this] { return startTask(); };
  }

 private:
  Routine _enumerator;
  IBrambleTask<> _currentTask;
};

}  // namespace core
