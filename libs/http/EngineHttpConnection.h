#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "libs/http/HttpMessages.h"

namespace engine {
class AsyncOperation;
}

namespace http {

struct HttpSettings {
  static constexpr double DefaultTimeout = 60;
  std::optional<double> RequestTimeout;  // in seconds; rounded down, but at least 1
};

// Sends requests with the engine's WebRequest. Destroying the connection cancels them.
class EngineHttpConnection : public IHttpManager {
 public:
  explicit EngineHttpConnection(HttpSettings settings = {});
  ~EngineHttpConnection() override;

  IBrambleTask<HttpResponse> RegisterRequest(HttpRequest request, CancellationToken token = {}) override;
  void CancelAllRequests() override;

 private:
  struct EngineHTTPRequest;
  using RequestPtr = std::unique_ptr<EngineHTTPRequest>;

  // Takes a request off the list. Null if the request has already ended.
  RequestPtr Take(const engine::AsyncOperation* engineRequest);
  void OnCompleted(engine::AsyncOperation& engineRequest);
  void Cancel(const engine::AsyncOperation* engineRequest);

  HttpSettings _settings;
  std::vector<RequestPtr> _executingRequests;
};

struct HttpLoggerSettings {
  size_t MaxResponseLength = 2147483647;  // in characters; a longer body isn't logged
  // Requests for which this returns true are logged as if `isPrivate` were set.
  std::function<bool(const HttpRequest&)> ShouldSuppressBodyPredicate;
};

// Logs every request and response of another connection, without their secrets.
class EngineHttpConnectionWithLogging : public IHttpManager {
 public:
  // If `httpConnection` is null, an EngineHttpConnection is made.
  explicit EngineHttpConnectionWithLogging(HttpLoggerSettings logSettings = {},
                                           std::shared_ptr<IHttpManager> httpConnection = nullptr);

  IBrambleTask<HttpResponse> RegisterRequest(HttpRequest request, CancellationToken token = {}) override;
  void CancelAllRequests() override { _httpConnection->CancelAllRequests(); }

 private:
  HttpLoggerSettings _logSettings;
  std::shared_ptr<IHttpManager> _httpConnection;
};

}  // namespace http
