#pragma once

#include <map>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/pathfinder/CustomerTeleportService.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/pathfinder/SearchQueue.h"
#include "game/pathfinder/WalkableGrid.h"

namespace customers {
class IShopItemsInfoProvider;
}
namespace shop {
class IMapItemManager;
class IShopBuilderManager;
}  // namespace shop

namespace pathfinder {

class IPathfinderJournal;

// Grids and searches are in PathfinderService.cpp, the walkers in PathfinderAgentCollisions.cpp.
class PathfinderService : public IPathfinderService, public BaseRKCommandSubscriber {
 public:
  PathfinderService(shop::IMapGeometricService& geometry, shop::IShopBuilderManager& layout,
                    shop::IMapItemManager& items, customers::IShopItemsInfoProvider& activeAreas);

  void GetPath(Vector2Int startPoint, Vector2Int destinationPoint, OnPath success, OnFail fail,
               bool ignoreAgents, bool useTask) override;
  void GetPathIgnoreInterior(Vector2Int startPoint, Vector2Int destinationPoint, OnPath success,
                             OnFail fail) override;
  void GetNearestInternalPoint(shop::MapItemOnGridPtr item, OnPoint success, OnFail fail,
                               bool ignoreAgents) override;

  Vector3 gridStartPosition() const override;
  Vector2Int Size() const override { return {_searchGrid.width(), _searchGrid.height()}; }
  const WalkableGrid& map() const override { return _searchGrid; }
  const Grid<float>& z_Map() const override { return _z_map; }
  const std::vector<Vector2Int>& EntrancePoints() const override { return _entrancePoints; }
  const std::vector<Vector2Int>& LeavePoints() const override { return _leavePoints; }
  bool InNavMeshControlZone(const Vector3& worldPosition) const override;
  Vector2Int GetRoundGridPosition(const Vector3& position) const override;
  Vector2Int GetCentralPoint(const shop::MapItemOnGrid& item) const override;

  bool IsTeleport(Vector2Int point) const override { return _searchGrid.IsWalkableAt(point); }
  bool HasPath(Vector2Int point) const override { return IsTeleport(point) && !_markedCells.contains(point); }
  bool IsAvailableInternalPoint(Vector2Int point) const override { return _internalGrid.IsWalkableAt(point); }
  bool HasAgent(Vector2Int point) const override;

  void AddAgent(const Ref<IPathAgent>& agent) override;
  void RemoveAgent(const Ref<IPathAgent>& agent) override;
  std::vector<Ref<IPathAgent>> GetAgents() const override;
  void StopAllAgents(bool isStop) override;

  void UpdateLogic() override;
  void OnResyncFinished() override;
  void OnReConnect() override;

  // For developers: draws the search grid into the log.
  void LogMap(Vector2Int start, Vector2Int destination) const;

 protected:
  // For maps without walls: override this to make the cells around the floor unwalkable.
  virtual void ImitateWalls(WalkableGrid&) {}

 private:
  struct Walker {
    Ref<IPathAgent> agent;
    Vector2Int cell;  // where the agent was at the last check
  };

  // ---- grids and requests
  void RecalculateGrids();
  void OnAddShopRegion(const shop::ExtensionRegionPtr&) { RecalculateGrids(); }
  void StartPathTask(const WalkableGrid& grid, Vector2Int start, Vector2Int destination, OnPath success,
                     OnFail fail, bool ignoreAgents, bool useTask);
  PathPtr MakePath(const std::vector<Vector2Int>& turns, bool ignoreAgents);
  customers::ShopItemActivePoint ChoosePoint(const shop::MapItemOnGrid& item, const WalkableGrid& reachable,
                                             bool ignoreAgents);

  // ---- walkers. Path::IsComplete calls listeners, which may remove any walker.
  Vector2Int CellOf(const IPathAgent& agent) const;
  Walker* Find(const Ref<IPathAgent>& agent);
  // Returns the cells of agents who have arrived or are waiting.
  std::vector<Vector2Int> CellsOfStandingAgents();
  void SortAgents();
  void OnPathCompleted(bool) { _needRecalculateCollisions = true; }
  void PullStackedAgentsApart();
  void RecalculateAllAgentCollision();
  void ClaimCellsAhead(const Ref<IPathAgent>& agent);
  bool CanMarkCell(Vector2Int cell, const Ref<IPathAgent>& agent, size_t stepsAhead);
  bool NeedToRecalculatePathForSelf(const IPathAgent& agent, const IPathAgent& other) const;
  void FindDetour(const Ref<IPathAgent>& agent);
  void Journal(const IPathAgent& agent, std::string_view line) const;

  shop::IMapGeometricService& _mapGeometricService;
  shop::IMapItemManager& _mapItemManager;
  customers::IShopItemsInfoProvider& _shopItemsInfoProvider;
  LazyInjection<IPathfinderJournal> _journal;
  CustomerTeleportService _customerTeleportService;

  bool _isSyncCompleted = false;
  WalkableGrid _searchGrid;      // walls, furniture and the fence are in the way
  WalkableGrid _noInteriorGrid;  // only walls and the fence are in the way
  WalkableGrid _floorGrid;       // the free floor of the shop
  WalkableGrid _internalGrid;    // the floor cells to which people can get from the door
  Grid<float> _z_map;
  std::vector<Vector2Int> _entrancePoints;
  const std::vector<Vector2Int> _leavePoints{{0, 0}, {39, 0}};

  std::vector<Walker> _agents;  // the oldest path first
  std::map<Vector2Int, Ref<IPathAgent>> _markedCells;
  int32_t _pathAge = 0;
  double _nextUpdateTime = 0;
  bool _needRecalculateCollisions = false;
  SearchQueue _actions;
};

}  // namespace pathfinder
