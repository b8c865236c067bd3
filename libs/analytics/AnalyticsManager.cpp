/*
 * Fills an event with its shared parameters and hands it to the backend. The required ones come
 * first, then CommonEventParameters in list order, so those functions can rely on the required
 * ones.
 */
#include "libs/analytics/AnalyticsManager.h"

#include "libs/analytics/AnalyticsErrors.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace analytics {

AnalyticsManager::AnalyticsManager(AnalyticsConfig config, std::shared_ptr<IAnalyticsBackend> backend)
    : _config(std::move(config)), _analyticsBackend(std::move(backend)) {
  if (_config.Project.empty()) throw ArgumentError("project can not be null or empty!", "project");
  if (_config.MaxBatchMessageLength == 0)
    throw ArgumentError("maxBatchMessageLength must be greater than 0", "maxBatchMessageLength");
  if (!_analyticsBackend) throw ArgumentMissingError("backend");
}

IBrambleTask<> AnalyticsManager::SendEvent(IAnalyticsEvent& analyticsEvent) {
  // Errors raised while the event is filled reject the task with their own type, while the
  // backend's failures are wrapped below. A second SendEvent of a RawAnalitycsEvent or
  // ValidatedAnalyticsEvent ends here, because "project" exists already.
  try {
    analyticsEvent.SetRequiredParamerters(_config.Project, _config.Environment, _config.BuildVersion);
    for (const auto& addParameters : CommonEventParameters) addParameters(analyticsEvent);
  } catch (...) {
    return BrambleTasksUtilities::GetTaskWithError(ErrorPtr::Current());
  }
  return _analyticsBackend->RegisterEvent(analyticsEvent).Catch([](const ErrorPtr& error) {
    throw AnalyticsFailedToSendEventException("Analytics backend failed to send event! " + error->message(),
                                              error);
  });
}

}  // namespace analytics
