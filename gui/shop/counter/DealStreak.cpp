/*
 * Counts the deals of one streak and hands the totals to the rating service when the camera's
 * event fires.
 */
#include "gui/shop/counter/DealStreak.h"

#include "game/player/rating/IRateService.h"
#include "game/scene/camera/CameraManager.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {

void DealStreak::Count(CustomerType customer) {
  ++_current.all;
  _current.withGamblers += customer == CustomerType::gambler;
}

void DealStreak::End() {
  // The totals move to _last, so deals counted before the event don't mix with them.
  _last = std::exchange(_current, {});
  CustomLog::Log("[Rate] subscribe on onCameraFromBubbleEnd");
  if (auto camera = scene::CameraManager::instance())
    camera->onCameraFromBubbleEnd.Add(this, &DealStreak::TryShowRateUs);
}

void DealStreak::TryShowRateUs() {
  CustomLog::Log("[Rate] TryShowRateUs");
  // Each End() leads to one attempt at most.
  scene::CameraManager::instance()->onCameraFromBubbleEnd.Remove(this, &DealStreak::TryShowRateUs);
  _rateService.TryRateAfterBuy(_last.all, _last.withGamblers);
}

}  // namespace shop_gui
