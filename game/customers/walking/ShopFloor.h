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

// The services that customers' states use. An outpost has its own set of them, so that the same states work
// there.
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

  // The middle of the furniture in the grid's coordinates; nullopt if it isn't placed.
  std::optional<Vector2> MiddleCellOf(const shop::MapItemOnGrid& item) const;
  Vector3 MiddleOf(const shop::MapItemOnGrid& item) const;       // the world position of the middle
  Vector3 CentralCellOf(const shop::MapItemOnGrid& item) const;  // the world position of the middle cell
  Vector3 AnyEntrance() const;
};

// Where the model of the furniture stands in the scene.
Vector3 PlaceOf(const shop::MapItemOnGrid& furniture);

}  // namespace customers
