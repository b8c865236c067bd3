/*
 * Keeps walkers going between random cells. A walker is either in `_walking` or held by the
 * callback of a search, which puts him back into the list. First searches that fail are counted in
 * `_missing` and repeated by Frame. The pool below is independent of this and recycles marker
 * objects.
 */
#include "game/pathfinder/PathfinderDebug.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/pathfinder/PathfinderAgent.h"
#include "libs/base/Random.h"

namespace pathfinder {

void PathfinderDebug::Created() { _agentsRoot = SceneObject::Create("AgentsRoot"); }

Vector2Int PathfinderDebug::AnyCell() const {
  return {Chance().Range(0, _pathfinder->Size().x), Chance().Range(0, _pathfinder->Size().y)};
}

// If no path is found, tries again in the next frame.
void PathfinderDebug::CreatePath() {
  auto spawn = [this](const PathPtr& path) {
    auto walker = TheTemplates().Copy<PathfinderAgent>(PathfinderAgent::TemplatePath, _agentsRoot);
    // The position comes first, because InitPath reads it.
    walker->SetWorldPosition(path->pathPoints.front());
    walker->InitPath(path);
    _walking.push_back(walker);
  };
  _pathfinder->GetPath(AnyCell(), AnyCell(), {this, spawn}, {this, [this] { ++_missing; }});
}

void PathfinderDebug::SendOn(const Ref<PathfinderAgent>& walker) {
  // Runs after success and failure alike. Without a new path the walker returns with his finished
  // one, so the next Frame searches again. If he was destroyed meanwhile, Frame drops him.
  auto done = [this, walker] { _walking.push_back(walker); };
  auto walk = [walker, done](const PathPtr& path) {
    if (walker) walker->InitPath(path);
    done();
  };
  _pathfinder->GetPath(_pathfinder->GetRoundGridPosition(walker->WorldPosition()), AnyCell(), {this, walk},
                       {this, done});
}

void PathfinderDebug::Frame() {
  // Taking the count first leaves searches that fail during the loop to the next frame.
  for (int32_t count = std::exchange(_missing, 0); count > 0; --count) CreatePath();
  // The list is emptied before the loop, since both branches may add to it.
  for (const Ref<PathfinderAgent>& walker : std::exchange(_walking, {}))
    if (walker) {
      if (walker->path()->IsComplete())
        SendOn(walker);
      else
        _walking.push_back(walker);
    }
}

ObstaclePool::ObstaclePool(int32_t count) : _root(SceneObject::Create("ObstaclePoolRoot")) {
  for (; count > 0; --count) Grow();
}

void ObstaclePool::Grow() {
  _markers.emplace_back(TheTemplates().Find("PathfinderAgent/Obstacle")->Copy(_root))->SetActive(false);
}

void ObstaclePool::Spawn(const Vector3& position) {
  // Markers below `_used` are visible, the rest are hidden. A pool of 2 makes another marker at
  // the third Spawn.
  if (_used == _markers.size()) Grow();
  SceneObject& marker = *_markers[_used++];
  marker.transform().SetPosition(position);
  marker.SetActive(true);
}

void ObstaclePool::ClearPool() {
  for (; _used > 0; --_used) {
    _markers[_used - 1]->SetActive(false);
    _markers[_used - 1]->transform().SetPosition({});
  }
}

}  // namespace pathfinder
