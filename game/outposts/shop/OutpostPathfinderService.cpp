/*
 * Limits where visitors can walk in an outpost. ImitateWalls blocks lines of cells around the
 * first opened sector and leaves gaps in line with the entrance. InNavMeshControlZone tells
 * whether a position belongs to the street, and leaves the decision to the condition object from
 * the scene, for which EdgeNavmeshCondition compares one coordinate with an edge.
 */
#include "game/outposts/shop/OutpostPathfinderService.h"

#include <algorithm>

#include "core/commands/payloads/shop/MapPayloads.h"
#include "game/data/shop/MapTemplate.h"
#include "game/outposts/shop/IOutpostServicesProvider.h"
#include "game/shop/grid/MapArithmetic.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "libs/base/Text.h"

namespace outposts {

// Reads the navmesh condition once, so the outpost's scene must provide it before this service is
// created.
OutpostPathfinderService::OutpostPathfinderService(IOutpostServicesProvider& scene,
                                                   IOutpostMapGeometricService& geometry,
                                                   IOutpostBuildingManager& layout,
                                                   IOutpostMapItemManager& items,
                                                   IOutpostShopItemsInfoProvider& activeAreas)
    : PathfinderService(geometry, layout, items, activeAreas),
      _layout(layout),
      _navmeshCondition(scene.navMeshCondition()) {}

bool OutpostPathfinderService::InNavMeshControlZone(const Vector3& worldPosition) const {
  // Without a condition, every position counts as street. The start of the grid is subtracted
  // because the edge is stored relative to it.
  return !_navmeshCondition || _navmeshCondition->IsNavMeshZone(worldPosition - gridStartPosition());
}

void OutpostPathfinderService::ImitateWalls(pathfinder::WalkableGrid& grid) {
  std::optional<shop::MapWrapper> data = _layout.currentMapData();
  if (!data || data->map->opened_sectors.empty()) return;
  const MapTemplate& ground = *data->mapTemplate;
  // A name that isn't a number gives -1, which becomes a huge size_t, so the range check below
  // rejects it together with numbers that are too large.
  auto sector = size_t(ParseNumber<int32_t>(data->map->opened_sectors.front()).value_or(-1));
  if (sector >= ground.shop_extension_area.size()) return;

  auto corner = [&](size_t i) {
    return Vector2Int::Truncated(
        shop::MapArithmetic::TileToVector(ground.shop_extension_area[sector].at(i), ground.size_x));
  };
  // With near (2, 3) and far (9, 10), column 1 and row 11 are blocked completely. Column 10 and
  // row 2 are blocked except in line with an entrance point. The lines run across the whole grid,
  // not just along the sector.
  const Vector2Int near = corner(0), far = corner(1);
  for (int32_t y = 0; y < grid.height(); ++y) {
    grid.SetWalkableAt({near.x - 1, y}, false);
    SetNotWalkableIfNotEntry(grid, {far.x, y}, {1, 0});
  }
  for (int32_t x = 0; x < grid.width(); ++x) {
    grid.SetWalkableAt({x, far.y + 1}, false);
    SetNotWalkableIfNotEntry(grid, {x, near.y}, {0, -1});
  }
}

// Blocks `cell + shift`, unless `cell` is in the same row or column as the entrance.
void OutpostPathfinderService::SetNotWalkableIfNotEntry(pathfinder::WalkableGrid& grid, Vector2Int cell,
                                                        Vector2Int shift) const {
  // For an entrance point (5, 3) and near.y = 3, each cell of row 3 is in line, so row 2 isn't
  // blocked at all. In column 10, only (10, 3) is spared.
  auto isInLine = [&](Vector2Int entry) { return entry.x == cell.x || entry.y == cell.y; };
  if (std::ranges::none_of(EntrancePoints(), isInLine)) grid.SetWalkableAt(cell + shift, false);
}

bool EdgeNavmeshCondition::IsNavMeshZone(const Vector3& position) const {
  // The comparisons are strict, so a point exactly on the edge isn't street. With Front and an
  // edge at z = -2, z = -3 is street and z = -2 is not.
  switch (_customerEnterDirection) {
    case CustomerEnterDirection::Front:
      return position.z < _edge.z;
    case CustomerEnterDirection::Right:
      return position.x > _edge.x;
    case CustomerEnterDirection::Left:
      return position.x < _edge.x;
  }
  // Reached only with a value outside the enum, and then everything counts as street.
  return true;
}

}  // namespace outposts
