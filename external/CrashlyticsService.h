#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace external {

// Tells the crash reporter of a phone what the player did last. Events are kept until the reporter is ready.
// On a desktop these functions do nothing.
class CrashlyticsService {
 public:
  static void SetWindowLoadedEvent(const std::string& windowName);
  static void SetWindowShowEvent(const std::string& windowName);
  static void LogSessionEvent(std::string event);

  static void StartSession(std::string userId, std::string sessionId);
  static void ResetSession() { StartSession("", ""); }

  // Call this when the crash reporter is ready. It then gets all earlier events.
  static void FirebaseInitialized();
};

}  // namespace external
