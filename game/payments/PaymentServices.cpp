/*
 * Binds the payment, subscription, store and offer showcase interfaces to their classes in the
 * container, and puts those that take commands on the subscriber list. Neither function builds an
 * object itself; they only pass types on. Three pairs of interface and class appear in both
 * functions, so replacing one of these classes means changing both places.
 */
#include "game/payments/PaymentServices.h"

#include "core/application/IApplicationHoldService.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/SubscriberList.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/login/IKinswayConnect.h"
#include "core/settings/ISettings.h"
#include "core/storage/IWritableStorage.h"
#include "external/PurchaseAnalyticsHelper.h"
#include "game/ads/IAdManager.h"
#include "game/data/offers/IOffersShowCaseLayoutDict.h"
#include "game/offers/OffersShowCaseLayoutManager.h"
#include "game/offers/OffersShowCaseManager.h"
#include "game/payments/KinswayPaymentProvider.h"
#include "game/payments/PaymentManager.h"
#include "game/payments/StoreManager.h"
#include "game/payments/SubscriptionManager.h"
#include "game/rewards/IBattlePassManager.h"

namespace payments {

using namespace offers;

void PaymentServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IPlatformPaymentProvider, KinswayPaymentProvider>();
  ioc.Register<IPaymentManager, PaymentManager>();
  ioc.Register<ISubscriptionManager, SubscriptionManager>();
  ioc.Register<IStoreManager, StoreManager>();
  ioc.Register<external::IPurchaseAnalyticsHelper, external::PurchaseAnalyticsHelper>();
  ioc.Register<IOffersShowCaseLayoutManager, OffersShowCaseLayoutManager>();
  ioc.Register<IOffersShowCaseManager, OffersShowCaseManager>();
}

// KinswayPaymentProvider, StoreManager and PurchaseAnalyticsHelper are registered above but not
// listed here. OffersShowCaseManager is the one entry given with OnDemand instead of AtStart.
void RegisterPaymentSubscribers(commands::SubscriberList& list) {
  list.AtStart<IPaymentManager, PaymentManager>();
  list.AtStart<ISubscriptionManager, SubscriptionManager>();
  list.AtStart<IOffersShowCaseLayoutManager, OffersShowCaseLayoutManager>();
  list.OnDemand<OffersShowCaseManager>();
}

}  // namespace payments
