#pragma once

#include "libs/base/Event.h"

namespace shop {

// Whether the player looks at his own shop or at a neighbour's.
class IShopStateManager {
 public:
  virtual ~IShopStateManager() = default;

  Event<> onStartLoadNeighbor, onReturnFromNeighbor;
  virtual bool isNeighbor() const = 0;

  // A visit to a neighbour's shop calls these when it begins, and when it is over.
  virtual void StartLoad() = 0;
  virtual void Return() = 0;
};

}  // namespace shop
