#pragma once

#include "game/ads/AdAction.h"

namespace ads {

// Offers a video that shortens a waiting time by 30%, but at least by a minute.
struct GivenAds final : IAdManager {
  bool IsAdAvailable(AdActionType) const override { return settings.available; }
  AdPlacementInfo GetPlacementInfo(AdActionType) const override {
    return settings.available ? AdPlacementInfo{true, settings.rewardValue(), &settings} : AdPlacementInfo();
  }
  std::optional<std::string> GetPlacementNameForAction(const AdAction&) const override { return "rest"; }
  void ShowAdForAction(std::shared_ptr<AdAction> action) override { shown = std::move(action); }
  void UpdateKinswayData() override {}
  std::vector<Offer> GetAdOffers() const override { return {}; }
  Offer GetAdOffer(std::string_view) const override { return nullptr; }
  bool CanShowAdOffer() const override { return false; }
  void HandleShowAdSucceed(std::string_view) override {}

  RKAdSettings settings{.min_skip_value = 60, .available = true, .reward_value = 30};
  std::shared_ptr<AdAction> shown;  // the action whose video is being shown
};

}  // namespace ads
