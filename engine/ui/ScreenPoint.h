#pragma once

#include <optional>

#include "engine/ui/RectTransform.h"

// Between pixels and rectangles. `camera` is the one whose picture the canvas lies on, or none.
namespace engine {

class Camera;

// What lies at this pixel, seen from the rectangle's pivot. None when that is seen from its edge, or
// scaled to nothing.
std::optional<Vector2> ScreenPointToLocal(const RectTransform& rect, Vector2 screenPoint,
                                          const Ref<Camera>& camera = {});
bool IsInside(const RectTransform& rect, Vector2 screenPoint, const Ref<Camera>& camera = {});

}  // namespace engine
