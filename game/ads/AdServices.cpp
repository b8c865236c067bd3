/*
 * Binds the ad and notification interfaces to their implementations in the container, and adds the
 * ad manager to the subscriber list through AtStart.
 */
#include "game/ads/AdServices.h"

#include "core/commands/SubscriberList.h"
#include "game/ads/AdManager.h"
#include "game/ads/notifications/MobileNotificationsManager.h"

namespace ads {

void AdServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IAdManager, AdManager>();
  ioc.Register<IMobileNotificationsManager, MobileNotificationsManager>();
}

void RegisterAdSubscribers(SubscriberList& list) { list.AtStart<IAdManager, AdManager>(); }

}  // namespace ads
