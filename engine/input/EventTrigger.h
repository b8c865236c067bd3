#pragma once

#include "engine/input/Handlers.h"
#include "libs/base/Event.h"

namespace engine {

// Passes on what happens to its object, to whoever adds himself at run time. It takes all these notices,
// listeners or not: what lies further out doesn't get them.
class EventTrigger : public Component,
                     public IPointerDownHandler,
                     public IPointerUpHandler,
                     public IPointerClickHandler,
                     public IBeginDragHandler,
                     public IDragHandler,
                     public IEndDragHandler {
 public:
  Event<PointerEvent&> onPointerDown, onPointerUp, onPointerClick, onBeginDrag, onDrag, onEndDrag;

  void OnPointerDown(PointerEvent& event) override { onPointerDown.RaiseGuarded("press", event); }
  void OnPointerUp(PointerEvent& event) override { onPointerUp.RaiseGuarded("release", event); }
  void OnPointerClick(PointerEvent& event) override { onPointerClick.RaiseGuarded("click", event); }
  void OnBeginDrag(PointerEvent& event) override { onBeginDrag.RaiseGuarded("begin of a drag", event); }
  void OnDrag(PointerEvent& event) override { onDrag.RaiseGuarded("drag", event); }
  void OnEndDrag(PointerEvent& event) override { onEndDrag.RaiseGuarded("end of a drag", event); }
};

}  // namespace engine
