#include "game/ads/AdServices.h"

#include "core/commands/SubscriberList.h"
#include "game/ads/notifications/MobileNotificationsManager.h"

namespace ads {

void AdServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IMobileNotificationsManager, MobileNotificationsManager>();
}

}  // namespace ads
