#include "gui/common/locks/UnlockableFeaturePresentersContainer.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "game/player/IFeatureManager.h"

namespace gui {

using Container = UnlockableFeaturePresentersContainer;

void Container::UnlockableFeaturePresenter::SetStatus(bool status) {
  if (std::exchange(_status, status) != status) onStatusChanged.Raise(status);
}

Container::UnlockableFeaturePresentersContainer(IRKCommandDispatcher& commandDispatcher,
                                                player::IFeatureManager& featureManager)
    : _featureManager(featureManager) {
  featureManager.onFeatureStatusChanged.AddListener(this, &Container::OnStateChanged,
                                                    TavrekEventListenerStrategy::Persistent);
  commandDispatcher.onAfterSync.Add(this, &Container::RefreshAll);
}

void Container::BindHandlers(Handlers& on) { on(&Container::BindUnlockableTarget, CreateInIoC<Container>); }

void Container::BindUnlockableTarget(const BindUnlockableTargetCommand& command) {
  if (command.bindingCallback) command.bindingCallback(Refreshed(command.feature));
}

Container::UnlockableFeaturePresenter& Container::Refreshed(FeatureType type) {
  UnlockableFeaturePresenter& presenter = _presenters.try_emplace(type, type).first->second;
  const player::Feature* feature = _featureManager.GetFeature(type);
  presenter.SetStatus(feature && feature->status);
  return presenter;
}

void Container::OnStateChanged(const player::Feature& feature) { Refreshed(feature.type); }

void Container::RefreshAll() {
  for (const auto& entry : _presenters) Refreshed(entry.first);
}

}  // namespace gui
