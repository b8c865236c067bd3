#pragma once

#include "libs/base/Event.h"

namespace shop {

// Knows whether the player sees his own shop or visits another player's.
class IShopStateManager {
 public:
  virtual ~IShopStateManager() = default;

  Event<> onStartLoadNeighbor, onReturnFromNeighbor;
  virtual bool isNeighbor() const = 0;

  virtual void StartLoad() = 0;  // call this when a visit begins
  virtual void Return() = 0;     // call this when the visit is over
};

}  // namespace shop
