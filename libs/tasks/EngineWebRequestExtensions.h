#pragma once

#include <memory>

#include "engine/net/WebRequest.h"
#include "libs/base/Cancellation.h"
#include "libs/tasks/IBrambleTask.h"
#include "libs/tasks/Progress.h"

namespace tasks {

// Sends a request and resolves when it has ended, well or not. A token aborts it: then the task is cancelled
// when the request has ended. A tracker hears once a frame how far it has come.
IBrambleTask<> WaitAsync(Ref<engine::WebRequest> webRequest, CancellationToken cancellationToken = {},
                         std::shared_ptr<IProgressTracker<float>> progressTracker = nullptr);

}  // namespace tasks
