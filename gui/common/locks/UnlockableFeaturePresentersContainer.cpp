/*
 * Keeps one presenter for each feature and copies the status from the feature manager into it. A
 * binding command, a status change and a finished sync all go through Refreshed, which creates the
 * presenter if necessary and raises its event only if the status differs.
 */
#include "gui/common/locks/UnlockableFeaturePresentersContainer.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "game/player/IFeatureManager.h"

namespace gui {

void UnlockableFeaturePresentersContainer::UnlockableFeaturePresenter::SetStatus(bool status) {
  // Without this comparison, each refresh after a sync would notify all bound objects again.
  if (std::exchange(_status, status) != status) onStatusChanged.Raise(status);
}

UnlockableFeaturePresentersContainer::UnlockableFeaturePresentersContainer(
    IRKCommandDispatcher& commandDispatcher, player::IFeatureManager& featureManager)
    : _featureManager(featureManager) {
  featureManager.onFeatureStatusChanged.AddListener(
      this, &UnlockableFeaturePresentersContainer::OnStateChanged, TavrekEventListenerStrategy::Persistent);
  // Statuses are read again after a sync, so the presenters don't depend on a change event for
  // each feature.
  commandDispatcher.onAfterSync.Add(this, &UnlockableFeaturePresentersContainer::RefreshAll);
}

void UnlockableFeaturePresentersContainer::BindHandlers(Handlers& on) {
  on(&UnlockableFeaturePresentersContainer::BindUnlockableTarget,
     CreateInIoC<UnlockableFeaturePresentersContainer>);
}

void UnlockableFeaturePresentersContainer::BindUnlockableTarget(const BindUnlockableTargetCommand& command) {
  // The status is refreshed before the callback runs, so a new listener reads the current value
  // and not the initial false.
  if (command.bindingCallback) command.bindingCallback(Refreshed(command.feature));
}

UnlockableFeaturePresentersContainer::UnlockableFeaturePresenter&
UnlockableFeaturePresentersContainer::Refreshed(FeatureType type) {
  UnlockableFeaturePresenter& presenter = _presenters.try_emplace(type, type).first->second;
  const player::Feature* feature = _featureManager.GetFeature(type);
  // A feature that the manager doesn't know counts as locked.
  presenter.SetStatus(feature && feature->status);
  return presenter;
}

void UnlockableFeaturePresentersContainer::OnStateChanged(const player::Feature& feature) {
  Refreshed(feature.type);
}

void UnlockableFeaturePresentersContainer::RefreshAll() {
  // No entry is added by this call, as each key is already in the map.
  for (const auto& entry : _presenters) Refreshed(entry.first);
}

}  // namespace gui
