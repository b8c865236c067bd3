#include "game/shop/building/MapVisualService.h"

#include <algorithm>

#include "game/data/settings/ISettingsDict.h"
#include "game/shop/building/FloorTiling.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"
#include "game/shop/walls/IWallItemsManager.h"
#include "libs/logging/CustomLog.h"

namespace shop {

IShopSurfaceKitsModel& MapVisualService::shopSurfaceModel() const { return *_shopSurfaceModel; }
IWallItemsManager& MapVisualService::wallItemsModel() const { return *_wallItemsModel; }

void MapVisualService::Init() {
  _tilingFloor.clear();
  _walls.clear();
  _corners.clear();
  _wallsToDistract.clear();
  _cornersToDistract.clear();
}

const IMapVisualService::FrameSkin* MapVisualService::currentFrameSkinParam() const {
  const SurfaceKitTemplate* skin = shopSurfaceModel().currentWallSkin();
  return skin ? GetFrameParamByName(skin->frame.frame_skin) : nullptr;
}

const IMapVisualService::FrameSkin* MapVisualService::GetFrameParamByName(const std::string& name) const {
  const std::vector<FrameSkin>& frames = _settings->template_().frame_skins_params;
  auto found = std::ranges::find(frames, name, &FrameSkin::name);
  return found == frames.end() ? nullptr : &*found;
}

void MapVisualService::AddAllFloor(const Grid<int32_t>& internalArea) {
  _tilingFloor.clear();
  if (const SurfaceKitTemplate* skin = shopSurfaceModel().currentFloorSkin())
    _tilingFloor[0] = TileFloor(internalArea, *skin);
}

// ---- walls

void MapVisualService::AddWall(const MapItemOnGrid& wall, const std::string& customSection) {
  auto segment = std::make_shared<SurfaceWallItemOnGrid>();
  segment->gridAnchorPosition = wall.anchor_position;
  segment->position = {
      MapArithmetic::ShiftPositionByRotation(wall.rotation, wall.anchor_position,
                                             MapArithmetic::GetGridCenter({}, wall.rotation)),
      wall.rotation};
  segment->weight = wall.size.x * MapArithmetic::tileMultiplicator();
  segment->customSection = wallItemsModel().GetWallItemTemplate(customSection);
  if (const SurfaceKitTemplate* skin = shopSurfaceModel().currentWallSkin()) {
    segment->texturePosition = TexturePositionOf(*skin);
    segment->frame = skin->frame;
  }
  if (const SurfaceKitTemplate* windows = shopSurfaceModel().currentWindowSkin())
    segment->windows_template = windows->template_;
  _walls.push_back(std::move(segment));
}

void MapVisualService::DestructWall(Vector2 position, int32_t rotation) {
  std::erase_if(_walls, [&](const WallPtr& wall) {
    if (wall->gridAnchorPosition != position || wall->position.rotation != rotation) return false;
    wallItemsModel().SoftRemoveWallItem(position);
    _wallsToDistract.push_back(wall->position);
    return true;
  });
}

WallPtr MapVisualService::GetNextWallSection(int32_t rotation, Vector2 lastPosition, Vector2 anchorPosition,
                                             int32_t direction, bool canReturn) const {
  if (anchorPosition == Vector2()) return _walls.empty() ? nullptr : _walls.front();

  // The next wall begins a sector further on, or round the corner.
  float way = float(direction);
  const Vector2 probes[] = {{13 * way, 0}, {0, 13 * way}, {12 * way, 1}, {1, 12 * way}};
  for (int32_t turns = 0; turns < 4; ++turns) {
    WallPtr first;
    for (Vector2 probe : probes) {
      Vector2 place = MapArithmetic::ShiftPositionByRotation((rotation + turns) % 4, anchorPosition, probe);
      auto found = std::ranges::find(_walls, place, &SurfaceWallItemOnGrid::gridAnchorPosition);
      if (found == _walls.end()) continue;
      if (place == lastPosition && canReturn) return *found;
      if (place != lastPosition && !first) first = *found;
    }
    if (first) return first;
  }
  CustomLog::LogError("no way");
  auto plain = std::ranges::find_if_not(_walls, &SurfaceWallItemOnGrid::isEntrance);
  return plain == _walls.end() ? nullptr : *plain;
}

bool MapVisualService::SetWindowsKit(const std::string& id, const std::string& template_) {
  if (!shopSurfaceModel().SetSurfaceKit(id)) return false;
  for (const WallPtr& wall : _walls) wall->windows_template = template_;
  return true;
}

// ---- corners

VisualCorner* MapVisualService::CornerAt(Vector2 position) {
  for (VisualCorner& corner : _corners)
    if (corner.mapPosition.gridPosition == position) return &corner;
  return nullptr;
}

void MapVisualService::AddWallCorner(const MapItemOnGrid& corner) {
  VisualCorner* visual = CornerAt(corner.position);
  if (visual)
    _cornersToDistract.push_back(visual->mapPosition);  // the new sector may have turned it, or swallow it
  else
    visual = &_corners.emplace_back();
  visual->mapPosition = {corner.position, corner.rotation};
  visual->templateName = FrameTemplateName(currentFrameSkinParam(), FrameSkinType::corner);
  UpdateCorner(corner);
}

void MapVisualService::UpdateCorner(const MapItemOnGrid& corner) {
  VisualCorner* visual = CornerAt(corner.position);
  if (!visual) return;
  for (const MapItemOnGridPtr& wall : corner.associatedItems)
    visual->associatedWalls.push_back({wall->position, wall->rotation});
  visual->cornerInnerDirection = corner.cornerInnerDirection;
}

void MapVisualService::DestructCorner(Vector2 position, int32_t) {
  if (VisualCorner* corner = CornerAt(position)) {
    _cornersToDistract.push_back(corner->mapPosition);
    _corners.erase(_corners.begin() + (corner - _corners.data()));
  }
}

}  // namespace shop
