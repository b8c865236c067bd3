#pragma once

#include <optional>

#include "engine/ui/RectTransform.h"

// Converts pixels of the screen to points of UI rectangles. `camera` is the worldCamera of the rectangle's
// canvas, or none.
namespace engine {

class Camera;

// The point at this pixel, relative to the rectangle's pivot. It may lie outside the rectangle. None if the
// rectangle's plane isn't visible at this pixel, or if the rectangle's scale is 0.
std::optional<Vector2> ScreenPointToLocal(const RectTransform& rect, Vector2 screenPoint,
                                          const Ref<Camera>& camera = {});
bool IsInside(const RectTransform& rect, Vector2 screenPoint, const Ref<Camera>& camera = {});

}  // namespace engine
