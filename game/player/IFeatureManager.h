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

// Tells which parts of the game (features) are unlocked for the player. Their requirements are checked
// once a second.
class IFeatureManager {
 public:
  virtual ~IFeatureManager() = default;
  TavrekEventWrapper<const Feature&> onFeatureStatusChanged;

  virtual const OrderedMap<FeatureType, Feature>& GetFeatures() const = 0;
  // Null if the game's data doesn't contain the feature.
  const Feature* GetFeature(FeatureType type) const { return GetFeatures().Find(type); }
  virtual bool IsFeatureUnlocked(FeatureType type) const = 0;
  // A feature that the game's data doesn't contain is neither locked nor unlocked.
  bool IsFeatureLocked(FeatureType type) const {
    const Feature* feature = GetFeature(type);
    return feature && !feature->status;
  }
  // Checks the feature's requirements now, without changing its `status`.
  virtual bool IsFeatureUnlockedForceImmediateCheck(FeatureType type) const = 0;
};

}  // namespace player
