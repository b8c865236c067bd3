#pragma once

#include "engine/input/PointerHandlers.h"
#include "libs/base/Event.h"

namespace engine {

// Passes the pointer events of its object on to listeners that are added at run time. It handles all these
// events, even without listeners, so the object's ancestors don't get them.
class EventTrigger : public Component,
                     public IPointerDownHandler,
                     public IPointerUpHandler,
                     public IPointerClickHandler,
                     public IBeginDragHandler,
                     public IDragHandler,
                     public IEndDragHandler {
 public:
  Event<PointerEvent&> onPointerDown, onPointerUp, onPointerClick, onBeginDrag, onDrag, onEndDrag;

  void OnPointerDown(PointerEvent& event) override { onPointerDown.Raise(event); }
  void OnPointerUp(PointerEvent& event) override { onPointerUp.Raise(event); }
  void OnPointerClick(PointerEvent& event) override { onPointerClick.Raise(event); }
  void OnBeginDrag(PointerEvent& event) override { onBeginDrag.Raise(event); }
  void OnDrag(PointerEvent& event) override { onDrag.Raise(event); }
  void OnEndDrag(PointerEvent& event) override { onEndDrag.Raise(event); }
};

}  // namespace engine
