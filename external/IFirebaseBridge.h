#pragma once

#include <optional>
#include <string>

#include "core/statistics/IPlayTimeReport.h"
#include "libs/base/Event.h"

namespace external {

// Third-party analytics and push messages. Events are kept until the SDK is ready, and then sent.
class IFirebaseBridge : public core::IPlayTimeReport {
 public:
  virtual ~IFirebaseBridge() = default;
  virtual void Init() = 0;
  virtual bool initialized() const = 0;
  // Sets the player and his servers. Events are sent only if these are the production servers.
  virtual void UpdateAuthData(const std::string& userId, const std::string& serverInstance) = 0;

  virtual void LogPurchaseEvent(const std::string& name, double price, const std::string& currency) = 0;
  virtual void LogEvent(const std::string& name, const std::string& paramName, int32_t value) = 0;

  // Allows push messages to this device. Their sender needs the token, which is secret.
  virtual void PushPermissionGranted() = 0;
  virtual std::optional<std::string> token() const = 0;
  Event<> onTokenReceived;
};

}  // namespace external
