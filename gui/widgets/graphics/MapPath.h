#pragma once

#include <vector>

#include "engine/Math.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A road through several points, with checkpoints. Offsets are fractions of the road's length, from 0 to 1.
class MapPath {
 public:
  MapPath() = default;
  explicit MapPath(std::vector<Vector2> points, std::vector<float> checkpointOffsets = {});

  const std::vector<Vector2>& Points() const { return _points; }
  const std::vector<float>& CheckpointOffsets() const { return _checkpointOffsets; }
  float length() const { return _length; }

  // An offset below 0 gives the start. Raises an ArgumentError if the offset is beyond the end, or if the
  // road has no length.
  Vector2 GetPositionByOffset(float offset) const;
  // Returns a position between the previous checkpoint and the checkpoint `currentRange`. After the last
  // checkpoint, there is one more range up to the end of the road.
  Vector2 GetPositionByOffset(size_t currentRange, float offsetInRange) const;

 private:
  std::vector<Vector2> _points;
  std::vector<float> _checkpointOffsets, _offsets;
  float _length = 0;
};

}  // namespace gui
