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

// One who waits for a task. It lives on the heap or inside a suspended function.
class TaskWaiter {
 public:
  TaskWaiter() = default;
  TaskWaiter(const TaskWaiter&) = delete;
  TaskWaiter& operator=(const TaskWaiter&) = delete;

  // Called once, when the task has settled, or never. Whoever settles another task in here doesn't tell those
  // who wait for that one but returns it: so a chain of any length needs no more of the call stack than a
  // short one.
  virtual TaskStatePtr OnSettled(const TaskStatePtr& task) = 0;
  // It will never be called: the task is gone.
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

  // Waiters are called in the order they came. Only while the task is pending.
  void Add(TaskWaiter& waiter);

  // Settles a task and calls its waiters. An error that one of them raises is logged.
  static void Resolve(TaskStatePtr task);
  static void Reject(TaskStatePtr task, ErrorPtr error);

  // The two halves of that. Only a pending task can be marked.
  void MarkResolved();
  void MarkRejected(ErrorPtr error);
  static void Tell(TaskStatePtr task);
  // Calls one who came after it had settled.
  static void Tell(const TaskStatePtr& task, TaskWaiter& late);

  void RequirePending() const;
  // For a handle without a task.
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
