/*
 * Picks goods for a buyer by collecting all candidates that match his filters and then drawing one
 * at random. FindRelevantItem searches one showcase or the inventory, the blueprint search covers
 * products that aren't in stock, and TryFindRelevantSubFilter settles for a subtype. These
 * searches change nothing; a caller hands the result to ChooseItem, which passes it on to the
 * customer manager. An empty result means that nothing matched or that the showcase had no usable
 * container.
 */
#include "game/customers/services/ChooseItemService.h"

#include <algorithm>

#include "game/craft/blueprints/BlueprintFilter.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/customers/ICustomerManager.h"
#include "game/customers/models/CustomerModels.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/stock/IStockService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/utils/Collections.h"

namespace customers {
namespace {

using inventory::InventoryFilter;
using Items = std::vector<std::shared_ptr<inventory::InventoryItem>>;
using Names = std::vector<std::string>;

// The buyer's highest tier is included: with a maxTier of 5 he takes tier 5 but not tier 6.
bool WouldTake(const BuyerCustomerModel& customer, const inventory::InventoryItem& item) {
  return item.tier() <= customer.maxTier() && !item.isLocked();
}

// The draw is over list entries, not over distinct items. In a list of A, A and B, item A is
// chosen two times out of three. The amount is always 1.
std::optional<CustomerItem> GetRandomItem(const Items& items) {
  if (items.empty()) return {};
  int32_t index = Chance().Range(0, int32_t(items.size()));
  CustomLog::Log(Format("Customer GetRandomItem() result {0} from {1}", index, items.size()));
  return CustomerItem{items[size_t(index)]->ident(), items[size_t(index)]->rarity(), 1};
}

// Keeps the list free of duplicates, so that in the later draw each name has the same chance
// however often it was found.
void AddOnce(Names& names, const std::string& name) {
  if (!std::ranges::count(names, name)) names.push_back(name);
}

}  // namespace

// Treats a container without slots like a missing one, so callers need to check only for null.
// Both cases are logged with different texts.
std::shared_ptr<inventory::IStockContainer> ChooseItemService::ContainerOf(
    const shop::MapItemOnGrid& target) const {
  auto container = _stock.GetStockContainer(target.id);
  if (container && !container->slots().empty()) return container;
  CustomLog::LogWarning(
      (container ? "no slots in container: " : "can not find container for items in map item with id ") +
      target.id);
  return nullptr;
}

std::optional<CustomerItem> ChooseItemService::FindRelevantItem(const BuyerCustomerModel& customer,
                                                                const shop::MapItemOnGrid* target) const {
  if (!target) return GetRandomItem(GetRelevantItemsFromInventory(customer));
  // A showcase without a container ends the search here; it doesn't fall back to the inventory.
  auto container = ContainerOf(*target);
  if (!container) return {};
  Items items;
  for (const Filters& wish : customer.targetFilters()) {
    InventoryFilter filter(wish);
    // The order of the checks matters, because slot.item is dereferenced only once CanFits has
    // accepted the slot.
    for (const inventory::SlotBinding& slot : container->slots())
      if (slot.CanFits(filter) && WouldTake(customer, *slot.item)) items.push_back(slot.item);
  }
  return GetRandomItem(items);
}

Items ChooseItemService::GetRelevantItemsFromInventory(const BuyerCustomerModel& customer) const {
  Items items;
  // Stacks with a count of 0 are skipped, since the buyer couldn't be given anything from them.
  for (const Filters& wish : customer.targetFilters())
    for (const auto& stack : _inventory.GetStacksFor(InventoryFilter(wish)))
      if (stack->count > 0 && WouldTake(customer, *stack->item)) items.push_back(stack->item);
  return items;
}

// For each of the customer's filters, considers only goods of the two highest tiers that the player has
// unlocked.
std::optional<CustomerItem> ChooseItemService::FindRelevantItemFromBluePrintsButNotInInventory(
    const BuyerCustomerModel& customer) const {
  Names products;
  for (const Filters& wish : customer.targetFilters()) {
    auto blueprints = _blueprints.GetUnlockedBlueprints(craft::BlueprintFilter(wish));
    int32_t highest = 0;
    // The highest tier is taken over all blueprints returned for this filter, before the status
    // and the buyer's tier are checked. If it is 7, tiers 6 and 7 qualify; a buyer with a maxTier
    // of 6 then gets only tier 6, and one with a maxTier of 5 gets nothing from this filter.
    for (const auto& blueprint : blueprints) highest = std::max(highest, blueprint->tier());
    for (const auto& blueprint : blueprints) {
      const auto& product = blueprint->product();
      if (blueprint->status() == BluePrintStatus::Purchased && blueprint->tier() >= highest - 1 &&
          blueprint->tier() <= customer.maxTier() && product.type == ProductType::inv_item &&
          _inventory.GetStacksFor(std::string_view(product.item)).empty())
        AddOnce(products, product.item);
    }
  }
  // There is no stock item to take a rarity from, so the result is always common.
  if (!products.empty()) return CustomerItem{GetRandomElement(products), Rarity::common, 1};
  CustomLog::Log("can not chose item from blueprints but not in inventory");
  return {};
}

// Compares the wishes with the filters of the slots, not with the goods in them, so an empty slot
// counts too. Wishes and slots that name no subtypes add no candidates.
std::optional<std::string> ChooseItemService::TryFindRelevantSubFilter(
    const BuyerCustomerModel& customer, const shop::MapItemOnGrid& target) const {
  auto container = ContainerOf(target);
  if (!container) return {};
  Names candidates;
  for (const Filters& wish : customer.targetFilters())
    for (const std::string& subtype : InventoryFilter(wish).subtypes.value_or(Names()))
      for (const inventory::SlotBinding& slot : container->slots())
        if (slot.filter.subtypes && std::ranges::count(*slot.filter.subtypes, subtype))
          AddOnce(candidates, subtype);
  return candidates.empty() ? std::nullopt : std::optional(GetRandomElement(candidates));
}

// Other customer types are refused with an error, while a missing item gives just a warning, so
// the result of a search can be passed in unchecked. A null mapItem means that the choice wasn't
// made at a showcase.
void ChooseItemService::ChooseItem(CustomerModel& model, const std::optional<CustomerItem>& item,
                                   const shop::MapItemOnGrid* mapItem) {
  if (model.type() != CustomerType::buyer)
    return CustomLog::LogError(Format("{0} can not execute action ChooseItem", model.type()));
  if (!item) return CustomLog::LogWarning("item is empty");
  _customers.ExecuteChooseItem(model, item, mapItem);
  CustomLog::Log("Select " + item->ident + " on " + (mapItem ? mapItem->id : ""));
}

}  // namespace customers
