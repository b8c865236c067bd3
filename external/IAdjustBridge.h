#pragma once

#include <string>

namespace external {

// Tells by which advertisement the player came.
class IAdjustBridge {
 public:
  virtual ~IAdjustBridge() = default;
  // Who plays, and on which servers: it counts only what happens on those for players.
  virtual void UpdateAuthData(const std::string& userId, const std::string& serverInstance) = 0;
};

}  // namespace external
