/*
 * Runs the part of a counter deal that all kinds of customers share. The public calls stop if the
 * deal is already closed, leave the steps that differ between kinds to virtual functions, and then
 * raise stateUpdated; the subclasses call back into Haggle or Sell for the price, the locks and
 * the energy. _available and _lockHistory record what can still be done and what ruled out the
 * rest, while the cancel accumulator records the energy that a cancellation has to undo. TryCommit
 * and Cancel both end in Resolve, which closes the deal and reports it.
 */
#include "game/customers/deals/OfferTransaction.h"

#include <algorithm>
#include <cmath>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/goals/CustomerTriggers.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/views/ScreenConsumeAnimationCommand.h"
#include "game/customers/ICustomerManager.h"
#include "game/customers/models/Visitor.h"
#include "game/customers/walking/ShopFloor.h"
#include "game/economy/prices/IPriceService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/player/IFeatureManager.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace customers {
namespace {

using enum CustomerActionType;
using Actions = std::vector<CustomerActionType>;

bool Has(const Actions& actions, CustomerActionType action) {
  return std::ranges::count(actions, action) > 0;
}

// Returns the actions that become impossible once `action` is done, often including the action
// itself. Throws for a value without a case.
Actions LockedBy(CustomerActionType action) {
  // clang-format off
  switch (action) {
    case sell_item: case cancel: return EnumValues<CustomerActionType>();
    // A changed price also rules out change_item, but change_item locks nothing. So the player can
    // suggest another item first and haggle over it afterwards, not the other way round.
    case surcharge: case discount: return {discount, surcharge, change_item};
    case roll_energy: return {roll_energy};
    case pay_more: return {pay_more, pay_less};
    case pay_less: return {pay_less, pay_more};
    case change_item: case choose_item: case spend_stamina: case gambling: case try_renew_stamina: return {};
    default: throw OutOfRangeError("action");
  }
  // clang-format on
}

// The feature manager is asked just for the listed actions. Plain buying, selling and cancelling
// work even while the feature is locked.
bool IsAdvancedTradeLocked(CustomerActionType action) {
  return Has({surcharge, discount, roll_energy, change_item, choose_item, pay_more, pay_less}, action) &&
         LazyInjection<player::IFeatureManager>()->IsFeatureLocked(FeatureType::adv_trade);
}

}  // namespace

OfferTransaction::OfferTransaction(std::shared_ptr<Visitor> customer, std::vector<Action> allowed)
    : _customer(std::move(customer)), _allowed(std::move(allowed)) {
  using Source = CustomerModSource;
  const Visitor& visitor = *_customer;
  if (!visitor.itemAlreadyChosen()) throw InvalidOperationError("chosenItem is empty");
  _wanted = *visitor.chosenItem();
  _currentTransactionItem = _inventory->CreateItemPreview(_wanted.ident, _wanted.rarity);
  if (!_currentTransactionItem) throw KeyNotFoundError("The data has no good " + _wanted.ident);
  // May be null. The energy per sale then counts as 0, and animations start at the zero vector.
  _counter = LazyInjection<shop::IMapItemManager>()->GetCounter();

  _priceMod = visitor.totalServerItemPriceModifier();
  if (visitor.HasModifierFromSource(Source::surcharge) || visitor.HasModifierFromSource(Source::pay_more))
    _priceState = PriceState::increased;
  // Tested after the surcharge, so `reduced` wins if the record holds modifiers of both kinds.
  if (visitor.HasModifierFromSource(Source::discount) || visitor.HasModifierFromSource(Source::pay_less))
    _priceState = PriceState::reduced;
  _isVip = visitor.HasModifierFromSource(Source::furniture);
  _isDefenceAmount = visitor.HasModifierFromSource(Source::extra_town_defence);
  _cancelActionEnergyPriceAccamulator = visitor.serverCancelActionEnergyPriceAccumulator();
  if (visitor.ActionAlreadyDone(roll_energy)) _smallTalkPrise = visitor.serverSmallTakPrice();

  // Sort before copying, so that both lists follow the order of the enumeration.
  std::ranges::sort(_allowed);
  _available = _allowed;
  // Replays what the record says is done. If a discount was given, the new deal starts without
  // discount, surcharge and change_item, and _lockHistory names the discount as the cause.
  for (Action action : EnumValues<Action>())
    if (visitor.ActionAlreadyDone(action)) UpdateAvailabilityOnActionCompleted(action);
}

// ---- the item and its price

int64_t OfferTransaction::price() const {
  // The price of one piece becomes a whole number before it is multiplied. With a modifier of
  // 1.25, a base price of 100 and 3 pieces, that is 125 * 3 = 375.
  return int64_t(_wanted.count) * ToInt32(_priceMod * item()->softPrice());
}

std::string OfferTransaction::description() const {
  // Told from the customer's side: if the player can buy, the customer sells.
  return Format("{0} level {1} want to {2}", _customer->class_(), _customer->level(),
                IsActionAllowed(buy_item) ? "sell" : "buy");
}

std::string OfferTransaction::itemDescription() const {
  return Format("{0} {1} {2} x{3}", item()->ident(), item()->enchant().value_or(""), item()->rarity(),
                _wanted.count);
}

// ---- available actions

bool OfferTransaction::IsActionAllowed(Action action) const { return Has(_allowed, action); }

// Returns the first obstacle found, so the order of the checks decides which one the player sees.
// An action that doesn't belong to this kind of deal is missing from _available too, and also
// gives AlreadyDone.
std::optional<UnavailabilityReason> OfferTransaction::GetUnavailabilityReason(Action action) {
  if (IsAdvancedTradeLocked(action)) return UnavailabilityReason::FeatureLock;
  if (!Has(_available, action)) return UnavailabilityReason::AlreadyDone;
  // Must follow the check of _available: EnergyPrice throws for actions that have no case there,
  // such as gambling.
  int32_t energy = GetEnergyPrice(action);
  if (energy < 0 && !_prices->CanPay(PriceContainer::FromResource(-int64_t(energy), ResourceType::energy)))
    return UnavailabilityReason::Energy;
  if (action == buy_item || action == sell_item) return CanCommit();
  if (action == change_item && !CanChangeItem()) return UnavailabilityReason::Internal;
  return {};
}

void OfferTransaction::UpdateAvailabilityOnActionCompleted(Action action) {
  Actions locked = LockedBy(action);
  std::erase_if(_available, [&](Action other) { return Has(locked, other); });
  // `locked` is moved from here, so the erasure above has to come first.
  _lockHistory.Set(action, std::move(locked));
}

// Call this only after GetUnavailabilityReason gave AlreadyDone; any other reason is logged and
// gives nullopt. The result is also nullopt if no recorded action explains the lock, for example
// after LockAll, which writes no history.
std::optional<CustomerActionType> OfferTransaction::GetAlreadyDoneLockReasonAction(Action lockedAction) {
  if (auto reason = GetUnavailabilityReason(lockedAction); reason != UnavailabilityReason::AlreadyDone) {
    CustomLog::LogError(Format("$ lock reason mismatch - actual reason {0}", reason ? NameOf(*reason) : ""));
    return {};
  }
  if (_lockHistory.Contains(lockedAction)) return lockedAction;
  for (const auto& [done, locked] : _lockHistory)
    if (Has(locked, lockedAction)) return done;
  return {};
}

// ---- energy

OfferTransaction::Energy OfferTransaction::EnergyPrice(Action action, bool enhanced) {
  auto of = [](inventory::InventoryItem::Haggle haggle) {
    return Energy{haggle.energy, haggle.hasServerThrow};
  };
  switch (action) {
    case buy_item:
    case sell_item: {
      // With a modifier of 1.5, 10 energy per sale at the counter's level and an item bonus of 2,
      // the player gets 1.5 * (10 + 2) = 18.
      int32_t perSale = _counter ? _counter->wrapper->currentLvlTemplate().energy_per_sale : 0;
      return {ToInt32(_customer->GetTotalEnergyModifier() * (perSale + item()->GetSellEnergyBonusValue()))};
    }
    case surcharge:
      return of(item()->GetEnergySurcharge(*_customer, enhanced));
    case discount:
      return of(item()->GetDiscountValueFor(*_customer, enhanced));
    case pay_more:
      return of(item()->EnergyPricePayMore(*_customer, enhanced));
    case pay_less:
      return {-item()->payLess().value()};
    case change_item: {
      // The sign is turned because a negative amount means here that the player pays: a cost of 8
      // becomes -8.
      Energy cost = GetChangeItemEnergyPrice(enhanced);
      return {-cost.amount, cost.hasServerThrow};
    }
    case roll_energy:
      // Zero, because SmallTalk works out its own amount. Lack of energy therefore doesn't block
      // this action.
      return {};
    case cancel:
      return {int32_t(_cancelActionEnergyPriceAccamulator)};
    default:
      throw OutOfRangeError("action");
  }
}

// Applies the energy with chance talents included, so the amount can differ from what
// GetEnergyPrice showed. The accumulator moves the opposite way: a surcharge that costs 20 raises
// it from 0 to 20, and a cancellation then returns 20.
void OfferTransaction::UpdateEnergy(Action action, bool changeCancelAccamulator) {
  Energy energy = EnergyPrice(action, true);
  if (energy.hasServerThrow) nonIndicatedServerThrow.push_back(action);
  if (changeCancelAccamulator) _cancelActionEnergyPriceAccamulator -= energy.amount;
  ApplyEnergy(energy.amount);
}

void OfferTransaction::ApplyEnergy(int32_t amount) {
  if (amount > 0) _resources->AddResourceLimitedAnim(ResourceType::energy, amount, counterPosition());
  if (amount < 0)
    _resources->RemoveResourceLimitedAnim(ResourceType::energy, -int64_t(amount), counterPosition());
}

Vector3 OfferTransaction::counterPosition() const { return _counter ? PlaceOf(*_counter) : Vector3(); }

// ---- haggling

void OfferTransaction::Haggle(Action action, double priceFactor) {
  // Factors multiply: an item at 1.5 from its stand with a discount factor of 0.5 ends at 0.75.
  _priceMod *= priceFactor;
  UpdateAvailabilityOnActionCompleted(action);
  UpdateEnergy(action);
}

void OfferTransaction::ReducePrice() {
  if (_resolved) return;
  // Set before the internal call. A buyer's deal suggests no other item unless the state is the
  // default, so a listener that reacts to the energy can't bring back the offer that was just
  // cleared.
  _priceState = PriceState::reduced;
  ReducePriceInternal();
  stateUpdated.Raise();
}

void OfferTransaction::IncreasePrice() {
  if (_resolved) return;
  _priceState = PriceState::increased;
  IncreasePriceInternal();
  stateUpdated.Raise();
}

void OfferTransaction::ChangeItem() {
  if (_resolved) return;
  // For a buyer, this check also refreshes the offer that ChangeItemInternal then reads without
  // testing it.
  if (!CanChangeItem()) return CustomLog::LogError("can not change item for some reason");
  ChangeItemInternal();
  stateUpdated.Raise();
}

// If the player wins, he gets part of the energy that he lacks. If he loses, he pays part of his maximum
// energy, and doesn't get it back by cancelling the deal.
void OfferTransaction::SmallTalk() {
  if (_resolved) return;
  bool wins = _customer->ServerSmallTalkResult();
  int64_t limit = LazyInjection<player::IResourceLimitService>()->GetResourceLimit(ResourceType::energy);
  int64_t current = _resources->GetResourceValue(ResourceType::energy);
  // The maximum covers a player who holds more than the limit: with 130 of 100 nothing is missing,
  // and a win gives 0 instead of a negative amount.
  float missing = float(std::max(limit, current)) - float(current);
  // With a limit of 100, 40 energy and both modes at 0.25, a win gives 0.25 * 60 = 15 and a loss
  // costs 0.25 * 100 = 25. Fractions are rounded up to the next whole number in both cases.
  int32_t amount = wins ? ToInt32(std::ceil(_customer->smallTalkWinMode() * missing))
                        : -ToInt32(std::ceil(_customer->smallTalkLoseMode() * double(limit)));
  _smallTalkPrise = amount;
  UpdateAvailabilityOnActionCompleted(roll_energy);
  // Only a win counts: after winning 15, a cancellation takes 15 back. A loss leaves the
  // accumulator as it was.
  _cancelActionEnergyPriceAccamulator -= std::max(amount, 0);
  ApplyEnergy(amount);
  _customers->SmallTalkWith(*_customer, wins);
  stateUpdated.Raise();
}

// ---- the end of the deal

bool OfferTransaction::TryCommit() {
  // Checks again whether the deal can be made, but not the feature lock or the energy.
  if (auto reason = _resolved ? UnavailabilityReason::AlreadyDone : CanCommit()) {
    CustomLog::LogError(Format("can not commit operation for some reason: {0}", *reason));
    return false;
  }
  CommitInternal();
  Resolve(true);
  return true;
}

void OfferTransaction::Cancel() {
  if (_resolved) return;
  LockAll();
  // Pays out the accumulator itself, hence `false`: the amount must not be booked into it again.
  UpdateEnergy(cancel, false);
  _customers->ExecuteCancel(*_customer);
  Resolve(false);
}

// Everything needed after the event is gathered in local variables first, including a reference to
// the customer manager. Don't use members after the event is raised; the callers don't either.
void OfferTransaction::Resolve(bool success) {
  _resolved = true;
  const CustomerTransactionCompleteTrigger complete{.customer = _customer,
                                                    .isTransactionSuccess = success,
                                                    .item = item(),
                                                    .itemCount = _wanted.count,
                                                    .type = _customer->type()};
  std::optional<int32_t> exp;
  if (success && IsActionAllowed(sell_item)) {
    if (int32_t supplies = item()->GetSellSupplyBonusValue(); supplies > 0)
      LazyInjection<towndefence::ITownDefenceMetaManager>()->AddBlueprintSupplies(supplies, _wanted.count);
    // Sales alone give experience. With a modifier of 1.5, 10 points per piece and 2 pieces, the
    // player gets 30.
    exp = ToInt32(_customer->GetTotalExpModifier() * item()->playerXP().value() * _wanted.count);
  }
  const Ref<ICustomerManager> customers = _customers.instance();
  stateUpdated.Raise();  // a listener may delete this object
  customers->SaveTransactionTrigger(Pack(complete));
  if (exp) customers->SaveTransactionTrigger(Pack(PlayerAddExpTrigger{.exp = *exp}));
}

std::optional<UnavailabilityReason> OfferTransaction::CanSell() const {
  auto stack = _inventory->GetStackFor(_wanted.ident, _wanted.rarity);
  return stack && stack->count > 0 ? std::nullopt : std::optional(UnavailabilityReason::MissingItem);
}

// Buyers and gamblers always want a single piece.
void OfferTransaction::Sell(bool fromVipStand) {
  LockAll();
  // The accumulator can stay as it is, since a completed sale can no longer be cancelled.
  UpdateEnergy(sell_item, false);
  _inventory->RemoveItemFromInventory(item()->template_(), 1, inventory::ItemSource::Bought, _wanted.rarity);
  _resources->AddResourceAnim(ResourceType::soft, price(), counterPosition());
  ShowPayment(price(), fromVipStand);
  _customers->ExecuteSellItemToCustomer(*_customer);
}

void OfferTransaction::ShowPayment(int64_t count, bool fromVipStand) const {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(ScreenConsumeAnimationCommand{
      .wPosition = counterPosition() + Vector3::Up(),
      .icon = fromVipStand ? "price_vipstand" : "soft",
      .iconPath = fromVipStand ? "Content/Icons/Transaction/{0}" : "Content/MainResources/{0}",
      .count = count});
}

}  // namespace customers
