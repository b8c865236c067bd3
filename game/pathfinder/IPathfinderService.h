#pragma once

#include <vector>

#include "game/pathfinder/IPathAgent.h"
#include "game/shop/MapPointers.h"

namespace customers {
struct ShopItemActivePoint;
}

namespace pathfinder {

class WalkableGrid;

// Finds routes across the shop's grid, and keeps those who walk them out of each other's way.
//
// A request calls one of its two callbacks in a later UpdateLogic, or neither after a reconnect. Give the
// callbacks their owner: `{this, &MoveState::OnPath}`.
class IPathfinderService {
 public:
  using OnPath = Delegate<const PathPtr&>;
  using OnPoint = Delegate<const customers::ShopItemActivePoint&>;
  using OnFail = Delegate<>;
  virtual ~IPathfinderService() = default;

  // ---- requests
  // With `ignoreAgents`, the path may lead through people. Without `useTask`, the callback is called before
  // GetPath returns.
  virtual void GetPath(Vector2Int startPoint, Vector2Int destinationPoint, OnPath success, OnFail fail,
                       bool ignoreAgents = false, bool useTask = true) = 0;
  // Finds a path through furniture, but not through walls.
  virtual void GetPathIgnoreInterior(Vector2Int startPoint, Vector2Int destinationPoint, OnPath success,
                                     OnFail fail) = 0;
  // Finds a cell from which the item can be used.
  virtual void GetNearestInternalPoint(shop::MapItemOnGridPtr item, OnPoint success, OnFail fail,
                                       bool ignoreAgents = false) = 0;

  // ---- the ground. Before the first sync it has no size, and nothing is walkable.
  virtual Vector3 gridStartPosition() const = 0;
  virtual Vector2Int Size() const = 0;
  virtual const WalkableGrid& map() const = 0;
  virtual const Grid<float>& z_Map() const = 0;  // heights
  virtual const std::vector<Vector2Int>& EntrancePoints() const = 0;
  virtual const std::vector<Vector2Int>& LeavePoints() const = 0;
  // Whether the position is on the street, where people go by the navigation mesh.
  virtual bool InNavMeshControlZone(const Vector3& worldPosition) const = 0;
  // The nearest cell of the grid.
  virtual Vector2Int GetRoundGridPosition(const Vector3& position) const = 0;
  virtual Vector2Int GetCentralPoint(const shop::MapItemOnGrid& item) const = 0;

  virtual bool IsTeleport(Vector2Int point) const = 0;  // whether the cell is walkable
  virtual bool HasPath(Vector2Int point) const = 0;     // whether the cell is walkable and nobody claims it
  virtual bool IsAvailableInternalPoint(Vector2Int point) const = 0;  // whether the door leads to the cell
  virtual bool HasAgent(Vector2Int point) const = 0;                  // whether somebody is on the cell

  // ---- walkers
  virtual void AddAgent(const Ref<IPathAgent>& agent) = 0;
  virtual void RemoveAgent(const Ref<IPathAgent>& agent) = 0;
  virtual std::vector<Ref<IPathAgent>> GetAgents() const = 0;
  virtual void StopAllAgents(bool isStop) = 0;  // doesn't stop people on the street; unused

  // Called in every frame of a session: delivers the paths that were found, and decides who has to wait.
  virtual void UpdateLogic() = 0;
  // Called when the server has sent the map. Builds the grids.
  virtual void OnResyncFinished() = 0;
};

}  // namespace pathfinder
