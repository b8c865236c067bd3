/*
 * Connects an owner to the presenter of a feature without knowing who holds it: a command carries
 * a callback, and the handler calls it with the presenter. The callback subscribes and then
 * reports the current status.
 */
#include "gui/common/locks/UnlockableFeatureAgent.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/views/BindingCommands.h"
#include "core/container/LazyInjection.h"
#include "gui/common/locks/IUnlockableFeaturePresenter.h"

namespace gui {

void UnlockableFeatureAgent::Bind(FeatureType featureType, Delegate<bool> onStatusChanged) {
  Clear();
  auto tell = [this, onStatusChanged](bool isAvailable) {
    // Stored first, so the owner already reads the new state from isAvalable() inside its
    // callback.
    _isAvailable = isAvailable;
    onStatusChanged(isAvailable);
  };
  // This captures locals of Bind by reference, so the handler must call it before DispatchCommand
  // returns and must not keep it.
  auto bindTo = [&](IUnlockableFeaturePresenter& presenter) {
    _binding = presenter.onStatusChanged.Add(tell);
    tell(presenter.status());
  };
  if (LazyInjection<IRKCommandDispatcher> dispatcher; dispatcher)
    dispatcher->DispatchCommand(
        BindUnlockableTargetCommand{.feature = featureType, .bindingCallback = bindTo});
}

}  // namespace gui
