#pragma once

#include <string>
#include <vector>

#include "game/customers/walking/ShopFloor.h"
#include "game/shop/MapPointers.h"
#include "libs/base/OrderedMap.h"

namespace customers {

// Chooses what one customer might look at next: never the same piece twice in a row, and none that he has
// failed to reach since the last one.
class CustomerInterestPointHolder {
 public:
  explicit CustomerInterestPointHolder(ShopFloor floor = ShopFloor::OfShop()) : _floor(std::move(floor)) {}

  shop::MapItemList GetMapItems() const;  // showcases and decor
  // The pieces that can be reached and have a free place.
  shop::MapItemList FilterAvailableTargets(shop::MapItemList items) const;
  bool HasEmptyActivePoint(const shop::MapItemOnGrid& target) const;

  // These are null when there is none. The overrides go by the names of templates.
  static shop::MapItemOnGridPtr RollTargetMapItem(
      const shop::MapItemList& items, const OrderedMap<std::string, int32_t>& targetWeightOverriders);
  shop::MapItemOnGridPtr ChooseAvailableSlotMachine() const;
  shop::MapItemOnGridPtr GetOutpostCounter() const;

  void MarkLock(const shop::MapItemOnGrid& item);  // he sets out for it
  // Call it when he has seen the piece: the pieces that were passed over are open again.
  void MarkVisited(const shop::MapItemOnGrid& item);

 private:
  ShopFloor _floor;
  std::vector<std::string> _passedOver;  // ids
};

}  // namespace customers
