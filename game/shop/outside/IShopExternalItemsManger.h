#pragma once

#include "game/shop/outside/ExternalItemsCommands.h"

namespace shop {

// The decoration that the player owns for the street and the garden.
class IShopExternalItemsManger {
 public:
  virtual ~IShopExternalItemsManger() = default;
  virtual const ExternalItems& activeItems() const = 0;
  // Adds the item as a reward. It is shown from now on.
  virtual void AddItem(const std::string& ident) = 0;
};

}  // namespace shop
