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
  std::optional<double> RequestTimeout;  // whole seconds, at least one; fractions are dropped
};

// Sends requests over the engine. Destroying it cancels the requests that are under way.
class EngineHttpConnection : public IHttpManager {
 public:
  explicit EngineHttpConnection(HttpSettings settings = {});
  ~EngineHttpConnection() override;

  IBrambleTask<HttpResponse> RegisterRequest(HttpRequest request, CancellationToken token = {}) override;
  void CancelAllRequests() override;

 private:
  struct EngineHTTPRequest;
  using RequestPtr = std::unique_ptr<EngineHTTPRequest>;

  // Null if the request has already ended.
  RequestPtr Take(const engine::AsyncOperation* engineRequest);
  void OnCompleted(engine::AsyncOperation& engineRequest);
  void Cancel(const engine::AsyncOperation* engineRequest);

  HttpSettings _settings;
  std::vector<RequestPtr> _executingRequests;
};

struct HttpLoggerSettings {
  size_t MaxResponseLength = 2147483647;  // the longest text that is written, in characters
  // Requests whose bodies stay out of the log, in addition to private ones.
  std::function<bool(const HttpRequest&)> ShouldSuppressBodyPredicate;
};

// Logs every request and response of another connection, without their secrets.
class EngineHttpConnectionWithLogging : public IHttpManager {
 public:
  // If `httpConnection` is null, it makes its own.
  explicit EngineHttpConnectionWithLogging(HttpLoggerSettings logSettings = {},
                                           std::shared_ptr<IHttpManager> httpConnection = nullptr);

  IBrambleTask<HttpResponse> RegisterRequest(HttpRequest request, CancellationToken token = {}) override;
  void CancelAllRequests() override { _httpConnection->CancelAllRequests(); }

 private:
  HttpLoggerSettings _logSettings;
  std::shared_ptr<IHttpManager> _httpConnection;
};

}  // namespace http
