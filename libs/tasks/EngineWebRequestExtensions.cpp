/*
 * Sends a request and checks it once a frame until it has ended, even after an abort.
 */
#include "libs/tasks/EngineWebRequestExtensions.h"

#include "libs/tasks/BrambleTasksUtilities.h"

namespace tasks {

IBrambleTask<> WaitAsync(Ref<engine::WebRequest> webRequest, CancellationToken cancellationToken,
                         std::shared_ptr<IProgressTracker<float>> progressTracker) {
  webRequest->Send();
  bool aborted = false;
  while (!webRequest->isDone()) {
    if (cancellationToken.isCancelled() && !aborted) {
      aborted = true;
      webRequest->Abort();
    }
    if (progressTracker && !aborted) progressTracker->ReportProgress(webRequest->progress());
    co_await NextFrame;
  }
  if (progressTracker) progressTracker->ReportProgress(1);
  // A cancellation that arrives after the last check in the loop still cancels the task, although
  // the tracker has heard 1.
  cancellationToken.ThrowIfCancelled();
}

}  // namespace tasks
