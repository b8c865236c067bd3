#include "libs/tasks/BrambleTaskCompletionSource.h"

namespace tasks {

using Source = BrambleTaskCompletionSource<void>;

void Source::Resolve() const {
  _controlledTask.state().MarkResolved();
  TaskState::Tell(_controlledTask.shared());
}

void Source::SetError(ErrorPtr error) const {
  _controlledTask.state().MarkRejected(std::move(error));
  TaskState::Tell(_controlledTask.shared());
}

void Source::SetError() const { SetError(TaskRejectedException("Task rejected without reason submission")); }
void Source::CancelTask() const { SetError(TaskCancelledError()); }

void Source::CancelWith(const CancellationToken& token) const {
  // The token may outlive many tasks: it keeps none of them.
  std::weak_ptr<TaskState> task = _controlledTask.shared();
  token
      .Register([task] {
        if (TaskStatePtr pending = task.lock()) Source(pending).TryCancelTask();
      })
      .Keep();
}

}  // namespace tasks
