#pragma once

#include <optional>
#include <vector>

#include "game/customers/ShopItemActivePoint.h"

namespace shop {
class MapItemOnGrid;
}

namespace customers {

// The cells around a piece of furniture from which it is used, ring by ring. A piece that stands nowhere has
// none.
class IShopItemsInfoProvider {
 public:
  using Points = std::vector<ShopItemActivePoint>;
  virtual ~IShopItemsInfoProvider() = default;

  virtual Points GetActiveAreaPointsForSelectedRadius(const shop::MapItemOnGrid& item,
                                                      int32_t radius = 1) const = 0;
  // All rings up to this one, or to its template's `interaction_radius`.
  virtual Points GetAllActiveAreaPoints(const shop::MapItemOnGrid& item,
                                        std::optional<int32_t> customRadius = {}) const = 0;
  // False for furniture that has a front: counters and arcades.
  virtual bool IgnoreItemDirection(const shop::MapItemOnGrid* item) const = 0;
  // The order in which customers prefer the sides of a piece; lower is better.
  virtual int32_t DirectionOrder(ShopItemActivePoint::DirectionType direction) const = 0;
};

}  // namespace customers
