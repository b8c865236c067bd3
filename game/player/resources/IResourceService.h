#pragma once

#include <vector>

#include "engine/Math.h"
#include "game/player/resources/Resource.h"

namespace player {

// The player's currencies and materials. Changes count at once; the server's next sync overwrites them.
class IResourceService {
 public:
  virtual ~IResourceService() = default;
  Event<ResourceType, int64_t> OnChangeResource;  // with the new amount

  // One for each ResourceType, in that order, for as long as the service lives.
  virtual const std::vector<Resource*>& resources() const = 0;
  virtual Resource& GetResource(ResourceType type) const = 0;
  int64_t GetResourceValue(ResourceType type) const { return GetResource(type).value(); }

  // These ignore the limit, and the amount may fall below zero.
  virtual void AddResource(ResourceType type, int64_t amount) = 0;
  virtual void RemoveResource(ResourceType type, int64_t amount) = 0;
  // Gives back a payment for something that the player didn't get. The amount doesn't count as earned.
  virtual void GiveBack(ResourceType type, int64_t amount) = 0;
  virtual void AddResourceLimited(ResourceType type, int64_t amount) = 0;     // drops what exceeds the limit
  virtual void RemoveResourceLimited(ResourceType type, int64_t amount) = 0;  // takes at most what is there

  // Shows the change rising from a place in the world. Shows nothing if `diff` is 0.
  virtual void ChangeResourceAnimation(ResourceType type, int64_t diff, Vector3 triggerPosition) = 0;
  // Changes the amount and shows the change. What is shown is the given amount, even if less was possible.
  void AddResourceAnim(ResourceType type, int64_t amount, Vector3 triggerPosition) {
    AddResource(type, amount);
    ChangeResourceAnimation(type, amount, triggerPosition);
  }
  void RemoveResourceAnim(ResourceType type, int64_t amount, Vector3 triggerPosition) {
    RemoveResource(type, amount);
    ChangeResourceAnimation(type, -amount, triggerPosition);
  }
  void AddResourceLimitedAnim(ResourceType type, int64_t amount, Vector3 triggerPosition) {
    AddResourceLimited(type, amount);
    ChangeResourceAnimation(type, amount, triggerPosition);
  }
  void RemoveResourceLimitedAnim(ResourceType type, int64_t amount, Vector3 triggerPosition) {
    RemoveResourceLimited(type, amount);
    ChangeResourceAnimation(type, -amount, triggerPosition);
  }
};

}  // namespace player
