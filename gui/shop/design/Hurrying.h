#pragma once

#include <functional>
#include <memory>
#include <span>

#include "libs/base/Namespaces.h"

namespace ads {
class AdAction;
}
namespace data {
struct PriceContainer;
}
namespace gui {
class UpgradeTimerWindow;
}

// Common functions for finishing upgrades and expansions early.
namespace shop_gui {

// Sets the window's price in gems, and its timer.
void OfferGems(UpgradeTimerWindow& window, const std::string& timerName,
               std::span<const PriceContainer> instantPrice);
// Offers a video that shortens the wait, if a video is available.
void OfferVideo(UpgradeTimerWindow& window, std::shared_ptr<ads::AdAction> video,
                std::function<double()> skipTime);
template <class Video>
void OfferVideo(UpgradeTimerWindow& window, std::shared_ptr<Video> video) {
  OfferVideo(window, video, [video] { return video->CalculateSkipTime(); });
}
// Returns whether the player can pay. If he can't, shows a warning.
bool CanPayOrWarn(const PriceContainer& price);

}  // namespace shop_gui
