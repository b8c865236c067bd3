/*
 * Builds the grid's view of furniture, walls and wall items, and carries later changes of
 * furniture over from its wrapper. The fields are copies, so a change made directly on a wrapper
 * does not show here. None of these methods touches the grid: a new object occupies no cells until
 * it is added there.
 */
#include "game/shop/grid/MapItemOnGrid.h"

#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/walls/WallItemWrapper.h"

namespace shop {

// Members are initialised in the order of their declaration. `wrapper` is declared after the
// others, so `item` is moved from only when they have been read.
MapItemOnGrid::MapItemOnGrid(MapItemWrapperPtr item)
    : id(item->id),
      layer(item->layer),
      anchor_position(item->anchor_position),
      size(item->size),
      height(item->currentLvlTemplate().z),
      rotation(item->mapPosition.rotation),
      areaType(item->isInternal ? AreaType::Shop : AreaType::External),
      wrapper(std::move(item)) {}

MapItemOnGridPtr MapItemOnGrid::CreateWall(Vector2 anchor_position, int32_t rotation, int32_t w) {
  auto wall = std::make_shared<MapItemOnGrid>();
  wall->id = InternalShopItems::Wall;
  wall->type = MapItemType::Wall;
  wall->anchor_position = wall->position = anchor_position;
  wall->rotation = rotation;
  wall->size = {float(w), 1};
  return wall;
}

// The result has no id and no wrapper, which is enough to try out places for an item that does not
// exist yet.
MapItemOnGridPtr MapItemOnGrid::CreateWallItem(const WallItemTemplate& template_,
                                               const MapPosition& wallTilePosition) {
  auto item = std::make_shared<MapItemOnGrid>();
  item->type = template_.type == WallItemType::Window ? MapItemType::Window : MapItemType::WallItem;
  item->anchor_position = wallTilePosition.gridPosition;
  item->rotation = wallTilePosition.rotation;
  item->size = {float(template_.w), 1};
  item->layer = template_.layer;
  item->height = template_.z;
  return item;
}

MapItemOnGridPtr MapItemOnGrid::CreateWallItem(const WallItemWrapperPtr& wrapper) {
  MapItemOnGridPtr item = CreateWallItem(*wrapper->wallItemTemplate, wrapper->mapPosition);
  item->wallItemWrapper = wrapper;
  item->id = wrapper->id;
  return item;
}

MapItemOnGridPtr MapItemOnGrid::CreateWallSegment(const WallItemWrapperPtr& wrapper) {
  const WallItemTemplate& template_ = *wrapper->wallItemTemplate;
  MapItemOnGridPtr item = CreateWallItem(wrapper);
  item->type = template_.type != WallItemType::Section ? MapItemType::WallItem
               : template_.is_entrance == 1            ? MapItemType::Entrance
                                                       : MapItemType::Section;
  // Overrides the template's layer, so that IsFreeFor lets the segment block items on every layer.
  item->layer = SegmentLayer;
  item->anchor_position = wrapper->anchor_position;
  item->position = wrapper->mapPosition.gridPosition;
  return item;
}

void MapItemOnGrid::ChangePlacement(int32_t new_anchor_id, int32_t new_rotation, const std::string& map_id) {
  // The wrapper changes first and its values are then read back, so the two agree.
  wrapper->ChangeMapItemPlacement(new_anchor_id, new_rotation, map_id);
  anchor_position = wrapper->anchor_position;
  rotation = wrapper->mapPosition.rotation;
}

void MapItemOnGrid::ChangeLevel(bool isUp) {
  if (isUp)
    wrapper->IncrementLvl();
  else
    wrapper->DecrementLvl();
  // The size can differ between levels, so `cells` may no longer match it until the item is added
  // to the grid again.
  size = wrapper->size;
  height = wrapper->currentLvlTemplate().z;
}

}  // namespace shop
