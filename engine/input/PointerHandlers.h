#pragma once

#include "engine/input/PointerEvent.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/CatchAndLog.h"

namespace engine {

// ---- interfaces for components that handle pointer events. If the object under the pointer doesn't handle a
// press, click or drag, the event goes to the nearest ancestor that does.

#define ENGINE_HANDLER(Name, Call, Event) \
  class Name {                            \
   public:                                \
    virtual void Call(Event& event) = 0;  \
                                          \
   protected:                             \
    ~Name() = default;                    \
  };

ENGINE_HANDLER(IPointerEnterHandler, OnPointerEnter, PointerEvent)
ENGINE_HANDLER(IPointerExitHandler, OnPointerExit, PointerEvent)
ENGINE_HANDLER(IPointerDownHandler, OnPointerDown, PointerEvent)
ENGINE_HANDLER(IPointerUpHandler, OnPointerUp, PointerEvent)
ENGINE_HANDLER(IPointerClickHandler, OnPointerClick, PointerEvent)
// OnPotentialDrag is called at the press, before it is known whether a drag will follow.
ENGINE_HANDLER(IPotentialDragHandler, OnPotentialDrag, PointerEvent)
ENGINE_HANDLER(IBeginDragHandler, OnBeginDrag, PointerEvent)
ENGINE_HANDLER(IDragHandler, OnDrag, PointerEvent)
ENGINE_HANDLER(IEndDragHandler, OnEndDrag, PointerEvent)
ENGINE_HANDLER(IDropHandler, OnDrop, PointerEvent)
ENGINE_HANDLER(IScrollHandler, OnScroll, PointerEvent)

// ---- events of the selected object
struct SelectionEvent {
  Vector2 move;  // the direction of the pressed arrow keys
  // If OnUpdateSelected or OnMove sets this, the later ones of OnMove, OnSubmit and OnCancel are skipped.
  bool used = false;
};
ENGINE_HANDLER(ISelectHandler, OnSelect, SelectionEvent)
ENGINE_HANDLER(IDeselectHandler, OnDeselect, SelectionEvent)
ENGINE_HANDLER(IUpdateSelectedHandler, OnUpdateSelected, SelectionEvent)
ENGINE_HANDLER(IMoveHandler, OnMove, SelectionEvent)
ENGINE_HANDLER(ISubmitHandler, OnSubmit, SelectionEvent)
ENGINE_HANDLER(ICancelHandler, OnCancel, SelectionEvent)
#undef ENGINE_HANDLER

// ---- sending events

// Notifies all components of `object` that are switched on and handle the event, and logs their errors.
// Returns false if no component handles the event.
//
//   Notify(below, &IDragHandler::OnDrag, event);
template <class Handler, class Event>
bool Notify(const Ref<SceneObject>& object, void (Handler::*call)(Event&), Event& event) {
  if (!object || !object->isActiveInHierarchy()) return false;
  bool handled = false;
  for (const Ref<Component>& component : object->GetAll<Component>()) {
    if (!component || !component->isWorking()) continue;
    auto* handler = static_cast<Handler*>(CastTo::Type<Handler>()(*component));
    if (!handler) continue;
    handled = true;
    CatchAndLog("pointer event", [&] { (handler->*call)(event); });
  }
  return handled;
}

// Returns `object` or its nearest ancestor that has a switched-on component of the class `Handler`, or none.
template <class Handler>
Ref<SceneObject> FindHandler(const Ref<SceneObject>& object) {
  for (SceneObject* at = object.get(); at; at = at->above())
    for (Component* component : at->componentList())
      if (component->isWorking() && CastTo::Type<Handler>()(*component)) return at;
  return {};
}

// Notifies `object` or its nearest ancestor that handles the event. Returns the notified object, or none.
template <class Handler, class Event>
Ref<SceneObject> NotifyUp(const Ref<SceneObject>& object, void (Handler::*call)(Event&), Event& event) {
  Ref<SceneObject> handler = FindHandler<Handler>(object);
  Notify(handler, call, event);
  return handler;
}

}  // namespace engine
