#pragma once

#include "libs/base/Cancellation.h"
#include "libs/tasks/IBrambleTask.h"

namespace tasks {

// A task was rejected without a reason.
class TaskRejectedException : public CancellationError {
 public:
  using CancellationError::CancellationError;
};

// Lets the token cancel the task while the task is pending.
void CancelWith(const CancellationToken& token, const TaskStatePtr& task);
[[noreturn]] void ThrowNotCreated();

// Makes a task and settles it. Handlers run inside the settling call. Copies settle the same task. A source
// that was made without `Create` has no task: it converts to false, and using it raises an error.
template <class T = void>
class UnsafeCompletionSource {
 public:
  UnsafeCompletionSource() = default;
  // While the task is pending, the token can cancel it.
  static UnsafeCompletionSource Create(const CancellationToken& token = {}) {
    return UnsafeCompletionSource(token);
  }

  explicit operator bool() const { return _controlledTask != nullptr; }
  bool operator==(const UnsafeCompletionSource&) const = default;

  IBrambleTask<> Task() const
    requires std::is_void_v<T>
  {
    return IBrambleTask<>(ControlledTask());
  }
  IBrambleTask<T> ResultTask() const
    requires(!std::is_void_v<T>)
  {
    return IBrambleTask<T>(ControlledTask());
  }

  // Settle the task, or raise an error if it is settled already.
  void Resolve() const
    requires std::is_void_v<T>
  {
    TaskState::Resolve(ControlledTask());
  }
  template <std::convertible_to<T> Value>
  void SetValue(Value&& value) const {
    ControlledTask()->RequirePending();
    ValueOf<T>(*_controlledTask).emplace(std::forward<Value>(value));
    TaskState::Resolve(_controlledTask);
  }
  void SetError(ErrorPtr error) const { TaskState::Reject(ControlledTask(), std::move(error)); }
  void SetError() const { SetError(TaskRejectedException("Task rejected without reason submission")); }
  void CancelTask() const { SetError(TaskCancelledError()); }

  // These functions settle the task and return true. If the task is settled already, they return false.
  bool TryResolve() const
    requires std::is_void_v<T>
  {
    return isPending() && (Resolve(), true);
  }
  template <std::convertible_to<T> Value>
  bool TrySetValue(Value&& value) const {
    return isPending() && (SetValue(std::forward<Value>(value)), true);
  }
  bool TrySetError(ErrorPtr error) const { return isPending() && (SetError(std::move(error)), true); }
  bool TrySetError() const { return isPending() && (SetError(), true); }
  bool TryCancelTask() const { return isPending() && (CancelTask(), true); }

 protected:
  explicit UnsafeCompletionSource(const CancellationToken& token)
      : _controlledTask(std::make_shared<TaskStateOf<T>>()) {
    if (token.canBeCancelled()) CancelWith(token, _controlledTask);
  }

 private:
  const TaskStatePtr& ControlledTask() const {
    if (!_controlledTask) ThrowNotCreated();
    return _controlledTask;
  }
  bool isPending() const { return ControlledTask()->isPending(); }

  TaskStatePtr _controlledTask;
};

// A completion source that always has a task.
template <class T = void>
class BrambleTaskCompletionSource : public UnsafeCompletionSource<T> {
 public:
  explicit BrambleTaskCompletionSource(const CancellationToken& token = {})
      : UnsafeCompletionSource<T>(token) {}
};

}  // namespace tasks
