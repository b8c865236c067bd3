#pragma once

#include <vector>

#include "engine/Math.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A road through points, with checkpoints on it. Offsets are parts of its length, from 0 to 1.
class MapPath {
 public:
  MapPath() = default;
  explicit MapPath(std::vector<Vector2> points, std::vector<float> checkpointOffsets = {});

  const std::vector<Vector2>& Points() const { return _points; }
  const std::vector<float>& CheckpointOffsets() const { return _checkpointOffsets; }
  float length() const { return _length; }

  // An offset before the start gives the start. An offset beyond the end raises an ArgumentError, and so does
  // any offset on a road without length.
  Vector2 GetPositionByOffset(float offset) const;
  // A position on the stretch that leads to this checkpoint; the stretch after the last checkpoint leads to
  // the end.
  Vector2 GetPositionByOffset(size_t currentRange, float offsetInRange) const;

 private:
  std::vector<Vector2> _points;
  std::vector<float> _checkpointOffsets, _offsets;
  float _length = 0;
};

}  // namespace gui
