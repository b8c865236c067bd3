/*
 * Collects the services for one floor from a single container, so that they all belong to the same
 * place, and turns grid positions of furniture and entrances into world positions. The geometry
 * service supplies the cells and the grid's origin for furniture, while the pathfinder supplies
 * both for entrances.
 */
#include "game/customers/walking/ShopFloor.h"

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "game/customers/ICustomerManager.h"
#include "game/customers/IShopItemsInfoProvider.h"
#include "game/customers/services/ICustomersDialogService.h"
#include "game/customers/walking/ICustomerMapItemPathProvider.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/utils/Collections.h"

namespace customers {

using pathfinder::PathfinderHelpers;

ShopFloor ShopFloor::OfShop() { return Of(TheGame::ioc()); }

ShopFloor ShopFloor::Of(IIoC& ioc) {
  return {ioc.GetClass<shop::IMapItemManager>(),
          ioc.GetClass<shop::IMapGeometricService>(),
          ioc.GetClass<pathfinder::IPathfinderService>(),
          ioc.GetClass<IShopItemsInfoProvider>(),
          ioc.GetClass<ICustomerMapItemPathProvider>(),
          ioc.GetClass<ICustomersDialogService>(),
          ioc.GetClass<ICustomerManager>()};
}

// Averages the opposite corners of the footprint, so the middle can lie between cells: corners (2,
// 3) and (3, 3) give (2.5, 3).
std::optional<Vector2> ShopFloor::MiddleCellOf(const shop::MapItemOnGrid& item) const {
  std::optional<shop::Footprint> footprint = geometry->GetPositionOnGrid(item);
  return footprint ? std::optional((footprint->min + footprint->max).ToVector2() / 2) : std::nullopt;
}

Vector3 ShopFloor::MiddleOf(const shop::MapItemOnGrid& item) const {
  // Furniture without a footprint falls back on its anchor, so callers get a position in either
  // case.
  return PathfinderHelpers::GetWorldPosition(MiddleCellOf(item).value_or(item.anchor_position),
                                             geometry->GridStartPosition());
}

Vector3 ShopFloor::CentralCellOf(const shop::MapItemOnGrid& item) const {
  return PathfinderHelpers::GetWorldPosition(geometry->GetCentralPoint(item), geometry->GridStartPosition());
}

// Draws anew at each call, so a caller that needs the same entrance twice must keep the result.
Vector3 ShopFloor::AnyEntrance() const {
  return PathfinderHelpers::GetWorldPosition(GetRandomElement(pathfinder->EntrancePoints()),
                                             pathfinder->gridStartPosition());
}

Vector3 PlaceOf(const shop::MapItemOnGrid& furniture) {
  Vector2 place = furniture.wrapper->mapPosition.visualPosition();
  // The second coordinate of the flat position becomes the depth z, and the height is 0.
  return {place.x, 0, place.y};
}

}  // namespace customers
