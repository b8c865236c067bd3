#pragma once

#include <vector>

#include "engine/input/PointerEvent.h"
#include "engine/scene/Component.h"

namespace engine {

class Camera;

// Finds the objects that lie under a pointer.
class Raycaster : public Component {
 public:
  // Adds all objects under the pointer to `hits`, in any order.
  virtual void Raycast(const PointerEvent& event, std::vector<RaycastHit>& hits) = 0;
  virtual Ref<Camera> eventCamera() const { return {}; }

 protected:
  void Enabled() override;
  void Disabled() override;
};

struct WorkingRaycasters {
  std::vector<Raycaster*> all;
};

// Finds Graphics under a pointer, on a root canvas and those inside it. Each root canvas adds this component.
class GraphicRaycaster final : public Raycaster {
 public:
  void Raycast(const PointerEvent& event, std::vector<RaycastHit>& hits) override;
  Ref<Camera> eventCamera() const override;
};

// Finds objects with a collider that the Camera on the same object sees, except on the layer "IgnoreRaycast".
class PhysicsRaycaster3D final : public Raycaster {
 public:
  void Raycast(const PointerEvent& event, std::vector<RaycastHit>& hits) override;
  Ref<Camera> eventCamera() const override;
};

// For two-dimensional colliders. The game has none, so this class finds nothing.
class PhysicsRaycaster2D final : public Raycaster {
 public:
  void Raycast(const PointerEvent& event, std::vector<RaycastHit>& hits) override {}
};

}  // namespace engine
