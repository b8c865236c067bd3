/*
 * Sends a ray through the pixel, meets it with the rectangle's plane and converts that point to
 * the rectangle's own coordinates, in which IsInside then compares it with rect().
 */
#include "engine/ui/ScreenPoint.h"

#include "engine/Geometry.h"
#include "engine/render/Camera.h"

namespace engine {

std::optional<Vector2> ScreenPointToLocal(const RectTransform& rect, Vector2 screenPoint,
                                          const Ref<Camera>& camera) {
  const Transform& transform = rect.transform();
  // Without a camera, world coordinates are pixels on the screen.
  Ray ray{{screenPoint.x, screenPoint.y, transform.position().z - 1000}, Vector3::Forward()};
  if (camera) ray = camera->ScreenToRay(screenPoint);
  // The plane goes through the pivot and faces along the object's forward axis, so turned
  // rectangles work too.
  std::optional<float> distance = Plane::Through(transform.position(), transform.forward()).Meet(ray);
  Matrix toLocal = transform.toLocal();
  if (!distance || toLocal(3, 3) == 0) return std::nullopt;
  return Vector2(toLocal.Point(ray.At(*distance)));
}

bool IsInside(const RectTransform& rect, Vector2 screenPoint, const Ref<Camera>& camera) {
  std::optional<Vector2> point = ScreenPointToLocal(rect, screenPoint, camera);
  return point && rect.rect().Contains(*point);
}

}  // namespace engine
