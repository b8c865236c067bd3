#pragma once

#include <string>

namespace external {

// Tells third-party analytics what players buy.
class IPurchaseAnalyticsHelper {
 public:
  virtual ~IPurchaseAnalyticsHelper() = default;
  // Sets the player and his servers. Purchases are reported only if these are the production servers.
  virtual void UpdateAuthData(const std::string& userId, const std::string& serverInstance) = 0;
  virtual void SendExternalPurchaseEvents(double dollars) = 0;
  // For developers: until the next login, purchases on test servers are passed to IFirebaseBridge, too, which
  // only logs them.
  virtual void ForceEnableEvents() = 0;
};

}  // namespace external
