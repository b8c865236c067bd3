#pragma once

#include "libs/base/Cancellation.h"
#include "libs/base/Ref.h"

namespace tasks {
template <class T>
class IBrambleTask;
}

namespace utils {

// Sends requests, for example over HTTP, and returns a task for each response.
template <class TRequest, class TResponse>
class IRequestResponseManager : public Tracked {
 public:
  virtual ~IRequestResponseManager() = default;

  // Cancelling the token cancels the task. A response that arrives later is dropped.
  virtual tasks::IBrambleTask<TResponse> RegisterRequest(TRequest request, CancellationToken token = {}) = 0;
  // Cancels the tasks of all requests that still wait for a response.
  virtual void CancelAllRequests() = 0;
};

}  // namespace utils
