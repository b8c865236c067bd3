#include "libs/tasks/BrambleTaskCompletionSource.h"

namespace tasks {

void CancelWith(const CancellationToken& token, const TaskStatePtr& task) {
  Subscription subscription = token.Register([waiting = std::weak_ptr(task)] {
    TaskStatePtr task = waiting.lock();
    if (task && task->isPending()) TaskState::Reject(std::move(task), TaskCancelledError());
  });
  // This empty handler owns the subscription, and ends it when the task settles. Otherwise a long-lived token
  // would collect the subscriptions of all its tasks.
  if (task->isPending())
    WhenSettled(task, [subscription = std::move(subscription)](const TaskStatePtr&) -> TaskStatePtr {
      return nullptr;
    });
}

void ThrowNotCreated() {
  throw InvalidOperationError(
      "UnsafeCompletionSource is not initialized. You should call UnsafeCompletionSource.Create to construct "
      "it");
}

}  // namespace tasks
