#include "engine/ui/Decorations.h"

namespace engine {

void UILine::SetPoints(std::vector<Vector2> points) {
  _points = std::move(points);
  SetVerticesDirty();
}

void UILine::OnPopulateMesh(UIMesh& mesh) {
  for (size_t i = 1; i < _points.size(); ++i) {
    Vector2 from = _points[i - 1], to = _points[i], way = (to - from).normalized();
    Vector2 side = Vector2{-way.y, way.x} * (_thickness / 2);
    int first = mesh.vertexCount();
    for (Vector2 corner : {from - side, from + side, to + side, to - side})
      mesh.AddVertex(corner, color(), {0.5f, 0.5f});
    mesh.AddTriangle(first, first + 1, first + 2);
    mesh.AddTriangle(first + 2, first + 3, first);
  }
}

}  // namespace engine
