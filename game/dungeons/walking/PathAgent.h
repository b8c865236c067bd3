#pragma once

#include "game/dungeons/walking/DungeonPathfinder.h"
#include "libs/base/Event.h"

namespace dungeons {

// A figure's way along a path. GetNextPosition only calculates the next position; CommitMove applies it.
class PathAgent {
 public:
  float maxSpeed = 1;                      // units per second
  Event<const PathPoint&> onPointReached;  // raised for each point, including the last one
  Event<const PathPoint&> onDestReached;

  void SetGraph(const Ref<DungeonPathfinder>& graph) { _graph = graph; }
  void SetPath(std::span<const Ref<PathPoint>> path) { _path.assign(path.begin(), path.end()); }
  void SetToPosition(const Ref<PathPoint>& point);

  Vector3 GetNextPosition(float deltaTime, const Vector3& currentPosition);
  void CommitMove();

  const std::deque<Ref<PathPoint>>& path() const { return _path; }  // the points after `nextPoint()`
  const Ref<PathPoint>& currentPoint() const { return _currentPoint; }
  const Ref<PathPoint>& nextPoint() const { return _nextPoint; }
  bool atPath() const { return bool(_nextPoint); }
  Vector3 GetNextPathPointPosition(const Vector3& currentPosition) const {
    return _nextPoint ? _nextPoint->position() : currentPosition;
  }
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

// The step that a figure is going to make in this frame.
struct AgentMovementData {
  bool avoiding = false, stop = false;
  Vector3 sourcePos, position;  // the positions before and after the step
  Vector3 distPosition;         // the position of the figure's next point
  int32_t pathId = -1, targetId = -1;
  float maxSpeed = 0;  // the step's maximum length, doubled if `avoiding`
};

// Keeps figures from walking through each other: if two come too close, one of them waits or steps aside.
class DungeonAvoidanceModule {
 public:
  explicit DungeonAvoidanceModule(float agentRadius) : _squaredDiameter(4 * agentRadius * agentRadius) {}

  void Avoid(std::span<AgentMovementData> avoidances) const;

 private:
  float _squaredDiameter;
};

}  // namespace dungeons
