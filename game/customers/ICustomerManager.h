#pragma once

#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "core/commands/payloads/shop/CustomerEnums.h"
#include "core/commands/payloads/shop/CustomerItem.h"
#include "libs/base/Event.h"

namespace commands {
class IRKCommand;
}
namespace shop {
class MapItemOnGrid;
}

namespace customers {

class CustomerModel;
class Visitor;

// Holds the customers in the player's shop, and sends their actions to the server. An action changes the
// customer's model at once. If the server refuses it, the model stays changed, but after a refused sale or
// purchase the client reconnects. An action for a model that a sync has replaced is ignored, with an error in
// the log.
class ICustomerManager {
 public:
  using MapItem = const shop::MapItemOnGrid*;
  virtual ~ICustomerManager() = default;

  Event<const std::shared_ptr<CustomerModel>&> onNeedToSpawn;
  Event<> onCustomersSynced;
  Event<> onCustomerDebugSpeedMultiplierChanged;

  float customerSpeedDebugMultiplier() const { return _customerSpeedMultiplier; }
  void SetCustomerSpeedDebugMultiplier(float multiplier) {
    _customerSpeedMultiplier = multiplier;
    onCustomerDebugSpeedMultiplierChanged.Raise();
  }

  virtual std::vector<std::shared_ptr<CustomerModel>> GetCustomers() const = 0;
  virtual std::shared_ptr<CustomerModel> GetCustomer(std::string_view ident) const = 0;  // null if unknown
  // Called when the customer's figure has been removed from the scene. If his visit is over, his model is
  // removed, too.
  virtual void OnCustomerGone(const CustomerModel& customer) {}

  // ---- actions of the customers themselves
  virtual void ExecuteChooseItem(CustomerModel& customer, const std::optional<CustomerItem>& item,
                                 MapItem mapItem) = 0;
  virtual void ExecuteSpendStamina(CustomerModel& customer, CustomerRollType rollType, MapItem mapItem) = 0;
  virtual void ExecuteRenewEnergy(CustomerModel& customer) = 0;
  virtual void ExecuteGambling(CustomerModel& gambler, MapItem mapItem) = 0;
  virtual void ExecuteLeave(CustomerModel& customer) = 0;

  // ---- actions of the player at the counter
  virtual void MakeSurchargeForBuyer(Visitor& buyer) = 0;
  virtual void MakeDiscountForBuyer(Visitor& buyer) = 0;
  virtual void PayMoreForSellerItem(Visitor& seller) = 0;
  virtual void PayLessForSellerItem(Visitor& seller) = 0;
  virtual void SmallTalkWith(Visitor& visitor, bool result) = 0;  // `result`: whether the player wins energy
  virtual void OfferAnotherItemToBuyer(Visitor& buyer, const std::optional<CustomerItem>& newItem,
                                       MapItem mapItem) = 0;
  virtual void ExecuteSellItemToCustomer(Visitor& visitor) = 0;
  virtual void ExecuteBuyItemFromCustomer(Visitor& visitor) = 0;
  virtual void ExecuteCancel(CustomerModel& customer) = 0;
  // Stores a command that informs other services of a finished deal. When the server accepts an action of any
  // customer, all stored commands are dispatched. When the server refuses an action, they are dropped.
  virtual void SaveTransactionTrigger(std::shared_ptr<IRKCommand> trigger) = 0;
  // Whether commands from SaveTransactionTrigger are still waiting for the server's answer.
  virtual bool hasOpenDeals() const { return false; }

 private:
  float _customerSpeedMultiplier = 1;
};

}  // namespace customers
