/*
 * Turns engine operations into something that coroutines can wait for. Awaiting an operation
 * directly relies on its onCompleted event, while the two coroutines check isDone once a frame,
 * which lets them report progress in between.
 */
#include "libs/tasks/EngineOperations.h"

#include "libs/tasks/BrambleTasksUtilities.h"

namespace tasks {

TaskAwaiter<void> operator co_await(engine::AsyncOperation & operation) {
  BrambleTaskCompletionSource<> source;
  if (operation.isDone())
    source.Resolve();
  else
    operation.onCompleted.Add([source](engine::AsyncOperation&) { source.Resolve(); }).Keep();
  return TaskAwaiter<void>(source.Task());
}

IBrambleTask<> WaitAsync(Ref<engine::AsyncOperation> operation,
                         std::shared_ptr<IProgressTracker<float>> progressTracker) {
  // This runs inside the coroutine, so a missing tracker rejects the returned task instead of
  // raising an error in the caller.
  if (!progressTracker) throw ArgumentMissingError("progressTracker");
  while (!operation->isDone()) {
    progressTracker->ReportProgress(operation->progress());
    co_await NextFrame;
  }
  progressTracker->ReportProgress(1);
}

IBrambleTask<> SendAsync(Ref<engine::WebRequest> webRequest, CancellationToken cancellationToken,
                         std::shared_ptr<IProgressTracker<float>> progressTracker) {
  webRequest->Send();
  bool aborted = false;
  while (!webRequest->isDone()) {
    if (!aborted) {
      // Abort is called once. Progress is still reported in that frame, then not again until the
      // final 1.
      aborted = cancellationToken.isCancelled();
      if (aborted) webRequest->Abort();
      if (progressTracker) progressTracker->ReportProgress(webRequest->progress());
    }
    co_await NextFrame;
  }
  if (progressTracker) progressTracker->ReportProgress(1);
  cancellationToken.ThrowIfCancelled();
}

}  // namespace tasks
