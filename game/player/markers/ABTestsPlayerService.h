/*
 * Answers questions about A/B tests by looking for a fixed marker in a marker group, so the
 * answers follow the player's current markers.
 */
#pragma once

#include "game/player/markers/IABTestsPlayerService.h"
#include "game/player/markers/IPlayerMarkerService.h"
#include "libs/logging/CustomLog.h"

namespace player {

class ABTestsPlayerService final : public IABTestsPlayerService {
 public:
  explicit ABTestsPlayerService(IPlayerMarkerService& markers) : _markers(markers) {}

  bool IsFeatureEnabled(ABTestFeature feature) const override {
    if (feature == ABTestFeature::ForceCloseFullScreenOffer)
      return _markers.HasMarker("ui_ab", "force_close_full_screen_offer_after_purchase");
    // A feature without a marker of its own counts as disabled.
    CustomLog::LogError("Unknown AB Test");
    return false;
  }

 private:
  IPlayerMarkerService& _markers;
};

}  // namespace player
