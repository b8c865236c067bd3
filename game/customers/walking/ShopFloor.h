#pragma once

#include <optional>

#include "engine/Math.h"
#include "libs/base/Ref.h"

namespace core {
class IIoC;
}
namespace pathfinder {
class IPathfinderService;
}
namespace shop {
class IMapGeometricService;
class IMapItemManager;
class MapItemOnGrid;
}  // namespace shop

namespace customers {

class ICustomerManager;
class ICustomerMapItemPathProvider;
class ICustomersDialogService;
class IShopItemsInfoProvider;

// The services of the floor that a customer walks on. An outpost fills one with its own, and the same states
// work there.
struct ShopFloor {
  static ShopFloor Of(core::IIoC& ioc);
  static ShopFloor OfShop();

  Ref<shop::IMapItemManager> mapItems;
  Ref<shop::IMapGeometricService> geometry;
  Ref<pathfinder::IPathfinderService> pathfinder;
  Ref<IShopItemsInfoProvider> itemsInfo;
  Ref<ICustomerMapItemPathProvider> paths;
  Ref<ICustomersDialogService> dialogs;
  Ref<ICustomerManager> customers;

  // The middle of a footprint, in cells; none for what stands nowhere.
  std::optional<Vector2> MiddleCellOf(const shop::MapItemOnGrid& item) const;
  // In the world: that middle, and the cell nearest to it.
  Vector3 MiddleOf(const shop::MapItemOnGrid& item) const;
  Vector3 CentralCellOf(const shop::MapItemOnGrid& item) const;
  Vector3 AnyEntrance() const;
};

// Where the model of a piece of furniture stands.
Vector3 PlaceOf(const shop::MapItemOnGrid& furniture);

}  // namespace customers
