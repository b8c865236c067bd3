/*
 * Turns events into JSON lists and posts them as plain text. RegisterEvent writes each event into
 * a shared pending text at once. TryProcessEvents sends that text when a request slot is free, and
 * OnSent frees the slot and tries again. SendAll is a separate path: it sends its messages one
 * after another and doesn't count towards MaxParallelRequests. Both paths end in SendData.
 */
#include "libs/analytics/BrambleAnalyticsBackend.h"

#include "libs/analytics/AnalyticsErrors.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"
#include "libs/http/BrambleCheckDomainAvailability.h"
#include "libs/http/HttpStatusCode.h"
#include "libs/http/MakerHosts.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace analytics {

namespace {

using Domains = http::BrambleCheckDomainAvailability;

// Appends to `text`, which RegisterEvent relies on after writing a bracket or comma. The key
// "version" with the postfix "/pd16" is written as "version/pd16".
void SerializeEvent(const IAnalyticsEvent& event, std::string& text) {
  JsonWriter out(text);
  out.BeginObject();
  for (const auto& [key, parameter] : event.EventParameters()) {
    out.Key(key + parameter.Postfix);
    parameter.Value.Write(out);
  }
  out.EndObject();
}

}  // namespace

BrambleAnalyticsBackend::BrambleAnalyticsBackend(AnalyticsConfig config,
                                                 std::shared_ptr<http::IHttpManager> httpManager)
    : _config(std::move(config)), _httpManager(std::move(httpManager)) {
  if (!_httpManager) throw ArgumentMissingError("httpManager");
}

IBrambleTask<> BrambleAnalyticsBackend::RegisterEvent(const IAnalyticsEvent& event) {
  _pendingEvents += _pendingEvents.empty() ? "[" : ",";
  SerializeEvent(event, _pendingEvents);
  if (!_lastSource) _lastSource = UnsafeCompletionSource<>::Create();
  // The task must be taken before TryProcessEvents, which may move `_lastSource` away.
  IBrambleTask<> task = _lastSource.Task();
  TryProcessEvents();
  return task;
}

void BrambleAnalyticsBackend::TryProcessEvents() {
  if (!_lastSource || _parallelRequests >= _config.MaxParallelRequests) return;
  // The slot is taken and the batch moved out before sending, so later events start a new batch.
  // With two slots, events A and B leave at once, while C and D wait and leave together when a
  // request ends.
  ++_parallelRequests;
  UnsafeCompletionSource<> source = std::exchange(_lastSource, {});
  std::shared_ptr<BrambleAnalyticsBackend> self = shared_from_this();
  SendData(self, std::exchange(_pendingEvents, {}) + "]")
      .Done([self, source] { self->OnSent(source, {}); })
      .Fail([self, source](const ErrorPtr& error) { self->OnSent(source, error); });
}

// Runs after success and failure alike, otherwise the slot would stay taken. The next batch starts
// before the callers of this one are told. A failed batch isn't sent again: all its tasks reject.
void BrambleAnalyticsBackend::OnSent(const UnsafeCompletionSource<>& source, const ErrorPtr& error) {
  --_parallelRequests;
  TryProcessEvents();
  if (error)
    source.SetError(error);
  else
    source.Resolve();
}

// `self` is passed by value, so the coroutine keeps the backend alive while it waits.
IBrambleTask<BatchSendResult> BrambleAnalyticsBackend::SendAll(
    std::shared_ptr<BrambleAnalyticsBackend> self, std::vector<std::shared_ptr<IAnalyticsEvent>> events) {
  BatchSendResult result;
  size_t sent = 0;
  try {
    while (sent < events.size()) {
      size_t next = sent;
      std::string message = "[";
      for (; next < events.size(); ++next) {
        std::string event;
        SerializeEvent(*events[next], event);
        // The 2 stands for a comma and the closing bracket. With a limit of 100 and a message of
        // 60 bytes, an event of 38 still fits, and one of 39 starts the next message. The first
        // event of a message is taken whatever its size, or the loop would never advance.
        if (next > sent && message.size() + event.size() + 2 > self->_config.MaxBatchMessageLength) break;
        if (next > sent) message += ",";
        message += event;
      }
      IBrambleTask<> sending = SendData(self, message + "]");
      co_await sending;
      // Moves on only after success. If two of five events were delivered and the next message
      // fails, the last three are returned as failed.
      sent = next;
    }
  } catch (...) {
    result = {{events.begin() + ptrdiff_t(sent), events.end()}, ErrorPtr::Current()};
  }
  co_return result;
}

IBrambleTask<> DebugLogAnalyticsBackend::RegisterEvent(const IAnalyticsEvent& event) {
  TheConsole().Write(ConsoleKind::plain, event.ToText());
  return BrambleTasksUtilities::CompletedTask();
}

IBrambleTask<> BrambleAnalyticsBackend::SendData(std::shared_ptr<BrambleAnalyticsBackend> self,
                                                 std::string data) {
  const AnalyticsConfig& config = self->_config;
  // The domain must be found before the host is normalized below.
  if (Domains::ResultDomain().empty()) {
    IBrambleTask<std::string> search = Domains::Search();
    co_await search;
  }
  http::HttpRequest request{
      "POST", Domains::NormalizeHostDomain(http::Uri(
                  config.useProductionEndPoint ? http::statsEndpoint : http::statsDevelopmentEndpoint))};
  request.content = http::HttpContent{std::move(data), "text/plain"};
  IBrambleTask<http::HttpResponse> answer = self->_httpManager->RegisterRequest(std::move(request));
  http::HttpResponse response = co_await answer;
  // Status 0 passes only with ZeroCodeIsSuccess. Other unsuccessful codes, such as 500, raise in
  // either case.
  if (!response.isSuccess() && !(config.ZeroCodeIsSuccess && response.statusCode == 0))
    throw UnexpectedServerResponseException(
        Format("Status: {0} {1}", http::HttpStatusCode(response.statusCode), response.text()));
}

}  // namespace analytics
