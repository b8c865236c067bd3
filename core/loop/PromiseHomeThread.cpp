/*
 * Starts the wrapped routine on the main loop and turns its end into the result of a task, which
 * is kept for later calls.
 */
#include "core/loop/PromiseHomeThread.h"

#include "core/container/LazyInjection.h"
#include "core/loop/IHomeThreadHelper.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"

namespace core {

const IBrambleTask<>& PromiseHomeThread::startTask() {
  if (_currentTask) return _currentTask;
  BrambleTaskCompletionSource<> source;
  _currentTask = source.Task();
  try {
    // The callback needs the state that ExecuteCoroutine returns, but has to be passed in before
    // that exists. This shared slot is filled afterwards. It is weak, so the callback doesn't keep
    // the state alive.
    auto state = std::make_shared<std::weak_ptr<ICoroutineState>>();
    *state = LazyInjection<IHomeThreadHelper>()->ExecuteCoroutine(std::move(_enumerator), [source, state] {
      ErrorPtr error = state->lock()->error();
      if (error)
        source.SetError(error);
      else
        source.Resolve();
    });
  } catch (...) {
    // A failed start also rejects the task, and later calls return that same task instead of
    // trying again.
    source.SetError(ErrorPtr::Current());
  }
  return _currentTask;
}

}  // namespace core
