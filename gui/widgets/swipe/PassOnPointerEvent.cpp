#include "gui/widgets/swipe/PassOnPointerEvent.h"

#include "engine/input/EventSystem.h"

namespace gui {

// The object under the finger and behind this one. This object's children would send their events back here.
Ref<SceneObject> PassOnPointerEvent::FindBeneath(const PointerEvent& event) const {
  for (const RaycastHit& hit : EventSystem::current()->RaycastAll(event))
    if (!hit.object->IsBelow(object())) return hit.object;
  return {};
}

template <class Handler>
void PassOnPointerEvent::Pass(void (Handler::*call)(PointerEvent&), PointerEvent& event) {
  if (Ref<SceneObject> beneath = FindBeneath(event)) NotifyUp(newTarget = beneath, call, event);
}

void PassOnPointerEvent::OnPointerDown(PointerEvent& event) {
  if (InDrag) return;
  _pressed = true;
  Pass(&IPointerDownHandler::OnPointerDown, event);
}

void PassOnPointerEvent::OnPointerUp(PointerEvent& event) {
  if (!InDrag && std::exchange(_pressed, false)) Pass(&IPointerUpHandler::OnPointerUp, event);
}

void PassOnPointerEvent::OnPointerClick(PointerEvent& event) {
  if (!InDrag) Pass(&IPointerClickHandler::OnPointerClick, event);
}

// If a list beneath this object is still gliding, this stops it, and the touch doesn't count as a tap.
void PassOnPointerEvent::OnPotentialDrag(PointerEvent& event) {
  if (!InDrag) Pass(&IPotentialDragHandler::OnPotentialDrag, event);
}

void PassOnPointerEvent::OnBeginDrag(PointerEvent& event) {
  const bool before = std::exchange(InDrag, true);
  passDrag = onBeginDrag && onBeginDrag(event) && passDrag;
  if (passDrag) Pass(&IBeginDragHandler::OnBeginDrag, event);
  // If the object beneath has refused the drag, OnEndDrag won't be called, so `InDrag` is restored here.
  if (!event.dragTarget) InDrag = before;
}

void PassOnPointerEvent::OnDrag(PointerEvent& event) {
  onDrag.Raise(event);
  if (passDrag) NotifyUp(newTarget, &IDragHandler::OnDrag, event);
}

void PassOnPointerEvent::OnEndDrag(PointerEvent& event) {
  InDrag = false;
  passDrag = onEndDrag && onEndDrag(event);
  if (passDrag) NotifyUp(newTarget, &IEndDragHandler::OnEndDrag, event);
}

}  // namespace gui
