#pragma once

#include "libs/base/Cancellation.h"
#include "libs/base/Ref.h"

namespace tasks {
template <class T>
class IBrambleTask;
}

namespace utils {

// Sends requests, over HTTP or to the front server, and gives each a task of its response.
template <class TRequest, class TResponse>
class IRequestResponseManager : public Tracked {
 public:
  virtual ~IRequestResponseManager() = default;

  // Cancelling the token cancels the task; a response that comes later is dropped.
  virtual tasks::IBrambleTask<TResponse> RegisterRequest(TRequest request, CancellationToken token = {}) = 0;
  // Cancels the tasks of all requests that still wait for their response.
  virtual void CancelAllRequests() = 0;
};

}  // namespace utils
