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

// Somebody who waits for a task. It lies on the heap or inside a suspended function.
class TaskWaiter {
 public:
  TaskWaiter() = default;
  TaskWaiter(const TaskWaiter&) = delete;
  TaskWaiter& operator=(const TaskWaiter&) = delete;

  // Called once, when the task has settled, or never. If it settles another task, it returns that one instead
  // of calling its waiters: so a long chain needs no more of the call stack than a short one.
  virtual TaskStatePtr OnSettled(const TaskStatePtr& task) = 0;
  // Called when the task is gone, so that OnSettled will never be called.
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

// What all handles of one task share. The game deals with IBrambleTask and with completion sources.
class TaskState {
 public:
  TaskState() = default;
  TaskState(const TaskState&) = delete;
  TaskState& operator=(const TaskState&) = delete;
  // Logs an error that nobody has looked at, unless it is a cancellation.
  ~TaskState();

  BrambleTaskStatus status() const { return _status; }
  bool isPending() const { return _status == BrambleTaskStatus::Pending; }
  const ErrorPtr& error() const {
    _isErrorSeen = true;
    return _error;
  }

  // Adds a waiter to a pending task. Waiters are called in the order they were added.
  void Add(TaskWaiter& waiter);

  // Settles a task and calls its waiters. An error that one of them raises is logged.
  static void Resolve(TaskStatePtr task);
  static void Reject(TaskStatePtr task, ErrorPtr error);

  // The same in two steps: first mark the task, which must be pending, then call its waiters.
  void MarkResolved();
  void MarkRejected(ErrorPtr error);
  static void Tell(TaskStatePtr task);
  // Calls a waiter that came after the task had settled.
  static void Tell(const TaskStatePtr& task, TaskWaiter& late);

  void RequirePending() const;
  // Called for a handle without a task.
  [[noreturn]] static void ThrowMissing();

 private:
  friend class TaskWaiter;
  TaskWaiter* TakeFirst();
  void DropWaiters();
  static TaskStatePtr Call(TaskWaiter& waiter, const TaskStatePtr& task);

  TaskWaiter* _first = nullptr;
  TaskWaiter* _last = nullptr;
  TaskStatePtr _toldAfter;  // while its waiters are called: the task whose turn is next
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
