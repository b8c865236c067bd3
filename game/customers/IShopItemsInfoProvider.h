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
  // The cells of all rings up to `customRadius` or, without it, up to the `interaction_radius` of the piece's
  // template.
  virtual Points GetAllActiveAreaPoints(const shop::MapItemOnGrid& item,
                                        std::optional<int32_t> customRadius = {}) const = 0;
  // Whether the furniture can be used from all sides. Counters and arcades are used from the front.
  virtual bool IgnoreItemDirection(const shop::MapItemOnGrid* item) const = 0;
  // The order in which customers prefer the sides of a piece; lower is better.
  virtual int32_t DirectionOrder(ShopItemActivePoint::DirectionType direction) const = 0;
};

}  // namespace customers
