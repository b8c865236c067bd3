#pragma once

#include "engine/input/PointerHandlers.h"
#include "libs/base/Event.h"

namespace engine {

// Raises an Event for each pointer event of its object, so that any code can listen. The object's ancestors
// don't get these pointer events, even if nobody listens.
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
