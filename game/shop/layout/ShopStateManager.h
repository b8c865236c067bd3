/*
 * Declares the holder of the flag for visits to a neighbour, which starts as false.
 */
#pragma once

#include "game/shop/IShopStateManager.h"

namespace shop {

class ShopStateManager final : public IShopStateManager {
 public:
  bool isNeighbor() const override { return _isNeighbor; }
  void StartLoad() override;
  void Return() override;

 private:
  bool _isNeighbor = false;
};

}  // namespace shop
