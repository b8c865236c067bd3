#pragma once

#include "engine/motion/Tween.h"
#include "gui/controls/ButtonProxy.h"

namespace gui {

// A switch with a sliding knob. A click doesn't change the state: the listener must call SetToggleState. If
// the switch is locked, a click moves the knob to the other side and back. In templates it is `switch`.
class ToggleButtonProxy final : public UIElement, public ILockHandleStrategy {
 public:
  static constexpr float duration = 0.15f;  // seconds for the knob to move over and back

  void AddClickListener(Delegate<> handler) { _buttonProxy->AddClickListener(std::move(handler)); }
  void ClearAllListners() { _buttonProxy->ClearAllListners(); }
  void SetLock(ButtonLockReasons reason, bool active, std::any context = {}, std::string color = {}) {
    _buttonProxy->SetLock(reason, active, std::move(context), std::move(color));
  }

  bool isActive() const { return _isActive; }
  void SetToggleState(bool isActive, bool withAnimation);
  void PlayFullClickAnimation(Delegate<> onComplete = {});

  void OnChangeLockState(bool, ButtonLockReasons) override {}
  void OnButtonClicked(bool isLocked, ButtonLockReasons) override;

 private:
  void Created() override { _buttonProxy->AddLockHandlerStrategy(this); }
  RectTransform& PlaceOf(bool isActive) const { return isActive ? *_activeState : *_notActiveState; }
  void PutAt(bool isActive);
  Tween MoveTo(bool isActive);

  AUTHORED(ButtonProxy, _buttonProxy);
  AUTHORED(RectTransform, _activeState);
  AUTHORED(RectTransform, _notActiveState);

  Tween _animation;
  bool _isActive = false;
};

}  // namespace gui
