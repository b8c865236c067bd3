#pragma once

#include <string>
#include <vector>

#include "game/customers/walking/ShopFloor.h"
#include "game/shop/MapPointers.h"
#include "libs/base/OrderedMap.h"

namespace customers {

// Chooses the furniture that a customer could look at next. Excludes the piece that he looked at last, and
// all pieces that he couldn't reach since then.
class CustomerInterestPointHolder {
 public:
  explicit CustomerInterestPointHolder(ShopFloor floor = ShopFloor::OfShop()) : _floor(std::move(floor)) {}

  shop::MapItemList GetMapItems() const;  // the showcases and decor that the customer could look at next
  // Leaves out furniture that customers can't reach, or that has no free cell around it.
  shop::MapItemList FilterAvailableTargets(shop::MapItemList items) const;
  bool HasEmptyActivePoint(const shop::MapItemOnGrid& target) const;

  // Chooses an item at random, by the weights of the templates. `targetWeightOverriders` has other weights
  // for some templates, by their names. Returns null if `items` is empty.
  static shop::MapItemOnGridPtr RollTargetMapItem(
      const shop::MapItemList& items, const OrderedMap<std::string, int32_t>& targetWeightOverriders);
  shop::MapItemOnGridPtr ChooseAvailableSlotMachine() const;
  shop::MapItemOnGridPtr GetOutpostCounter() const;

  // Call this when the customer starts walking to the item. GetMapItems then leaves it out.
  void MarkLock(const shop::MapItemOnGrid& item);
  // Call this when the customer has reached the item. GetMapItems then leaves out only this item.
  void MarkVisited(const shop::MapItemOnGrid& item);

 private:
  ShopFloor _floor;
  std::vector<std::string> _passedOver;  // the ids of the furniture that GetMapItems leaves out
};

}  // namespace customers
