#pragma once

#include <any>

#include "game/data/ResourceType.h"
#include "gui/controls/ButtonLockReasons.h"
#include "libs/base/Event.h"

namespace data {
struct PriceContainer;
}

namespace economy {

// Call this service when the player taps something that is locked or too expensive. Features can listen to
// its events to offer help.
class INotEnoughResourceService {
 public:
  virtual ~INotEnoughResourceService() = default;

  Event<ResourceType> onResourceNotEnough;
  Event<> onShopSpaceNotEnough;
  Event<> onPlayerLevelRequirement;

  virtual void NotEnoughResource(ResourceType type, bool showWarning) = 0;
  // Does nothing if the price isn't paid with a resource.
  virtual void NotEnoughResource(const PriceContainer& price, bool showWarning) = 0;
  virtual void FurnitureLimitReached(bool showWarning) = 0;
  virtual void ShopItemsLimitReached(bool showWarning) = 0;
  // If the reason is an unmet requirement, `context` is that Requirement.
  virtual void LockedButtonClick(gui::ButtonLockReasons reason, const std::any& context) = 0;
};

}  // namespace economy
