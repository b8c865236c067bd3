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
// GetPath and the two functions after it start a search. The next UpdateLogic calls `success` or `fail`. If
// the game reconnects first, neither of them is called.
//
// Write callbacks as `{this, &MoveState::OnPath}`. Then they aren't called after `this` was destroyed.
class IPathfinderService {
 public:
  using OnPath = Delegate<const PathPtr&>;
  using OnPoint = Delegate<const customers::ShopItemActivePoint&>;
  using OnFail = Delegate<>;
  virtual ~IPathfinderService() = default;

  // ---- searches
  // If `ignoreAgents` is true, the path may lead through people. If `useTask` is false, GetPath itself calls
  // `success` or `fail` before it returns.
  virtual void GetPath(Vector2Int startPoint, Vector2Int destinationPoint, OnPath success, OnFail fail,
                       bool ignoreAgents = false, bool useTask = true) = 0;
  // Finds a path that may lead through furniture, but not through walls.
  virtual void GetPathIgnoreInterior(Vector2Int startPoint, Vector2Int destinationPoint, OnPath success,
                                     OnFail fail) = 0;
  // Finds a cell from which the item can be used.
  virtual void GetNearestInternalPoint(shop::MapItemOnGridPtr item, OnPoint success, OnFail fail,
                                       bool ignoreAgents = false) = 0;

  // ---- the ground. Until the server has sent the map, Size() is 0 and no cell is walkable.
  virtual Vector3 gridStartPosition() const = 0;
  virtual Vector2Int Size() const = 0;
  virtual const WalkableGrid& map() const = 0;
  virtual const Grid<float>& z_Map() const = 0;  // the total height of the items on each cell
  virtual const std::vector<Vector2Int>& EntrancePoints() const = 0;
  virtual const std::vector<Vector2Int>& LeavePoints() const = 0;
  // Whether the position is on the street, where the navigation mesh guides people.
  virtual bool InNavMeshControlZone(const Vector3& worldPosition) const = 0;
  // Returns the cell of the grid that is nearest to the position.
  virtual Vector2Int GetRoundGridPosition(const Vector3& position) const = 0;
  virtual Vector2Int GetCentralPoint(const shop::MapItemOnGrid& item) const = 0;

  // Whether people can be teleported to the cell. True if it is walkable, even if somebody stands on it.
  virtual bool IsTeleport(Vector2Int point) const = 0;
  // True if the cell is walkable, nobody stands on it, and nobody is about to enter it.
  virtual bool HasPath(Vector2Int point) const = 0;
  // Whether people can get from the shop's door to the cell.
  virtual bool IsAvailableInternalPoint(Vector2Int point) const = 0;
  virtual bool HasAgent(Vector2Int point) const = 0;

  // ---- walkers
  virtual void AddAgent(const Ref<IPathAgent>& agent) = 0;
  virtual void RemoveAgent(const Ref<IPathAgent>& agent) = 0;
  virtual std::vector<Ref<IPathAgent>> GetAgents() const = 0;
  virtual void StopAllAgents(bool isStop) = 0;  // false lets the agents walk on

  // Called in every frame while the player is in the game. Delivers the paths that were found, and decides
  // which walkers have to wait.
  virtual void UpdateLogic() = 0;
  // Builds the grids. Called when the server has sent the map.
  virtual void OnResyncFinished() = 0;
};

}  // namespace pathfinder
