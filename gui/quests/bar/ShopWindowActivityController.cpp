/*
 * Joins two flags, whether the screen is enabled and whether a message is showing, into one active
 * state, announces it, and starts delayed animations only while it holds.
 */
#include "gui/quests/bar/ShopWindowActivityController.h"

#include "core/container/LazyInjection.h"
#include "engine/motion/Routines.h"
#include "engine/scene/SceneObject.h"
#include "gui/core/IGUIManager.h"

namespace quests_gui {

void ShopWindowActivityController::Started() {
  LazyInjection<IGUIManager>()->showMessageFlagChanged.Add(
      this, &ShopWindowActivityController::OnMessageFlagChanged);
}

void ShopWindowActivityController::CheckState() {
  CheckState(isWorking(), LazyInjection<IGUIManager>()->isShowingMessage());
}

void ShopWindowActivityController::CheckState(bool newShowWindowActiveState, bool newMessageActivity) {
  // The fields are set before the event is raised, so that listeners which call
  // TryShowAnimationWithDelay meet the new state.
  _lastShopWindowActiveState = newShowWindowActiveState;
  _lastMessageActiveState = newMessageActivity;
  _isActive = newShowWindowActiveState && !newMessageActivity;
  (_isActive ? onActivate : onDeactivate).Raise();
}

void ShopWindowActivityController::TryShowAnimationWithDelay(Delegate<> animation, float delay,
                                                             Delegate<> onCancel) {
  // An inactive screen drops the request without calling onCancel; the caller has to ask again,
  // for instance at onActivate.
  if (_isActive) StartRoutine(this, ShowAfter(std::move(animation), delay, std::move(onCancel)));
}

Routine ShopWindowActivityController::ShowAfter(Delegate<> animation, float delay, Delegate<> onCancel) {
  co_yield GameSeconds(delay);
  if (_isActive)
    animation();
  else
    onCancel();
}

}  // namespace quests_gui
