#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "libs/base/Routine.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

struct AsyncHttpRequest;

struct HttpRequestResult {
  std::shared_ptr<AsyncHttpRequest> result;  // the request with its answer
  int32_t code = 0;                          // the status; 0 if there was no answer within 15 seconds
  std::string body;
};

// Sends simple web requests, without retries or signatures. An answer with an error status is a normal
// result. An invalid address raises an error.
//
//   HttpRequestResult answer = co_await httpClient.sendAsyncAwaitable(AsyncHttpRequest::makeRequest(url));
class IAsyncHttpClient {
 public:
  virtual ~IAsyncHttpClient() = default;
  // Sends a request from a routine of the main loop. The answer is stored in `request`.
  virtual Routine sendAsync(std::shared_ptr<AsyncHttpRequest> request) = 0;
  virtual IBrambleTask<HttpRequestResult> sendAsyncAwaitable(std::shared_ptr<AsyncHttpRequest> request) = 0;
};

}  // namespace core
