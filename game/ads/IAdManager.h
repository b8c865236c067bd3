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

// Whether a video of one kind can be shown, and what it gives.
struct AdPlacementInfo {
  bool canShow = false;
  // ---- set only if `canShow`
  int32_t value = 0;                                 // the size of the reward
  const payloads::RKAdSettings* settings = nullptr;  // valid until the server changes the settings
  // ---- set only if not `canShow`
  int32_t charge_limits = 0;  // how many videos the player may watch in all; 0: no limit
};

// Videos that the player watches for a reward, which the server confirms.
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
  // Call this when the player's account has changed.
  virtual void UpdateKinswayData() = 0;

  // ---- store offers that are paid for by watching a video
  virtual std::vector<Offer> GetAdOffers() const = 0;
  virtual Offer GetAdOffer(std::string_view ident) const = 0;  // null when there is none
  virtual bool CanShowAdOffer() const = 0;
  // Called by the store when it has given the offer's reward.
  virtual void HandleShowAdSucceed(std::string_view ident) = 0;
};

}  // namespace ads
