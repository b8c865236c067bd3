/*
 * Turns a map's lines into a graph and answers path requests in the order of their arrival.
 * Prepare builds the lookup tables and an immutable graph. Process, called in each frame, collects
 * a finished search and starts the next one on another thread. That thread only gets the graph and
 * two ids, while points and requests are touched on the calling thread alone.
 */
#include "game/dungeons/walking/DungeonPathfinder.h"

#include "libs/base/Random.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

const DungeonPath& PathFindingRequest::GetResult() const {
  if (!done) CustomLog::LogError("Path is not done yet. Please wait for the IsDone function to return true.");
  return result;
}

// ---- the map's paths

void DungeonPathfinder::Prepare(std::span<const Ref<PathLine>> pathLines) {
  // A running search uses the old paths, so it must be repeated.
  if (_currentRequest) _queue.push_front(std::move(_currentRequest));
  _points.clear();
  _checks.clear();
  _spawns.clear();
  _evacs.clear();
  // A search that is still running shares ownership of the old graph, which therefore lives until
  // the search ends.
  _graph = nullptr;

  std::vector<Ref<PathLine>> lines;
  std::vector<Ref<PathPoint>> ends;
  for (const Ref<PathLine>& line : pathLines)
    if (line && line->IsValid()) {
      lines.push_back(line);
      for (const Ref<PathPoint>& end : {line->p0, line->p1})
        if (!std::ranges::count(ends, end)) ends.push_back(end);
    }
  std::ranges::sort(ends, {}, [](const Ref<PathPoint>& point) { return point->id; });
  // Sorted ids must equal their index, so gaps and duplicates both fail: 0, 1, 3 stops at 3, and
  // 0, 1, 1 at the second 1.
  for (int32_t id = 0; const Ref<PathPoint>& point : ends)
    if (point->id != id++)
      return CustomLog::LogError("The ids of a map's path points must be 0, 1, 2, ... without gaps");

  _pointIds = std::move(ends);
  for (const Ref<PathLine>& line : lines) {
    Register(line, line->p0, line->p1);
    Register(line, line->p1, line->p0);
  }
  PathGraph graph;
  for (const auto& [id, connections] : _points) {
    // The neighbours of all nodes lie in one list. If node 0 has two and node 1 has three, they
    // start at 0 and 2. The map is ordered by id, so a node's index is its id.
    graph.nodes.push_back({_pointIds[size_t(id)]->position(), graph.coonections.size(), connections.size()});
    for (const Connection& connection : connections) graph.coonections.push_back(connection.point->id);
  }
  if (!graph.nodes.empty()) _graph = std::make_shared<const PathGraph>(std::move(graph));
}

void DungeonPathfinder::Register(const Ref<PathLine>& line, const Ref<PathPoint>& point,
                                 const Ref<PathPoint>& other) {
  // Must be read before the next line creates the entry. It keeps a point where several lines meet
  // from being listed repeatedly as a spawn or exit.
  const bool isNew = !_points.contains(point->id);
  _points[point->id].push_back({line, other});
  for (const StatCheckPoint& check : point->checks) _checks[check.stat].push_back(point);
  if (isNew && point->spawnPoint) _spawns.push_back(point);
  if (isNew && point->evacPoint) _evacs.push_back(point);
}

Ref<PathPoint> DungeonPathfinder::GetCheckFor(Stats stats) {
  std::vector<Ref<PathPoint>>& left = _checks[stats];
  if (left.empty()) return nullptr;
  const auto chosen = left.begin() + Chance().Range(0, int32_t(left.size()));
  const Ref<PathPoint> point = *chosen;
  left.erase(chosen);
  return point;
}

// ---- requests

void DungeonPathfinder::Process(bool forceCompletion) {
  if (_currentRequest && (forceCompletion || ++_framesProcessed >= MaxFrames ||
                          _job.wait_for(std::chrono::seconds(0)) == std::future_status::ready))
    Answer();
  // Checked after Answer, because the request's callback may have disposed this pathfinder or
  // started another search.
  if (_disposed || _currentRequest || _queue.empty() || !_graph) return;

  _currentRequest = std::move(_queue.front());
  _queue.pop_front();
  _framesProcessed = 0;
  // FindPath rejects -1 as out of range, so a request without a point is answered as failed.
  auto idOf = [](const Ref<PathPoint>& point) { return point ? point->id : -1; };
  _job = std::async(std::launch::async, &PathGraph::FindPath, _graph, idOf(_currentRequest->from),
                    idOf(_currentRequest->to));
}

void DungeonPathfinder::Answer() {
  // Taken out first, so that the callback below finds no current request and may use the
  // pathfinder again.
  const std::shared_ptr<PathFindingRequest> request = std::move(_currentRequest);
  for (const int32_t id : _job.get()) request->result.nodes.push_back(_pointIds.at(size_t(id)));
  request->result.failed = request->result.nodes.empty();
  request->done = true;
  std::exchange(request->onDone, {})(request->result);
}

void DungeonPathfinder::Dispose() {
  if (std::exchange(_disposed, true)) return;
  _job = {};  // waits for the end of the search
  _currentRequest = nullptr;
  _graph = nullptr;
  CustomLog::Log("Pathfinder Dispose");
}

}  // namespace dungeons
