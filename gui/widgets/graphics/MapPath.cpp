/*
 * Measures a polyline once, in the constructor, and then turns fractions of its length into points
 * by interpolating within the matching segment. The version with ranges first converts its
 * arguments to such a fraction.
 */
#include "gui/widgets/graphics/MapPath.h"

#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace gui {

MapPath::MapPath(std::vector<Vector2> points, std::vector<float> checkpointOffsets)
    : _points(std::move(points)), _checkpointOffsets(std::move(checkpointOffsets)), _offsets{0} {
  for (size_t i = 1; i < _points.size(); ++i)
    _offsets.push_back(_length += (_points[i] - _points[i - 1]).length());
  // Points (0, 0), (30, 0) and (30, 10) give the offsets 0, 0.75 and 1. A road without length gets
  // NaN here.
  for (size_t i = 1; i < _offsets.size(); ++i) _offsets[i] /= _length;
}

Vector2 MapPath::GetPositionByOffset(float offset) const {
  for (size_t i = 0; i + 1 < _points.size(); ++i) {
    // The negated comparison also skips NaN, so a road without length ends at the throw.
    if (!(_offsets[i + 1] >= offset)) continue;
    float span = _offsets[i + 1] - _offsets[i];
    return _points[i] +
           (_points[i + 1] - _points[i]) * (span > 0 ? Clamp01((offset - _offsets[i]) / span) : 0);
  }
  throw ArgumentError(Format("Invalid offset {0}", offset), "offset");
}

Vector2 MapPath::GetPositionByOffset(size_t currentRange, float offsetInRange) const {
  // With checkpoints at 0.3 and 0.8, the middle of range 1 is 0.55.
  float start = currentRange == 0 ? 0 : _checkpointOffsets.at(currentRange - 1);
  float end = currentRange == _checkpointOffsets.size() ? 1 : _checkpointOffsets.at(currentRange);
  // The minimum stops rounding from passing `end`; a result just above 1 would throw.
  return GetPositionByOffset(std::min(start + Clamp01(offsetInRange) * (end - start), end));
}

}  // namespace gui
