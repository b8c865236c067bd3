#pragma once

#include "engine/input/PointerHandlers.h"

namespace core {

// Makes a thing of the world something that the player can touch. It needs a collider, and the
// RaycastForwarder tells what happens to it.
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
