#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/UIElement.h"
#include "gui/widgets/graphics/MapPath.h"

namespace engine {
class ComponentList;
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class DottedLine;
}

namespace rungame_gui {

// The road on a tile. Points go from 0 to 1 across the tile, checkpoints' offsets along the road.
struct MapPathData {
  std::vector<Vector2> Points;
  std::vector<float> CheckpointOffsets;
  FIELDS(Points, CheckpointOffsets)
};

struct MapTilePresetConfig {
  Ref<Sprite> sprite;
  MapPathData mapPathData;
  FIELDS(sprite, mapPathData)
};

// A checkpoint on the road. It gets a tick after the team's battle there.
class RunGameMapCheckpointWidget final : public UIElement {
 public:
  int32_t BattleIndex = 0;
  // Whether the tick's animation starts. The first call shows the state without an animation.
  bool SetCompleted(bool isCompleted);
  bool IsCompeted() const { return _isCompleted.value_or(false); }

 private:
  AUTHORED(Image, _completedImage);
  SETTING(float, _showDelay, 1.5f);
  SETTING(float, _showDuration, 0.3f);
  std::optional<bool> _isCompleted;
  Tween _tween;
};

// A tile of the map, with a part of the road.
class RunGameMapTileWidget final : public UIElement {
 public:
  void Init(const MapTilePresetConfig& preset);
  Ref<RunGameMapCheckpointWidget> CreatePoint(size_t index, bool isBoss, int32_t battleIndex);
  const MapPath& path() const { return _mapPath; }

 private:
  AUTHORED(Image, _backGroundImage);
  AUTHORED(DottedLine, _lineRenderer);
  AUTHORED(RunGameMapCheckpointWidget, _simpleCheckpoint);
  AUTHORED(RunGameMapCheckpointWidget, _bossCheckpoint);
  MapPath _mapPath;
};

// The heroes' car on the map. It stays in place while the map moves below it, and hops at each checkpoint.
class RunGameMapPointerWidget final : public UIElement {
 public:
  void Animate();

 private:
  AUTHORED(RectTransform, _pointerRoot);
  SETTING(float, _animationAmplitude, 20);
  SETTING(float, _animationTime, 0.4f);
  Tween _animation;
};

// A map of the road: a row of tiles that moves below the car, and shakes while the car drives.
class RunGameMiniMapWidget final : public UIElement {
 public:
  const MapTilePresetConfig& GetPreset(size_t tileIndex) const {
    return _tilePresets.at(tileIndex % std::max<size_t>(1, _tilePresets.size()));
  }
  void SetTileParentAnimated(bool isAnimated);
  void SetTitleText(std::string text);
  void Show();
  void Hide();

  AUTHORED(RunGameMapTileWidget, tile);  // hidden; all tiles are copies of it
  AUTHORED(RunGameMapPointerWidget, pointerWidget);
  SETTING(int32_t, battlePerTitle, 2);  // checkpoints on each tile

 private:
  void Created() override;

  AUTHORED(RectTransform, _tilesParent);
  SETTING(std::vector<MapTilePresetConfig>, _tilePresets);
  AUTHORED(Text, _titleText);
  SETTING(float, _mapShakeAmplitude, 2);
  SETTING(float, _mapShakePeriod, 1);
  bool _isAnimated = false;
  float _amplitude = 0;
  Tween _amplitudeChanger;
};

void RegisterMiniMapComponents(ComponentList& list);

}  // namespace rungame_gui
