#pragma once

#include "libs/tasks/TaskCalls.h"
#include "libs/tasks/TaskState.h"

namespace tasks {

template <class T>
class AsyncBody;
template <class T>
class TaskAwaiter;

// The result of an asynchronous operation. A task is settled once: resolved (with a T, unless that is void)
// or rejected with an error. Handlers, chained steps and waiting coroutines run inside the call that settles
// the task, or at once if it is settled already.
//
//   IBrambleTask<ServerData> BrambleManager::Authorize(std::string token) {
//     HttpResponse response = co_await _connection->Send(request);
//     co_return Parse(response);
//   }
//   Authorize(token).Done(this, &LoginWindow::OnServerData).Fail([](const Error& error) { … });
//
// Copies are cheap and refer to the same task. An error that a handler raises is logged. If nobody has looked
// at the error of a rejected task, the error is logged when the last copy is gone. Cancellations aren't
// logged.
template <class T = void>
class IBrambleTask {
 public:
  using promise_type = AsyncBody<T>;

  // Makes an object without a task: it converts to false, and using it raises an error.
  IBrambleTask() = default;
  // A task with a value can be used where an `IBrambleTask<>` is expected.
  template <class Value>
    requires(std::is_void_v<T> && !std::is_void_v<Value>)
  IBrambleTask(const IBrambleTask<Value>& task) : _state(task.state()) {}

  explicit operator bool() const { return _state != nullptr; }
  bool operator==(const IBrambleTask&) const = default;

  BrambleTaskStatus Status() const { return State().status(); }
  bool isPending() const { return State().isPending(); }
  // A routine that yields this task waits until this function returns false.
  bool keepWaiting() const { return isPending(); }
  // Empty unless the task was rejected.
  const ErrorPtr& Error() const { return State().error(); }
  void ThrowIfError() const {
    if (Error()) Error().Throw();
  }
  // The value, which exists as long as a copy of the task does. Raises the error of a rejected task, and an
  // InvalidOperationError for a pending one.
  std::add_lvalue_reference_t<const T> Result() const [[clang::lifetimebound]] requires(!std::is_void_v<T>) {
    ThrowIfError();
    if (isPending()) throw InvalidOperationError("Cannot get result in pending status");
    return *ValueOf<T>(State());
  }

  // Handlers of success and of failure. They may take the value or the error (as `const Error&`, or as an
  // `ErrorPtr` to keep), or nothing. If an owner is given, the handler may be its member function, and isn't
  // called once the owner is gone.
  template <class Function>
  IBrambleTask Done(Function completeHandler) const;
  template <std::derived_from<Tracked> Owner, class Function>
  IBrambleTask Done(Owner* owner, Function completeHandler) const {
    return Done(OwnedBy(owner, std::move(completeHandler)));
  }
  template <class Function>
  IBrambleTask Fail(Function errorHandler) const;
  template <std::derived_from<Tracked> Owner, class Function>
  IBrambleTask Fail(Owner* owner, Function errorHandler) const {
    return Fail(OwnedBy(owner, std::move(errorHandler)));
  }

  // Calls `onResolved` after success. If the function returns a task, the chain settles as that task does.
  template <class Function>
  auto Then(Function onResolved) const;
  // Calls `onResolved` after success. The chain keeps the value of this task.
  template <class Function>
  IBrambleTask ThenResult(Function onResolved) const;
  // Calls `onCatch` after a failure. If the function returns a task, the chain settles as that task does. If
  // the function returns nothing, the chain stays rejected with the same error.
  template <class Function>
  IBrambleTask Catch(Function onCatch) const;
  // Steps with an owner: once the owner is gone, the function isn't called, and the chain is cancelled.
  template <std::derived_from<Tracked> Owner, class Function>
  auto Then(Owner* owner, Function onResolved) const {
    return Then(CancelledWithout(owner, std::move(onResolved)));
  }
  template <std::derived_from<Tracked> Owner, class Function>
  IBrambleTask ThenResult(Owner* owner, Function onResolved) const {
    return ThenResult(CancelledWithout(owner, std::move(onResolved)));
  }
  template <std::derived_from<Tracked> Owner, class Function>
  IBrambleTask Catch(Owner* owner, Function onCatch) const {
    return Catch(CancelledWithout(owner, std::move(onCatch)));
  }

  TaskAwaiter<T> operator co_await() const;

  // These two are internal to the library.
  explicit IBrambleTask(TaskStatePtr state) : _state(std::move(state)) {}
  const TaskStatePtr& state() const { return _state; }

 private:
  TaskState& State() const {
    if (!_state) TaskState::ThrowMissing();
    return *_state;
  }
  TaskStatePtr _state;
};

}  // namespace tasks

#include "libs/tasks/AsyncBody.h"
#include "libs/tasks/TaskChains.h"
