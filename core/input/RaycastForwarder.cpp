#include "core/input/RaycastForwarder.h"

#include <algorithm>
#include <climits>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/input/FPSTargetingSystem.h"
#include "core/input/LockObjectTrigger.h"
#include "core/input/RKInputSystem.h"
#include "core/input/RaycastForwarderInitializedCommand.h"
#include "core/utils/StringExtensions.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/scene/FrameLoop.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace core {
namespace {

Ref<RaycastForwarder>& Instance() { return ResettableSingleton<Ref<RaycastForwarder>>(); }

bool FirstFingerIs(TouchPhase phase) {
  const std::vector<Touch>& touches = TheInput().touches();
  return !touches.empty() && touches.front().phase == phase;
}
// Returns the first finger or the mouse, if it was pressed in this frame.
Ref<PointerEvent> PressedNow(const RKInputSystem& input) {
  if (FirstFingerIs(TouchPhase::began))
    return input.GetTouchPointerData(TheInput().touches().front().fingerId, false);
  return TheInput().mouseWentDown() ? input.GetMousePointerData(false) : nullptr;
}
// Returns the first finger or the mouse, if it was released in this frame.
Ref<PointerEvent> ReleasedNow(const RKInputSystem& input) {
  if (FirstFingerIs(TouchPhase::ended))
    return input.GetTouchPointerData(TheInput().touches().front().fingerId, true);
  return TheInput().mouseWentUp() ? input.GetMousePointerData(true) : nullptr;
}

}  // namespace

Ref<RaycastForwarder> RaycastForwarder::instance() { return Instance(); }

void RaycastForwarder::Created() {
  if (Instance()) return object().DestroyNow();
  Instance() = this;
  _fpsTargetingSystem->SetSwitchDelay(_FPSSwitchDelayAfterClick);
  _dispatcher->AddHandler(this, &RaycastForwarder::OnLockChanged);
  _dispatcher->DispatchCommand(RaycastForwarderInitializedCommand());
}

void RaycastForwarder::Enabled() {
  TheFrameLoop().at(FramePhase::touches).Add(this, &RaycastForwarder::LateUpdate);
}
void RaycastForwarder::Disabled() {
  TheFrameLoop().at(FramePhase::touches).Remove(this, &RaycastForwarder::LateUpdate);
}

void RaycastForwarder::ApplicationFocus(bool focused) {
  if (focused && _resetOnChangingFocus) Reset();
}

void RaycastForwarder::Reset() {
  _currentMainFinger = _currentSecondFinger = nullptr;
  _isGesture = false;
  _lockEmpty = true;
}

// ---- locks

void RaycastForwarder::OnLockChanged(const LockObjectTrigger& trigger) {
  // An object has at most one lock, however often it is added.
  std::erase_if(_lockObjects,
                [&](const auto& holder) { return !holder || holder == trigger.lockableObject; });
  if (trigger.isAdd) _lockObjects.push_back(trigger.lockableObject);
  _lockEmpty = _lockObjects.empty();
}

bool RaycastForwarder::isLocked() const {
  return !_lockEmpty && std::ranges::any_of(_lockObjects, [](const auto& holder) { return bool(holder); });
}

// ---- fingers

bool RaycastForwarder::HasAnyTouch() const { return !TheInput().touches().empty(); }

bool RaycastForwarder::isMultiClick() const {
  return _currentMainFinger && _currentMainFinger != _currentSecondFinger &&
         (_currentSecondFinger || TheInput().IsHeld(Key::leftControl));
}

RouterType RaycastForwarder::GetIsPointerOverSceneObjectType(const RaycastHit& raycastResult) {
  const Ref<Raycaster>& raycaster = raycastResult.raycaster;
  if (raycaster.As<PhysicsRaycaster3D>()) return RouterType::Object3d;
  if (raycaster.As<PhysicsRaycaster2D>()) return RouterType::Object2d;
  if (raycaster.As<GraphicRaycaster>()) return RouterType::ObjectUI;
  return RouterType::Other;
}

void RaycastForwarder::NotifyPointerDown(PointerEvent& event, const Ref<SceneObject>& router) {
  if (!isLocked()) Press(event, router, GetIsPointerOverSceneObjectType(event.hit));
}

void RaycastForwarder::Press(PointerEvent& event, const Ref<SceneObject>& router, RouterType type) {
  OnClickDown.Raise(event.position, router, type);
  if (!_currentMainFinger) {
    _currentMainFinger = &event;
    _hideClick = false;
    return;
  }
  if (!_currentSecondFinger) {
    _currentSecondFinger = &event;
    _hideClick = false;
  }
  // A press on an interface element with a RayCastRouter is reported twice. The same finger isn't a second
  // one.
  if (!isMultiClick()) return;
  _isGesture = true;
  OnMultiDrag.Raise(_currentMainFinger, _currentSecondFinger, router);
}

void RaycastForwarder::NotifyPointerUp(PointerEvent& event, const Ref<SceneObject>& router) {
  if (!isLocked()) Release(event, router, GetIsPointerOverSceneObjectType(event.pressHit));
}

void RaycastForwarder::Release(const PointerEvent& event, const Ref<SceneObject>& router, RouterType type) {
  // Some presses don't count as taps, for example the second of two quick taps if it hits an object that has
  // only just appeared.
  const bool isNoTap = type != RouterType::ObjectUI && !event.eligibleForClick;
  if (isMultiClick() || _isGesture || isNoTap)
    OnMultiClickUp.Raise(type);
  else
    OnClickUp.Raise(event.position, router, type);
  Forget(event);
}

void RaycastForwarder::Forget(const PointerEvent& finger) {
  if (_currentMainFinger == &finger) _currentMainFinger = nullptr;
  if (_currentSecondFinger == &finger) _currentSecondFinger = nullptr;
  if (_currentMainFinger || _currentSecondFinger) return;
  _isGesture = false;
  OnNoTouches.Raise();
}

void RaycastForwarder::NotifyPointerDrag(PointerEvent& event, const Ref<SceneObject>& router) {
  if (isLocked()) return;
  _hideClick = true;
  // If a second finger is pressed on the interface, this press isn't reported, only its drag.
  if (_currentMainFinger && !_currentSecondFinger && _currentMainFinger != &event)
    _currentSecondFinger = &event;
  _isGesture |= isMultiClick();
  if (isMultiClick())
    OnMultiDrag.Raise(_currentMainFinger, _currentSecondFinger, router);
  else if (!_isGesture)
    OnDrag.Raise(event.position, event.delta, router);
}

void RaycastForwarder::NotifyPointerClick(PointerEvent& event, const Ref<SceneObject>& router) {
  if (isLocked() || _hideClick) return;
  OnClick.Raise(router, GetIsPointerOverSceneObjectType(event.pressHit));
}

void RaycastForwarder::NotifyScroll(const PointerEvent& event) {
  if (!isLocked()) OnScroll.Raise(event.scroll);
}

// ---- called late in each frame

void RaycastForwarder::LateUpdate() {
  Ref<EventSystem> events = EventSystem::current();
  if (Ref<RKInputSystem> input = events ? events->currentInputModule().As<RKInputSystem>() : nullptr) {
    FollowInterface(*input);
    ForgetLostFingers(*input);
  }
  _fpsTargetingSystem->Update(HasAnyTouch() || TheInput().isMouseHeld());
}

// Counts fingers on interface elements without a RayCastRouter, even while touches of the world are ignored:
// a finger on a window and one on the world make a gesture of two fingers.
void RaycastForwarder::FollowInterface(const RKInputSystem& input) {
  if (Ref<PointerEvent> event = PressedNow(input))
    if (GetIsPointerOverSceneObjectType(event->hit) == RouterType::ObjectUI)
      Press(*event, event->hit.object, RouterType::ObjectUI);
  if (Ref<PointerEvent> event = ReleasedNow(input))
    if (GetIsPointerOverSceneObjectType(event->pressHit) == RouterType::ObjectUI)
      Release(*event, event->pressHit.object, RouterType::ObjectUI);
}

// Forgets fingers that were lifted without a report: while the game ignored touches of the world, or after
// the touched object was destroyed. Otherwise the next touch would count as a pinch.
void RaycastForwarder::ForgetLostFingers(const RKInputSystem& input) {
  auto isThere = [&](const PointerEvent& finger) {
    if (finger.pointerId == PointerEvent::Mouse) return TheInput().isMouseHeld();
    return input.GetTouchPointerData(finger.pointerId, false) == &finger;
  };
  for (const Ref<PointerEvent>& finger : {_currentMainFinger, _currentSecondFinger})
    if (finger && !isThere(*finger)) Forget(*finger);
}

std::string RaycastForwarder::GetDebugData() const {
  std::string text = WrapWithSimpleTag(WrapWithColorTag("RaycastForwarder", "#009900"), "b") + ":: \n\n";
  auto add = [&](const char* name, auto value) { text += Format("{0}: {1} \n", name, value); };
  auto idOf = [](const Ref<PointerEvent>& finger) { return finger ? finger->pointerId : INT_MIN; };
  add("_currentMainFinger", idOf(_currentMainFinger));
  add("_currentSecondFinger", idOf(_currentSecondFinger));
  add("isMultiClick", isMultiClick());
  add("_isGesture", _isGesture);
  add("_lockEmpty", !isLocked());
  add("resetOnChangingFocus", _resetOnChangingFocus);
  return text;
}

}  // namespace core
