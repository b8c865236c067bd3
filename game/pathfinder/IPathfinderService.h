#pragma once

#include <vector>

#include "game/pathfinder/IPathAgent.h"
#include "game/shop/MapPointers.h"

namespace customers {
struct ShopItemActivePoint;
}

namespace pathfinder {

class WalkableGrid;

// Finds routes across the shop's grid, and keeps walkers out of each other's way.
//
// GetPath and the next two functions start a search. Then UpdateLogic calls `success` or `fail`, except after
// a reconnect. Callbacks like `{this, &MoveState::OnPath}` aren't called after `this` was destroyed.
class IPathfinderService {
 public:
  using OnPath = Delegate<const PathPtr&>;
  using OnPoint = Delegate<const customers::ShopItemActivePoint&>;
  using OnFail = Delegate<>;
  virtual ~IPathfinderService() = default;

  // ---- searches
  // With `ignoreAgents`, the path may lead through people. Without `useTask`, the callback comes at once.
  virtual void GetPath(Vector2Int startPoint, Vector2Int destinationPoint, OnPath success, OnFail fail,
                       bool ignoreAgents = false, bool useTask = true) = 0;
  // Finds a path that may lead through furniture, but not through walls.
  virtual void GetPathIgnoreInterior(Vector2Int startPoint, Vector2Int destinationPoint, OnPath success,
                                     OnFail fail) = 0;
  // Finds a cell from which the item can be used.
  virtual void GetNearestInternalPoint(shop::MapItemOnGridPtr item, OnPoint success, OnFail fail,
                                       bool ignoreAgents = false) = 0;

  // ---- the ground. Until the server has sent the map, it has no size, and no cell is walkable.
  virtual Vector3 gridStartPosition() const = 0;
  virtual Vector2Int Size() const = 0;
  virtual const WalkableGrid& map() const = 0;
  virtual const Grid<float>& z_Map() const = 0;  // the height of the items on each cell
  virtual const std::vector<Vector2Int>& EntrancePoints() const = 0;
  virtual const std::vector<Vector2Int>& LeavePoints() const = 0;
  // Whether the position is on the street, where the navigation mesh guides people.
  virtual bool InNavMeshControlZone(const Vector3& worldPosition) const = 0;
  // The nearest cell of the grid.
  virtual Vector2Int GetRoundGridPosition(const Vector3& position) const = 0;
  virtual Vector2Int GetCentralPoint(const shop::MapItemOnGrid& item) const = 0;

  // Whether the cell is walkable, even if somebody stands on it.
  virtual bool IsTeleport(Vector2Int point) const = 0;
  // Whether the cell is walkable, and nobody stands on it or is about to enter it.
  virtual bool HasPath(Vector2Int point) const = 0;
  // Whether people can get from the shop's door to the cell.
  virtual bool IsAvailableInternalPoint(Vector2Int point) const = 0;
  virtual bool HasAgent(Vector2Int point) const = 0;

  // ---- walkers
  virtual void AddAgent(const Ref<IPathAgent>& agent) = 0;
  virtual void RemoveAgent(const Ref<IPathAgent>& agent) = 0;
  virtual std::vector<Ref<IPathAgent>> GetAgents() const = 0;
  virtual void StopAllAgents(bool isStop) = 0;  // false lets the agents walk on

  // Called in every frame. Delivers the paths that were found, and decides which walkers have to wait.
  virtual void UpdateLogic() = 0;
  // Builds the grids. Called when the server has sent the map.
  virtual void OnResyncFinished() = 0;
};

}  // namespace pathfinder
