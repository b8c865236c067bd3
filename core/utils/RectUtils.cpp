#include "core/utils/RectUtils.h"

#include <algorithm>

#include "engine/input/EventSystem.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

namespace core {

Rect RectUnion(const Rect& rect1, const Rect& rect2) {
  return Rect::Between({std::min(rect1.x, rect2.x), std::min(rect1.y, rect2.y)},
                       {std::max(rect1.xMax(), rect2.xMax()), std::max(rect1.yMax(), rect2.yMax())});
}

bool Intersects(const Rect& rect1, const Rect& rect2, Rect& intersectsArea) {
  bool overlap = Overlaps(rect1, rect2);
  intersectsArea = overlap ? rect1.Overlap(rect2) : Rect();
  return overlap;
}

Rect WorldRect(const engine::RectTransform& element) {
  auto corners = element.worldCorners();
  return Rect::Between(Vector2(corners[0]), Vector2(corners[2]));
}

bool IsRenderingOver(const engine::RectTransform& rect, const engine::RectTransform& otherRect,
                     bool fullOverlapOnly) {
  Rect area, world = WorldRect(rect), otherWorld = WorldRect(otherRect);
  Ref<engine::EventSystem> events = engine::EventSystem::current();
  if (!events || !Intersects(world, otherWorld, area)) return false;

  Vector3 point = area.center();
  Ref<engine::Canvas> canvas = rect.object().GetInParents<engine::Canvas>();
  if (canvas && canvas->worldCamera()) point = canvas->worldCamera()->WorldToScreen(point);
  for (const engine::RaycastHit& hit : events->RaycastAll(Vector2(point))) {
    if (hit.object == &rect.object()) return !fullOverlapOnly || Contains(world, otherWorld);
    if (hit.object == &otherRect.object()) return false;
  }
  return false;
}

}  // namespace core
