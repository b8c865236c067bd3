#pragma once

#include "engine/input/PointerHandlers.h"

namespace core {

// Makes an object in the world touchable. The object needs a collider. Its touches are reported by the
// RaycastForwarder.
class RayCastRouter final : public Component,
                            public IPointerDownHandler,
                            public IPointerUpHandler,
                            public IDragHandler,
                            public IPointerClickHandler,
                            public IScrollHandler {
 public:
  void OnPointerDown(PointerEvent& event) override;
  void OnPointerUp(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnPointerClick(PointerEvent& event) override;
  void OnScroll(PointerEvent& event) override;
};

}  // namespace core
