#pragma once

#include <functional>

#include "libs/base/Routine.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

// A routine of the home thread as a task, for code that waits for tasks.
class PromiseHomeThread {
 public:
  explicit PromiseHomeThread(Routine enumerator) : _enumerator(std::move(enumerator)) {}

  // Starts the routine at the first call. The task settles with it: cancelled counts as done, an error
  // rejects it.
  const IBrambleTask<>& startTask();
  // For those who take a function that starts a task. This object must outlive it.
  std::function<IBrambleTask<>()> startTaskFunc() {
    return [this] { return startTask(); };
  }

 private:
  Routine _enumerator;
  IBrambleTask<> _currentTask;
};

}  // namespace core
