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

// A flat rectangle between two corners, given as x and z.
struct QuadData {
  Vector2 from, to;
  Color color;
  std::array<Vector2, 4> uvs{};
};

// The patch below a selected piece of furniture: its footprint, and the room that a finished upgrade asks
// for.
class SelectorDrawHelper {
 public:
  static void GenerateSelector(Transform& selectorRoot, const MapItemWrapper& wrapper);
  static void Build(std::span<const QuadData> quads, Mesh& mesh);
};

}  // namespace shop
