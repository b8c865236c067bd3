#pragma once

#include "core/commands/Command.h"
#include "engine/motion/Tween.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

class DungeonView;
class ManualRawImage;
class MapAnimationController;

// Sent when a room's map has been created.
struct RKDungeonWalkthroughtReadyCommand : Command<"internal.dungeon.view_ready"> {
  Ref<DungeonView> dungeonView;
};

// The position of a skill check on a room's map, and that of its card.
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
  // Adds positions for checks until there are `count`.
  void MakePlaces(int32_t count);

  const Ref<Texture>& mapTexture() const;
  // The area around a check in the map's picture (0 to 1).
  Rect GetUVImageRect(const DungeonCheckPosition& checkPosition) const;

  void SetStartAnimationState();
  // Appends the animation in which the map unfolds to `parentSequence`.
  Sequence PlayShowAnimation(float finalScale, Sequence parentSequence);

 private:
  void Created() override;

  AUTHORED(ManualRawImage, _mapImage);
  AUTHORED(MapAnimationController, _animationController);
  SETTING(Vector2, _checkImageSize, 256, 256);

  std::map<int32_t, Ref<DungeonCheckPosition>> _checks;
};

}  // namespace dungeons_gui
