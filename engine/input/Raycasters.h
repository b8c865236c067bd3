#pragma once

#include <vector>

#include "engine/input/PointerEvent.h"
#include "engine/scene/Component.h"

namespace engine {

class Camera;

// Finds what lies under a pointer.
class Raycaster : public Component {
 public:
  // Adds all hits, in any order.
  virtual void Raycast(const PointerEvent& event, std::vector<RaycastHit>& hits) = 0;
  virtual Ref<Camera> eventCamera() const { return {}; }

 protected:
  void Enabled() override;
  void Disabled() override;
};

struct WorkingRaycasters {
  std::vector<Raycaster*> all;
};

// Finds graphics of a canvas and of the canvases inside it. Every canvas that covers the screen gets a
// GraphicRaycaster.
class GraphicRaycaster final : public Raycaster {
 public:
  void Raycast(const PointerEvent& event, std::vector<RaycastHit>& hits) override;
  Ref<Camera> eventCamera() const override;
};

// Finds objects with a collider that the camera on the same object sees, except on the layer "IgnoreRaycast".
class PhysicsRaycaster3D final : public Raycaster {
 public:
  void Raycast(const PointerEvent& event, std::vector<RaycastHit>& hits) override;
  Ref<Camera> eventCamera() const override;
};

// For two-dimensional colliders. This game has none, so it finds nothing.
class PhysicsRaycaster2D final : public Raycaster {
 public:
  void Raycast(const PointerEvent& event, std::vector<RaycastHit>& hits) override {}
};

}  // namespace engine
