#pragma once

#include <deque>
#include <future>
#include <map>

#include "game/dungeons/walking/PathGraph.h"
#include "game/dungeons/walking/PathPoint.h"
#include "libs/base/Delegate.h"

namespace dungeons {

struct DungeonPath {
  std::vector<Ref<PathPoint>> nodes;  // without the start
  bool failed = false;                // also from a point to itself
};

struct PathFindingRequest {
  Ref<PathPoint> from, to;
  Delegate<const DungeonPath&> onDone;  // may be none
  bool done = false;
  DungeonPath result;

  // Empty, and an error in the log, until the request is done.
  const DungeonPath& GetResult() const;
};

// Knows the ways of a map, and searches them on another thread, for one request after the other.
class DungeonPathfinder final : public Component {
 public:
  static constexpr int MaxFrames = 4;  // after that many frames the game waits for the search
  struct Connection {
    Ref<PathLine> path;
    Ref<PathPoint> point;  // at its other end
  };
  using Points = std::map<int32_t, std::vector<Connection>>;  // by id

  // Reads the map's ways; requests wait until this was called. If the ids don't count from 0, it logs an
  // error and keeps no ways.
  void Prepare(std::span<const Ref<PathLine>> pathLines);
  const Points& points() const { return _points; }
  const std::vector<Ref<PathPoint>>& spawns() const { return _spawns; }
  const std::vector<Ref<PathPoint>>& evacs() const { return _evacs; }
  // A random point with such a check. Each point is returned as often as it has ways; after that, none.
  Ref<PathPoint> GetCheckFor(Stats stats);

  void QueueJob(std::shared_ptr<PathFindingRequest> request) { _queue.push_back(std::move(request)); }
  // Answers the request that is being searched, and begins the next.
  void CalculatePathImmediate() { Process(true); }
  // From now on no request is answered.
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
