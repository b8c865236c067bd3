#pragma once

#include <string>

#include "libs/base/Event.h"

namespace shop {

// Marks furniture, wall items and surface kits as new when the player reaches the level that unlocks them.
class IShopItemsUnlockBadgeService {
 public:
  virtual ~IShopItemsUnlockBadgeService() = default;
  // Raised with the template's name.
  Event<const std::string&> onMapItemUnlocked, onWallItemUnlocked, onSurfaceItemUnlocked;
};

}  // namespace shop
