#pragma once

#include "core/commands/Command.h"
#include "engine/motion/Tween.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

class DungeonView;
class ManualRawImage;
class MapAnimationController;

// Sent when a map has been made.
struct RKDungeonWalkthroughtReadyCommand : Command<"internal.dungeon.view_ready"> {
  Ref<DungeonView> dungeonView;
};

// The position of one of the run's checks on the map, and the position of its card.
class DungeonCheckPosition final : public Component {
 public:
  SETTING(int32_t, index, 0);

  Vector3 checkPosition() const { return transform().position(); }
  Vector3 statPosition() const { return _statPositionTransform->position(); }
  void StandAt(const Vector3& place) {
    transform().SetPosition(place);
    _statPositionTransform = &transform();
  }

 private:
  AUTHORED(Transform, _statPositionTransform);
};

// The map of a room. Its templates lie in Prefabs/GUI/Dungeons/Maps.
class DungeonView final : public UIElement {
 public:
  const std::map<int32_t, Ref<DungeonCheckPosition>>& checks() const { return _checks; }
  void MakePlaces(int32_t count);  // adds the places that the map lacks for so many checks

  // The part of the map's picture around a check.
  const Ref<Texture>& mapTexture() const;
  Rect GetUVImageRect(const DungeonCheckPosition& checkPosition) const;

  void SetStartAnimationState();
  // Adds the animation that unfolds the map to the sequence.
  Sequence PlayShowAnimation(float finalScale, Sequence parentSequence);

 private:
  void Created() override;

  AUTHORED(ManualRawImage, _mapImage);
  AUTHORED(MapAnimationController, _animationController);
  SETTING(Vector2, _checkImageSize, 256, 256);

  std::map<int32_t, Ref<DungeonCheckPosition>> _checks;
};

}  // namespace dungeons_gui
