/*
 * Checks and takes payments from the player's resources, reagents and goods. AddToBill turns a
 * price into lines, and Left subtracts the lines already written from what the player owns, so the
 * prices of one payment compete for the same stock. Nothing changes until the bill is complete;
 * then Settle goes through its lines. TryPay returns a refund that undoes the payment, Pay only
 * tells whether it worked, and CanPay writes a bill and throws it away.
 */
#include "game/economy/prices/PriceService.h"

#include <algorithm>

#include "core/utils/StringExtensions.h"
#include "game/data/FilterValues.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/player/resources/IResourceService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace economy {

using enum RewardType;
using inventory::ItemSource;

namespace {

// The name of the item with which the price is paid. For goods this is the value of the filter "ident".
std::string NameOfThing(const PriceContainer& price) {
  if (price.type != inv_item) return price.item;
  return price.filters ? FirstOf(*price.filters, "ident") : "";
}

// Returns false so that callers can pass it on directly: it means "can't pay" in the bill
// functions and a count of 0 in CountByPlayer.
bool RefuseType(RewardType type) {
  CustomLog::LogError(Format("Unsupported price type {0}", type));
  return false;
}

// Returns true if there are goods among the prices, which means refused: the opposite sense of
// RefuseType.
bool RefuseGoods(IPriceService::Prices prices) {
  if (std::ranges::count(prices, inv_item, &PriceContainer::type) == 0) return false;
  CustomLog::LogError(
      "not implemented for this case, please use InventoryItemsPriceServiceExtension instead");
  return true;
}

}  // namespace

PriceService::PriceService(player::IResourceService& resources, IRKCommandDispatcher& dispatcher,
                           LazyInjection<inventory::IInventoryManager> inventory,
                           LazyInjection<inventory::IReagentManager> reagents,
                           LazyInjection<inventory::IMiscItemsManager> miscItems)
    : _resources(resources),
      _inventory(std::move(inventory)),
      _reagents(std::move(reagents)),
      _miscItems(std::move(miscItems)),
      _permissions(dispatcher) {}

IPriceService::Refund PriceService::TryPay(Prices prices, const OnError& onError, const Context& context) {
  // Goods may need the user's permission, which can't be asked for without a context.
  if (!context && RefuseGoods(prices)) return {};
  Bill bill;
  // Up to here nothing has been taken, so a failure needs no undoing.
  if (const PriceContainer* unpayable = WriteBill(prices, context, bill)) {
    onError("Not enough " + NameOfThing(*unpayable));
    return {};
  }
  if (!Settle(bill)) return {};
  // The refund owns a copy of the bill, so it returns the stacks and amounts that were chosen,
  // whatever happens to `prices`. It is set even when the bill is empty, so callers can tell a
  // payment of nothing from a failed one.
  return {this, [this, bill] {
            for (const Line& line : bill) GiveBack(line);
          }};
}

bool PriceService::CanPay(Prices prices) const {
  Bill bill;
  // Without a context the user isn't asked, so this tells whether the goods would suffice if the
  // user agreed to use them.
  return !WriteBill(prices, nullptr, bill);
}

bool PriceService::Pay(Prices prices) {
  if (RefuseGoods(prices)) return false;
  Bill bill;
  for (const PriceContainer& price : prices) {
    // Skipped before the type is checked, so a free price of another type doesn't make the payment
    // fail.
    if (price.IsFree()) continue;
    // Returns while the bill is still being written, so the prices before this one haven't been
    // taken either.
    if (price.type != resource && price.type != reagent) return RefuseType(price.type);
    if (!AddToBill(price, nullptr, bill)) return false;
  }
  return Settle(bill);
}

int64_t PriceService::CountByPlayer(const PriceContainer& price) const {
  if (price.type == inv_item) {
    int64_t count = 0;
    for (const Stack& stack : GoodsThatPay(price)) count += stack->count;
    return count;
  }
  if (price.type != resource && price.type != reagent) return RefuseType(price.type);
  std::optional<Share> share = ShareOf(price);
  return share ? Owned(*share) : 0;
}

// ---- the player's resources and items

std::optional<PriceService::Share> PriceService::ShareOf(const PriceContainer& price) {
  // Each kind of share fills only its own fields and leaves the others at their defaults. Left
  // relies on this when it compares shares with ==.
  if (price.type != resource) return Share{.type = price.type, .ident = price.item};
  ResourceType type;
  // A name that parses must also be in the enum's table. Otherwise there is no share, and the
  // price counts as one that can't be paid.
  if (!tryParseEnum(price.item, &type) || !EnumTableFor<ResourceType>().Find(int64_t(type)))
    return std::nullopt;
  return Share{.resource = type};
}

// The goods that the price accepts, sorted by rarity, the lowest first.
std::vector<PriceService::Stack> PriceService::GoodsThatPay(const PriceContainer& price) const {
  if (!_inventory) return {};
  Rarity minRarity = price.ExtractMinRarity();
  std::vector<Stack> stacks = _inventory->GetStacksFor(
      NameOfThing(price),
      [&](const inventory::InventoryStack& stack) { return stack.item->rarity() >= minRarity; });
  // Bills are filled in this order, so the least rare goods are spent first. The sort is stable,
  // so stacks of equal rarity stay in the inventory's order.
  std::ranges::stable_sort(stacks, {}, [](const Stack& stack) { return stack->item->rarity(); });
  return stacks;
}

int64_t PriceService::Owned(const Share& share) const {
  if (share.type == resource) return _resources.GetResourceValue(share.resource);
  // A missing manager counts as owning nothing. No line can then be written for it, which is why
  // Take and GiveBack use the managers without a check.
  if (share.type == reagent) return _reagents ? _reagents->GetCount(share.ident) : 0;
  if (share.type == inv_misc) return _miscItems ? _miscItems->GetCount(share.ident) : 0;
  return share.goods->count;
}

int64_t PriceService::Left(const Share& share, const Bill& bill) const {
  // If the player owns 100 and the bill already takes 70 of them, 30 are left, so a second price
  // of 40 can't be paid.
  int64_t left = Owned(share);
  for (const Line& line : bill)
    if (line.share == share) left -= line.count;
  return left;
}

// ---- the list of what is to be paid

const PriceContainer* PriceService::WriteBill(Prices prices, const Context& context, Bill& bill) const {
  // Stops at the first failure and leaves the earlier lines in the bill, so a bill that failed
  // must not be settled. The result points into `prices`.
  for (const PriceContainer& price : prices)
    if (!AddToBill(price, context, bill)) return &price;
  return nullptr;
}

bool PriceService::AddToBill(const PriceContainer& price, const Context& context, Bill& bill) const {
  // An ad takes nothing that the player owns, so it gets no line.
  if (price.type == advertisement) return true;
  if (price.type != resource && price.type != inv_item && price.type != reagent && price.type != inv_misc)
    return RefuseType(price.type);
  // A line with a negative count would add to the player's stock when taken.
  if (price.count <= 0) return true;
  if (price.type == inv_item) return AddGoodsToBill(price, context, bill);

  std::optional<Share> share = ShareOf(price);
  if (!share || Left(*share, bill) < price.count) return false;
  bill.push_back({*share, price.count});
  return true;
}

bool PriceService::AddGoodsToBill(const PriceContainer& price, const Context& context, Bill& bill) const {
  Bill candidates;
  int64_t available = 0, missing = price.count;
  for (const Stack& stack : GoodsThatPay(price)) {
    Share share{.type = inv_item, .goods = stack};
    // Stacks that earlier prices have used up are left out; of the others, only the rest can be
    // used.
    if (int64_t left = Left(share, bill); left > 0) available += candidates.emplace_back(share, left).count;
  }
  // Comes before the loop, so the user isn't asked about items when the price can't be met anyway.
  if (available < price.count) return false;

  Rarity minRarity = price.ExtractMinRarity();
  for (const auto& [share, count] : candidates) {
    // Further stacks aren't needed, so the user isn't asked about them.
    if (missing == 0) break;
    switch (context ? _permissions.AskUserUseItemPermissionIfNeed(share.goods->item, minRarity, context)
                    : FlowIndicator::Continue) {
      case FlowIndicator::Interrupt:
        return false;
      case FlowIndicator::RemoveFromPossibleItemsAndContinue:
        // `available` includes what is already on the bill, so it is compared with the whole
        // price. For a price of 5 and stacks of 2, 3 and 4, refusing the first leaves 7, and the
        // bill gets 3 and 2. Refusing the third as well leaves 3, which fails. The break leaves
        // only the switch.
        if ((available -= count) >= price.count) break;
        context->error = "cancelled by user";
        return false;
      case FlowIndicator::Continue:
        missing -= bill.emplace_back(share, std::min(count, missing)).count;
    }
  }
  // Nothing is missing here, because after each refusal the remaining candidates still covered the
  // price.
  return true;
}

// ---- paying

// Takes everything on the bill. Each call of Take notifies listeners, which may spend what a later line
// needs. If that happens, gives everything back and returns false.
bool PriceService::Settle(const Bill& bill) {
  for (auto line = bill.begin(); line != bill.end(); ++line) {
    // Checked right before each line is taken, as earlier lines may have changed the stock. On
    // failure, the lines before this one are given back, the latest first.
    if (Owned(line->share) < line->count) {
      while (line != bill.begin()) GiveBack(*--line);
      return false;
    }
    Take(*line);
  }
  return true;
}

void PriceService::Take(const Line& line) {
  const auto& [share, count] = line;
  if (share.type == resource) {
    _resources.RemoveResource(share.resource, count);
  } else if (share.type == reagent) {
    _reagents->RemoveReagent(_reagents->GetStackFor(share.ident)->item->template_(), int32_t(count));
  } else if (share.type == inv_item) {
    // The stack was chosen by the bill, so its rarity, enchant and socket are passed on too: one
    // name can match stacks of several rarities.
    const inventory::InventoryItem& item = *share.goods->item;
    _inventory->RemoveItemFromInventory(item.template_(), int32_t(count), ItemSource::Bought, item.rarity(),
                                        item.enchant(), item.socket());
  }
}

// Mirrors Take, and must be changed together with it: both a refund and a failed Settle rely on
// it. The line's shared pointer keeps the stack's item readable after the goods have left the
// inventory.
void PriceService::GiveBack(const Line& line) {
  const auto& [share, count] = line;
  if (share.type == resource) {
    _resources.GiveBack(share.resource, count);
  } else if (share.type == reagent) {
    _reagents->AddReagent(share.ident, int32_t(count), false);
  } else if (share.type == inv_item) {
    const inventory::InventoryItem& item = *share.goods->item;
    _inventory->AddItemToInventory(item.template_(), int32_t(count), ItemSource::Bought, item.rarity(),
                                   item.enchant(), item.socket(), false);
  }
}

}  // namespace economy
