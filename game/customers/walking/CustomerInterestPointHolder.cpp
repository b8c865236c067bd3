/*
 * Narrows the floor's furniture down to one target in separate steps: a list of candidates, a
 * filter for those that can be reached and used now, and a weighted draw. The Mark methods change
 * the ids that GetMapItems skips. The filter and the draw work on whatever list they are given and
 * don't check those ids again.
 */
#include "game/customers/walking/CustomerInterestPointHolder.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "game/customers/IShopItemsInfoProvider.h"
#include "game/customers/interactions/IArcadeManager.h"
#include "game/customers/walking/ICustomerMapItemPathProvider.h"
#include "game/economy/values/WeightedRandomizer.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"

namespace customers {

using namespace shop;

MapItemList CustomerInterestPointHolder::GetMapItems() const {
  MapItemList items = _floor.mapItems->GetActiveShopItems();
  std::erase_if(items, [&](const MapItemOnGridPtr& item) {
    ShopItemType type = item->wrapper->template_().type;
    return (type != ShopItemType::showcase && type != ShopItemType::decor) ||
           std::ranges::count(_passedOver, item->id) > 0;
  });
  return items;
}

MapItemList CustomerInterestPointHolder::FilterAvailableTargets(MapItemList items) const {
  std::erase_if(items, [&](const MapItemOnGridPtr& item) {
    return !_floor.paths->HasPath(*item) || !HasEmptyActivePoint(*item);
  });
  return items;
}

// One point without an agent is enough. Furniture without active points counts as occupied,
// because any_of is false for an empty list.
bool CustomerInterestPointHolder::HasEmptyActivePoint(const MapItemOnGrid& target) const {
  return std::ranges::any_of(_floor.itemsInfo->GetAllActiveAreaPoints(target),
                             [&](const auto& place) { return !_floor.pathfinder->HasAgent(place.point); });
}

MapItemOnGridPtr CustomerInterestPointHolder::RollTargetMapItem(
    const MapItemList& items, const OrderedMap<std::string, int32_t>& targetWeightOverriders) {
  if (items.empty()) return nullptr;
  OrderedMap<size_t, int32_t> weights;
  for (size_t i = 0; i < items.size(); ++i) {
    const MapItemWrapperPtr& piece = items[i]->wrapper;
    const int32_t* own = piece ? targetWeightOverriders.Find(piece->ident()) : nullptr;
    // An override wins even if it is 0, and an item without a wrapper weighs 0. The key is the
    // index, so two pieces of one template both enter with their full weight.
    weights.Set(i, own ? *own : piece ? piece->template_().interaction_weight : 0);
  }
  return items[economy::WeightedRandomizer(weights).TakeOne()];
}

MapItemOnGridPtr CustomerInterestPointHolder::ChooseAvailableSlotMachine() const {
  MapItemList arcades = LazyInjection<IArcadeManager>()->GetFreeArcadesOnMap();
  return arcades.empty() ? nullptr : arcades.front();
}

MapItemOnGridPtr CustomerInterestPointHolder::GetOutpostCounter() const {
  return _floor.mapItems->GetCounter();
}

void CustomerInterestPointHolder::MarkLock(const MapItemOnGrid& item) { _passedOver.push_back(item.id); }
// Replaces the whole list: after locks on a and b, a visit to b leaves {b}, and a can be chosen
// again.
void CustomerInterestPointHolder::MarkVisited(const MapItemOnGrid& item) { _passedOver = {item.id}; }

}  // namespace customers
