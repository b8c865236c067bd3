/*
 * Moves figures along the lines between path points and keeps them apart. GetNextPosition proposes
 * a step from the committed progress `_traversed`, Avoid may change or stop it, and CommitMove
 * accepts the progress and raises the events at a point. A step that isn't committed is calculated
 * anew in the next frame.
 */
#include "game/dungeons/walking/PathAgent.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

namespace {

float SquaredDistance(const Vector3& a, const Vector3& b) { return (a - b).squaredLength(); }

// Called when two figures come too close. Makes `a` wait or step aside, unless `b` has to wait.
void GiveWay(AgentMovementData& a, const AgentMovementData& b) {
  bool waits = false;
  if (a.pathId != b.pathId) {
    // On different lines, only the figure with the lower path id waits, and only if its step
    // brings it closer to the other. So two figures never block each other here.
    waits = a.pathId < b.pathId &&
            SquaredDistance(a.position, b.sourcePos) < SquaredDistance(a.sourcePos, b.sourcePos);
  } else if (a.targetId == b.targetId) {
    const float own = SquaredDistance(a.sourcePos, a.distPosition);
    const float others = SquaredDistance(b.sourcePos, b.distPosition);
    // The figure farther from the shared point waits. At equal distances the order in memory
    // decides, so that exactly one of them goes on.
    waits = own > others || (own == others && &a < &b);
  } else {
    // The other figure sees roughly the reverse direction, so the two step to opposite sides.
    const Vector3 aside = Cross((b.position - a.position).normalized(), Vector3::Up()).normalized();
    a.position = a.sourcePos + a.maxSpeed * aside;
  }
  if (waits) {
    a.stop = true;
    a.position = a.sourcePos;
  }
}

}  // namespace

void PathAgent::SetToPosition(const Ref<PathPoint>& point) {
  _currentPoint = point;
  _nextPoint = nullptr;
  _line = nullptr;
  _traversed = _possibleTraversed = 0;
  onPointReached.Raise(*_currentPoint);
}

void PathAgent::TakeNextLine() {
  _nextPoint = _path.front();
  _path.pop_front();
  if (const auto ways = _graph->points().find(_currentPoint->id); ways != _graph->points().end())
    for (const auto& [line, point] : ways->second)
      if (point == _nextPoint && !_line) _line = line;
  if (!_line)
    return CustomLog::LogError(
        Format("No connection found from {0} to {1}", _currentPoint->id, _nextPoint->id));
  if (_line->distance > 0) return;
  CustomLog::LogError(Format("Distance unbaked for {0}", _line->pathId));
  _line->BakeDistance();
}

// Moves in small steps of about 0.1 units, and measures each, because equal steps of `t` have different
// lengths on a curve.
Vector3 PathAgent::GetNextPosition(float deltaTime, const Vector3& currentPosition) {
  if (!_currentPoint) return currentPosition;
  if (!_line && !_path.empty()) TakeNextLine();
  if (!_line) return _currentPoint->position();

  // A line of length 5 gives 0.02, which is 0.1 units. A line without length is passed in one
  // step.
  const float piece = _line->distance > 0 ? 1 / (_line->distance * 10) : 1;
  float allowance = maxSpeed * deltaTime, t = _traversed;
  Vector3 point = currentPosition;
  while (t < 1 && allowance > 0) {
    t += piece;
    const Vector3 ahead = _line->GetPoint(t, *_nextPoint);
    const float chord = Distance(point, ahead);
    allowance -= chord;
    // Takes back the part that went too far. With 0.04 units left and a chord of 0.1, the
    // allowance is now -0.06, so a `piece` of 0.02 is reduced by 0.012.
    if (allowance < 0) t += piece * allowance / chord;
    point = _line->GetPoint(t, *_nextPoint);
  }
  _possibleTraversed = t;
  return point;
}

void PathAgent::CommitMove() {
  _traversed = _possibleTraversed;
  if (_traversed < 1) return;
  SetToPosition(Ref(_nextPoint));
  // Raised after onPointReached, so the last point's own effects come first.
  if (_path.empty()) onDestReached.Raise(*_currentPoint);
}

void DungeonAvoidanceModule::Avoid(std::span<AgentMovementData> avoidances) const {
  for (AgentMovementData& a : avoidances) {
    a.avoiding = false;
    // Figures that aren't on a line have the id -1: they neither give way nor are avoided.
    if (a.pathId == -1) continue;
    for (const AgentMovementData& b : avoidances) {
      if (&a == &b || b.pathId == -1 || SquaredDistance(a.position, b.position) >= _squaredDiameter) continue;
      a.avoiding = true;
      GiveWay(a, b);
    }
  }
}

}  // namespace dungeons
