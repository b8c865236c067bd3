/*
 * Tracks which subscriptions are active and runs a named timer for each active one. Sync replaces
 * the whole state with the server's, while Activate and Deactivate change one type and then
 * announce it through OnSubscriptionChanged. A timer that runs out calls Deactivate, which also
 * asks the server to check the subscription. The badge for `ads_premium` is reconsidered after
 * each of these changes and after each sync of the dispatcher.
 */
#include "game/payments/SubscriptionManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/store/OfferPayloads.h"
#include "core/commands/time/ISchedulerService.h"
#include "engine/device/Preferences.h"
#include "game/offers/IOffersShowCaseManager.h"
#include "game/payments/IPaymentManager.h"

namespace payments {

namespace {

constexpr SubscriptionType NoAds = SubscriptionType::ads_premium;

std::string TimerName(SubscriptionType type) { return "sub_" + NameOf(type); }

// Forgets that the player has seen the badge for `ads_premium`, so that it comes back with the next offer.
void ForgetThatItWasSeen() { ThePreferences().SetInt(NotificationHelper::MENU_AD_PREMIUM, 0); }

}  // namespace

SubscriptionManager::SubscriptionManager(ISchedulerService& scheduler, IRKCommandServer& server,
                                         IRKCommandDispatcher& dispatcher)
    : _schedulerService(scheduler), _commandServer(server), _dispatcher(dispatcher) {
  // Sync itself raises no subscriptionUpdated and doesn't touch the badge; this handler catches up
  // on the badge afterwards.
  dispatcher.onAfterSync.Add(this, &SubscriptionManager::TryShowAdPremiumNotification);
}

void SubscriptionManager::BindHandlers(Handlers& on) { on(&SubscriptionManager::Sync); }

SubscriptionInfo SubscriptionManager::GetSubscription(SubscriptionType type) const {
  const SubscriptionInfo* known = _subscriptions.Find(type);
  return known ? *known : SubscriptionInfo{type};
}

void SubscriptionManager::Sync(const RKSyncSubscriptionsCommand& command) {
  // Stops the old timers. Otherwise they would end subscriptions that the server has just renewed.
  for (const auto& [type, old] : std::exchange(_subscriptions, {}))
    _schedulerService.ForceKillTimer(TimerName(type));
  // The map is empty at this point, so a type that the message leaves out becomes unknown.
  // Inactive types are stored too, but without a timer.
  for (const auto& [type, item] : command.data) {
    SubscriptionInfo info{.type = type, .active = item.status == "active"};
    if (info.active)
      info.timer =
          _schedulerService.Register(TimerName(type), item.started_at + item.duration, 0, Ending(type));
    _subscriptions.Set(type, info);
  }
}

Timer::Action SubscriptionManager::Ending(SubscriptionType type) {
  return {this, [this, type](const std::string&) { Deactivate(type); }};
}

void SubscriptionManager::Stop(SubscriptionType type) {
  _schedulerService.ForceKillTimer(TimerName(type));
  _subscriptions.Set(type, {type});
}

void SubscriptionManager::Activate(SubscriptionType subscription, double duration) {
  // Time is added, not replaced: if the running timer's duration() gives 100 and 50 is passed in,
  // the new timer gets 150. This must be read before Stop, which overwrites the entry with one
  // that has no timer.
  if (std::shared_ptr<Timer> running = GetSubscription(subscription).timer) duration += running->duration();
  Stop(subscription);
  _subscriptions.Set(
      subscription,
      {subscription, _schedulerService.Register(TimerName(subscription), duration, Ending(subscription)),
       true});
  OnSubscriptionChanged(subscription);
}

void SubscriptionManager::Deactivate(SubscriptionType subscription) {
  // Tests whether the type is known, not whether it is active. After OnReConnect has emptied the
  // map, a late call from a timer ends here and sends nothing.
  if (!_subscriptions.Contains(subscription)) return;
  Stop(subscription);
  _commandServer.SendCommandToServer(RKCheckSubscriptionCommand{.check_subscription = subscription});
  OnSubscriptionChanged(subscription);
}

void SubscriptionManager::OnSubscriptionChanged(SubscriptionType type) {
  // Callers update `_subscriptions` first, because listeners and the badge check below may ask for
  // the new state.
  subscriptionUpdated.Shoot(type);
  if (type == NoAds) ForgetThatItWasSeen();
  TryShowAdPremiumNotification();
}

void SubscriptionManager::TryShowAdPremiumNotification() {
  IPaymentManager::Offers all = _paymentManager->GetOffers();
  auto offer = std::ranges::find_if(all, [](const auto& one) {
    return std::ranges::count(one->contents, NameOf(NoAds), &Reward::item) > 0;
  });
  if (offer == all.end()) return;
  // With the subscription already active there is nothing to advertise, so only the seen mark is
  // reset. Without a matching offer the method has returned above and the mark stays as it was.
  if (IsActive(NoAds)) return ForgetThatItWasSeen();
  for (const std::string& layout : _showCase->GetContainLayouts((*offer)->ident))
    _dispatcher.DispatchCommand(
        NewNotificationCommand{.pattern = NotificationHelper::GetNameForAdPremium(layout),
                               .checkFunc = GameNotificationCheckFunc::AdPremium,
                               .forceAddingToActive = true});
}

}  // namespace payments
