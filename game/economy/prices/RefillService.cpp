/*
 * Fills a limited resource up to its limit, for guild coins or hard currency. Both ways check
 * first, work out the price of the missing amount and meet in Refill. Refill takes the payment and
 * adds the resource at once, then sends the command through PendingPurchases. If the server
 * refuses, the payment is refunded and the added amount taken away again.
 */
#include "game/economy/prices/RefillService.h"

#include "core/commands/payloads/EconomyPayloads.h"
#include "game/economy/prices/IPriceService.h"
#include "game/economy/prices/IResourceExchangeManager.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace economy {

namespace {

// Returned as the price when a resource has no limit, so that it can't be mistaken for a cheap or
// free refill.
constexpr int32_t Unaffordable = INT32_MAX;

const char* TextOf(RefillErrorReason reason) {
  switch (reason) {
    case RefillErrorReason::NotEnoughResources:
      return "not enough hard currency to refill";
    case RefillErrorReason::NotEnoughCapacity:
      return "not enough capacity to refill";
    case RefillErrorReason::Internal:
      return "internal error";
    default:
      return "unexpected error";
  }
}

RKRefillResourcesCommand RefillCommand(ResourceType type, DealType dealType, const PriceContainer& price) {
  RKRefillResourcesCommand command{.resource = NameOf(type), .deal_type = dealType};
  command.AddPrice(price);
  return command;
}

}  // namespace

std::optional<int64_t> RefillService::RoomFor(ResourceType type) const {
  if (_limits.isResourceLimited(type)) return _limits.GetMaxValueToReachLimit(type);
  CustomLog::LogError(Format("resource not limited {0}, can not refill", type));
  return std::nullopt;
}

// ---- refills for guild coins

int32_t RefillService::RefillGuildCoinPrice(ResourceType type) const {
  std::optional<int64_t> room = RoomFor(type);
  // A full resource has room 0 but may still have a price, because the exchange applies a minimum.
  // With a minimum of 5 the result is 5, not 0.
  return room ? _exchange.CalculateResourceGuildCoinPrice(type, *room) : Unaffordable;
}

bool RefillService::CanRefillByGuildCoin(ResourceType type) const {
  int32_t price = RefillGuildCoinPrice(type);
  // A price of 0 means that the resource isn't sold. The limit is checked separately, since the
  // minimum price can be above 0 even for a full resource.
  return price > 0 && price != Unaffordable && !_limits.IsResourceLimitReached(type) &&
         _resources.GetResourceValue(ResourceType::guildcoin) >= price;
}

void RefillService::RefillByGuildCoin(ResourceType type) {
  if (!CanRefillByGuildCoin(type)) return CustomLog::LogError("Can't refill resource by guild coins");
  auto price = PriceContainer::FromResource(RefillGuildCoinPrice(type), ResourceType::guildcoin);
  Refill(type, DealType::deal_guildcoin, price);
}

void RefillService::Refill(ResourceType type, DealType dealType, const PriceContainer& price) {
  // The key has no currency in it, so a refill for guild coins also blocks one for hard currency
  // until it ends.
  const std::string key = "refill/" + NameOf(type);
  // Fixed before paying, so that a rollback takes away the amount that was added, even if the room
  // has changed since.
  const int64_t amount = _limits.GetMaxValueToReachLimit(type);
  // Must come before the payment: a full resource or a second click then costs nothing.
  if (amount <= 0 || _purchases.isUnderWay(key)) return;
  auto refund = _prices.TryPay(price, [](const std::string& error) { CustomLog::LogError(error); });
  if (!refund) return;
  _resources.AddResource(type, amount);
  auto takeAway = [this, type, amount](const auto&) { _resources.RemoveResourceLimited(type, amount); };
  // On refusal, PendingPurchases gives the price back first and then calls takeAway.
  _purchases.Send(key, refund, RefillCommand(type, dealType, price), {.onRollback = {this, takeAway}});
}

// ---- refills for hard currency

int32_t RefillService::RefillHardPrice(ResourceType type) const {
  std::optional<int64_t> room = RoomFor(type);
  return room ? _exchange.CalculateResourceHardPrice(type, *room) : Unaffordable;
}

RefillErrorReason RefillService::WhyNotByHard(ResourceType type, std::optional<int64_t> target) const {
  using enum RefillErrorReason;
  bool isLimited = _limits.isResourceLimited(type);
  // Without a target the limit is the goal, so a resource that has neither can't be refilled.
  if (!target && !isLimited) return Internal;
  int64_t limit = _limits.GetResourceLimit(type), wanted = target.value_or(limit);
  // A target of 150 with a limit of 100 fails here, whatever the player can pay.
  if (isLimited && limit < wanted) return NotEnoughCapacity;

  int64_t missing = SubtractSaturating(wanted, _resources.GetResourceValue(type));
  // With 130 owned and 100 wanted, nothing is missing, which counts as no obstacle. RefillByHard
  // then goes on to Refill, which stops if there is no room.
  if (missing <= 0) return None;
  // The exchange gives 0 for a resource that isn't sold, which would pass as affordable below.
  if (!_exchange.IsSold(type)) return Internal;
  int32_t price = _exchange.CalculateResourceHardPrice(type, missing);
  return _prices.CanPay(PriceContainer::FromResource(price, ResourceType::hard)) ? None : NotEnoughResources;
}

bool RefillService::CanRefillByHard(ResourceType type, std::optional<int64_t> target,
                                    RefillErrorReason& reason) const {
  reason = WhyNotByHard(type, target);
  return reason == RefillErrorReason::None;
}

void RefillService::RefillByHard(ResourceType type) {
  if (RefillErrorReason reason = WhyNotByHard(type, std::nullopt); reason != RefillErrorReason::None)
    return CustomLog::LogError(TextOf(reason));
  auto price = PriceContainer::FromResource(RefillHardPrice(type), ResourceType::hard);
  Refill(type, DealType::deal_hard, price);
}

}  // namespace economy
