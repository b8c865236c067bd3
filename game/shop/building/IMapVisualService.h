#pragma once

#include <map>

#include "game/data/settings/SettingsTemplate.h"
#include "game/shop/building/BuildingRecords.h"

namespace shop {

class MapItemOnGrid;

// The floor, the walls and the corners as the scene has to show them. The grid tells it what changes.
class IMapVisualService {
 public:
  using FrameSkin = SettingsTemplate::FrameSkinsParam;
  virtual ~IMapVisualService() = default;

  virtual const std::map<int32_t, std::vector<SurfaceItemOnGrid>>& tilingFloor() const = 0;
  virtual const std::vector<WallPtr>& walls() const = 0;
  virtual const std::vector<VisualCorner>& corners() const = 0;
  // Where they stood, of all that have gone since Init.
  virtual const std::vector<MapPosition>& wallsToDistract() const = 0;
  virtual const std::vector<MapPosition>& cornersToDistract() const = 0;

  // The frame that goes with the walls' skin. Both are null when the settings have none of the name.
  virtual const FrameSkin* currentFrameSkinParam() const = 0;
  virtual const FrameSkin* GetFrameParamByName(const std::string& name) const = 0;

  // ---- for the grid
  virtual void Init() = 0;
  // Cells that aren't 0 get a floor.
  virtual void AddAllFloor(const Grid<int32_t>& internalArea) = 0;
  virtual void AddWall(const MapItemOnGrid& wall, const std::string& customSection) = 0;
  virtual void AddWallCorner(const MapItemOnGrid& corner) = 0;
  virtual void UpdateCorner(const MapItemOnGrid& corner) = 0;
  // Nothing happens where there is none.
  virtual void DestructWall(Vector2 position, int32_t rotation) = 0;
  virtual void DestructCorner(Vector2 position, int32_t rotation) = 0;
  MapPosition GetWallTileNearestPosition(Vector2 centerCell) const { return {centerCell}; }

  // ---- for choosing surfaces
  // The wall beside the one at `anchorPosition`, in direction 1 or -1; from (0, 0) the first. Null without
  // walls.
  virtual WallPtr GetNextWallSection(int32_t rotation, Vector2 lastPosition, Vector2 anchorPosition,
                                     int32_t direction, bool canReturn) const = 0;
  // False when the kit can't be had.
  virtual bool SetWindowsKit(const std::string& id, const std::string& template_) = 0;
};

// The template of one piece of a frame; empty when it has none.
inline std::string FrameTemplateName(const IMapVisualService::FrameSkin* skin, FrameSkinType type) {
  if (skin)
    for (const SettingsTemplate::CurrentFrameSkinParam& piece : skin->skin_params)
      if (piece.frame_type == type) return piece.template_;
  return "";
}

}  // namespace shop
