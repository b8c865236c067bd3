/*
 * Declares the manager that answers whether a subscription is active and keeps its timer. State
 * arrives in bulk through the handler bound in BindHandlers, or for one type through Activate and
 * Deactivate, and it all lives in one map.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/time/Timer.h"
#include "core/container/LazyInjection.h"
#include "game/payments/ISubscriptionManager.h"
#include "libs/base/OrderedMap.h"

namespace commands {
class IRKCommandServer;
class ISchedulerService;
}  // namespace commands
namespace offers {
class IOffersShowCaseManager;
}
namespace payloads {
struct RKSyncSubscriptionsCommand;
}

namespace payments {

class IPaymentManager;

class SubscriptionManager final : public ISubscriptionManager, public BaseRKCommandSubscriber {
 public:
  SubscriptionManager(ISchedulerService& scheduler, IRKCommandServer& server,
                      IRKCommandDispatcher& dispatcher);
  static void BindHandlers(Handlers& on);
  // Drops the entries without raising subscriptionUpdated; until the next Sync or Activate,
  // IsActive finds no entry for any type.
  void OnReConnect() override { _subscriptions.Clear(); }

  bool IsActive(SubscriptionType type) const override { return GetSubscription(type).active; }
  SubscriptionInfo GetSubscription(SubscriptionType type) const override;
  void Activate(SubscriptionType subscription, double duration) override;
  void Deactivate(SubscriptionType subscription) override;
  void TryShowAdPremiumNotification() override;

 private:
  void Sync(const RKSyncSubscriptionsCommand& command);
  // Ends the subscription's timer, and marks it as inactive.
  void Stop(SubscriptionType type);
  // Builds the action for a timer's end, which calls Deactivate for `type`.
  Timer::Action Ending(SubscriptionType type);
  void OnSubscriptionChanged(SubscriptionType type);

  ISchedulerService& _schedulerService;
  IRKCommandServer& _commandServer;
  IRKCommandDispatcher& _dispatcher;
  LazyInjection<IPaymentManager> _paymentManager;
  LazyInjection<offers::IOffersShowCaseManager> _showCase;
  // A subscription that has ended keeps an inactive entry here, which lets Deactivate tell it from
  // an unknown type.
  OrderedMap<SubscriptionType, SubscriptionInfo> _subscriptions;
};

}  // namespace payments
