/*
 * Gives an UpgradeTimerWindow its ways to cut a wait short, by gems or by a video, and checks
 * whether a price in gems can be paid.
 */
#include "gui/shop/design/Hurrying.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "game/ads/AdAction.h"
#include "game/ads/IAdManager.h"
#include "game/economy/prices/IPriceService.h"
#include "gui/core/GUITriggers.h"
#include "gui/shop/design/ConfirmWindows.h"
#include "gui/widgets/timers/UpgradeTimerWindow.h"

namespace shop_gui {

void OfferGems(UpgradeTimerWindow& window, const std::string& timerName,
               std::span<const PriceContainer> instantPrice) {
  // If no price is paid with a resource, the window's price is left as it is.
  if (const PriceContainer* price = FirstResourcePrice(instantPrice)) window.SetHardPrice(*price);
  window.InitTimer(timerName, false);
}

void OfferVideo(UpgradeTimerWindow& window, std::shared_ptr<ads::AdAction> video,
                std::function<double()> skipTime) {
  // The empty function stands for no skip by video. Returning here also leaves both video events
  // without a listener.
  if (!video->IsAvailable()) return window.SetAdvertisementSkipFunc({}, video->adActionType());
  // The listeners hold the shared pointer, so the video's action lives at least as long as they
  // do.
  window.onAdvertisementSpeedUp.Add(&window,
                                    [video] { LazyInjection<ads::IAdManager>()->ShowAdForAction(video); });
  window.OnAdsButtonShown.Add(&window, [video] { video->SendSuggestAdEvent(); });
  window.SetAdvertisementSkipFunc(std::move(skipTime), video->adActionType());
}

bool CanPayOrWarn(const PriceContainer& price) {
  if (LazyInjection<economy::IPriceService>()->CanPay(price)) return true;
  // The warning is about gems whatever the price's currency, so this function suits only prices in
  // gems.
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      ShowWarningTrigger::Of(WarningCode::not_enough_hard));
  return false;
}

}  // namespace shop_gui
