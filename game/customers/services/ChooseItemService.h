/*
 * Declares the item search for buyers, which reads the stock, the inventory and the blueprints and
 * reports the final choice to the customer manager. The class holds no state of its own besides
 * references to these four services, so each search works on their present contents.
 */
#pragma once

#include "game/customers/services/IChooseItemService.h"

namespace craft {
class IBlueprintManager;
}
namespace inventory {
class IInventoryManager;
class IStockContainer;
class IStockService;
}  // namespace inventory

namespace customers {

class ICustomerManager;

class ChooseItemService final : public IChooseItemService {
 public:
  // The services are kept by reference and not owned, so they must outlive this object.
  ChooseItemService(inventory::IStockService& stock, inventory::IInventoryManager& inventory,
                    ICustomerManager& customers, craft::IBlueprintManager& blueprints)
      : _stock(stock), _inventory(inventory), _customers(customers), _blueprints(blueprints) {}

  std::optional<CustomerItem> FindRelevantItem(const BuyerCustomerModel& customer,
                                               const shop::MapItemOnGrid* target) const override;
  std::optional<CustomerItem> FindRelevantItemFromBluePrintsButNotInInventory(
      const BuyerCustomerModel& customer) const override;
  std::vector<std::shared_ptr<inventory::InventoryItem>> GetRelevantItemsFromInventory(
      const BuyerCustomerModel& customer) const override;
  std::optional<std::string> TryFindRelevantSubFilter(const BuyerCustomerModel& customer,
                                                      const shop::MapItemOnGrid& target) const override;
  void ChooseItem(CustomerModel& model, const std::optional<CustomerItem>& item,
                  const shop::MapItemOnGrid* mapItem) override;

 private:
  // Returns null, after logging a warning, if the showcase has no container or the container has
  // no slots.
  std::shared_ptr<inventory::IStockContainer> ContainerOf(const shop::MapItemOnGrid& target) const;

  inventory::IStockService& _stock;
  inventory::IInventoryManager& _inventory;
  // Used only by ChooseItem; the searches don't touch it.
  ICustomerManager& _customers;
  craft::IBlueprintManager& _blueprints;
};

}  // namespace customers
