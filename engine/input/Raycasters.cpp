/*
 * Finds what lies under a pointer: graphics by walking through a canvas, colliders by casting a
 * ray from a camera. Raycasters are in the shared WorkingRaycasters list only while they are
 * enabled, since it holds plain pointers. Raycast only adds to the hits, giving graphics an
 * `order` and colliders a `distance`.
 */
#include "engine/input/Raycasters.h"

#include <algorithm>

#include "engine/render/Camera.h"
#include "engine/scene/Physics.h"
#include "engine/ui/ScreenPoint.h"
#include "engine/ui/drawing/CanvasWalk.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

void Raycaster::Enabled() { ResettableSingleton<WorkingRaycasters>().all.push_back(this); }
void Raycaster::Disabled() { std::erase(ResettableSingleton<WorkingRaycasters>().all, this); }

Ref<Camera> GraphicRaycaster::eventCamera() const {
  Ref<Canvas> canvas = object().Get<Canvas>();
  return canvas ? canvas->worldCamera() : Ref<Camera>();
}

void GraphicRaycaster::Raycast(const PointerEvent& event, std::vector<RaycastHit>& hits) {
  Ref<Canvas> canvas = object().Get<Canvas>();
  if (!canvas || !canvas->isWorking()) return;
  Ref<Camera> camera = eventCamera();
  uint64_t order = 0;
  for (const ShownCanvas& shown : WalkCanvas(*canvas)) {
    // If two canvases have the same order, the later one lies above.
    order = std::max(order, OrderOf(*shown.canvas));
    for (const ShownGraphic& item : shown.graphics) {
      // Graphics that take no touches are counted, too. If a canvas of order 100 shows three
      // graphics, they get 101 to 103. A following canvas of order 100 goes on with 104, but one
      // of order 200 starts at 201.
      ++order;
      Graphic& graphic = *item.graphic;
      if (!graphic.raycastTarget() || !item.blocksRaycasts || !item.clip.Contains(event.position)) continue;
      if (!IsInside(graphic.rectTransform(), event.position, camera)) continue;
      if (!graphic.IsRaycastLocationValid(event.position, camera)) continue;
      hits.push_back({.object = &graphic.object(),
                      .raycaster = this,
                      .point = {event.position.x, event.position.y},
                      .order = order});
    }
  }
}

Ref<Camera> PhysicsRaycaster3D::eventCamera() const { return object().Get<Camera>(); }

void PhysicsRaycaster3D::Raycast(const PointerEvent& event, std::vector<RaycastHit>& hits) {
  Ref<Camera> camera = eventCamera();
  if (!camera || !camera->isWorking()) return;
  Ray ray = camera->ScreenToRay(event.position);
  // The ray covers the depth between the clip planes: 1 and 100 give a length of 99.
  float length = camera->farClip() - camera->nearClip();
  LayerMask layers = camera->cullingMask() & ~SceneObject::LayerMaskOf("IgnoreRaycast");
  for (const RayHit& hit : CastRayThroughAll(ray, length, layers))
    hits.push_back({&hit.collider->object(), this, hit.point, hit.distance});
}

}  // namespace engine
