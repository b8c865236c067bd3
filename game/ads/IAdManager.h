#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/data/AdActionType.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace payloads {
struct RKAdSettings;
struct RKOfferItem;
}  // namespace payloads

namespace ads {

class AdAction;

// Whether a video for one AdActionType can be shown, and how large the reward is.
struct AdPlacementInfo {
  bool canShow = false;
  // ---- set only if `canShow` is true
  // The size of the reward; for a shorter wait, in percent of the time left.
  int32_t value = 0;
  const payloads::RKAdSettings* settings = nullptr;  // valid until the server changes the settings
  // ---- set only if `canShow` is false
  int32_t charge_limits = 0;  // how many videos the server allows; 0: no limit
};

// Lets the player watch videos for rewards.
class IAdManager {
 public:
  using Offer = std::shared_ptr<payloads::RKOfferItem>;
  virtual ~IAdManager() = default;

  Event<> onRewardedVideoStatusChanged;
  Event<const Offer&> onShowAdSucceed;

  virtual bool IsAdAvailable(data::AdActionType type) const = 0;
  virtual AdPlacementInfo GetPlacementInfo(data::AdActionType type) const = 0;
  virtual std::optional<std::string> GetPlacementNameForAction(const AdAction& action) const = 0;
  // The outcome comes through the action's callback.
  virtual void ShowAdForAction(std::shared_ptr<AdAction> action) = 0;
  // Reads the ids of the player's account for the video SDK. Call this after each login or change of account.
  virtual void UpdateKinswayData() = 0;

  // ---- store offers that are paid for by watching a video
  virtual std::vector<Offer> GetAdOffers() const = 0;
  virtual Offer GetAdOffer(std::string_view ident) const = 0;  // null if no offer has this `ident`
  virtual bool CanShowAdOffer() const = 0;
  // The store calls this when it has given the reward to the player.
  virtual void HandleShowAdSucceed(std::string_view ident) = 0;
};

}  // namespace ads
