/*
 * Declares the manager that pairs each feature's last known status with the result object that
 * updates it.
 */
#pragma once

#include <memory>
#include <vector>

#include "game/player/IFeatureManager.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace data {
class IFeatureUnlockLibrary;
}

namespace player {

class IRequirementService;
class RequirementCollectionResult;

class FeatureManager final : public IFeatureManager, public Tracked {
 public:
  FeatureManager(IFeatureUnlockLibrary& library, IRequirementService& requirements,
                 IRKCommandDispatcher& dispatcher);

  const OrderedMap<FeatureType, Feature>& GetFeatures() const override { return _features; }
  bool IsFeatureUnlocked(FeatureType type) const override;
  bool IsFeatureUnlockedForceImmediateCheck(FeatureType type) const override;

 private:
  void CheckAll();
  void OnUpdatedResult(RequirementCollectionResult& result);

  IRequirementService& _requirements;
  // A feature points to its library entry, so the entries must outlive the manager.
  OrderedMap<FeatureType, Feature> _features;
  // Holding these pointers keeps the results updating; releasing one would freeze the status of
  // its feature.
  OrderedMap<FeatureType, std::shared_ptr<RequirementCollectionResult>> _results;
};

}  // namespace player
