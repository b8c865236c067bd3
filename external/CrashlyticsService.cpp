/*
 * Passes session data and window events to the crash reporter. All functions share one
 * CrashReports object, which holds back what arrives before FirebaseInitialized and is then
 * emptied through the same functions that filled it.
 */
#include "external/CrashlyticsService.h"

#include <vector>

#include "core/container/LazyInjection.h"
#include "core/platform/IPlatformStuff.h"
#include "engine/device/services/CrashReporter.h"
#include "libs/base/ResettableSingleton.h"

namespace external {
namespace {

// Without a platform service the name is empty, which counts as no phone, so nothing is recorded.
bool IsPhone() {
  LazyInjection<IPlatformStuff> platform;
  std::string system = platform ? platform->GetOperatingSystem() : "";
  return system == "Android" || system == "FireOs" || system == "IOS";
}

struct CrashReports {
  bool isPhone = IsPhone(), isReady = false;
  std::vector<std::string> pendingEvents;
  std::string pendingUserId, pendingSessionId;
};

}  // namespace

void CrashlyticsService::SetWindowLoadedEvent(const std::string& windowName) {
  LogSessionEvent("Load window: " + windowName);
}

void CrashlyticsService::SetWindowShowEvent(const std::string& windowName) {
  LogSessionEvent("Show window: " + windowName);
}

void CrashlyticsService::LogSessionEvent(std::string event) {
  CrashReports& reports = ResettableSingleton<CrashReports>();
  if (!reports.isPhone) return;
  if (reports.isReady)
    TheCrashReporter().Log(std::move(event));
  else
    reports.pendingEvents.push_back(std::move(event));
}

void CrashlyticsService::StartSession(std::string userId, std::string sessionId) {
  CrashReports& reports = ResettableSingleton<CrashReports>();
  if (!reports.isPhone) return;
  if (reports.isReady) {
    TheCrashReporter().SetUserId(std::move(userId));
    TheCrashReporter().SetKey("sessionId", std::move(sessionId));
  } else {
    // Only the latest session waits here: a second call before the reporter is ready replaces the
    // first. Events, in contrast, pile up in order.
    reports.pendingUserId = std::move(userId);
    reports.pendingSessionId = std::move(sessionId);
  }
}

void CrashlyticsService::FirebaseInitialized() {
  CrashReports& reports = ResettableSingleton<CrashReports>();
  // The flag must be set first, or the calls below would put everything back in the queue.
  reports.isReady = true;
  // The session goes before the events, so the reporter knows the user when they arrive.
  if (!reports.pendingUserId.empty() || !reports.pendingSessionId.empty())
    StartSession(std::exchange(reports.pendingUserId, {}), std::exchange(reports.pendingSessionId, {}));
  for (std::string& event : std::exchange(reports.pendingEvents, {})) LogSessionEvent(std::move(event));
}

}  // namespace external
