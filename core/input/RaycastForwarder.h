#pragma once

#include <string>
#include <vector>

#include "core/container/LazyInjection.h"
#include "core/input/RouterType.h"
#include "engine/input/PointerEvent.h"
#include "engine/scene/Component.h"
#include "libs/base/Event.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace core {

class FPSTargetingSystem;
class ILockableObject;
class RKInputSystem;
struct LockObjectTrigger;

// Turns touches in the game's 3D views into taps, drags and pinches. Touchable objects have a RayCastRouter.
// Listeners use the events of this class:
//
//   RaycastForwarder::instance()->OnClick.Add(this, &WagonGameEventWidgetPresenter::OnClick);
//
// There is only one RaycastForwarder, in the scene that stays loaded until the program ends.
class RaycastForwarder final : public Component {
 public:
  static Ref<RaycastForwarder> instance();

  // ---- events
  // The SceneObject is the one that was touched. Positions and movements are in pixels. Presses, releases and
  // gestures are also reported for fingers on the interface, so check the RouterType.
  Event<Vector2, const Ref<SceneObject>&, RouterType> OnClickDown;
  Event<Vector2, const Ref<SceneObject>&, RouterType> OnClickUp;  // only for a single finger
  Event<const Ref<SceneObject>&, RouterType> OnClick;             // only if the finger wasn't dragged
  Event<Vector2, Vector2, const Ref<SceneObject>&> OnDrag;        // new position, and movement in this frame
  // Two fingers touch or move. With a mouse and the Control key, the second event is null.
  Event<const Ref<PointerEvent>&, const Ref<PointerEvent>&, const Ref<SceneObject>&> OnMultiDrag;
  // Instead of OnClickUp, after a gesture of two fingers or an ignored quick second tap.
  Event<RouterType> OnMultiClickUp;
  Event<> OnNoTouches;
  Event<Vector2> OnScroll;  // lines of the mouse wheel, while the mouse is over the world

  bool isMultiClick() const;
  bool HasAnyTouch() const;  // only fingers count, not a mouse
  static RouterType GetIsPointerOverSceneObjectType(const RaycastHit& raycastResult);

  // Forgets all fingers, and ignores the locks on touches (see LockObjectTrigger) until the next lock is
  // added or removed. Then all count again. Also called when the player returns to the game, unless
  // SetResetOnChangingFocus has switched that off.
  void Reset();
  bool resetOnChangingFocus() const { return _resetOnChangingFocus; }
  void SetResetOnChangingFocus(bool reset) { _resetOnChangingFocus = reset; }

  std::string GetDebugData() const;

  // ---- called by RayCastRouter, and by BubbleDrags for drags and scrolling over bubbles
  void NotifyPointerDown(PointerEvent& event, const Ref<SceneObject>& router);
  void NotifyPointerUp(PointerEvent& event, const Ref<SceneObject>& router);
  void NotifyPointerDrag(PointerEvent& event, const Ref<SceneObject>& router);
  void NotifyPointerClick(PointerEvent& event, const Ref<SceneObject>& router);
  void NotifyScroll(const PointerEvent& event);

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void ApplicationFocus(bool focused) override;

 private:
  void OnLockChanged(const LockObjectTrigger& trigger);
  bool isLocked() const;

  void Press(PointerEvent& event, const Ref<SceneObject>& router, RouterType type);
  void Release(const PointerEvent& event, const Ref<SceneObject>& router, RouterType type);
  void Forget(const PointerEvent& finger);

  // ---- called late in each frame
  void LateUpdate();
  void FollowInterface(const RKInputSystem& input);
  void ForgetLostFingers(const RKInputSystem& input);

  SETTING(float, _FPSSwitchDelayAfterClick, 3);  // seconds
  bool _resetOnChangingFocus = true;
  LazyInjection<commands::IRKCommandDispatcher> _dispatcher;
  LazyInjection<FPSTargetingSystem> _fpsTargetingSystem;

  std::vector<Ref<ILockableObject>> _lockObjects;
  bool _lockEmpty = true;

  Ref<PointerEvent> _currentMainFinger, _currentSecondFinger;  // a mouse counts as a finger here
  bool _isGesture = false;  // two fingers have touched; one may be lifted already
  bool _hideClick = false;  // the finger was dragged, so OnClick isn't raised
};

}  // namespace core
