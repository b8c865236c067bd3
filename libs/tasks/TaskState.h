#pragma once

#include <memory>
#include <optional>
#include <utility>

#include "libs/base/Enums.h"
#include "libs/base/Errors.h"
#include "libs/base/Namespaces.h"

namespace tasks {

ENUM(BrambleTaskStatus, int32_t, Pending = 0, Rejected, Resolved)

class TaskState;
using TaskStatePtr = std::shared_ptr<TaskState>;

// A waiter is called when its task settles. It is on the heap, or part of a suspended coroutine.
class TaskWaiter {
 public:
  TaskWaiter() = default;
  TaskWaiter(const TaskWaiter&) = delete;
  TaskWaiter& operator=(const TaskWaiter&) = delete;

  // Called when the task has settled, at most once. If this settles a second task, OnSettled returns that
  // task, otherwise null. The caller then calls its waiters, so long chains don't need a deep call stack.
  virtual TaskStatePtr OnSettled(const TaskStatePtr& task) = 0;
  // Called if the task is destroyed before it has settled.
  virtual void OnDropped() = 0;

 protected:
  ~TaskWaiter() { Unlink(); }

 private:
  friend class TaskState;
  void Unlink();

  TaskState* _task = nullptr;
  TaskWaiter* _previous = nullptr;
  TaskWaiter* _next = nullptr;
};

// The state that all handles of a task share. Game code uses IBrambleTask and completion sources instead.
class TaskState {
 public:
  TaskState() = default;
  TaskState(const TaskState&) = delete;
  TaskState& operator=(const TaskState&) = delete;
  // Logs the task's error if nobody has called `error()`. Cancellations aren't logged.
  ~TaskState();

  BrambleTaskStatus status() const { return _status; }
  bool isPending() const { return _status == BrambleTaskStatus::Pending; }
  const ErrorPtr& error() const {
    _isErrorSeen = true;
    return _error;
  }

  // Adds a waiter to a pending task. Waiters are called in the order in which they were added.
  void Add(TaskWaiter& waiter);

  // Settles a task and calls its waiters. If a waiter raises an error, the error is logged.
  static void Resolve(TaskStatePtr task);
  static void Reject(TaskStatePtr task, ErrorPtr error);

  // These settle a pending task in two steps: first mark the task, then call its waiters with Tell.
  void MarkResolved();
  void MarkRejected(ErrorPtr error);
  static void Tell(TaskStatePtr task);
  // Calls a waiter that was added after the task had settled.
  static void Tell(const TaskStatePtr& task, TaskWaiter& late);

  void RequirePending() const;
  // Called when an empty IBrambleTask is used.
  [[noreturn]] static void ThrowMissing();

 private:
  friend class TaskWaiter;
  TaskWaiter* TakeFirst();
  void DropWaiters();
  static TaskStatePtr Call(TaskWaiter& waiter, const TaskStatePtr& task);

  TaskWaiter* _first = nullptr;
  TaskWaiter* _last = nullptr;
  // The task whose remaining waiters are called after those of this task, or null.
  TaskStatePtr _toldAfter;
  ErrorPtr _error;
  BrambleTaskStatus _status = BrambleTaskStatus::Pending;
  mutable bool _isErrorSeen = false;
};

template <class T>
class TaskStateOf final : public TaskState {
 public:
  std::optional<T> value;
};
template <>
class TaskStateOf<void> final : public TaskState {};

template <class T>
std::optional<T>& ValueOf(TaskState& task) {
  return static_cast<TaskStateOf<T>&>(task).value;
}

}  // namespace tasks
