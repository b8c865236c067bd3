/*
 * Tasks settle here, and their waiters are called in a loop instead of by recursion. A task keeps
 * its waiters in an intrusive linked list; marking it settled is separate from telling them. Each
 * waiter is unlinked before its call, and may hand back a second settled task whose waiters come
 * next.
 */
#include "libs/tasks/TaskState.h"

#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"

namespace tasks {

void TaskWaiter::Unlink() {
  if (!_task) return;
  (_previous ? _previous->_next : _task->_first) = _next;
  (_next ? _next->_previous : _task->_last) = _previous;
  _previous = _next = nullptr;
  _task = nullptr;
}

TaskState::~TaskState() {
  DropWaiters();
  // Reading the error through error() sets the flag, so this logs only errors that nobody looked
  // at. Throwing inside CatchAndLog turns the stored error into a log entry.
  if (_error && !_isErrorSeen && !_error.As<CancellationError>())
    CatchAndLog("a task that nobody waited for", [this] { _error.Throw(); });
}

void TaskState::Add(TaskWaiter& waiter) {
  waiter._task = this;
  waiter._previous = _last;
  (_last ? _last->_next : _first) = &waiter;
  _last = &waiter;
}

TaskWaiter* TaskState::TakeFirst() {
  TaskWaiter* first = _first;
  // Unlinking first lets the waiter delete itself during its call, since its destructor then finds
  // no task to leave.
  if (first) first->Unlink();
  return first;
}

void TaskState::DropWaiters() {
  while (TaskWaiter* waiter = TakeFirst()) waiter->OnDropped();
}

void TaskState::RequirePending() const {
  if (!isPending())
    throw InvalidOperationError(
        Format("Expect Task state: {0} but was: {1}", BrambleTaskStatus::Pending, _status));
}

void TaskState::MarkResolved() {
  RequirePending();
  _status = BrambleTaskStatus::Resolved;
}

void TaskState::MarkRejected(ErrorPtr error) {
  if (!error) throw ArgumentMissingError("ex");
  RequirePending();
  _status = BrambleTaskStatus::Rejected;
  _error = std::move(error);
}

TaskStatePtr TaskState::Call(TaskWaiter& waiter, const TaskStatePtr& task) {
  // Stays null if the waiter raises an error, so Tell simply goes on to the next waiter.
  TaskStatePtr settled;
  CatchAndLog("a handler of a task", [&] { settled = waiter.OnSettled(task); });
  return settled;
}

void TaskState::Tell(TaskStatePtr task) {
  while (task) {
    TaskWaiter* waiter = task->TakeFirst();
    if (!waiter) {
      task = std::exchange(task->_toldAfter, nullptr);
    } else if (TaskStatePtr settled = Call(*waiter, task); settled && settled->_first) {
      // The interrupted task is parked here, which also keeps it alive. If A has waiters w1 and
      // w2, and w1 settles B, then B's waiters run before w2.
      settled->_toldAfter = std::move(task);
      task = std::move(settled);
    }
  }
}

void TaskState::Tell(const TaskStatePtr& task, TaskWaiter& late) { Tell(Call(late, task)); }

void TaskState::Resolve(TaskStatePtr task) {
  task->MarkResolved();
  Tell(std::move(task));
}

void TaskState::Reject(TaskStatePtr task, ErrorPtr error) {
  task->MarkRejected(std::move(error));
  Tell(std::move(task));
}

void TaskState::ThrowMissing() { throw NullReferenceError("There is no task"); }

}  // namespace tasks
