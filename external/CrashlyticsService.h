#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace external {

// Tells the crash reporter of a phone what the player did last. Events that come before the reporter is ready
// wait for it; on a desktop nothing happens.
class CrashlyticsService {
 public:
  static void SetWindowLoadedEvent(const std::string& windowName);
  static void SetWindowShowEvent(const std::string& windowName);
  static void LogSessionEvent(std::string event);

  static void StartSession(std::string userId, std::string sessionId);
  static void ResetSession() { StartSession("", ""); }

  // Called by the bridge that starts the reporter.
  static void FirebaseInitialized();
};

}  // namespace external
