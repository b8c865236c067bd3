/*
 * Keeps the customers in the shop and sends their actions to the server. The server's syncs and
 * spawns fill _customerModels. The action methods check the customer against this list and then go
 * through ExecuteAction, which tells the model and sends the command without waiting for the
 * answer. Triggers that must wait for it are stored with SaveTransactionTrigger and dispatched on
 * a commit. OnCustomerGone takes a customer off the list.
 */
#include "game/customers/CustomerManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/goals/CustomerTriggers.h"
#include "game/customers/models/CustomerModels.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "libs/logging/CustomLog.h"

namespace customers {
namespace {

bool Require(bool condition, std::string_view complaint) {
  if (!condition) CustomLog::LogError(complaint);
  return condition;
}

}  // namespace

CustomerManager::CustomerManager(IRKCommandServer& server, IRKCommandDispatcher& dispatcher)
    : _server(server), _dispatcher(dispatcher) {
  // Triggers saved before this event mustn't be dispatched by a later commit, so Cleanup drops
  // them together with the customers.
  dispatcher.onPreLogin.Add(this, &CustomerManager::Cleanup);
}

void CustomerManager::BindHandlers(Handlers& on) {
  on(&CustomerManager::SyncCustomers);
  on(&CustomerManager::SpawnCustomer);
}

// ---- the customers in the shop

void CustomerManager::SyncCustomers(const RKCustomerSyncCommand& command) {
  // Creates new models, even for customers who were already listed. Models from before the sync
  // then fail ValidateCustomer, so callers must fetch them again.
  _customerModels.Clear();
  for (const auto& [ident, record] : command.data)
    _customerModels.Set(ident, CustomerModelFactory::Create(record));
  onCustomersSynced.Raise();
}

void CustomerManager::SpawnCustomer(const RKSpawnCustomerCommand& command) {
  if (!Require(command.data.has_value(), "a spawn without a customer")) return;
  std::shared_ptr<CustomerModel> model = CustomerModelFactory::Create(*command.data);
  // TryAdd keeps the customer who is already listed; the new model is dropped and onNeedToSpawn
  // isn't raised.
  if (!_customerModels.TryAdd(model->ident(), model))
    return CustomLog::LogError("customer service already contain customer with ident: " + model->ident());
  onNeedToSpawn.Raise(model);
}

void CustomerManager::Cleanup() {
  _customerModels.Clear();
  _transactionTriggers.clear();
}

// The result is a separate list, so callers may remove customers while they go through it.
std::vector<std::shared_ptr<CustomerModel>> CustomerManager::GetCustomers() const {
  std::vector<std::shared_ptr<CustomerModel>> models;
  for (const auto& [ident, model] : _customerModels) models.push_back(model);
  return models;
}

std::shared_ptr<CustomerModel> CustomerManager::GetCustomer(std::string_view ident) const {
  const auto* model = _customerModels.Find(ident);
  return model ? *model : nullptr;
}

void CustomerManager::OnCustomerGone(const CustomerModel& customer) {
  bool isOver = customer.IsCustomerDestroyedOnServer() || customer.ActionAlreadyDone(Action::leave);
  // Compares the pointers, because a sync may have listed a new model under the same ident, and
  // that one must stay. The local shared_ptr keeps the model alive during the removal.
  if (auto listed = GetCustomer(customer.ident()); isOver && listed.get() == &customer)
    _customerModels.Remove(listed->ident());
}

// The ident alone isn't enough: a model from before a sync is reported as duplicated if the
// customer is listed again, and as not found otherwise.
bool CustomerManager::ValidateCustomer(const CustomerModel& model) const {
  std::shared_ptr<CustomerModel> listed = GetCustomer(model.ident());
  if (listed.get() == &model) return true;
  CustomLog::LogErrorWithRovlogs("Customer " + model.ident() +
                                 (listed ? " is duplicated" : " not found in _customerModels"));
  return false;
}

// ---- customers' actions

void CustomerManager::ExecuteChooseItem(CustomerModel& customer, const std::optional<CustomerItem>& item,
                                        MapItem mapItem) {
  if (ValidateCustomer(customer) && Require(item.has_value(), "item is empty for some reason"))
    Choose(customer, Action::choose_item, *item, mapItem);
}

void CustomerManager::OfferAnotherItemToBuyer(Visitor& buyer, const std::optional<CustomerItem>& newItem,
                                              MapItem mapItem) {
  if (ValidateCustomer(buyer) && Require(newItem.has_value(), "newItem is empty for some reason"))
    Choose(buyer, Action::change_item, *newItem, mapItem);
}

// The model gets the item before the command is sent. The trigger goes out at once, so its
// isSuccess doesn't reflect the server's answer.
void CustomerManager::Choose(CustomerModel& customer, Action action, const CustomerItem& item,
                             MapItem mapItem) {
  customer.ChoseItem(item, mapItem);
  ExecuteAction(customer, action, item, mapItem);
  _dispatcher.DispatchCommand(CustomerActionTrigger{.action = action, .isSuccess = true});
}

void CustomerManager::Haggle(Visitor& visitor, Action action) {
  // A copy, so the trigger below carries the same item as the command, whatever ExecuteAction
  // changes in the visitor.
  std::optional<CustomerItem> item = visitor.chosenItem();
  if (!ValidateCustomer(visitor) || !Require(item.has_value(), "chosenItem is empty for some reason")) return;
  ExecuteAction(visitor, action, item);
  _dispatcher.DispatchCommand(CustomerActionTrigger{.action = action, .isSuccess = true, .actionItem = item});
}

// The result goes only into the trigger; the command to the server doesn't contain it.
void CustomerManager::SmallTalkWith(Visitor& visitor, bool result) {
  if (!ValidateCustomer(visitor) ||
      !Require(visitor.itemAlreadyChosen(), "chosenItem is empty for some reason"))
    return;
  ExecuteAction(visitor, Action::roll_energy);
  _dispatcher.DispatchCommand(CustomerActionTrigger{.action = Action::roll_energy, .isSuccess = result});
}

void CustomerManager::Close(Visitor& visitor, Action action) {
  if (!ValidateCustomer(visitor)) return;
  // Copied before ReplaceGear, so that the command names the item as it was chosen.
  std::optional<CustomerItem> item = visitor.chosenItem();
  if (!item) return CustomLog::LogError("error, customer: " + visitor.ident() + " with empty item");
  // Even if the customer can't put on his new gear because of an error, the server must be told of the sale.
  if (action == Action::sell_item)
    CatchAndLog("showing a customer's new gear", [&] { visitor.ReplaceGear(item->ident, item->rarity); });
  ExecuteAction(visitor, action, item);
}

void CustomerManager::ExecuteSpendStamina(CustomerModel& customer, CustomerRollType rollType,
                                          MapItem mapItem) {
  if (!ValidateCustomer(customer) || !Require(mapItem, "mapItem is unexpectedly empty")) return;
  // The model uses the stamina at once, before the server has confirmed it.
  customer.UseStamina();
  ExecuteAction(customer, Action::spend_stamina, {}, mapItem, rollType);
}

void CustomerManager::ExecuteGambling(CustomerModel& gambler, MapItem mapItem) {
  if (ValidateCustomer(gambler) && Require(mapItem, "mapItem is unexpectedly empty"))
    ExecuteAction(gambler, Action::gambling, {}, mapItem);
}

void CustomerManager::ExecuteRenewEnergy(CustomerModel& customer) {
  if (ValidateCustomer(customer)) ExecuteAction(customer, Action::try_renew_stamina);
}

void CustomerManager::ExecuteCancel(CustomerModel& customer) {
  // A cancel after a completed transaction is ignored without a message.
  if (ValidateCustomer(customer) && !customer.IsTransactionCompleted())
    ExecuteAction(customer, Action::cancel);
}

// Skips customers whom the server has already destroyed or who have already left, so that no
// second leave is sent. The customer stays listed until OnCustomerGone.
void CustomerManager::ExecuteLeave(CustomerModel& customer) {
  if (!ValidateCustomer(customer)) return;
  CustomLog::Log("ExecuteLeave 1 start condition");
  if (customer.IsCustomerDestroyedOnServer())
    return CustomLog::Log("ExecuteLeave 2 alreadyDestroyedOnServer");
  if (customer.ActionAlreadyDone(Action::leave)) return CustomLog::Log("ExecuteLeave 3 already leave");
  ExecuteAction(customer, Action::leave);
}

// ---- messages to the server

void CustomerManager::ExecuteAction(CustomerModel& customer, Action action,
                                    const std::optional<CustomerItem>& item, MapItem mapItem,
                                    std::optional<CustomerRollType> rollType) {
  RKCustomerActionCommand command{.ident = customer.identLong(), .action = action, .roll_type = rollType};
  // Only the parts that the action has are set: spend_stamina, for example, comes with a map item
  // and a roll type but no item.
  if (item) command.item = item->ToRKCustomerItem();
  if (mapItem) command.map_item_id = mapItem->id;
  customer.ExecuteAction(action);
  TransactionHandlers<RKCustomerActionCommand> handlers{
      .onCommit = {this, &CustomerManager::OnCommitTransaction}};
  // After a refused sale or purchase the client connects anew. The other actions call OnRollback
  // instead.
  if (action == Action::sell_item || action == Action::buy_item)
    handlers.ifRefused = IfRefused::connectAnew;
  else
    handlers.onRollback = {this, &CustomerManager::OnRollback};
  _server.SendTransactionToServer(std::move(command), std::move(handlers));
}

// The queue isn't tied to a customer or an action: the next commit dispatches what is in it, in
// the order of saving.
void CustomerManager::SaveTransactionTrigger(std::shared_ptr<IRKCommand> trigger) {
  _transactionTriggers.push_back(std::move(trigger));
}

void CustomerManager::OnCommitTransaction(const RKCustomerActionCommand&) {
  while (!_transactionTriggers.empty()) {
    // The trigger is taken out before it is dispatched, because a listener may save another
    // trigger or cause Cleanup. Triggers saved meanwhile are dispatched by the same loop.
    std::shared_ptr<IRKCommand> trigger = std::move(_transactionTriggers.front());
    _transactionTriggers.pop_front();
    _dispatcher.DispatchCommand(std::move(trigger));
  }
}

}  // namespace customers
