#include "engine/ui/UIMesh.h"

#include <algorithm>

#include "libs/base/Numbers.h"

namespace engine {

Color32::Color32(const Color& color) {
  auto byte = [](float part) { return uint8_t(RoundToEven(Clamp01(part) * 255)); };
  *this = {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}

void UIMesh::AddQuad(const Rect& place, Color32 color, const Rect& uv) {
  int first = vertexCount();
  AddVertex({place.x, place.y}, color, {uv.x, uv.y});
  AddVertex({place.x, place.yMax()}, color, {uv.x, uv.yMax()});
  AddVertex({place.xMax(), place.yMax()}, color, {uv.xMax(), uv.yMax()});
  AddVertex({place.xMax(), place.y}, color, {uv.xMax(), uv.y});
  AddTriangle(first, first + 1, first + 2);
  AddTriangle(first + 2, first + 3, first);
}

void UIMesh::Clear() {
  vertices.clear();
  indices.clear();
  usesShapes = false;
}

Rect UIMesh::bounds() const {
  if (vertices.empty()) return {};
  Vector2 min(vertices[0].position), max = min;
  for (const UIVertex& vertex : vertices) {
    min = {std::min(min.x, vertex.position.x), std::min(min.y, vertex.position.y)};
    max = {std::max(max.x, vertex.position.x), std::max(max.y, vertex.position.y)};
  }
  return Rect::Between(min, max);
}

}  // namespace engine
