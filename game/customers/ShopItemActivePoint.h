#pragma once

#include "engine/Vector2Int.h"
#include "libs/base/Text.h"

namespace customers {

// A cell from which a piece of furniture can be used.
struct ShopItemActivePoint {
  MEMBER_ENUM(DirectionType, int32_t, Forward = 0, Left, Back, Right)

  DirectionType direction = DirectionType::Forward;  // the side of the furniture on which `point` lies
  Vector2Int point;
  int32_t radius = 0;  // the distance from the furniture in cells; 1: right beside it

  bool operator==(const ShopItemActivePoint&) const = default;
  std::string ToString() const { return Format("{0} {1} radius {2}", point, direction, radius); }
};

}  // namespace customers
