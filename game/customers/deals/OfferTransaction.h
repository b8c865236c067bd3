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

// One deal at the counter: the item on the table, its price, and the ways of haggling that are left. Every
// action counts at once and goes to the server, which has drawn all random numbers in advance. A deal is made
// anew from the customer's record after a reconnect.
class OfferTransaction : public ICustomerActionsUnavailabilityReasonProvider, public Tracked {
 public:
  using PriceState = customers::PriceState;
  using UnavailabilityReason = customers::UnavailabilityReason;
  using ItemPtr = std::shared_ptr<inventory::InventoryItem>;

  // Makes the deal of the customer's kind. Null, and an error in the log, when he has no item or makes no
  // deals.
  static std::shared_ptr<OfferTransaction> For(const std::shared_ptr<Visitor>& customer);

  Event<> stateUpdated;  // after every change
  // The actions for which a talent has struck; the window takes them out as it shows them.
  std::deque<Action> nonIndicatedServerThrow;

  const std::shared_ptr<Visitor>& visitor() const { return _customer; }
  const ItemPtr& item() const { return _currentTransactionItem; }
  int32_t itemCount() const { return _wanted.count; }
  int64_t price() const;  // the price of all pieces
  PriceState priceState() const { return _priceState; }
  bool isVip() const { return _isVip; }  // it comes from a stand that raises prices
  bool isDefenceAmount() const { return _isDefenceAmount; }
  std::optional<int32_t> smallTalkPrise() const { return _smallTalkPrise; }  // the energy won or lost
  bool resolved() const { return _resolved; }                                // made, or called off
  std::string description() const;
  std::string itemDescription() const;  // for logs; nothing here calls it

  // What this kind of deal offers at all, in the order of the enumeration.
  const std::vector<Action>& possibleActions() const { return _allowed; }
  bool IsActionAllowed(Action action) const;
  std::optional<UnavailabilityReason> GetUnavailabilityReason(Action action) override;
  const OrderedMap<Action, std::vector<Action>>& actionsLockHistory() const override { return _lockHistory; }
  std::optional<Action> GetAlreadyDoneLockReasonAction(Action lockedAction) override;
  // What the action brings or, when negative, costs; without talents. Raises an error for one that has no
  // place at the counter.
  int32_t GetEnergyPrice(Action action) { return EnergyPrice(action, false).amount; }

  // These don't check whether the action is available; but once the deal is resolved they do nothing.
  void ReducePrice();    // a discount, or paying less
  void IncreasePrice();  // a surcharge, or paying more
  void ChangeItem();
  void SmallTalk();
  bool TryCommit();
  void Cancel();

 protected:
  struct Energy {
    int32_t amount = 0;
    bool hasServerThrow = false;  // a talent has struck
  };

  OfferTransaction(std::shared_ptr<Visitor> customer, std::vector<Action> allowed);

  virtual void ReducePriceInternal() = 0;
  virtual void IncreasePriceInternal() = 0;
  virtual bool CanChangeItem() = 0;
  virtual void ChangeItemInternal() = 0;
  virtual Energy GetChangeItemEnergyPrice(bool enhanced) { return {}; }
  // Why the deal can't be made now. It is committed only when there is no reason.
  virtual std::optional<UnavailabilityReason> CanCommit() = 0;
  virtual void CommitInternal() = 0;

  // Changes the price by this factor, locks the action and books its energy.
  void Haggle(Action action, double priceFactor);
  void UpdateAvailabilityOnActionCompleted(Action action);
  void LockAll() { _available.clear(); }
  void UpdateEnergy(Action action, bool changeCancelAccamulator = true);
  // The two halves of a sale to a buyer or a gambler.
  std::optional<UnavailabilityReason> CanSell() const;
  void Sell(bool fromVipStand);
  // Lets coins rise from the counter.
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
  int64_t _cancelActionEnergyPriceAccamulator = 0;  // what calling the deal off gives back, or takes back
  std::optional<int32_t> _smallTalkPrise;
  PriceState _priceState = PriceState::default_;
  bool _isDefenceAmount = false, _resolved = false;
};

}  // namespace customers
