#include "libs/tasks/AsyncBody.h"

#include "libs/base/ResettableSingleton.h"

namespace tasks {

namespace {

// All suspended coroutines. Some wait for tasks that never settle: they are destroyed at the program's end.
struct StoppedBodies {
  ~StoppedBodies() {
    while (first) first->Abandon();
  }
  AsyncBodyBase* first = nullptr;
};

}  // namespace

AsyncBodyBase::~AsyncBodyBase() {
  if (!_place) return;
  *_place = _next;
  if (_next) _next->_place = _place;
}

void AsyncBodyBase::Stop() {
  if (_place) return;
  AsyncBodyBase*& first = ResettableSingleton<StoppedBodies>().first;
  _next = first;
  if (_next) _next->_place = &_next;
  _place = &first;
  first = this;
}

bool AsyncBodyBase::Await(TaskState& task, TaskWaiter& waiter) {
  if (task.isPending()) {
    Stop();
    task.Add(waiter);
    return true;
  }
  if (!isOrphan()) return false;
  _error = TaskCancelledError();
  // `_place` is null if the coroutine was never suspended. Otherwise GoOn calls End afterwards.
  if (!_place) End();
  return true;
}

TaskStatePtr AsyncBodyBase::GoOn() {
  if (isOrphan())
    _error = TaskCancelledError();
  else
    _frame.resume();
  return _error || _frame.done() ? End() : nullptr;
}

TaskStatePtr AsyncBodyBase::End() {
  TaskStatePtr task = std::move(_task);
  ErrorPtr error = std::move(_error);
  _frame.destroy();
  if (error)
    task->MarkRejected(std::move(error));
  else
    task->MarkResolved();
  return task;
}

}  // namespace tasks
