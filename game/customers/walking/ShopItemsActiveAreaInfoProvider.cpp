/*
 * Lists the cells around a piece of furniture from which it can be approached, each with its
 * distance and the side it lies on relative to the furniture's rotation. Both public queries end
 * in Rings, which takes the current item and its footprint from the services instead of relying on
 * the caller's copy. The remaining methods tell how much the side matters for an item and how the
 * sides rank.
 */
#include "game/customers/walking/ShopItemsActiveAreaInfoProvider.h"

#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/logging/CustomLog.h"

namespace customers {

using Side = ShopItemActivePoint::DirectionType;

IShopItemsInfoProvider::Points ShopItemsActiveAreaInfoProvider::GetAllActiveAreaPoints(
    const shop::MapItemOnGrid& item, std::optional<int32_t> customRadius) const {
  // A custom radius wins over the template's; an item without a wrapper gets a single ring.
  return Rings(item, 1,
               customRadius.value_or(item.wrapper ? item.wrapper->template_().interaction_radius : 1));
}

IShopItemsInfoProvider::Points ShopItemsActiveAreaInfoProvider::Rings(const shop::MapItemOnGrid& asked,
                                                                      int32_t first, int32_t last) const {
  // Look the item up again: it may have been replaced by a sync or put away since the caller got it.
  shop::MapItemOnGridPtr item = _mapItemManager.GetMapItem(asked.id);
  if (!item || (item->wrapper && item->wrapper->isHidden())) return {};
  std::optional<shop::Footprint> footprint = _geometry.GetPositionOnGrid(*item);
  if (!footprint) {
    CustomLog::LogError("Can't find active area for" + item->id);
    return {};
  }
  bool isTurned = item->rotation >= 0 && item->rotation <= 3;
  if (!isTurned) CustomLog::LogError(Format("Unexpceted roatation {0}", item->rotation));

  Points points;
  // For a footprint from (5, 5) to (6, 5), radius 1 spans (4, 4) to (7, 6) and gives six cells:
  // (4, 5), two below y = 5, two above it, and (7, 5).
  for (int32_t radius = first; radius <= last; ++radius) {
    Vector2Int from = footprint->min - Vector2Int{radius, radius},
               to = footprint->max + Vector2Int{radius, radius};
    auto add = [&](int32_t x, int32_t y, int32_t side) {
      // Sides are numbered before rotation: side 3 of an item with rotation 2 becomes (3 + 2) % 4
      // = 1. With an invalid rotation the cells are still returned, all with direction 0.
      points.push_back({Side(isTurned ? (side + item->rotation) % 4 : 0), {x, y}, radius});
    };
    // Add all cells at this distance from the furniture, except the corners.
    for (int32_t y = from.y + 1; y < to.y; ++y) add(from.x, y, 3);
    for (int32_t x = from.x + 1; x < to.x; ++x) {
      add(x, from.y, 0);
      add(x, to.y, 2);
    }
    for (int32_t y = from.y + 1; y < to.y; ++y) add(to.x, y, 1);
  }
  return points;
}

bool ShopItemsActiveAreaInfoProvider::IgnoreItemDirection(const shop::MapItemOnGrid* item) const {
  if (!item || !item->wrapper) return true;
  const MapItemTemplate& kind = item->wrapper->template_();
  return kind.type != ShopItemType::counter && kind.type != ShopItemType::outpost_counter &&
         kind.custom_interaction != CustomInteractionType::arcade;
}

int32_t ShopItemsActiveAreaInfoProvider::DirectionOrder(Side direction) const {
  // clang-format off
  switch (direction) {
    case Side::Forward: return 0;
    case Side::Left: case Side::Right: return 1;
    case Side::Back: return 3;
  }
  // clang-format on
  CustomLog::LogError(Format("Unexpected direction {0}", direction));
  // The largest value puts an unknown direction last in ascending order.
  return INT32_MAX;
}

}  // namespace customers
