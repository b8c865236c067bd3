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

// Turns the kind of thing that a buyer wants into one piece of goods. He takes nothing that is locked or
// above his tier.
class IChooseItemService {
 public:
  virtual ~IChooseItemService() = default;

  // A random item, from a showcase or else from the inventory.
  virtual std::optional<CustomerItem> FindRelevantItem(const BuyerCustomerModel& customer,
                                                       const shop::MapItemOnGrid* target = nullptr) const = 0;
  // Something that the player would have to craft first.
  virtual std::optional<CustomerItem> FindRelevantItemFromBluePrintsButNotInInventory(
      const BuyerCustomerModel& customer) const = 0;
  // Lists an item once for each of the buyer's filters that it fits.
  virtual std::vector<std::shared_ptr<inventory::InventoryItem>> GetRelevantItemsFromInventory(
      const BuyerCustomerModel& customer) const = 0;
  // A subtype that he looks for and that the showcase could show.
  virtual std::optional<std::string> TryFindRelevantSubFilter(const BuyerCustomerModel& customer,
                                                              const shop::MapItemOnGrid& target) const = 0;

  // Tells the server.
  virtual void ChooseItem(CustomerModel& model, const std::optional<CustomerItem>& item,
                          const shop::MapItemOnGrid* mapItem = nullptr) = 0;
};

}  // namespace customers
