#pragma once

#include <string>

namespace external {

// Tells other makers what players buy.
class IPurchaseAnalyticsHelper {
 public:
  virtual ~IPurchaseAnalyticsHelper() = default;
  // Who plays, and on which servers: it counts only what happens on those for players.
  virtual void UpdateAuthData(const std::string& userId, const std::string& serverInstance) = 0;
};

}  // namespace external
