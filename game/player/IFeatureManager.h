#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "game/data/FeatureType.h"
#include "libs/base/OrderedMap.h"

namespace data {
struct FeatureUnlockTemplate;
}

namespace player {

struct Feature {
  FeatureType type = FeatureType::unknown;
  bool status = false;  // whether the feature is unlocked
  const FeatureUnlockTemplate* template_ = nullptr;
};

// Knows which parts of the game are open to the player. When a feature's requirements are met, its status
// changes within a second. A feature that the data doesn't name stays locked.
class IFeatureManager {
 public:
  virtual ~IFeatureManager() = default;
  TavrekEventWrapper<const Feature&> onFeatureStatusChanged;

  virtual const OrderedMap<FeatureType, Feature>& GetFeatures() const = 0;
  // Null if the data doesn't name the feature.
  const Feature* GetFeature(FeatureType type) const { return GetFeatures().Find(type); }
  virtual bool IsFeatureUnlocked(FeatureType type) const = 0;
  // True when the data names the feature and it isn't open yet.
  bool IsFeatureLocked(FeatureType type) const {
    const Feature* feature = GetFeature(type);
    return feature && !feature->status;
  }
  // Checks the requirements now, without changing the status.
  virtual bool IsFeatureUnlockedForceImmediateCheck(FeatureType type) const = 0;
};

}  // namespace player
