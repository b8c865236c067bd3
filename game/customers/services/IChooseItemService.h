#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/commands/payloads/shop/CustomerItem.h"

namespace inventory {
class InventoryItem;
}
namespace shop {
class MapItemOnGrid;
}

namespace customers {

class BuyerCustomerModel;
class CustomerModel;

// Chooses the item that a buyer wants to buy, according to his filters. Goods that the player has locked, and
// goods above the buyer's tier, are excluded.
class IChooseItemService {
 public:
  virtual ~IChooseItemService() = default;

  // A random item from the showcase `target` or, if that is null, from the whole inventory.
  virtual std::optional<CustomerItem> FindRelevantItem(const BuyerCustomerModel& customer,
                                                       const shop::MapItemOnGrid* target = nullptr) const = 0;
  // A random item that isn't in the inventory, but that the player can craft.
  virtual std::optional<CustomerItem> FindRelevantItemFromBluePrintsButNotInInventory(
      const BuyerCustomerModel& customer) const = 0;
  // An item that matches several of the buyer's filters is in the list several times.
  virtual std::vector<std::shared_ptr<inventory::InventoryItem>> GetRelevantItemsFromInventory(
      const BuyerCustomerModel& customer) const = 0;
  // A subtype that the buyer wants, and for which the showcase has a slot.
  virtual std::optional<std::string> TryFindRelevantSubFilter(const BuyerCustomerModel& customer,
                                                              const shop::MapItemOnGrid& target) const = 0;

  // Stores the buyer's choice, and sends it to the server.
  virtual void ChooseItem(CustomerModel& model, const std::optional<CustomerItem>& item,
                          const shop::MapItemOnGrid* mapItem = nullptr) = 0;
};

}  // namespace customers
