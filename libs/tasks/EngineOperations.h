#pragma once

#include "engine/net/WebRequest.h"
#include "libs/base/Cancellation.h"
#include "libs/tasks/IBrambleTask.h"
#include "libs/tasks/Progress.h"

// How asynchronous functions wait for the engine.
namespace tasks {

// co_await *request; if the request is destroyed before it is done, the waiting function never goes on.
TaskAwaiter<void> operator co_await(engine::AsyncOperation & operation);

// Waits for the operation, and reports its progress to a tracker once a frame. Rejects if the operation is
// destroyed.
IBrambleTask<> WaitAsync(Ref<engine::AsyncOperation> operation,
                         std::shared_ptr<IProgressTracker<float>> progressTracker);

// Sends a request, and resolves when it has ended, whether it succeeded or not. Cancelling the token aborts
// the request, and the task is cancelled once the request has ended. A tracker gets its progress once a
// frame.
IBrambleTask<> SendAsync(Ref<engine::WebRequest> webRequest, CancellationToken cancellationToken = {},
                         std::shared_ptr<IProgressTracker<float>> progressTracker = nullptr);

}  // namespace tasks
