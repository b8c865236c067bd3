#pragma once

#include <string_view>

#include "libs/base/Namespaces.h"

namespace social_sdk {

// Receives the lines of the SDK's log.
class IKinswayLogger {
 public:
  virtual ~IKinswayLogger() = default;
  virtual void LogDebug(std::string_view tag, std::string_view message) = 0;
  virtual void LogInfo(std::string_view tag, std::string_view message) = 0;
  virtual void LogWarning(std::string_view tag, std::string_view message) = 0;
  virtual void LogError(std::string_view tag, std::string_view message) = 0;
  virtual void LogException(std::string_view tag, std::string_view message) = 0;
};

}  // namespace social_sdk
