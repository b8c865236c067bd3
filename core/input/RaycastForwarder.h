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

// Turns the player's fingers on the game's 3D views into taps, drags and pinches. What can be touched there
// carries a RayCastRouter; whoever cares what the player does with it listens here:
//
//   RaycastForwarder::instance()->OnClick.Add(this, &WagonEvent::OnWorldClicked);
//
// There is one at a time, in the scene that stays for the whole run.
class RaycastForwarder final : public Component {
 public:
  static Ref<RaycastForwarder> instance();

  // ---- what the player does. All but OnClick and OnDrag are also raised for fingers on the interface, so
  // look at the type. The object is the one that was touched; positions and movements are pixels.
  Event<Vector2, const Ref<SceneObject>&, RouterType> OnClickDown;
  Event<Vector2, const Ref<SceneObject>&, RouterType> OnClickUp;  // of a single finger
  Event<const Ref<SceneObject>&, RouterType> OnClick;             // unless it was a drag
  Event<Vector2, Vector2, const Ref<SceneObject>&> OnDrag;        // where to, and how far in this frame
  // Two fingers are dragged. With a mouse and the Control key the second one is none.
  Event<const Ref<PointerEvent>&, const Ref<PointerEvent>&, const Ref<SceneObject>&> OnMultiDrag;
  Event<RouterType> OnMultiClickUp;  // also for a finger whose press can't become a tap
  Event<> OnNoTouches;
  Event<Vector2> OnScroll;  // lines of the mouse wheel, over the world

  bool isMultiClick() const;
  bool HasAnyTouch() const;  // a mouse doesn't count
  static RouterType GetIsPointerOverSceneObjectType(const RaycastHit& raycastResult);

  // Forgets all fingers, and ignores the locks until the next one is taken or given back. Called by itself
  // when the player returns to the game, unless that is switched off.
  void Reset();
  bool resetOnChangingFocus() const { return _resetOnChangingFocus; }
  void SetResetOnChangingFocus(bool reset) { _resetOnChangingFocus = reset; }

  std::string GetDebugData() const;

  // ---- for RayCastRouter, and for what lies over the world and hands some of its touches on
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

  // ---- late in each frame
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
  bool _isGesture = false;  // of two fingers, one of which may be gone already
  bool _hideClick = false;  // the touch was a drag
};

}  // namespace core
