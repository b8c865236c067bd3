#pragma once

#include "libs/analytics/AnalyticsManager.h"
#include "libs/http/HttpMessages.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"

namespace analytics {

// The result of sending a list of events.
struct BatchSendResult {
  std::vector<std::shared_ptr<IAnalyticsEvent>> FailedEvents;  // events that were not sent
  ErrorPtr Exception;                                          // why they were not sent
  bool IsSuccess() const { return FailedEvents.empty() && !Exception; }
};

// Sends events to the publisher's endpoint. While too many requests are under way, new events are collected,
// and sent together in the next one. The object must be made with std::make_shared, because it lives until
// all events have been sent.
class BrambleAnalyticsBackend : public IAnalyticsBackend,
                                public std::enable_shared_from_this<BrambleAnalyticsBackend> {
 public:
  BrambleAnalyticsBackend(AnalyticsConfig config, std::shared_ptr<http::IHttpManager> httpManager);
  IBrambleTask<> RegisterEvent(const IAnalyticsEvent& event) override;
  // Sends a list of any length, in messages of limited size, one after the other. The task always resolves.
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
  std::string _pendingEvents;            // a list without its end: "[{…},{…}"
  UnsafeCompletionSource<> _lastSource;  // settles the tasks of all waiting events
};

// Shows events on the console instead of sending them.
class DebugLogAnalyticsBackend : public IAnalyticsBackend {
 public:
  IBrambleTask<> RegisterEvent(const IAnalyticsEvent& event) override;
};

}  // namespace analytics
