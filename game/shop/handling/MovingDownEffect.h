#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "game/shop/grid/MapArithmetic.h"

namespace shop {

// The dust that rises when furniture is put down. `_points` surround an area of 1 by 1; Init stretches them.
class MovingDownEffect final : public Component {
 public:
  // `size` is in tiles.
  void Init(Vector2 size) {
    Vector2 stretch = size * MapArithmetic::tileMultiplicator();
    for (size_t i = 0; i < _points.size(); ++i)
      _points[i]->SetLocalPosition(
          {_startPoints[i].x * stretch.x, _startPoints[i].y, _startPoints[i].z * stretch.y});
  }

 private:
  void Created() override {
    for (const Ref<Transform>& point : _points) _startPoints.push_back(point->localPosition());
  }

  AUTHORED_LIST(Transform, _points, 4);
  std::vector<Vector3> _startPoints;
};

}  // namespace shop
