#pragma once

#include "game/data/ResourceType.h"
#include "libs/base/Event.h"

namespace player {

// How much of each resource the player can store: what his furniture holds. The server doesn't send it.
// Between a reconnect and its sync there is room for nothing.
class IResourceLimitService {
 public:
  static constexpr int64_t Unlimited = INT64_MAX;
  virtual ~IResourceLimitService() = default;
  Event<ResourceType, int64_t> OnResourceLimitChange;  // with the capacity that came or went

  virtual bool isResourceLimited(ResourceType type) = 0;
  virtual int64_t GetResourceLimit(ResourceType type) const = 0;
  virtual bool IsResourceLimitReached(ResourceType type) const = 0;
  // The room that is left; never negative.
  virtual int64_t GetMaxValueToReachLimit(ResourceType type) const = 0;

  // Sets the first limits, unless there are some already: 0 for limited resources, none for the others.
  virtual void InitLimits() = 0;
  // Sets a limit that no furniture gives, without telling anybody.
  virtual void SetLimits(ResourceType type, int64_t limit) = 0;
};

}  // namespace player
