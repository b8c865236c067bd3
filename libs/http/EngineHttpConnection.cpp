/*
 * Sends HTTP requests through the engine's WebRequest and gives the caller a task for the answer.
 * A pending request stays in `_executingRequests` until it completes, its token cancels it, or
 * CancelAllRequests empties the list. Whichever comes first takes the request off the list, so a
 * later event finds nothing and does nothing. The logging class wraps another IHttpManager and
 * writes a line before and after the work it passes on.
 */
#include "libs/http/EngineHttpConnection.h"

#include "engine/net/WebRequest.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Numbers.h"
#include "libs/http/HttpLogger.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace http {

struct EngineHttpConnection::EngineHTTPRequest {
  explicit EngineHTTPRequest(HttpRequest request)
      : engineRequest(request.uri.ToText(), request.method), RequestMessage(std::move(request)) {}

  // Must stay declared before RequestMessage: members are initialised in this order, and the
  // constructor reads the address and method from `request` before moving it away.
  engine::WebRequest engineRequest;
  HttpRequest RequestMessage;
  BrambleTaskCompletionSource<HttpResponse> CompletionSource;
  Subscription cancellation;

  // Works once per request, because it moves RequestMessage into the response. An empty body
  // leaves `content` unset.
  HttpResponse TakeResponse() {
    HttpResponse response;
    response.statusCode = engineRequest.status();
    response.reasonPhrase = engineRequest.error();
    response.headers = engineRequest.headers();
    if (!engineRequest.body().empty())
      response.content = HttpContent{engineRequest.body(), engineRequest.header("Content-Type")};
    response.request = std::move(RequestMessage);
    return response;
  }
};

EngineHttpConnection::EngineHttpConnection(HttpSettings settings) : _settings(settings) {}

EngineHttpConnection::~EngineHttpConnection() {
  EndLife();
  // Cancelling can run callers' callbacks, and an exception that left a destructor would end the
  // program.
  CatchAndLog("requests of a closed connection", [this] { CancelAllRequests(); });
}

IBrambleTask<HttpResponse> EngineHttpConnection::RegisterRequest(HttpRequest message,
                                                                 CancellationToken token) {
  if (token.isCancelled()) return BrambleTasksUtilities::GetCanceledTask<HttpResponse>();

  // The request lives on the heap, so the reference to its engineRequest stays valid when the
  // pointer moves into the list.
  auto request = std::make_unique<EngineHTTPRequest>(std::move(message));
  engine::WebRequest& engineRequest = request->engineRequest;
  for (const auto& [name, value] : request->RequestMessage.headers) engineRequest.SetHeader(name, value);
  if (const auto& content = request->RequestMessage.content; content && !content->bytes.empty())
    engineRequest.SetBody(content->bytes, content->type);
  // 2.9 seconds become 2, and 0.4 becomes 1 instead of 0. Without a setting, no timeout is passed
  // on.
  if (_settings.RequestTimeout) engineRequest.SetTimeout(std::max(1, ToInt32(*_settings.RequestTimeout)));
  engineRequest.onCompleted.Add(this, &EngineHttpConnection::OnCompleted);
  request->cancellation = token.Register([this, &engineRequest] { Cancel(&engineRequest); });

  // Fetched now, because `request` is null after the move below.
  IBrambleTask<HttpResponse> task = request->CompletionSource.ResultTask();
  // Listed before Send, so that OnCompleted can find the request however early it is called.
  _executingRequests.push_back(std::move(request));
  engineRequest.Send();
  return task;
}

// Only compares addresses and never reads through the argument. The caller becomes the owner, so
// the request is destroyed when the caller's pointer goes out of scope.
EngineHttpConnection::RequestPtr EngineHttpConnection::Take(const engine::AsyncOperation* engineRequest) {
  for (auto place = _executingRequests.begin(); place != _executingRequests.end(); ++place) {
    if (&(*place)->engineRequest != engineRequest) continue;
    RequestPtr request = std::move(*place);
    // The moved-from slot holds null, which the next search would dereference if it stayed in the
    // list.
    _executingRequests.erase(place);
    return request;
  }
  return nullptr;
}

void EngineHttpConnection::OnCompleted(engine::AsyncOperation& engineRequest) {
  // The request has left the list before its task resolves, so callbacks can send new requests
  // without disturbing a search.
  if (RequestPtr request = Take(&engineRequest))
    request->CompletionSource.TrySetValue(request->TakeResponse());
}

void EngineHttpConnection::Cancel(const engine::AsyncOperation* engineRequest) {
  if (RequestPtr request = Take(engineRequest)) request->CompletionSource.TryCancelTask();
}

void EngineHttpConnection::CancelAllRequests() {
  // Empty the list first: callbacks may send new requests, which must not be cancelled.
  for (const RequestPtr& request : std::exchange(_executingRequests, {}))
    request->CompletionSource.TryCancelTask();
}

EngineHttpConnectionWithLogging::EngineHttpConnectionWithLogging(HttpLoggerSettings logSettings,
                                                                 std::shared_ptr<IHttpManager> httpConnection)
    : _logSettings(std::move(logSettings)), _httpConnection(std::move(httpConnection)) {
  if (!_httpConnection) _httpConnection = std::make_shared<EngineHttpConnection>();
}

IBrambleTask<HttpResponse> EngineHttpConnectionWithLogging::RegisterRequest(HttpRequest request,
                                                                            CancellationToken token) {
  const auto& predicate = _logSettings.ShouldSuppressBodyPredicate;
  // Stored in the request and not just used here, because the response carries the request back
  // and its log line checks the same flag.
  request.isPrivate = request.isPrivate || (predicate && predicate(request));
  // Made before the request is moved away.
  std::string line = HttpLogger::LineOf(request);
  auto task = _httpConnection->RegisterRequest(std::move(request), token);
  HttpLogger::SendLog(line);
  // Copies the length instead of capturing `this`, as the answer may come after this object is
  // gone.
  task.Done([length = _logSettings.MaxResponseLength](const HttpResponse& response) {
    HttpLogger::SendLog(HttpLogger::LineOf(response, length));
  });
  return task;
}

}  // namespace http
