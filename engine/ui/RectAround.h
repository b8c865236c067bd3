#pragma once

#include <algorithm>
#include <functional>
#include <iterator>

#include "engine/Math.h"

namespace engine {

// The smallest rectangle around all `things`. There must be at least one. `placeOf` returns a position; z is
// ignored.
template <class Things, class PlaceOf = std::identity>
Rect RectAround(const Things& things, PlaceOf placeOf = {}) {
  Vector2 min(std::invoke(placeOf, *std::begin(things))), max = min;
  for (const auto& thing : things) {
    const Vector2 place(std::invoke(placeOf, thing));
    min = {std::min(min.x, place.x), std::min(min.y, place.y)};
    max = {std::max(max.x, place.x), std::max(max.y, place.y)};
  }
  return Rect::Between(min, max);
}

}  // namespace engine
