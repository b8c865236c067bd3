#pragma once

#include <vector>

#include "core/container/LazyInjection.h"
#include "engine/Vector2Int.h"
#include "engine/scene/Component.h"

namespace pathfinder {

class IPathfinderService;
class PathfinderAgent;

// For developers: creates walkers who go from one random cell to the next, for ever.
class PathfinderDebug final : public Component {
 public:
  void CreatePath();  // adds one more walker

 protected:
  void Created() override;
  void Frame() override;

 private:
  Vector2Int AnyCell() const;
  void SendOn(const Ref<PathfinderAgent>& walker);

  LazyInjection<IPathfinderService> _pathfinder;
  Ref<SceneObject> _agentsRoot;
  int32_t _missing = 0;
  std::vector<Ref<PathfinderAgent>> _walking;
};

// For developers: markers at given positions, reused after ClearPool.
class ObstaclePool {
 public:
  explicit ObstaclePool(int32_t count);
  void Spawn(const Vector3& position);
  void ClearPool();

 private:
  void Grow();

  Ref<SceneObject> _root;
  std::vector<Ref<SceneObject>> _markers;
  size_t _used = 0;
};

}  // namespace pathfinder
