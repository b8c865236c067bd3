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

// A rectangle on the floor. `from` and `to` are opposite corners, given as x and z.
struct QuadData {
  Vector2 from, to;
  Color color;
  std::array<Vector2, 4> uvs{};
};

// Marks the tiles below a selected piece of furniture. If a finished upgrade will make the piece larger,
// also marks the additional tiles.
class SelectorDrawHelper {
 public:
  static void GenerateSelector(Transform& selectorRoot, const MapItemWrapper& wrapper);
  static void Build(std::span<const QuadData> quads, Mesh& mesh);
};

}  // namespace shop
