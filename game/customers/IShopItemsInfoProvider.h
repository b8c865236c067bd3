#pragma once

#include <optional>
#include <vector>

#include "game/customers/ShopItemActivePoint.h"

namespace shop {
class MapItemOnGrid;
}

namespace customers {

// Calculates from which cells a piece of furniture can be used. These cells form rings around the furniture.
// Furniture that isn't placed in the shop has no such cells.
class IShopItemsInfoProvider {
 public:
  using Points = std::vector<ShopItemActivePoint>;
  virtual ~IShopItemsInfoProvider() = default;

  virtual Points GetActiveAreaPointsForSelectedRadius(const shop::MapItemOnGrid& item,
                                                      int32_t radius = 1) const = 0;
  // All cells from which the furniture can be used. Their greatest distance is `customRadius` or, without it,
  // the `interaction_radius` of the furniture's template.
  virtual Points GetAllActiveAreaPoints(const shop::MapItemOnGrid& item,
                                        std::optional<int32_t> customRadius = {}) const = 0;
  // Whether all sides of the furniture are equally good for customers. At counters and arcades they prefer
  // the front.
  virtual bool IgnoreItemDirection(const shop::MapItemOnGrid* item) const = 0;
  // The rank of a side of the furniture. Customers prefer sides with a lower rank.
  virtual int32_t DirectionOrder(ShopItemActivePoint::DirectionType direction) const = 0;
};

}  // namespace customers
