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
  // Gives back what the player paid in vain. It doesn't count as earned.
  virtual void GiveBack(ResourceType type, int64_t amount) = 0;
  // What doesn't fit is lost, and no more is taken than the player has.
  virtual void AddResourceLimited(ResourceType type, int64_t amount) = 0;
  virtual void RemoveResourceLimited(ResourceType type, int64_t amount) = 0;

  // Shows the change rising from a place in the world. 0 shows nothing.
  virtual void ChangeResourceAnimation(ResourceType type, int64_t diff, Vector3 triggerPosition) = 0;
  // Changes the amount and shows the change. It shows the amount that was asked for, even when less was
  // possible.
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
