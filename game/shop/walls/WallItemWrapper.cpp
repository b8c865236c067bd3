/*
 * Turns the anchor tile, rotation and width of a placed wall item into its position on the map.
 */
#include "game/shop/walls/WallItemWrapper.h"

namespace shop {

// The members are set in the order of the struct, so `record` is still read before mapItem takes
// it over.
WallItemWrapper::WallItemWrapper(MapItemPtr record, const WallItemTemplate& template_, int32_t size_x)
    : id(record->id),
      name(template_.name),
      mapPosition{.rotation = record->placement.value().rotation},
      anchor_position(MapArithmetic::TileToVector(record->placement->anchor_id, size_x)),
      wallItemTemplate(&template_),
      mapItem(std::move(record)) {
  CalculatePosition();
}

void WallItemWrapper::CalculatePosition() {
  Vector2 center = MapArithmetic::GetGridCenter({float(wallItemTemplate->w), 0}, mapPosition.rotation);
  mapPosition.gridPosition =
      MapArithmetic::ShiftPositionByRotation(mapPosition.rotation, anchor_position, {center.x, 0});
}

}  // namespace shop
