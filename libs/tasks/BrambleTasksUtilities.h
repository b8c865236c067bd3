#pragma once

#include <chrono>
#include <functional>
#include <string>
#include <vector>

#include "libs/base/Routine.h"
#include "libs/base/Text.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"

namespace tasks {

using namespace std::chrono_literals;
using TimeSpan = std::chrono::duration<double>;  // 300ms, 5s, TimeSpan(seconds)

// What WaitAll does if all errors are cancellations. Aggregate: it fails. PartCancel: it is cancelled.
// FullCancel: it is cancelled if no task has resolved, otherwise it fails.
ENUM(CancellationStrategy, uint8_t, Aggregate = 0, PartCancel, FullCancel)

// Tasks made of other tasks, of time and of conditions. They neither start nor cancel the tasks that they are
// given.
class BrambleTasksUtilities {
 public:
  using Tasks = std::vector<IBrambleTask<>>;

  // These return settled tasks.
  static IBrambleTask<> CompletedTask();
  static IBrambleTask<> CanceledTask() { return GetCanceledTask<void>(); }
  template <class T>
  static IBrambleTask<T> GetCompletedTask(T result) {
    UnsafeCompletionSource<T> source = UnsafeCompletionSource<T>::Create();
    source.SetValue(std::move(result));
    return source.ResultTask();
  }
  template <class T = void>
  static IBrambleTask<T> GetTaskWithError(ErrorPtr error);
  template <class T>
  static IBrambleTask<T> GetCanceledTask() {
    return GetTaskWithError<T>(TaskCancelledError());
  }

  // Settles when all tasks have settled: with an AggregateError if any failed.
  static IBrambleTask<> WaitAll(const Tasks& tasksCollection) {
    return WaitAll(CancellationStrategy::Aggregate, tasksCollection);
  }
  static IBrambleTask<> WaitAll(CancellationStrategy strategy, const Tasks& tasksCollection);
  // Settles as soon as one of the tasks does: resolves with that task, or rejects with its error. Without
  // tasks it never settles.
  static IBrambleTask<IBrambleTask<>> WaitAny(const Tasks& tasks);
  // Resolves when all tasks have resolved. If one fails, it fails with the same error once all tasks before
  // that one have resolved.
  static IBrambleTask<> Sequence(const Tasks& tasksCollection);

  // These check at once, and then once a frame. Cancelling the token cancels them at once.
  static IBrambleTask<> Delay(TimeSpan time, const CancellationToken& token = {});
  static IBrambleTask<> WaitWhile(std::function<bool()> condition, const CancellationToken& token = {});
  // If the condition uses an object, pass that as the owner. Once the owner is gone, the condition isn't
  // called again, and the task is cancelled.
  template <std::derived_from<Tracked> Owner, class Condition>
  static IBrambleTask<> WaitWhile(Owner* owner, Condition condition, const CancellationToken& token = {}) {
    return WaitWhile(CancelledWithout(owner, std::move(condition)), token);
  }

  // Settles as `task` does, or fails with a TimeoutError "Task timeout 5 s" if that takes too long.
  template <class T>
  static IBrambleTask<T> OrTimeout(IBrambleTask<T> task, TimeSpan timeout,
                                   std::string timeoutMessage = "Task timeout");

  // Makes a callback for code that doesn't know tasks. Calling it, which is allowed once, resolves
  // `resultTask`.
  static std::function<void()> CallbackTask(IBrambleTask<>& resultTask);
  template <class T>
  static std::function<void(T)> CallbackTask(IBrambleTask<T>& resultTask);
};

// co_await NextFrame;
TaskAwaiter<void> operator co_await(NextFrameMark);

template <class T>
IBrambleTask<T> BrambleTasksUtilities::GetTaskWithError(ErrorPtr error) {
  TaskStatePtr task = std::make_shared<TaskStateOf<T>>();
  task->MarkRejected(std::move(error));
  return IBrambleTask<T>(std::move(task));
}

template <class T>
IBrambleTask<T> BrambleTasksUtilities::OrTimeout(IBrambleTask<T> task, TimeSpan timeout,
                                                 std::string timeoutMessage) {
  if (!task.isPending()) return task;
  TaskStatePtr first = std::make_shared<TaskStateOf<T>>();
  WhenSettled(Delay(timeout).state(), [first, timeout, timeoutMessage](const TaskStatePtr&) -> TaskStatePtr {
    if (!first->isPending()) return nullptr;
    first->MarkRejected(TimeoutError(Format("{0} {1} s", timeoutMessage, timeout.count())));
    return first;
  });
  WhenSettled(task.state(), [first](const TaskStatePtr& settled) -> TaskStatePtr {
    return first->isPending() ? Follow<T>(first, settled) : nullptr;
  });
  return IBrambleTask<T>(first);
}

template <class T>
std::function<void(T)> BrambleTasksUtilities::CallbackTask(IBrambleTask<T>& resultTask) {
  BrambleTaskCompletionSource<T> source;
  resultTask = source.ResultTask();
  return [source](T value) { source.SetValue(std::move(value)); };
}

}  // namespace tasks
