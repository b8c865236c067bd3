#pragma once

#include <deque>
#include <memory>
#include <string>

#include "core/commands/payloads/shop/CustomerItem.h"
#include "core/container/LazyInjection.h"
#include "engine/Math.h"
#include "game/customers/deals/ICustomerActionsUnavailabilityReasonProvider.h"
#include "libs/base/Event.h"

namespace economy {
class IPriceService;
}
namespace inventory {
class IInventoryManager;
class InventoryItem;
}  // namespace inventory
namespace player {
class IResourceService;
}
namespace shop {
class MapItemOnGrid;
}

namespace customers {

class ICustomerManager;
class Visitor;

// A deal at the counter: the item, its price, and the ways of haggling that are still available. Every action
// takes effect at once and is sent to the server, which has determined all random results in advance. After a
// reconnect the deal is created again from the customer's record.
class OfferTransaction : public ICustomerActionsUnavailabilityReasonProvider, public Tracked {
 public:
  using PriceState = customers::PriceState;
  using UnavailabilityReason = customers::UnavailabilityReason;
  using ItemPtr = std::shared_ptr<inventory::InventoryItem>;

  // Creates the deal that fits the type of the customer. If he has no item or makes no deals, logs an error
  // and returns null.
  static std::shared_ptr<OfferTransaction> For(const std::shared_ptr<Visitor>& customer);

  Event<> stateUpdated;  // raised after every change
  // Actions for which a talent has improved the energy. The counter's window shows an effect for each of
  // them, and removes it from this list.
  std::deque<Action> nonIndicatedServerThrow;

  const std::shared_ptr<Visitor>& visitor() const { return _customer; }
  const ItemPtr& item() const { return _currentTransactionItem; }
  int32_t itemCount() const { return _wanted.count; }
  int64_t price() const;  // for all `itemCount` pieces together
  PriceState priceState() const { return _priceState; }
  bool isVip() const { return _isVip; }  // the item comes from a stand that raises its price
  bool isDefenceAmount() const { return _isDefenceAmount; }
  // The energy that the player has won by small talk, or lost if negative.
  std::optional<int32_t> smallTalkPrise() const { return _smallTalkPrise; }
  bool resolved() const { return _resolved; }  // the deal was made or cancelled
  std::string description() const;
  std::string itemDescription() const;  // for logs

  // All actions that exist in this kind of deal, in the order of the enumeration.
  const std::vector<Action>& possibleActions() const { return _allowed; }
  bool IsActionAllowed(Action action) const;
  std::optional<UnavailabilityReason> GetUnavailabilityReason(Action action) override;
  const OrderedMap<Action, std::vector<Action>>& actionsLockHistory() const override { return _lockHistory; }
  std::optional<Action> GetAlreadyDoneLockReasonAction(Action lockedAction) override;
  // The energy that the player gets for the action or, if negative, pays. Ignores talents that take effect
  // only by chance. Throws for actions that don't exist at the counter.
  int32_t GetEnergyPrice(Action action) { return EnergyPrice(action, false).amount; }

  // The caller must check first that the action is available. After the end of the deal these functions do
  // nothing.
  void ReducePrice();    // gives a buyer a discount, or pays a seller less
  void IncreasePrice();  // asks a buyer for a surcharge, or pays a seller more
  void ChangeItem();
  void SmallTalk();
  bool TryCommit();
  void Cancel();

 protected:
  struct Energy {
    int32_t amount = 0;
    bool hasServerThrow = false;  // whether a talent has changed `amount`
  };

  OfferTransaction(std::shared_ptr<Visitor> customer, std::vector<Action> allowed);

  virtual void ReducePriceInternal() = 0;
  virtual void IncreasePriceInternal() = 0;
  virtual bool CanChangeItem() = 0;
  virtual void ChangeItemInternal() = 0;
  virtual Energy GetChangeItemEnergyPrice(bool enhanced) { return {}; }
  // Why the deal can't be made now; nullopt if it can.
  virtual std::optional<UnavailabilityReason> CanCommit() = 0;
  virtual void CommitInternal() = 0;

  // Multiplies the price, gives or takes the energy for `action`, and locks actions that are now impossible.
  void Haggle(Action action, double priceFactor);
  void UpdateAvailabilityOnActionCompleted(Action action);
  void LockAll() { _available.clear(); }
  void UpdateEnergy(Action action, bool changeCancelAccamulator = true);
  // The common code of CanCommit and CommitInternal for sales to buyers and gamblers.
  std::optional<UnavailabilityReason> CanSell() const;
  void Sell(bool fromVipStand);
  // Plays the animation of coins that rise from the counter.
  void ShowPayment(int64_t count, bool fromVipStand = false) const;
  Vector3 counterPosition() const;

  std::shared_ptr<Visitor> _customer;
  CustomerItem _wanted;
  ItemPtr _currentTransactionItem;
  double _priceMod = 1;
  bool _isVip = false;

  LazyInjection<ICustomerManager> _customers;
  LazyInjection<inventory::IInventoryManager> _inventory;
  LazyInjection<player::IResourceService> _resources;
  LazyInjection<economy::IPriceService> _prices;

 private:
  Energy EnergyPrice(Action action, bool enhanced);
  void ApplyEnergy(int32_t amount);
  void Resolve(bool success);

  std::shared_ptr<shop::MapItemOnGrid> _counter;
  std::vector<Action> _allowed, _available;
  OrderedMap<Action, std::vector<Action>> _lockHistory;
  // The energy that the player gets for cancelling the deal. If negative, he must pay it.
  int64_t _cancelActionEnergyPriceAccamulator = 0;
  std::optional<int32_t> _smallTalkPrise;
  PriceState _priceState = PriceState::default_;
  bool _isDefenceAmount = false, _resolved = false;
};

}  // namespace customers
