/*
 * Answers where customers can stand around furniture, either at one exact distance or at all
 * distances up to a limit. The queries keep no results, so each one reflects the current state of
 * the two services.
 */
#pragma once

#include "game/customers/IShopItemsInfoProvider.h"

namespace shop {
class IMapGeometricService;
class IMapItemManager;
}  // namespace shop

namespace customers {

class ShopItemsActiveAreaInfoProvider : public virtual IShopItemsInfoProvider {
 public:
  ShopItemsActiveAreaInfoProvider(shop::IMapItemManager& mapItemManager, shop::IMapGeometricService& geometry)
      : _mapItemManager(mapItemManager), _geometry(geometry) {}

  Points GetActiveAreaPointsForSelectedRadius(const shop::MapItemOnGrid& item,
                                              int32_t radius) const override {
    // Equal bounds give a single ring, without the nearer ones.
    return Rings(item, radius, radius);
  }
  Points GetAllActiveAreaPoints(const shop::MapItemOnGrid& item,
                                std::optional<int32_t> customRadius) const override;
  bool IgnoreItemDirection(const shop::MapItemOnGrid* item) const override;
  int32_t DirectionOrder(ShopItemActivePoint::DirectionType direction) const override;

 private:
  Points Rings(const shop::MapItemOnGrid& item, int32_t first, int32_t last) const;

  // Both services are held by reference and must outlive this object.
  shop::IMapItemManager& _mapItemManager;
  shop::IMapGeometricService& _geometry;
};

}  // namespace customers
