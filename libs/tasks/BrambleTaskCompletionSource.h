#pragma once

#include "libs/base/Cancellation.h"
#include "libs/tasks/IBrambleTask.h"

namespace tasks {

// A task was rejected without a reason.
class TaskRejectedException : public CancellationError {
 public:
  using CancellationError::CancellationError;
};

// The side of a task that settles it: make one, hand out its task, settle it when the operation is done.
// Handlers run inside these calls. Copies settle the same task. A token cancels the task while it is pending.
template <class T = void>
class BrambleTaskCompletionSource;

template <>
class BrambleTaskCompletionSource<void> {
 public:
  BrambleTaskCompletionSource() : BrambleTaskCompletionSource(std::make_shared<TaskStateOf<void>>()) {}
  explicit BrambleTaskCompletionSource(const CancellationToken& token) : BrambleTaskCompletionSource() {
    CancelWith(token);
  }

  const IBrambleTask<>& Task() const { return _controlledTask; }

  // A settled task refuses these.
  void Resolve() const;
  void SetError(ErrorPtr error) const;
  void SetError() const;  // for no reason
  void CancelTask() const;

  // A settled task stays as it is, and they return false.
  bool TryResolve() const { return isPending() && (Resolve(), true); }
  bool TrySetError(ErrorPtr error) const { return isPending() && (SetError(std::move(error)), true); }
  bool TrySetError() const { return isPending() && (SetError(), true); }
  bool TryCancelTask() const { return isPending() && (CancelTask(), true); }

  bool operator==(const BrambleTaskCompletionSource&) const = default;

 protected:
  explicit BrambleTaskCompletionSource(TaskStatePtr task) : _controlledTask(std::move(task)) {}
  bool isPending() const { return _controlledTask.isPending(); }
  void CancelWith(const CancellationToken& token) const;

  IBrambleTask<> _controlledTask;
};

template <class T>
class BrambleTaskCompletionSource : protected BrambleTaskCompletionSource<void> {
  using Base = BrambleTaskCompletionSource<void>;

 public:
  BrambleTaskCompletionSource() : Base(std::make_shared<TaskStateOf<T>>()) {}
  explicit BrambleTaskCompletionSource(const CancellationToken& token) : BrambleTaskCompletionSource() {
    CancelWith(token);
  }

  IBrambleTask<T> ResultTask() const {
    return IBrambleTask<T>(std::static_pointer_cast<TaskStateOf<T>>(_controlledTask.shared()));
  }

  // A settled task refuses it.
  void SetValue(T value) const {
    auto& task = static_cast<TaskStateOf<T>&>(_controlledTask.state());
    task.RequirePending();
    task.value = std::move(value);
    Resolve();
  }
  bool TrySetValue(T value) const { return isPending() && (SetValue(std::move(value)), true); }

  using Base::CancelTask, Base::SetError, Base::TryCancelTask, Base::TrySetError;
  bool operator==(const BrambleTaskCompletionSource&) const = default;
};

}  // namespace tasks
