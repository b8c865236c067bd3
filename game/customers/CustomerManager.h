/*
 * Declares the class that keeps the shop's customer models by ident and passes actions on them to
 * the server. The price changes at the counter share Haggle, and selling and buying share Close;
 * within each group the calls differ only in the action code. Commands stored for finished deals
 * wait in a single queue for all customers, so clearing it affects every open deal at once. The
 * server's messages come in through the private handlers for sync, spawn, commit and rollback.
 */
#pragma once

#include <deque>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/customers/ICustomerManager.h"
#include "libs/base/OrderedMap.h"

namespace commands {
class IRKCommandServer;
}
namespace payloads {
struct RKCustomerActionCommand;
struct RKCustomerSyncCommand;
struct RKSpawnCustomerCommand;
}  // namespace payloads

namespace customers {

class CustomerManager final : public ICustomerManager, public BaseRKCommandSubscriber {
 public:
  CustomerManager(IRKCommandServer& server, IRKCommandDispatcher& dispatcher);
  // Static, so it can run before a manager exists.
  static void BindHandlers(Handlers& on);

  std::vector<std::shared_ptr<CustomerModel>> GetCustomers() const override;
  std::shared_ptr<CustomerModel> GetCustomer(std::string_view ident) const override;
  void OnCustomerGone(const CustomerModel& customer) override;

  void ExecuteChooseItem(CustomerModel& customer, const std::optional<CustomerItem>& item,
                         MapItem mapItem) override;
  void ExecuteSpendStamina(CustomerModel& customer, CustomerRollType rollType, MapItem mapItem) override;
  void ExecuteRenewEnergy(CustomerModel& customer) override;
  void ExecuteGambling(CustomerModel& gambler, MapItem mapItem) override;
  void ExecuteLeave(CustomerModel& customer) override;

  void MakeSurchargeForBuyer(Visitor& buyer) override { Haggle(buyer, Action::surcharge); }
  void MakeDiscountForBuyer(Visitor& buyer) override { Haggle(buyer, Action::discount); }
  void PayMoreForSellerItem(Visitor& seller) override { Haggle(seller, Action::pay_more); }
  void PayLessForSellerItem(Visitor& seller) override { Haggle(seller, Action::pay_less); }
  void SmallTalkWith(Visitor& visitor, bool result) override;
  void OfferAnotherItemToBuyer(Visitor& buyer, const std::optional<CustomerItem>& newItem,
                               MapItem mapItem) override;
  void ExecuteSellItemToCustomer(Visitor& visitor) override { Close(visitor, Action::sell_item); }
  void ExecuteBuyItemFromCustomer(Visitor& visitor) override { Close(visitor, Action::buy_item); }
  void ExecuteCancel(CustomerModel& customer) override;
  void SaveTransactionTrigger(std::shared_ptr<IRKCommand> trigger) override;
  // Looks only at the queue, so an action that stored nothing there doesn't count as open.
  bool hasOpenDeals() const override { return !_transactionTriggers.empty(); }

 private:
  using Action = CustomerActionType;

  void SyncCustomers(const RKCustomerSyncCommand& command);
  void SpawnCustomer(const RKSpawnCustomerCommand& command);
  void Cleanup();

  bool ValidateCustomer(const CustomerModel& model) const;
  void Choose(CustomerModel& customer, Action action, const CustomerItem& item, MapItem mapItem);
  void Haggle(Visitor& visitor, Action action);
  void Close(Visitor& visitor, Action action);
  void ExecuteAction(CustomerModel& customer, Action action, const std::optional<CustomerItem>& item = {},
                     MapItem mapItem = nullptr, std::optional<CustomerRollType> rollType = {});
  void OnCommitTransaction(const RKCustomerActionCommand&);
  // Doesn't look at the command: a refusal for one customer also drops the triggers of the others.
  // With two waiting, both go and hasOpenDeals turns false.
  void OnRollback(const RKCustomerActionCommand&) { _transactionTriggers.clear(); }

  // Both are held by reference and must outlive the manager.
  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;
  // The models are shared, so one that a caller still holds can outlive its entry here.
  OrderedMap<std::string, std::shared_ptr<CustomerModel>> _customerModels;
  std::deque<std::shared_ptr<IRKCommand>> _transactionTriggers;
};

}  // namespace customers
