/*
 * Looks up an offer's timer in the scheduler by the name under which PaymentManager::CreateTimer
 * registers it.
 */
#include "game/payments/OffersTimersHelper.h"

#include "core/commands/time/ISchedulerService.h"
#include "core/container/LazyInjection.h"

namespace payments {

std::shared_ptr<Timer> OffersTimersHelper::GetTimer(const std::string& offerIdent) {
  return LazyInjection<ISchedulerService>()->TryGetTimer(ConstructTimerIdent(offerIdent));
}

}  // namespace payments
