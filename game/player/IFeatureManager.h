#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "game/data/FeatureType.h"

namespace player {

struct Feature {
  data::FeatureType type = data::FeatureType::unknown;
  bool status = false;  // whether it is unlocked
};

// Knows which parts of the game are open to the player.
class IFeatureManager {
 public:
  virtual ~IFeatureManager() = default;
  virtual bool IsFeatureUnlocked(data::FeatureType type) const = 0;
  core::TavrekEventWrapper<const Feature&> onFeatureStatusChanged;
};

}  // namespace player
