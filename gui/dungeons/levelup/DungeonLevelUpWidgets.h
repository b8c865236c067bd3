#pragma once

#include "engine/motion/Tween.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

struct DungeonLevelUpViewModel;

// Shows the icon at `address`. If the address is empty, the image is switched off.
void SetIconOrDisable(const Ref<Image>& image, const std::string& address);
// Shows the room's picture. If the room has none, the image keeps its present picture.
void LoadRoomIconOrKeep(const Ref<Image>& image, const DungeonRoom& room);

// Shows the room that a dungeon's new level opens or improves.
class DungeonLevelUpItemView final : public UIElement {
 public:
  void Init(const DungeonLevelUpViewModel& viewModel);

 private:
  AUTHORED(Text, _placeName);
  AUTHORED(Image, _mapIcon);
  AUTHORED(SceneObject, _reagentIconRoot);
  AUTHORED(Image, _reagentIcon);
  AUTHORED(SceneObject, _reagentIconRootBoss);
};

// A reward for a dungeon's new level. Empty parts are hidden, and so is a value that is in the name.
class DungeonLevelUpRewardWidget final : public UIElement {
 public:
  void Init(const std::string& iconPath, const std::string& subIconPath, const std::string& name,
            const std::string& value);

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Image, _subIcon);
  AUTHORED(Text, _name);
  AUTHORED(Text, _value);
};

// Fades in the parts of a window and moves them to their places, in the order that the template gives.
class DungeonLevelUpWindowShowAnimation final : public Component {
 public:
  struct CustomAnimation {
    Ref<CanvasGroup> fadeTarget;
    int32_t order = 0;  // steps with the same order run at the same time
    float duration = 0;
    Ease fadingEase = Ease::outQuad;
    // True makes a step without a `fadeTarget` move the targets of `_animationWaypointsDatas`.
    bool customAnimation = false;
    FIELDS(fadeTarget, order, duration, fadingEase, customAnimation)
  };
  struct CustomAnimationWaypointsData {
    Ref<Transform> target, targetStartPoint, targetStartEndPoint;  // must all have the same parent
    FIELDS(target, targetStartPoint, targetStartEndPoint)
  };

  // Puts all parts where their animations begin.
  void Prepare();
  void PlayAnimation() { _animation.Play(); }

 private:
  Sequence ConstructCustomAnimation(float seconds);

  SETTING(std::vector<CustomAnimation>, _animationFlow);
  SETTING(std::vector<CustomAnimationWaypointsData>, _animationWaypointsDatas);

  Sequence _animation;
};

}  // namespace dungeons_gui
