#pragma once

#include "core/input/RaycastForwarder.h"
#include "engine/input/PointerHandlers.h"

namespace gui {

// Belongs to the parent of the bubbles over the scene. Taps on a bubble don't reach the scene, but drags that
// begin on a bubble move the camera as usual.
class BubbleDrags final : public Component, public IDragHandler, public IScrollHandler {
 public:
  void OnDrag(PointerEvent& event) override {
    RaycastForwarder::instance()->NotifyPointerDrag(event, event.pressHit.object);
  }
  void OnScroll(PointerEvent& event) override { RaycastForwarder::instance()->NotifyScroll(event); }
};

}  // namespace gui
