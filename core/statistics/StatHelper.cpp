/*
 * Gives the flows their event wrappers, by way of the statistics service if there is one.
 */
#include "core/statistics/StatHelper.h"

#include "core/container/LazyInjection.h"
#include "core/statistics/IBrambleStatService.h"

namespace core {

BrambleStatEventWrapper StatHelper::CreateStandardEvent(TavrekStatEvent type) {
  Ref<IBrambleStatService> service = ResettableSingleton<LazyInjection<IBrambleStatService>>().instance();
  // Without the service, the caller still gets a wrapper, so it can chain its calls without a
  // check for null.
  return service ? service->CreateEvent(type) : BrambleStatEventWrapper(type, nullptr);
}

BrambleStatEventWrapper BaseStatFlow::CreateEventWrapper() const {
  return StatHelper::CreateStandardEvent(statType());
}

}  // namespace core
