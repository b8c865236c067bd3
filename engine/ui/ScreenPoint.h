#pragma once

#include <optional>

#include "engine/ui/RectTransform.h"

// Conversions between pixels of the screen and rectangles. `camera` is the one whose picture the canvas lies
// on, or none.
namespace engine {

class Camera;

// The point of the rectangle that shows at this pixel, seen from its pivot. None when the rectangle is seen
// from its edge, or scaled to nothing.
std::optional<Vector2> ScreenPointToLocal(const RectTransform& rect, Vector2 screenPoint,
                                          const Ref<Camera>& camera = {});
bool IsInside(const RectTransform& rect, Vector2 screenPoint, const Ref<Camera>& camera = {});

}  // namespace engine
