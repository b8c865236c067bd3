#pragma once

#include <vector>

#include "engine/Math.h"
#include "game/player/resources/Resource.h"

namespace player {

// The player's currencies and materials. The client changes them at once, and the next sync corrects them.
class IResourceService {
 public:
  virtual ~IResourceService() = default;
  Event<ResourceType, int64_t> OnChangeResource;  // with the new amount

  // Returns one Resource for each ResourceType, in the order of the enumeration. The pointers stay valid.
  virtual const std::vector<Resource*>& resources() const = 0;
  virtual Resource& GetResource(ResourceType type) const = 0;
  int64_t GetResourceValue(ResourceType type) const { return GetResource(type).value(); }

  // AddResource and RemoveResource ignore the storage limit, and may leave a negative amount.
  virtual void AddResource(ResourceType type, int64_t amount) = 0;
  virtual void RemoveResource(ResourceType type, int64_t amount) = 0;
  // Gives back a payment for something that the player didn't get. Goals for earned resources ignore it.
  virtual void GiveBack(ResourceType type, int64_t amount) = 0;
  virtual void AddResourceLimited(ResourceType type, int64_t amount) = 0;     // at most what fits in
  virtual void RemoveResourceLimited(ResourceType type, int64_t amount) = 0;  // at most what the player has

  // Shows the change as an effect at a position in the world. Shows nothing if `diff` is 0.
  virtual void ChangeResourceAnimation(ResourceType type, int64_t diff, Vector3 triggerPosition) = 0;
  // The functions below also show the change as an effect: always `amount`, even if less was possible.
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
