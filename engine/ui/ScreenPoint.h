#pragma once

#include <optional>

#include "engine/ui/RectTransform.h"

// Conversions between pixels of the screen and rectangles. `camera` is the one whose picture the canvas lies
// on, or none.
namespace engine {

class Camera;

// The point of the rectangle at this pixel, relative to its pivot. None when no point of the rectangle's
// plane is at this pixel, or when the rectangle's scale is 0.
std::optional<Vector2> ScreenPointToLocal(const RectTransform& rect, Vector2 screenPoint,
                                          const Ref<Camera>& camera = {});
bool IsInside(const RectTransform& rect, Vector2 screenPoint, const Ref<Camera>& camera = {});

}  // namespace engine
