/*
 * Answers whether furniture can be reached by combining its active points with the pathfinder's
 * knowledge of paths.
 */
#pragma once

#include "game/customers/walking/ICustomerMapItemPathProvider.h"

namespace pathfinder {
class IPathfinderService;
}

namespace customers {

class IShopItemsInfoProvider;

class CustomerMapItemPathProvider : public virtual ICustomerMapItemPathProvider {
 public:
  CustomerMapItemPathProvider(pathfinder::IPathfinderService& pathfinder, IShopItemsInfoProvider& itemsInfo)
      : _pathfinder(pathfinder), _itemsInfo(itemsInfo) {}

  bool HasPath(const shop::MapItemOnGrid& target, std::optional<int32_t> radius) const override;

 private:
  // Both services are only referenced, so they must outlive this object.
  pathfinder::IPathfinderService& _pathfinder;
  IShopItemsInfoProvider& _itemsInfo;
};

}  // namespace customers
