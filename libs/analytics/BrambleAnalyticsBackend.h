#pragma once

#include "libs/analytics/AnalyticsManager.h"
#include "libs/http/HttpMessages.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"

namespace analytics {

struct BatchSendResult {
  std::vector<std::shared_ptr<IAnalyticsEvent>> FailedEvents;
  ErrorPtr Exception;  // why `FailedEvents` were not sent
  bool IsSuccess() const { return FailedEvents.empty() && !Exception; }
};

// Sends events to the publisher's endpoint. While too many requests are under way, new events are collected.
// The next request sends them together. Make this object with std::make_shared: each request shares it, so
// that it lives until all events have been sent.
class BrambleAnalyticsBackend : public IAnalyticsBackend,
                                public std::enable_shared_from_this<BrambleAnalyticsBackend> {
 public:
  BrambleAnalyticsBackend(AnalyticsConfig config, std::shared_ptr<http::IHttpManager> httpManager);
  IBrambleTask<> RegisterEvent(const IAnalyticsEvent& event) override;
  // Sends a list in messages of limited size. Never rejects: the result says which events were not sent.
  IBrambleTask<BatchSendResult> RegisterEvents(std::vector<std::shared_ptr<IAnalyticsEvent>> events) {
    return SendAll(shared_from_this(), std::move(events));
  }

 private:
  void TryProcessEvents();
  static IBrambleTask<> SendData(std::shared_ptr<BrambleAnalyticsBackend> self, std::string data);
  static IBrambleTask<BatchSendResult> SendAll(std::shared_ptr<BrambleAnalyticsBackend> self,
                                               std::vector<std::shared_ptr<IAnalyticsEvent>> events);
  void OnSent(const UnsafeCompletionSource<>& source, const ErrorPtr& error);

  AnalyticsConfig _config;
  std::shared_ptr<http::IHttpManager> _httpManager;
  int32_t _parallelRequests = 0;
  std::string _pendingEvents;            // a JSON list without the last "]"
  UnsafeCompletionSource<> _lastSource;  // completes the tasks of all events in `_pendingEvents`
};

// Shows events on the console instead of sending them.
class DebugLogAnalyticsBackend : public IAnalyticsBackend {
 public:
  IBrambleTask<> RegisterEvent(const IAnalyticsEvent& event) override;
};

}  // namespace analytics
