#pragma once

#include "game/data/ResourceType.h"
#include "libs/base/Event.h"

namespace player {

// How much of each resource the player can store. The client calculates these limits from the player's
// furniture. After a reconnect they may be 0 until the server has sent the furniture.
class IResourceLimitService {
 public:
  static constexpr int64_t Unlimited = INT64_MAX;
  virtual ~IResourceLimitService() = default;
  Event<ResourceType, int64_t> OnResourceLimitChange;  // by how much the limit has changed

  virtual bool isResourceLimited(ResourceType type) = 0;
  virtual int64_t GetResourceLimit(ResourceType type) const = 0;
  virtual bool IsResourceLimitReached(ResourceType type) const = 0;
  // How much more the player can store; never negative.
  virtual int64_t GetMaxValueToReachLimit(ResourceType type) const = 0;

  // Sets the first limits, if there are none: 0 for resources with limited storage, Unlimited for the others.
  virtual void InitLimits() = 0;
  // Sets a limit that doesn't depend on furniture. Doesn't raise OnResourceLimitChange.
  virtual void SetLimits(ResourceType type, int64_t limit) = 0;
};

}  // namespace player
