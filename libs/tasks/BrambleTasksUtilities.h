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

// How WaitAll ends if the only errors are cancellations. Aggregate: with an AggregateError. PartCancel: it is
// cancelled. FullCancel: it is cancelled if all tasks were, otherwise as Aggregate.
ENUM(CancellationStrategy, uint8_t, Aggregate = 0, PartCancel, FullCancel)

// Makes tasks that wait for other tasks, a time or a condition. Cancelling them doesn't cancel the others.
class BrambleTasksUtilities {
 public:
  using Tasks = std::vector<IBrambleTask<>>;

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

  // Settles when all tasks have settled. If any of them failed, rejects with an AggregateError.
  static IBrambleTask<> WaitAll(const Tasks& tasksCollection) {
    return WaitAll(CancellationStrategy::Aggregate, tasksCollection);
  }
  static IBrambleTask<> WaitAll(CancellationStrategy strategy, const Tasks& tasksCollection);
  // Settles as soon as one of the tasks does: resolves with that task, or rejects with its error. Without
  // tasks it never settles.
  static IBrambleTask<IBrambleTask<>> WaitAny(const Tasks& tasks);
  // Waits for the tasks in order. Resolves after the last, or rejects with the first error in that order.
  static IBrambleTask<> Sequence(const Tasks& tasksCollection);

  // The time or the condition is checked at once, and then once a frame. The token cancels the task at once.
  static IBrambleTask<> Delay(TimeSpan time, const CancellationToken& token = {});
  static IBrambleTask<> WaitWhile(std::function<bool()> condition, const CancellationToken& token = {});
  // If the condition uses an object, pass this object as the owner. Once the owner is gone, the condition
  // isn't called again, and the task is cancelled.
  template <std::derived_from<Tracked> Owner, class Condition>
  static IBrambleTask<> WaitWhile(Owner* owner, Condition condition, const CancellationToken& token = {}) {
    return WaitWhile(CancelledWithout(owner, std::move(condition)), token);
  }

  // Settles as `task` does, or rejects after `timeout` with a TimeoutError such as "Task timeout 5 s".
  template <class T>
  static IBrambleTask<T> OrTimeout(IBrambleTask<T> task, TimeSpan timeout,
                                   std::string timeoutMessage = "Task timeout");

  // Puts a new task into `resultTask`, and returns a callback that resolves it, for functions that don't
  // return tasks. Call it only once.
  static std::function<void()> CallbackTask(IBrambleTask<>& resultTask);
  template <class T>
  static std::function<void(T)> CallbackTask(IBrambleTask<T>& resultTask);
};

// Lets a coroutine wait for the next frame: `co_await NextFrame;`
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
