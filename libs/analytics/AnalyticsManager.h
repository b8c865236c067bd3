#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "libs/analytics/IAnalyticsEvent.h"
#include "libs/tasks/IBrambleTask.h"

namespace analytics {

struct AnalyticsConfig {
  std::string Project;
  std::string Environment;  // "Android", "Desktop"
  std::string BuildVersion;
  bool useProductionEndPoint = true;
  int32_t MaxParallelRequests = 2;           // for RegisterEvent; must be at least 1
  bool ZeroCodeIsSuccess = false;            // whether an event counts as sent when no answer arrives
  size_t MaxBatchMessageLength = 5'242'880;  // in bytes, for RegisterEvents
};

// Sends events to their endpoint.
class IAnalyticsBackend {
 public:
  virtual ~IAnalyticsBackend() = default;
  // The event may be destroyed once this returns. The task rejects if the event could not be sent.
  virtual IBrambleTask<> RegisterEvent(const IAnalyticsEvent& event) = 0;
};

// Adds the parameters that all events share, and sends the events.
class AnalyticsManager {
 public:
  AnalyticsManager(AnalyticsConfig config, std::shared_ptr<IAnalyticsBackend> backend);

  // Each event can be sent only once. A failure rejects with an AnalyticsFailedToSendEventException.
  IBrambleTask<> SendEvent(IAnalyticsEvent& analyticsEvent);

  // Functions that add further parameters to every event.
  std::vector<std::function<void(IAnalyticsEvent&)>> CommonEventParameters;

 private:
  AnalyticsConfig _config;
  std::shared_ptr<IAnalyticsBackend> _analyticsBackend;
};

}  // namespace analytics
