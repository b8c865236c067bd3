#include "core/commands/payloads/store/OfferPayloads.h"
#include "core/commands/session/IGlobalParametersService.h"
#include "core/commands/session/SessionCommands.h"
#include "core/commands/time/Timer.h"
#include "demo/saving/PlayerStateReport.h"
#include "game/payments/ISubscriptionManager.h"

namespace saving {

void ReportPayments(PlayerStateReport& report) {
  // The number of payments tells the fake servers which rewards the player already has.
  auto& counts = report.Get<IGlobalParametersService>();
  report.Add(RKGlobalParametersSyncCommand{.runner_bosses_killed = counts.RunnerBossesKilled(),
                                           .payment_count = counts.PaymentCount()});

  RKSyncSubscriptionsCommand sync;
  constexpr SubscriptionType type = SubscriptionType::ads_premium;
  if (auto timer = report.Get<payments::ISubscriptionManager>().GetSubscription(type).timer)
    sync.data.Set(type, {type, "active", timer->ExpiredTime, 0});  // only the subscription's end matters
  report.Add(sync);
}

}  // namespace saving
