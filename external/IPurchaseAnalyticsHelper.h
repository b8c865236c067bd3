#pragma once

#include <string>

namespace external {

// Tells third-party analytics what players buy.
class IPurchaseAnalyticsHelper {
 public:
  virtual ~IPurchaseAnalyticsHelper() = default;
  // Tells who plays, and on which servers: only what happens on the production servers counts.
  virtual void UpdateAuthData(const std::string& userId, const std::string& serverInstance) = 0;
  virtual void SendExternalPurchaseEvents(double dollars) = 0;
  // For developers: purchases on these servers count too, until the next login.
  virtual void ForceEnableEvents() = 0;
};

}  // namespace external
