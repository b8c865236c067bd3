#pragma once

#include "core/input/RaycastForwarder.h"
#include "engine/input/PointerHandlers.h"

namespace gui {

// Belongs on the layer of the bubbles over the scene. The bubbles keep taps for themselves; drags that begin
// on them move the view, as everywhere.
class BubbleDrags final : public Component, public IDragHandler, public IScrollHandler {
 public:
  void OnDrag(PointerEvent& event) override {
    RaycastForwarder::instance()->NotifyPointerDrag(event, event.pressHit.object);
  }
  void OnScroll(PointerEvent& event) override { RaycastForwarder::instance()->NotifyScroll(event); }
};

}  // namespace gui
