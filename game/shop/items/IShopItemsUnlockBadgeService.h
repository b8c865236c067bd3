#pragma once

#include <string>

#include "libs/base/Event.h"

namespace shop {

// Marks furniture, wall items and surface kits as new when the player's level opens them.
class IShopItemsUnlockBadgeService {
 public:
  virtual ~IShopItemsUnlockBadgeService() = default;
  // Raised with the name of the template.
  Event<const std::string&> onMapItemUnlocked, onWallItemUnlocked, onSurfaceItemUnlocked;
};

}  // namespace shop
