/*
 * Once per frame, Process sends key events to the selected object, then takes each direct touch or
 * the mouse through press and release, entering, and drag. These steps share one PointerEvent per
 * pointer: the hit is refreshed first, and the press stores the targets that drag and release read
 * later. A lifted finger's event moves to _lifted, so that a new touch with the same id can go on
 * counting clicks. Apart from this, the last click is kept in one shared LastTap, which decides
 * whether a quick second tap is ignored.
 */
#include "engine/input/InputModule.h"

#include <algorithm>

#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/input/Raycasters.h"
#include "libs/base/Clock.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

// Seconds from one press to the next on the same object, within which clickCount goes up.
constexpr double DoubleClickTime = 0.3;
// A second tap within this time may be ignored as an accidental double tap (InputModule::IsSecondTap).
constexpr double SecondTapTime = 0.6;
// Only the second of several quick taps in the same place may be ignored. The taps after it belong to the
// same series if each follows the previous one within this time.
constexpr double FurtherTapTime = 1.0;
// Taps nearer than the drag threshold times this number are in the same place.
constexpr float SecondTapReach = 3;

struct LastTap {
  Ref<SceneObject> button;
  bool isRenewed = false;  // the tap has changed what the button does
  Vector2 place;
  double time = 0;  // in Clock::unscaledTime
  int count = 0;    // quick taps in this place so far
  bool inWorld = false;
};
// There is one last tap for all modules, so that the static methods can change it without an
// InputModule.
LastTap& TheTap() { return ResettableSingleton<LastTap>(); }

bool IsInWorld(const RaycastHit& hit) { return !hit.raycaster.As<GraphicRaycaster>(); }

}  // namespace

EventSystem& InputModule::eventSystem() const { return *object().Get<EventSystem>(); }

bool InputModule::IsPointerOver(int pointerId) const {
  auto pointer = _pointers.find(pointerId);
  return pointer != _pointers.end() && pointer->second->entered;
}

// ---- the parts of Process

void InputModule::Process() {
  bool used = SendUpdate();
  if (eventSystem().sendsNavigation()) {
    if (!used) used = SendMove();
    if (!used) SendSubmit();
  }
  // During a touch, the mouse is ignored, except when its button is released.
  if (ProcessTouches() ? TheInput().mouseWentUp() : TheInput().isMousePresent()) ProcessMouse();
}

bool InputModule::SendUpdate() {
  SelectionEvent event;
  Notify(eventSystem().selected(), &IUpdateSelectedHandler::OnUpdateSelected, event);
  return event.used;
}

bool InputModule::SendMove() {
  const Input& input = TheInput();
  SelectionEvent event;
  // Opposite arrows cancel out: right and left in the same frame give 1 - 1 = 0, and no event is
  // sent.
  event.move = {float(input.WentDown(Key::right)) - float(input.WentDown(Key::left)),
                float(input.WentDown(Key::up)) - float(input.WentDown(Key::down))};
  if (event.move == Vector2()) return false;
  Notify(eventSystem().selected(), &IMoveHandler::OnMove, event);
  return event.used;
}

bool InputModule::SendSubmit() {
  const Input& input = TheInput();
  SelectionEvent event;
  if (input.WentDown(Key::enter)) Notify(eventSystem().selected(), &ISubmitHandler::OnSubmit, event);
  if (input.WentDown(Key::escape)) Notify(eventSystem().selected(), &ICancelHandler::OnCancel, event);
  return event.used;
}

bool InputModule::ProcessTouches() {
  const std::vector<Touch>& touches = TheInput().touches();
  for (const Touch& touch : touches) {
    if (touch.indirect) continue;
    bool pressed, released;
    PointerEvent& event = TouchEvent(touch, pressed, released);
    ProcessPress(event, pressed, released);
    // ProcessPress has already sent the exit events for a lifted finger. ProcessMove would enter
    // the object again.
    if (released) {
      RemovePointer(event);
    } else {
      ProcessMove(event);
      ProcessDrag(event);
    }
  }
  // Indirect touches are skipped above but count here, so they hold back the mouse, too.
  return !touches.empty();
}

void InputModule::ProcessMouse() {
  const Input& input = TheInput();
  std::shared_ptr<PointerEvent>& known = _pointers[PointerEvent::Mouse];
  if (!known) known = std::make_shared<PointerEvent>();
  // This copy keeps the event alive during the steps below, even if a handler causes its entry in
  // _pointers to be replaced.
  std::shared_ptr<PointerEvent> event = known;
  // This must come before Refresh, which overwrites the old position.
  event->delta = input.mousePosition() - event->position;
  event->scroll = input.mouseScroll();
  Refresh(*event, input.mousePosition());

  ProcessPress(*event, input.mouseWentDown(), input.mouseWentUp());
  ProcessMove(*event);
  ProcessDrag(*event);
  if (!(event->scroll == Vector2())) NotifyUp(event->hit.object, &IScrollHandler::OnScroll, *event);
}

// ---- one pointer

void InputModule::Refresh(PointerEvent& event, Vector2 position) {
  // The raycasters read the position from the event, so it is set first. If nothing is hit, an
  // empty hit replaces that of the last frame.
  event.position = position;
  std::vector<RaycastHit> hits = eventSystem().RaycastAll(event);
  event.hit = hits.empty() ? RaycastHit() : hits.front();
}

PointerEvent& InputModule::TouchEvent(const Touch& touch, bool& pressed, bool& released) {
  std::shared_ptr<PointerEvent>& event = _pointers[touch.fingerId];
  // A finger without an event counts as pressed in any phase. If it also ends in this frame, both
  // flags are true, and ProcessPress handles the press before the release, so even such a short
  // tap can click.
  pressed = !event || touch.phase == TouchPhase::began;
  released = touch.phase == TouchPhase::ended || touch.phase == TouchPhase::canceled;
  if (!event) {
    event = std::make_shared<PointerEvent>();
    event->pointerId = touch.fingerId;
    // Only what double clicks need is taken over. The rest of the event starts afresh.
    if (const std::shared_ptr<PointerEvent>& before = _lifted[touch.fingerId]) {
      event->lastPressed = before->lastPressed;
      event->clickCount = before->clickCount;
      event->clickTime = before->clickTime;
    }
  }
  event->delta = pressed ? Vector2() : touch.delta;
  if (touch.phase == TouchPhase::canceled) {
    event->position = touch.position;
    // Without a hit, ProcessPress finds no object for a click or drop, but still sends OnPointerUp
    // and OnEndDrag. A canceled touch thus ends cleanly without triggering anything.
    event->hit = {};
  } else {
    Refresh(*event, touch.position);
  }
  return *event;
}

void InputModule::RemovePointer(const PointerEvent& event) {
  if (auto node = _pointers.extract(event.pointerId)) _lifted[node.key()] = std::move(node.mapped());
}

void InputModule::ProcessPress(PointerEvent& event, bool pressed, bool released) {
  Ref<SceneObject> target = event.hit.object;
  if (pressed) {
    // These are set before the handlers run, so that a handler can switch them off for this press:
    // OnPointerDown the click, OnPotentialDrag the threshold.
    event.eligibleForClick = event.useDragThreshold = true;
    event.delta = {};
    event.dragging = false;
    event.pressPosition = event.position;
    event.pressHit = event.hit;
    // Deselecting can end the writing, so the state is compared before and after it.
    bool wasWriting = TheInput().isWriting();
    DeselectIfChanged(target);
    event.endsWriting = wasWriting && !TheInput().isWriting();
    SetEntered(event, target);

    Ref<SceneObject> taker = NotifyUp(target, &IPointerDownHandler::OnPointerDown, event);
    if (!taker) taker = FindHandler<IPointerClickHandler>(target);
    double now = TheClock().unscaledTime();
    // clickTime moves on with each press. Presses at 10.0, 10.2 and 10.6 count 1, 2 and again 1,
    // because the last gap is 0.4.
    bool again = taker == event.lastPressed && now - event.clickTime < DoubleClickTime;
    event.clickCount = again ? event.clickCount + 1 : 1;
    event.clickTime = now;
    event.pressed = event.lastPressed = taker;
    // Only the mouse and the first finger can click.
    event.eligibleForClick = event.eligibleForClick && event.pointerId <= 0;
    // A press elsewhere or too late starts a new series, so its click will have count 1.
    if (!IsNearTap(event.position)) ForgetTap();
    if (IsSecondTap(event.position)) {
      // The ignored tap never reaches the click code below, so it is counted here. After a click
      // at 5.0, a press at 5.3 is ignored and sets the count to 2. A press at 6.1 is still in the
      // series, but clicks, with count 3.
      event.eligibleForClick = false;
      TheTap().time = now;
      TheTap().count = 2;
    }
    event.rawPressed = target;
    event.dragTarget = FindHandler<IDragHandler>(target);
    Notify(event.dragTarget, &IPotentialDragHandler::OnPotentialDrag, event);
  }
  if (released) {
    Notify(event.pressed, &IPointerUpHandler::OnPointerUp, event);
    // The release must be over the object that took the press, and this must be the nearest click
    // handler. An object that handles both click and drag can be clicked even after it was
    // dragged; OnDrop is then not sent.
    if (event.pressed && event.eligibleForClick &&
        event.pressed == FindHandler<IPointerClickHandler>(target)) {
      // The tap is stored before OnPointerClick, because the handler may call RenewTapped or
      // AskTapped. Storing it afterwards would erase their marks.
      TheTap() = {.button = event.pressed,
                  .place = event.pressPosition,
                  .time = TheClock().unscaledTime(),
                  .count = TheTap().count + 1,
                  .inWorld = IsInWorld(event.pressHit)};
      Notify(event.pressed, &IPointerClickHandler::OnPointerClick, event);
    } else if (event.dragTarget && event.dragging) {
      NotifyUp(target, &IDropHandler::OnDrop, event);
    }
    event.eligibleForClick = false;
    event.pressed = event.rawPressed = nullptr;
    // The drag's fields are cleared only after this, so that OnDrop and OnEndDrag can still read
    // them.
    if (event.dragTarget && event.dragging) Notify(event.dragTarget, &IEndDragHandler::OnEndDrag, event);
    event.dragging = false;
    event.dragTarget = nullptr;
    // The mouse stays over the object after its button is released, but a lifted finger is gone.
    if (event.pointerId != PointerEvent::Mouse) SetEntered(event, nullptr);
  }
}

void InputModule::ProcessDrag(PointerEvent& event) {
  // A resting pointer sends no OnDrag, even in the middle of a drag.
  if (!event.dragTarget || event.delta.squaredLength() == 0) return;
  if (!event.dragging) {
    auto threshold = float(eventSystem().dragThreshold());
    // The distance is measured from the press, so slow movement adds up. With a threshold of 10
    // and 4 pixels per frame, the drag begins in the third frame, at 12. Afterwards the threshold
    // no longer matters.
    if (event.useDragThreshold && (event.position - event.pressPosition).length() < threshold) return;
    event.dragging = true;
    Notify(event.dragTarget, &IBeginDragHandler::OnBeginDrag, event);
  }
  // A pressed object gets no click if another one is dragged.
  if (event.pressed != event.dragTarget) {
    // In later frames `pressed` is none, and Notify does nothing. So the object gets a single
    // OnPointerUp, now instead of at the release.
    Notify(event.pressed, &IPointerUpHandler::OnPointerUp, event);
    event.eligibleForClick = false;
    event.pressed = event.rawPressed = nullptr;
  }
  Notify(event.dragTarget, &IDragHandler::OnDrag, event);
}

void InputModule::SetEntered(PointerEvent& event, const Ref<SceneObject>& object) {
  if (object ? event.entered == object : event.allEntered.empty()) return;
  std::vector<Ref<SceneObject>> before = std::move(event.allEntered), now;
  for (Ref<SceneObject> above = object; above; above = above->parent()) now.push_back(above);
  // The event is updated before the handlers run, so they see the new state. The loops use local
  // lists, which a handler can't change. Between two buttons of one panel, only the buttons are
  // notified, because the panel is in both lists.
  event.entered = object;
  event.allEntered = now;
  auto isIn = [](const std::vector<Ref<SceneObject>>& all, const Ref<SceneObject>& one) {
    return std::ranges::find(all, one) != all.end();
  };
  for (const Ref<SceneObject>& left : before)
    if (left && !isIn(now, left)) Notify(left, &IPointerExitHandler::OnPointerExit, event);
  for (const Ref<SceneObject>& entered : now)
    if (entered && !isIn(before, entered)) Notify(entered, &IPointerEnterHandler::OnPointerEnter, event);
}

void InputModule::DeselectIfChanged(const Ref<SceneObject>& pressed) {
  // The nearest ancestor that can be selected is compared, so pressing a part of the selected
  // object keeps the selection. Pressing empty space ends it.
  if (FindHandler<ISelectHandler>(pressed) != eventSystem().selected()) eventSystem().Select(nullptr);
}

// ---- the last tap

void InputModule::RenewTapped() { TheTap().isRenewed = true; }
void InputModule::AskTapped() {
  RenewTapped();
  // The question may have been opened by a third or later tap. IsSecondTap ignores a tap only at
  // count 1, so the count starts again.
  TheTap().count = 1;
}
void InputModule::ForgetTap() { TheTap() = {}; }

bool InputModule::IsNearTap(Vector2 point) const {
  const LastTap& tap = TheTap();
  // After 0.7 seconds, a single tap is over, but a series of two or more still goes on.
  if (TheClock().unscaledTime() - tap.time >= (tap.count > 1 ? FurtherTapTime : SecondTapTime)) return false;
  // With a drag threshold of 10 pixels, this reaches less than 30 pixels.
  if ((point - tap.place).length() < SecondTapReach * float(eventSystem().dragThreshold())) return true;
  if (!tap.isRenewed || !tap.button) return false;
  std::vector<RaycastHit> hits = eventSystem().RaycastAll(point);
  return !hits.empty() && FindHandler<IPointerClickHandler>(hits.front().object) == tap.button;
}

bool InputModule::IsSecondTap(Vector2 point) const {
  const LastTap& tap = TheTap();
  if (tap.count != 1 || !IsNearTap(point)) return false;
  // This looks at the place of the first tap, not at `point`, to find out what lies there now.
  std::vector<RaycastHit> hits = eventSystem().RaycastAll(tap.place);
  // A second tap on an object of the town isn't ignored: objects move, and players tap quickly.
  if (hits.empty() || (tap.inWorld && IsInWorld(hits.front()))) return false;
  // The same button with an unchanged purpose isn't protected, so it can be tapped quickly many
  // times.
  return tap.isRenewed || !tap.button || FindHandler<IPointerClickHandler>(hits.front().object) != tap.button;
}

}  // namespace engine
