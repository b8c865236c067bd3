/*
 * Registers the commands for offers, payments and subscriptions, and gives the layout's meta of
 * received offers its concrete type. The sync and activate commands both carry whole offers, so
 * both run ParseMeta on them. Problems found there are logged, and the offer stays in the command.
 */
#include "core/commands/payloads/store/OfferPayloads.h"

#include "core/commands/CommandList.h"
#include "libs/logging/CustomLog.h"

namespace payloads {
namespace {

void ParseMeta(RKOfferItem& offer) {
  // The type that selects the meta record is part of the layout, so without a layout there is
  // nothing to choose by.
  if (!offer.client.layout) return CustomLog::LogError("empty client.layout in offer:: " + offer.ident);
  AnyRecord& meta = offer.client.layout->meta;
  switch (offer.client.layout->type) {
    case OfferType::base_pack:
    case OfferType::subscribtion_pack:
      return meta.ReadAs<BasePackMetaType>();
    case OfferType::special:
    case OfferType::lootBox_pack:
      return meta.ReadAs<SpecialOfferMetaType>();
    case OfferType::doublePack:
      return meta.ReadAs<SpecialOfferMetaTypeBase>();
    case OfferType::guild_pack:
      return meta.ReadAs<GuildPackMetaType>();
    case OfferType::service:
    case OfferType::bp_premium:
      // These types have no meta record, so meta is left as it was received and nothing is logged.
      return;
    default:
      CustomLog::LogError("unexpected meta type in:: " + offer.ident);
  }
}

void ParseFrom(RKSyncOffersCommand& command) {
  for (auto& [ident, offer] : command.data) ParseMeta(offer);
}

void ParseFrom(RKActivateOfferCommand& command) { ParseMeta(command.data); }

}  // namespace

void RegisterOfferPayloads(CommandList& list) {
  // ParseFrom is overloaded, and the command type given here selects the matching overload.
  list.Add<RKSyncOffersCommand>(ParseFrom);
  list.Add<RKActivateOfferCommand>(ParseFrom);
  list.Add<RKDespawnOfferCommand>();
  list.Add<RKOffersIds>();
  list.Add<RKRequestOfferCommand>();
  list.Add<RKCheckPaymentsCommand>();
  list.Add<RKBuyConfirmOfferCommand>();
  list.Add<RKApplyPaymentCommand>();
  list.Add<RKUpdateLocalUserCurrencyCommand>();
  list.Add<RKSyncSubscriptionsCommand>();
  list.Add<RKCheckSubscriptionCommand>();

  list.AddForDevelopers<RKDevSpawnOfferCommand>();
  list.AddForDevelopers<RKEmulateGrifterCommand>();
  list.AddForDevelopers<RK_Dev_DeactivateSubscription>();
  list.AddForDevelopers<RK_Dev_ActivateSubscription>();
}

}  // namespace payloads
