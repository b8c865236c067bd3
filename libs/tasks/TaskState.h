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

// One who waits for a task, in the order of registration. It lives on the heap or inside a suspended
// function.
class TaskWaiter {
 public:
  TaskWaiter() = default;
  TaskWaiter(const TaskWaiter&) = delete;
  TaskWaiter& operator=(const TaskWaiter&) = delete;

  // Called once, when the task has settled, or never. Whoever settles another task in here returns it instead
  // of telling its waiters: so chains of any length need no more of the call stack than short ones.
  virtual TaskStatePtr OnSettled(TaskState& task) = 0;
  // It will never be called: the task is gone, or an earlier waiter raised an error.
  virtual void OnDropped() = 0;

 protected:
  ~TaskWaiter() { Unlink(); }

 private:
  friend class TaskState;
  void Unlink();
  TaskWaiter* _previous = nullptr;
  TaskWaiter* _next = nullptr;
  TaskState* _task = nullptr;
};

// What all handles of one task share. Game code deals with IBrambleTask and the completion sources.
class TaskState {
 public:
  TaskState() = default;
  TaskState(const TaskState&) = delete;
  TaskState& operator=(const TaskState&) = delete;
  ~TaskState() { DropWaiters(); }

  BrambleTaskStatus status() const { return _status; }
  bool isPending() const { return _status == BrambleTaskStatus::Pending; }
  const ErrorPtr& error() const { return _error; }

  // Only while it is pending.
  void Add(TaskWaiter& waiter);

  // These change the state and tell nobody yet; a task that is not pending refuses.
  void MarkResolved();
  void MarkRejected(ErrorPtr error);
  void RequirePending() const;
  // The same for a chained task that is told of the one before it.
  void RequireWaiting() const;

  // Calls the waiters of a task that has just been settled, and of those that settle with it. An error that
  // one of them raises ends it and reaches the caller.
  static void Tell(TaskStatePtr task);

 private:
  friend class TaskWaiter;
  TaskWaiter* TakeFirst();
  void DropWaiters();

  TaskWaiter* _first = nullptr;
  TaskWaiter* _last = nullptr;
  TaskStatePtr _toldAfter;  // whose waiters come next, while they are told
  ErrorPtr _error;
  BrambleTaskStatus _status = BrambleTaskStatus::Pending;
};

// With the value of a task that has one.
template <class T>
class TaskStateOf final : public TaskState {
 public:
  std::optional<T> value;
};
template <>
class TaskStateOf<void> final : public TaskState {};

}  // namespace tasks
