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

// The customers in the player's shop, and the only way by which their actions reach the server. Each action
// changes the model at once, and a refusal undoes nothing; after the refusal of a sale the client connects
// anew. An action for a model that a sync has replaced is logged and dropped.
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
  virtual std::shared_ptr<CustomerModel> GetCustomer(std::string_view ident) const = 0;  // or null
  // The customer's figure has left the scene. The customer is forgotten if the server is done with him, too.
  virtual void OnCustomerGone(const CustomerModel& customer) {}

  // ---- what they do by themselves
  virtual void ExecuteChooseItem(CustomerModel& customer, const std::optional<CustomerItem>& item,
                                 MapItem mapItem) = 0;
  virtual void ExecuteSpendStamina(CustomerModel& customer, CustomerRollType rollType, MapItem mapItem) = 0;
  virtual void ExecuteRenewEnergy(CustomerModel& customer) = 0;
  virtual void ExecuteGambling(CustomerModel& gambler, MapItem mapItem) = 0;
  virtual void ExecuteLeave(CustomerModel& customer) = 0;

  // ---- at the counter
  virtual void MakeSurchargeForBuyer(Visitor& buyer) = 0;
  virtual void MakeDiscountForBuyer(Visitor& buyer) = 0;
  virtual void PayMoreForSellerItem(Visitor& seller) = 0;
  virtual void PayLessForSellerItem(Visitor& seller) = 0;
  virtual void SmallTalkWith(Visitor& visitor, bool result) = 0;
  virtual void OfferAnotherItemToBuyer(Visitor& buyer, const std::optional<CustomerItem>& newItem,
                                       MapItem mapItem) = 0;
  virtual void ExecuteSellItemToCustomer(Visitor& visitor) = 0;
  virtual void ExecuteBuyItemFromCustomer(Visitor& visitor) = 0;
  virtual void ExecuteCancel(CustomerModel& customer) = 0;
  // Keeps what goals and levels will hear of a deal, until the server commits the next action of any
  // customer. A refusal drops it; of a deal in an outpost they hear nothing.
  virtual void SaveTransactionTrigger(std::shared_ptr<IRKCommand> trigger) = 0;
  // Whether there are deals that goals and levels haven't heard of yet.
  virtual bool hasOpenDeals() const { return false; }

 private:
  float _customerSpeedMultiplier = 1;
};

}  // namespace customers
