#pragma once

#include <string>

namespace external {

// Tells other makers what players buy.
class IPurchaseAnalyticsHelper {
 public:
  virtual ~IPurchaseAnalyticsHelper() = default;
  // Who plays, and on which servers: it counts only what happens on those for players.
  virtual void UpdateAuthData(const std::string& userId, const std::string& serverInstance) = 0;
  virtual void SendExternalPurchaseEvents(double dollars) = 0;
  // For developers: it counts on these servers too, until the next login.
  virtual void ForceEnableEvents() = 0;
};

}  // namespace external
