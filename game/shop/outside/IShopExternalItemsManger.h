#pragma once

#include "game/shop/outside/ExternalItemsCommands.h"

namespace shop {

// Holds the player's decoration for the street and the garden.
class IShopExternalItemsManger {
 public:
  virtual ~IShopExternalItemsManger() = default;
  virtual const ExternalItems& activeItems() const = 0;
  // Gives the player a new item and shows it.
  virtual void AddItem(const std::string& ident) = 0;
};

}  // namespace shop
