#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "game/inventory/ItemStack.h"
#include "game/inventory/sorting/SubSortFunc.h"
#include "libs/base/OrderedMap.h"

namespace inventory {

struct ConsumableItemViewModel;
struct LootboxViewModel;
struct ReagentItemViewModel;

// Sorts a list by the number that a function returns for each entry, the highest first. Entries with equal
// numbers keep their order. Without a function, the list stays as it is.
template <class T>
class SortFunc {
 public:
  using Value = double (*)(const T&);
  SortFunc(Value value = nullptr) : _value(value) {}

  std::vector<T> Sort(std::vector<T> list) const {
    if (!_value) return list;
    std::vector<std::pair<double, size_t>> order;
    for (const T& entry : list) order.emplace_back(-_value(entry), order.size());
    std::ranges::sort(order);
    std::vector<T> sorted;
    for (auto [value, index] : order) sorted.push_back(std::move(list[index]));
    return sorted;
  }

 private:
  Value _value;
};

// Creates the function that sorts a list. If the list doesn't support `subSortFunc`, its order stays.
struct SortFactory {
  static SortFunc<std::shared_ptr<InventoryStack>> CreateForInventory(SubSortFunc subSortFunc);
  static SortFunc<ReagentItemViewModel> CreateForReagent(SubSortFunc subSortFunc);
  static SortFunc<ConsumableItemViewModel> CreateForMisc(SubSortFunc subSortFunc);
  static SortFunc<LootboxViewModel> CreateForLootBox(SubSortFunc subSortFunc);
};

struct SortFunctionsVault {
  // How each tab of the inventory can be sorted. The tab's sort button steps through these orders.
  static const OrderedMap<std::string, std::vector<SubSortFunc>>& SortGroups();
};

}  // namespace inventory
