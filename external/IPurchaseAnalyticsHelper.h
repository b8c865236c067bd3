#pragma once

#include <string>

namespace external {

// Tells third-party analytics what players buy.
class IPurchaseAnalyticsHelper {
 public:
  virtual ~IPurchaseAnalyticsHelper() = default;
  // Sets the player, and the servers on which he plays. Purchases count only on the production servers.
  virtual void UpdateAuthData(const std::string& userId, const std::string& serverInstance) = 0;
  virtual void SendExternalPurchaseEvents(double dollars) = 0;
  // For developers: until the next login, purchases count even if the servers are not the production servers.
  virtual void ForceEnableEvents() = 0;
};

}  // namespace external
