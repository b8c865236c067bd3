/*
 * Decides whether furniture can be reached by testing its active points until one of them passes.
 */
#include "game/customers/walking/CustomerMapItemPathProvider.h"

#include <algorithm>

#include "game/customers/IShopItemsInfoProvider.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/MapItemWrapper.h"

namespace customers {

bool CustomerMapItemPathProvider::HasPath(const shop::MapItemOnGrid& target,
                                          std::optional<int32_t> radius) const {
  // For an internal piece a path alone isn't enough: the same point must also be an available
  // internal one. A piece without a wrapper counts as not internal.
  bool isInside = target.wrapper && target.wrapper->isInternal;
  return std::ranges::any_of(_itemsInfo.GetAllActiveAreaPoints(target, radius), [&](const auto& place) {
    return _pathfinder.HasPath(place.point) &&
           (!isInside || _pathfinder.IsAvailableInternalPoint(place.point));
  });
}

}  // namespace customers
