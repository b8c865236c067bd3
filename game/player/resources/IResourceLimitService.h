#pragma once

#include "game/data/ResourceType.h"
#include "libs/base/Event.h"

namespace player {

// How much of each resource the player can store, which depends on his furniture. The server doesn't send it.
// Between a reconnect and the next sync, any limit may be 0.
class IResourceLimitService {
 public:
  static constexpr int64_t Unlimited = INT64_MAX;
  virtual ~IResourceLimitService() = default;
  Event<ResourceType, int64_t> OnResourceLimitChange;  // with the change of the limit

  virtual bool isResourceLimited(ResourceType type) = 0;
  virtual int64_t GetResourceLimit(ResourceType type) const = 0;
  virtual bool IsResourceLimitReached(ResourceType type) const = 0;
  // The room that is left; never negative.
  virtual int64_t GetMaxValueToReachLimit(ResourceType type) const = 0;

  // Sets the first limits, unless there are some already: 0 for limited resources, Unlimited for the others.
  virtual void InitLimits() = 0;
  // Sets a limit that doesn't come from furniture, without raising the event.
  virtual void SetLimits(ResourceType type, int64_t limit) = 0;
};

}  // namespace player
