/*
 * Turns each sort order into a function that gives an entry a number, which SortFunc::Sort then
 * compares. The compound orders pack several criteria into one number by weighting them, so a
 * criterion outranks the rest while the lower parts together stay below its weight. SortGroups
 * lists the orders offered for each tab.
 */
#include "game/inventory/sorting/SortFunctionsVault.h"

#include "game/inventory/boosters/LootboxViewModel.h"
#include "game/inventory/goods/InventoryItem.h"
#include "game/inventory/sorting/ItemViewModels.h"

namespace inventory {
namespace {

using Stack = std::shared_ptr<InventoryStack>;

// Rarity goes up to 16. So in ByTier, a legendary item counts more than a common one of the next tier.
double Tier(const Stack& stack) { return stack->item->tier(); }
double Rare(const Stack& stack) { return int32_t(stack->item->rarity()); }
double Kind(const Stack& stack) { return stack->item->template_().sortTypeSubTypeValue; }

double ByTime(const Stack& stack) { return stack->item->lastChangeTime(); }
double ByTier(const Stack& stack) { return Tier(stack) * 1000 + Rare(stack) * 100 + Kind(stack); }
// One more item outweighs everything else while the ByTier values differ by less than 10000. Two
// items of tier 1, rarity 1 and kind 0 give 21100, one item of tier 5, rarity 16 and kind 0 gives
// 16600.
double ByCount(const Stack& stack) { return stack->count * 10000.0 + ByTier(stack); }
// Rarity stays below 100, so within a kind the tier decides first: kind 2, tier 3, rarity 16 gives
// 2316, but kind 2, tier 4, rarity 1 gives 2401.
double ByType(const Stack& stack) { return Kind(stack) * 1000 + Tier(stack) * 100 + Rare(stack); }
double ByRarity(const Stack& stack) { return Rare(stack) * 1000 + Tier(stack) * 100 + Kind(stack); }
double BySoftPrice(const Stack& stack) { return stack->item->softPrice(); }

template <class T>
SortFunc<T> Either(SubSortFunc which, typename SortFunc<T>::Value byType,
                   typename SortFunc<T>::Value byCount) {
  return which == SubSortFunc::type ? byType : which == SubSortFunc::quantity ? byCount : nullptr;
}

}  // namespace

SortFunc<Stack> SortFactory::CreateForInventory(SubSortFunc subSortFunc) {
  switch (subSortFunc) {
    case SubSortFunc::recent:
      return ByTime;
    case SubSortFunc::quantity:
      return ByCount;
    case SubSortFunc::type:
      return ByType;
    case SubSortFunc::tier:
      return ByTier;
    case SubSortFunc::rarity:
      return ByRarity;
    case SubSortFunc::soft_price:
      return BySoftPrice;
    default:
      return {};
  }
}

SortFunc<ReagentItemViewModel> SortFactory::CreateForReagent(SubSortFunc subSortFunc) {
  // The type is negated so that reagents (0) come before resources (-1).
  return Either<ReagentItemViewModel>(
      subSortFunc, [](const auto& entry) { return -double(entry.type()); },
      [](const auto& entry) { return double(entry.count()); });
}

SortFunc<ConsumableItemViewModel> SortFactory::CreateForMisc(SubSortFunc subSortFunc) {
  return Either<ConsumableItemViewModel>(
      subSortFunc, [](const auto& entry) { return double(entry.consumableType); },
      [](const auto& entry) { return double(entry.count); });
}

SortFunc<LootboxViewModel> SortFactory::CreateForLootBox(SubSortFunc subSortFunc) {
  // Here type means the price. It is negated, so the cheapest box comes first.
  return Either<LootboxViewModel>(
      subSortFunc, [](const auto& box) { return -double(box.hardPrice()); },
      [](const auto& box) { return double(box.boxCount); });
}

const OrderedMap<std::string, std::vector<SubSortFunc>>& SortFunctionsVault::SortGroups() {
  using enum SubSortFunc;
  // Built once at the first call, so the returned reference stays valid. The groups other than
  // Inventory keep to type and quantity, the two orders that Either knows.
  static const OrderedMap<std::string, std::vector<SubSortFunc>> groups{
      {"Inventory", {recent, quantity, type, tier, rarity, soft_price}},
      {"Reagents", {type, quantity}},
      {"Boost", {quantity, type}},
      {"LootBox", {type, quantity}}};
  return groups;
}

}  // namespace inventory
