#pragma once

#include "libs/base/Cancellation.h"
#include "libs/base/Ref.h"

namespace tasks {
template <class T>
class IBrambleTask;
}

namespace utils {

// Sends requests and gives each a task of its response: HTTP requests, or requests to the game's front
// server.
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
