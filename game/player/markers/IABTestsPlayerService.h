#pragma once

#include "libs/base/Enums.h"

namespace player {

ENUM(ABTestFeature, int32_t, ForceCloseFullScreenOffer = 0)

// Tells which A/B tests the player takes part in.
class IABTestsPlayerService {
 public:
  virtual ~IABTestsPlayerService() = default;
  virtual bool IsFeatureEnabled(ABTestFeature feature) const = 0;
};

}  // namespace player
