/*
 * Reports a purchase as two events with the same dollar price, provided that events are enabled.
 * An Error from either is logged here and doesn't reach the caller.
 */
#include "external/PurchaseAnalyticsHelper.h"

#include "core/container/LazyInjection.h"
#include "external/IFirebaseBridge.h"
#include "libs/logging/CustomLog.h"

namespace external {

void PurchaseAnalyticsHelper::SendExternalPurchaseEvents(double dollars) {
  if (!_enableEvents) return;
  try {
    for (const char* name : {"in_app_purchase_v1", "in_app_purchase_v2"})
      LazyInjection<IFirebaseBridge>()->LogPurchaseEvent(name, dollars, "USD");
  } catch (const Error&) {
    CustomLog::LogError("Failed to send FB.LogPurchase event");
  }
}

}  // namespace external
