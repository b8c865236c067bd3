#pragma once

#include <concepts>
#include <functional>
#include <type_traits>

#include "libs/base/Ref.h"
#include "libs/tasks/TaskState.h"

namespace tasks {

template <class T>
class AsyncBody;
template <class T>
class TaskAwaiter;
template <class T = void>
class IBrambleTask;

namespace detail {

// What a chained function's result makes of the chain: IBrambleTask<T> gives a T, no result gives none.
template <class Result>
struct ChainedFrom {
  static_assert(std::is_void_v<Result>, "A chained function returns a task or nothing.");
  using Type = void;
};
template <class T>
struct ChainedFrom<IBrambleTask<T>> {
  using Type = T;
};

template <class Function>
void RequirePresent(const Function& function, const char* parameter) {
  if constexpr (requires { function == nullptr; })
    if (function == nullptr) throw ArgumentMissingError(parameter);
}

// Functions take the task's value or leave it out.
template <class T, class Function>
decltype(auto) CallWithValue(Function& function, TaskState& task) {
  if constexpr (std::is_void_v<T>)
    return function();
  else if constexpr (std::invocable<Function&, const T&>)
    return function(std::as_const(*static_cast<TaskStateOf<T>&>(task).value));
  else
    return function();
}

// Functions take the error as `const Error&`, or as the `ErrorPtr` that can be kept and passed on.
template <class Function>
decltype(auto) CallWithError(Function& function, const TaskState& task) {
  if constexpr (std::invocable<Function&, const ErrorPtr&>)
    return function(task.error());
  else
    return function(*task.error());
}

// A function that is only called while `owner` lives.
template <std::derived_from<Tracked> Owner, class Function>
auto OwnedBy(Owner* owner, Function function) {
  if constexpr (std::is_member_pointer_v<Function>)
    return [owner = Ref<Owner>(owner), function]<class... Args>(const Args&... args)
      requires std::invocable<Function, Owner*, const Args&...>
    {
      if (Owner* object = owner.get()) std::invoke(function, object, args...);
    };
  else
    return [owner = Ref<Owner>(owner),
            function = std::move(function)]<class... Args>(const Args&... args) mutable
      requires std::invocable<Function&, const Args&...>
    {
      if (owner) function(args...);
    };
}

template <class Function>
class FunctionWaiter final : public TaskWaiter {
 public:
  explicit FunctionWaiter(Function function) : _function(std::move(function)) {}
  TaskStatePtr OnSettled(TaskState& task) override {
    std::unique_ptr<FunctionWaiter> self(this);
    return _function(task);
  }
  void OnDropped() override { delete this; }

 private:
  Function _function;
};

// Calls `function(task)` once the task has settled: at once if it has.
template <class Function>
void WhenSettled(TaskState& task, Function function) {
  if (task.isPending())
    task.Add(*new FunctionWaiter<Function>(std::move(function)));
  else
    TaskState::Tell(function(task));
}

// Settles `next` as `task` was settled.
template <class T>
TaskStatePtr Follow(const std::shared_ptr<TaskStateOf<T>>& next, TaskState& task) {
  if (task.status() == BrambleTaskStatus::Rejected) {
    next->MarkRejected(task.error());
  } else {
    next->RequirePending();
    if constexpr (!std::is_void_v<T>) next->value = static_cast<TaskStateOf<T>&>(task).value;
    next->MarkResolved();
  }
  return next;
}

// Runs a step of a chain: `next` is settled as the step's task will be, or with the error that the step
// raises.
template <class T, class Step>
TaskStatePtr RunStep(const std::shared_ptr<TaskStateOf<T>>& next, Step step);

}  // namespace detail

// The promise of an asynchronous operation: it is settled once, with success or with an error. Handlers and
// chained steps run inside the call that settles it, or at once when that has happened.
//
//   IBrambleTask<ServerData> BrambleManager::Authorize(std::string token) {
//     HttpResponse response = co_await _connection->Send(request);
//     co_return Parse(response);
//   }
//   Authorize(token).Done(this, &LoginWindow::OnServerData).Fail([](const Error& error) { … });
//
// Copies are cheap and mean the same task. Errors that a handler raises reach whoever settled the task, and
// the handlers after it are not called.
template <>
class IBrambleTask<void> {
 public:
  using promise_type = AsyncBody<void>;

  IBrambleTask() = default;  // no task
  explicit IBrambleTask(TaskStatePtr state) : _state(std::move(state)) {}
  explicit operator bool() const { return _state != nullptr; }
  bool operator==(const IBrambleTask& other) const { return _state == other._state; }

  BrambleTaskStatus Status() const { return state().status(); }
  bool isPending() const { return state().isPending(); }
  // None unless it was rejected.
  const ErrorPtr& Error() const { return state().error(); }
  void ThrowIfError() const {
    if (Error()) Error().Throw();
  }

  // Handlers of success and of failure. Given an owner, a handler is dropped with it.
  template <class Function>
  const IBrambleTask& Done(Function handler) const {
    AddDone<void>(std::move(handler));
    return *this;
  }
  template <std::derived_from<Tracked> Owner, class Function>
  const IBrambleTask& Done(Owner* owner, Function handler) const {
    return Done(detail::OwnedBy(owner, std::move(handler)));
  }
  template <class Function>
  const IBrambleTask& Fail(Function handler) const {
    AddFail(std::move(handler));
    return *this;
  }
  template <std::derived_from<Tracked> Owner, class Function>
  const IBrambleTask& Fail(Owner* owner, Function handler) const {
    return Fail(detail::OwnedBy(owner, std::move(handler)));
  }

  // The next step after success. When it returns a task, the chain goes on as that one does.
  template <class Function>
  auto Then(Function onResolved) const {
    return Chain<void>(std::move(onResolved));
  }
  // The step after a failure. When it returns a task, the chain recovers as that one does; otherwise it only
  // sees the error.
  template <class Function>
  IBrambleTask Catch(Function onCatch) const {
    return IBrambleTask(Recover<void>(std::move(onCatch)));
  }

  // Rejects it if it is pending. That stops no function that is still at work for it.
  void Dispose() const;

  TaskAwaiter<void> operator co_await() const;
  TaskState& state() const {
    if (!_state) throw NullReferenceError("There is no task");
    return *_state;
  }
  const TaskStatePtr& shared() const { return _state; }

 protected:
  template <class T, class Function>
  void AddDone(Function handler) const {
    detail::RequirePresent(handler, "completeHandler");
    detail::WhenSettled(state(), [handler = std::move(handler)](TaskState& task) mutable -> TaskStatePtr {
      if (task.status() == BrambleTaskStatus::Resolved) detail::CallWithValue<T>(handler, task);
      return nullptr;
    });
  }
  template <class Function>
  void AddFail(Function handler) const {
    detail::RequirePresent(handler, "errorHandler");
    detail::WhenSettled(state(), [handler = std::move(handler)](TaskState& task) mutable -> TaskStatePtr {
      if (task.status() == BrambleTaskStatus::Rejected) detail::CallWithError(handler, task);
      return nullptr;
    });
  }

  template <class T, class Function>
  auto Chain(Function onResolved) const {
    using Next = typename detail::ChainedFrom<decltype(detail::CallWithValue<T>(onResolved, *_state))>::Type;
    detail::RequirePresent(onResolved, "onResolved");
    auto next = std::make_shared<TaskStateOf<Next>>();
    detail::WhenSettled(state(),
                        [next, step = std::move(onResolved)](TaskState& task) mutable -> TaskStatePtr {
                          next->RequireWaiting();
                          if (task.status() == BrambleTaskStatus::Rejected) {
                            next->MarkRejected(task.error());
                            return next;
                          }
                          return detail::RunStep(next, [&] { return detail::CallWithValue<T>(step, task); });
                        });
    return IBrambleTask<Next>(std::move(next));
  }

  template <class T, class Function>
  std::shared_ptr<TaskStateOf<T>> Recover(Function onCatch) const {
    using Result = decltype(detail::CallWithError(onCatch, *_state));
    detail::RequirePresent(onCatch, "onCatch");
    auto next = std::make_shared<TaskStateOf<T>>();
    detail::WhenSettled(state(), [next, step = std::move(onCatch)](TaskState& task) mutable -> TaskStatePtr {
      next->RequireWaiting();
      if (task.status() == BrambleTaskStatus::Resolved) return detail::Follow(next, task);
      return detail::RunStep(next, [&]() -> IBrambleTask<T> {
        if constexpr (std::is_void_v<Result>) {
          detail::CallWithError(step, task);
          task.error().Throw();
        } else {
          return detail::CallWithError(step, task);
        }
      });
    });
    return next;
  }

  TaskStatePtr _state;
};

// The promise of an operation that yields a T. It is also a task without a value.
template <class T>
class IBrambleTask : public IBrambleTask<void> {
 public:
  using promise_type = AsyncBody<T>;

  IBrambleTask() = default;
  explicit IBrambleTask(std::shared_ptr<TaskStateOf<T>> state) : IBrambleTask<void>(std::move(state)) {}

  // The value. A rejected task raises its error, a pending one refuses.
  const T& Result() const {
    ThrowIfError();
    if (isPending()) throw InvalidOperationError("Cannot get result in pending status");
    return *static_cast<TaskStateOf<T>&>(state()).value;
  }

  // As above; functions may take the value.
  template <class Function>
  const IBrambleTask& Done(Function handler) const {
    AddDone<T>(std::move(handler));
    return *this;
  }
  template <std::derived_from<Tracked> Owner, class Function>
  const IBrambleTask& Done(Owner* owner, Function handler) const {
    return Done(detail::OwnedBy(owner, std::move(handler)));
  }
  template <class Function>
  const IBrambleTask& Fail(Function handler) const {
    AddFail(std::move(handler));
    return *this;
  }
  template <std::derived_from<Tracked> Owner, class Function>
  const IBrambleTask& Fail(Owner* owner, Function handler) const {
    return Fail(detail::OwnedBy(owner, std::move(handler)));
  }
  template <class Function>
  auto Then(Function onResolved) const {
    return Chain<T>(std::move(onResolved));
  }
  template <class Function>
  IBrambleTask Catch(Function onCatch) const {
    return IBrambleTask(Recover<T>(std::move(onCatch)));
  }

  // Runs `onResolved` with the value and passes the value on.
  template <class Function>
  IBrambleTask ThenResult(Function onResolved) const {
    return Chain<T>([self = *this, step = std::move(onResolved)](const T& value) mutable {
      step(value);
      return self;
    });
  }

  TaskAwaiter<T> operator co_await() const;
};

namespace detail {

template <class T, class Step>
TaskStatePtr RunStep(const std::shared_ptr<TaskStateOf<T>>& next, Step step) {
  try {
    if constexpr (std::is_void_v<decltype(step())>) {
      step();
      next->MarkResolved();
    } else {
      IBrambleTask<T> task = step();
      if (!task) throw NullReferenceError("Continuation callback returns null task!");
      if (!task.isPending()) return Follow(next, task.state());
      WhenSettled(task.state(), [next](TaskState& settled) -> TaskStatePtr {
        next->RequireWaiting();
        return Follow(next, settled);
      });
      return nullptr;
    }
  } catch (...) {
    if (!next->isPending()) throw;
    next->MarkRejected(ErrorPtr::Current());
  }
  return next;
}

}  // namespace detail
}  // namespace tasks

#include "libs/tasks/AsyncBody.h"
