#pragma once

#include <array>
#include <span>

#include "engine/Math.h"
#include "libs/base/Ref.h"

namespace engine {
class Mesh;
class Transform;
}  // namespace engine

namespace shop {

class MapItemWrapper;

// A rectangle on the floor, given by the x and z of opposite corners.
struct QuadData {
  Vector2 from, to;
  Color color;
  std::array<Vector2, 4> uvs{};
};

// Marks the tiles below selected furniture, and the additional tiles that it needs for a finished upgrade.
class SelectorDrawHelper {
 public:
  static void GenerateSelector(Transform& selectorRoot, const MapItemWrapper& wrapper);
  static void Build(std::span<const QuadData> quads, Mesh& mesh);
};

}  // namespace shop
