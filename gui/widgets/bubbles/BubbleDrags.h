#pragma once

#include "core/input/RaycastForwarder.h"
#include "engine/input/PointerHandlers.h"

namespace gui {

// Lets the player move the camera with a drag that begins on a bubble. The parent objects of the bubbles have
// this component.
class BubbleDrags final : public Component, public IDragHandler, public IScrollHandler {
 public:
  void OnDrag(PointerEvent& event) override {
    RaycastForwarder::instance()->NotifyPointerDrag(event, event.pressHit.object);
  }
  void OnScroll(PointerEvent& event) override { RaycastForwarder::instance()->NotifyScroll(event); }
};

}  // namespace gui
