#pragma once

#include "social_sdk/common/IKinswayLogger.h"

namespace social_sdk {

// Writes to the engine's console.
class EngineKinswayLogger final : public IKinswayLogger {
 public:
  void LogDebug(std::string_view tag, std::string_view message) override { LogInfo(tag, message); }
  void LogInfo(std::string_view tag, std::string_view message) override;
  void LogWarning(std::string_view tag, std::string_view message) override;
  void LogError(std::string_view tag, std::string_view message) override;
  void LogException(std::string_view tag, std::string_view message) override { LogError(tag, message); }
};

// For tools: writes to the standard output, but throws an Error when an error is logged.
class ConsoleKinswayLogger final : public IKinswayLogger {
 public:
  void LogDebug(std::string_view tag, std::string_view message) override { LogInfo(tag, message); }
  void LogInfo(std::string_view tag, std::string_view message) override;
  void LogWarning(std::string_view tag, std::string_view message) override;
  void LogError(std::string_view tag, std::string_view message) override;
  void LogException(std::string_view tag, std::string_view message) override { LogError(tag, message); }
};

}  // namespace social_sdk
