#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Routine.h"

namespace quests_gui {

// Reports whether the player is looking at the shop's screen: the screen is active, and no popup covers it.
class ShopWindowActivityController final : public Component {
 public:
  static constexpr float DelayToShowPopupAnim = 0.84f, DelayToShowActivateAnim = 0.7f;  // seconds

  // CheckState always raises one of these events, even if nothing has changed.
  Event<> onActivate, onDeactivate;
  bool IsActive() const { return _isActive; }
  void CheckState();

  // If the player is looking at the screen, calls `animation` after the delay. If a popup covers the screen
  // by then, calls `onCancel` instead. Calls neither if the screen is switched off during the delay.
  void TryShowAnimationWithDelay(Delegate<> animation, float delay, Delegate<> onCancel = {});

 private:
  void Enabled() override { CheckState(true, _lastMessageActiveState); }
  void Disabled() override { CheckState(false, _lastMessageActiveState); }
  void Started() override;
  void OnMessageFlagChanged(bool isShowing) { CheckState(_lastShopWindowActiveState, isShowing); }
  void CheckState(bool newShowWindowActiveState, bool newMessageActivity);
  Routine ShowAfter(Delegate<> animation, float delay, Delegate<> onCancel);

  bool _isActive = false, _lastShopWindowActiveState = false, _lastMessageActiveState = false;
};

}  // namespace quests_gui
