#pragma once

#include "engine/net/WebRequest.h"
#include "libs/base/Cancellation.h"
#include "libs/tasks/IBrambleTask.h"
#include "libs/tasks/Progress.h"

// How asynchronous functions wait for the engine.
namespace tasks {

// co_await *request; when it is destroyed before its end, who awaits it goes no further.
TaskAwaiter<void> operator co_await(engine::AsyncOperation & operation);

// This also tells a tracker once a frame how far the operation has come. Once the operation is gone, the task
// rejects.
IBrambleTask<> WaitAsync(Ref<engine::AsyncOperation> operation,
                         std::shared_ptr<IProgressTracker<float>> progressTracker);

// Sends a request and resolves when it has ended, well or not. A token aborts it: then the task is cancelled
// when the request has ended. A tracker hears once a frame how far it has come.
IBrambleTask<> SendAsync(Ref<engine::WebRequest> webRequest, CancellationToken cancellationToken = {},
                         std::shared_ptr<IProgressTracker<float>> progressTracker = nullptr);

}  // namespace tasks
