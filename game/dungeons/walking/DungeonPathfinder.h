#pragma once

#include <deque>
#include <future>
#include <map>

#include "game/dungeons/walking/PathGraph.h"
#include "game/dungeons/walking/PathPoint.h"
#include "libs/base/Delegate.h"

namespace dungeons {

struct DungeonPath {
  std::vector<Ref<PathPoint>> nodes;  // without the starting point
  bool failed = false;                // also true for a path from a point to itself
};

struct PathFindingRequest {
  Ref<PathPoint> from, to;
  Delegate<const DungeonPath&> onDone;  // may be empty
  bool done = false;
  DungeonPath result;

  // If the request isn't done yet, logs an error and returns an empty path.
  const DungeonPath& GetResult() const;
};

// Finds paths on a map. The search runs on another thread, one request after the other.
class DungeonPathfinder final : public Component {
 public:
  static constexpr int MaxFrames = 4;  // after this many frames the main thread waits for the search
  struct Connection {
    Ref<PathLine> path;
    Ref<PathPoint> point;  // the other end of `path`
  };
  using Points = std::map<int32_t, std::vector<Connection>>;  // by the points' ids

  // Sets the map's paths. Until then, requests wait. The points' ids must be 0, 1, 2, …; otherwise an error
  // is logged and no path can be found.
  void Prepare(std::span<const Ref<PathLine>> pathLines);
  const Points& points() const { return _points; }
  const std::vector<Ref<PathPoint>>& spawns() const { return _spawns; }
  const std::vector<Ref<PathPoint>>& evacs() const { return _evacs; }
  // A random point where heroes can perform a check of this stat, or null if none is left. Each point is
  // returned at most once for each path that ends there.
  Ref<PathPoint> GetCheckFor(Stats stats);

  void QueueJob(std::shared_ptr<PathFindingRequest> request) { _queue.push_back(std::move(request)); }
  // Waits for the current search, passes its result on, and starts the next request.
  void CalculatePathImmediate() { Process(true); }
  // Stops the pathfinder: no more requests are answered.
  void Dispose();

 private:
  void Frame() override { Process(false); }
  void Destroyed() override { Dispose(); }

  void Register(const Ref<PathLine>& line, const Ref<PathPoint>& point, const Ref<PathPoint>& other);
  void Process(bool forceCompletion);
  void Answer();

  Points _points;
  std::vector<Ref<PathPoint>> _pointIds, _spawns, _evacs;
  std::map<Stats, std::vector<Ref<PathPoint>>> _checks;
  std::shared_ptr<const PathGraph> _graph;

  std::deque<std::shared_ptr<PathFindingRequest>> _queue;
  std::shared_ptr<PathFindingRequest> _currentRequest;
  std::future<std::vector<int32_t>> _job;
  int _framesProcessed = 0;
  bool _disposed = false;
};

}  // namespace dungeons
