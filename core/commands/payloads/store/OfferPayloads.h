#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/store/RKOfferItem.h"

// Offers, payments and subscriptions.
namespace payloads {

void RegisterOfferPayloads(CommandList& list);

// ---- offers

struct RKSyncOffersCommand : SyncCommand<"xclient.sync.offers", SyncOrder::General> {
  OrderedMap<std::string, RKOfferItem> data;
  FIELDS(data)
};
struct RKActivateOfferCommand : Command<"xclient.offers.activate"> {
  RKOfferItem data;
  FIELDS(data)
};
struct RKDespawnOfferCommand : Command<"xclient.offers.despawn"> {
  std::string ident;
  FIELDS(ident)
};
struct RKOffersIds : Command<"xclient.offers.ids"> {
  std::vector<std::string> data;
  FIELDS(data)
};
struct RKDevSpawnOfferCommand : Command<"xserver.dev_spawn_offer"> {
  std::string ident;
  FIELDS(ident)
};
struct RKEmulateGrifterCommand : Command<"xserver.dev_grifter_emulate"> {
  uint32_t action_id = 0, group_id = 0;
  FIELDS(action_id, group_id)
};

// ---- the steps of a purchase

struct RKRequestOfferCommand : Command<"xserver.request_offer"> {
  std::string ident;
  std::optional<std::string> option;  // the chosen half of a double offer
  FIELDS(ident, option)
};
// Sent after the player has paid in the phone's store.
struct RKCheckPaymentsCommand : Command<"xserver.check_payments"> {};
struct RKBuyConfirmOfferCommand : Command<"xclient.offers.buyed"> {
  std::string ident;
  FIELDS(ident)
};
struct RKApplyPaymentCommand : Command<"xclient.payment.applied"> {
  std::vector<Reward> data;
  FIELDS(data)
};

// The currency in which the player pays in the phone's store.
struct RKUpdateLocalUserCurrencyCommand : Command<"xserver.update_local_currency"> {
  std::string currency;
  FIELDS(currency)
};

// ---- subscriptions

struct RKSubscriptionItem {
  SubscriptionType type = SubscriptionType::ads_premium;
  std::string status;  // "active" until the subscription ends
  double started_at = 0, duration = 0;
  FIELDS(type, status, started_at, duration)
};
struct RKSyncSubscriptionsCommand : SyncCommand<"xclient.sync.subscriptions", SyncOrder::General> {
  OrderedMap<SubscriptionType, RKSubscriptionItem> data;
  FIELDS(data)
};
// Sent when a subscription's time is over, so that the server checks it.
struct RKCheckSubscriptionCommand : Command<"xserver.check_subscription"> {
  SubscriptionType check_subscription = SubscriptionType::ads_premium;
  FIELDS(check_subscription)
};
struct RK_Dev_DeactivateSubscription : Command<"xserver.dev_subscription_cancel"> {
  SubscriptionType type = SubscriptionType::ads_premium;
  FIELDS(type)
};
struct RK_Dev_ActivateSubscription : Command<"xserver.dev_subscription_activate"> {
  SubscriptionType type = SubscriptionType::ads_premium;
  int32_t time = 0;
  FIELDS(type, time)
};

}  // namespace payloads
