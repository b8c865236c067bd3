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

  // Below 0, returns the start of the road. Raises an ArgumentError above 1, or if the road has no length.
  Vector2 GetPositionByOffset(float offset) const;
  // The checkpoints divide the road into ranges: range 0 ends at the first checkpoint, the last range at the
  // end of the road. `offsetInRange` goes from 0 to 1.
  Vector2 GetPositionByOffset(size_t currentRange, float offsetInRange) const;

 private:
  std::vector<Vector2> _points;
  std::vector<float> _checkpointOffsets, _offsets;
  float _length = 0;
};

}  // namespace gui
