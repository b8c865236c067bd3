/*
 * Looks up how many visitors the counter can serve at a time, and resets the count of taken places
 * after each sync.
 */
#include "game/customers/deals/CustomerCounterLimitService.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/logging/CustomLog.h"

namespace customers {

CustomerCounterLimitService::CustomerCounterLimitService(shop::IMapItemManager& mapItemManager,
                                                         IRKCommandDispatcher& dispatcher)
    : _mapItemManager(mapItemManager) {
  dispatcher.onSyncReady.Add(this, &CustomerCounterLimitService::OnReconnect);
}

// Read anew from the template of the counter's current level on each call, so a change of level
// counts at once. Without a counter or a limit it logs an error and returns 0, which leaves no
// free place.
int32_t CustomerCounterLimitService::limit() const {
  shop::MapItemOnGridPtr counter = _mapItemManager.GetCounter();
  auto limit = counter ? counter->wrapper->currentLvlTemplate().interacting_visitors_limit : std::nullopt;
  if (!limit) CustomLog::LogError(counter ? "interacting_visitors_limit not set" : "can not find counter");
  return limit.value_or(0);
}

}  // namespace customers
