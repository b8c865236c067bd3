#pragma once

#include <functional>

#include "libs/base/Routine.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

// A routine of the home thread as a task, for code that waits for tasks.
class PromiseHomeThread {
 public:
  explicit PromiseHomeThread(Routine enumerator) : _enumerator(std::move(enumerator)) {}

  // Starts the routine at the first call. The task ends with the routine: a cancelled one counts as done, an
  // error rejects the task.
  const IBrambleTask<>& startTask();
  // The same as a function, for callers that want to start the task themselves. This object must outlive it.
  std::function<IBrambleTask<>()> startTaskFunc() {
    return [this] { return startTask(); };
  }

 private:
  Routine _enumerator;
  IBrambleTask<> _currentTask;
};

}  // namespace core
