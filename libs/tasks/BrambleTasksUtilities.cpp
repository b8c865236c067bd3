/*
 * Builds tasks that settle when other tasks, a clock or a condition allow it. WaitAll and WaitAny
 * attach a handler to each input; the handlers share one result task, and return it when they have
 * just settled it, otherwise null. Inputs that are settled already run their handler at once, so a
 * result can be settled before its function returns. Delay is a WaitWhile with a clock test, and
 * WaitWhile posts itself to the main thread again for each further check.
 */
#include "libs/tasks/BrambleTasksUtilities.h"

#include <algorithm>

#include "libs/base/Clock.h"
#include "libs/base/MainThread.h"

namespace tasks {
namespace {

using Tasks = BrambleTasksUtilities::Tasks;

void RequireAll(const Tasks& tasks, const char* message, const char* parameter) {
  for (const IBrambleTask<>& task : tasks)
    if (!task) throw ArgumentError(message, parameter);
}

bool IsCancellation(const ErrorPtr& error) { return error.As<CancellationError>() != nullptr; }

// Counts the tasks of WaitAll and collects their errors.
class WhenAllBrambleTask {
 public:
  // `count` has to be the number of handlers attached, and at least 1, because only a call of
  // OnSettled can settle the task.
  WhenAllBrambleTask(CancellationStrategy strategy, size_t count)
      : _strategy(strategy), _waitingCount(count) {}

  const TaskStatePtr& task() const { return _task; }
  // If A, B and C fail in this order, the AggregateError lists B, A, C.
  TaskStatePtr OnSettled(const TaskState& inner) {
    if (!inner.error())
      _allFailed = false;
    else  // The second error goes to the front, all others to the end.
      _errors.insert(_errors.size() == 1 ? _errors.begin() : _errors.end(), inner.error());
    // Successes and failures both count down. A task that is listed twice has two handlers, so it
    // counts twice.
    return --_waitingCount == 0 ? Settle() : nullptr;
  }

 private:
  TaskStatePtr Settle() {
    // The holder of the returned task may have disposed of it before the last input settled.
    if (!_task->isPending()) return nullptr;
    // With one success and one cancellation, PartCancel cancels the task, but FullCancel gives an
    // AggregateError, because `_allFailed` is false. A single error of another kind gives an
    // AggregateError under each strategy.
    bool mayBeCancelled = _strategy == CancellationStrategy::PartCancel ||
                          (_strategy == CancellationStrategy::FullCancel && _allFailed);
    if (_errors.empty())
      _task->MarkResolved();
    else if (mayBeCancelled && std::ranges::all_of(_errors, IsCancellation))
      _task->MarkRejected(TaskCancelledError());
    else
      _task->MarkRejected(AggregateError("One or more tasks failed", std::move(_errors)));
    return _task;
  }

  TaskStatePtr _task = std::make_shared<TaskStateOf<void>>();
  CancellationStrategy _strategy;
  size_t _waitingCount;
  std::vector<ErrorPtr> _errors;
  bool _allFailed = true;
};

// Owns a task that resolves when a condition no longer holds, which is checked once a frame.
class WaitWhileBrambleTask : public std::enable_shared_from_this<WaitWhileBrambleTask> {
 public:
  WaitWhileBrambleTask(std::function<bool()> condition, const CancellationToken& token)
      : _condition(std::move(condition)), _source(token) {}

  IBrambleTask<> task() const { return _source.Task(); }
  // Each posted call holds a reference to this object, which keeps it alive between frames. Once a
  // Tick posts nothing, polling ends.
  void Tick() {
    // The token settles the task directly, so the next posted Tick stops here and doesn't call the
    // condition again.
    if (!task().isPending()) return;
    try {
      if (_condition()) return MainThread::Post([self = shared_from_this()] { self->Tick(); });
    } catch (...) {
      // The condition may itself have cancelled the token, and SetError would raise an error on a
      // settled task.
      _source.TrySetError(ErrorPtr::Current());
      return;
    }
    _source.TryResolve();
  }

 private:
  std::function<bool()> _condition;
  BrambleTaskCompletionSource<> _source;
};

}  // namespace

IBrambleTask<> BrambleTasksUtilities::CompletedTask() {
  BrambleTaskCompletionSource<> source;
  source.Resolve();
  return source.Task();
}

IBrambleTask<> BrambleTasksUtilities::WaitAll(CancellationStrategy strategy, const Tasks& tasksCollection) {
  RequireAll(tasksCollection, "One of the tasks is null", "tasksCollection");
  if (tasksCollection.empty()) return CompletedTask();
  auto all = std::make_shared<WhenAllBrambleTask>(strategy, tasksCollection.size());
  for (const IBrambleTask<>& task : tasksCollection)
    WhenSettled(task.state(), [all](const TaskStatePtr& inner) { return all->OnSettled(*inner); });
  return IBrambleTask<>(all->task());
}

IBrambleTask<IBrambleTask<>> BrambleTasksUtilities::WaitAny(const Tasks& tasks) {
  RequireAll(tasks, "One of tasks is null", "tasks");
  TaskStatePtr any = std::make_shared<TaskStateOf<IBrambleTask<>>>();
  for (const IBrambleTask<>& task : tasks)
    WhenSettled(task.state(), [any](const TaskStatePtr& first) -> TaskStatePtr {
      // Only the first task to settle counts. If several are settled already, that is the first of
      // them in the list.
      if (!any->isPending()) return nullptr;
      if (first->error()) {
        any->MarkRejected(first->error());
      } else {
        ValueOf<IBrambleTask<>>(*any) = IBrambleTask<>(first);
        any->MarkResolved();
      }
      return any;
    });
  return IBrambleTask<IBrambleTask<>>(any);
}

// The tasks aren't started here, only awaited in order. If the second fails while the first is
// pending, the result still waits for the first, and then rejects with the second's error. A
// single task is returned itself, not wrapped.
IBrambleTask<> BrambleTasksUtilities::Sequence(const Tasks& tasksCollection) {
  RequireAll(tasksCollection, "One of task element is null", "tasksCollection");
  if (tasksCollection.empty()) throw InvalidOperationError("A sequence needs at least one task");
  IBrambleTask<> result = tasksCollection.front();
  for (size_t i = 1; i < tasksCollection.size(); ++i)
    result = result.Then([next = tasksCollection[i]] { return next; });
  return result;
}

IBrambleTask<> BrambleTasksUtilities::Delay(TimeSpan time, const CancellationToken& token) {
  if (time < TimeSpan::zero()) throw ArgumentError("Time can not be negative", "time");
  // The end is fixed now but checked once a frame, so the delay lasts until the first frame at or
  // after it: with checks every 0.04 s, a delay of 0.1 s ends at 0.12 s. A zero delay is over at
  // the first check.
  double end = TheClock().realTime() + time.count();
  return WaitWhile([end] { return TheClock().realTime() < end; }, token);
}

IBrambleTask<> BrambleTasksUtilities::WaitWhile(std::function<bool()> condition,
                                                const CancellationToken& token) {
  if (!condition) throw ArgumentError("Condition is null", "condition");
  auto wait = std::make_shared<WaitWhileBrambleTask>(std::move(condition), token);
  wait->Tick();
  return wait->task();
}

std::function<void()> BrambleTasksUtilities::CallbackTask(IBrambleTask<>& resultTask) {
  BrambleTaskCompletionSource<> source;
  resultTask = source.Task();
  // The callback's copy of the source keeps the task alive. Calling it after the task was disposed
  // of raises an error, as a second call does.
  return [source] { source.Resolve(); };
}

TaskAwaiter<void> operator co_await(NextFrameMark) {
  BrambleTaskCompletionSource<> nextFrame;
  MainThread::Post([nextFrame] { nextFrame.Resolve(); });
  return TaskAwaiter<void>(nextFrame.Task());
}

}  // namespace tasks
