#pragma once

#include "engine/net/WebRequest.h"
#include "libs/base/Cancellation.h"
#include "libs/tasks/IBrambleTask.h"
#include "libs/tasks/Progress.h"

// Lets coroutines wait for operations of the engine.
namespace tasks {

// Lets a coroutine wait: `co_await *request;`. If the operation is destroyed early, the wait never ends.
TaskAwaiter<void> operator co_await(engine::AsyncOperation & operation);

// Waits for the operation, and reports the operation's progress once a frame. Rejects if the operation is
// destroyed.
IBrambleTask<> WaitAsync(Ref<engine::AsyncOperation> operation,
                         std::shared_ptr<IProgressTracker<float>> progressTracker);

// Sends a request. The task resolves when the request has ended, whether it succeeded or not. Cancelling the
// token aborts the request, and the task is cancelled once the request has ended. The request's progress is
// reported once a frame.
IBrambleTask<> SendAsync(Ref<engine::WebRequest> webRequest, CancellationToken cancellationToken = {},
                         std::shared_ptr<IProgressTracker<float>> progressTracker = nullptr);

}  // namespace tasks
