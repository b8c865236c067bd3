/*
 * Rejects a pending task with a DisposedError, then tells its handlers.
 */
#include "libs/tasks/IBrambleTask.h"

namespace tasks {

void IBrambleTask<void>::Dispose() const {
  if (!isPending()) return;
  state().MarkRejected(DisposedError("Reject Task with dispose"));
  TaskState::Tell(_state);
}

}  // namespace tasks
