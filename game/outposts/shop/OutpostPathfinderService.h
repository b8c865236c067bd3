#pragma once

#include <span>

#include "game/outposts/OutpostInterfaces.h"
#include "game/pathfinder/NavmeshConditionBase.h"
#include "game/pathfinder/PathfinderService.h"

namespace outposts {

class IOutpostServicesProvider;

// The pathfinder of an outpost. An outpost's grid has no walls, so this class blocks the cells around the
// floor.
class OutpostPathfinderService final : public pathfinder::PathfinderService {
 public:
  OutpostPathfinderService(IOutpostServicesProvider& scene, IOutpostMapGeometricService& geometry,
                           IOutpostBuildingManager& layout, IOutpostMapItemManager& items,
                           IOutpostShopItemsInfoProvider& activeAreas);

  bool InNavMeshControlZone(const Vector3& worldPosition) const override;

 private:
  void ImitateWalls(pathfinder::WalkableGrid& grid) override;
  void SetNotWalkableIfNotEntry(pathfinder::WalkableGrid& grid, Vector2Int cell, Vector2Int shift) const;

  IOutpostBuildingManager& _layout;
  Ref<pathfinder::NavmeshConditionBase> _navmeshCondition;
};

// The side of an outpost from which its visitors come.
ENUM(CustomerEnterDirection, int32_t, Front = 0, Right, Left)

// The street, where the navigation mesh guides visitors: all beyond `_edge`, on the side they come from.
class EdgeNavmeshCondition final : public pathfinder::NavmeshConditionBase {
 public:
  bool IsNavMeshZone(const Vector3& position) const override;

 private:
  SETTING(Vector3, _edge);  // where the street begins, relative to the grid's start
  SETTING(CustomerEnterDirection, _customerEnterDirection, CustomerEnterDirection::Front);
};

}  // namespace outposts
