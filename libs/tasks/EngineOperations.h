#pragma once

#include "engine/assets/AsyncOperation.h"
#include "libs/tasks/IBrambleTask.h"
#include "libs/tasks/Progress.h"

// How asynchronous functions wait for the engine. An operation that is destroyed before its end never ends,
// and who awaits it goes no further.
namespace tasks {

// co_await *request;
TaskAwaiter<void> operator co_await(engine::AsyncOperation & operation);

// This also tells a tracker once a frame how far the operation has come.
IBrambleTask<> WaitAsync(Ref<engine::AsyncOperation> operation,
                         std::shared_ptr<IProgressTracker<float>> progressTracker);

}  // namespace tasks
