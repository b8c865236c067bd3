/*
 * Defines the three kinds of deals and picks one by the type of the customer. Each lists its
 * allowed actions in its constructor and supplies the steps that OfferTransaction calls for
 * haggling, swapping the item and closing. The buyer's deal also keeps an offer of another item,
 * which is checked against the inventory when it is requested and chosen anew if it no longer
 * fits. Price, locks and energy are updated through the base class, and the customer manager is
 * told about each step.
 */
#include "game/customers/deals/Transactions.h"

#include <algorithm>

#include "game/customers/ICustomerManager.h"
#include "game/customers/models/CustomerModels.h"
#include "game/economy/prices/IPriceService.h"
#include "game/inventory/IStashLimitService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/stock/IStockService.h"
#include "game/player/resources/IResourceService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace customers {
namespace {

using enum CustomerActionType;
using inventory::InventoryItem;

// Compares the properties of two items, not their identity, because the item of the deal is a
// preview and not the object in the inventory.
bool AreAlike(const InventoryItem& a, const InventoryItem& b) {
  return a.ident() == b.ident() && a.rarity() == b.rarity() && a.socket() == b.socket() &&
         a.enchant() == b.enchant();
}

PriceContainer Coins(int64_t count) {
  return PriceContainer::FromResource(std::abs(count), ResourceType::soft);
}

}  // namespace

// An exception from a constructor, such as for a visitor without a chosen item, is caught and
// logged here, and `deal` stays null. A null customer fails all three casts and ends in the error
// branch.
std::shared_ptr<OfferTransaction> OfferTransaction::For(const std::shared_ptr<Visitor>& customer) {
  std::shared_ptr<OfferTransaction> deal;
  CatchAndLog("a deal at the counter", [&] {
    if (auto buyer = std::dynamic_pointer_cast<BuyerCustomerModel>(customer))
      deal = std::make_shared<BuyerTransaction>(buyer);
    else if (auto seller = std::dynamic_pointer_cast<SellerCustomerModel>(customer))
      deal = std::make_shared<SellerTransaction>(seller);
    else if (auto gambler = std::dynamic_pointer_cast<GamblerCustomerModel>(customer))
      deal = std::make_shared<GamblerTransaction>(gambler);
    else
      CustomLog::LogError(
          Format("unexpected customer type {0}", customer ? customer->type() : CustomerType()));
  });
  return deal;
}

// ---- deals with buyers

BuyerTransaction::BuyerTransaction(std::shared_ptr<BuyerCustomerModel> customer)
    : OfferTransaction(customer, {sell_item, discount, surcharge, roll_energy, change_item, cancel}),
      _buyer(*customer) {}

void BuyerTransaction::ReducePriceInternal() {
  // Haggling rules out a swap, so the offer is dropped before Haggle changes the energy and
  // listeners may react.
  ClearCurrentItemToChange();
  Haggle(discount, _buyer.discountPriceMod());
  _customers->MakeDiscountForBuyer(*_customer);
}

void BuyerTransaction::IncreasePriceInternal() {
  ClearCurrentItemToChange();
  Haggle(surcharge, _buyer.surchargePriceMod());
  _customers->MakeSurchargeForBuyer(*_customer);
}

// Goes through the buyer's filters in order and collects matching stacks. Leaves out items like
// the current one, locked items and those above his tier. An item can match several filters, so it
// is added only if it isn't in the list yet.
std::vector<OfferTransaction::ItemPtr> BuyerTransaction::GetRelevantItemsToChange(bool ignoreEnergy) const {
  int64_t energy = _resources->GetResourceValue(ResourceType::energy);
  std::vector<ItemPtr> items;
  for (const Filters& wish : _buyer.targetFilters())
    for (const auto& stack : _inventory->GetStacksFor(inventory::InventoryFilter(wish))) {
      const InventoryItem& other = *stack->item;
      if (!AreAlike(other, *item()) && !other.isLocked() && other.tier() <= _buyer.maxTier() &&
          (ignoreEnergy || other.suggest().value() <= energy) && !std::ranges::count(items, stack->item))
        items.push_back(stack->item);
    }
  return items;
}

// Chooses the most expensive item for which the player has enough energy or, if there is none, the item that
// costs the least energy.
std::optional<BuyerTransaction::ChangeItemInformation> BuyerTransaction::ChooseDefaultItemForChange() const {
  // Follows the same rule as the locks: after a discount or surcharge there is nothing to suggest.
  if (priceState() != PriceState::default_) return {};
  std::vector<ItemPtr> items = GetRelevantItemsToChange(true);
  if (items.empty()) return {};
  auto cost = [](const ItemPtr& other) { return other->suggest().value(); };
  // Sorts by price and then by energy, both descending. Take A (price 300, energy 40), B (200, 20)
  // and C (200, 25): the order is A, C, B. With 30 energy the choice is C; with 10 none is
  // affordable, and B is taken as the one that needs the least.
  std::ranges::stable_sort(items, std::greater(),
                           [&](const ItemPtr& other) { return std::pair(other->softPrice(), cost(other)); });
  int64_t energy = _resources->GetResourceValue(ResourceType::energy);
  auto offer = std::ranges::find_if(items, [&](const ItemPtr& other) { return cost(other) <= energy; });
  return OfferOf(offer != items.end() ? *offer : *std::ranges::min_element(items, {}, cost));
}

BuyerTransaction::ChangeItemInformation BuyerTransaction::OfferOf(ItemPtr other) const {
  auto stand = _stockService->GetBestStockWithItem(other->ident(), other->rarity());
  // No stand holds the item, so mapItem stays null and the coefficient keeps its default of 1.
  if (!stand) return {std::move(other)};
  return {std::move(other), LazyInjection<shop::IMapItemManager>()->GetMapItem(stand->stockId()),
          stand->priceCoefficient()};
}

// May replace the stored offer, so a reference from an earlier call can show a different item
// afterwards. Callers who need the old offer must copy it.
const std::optional<BuyerTransaction::ChangeItemInformation>& BuyerTransaction::currentDefaultItemToChange() {
  auto isOffered = [&](const ItemPtr& other) { return other->ident() == _itemToChange->item->ident(); };
  if (!_itemToChange || std::ranges::none_of(GetRelevantItemsToChange(), isOffered))
    _itemToChange = ChooseDefaultItemForChange();
  return _itemToChange;
}

void BuyerTransaction::SetDefaultItemToChange(ItemPtr other) {
  _itemToChange = OfferOf(std::move(other));
  // A coefficient of 0 keeps the UI from marking the stand as expensive. The price is not
  // affected, since ChangeItemInternal reads the factor from the stand itself.
  _itemToChange->priceCoefficient = 0;
  stateUpdated.Raise();
}

OfferTransaction::Energy BuyerTransaction::GetChangeItemEnergyPrice(bool enhanced) {
  // This check also renews the offer, so the cost below belongs to an item that is still
  // available.
  if (!CanChangeItem()) return {};
  InventoryItem::Haggle cost = _itemToChange->item->GetSuggestValueFor(_buyer, enhanced);
  return {cost.energy, cost.hasServerThrow};
}

void BuyerTransaction::ChangeItemInternal() {
  // Copy the offer before energy is spent: a listener may then call currentDefaultItemToChange, which
  // replaces the offer.
  ChangeItemInformation offer = *_itemToChange;
  UpdateAvailabilityOnActionCompleted(change_item);
  // Must run before the current item is replaced. The cost is looked up through the offer, and
  // once the offered item is the current one, it would be filtered out and another offer priced
  // instead. `false` means that cancelling doesn't return this energy.
  UpdateEnergy(change_item, false);

  double standFactor = 1;
  if (offer.mapItem)
    if (const auto& modifier = offer.mapItem->wrapper->currentLvlTemplate().price_modifier)
      standFactor = *modifier;
  _currentTransactionItem = offer.item;
  _wanted = {offer.item->ident(), offer.item->rarity(), 1};
  // Replaces the old modifier instead of multiplying it, so the factor of the previous item's
  // stand is gone. A stand at 1.5 and a defence modifier of 2 give 3.
  _priceMod = standFactor * _buyer.PriceModifierFrom(CustomerModSource::extra_town_defence);
  _isVip = standFactor > 1;

  _customers->OfferAnotherItemToBuyer(*_customer, _wanted, offer.mapItem.get());
  // Choose again now that the current item has changed, so that the item just accepted isn't
  // suggested once more.
  _itemToChange = ChooseDefaultItemForChange();
}

// ---- deals with sellers

SellerTransaction::SellerTransaction(std::shared_ptr<SellerCustomerModel> customer)
    : OfferTransaction(std::move(customer), {buy_item, pay_less, pay_more, roll_energy, cancel}) {
  // Uses _customer because the parameter has already been moved from.
  _priceMod *= _customer->sellPriceMod();
}

void SellerTransaction::ReducePriceInternal() {
  Haggle(pay_less, _customer->payLessPriceMod());
  _customers->PayLessForSellerItem(*_customer);
}

void SellerTransaction::IncreasePriceInternal() {
  Haggle(pay_more, _customer->payMorePriceMod());
  _customers->PayMoreForSellerItem(*_customer);
}

std::optional<int64_t> SellerTransaction::TryGetPriceModFromTalents() const {
  double factor = _customer->PriceModifierFrom(CustomerModSource::bp_talents);
  // Divides the talents' factor out again: a price of 150 with a factor of 1.5 gives 100. A factor
  // of 0 can't be divided out and counts as no change.
  return factor == 1 || factor == 0 ? std::nullopt : std::optional(int64_t(double(price()) / factor));
}

std::optional<UnavailabilityReason> SellerTransaction::CanCommit() {
  // Coins are checked first, so a player who lacks both coins and room is told about the coins.
  if (!_prices->CanPay(Coins(price()))) return UnavailabilityReason::NotEnoughSoft;
  LazyInjection<inventory::IStashLimitService<InventoryItemTemplate>> room;
  if (!room->HasPlaceFor(item()->template_(), _wanted.count)) return UnavailabilityReason::InventoryIsFull;
  return {};
}

void SellerTransaction::CommitInternal() {
  // Computed once, so that the payment and both animations use the same amount.
  int64_t due = price();
  LockAll();
  UpdateEnergy(buy_item, false);
  _prices->Pay(Coins(due));
  _resources->ChangeResourceAnimation(ResourceType::soft, -due, counterPosition());
  ShowPayment(-due);
  _customers->ExecuteBuyItemFromCustomer(*_customer);
  _inventory->AddItemToInventory(item()->template_(), _wanted.count, inventory::ItemSource::Bought,
                                 item()->rarity(), item()->enchant());
}

// ---- deals with gamblers

GamblerTransaction::GamblerTransaction(std::shared_ptr<GamblerCustomerModel> customer)
    : OfferTransaction(std::move(customer), {sell_item, cancel}) {}

// Returns false so that CanChangeItem can pass the result on. The gambler's list of actions has no
// haggling or swapping, so a call that gets here has skipped the check for availability.
bool GamblerTransaction::Unexpected() {
  CustomLog::LogError("error:: unexpected action");
  return false;
}

}  // namespace customers
