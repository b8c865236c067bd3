#pragma once

#include "libs/tasks/IBrambleTask.h"

// The functions of IBrambleTask that add handlers and steps.
namespace tasks {

template <class Function>
class FunctionWaiter final : public TaskWaiter {
 public:
  explicit FunctionWaiter(Function function) : _function(std::move(function)) {}
  TaskStatePtr OnSettled(const TaskStatePtr& task) override {
    std::unique_ptr<FunctionWaiter> self(this);
    return _function(task);
  }
  void OnDropped() override { delete this; }

 private:
  Function _function;
};

// Calls `function(task)` once the task has settled. For the function's result, see TaskWaiter::OnSettled.
template <class Function>
void WhenSettled(TaskStatePtr task, Function function) {
  if (!task) TaskState::ThrowMissing();
  auto& waiter = *new FunctionWaiter<Function>(std::move(function));
  task->isPending() ? task->Add(waiter) : TaskState::Tell(task, waiter);
}

// Settles `next` with the value or error of `task`, which must be settled.
template <class T>
TaskStatePtr Follow(const TaskStatePtr& next, const TaskStatePtr& task) {
  if (task->status() == BrambleTaskStatus::Rejected) {
    next->MarkRejected(task->error());
  } else {
    next->RequirePending();
    if constexpr (!std::is_void_v<T>) ValueOf<T>(*next) = ValueOf<T>(*task);
    next->MarkResolved();
  }
  return next;
}

// Settles `next` like `task`, as soon as that is settled. Returns `next` if it is settled now, or null.
template <class T>
TaskStatePtr FollowLater(const TaskStatePtr& next, const IBrambleTask<T>& task) {
  if (!task) throw NullReferenceError("Continuation callback returns null task!");
  if (!task.isPending()) return Follow<T>(next, task.state());
  WhenSettled(task.state(), [next](const TaskStatePtr& settled) { return Follow<T>(next, settled); });
  return nullptr;
}

// Makes the next task of a chain. Once `task` has settled, `step(next, task)` settles the next task. If the
// step raises an error, the next task is rejected with this error.
template <class T, class Step>
IBrambleTask<T> Chain(const TaskStatePtr& task, Step step) {
  TaskStatePtr next = std::make_shared<TaskStateOf<T>>();
  WhenSettled(task, [next, step = std::move(step)](const TaskStatePtr& settled) mutable -> TaskStatePtr {
    try {
      return step(next, settled);
    } catch (...) {
      next->MarkRejected(ErrorPtr::Current());
      return next;
    }
  });
  return IBrambleTask<T>(std::move(next));
}

// Finds the type of the value with which a chain resolves. `Result` is what the chain's step returns: a task,
// or void.
template <class Result>
struct ChainedFrom {
  static_assert(std::is_void_v<Result>, "A step of a chain returns a task or nothing.");
  using Value = void;
};
template <class T>
struct ChainedFrom<IBrambleTask<T>> {
  using Value = T;
};

template <class T>
template <class Function>
IBrambleTask<T> IBrambleTask<T>::Done(Function completeHandler) const {
  RequirePresent(completeHandler, "completeHandler");
  IBrambleTask self = *this;  // a copy, because the handler may destroy `this`
  WhenSettled(_state,
              [handler = std::move(completeHandler)](const TaskStatePtr& task) mutable -> TaskStatePtr {
                if (task->status() == BrambleTaskStatus::Resolved) CallWithValue<T>(handler, *task);
                return nullptr;
              });
  return self;
}

template <class T>
template <class Function>
IBrambleTask<T> IBrambleTask<T>::Fail(Function errorHandler) const {
  RequirePresent(errorHandler, "errorHandler");
  IBrambleTask self = *this;
  WhenSettled(_state, [handler = std::move(errorHandler)](const TaskStatePtr& task) mutable -> TaskStatePtr {
    if (task->status() == BrambleTaskStatus::Rejected) CallWithError(handler, *task);
    return nullptr;
  });
  return self;
}

template <class T>
template <class Function>
auto IBrambleTask<T>::Then(Function onResolved) const {
  using Result = decltype(CallWithValue<T>(onResolved, *_state));
  using Next = typename ChainedFrom<Result>::Value;
  RequirePresent(onResolved, "onResolved");
  return Chain<Next>(
      _state, [step = std::move(onResolved)](const TaskStatePtr& next, const TaskStatePtr& task) mutable {
        if (task->status() == BrambleTaskStatus::Rejected) return Follow<Next>(next, task);
        if constexpr (!std::is_void_v<Result>) {
          return FollowLater<Next>(next, CallWithValue<T>(step, *task));
        } else {
          CallWithValue<T>(step, *task);
          return Follow<void>(next, task);
        }
      });
}

template <class T>
template <class Function>
IBrambleTask<T> IBrambleTask<T>::ThenResult(Function onResolved) const {
  RequirePresent(onResolved, "onResolved");
  return Chain<T>(_state,
                  [step = std::move(onResolved)](const TaskStatePtr& next, const TaskStatePtr& task) mutable {
                    if (task->status() == BrambleTaskStatus::Resolved) CallWithValue<T>(step, *task);
                    return Follow<T>(next, task);
                  });
}

template <class T>
template <class Function>
IBrambleTask<T> IBrambleTask<T>::Catch(Function onCatch) const {
  RequirePresent(onCatch, "onCatch");
  return Chain<T>(_state,
                  [step = std::move(onCatch)](const TaskStatePtr& next, const TaskStatePtr& task) mutable {
                    if (task->status() == BrambleTaskStatus::Resolved) return Follow<T>(next, task);
                    if constexpr (!std::is_void_v<decltype(CallWithError(step, *task))>) {
                      return FollowLater<T>(next, CallWithError(step, *task));
                    } else {
                      CallWithError(step, *task);
                      return Follow<T>(next, task);
                    }
                  });
}

}  // namespace tasks
