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

  shop::MapItemList GetMapItems() const;  // showcases and decor
  // Keeps only furniture that can be reached and has a free place.
  shop::MapItemList FilterAvailableTargets(shop::MapItemList items) const;
  bool HasEmptyActivePoint(const shop::MapItemOnGrid& target) const;

  // These functions return null if there is no such furniture. The keys of `targetWeightOverriders` are names
  // of templates.
  static shop::MapItemOnGridPtr RollTargetMapItem(
      const shop::MapItemList& items, const OrderedMap<std::string, int32_t>& targetWeightOverriders);
  shop::MapItemOnGridPtr ChooseAvailableSlotMachine() const;
  shop::MapItemOnGridPtr GetOutpostCounter() const;

  void MarkLock(const shop::MapItemOnGrid& item);  // call this when the customer starts walking to the item
  // Call this when the customer has reached the item. All other excluded furniture can then be chosen again.
  void MarkVisited(const shop::MapItemOnGrid& item);

 private:
  ShopFloor _floor;
  std::vector<std::string> _passedOver;  // the ids of the excluded furniture
};

}  // namespace customers
