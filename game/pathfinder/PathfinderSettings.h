#pragma once

#include <vector>

#include "engine/Vector2Int.h"
#include "engine/assets/Assets.h"

namespace pathfinder {

struct PathfinderSettings : SettingsAsset {
  float customerAgentSpeed = 2.3f;             // units per second
  std::vector<Vector2Int> decorLockPositions;  // cells that are always blocked
  float startGridPathfinding = 4;              // positions with a smaller z are on the street
  FIELDS(customerAgentSpeed, decorLockPositions, startGridPathfinding)

  float AgentSpeed() const { return customerAgentSpeed; }
  static const PathfinderSettings& Settings();
};

}  // namespace pathfinder
