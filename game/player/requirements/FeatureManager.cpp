/*
 * Keeps the status of features in step with their requirements. The constructor creates a
 * self-updating result for each library entry of a known type; when a result changes,
 * OnUpdatedResult copies its value into the feature and tells the listeners. IsFeatureUnlocked
 * reads this stored status, while the forced variant checks afresh.
 */
#include "game/player/requirements/FeatureManager.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/data/player/IFeatureUnlockLibrary.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/requirements/RequirementCheckResult.h"

namespace player {

FeatureManager::FeatureManager(IFeatureUnlockLibrary& library, IRequirementService& requirements,
                               IRKCommandDispatcher& dispatcher)
    : _requirements(requirements) {
  for (const FeatureUnlockTemplate* entry : library.entries()) {
    if (entry->type == FeatureType::unknown) continue;
    auto result = requirements.CheckRequirementCollection(entry->reqs, true);
    result->onUpdatedResult.Add(this, &FeatureManager::OnUpdatedResult);
    _features.Set(entry->type, {.type = entry->type, .status = result->value(), .template_ = entry});
    _results.Set(entry->type, std::move(result));
  }
  dispatcher.onSyncReady.Add(this, &FeatureManager::CheckAll);
}

// Called when the server has sent the player's state: the next regular check may be a second away.
void FeatureManager::CheckAll() {
  for (const auto& [type, result] : _results) result->UpdateCheck();
}

bool FeatureManager::IsFeatureUnlocked(FeatureType type) const {
  const Feature* feature = GetFeature(type);
  return feature && feature->status;
}

bool FeatureManager::IsFeatureUnlockedForceImmediateCheck(FeatureType type) const {
  const Feature* feature = GetFeature(type);
  // This result is used once and leaves the stored status as it is, so the two answers can differ
  // until the next update.
  return feature && _requirements.CheckRequirementCollection(feature->template_->reqs, false)->value();
}

void FeatureManager::OnUpdatedResult(RequirementCollectionResult& result) {
  for (const auto& [type, known] : _results) {
    // The event passes just the result, so its feature is found by comparing addresses.
    if (known.get() != &result) continue;
    Feature& feature = _features.At(type);
    // Stored before the event, so that listeners who ask the manager get the new status.
    feature.status = result.value();
    return onFeatureStatusChanged.Shoot(feature);
  }
}

}  // namespace player
