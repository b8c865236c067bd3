#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "libs/base/Routine.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

struct AsyncHttpRequest;

struct HttpRequestResult {
  std::shared_ptr<AsyncHttpRequest> result;  // the request
  int32_t code = 0;                          // the status, 0 when no answer came within 15 seconds
  std::string body;
};

// Small web requests of the game itself: no retries, no signatures. An error status is an answer like any
// other; an invalid address raises an error.
//
//   HttpRequestResult answer = co_await httpClient.sendAsyncAwaitable(AsyncHttpRequest::makeRequest(url));
class IAsyncHttpClient {
 public:
  virtual ~IAsyncHttpClient() = default;
  // For the home thread; the answer stands in the request.
  virtual Routine sendAsync(std::shared_ptr<AsyncHttpRequest> request) = 0;
  virtual IBrambleTask<HttpRequestResult> sendAsyncAwaitable(std::shared_ptr<AsyncHttpRequest> request) = 0;
};

}  // namespace core
