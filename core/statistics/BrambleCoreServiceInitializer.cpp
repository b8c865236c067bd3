/*
 * Registers the statistics, error log and Firebase services, and then lets RovlogHelper listen to
 * errors, once the log service it may need can be found in the container.
 */
#include "core/statistics/BrambleCoreServiceInitializer.h"

#include "core/logging/BrambleRovlogsService.h"
#include "core/logging/RovlogHelper.h"
#include "core/statistics/BrambleStatService.h"
#include "core/statistics/FirebaseAnalyticsService.h"

namespace core {

void BrambleCoreServiceInitializer::RegisterServices(IIoC& ioc) {
  ioc.Register<IBrambleStatService, BrambleStatService>();
  ioc.Register<IBrambleRovlogsService, BrambleRovlogsService>();
  ioc.Register<FirebaseAnalyticsService, FirebaseAnalyticsService>();
  RovlogHelper::ListenToErrors();
}

}  // namespace core
