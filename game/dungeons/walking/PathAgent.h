#pragma once

#include "game/dungeons/walking/DungeonPathfinder.h"
#include "libs/base/Event.h"

namespace dungeons {

// Follows a path along its lines. The next step is only proposed, and counts when it is committed.
class PathAgent {
 public:
  float maxSpeed = 1;                      // units a second
  Event<const PathPoint&> onPointReached;  // raised for each point, the last too
  Event<const PathPoint&> onDestReached;

  void SetGraph(const Ref<DungeonPathfinder>& graph) { _graph = graph; }
  void SetPath(std::span<const Ref<PathPoint>> path) { _path.assign(path.begin(), path.end()); }
  void SetToPosition(const Ref<PathPoint>& point);

  Vector3 GetNextPosition(float deltaTime, const Vector3& currentPosition);
  void CommitMove();

  const std::deque<Ref<PathPoint>>& path() const { return _path; }  // after the next point
  const Ref<PathPoint>& currentPoint() const { return _currentPoint; }
  const Ref<PathPoint>& nextPoint() const { return _nextPoint; }
  bool atPath() const { return bool(_nextPoint); }
  Vector3 GetNextPathPointPosition(const Vector3& currentPosition) const {
    return _nextPoint ? _nextPoint->position() : currentPosition;
  }
  // The id of the next point; -1 for none.
  int32_t GetNextWaypointId() const {
    return _nextPoint ? _nextPoint->id : _currentPoint ? _currentPoint->id : -1;
  }
  int32_t GetPathId() const { return _line ? _line->pathId : -1; }

 private:
  void TakeNextLine();

  Ref<DungeonPathfinder> _graph;
  std::deque<Ref<PathPoint>> _path;
  Ref<PathLine> _line;
  Ref<PathPoint> _currentPoint, _nextPoint;
  float _traversed = 0, _possibleTraversed = 0;
};

// The step that a figure means to take in this frame.
struct AgentMovementData {
  bool avoiding = false, stop = false;
  Vector3 sourcePos, position;  // where it stands, and will
  Vector3 distPosition;         // the position of its next point
  int32_t pathId = -1, targetId = -1;
  float maxSpeed = 0;  // the length of a step
};

// Keeps figures from walking through each other: they wait, or step aside.
class DungeonAvoidanceModule {
 public:
  explicit DungeonAvoidanceModule(float agentRadius) : _squaredDiameter(4 * agentRadius * agentRadius) {}

  void Avoid(std::span<AgentMovementData> avoidances) const;

 private:
  float _squaredDiameter;
};

}  // namespace dungeons
